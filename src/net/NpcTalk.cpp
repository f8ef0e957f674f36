/*
 * Turns what an NPC says into windows, and sends back what the player chose or typed.
 * DealMsgNpcChat takes the first byte of the body as the operation and passes the same stream on,
 * so a reader here starts right after that byte and has to take its fields in the order they were
 * sent. Most readers fill a local record first and then open or replace the window that shows it.
 * Quests and guide steps go into the pop-up queue instead. The table at the end ties the two
 * messages to this code.
 */
#include "net/NpcTalk.h"
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "control/dialogs/NoteDialog1.h"
#include "data/records/Task.h"
#include "data/stores/CEquip.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/DataMgr.h"
#include "engine/Log.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/shop/npc/ShopLayer.h"
#include "gameUI/social/guild/BangPaiCreateLayer.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

// ---- Talk

static void ReadOptions(qov_Stream& body, NpcChatData& page) {
	// The count stands in front of the options, and each option is a number followed by its text.
	// Both lists grow together, so one index serves for an option's number and its text.
	ReadList(body, body.ReadByte(), [&](int) {
		page.optionIds.push_back(int(body.ReadUInt()));
		page.optionTexts.push_back(body.ReadString());
	});
}

// An older page is closed through the base class, so that a talk of another kind derived from it
// goes as well and two never stand on each other.
static void ShowTalk(const NpcChatData& page) {
	RemoveWindow<NPCChatBaseDialog>();
	if (NPCChatDialog* talk = OpenWindow<NPCChatDialog>()) talk->SetData(page);
}

static void DealTalk(qov_Stream& body, bool hasOptions) {
	NpcChatData page;
	page.npcName = body.ReadString();
	page.chatText = body.ReadString();
	// A page without options has one more byte before the portrait. It is dropped here; left
	// unread, it would be taken for the portrait's kind and shift what follows.
	if (!hasOptions) body.ReadByte();
	page.portraitKind = body.ReadByte();
	page.portraitId = body.ReadWord();
	if (hasOptions) ReadOptions(body, page);
	ShowTalk(page);
	if (hasOptions && MyHero().ConvoyState != 0) MyHero().WasMineWaiting = true; // the escort waits for the answer
}

// A story line has the portrait's number before its kind and both before the texts, unlike
// DealTalk, so the two can't share a reader.
static void DealStoryLine(qov_Stream& body) {
	NpcChatData line;
	line.portraitId = body.ReadWord();
	line.portraitKind = body.ReadByte();
	line.lineFlag = body.ReadByte();
	line.npcName = body.ReadString();
	line.chatText = body.ReadString();
	GameLayer::Current()->SetPlotMode(true);
	if (PlotChatLayer* story = OpenWindow<PlotChatLayer>()) story->LoadData(line);
}

// ---- Questions. There is one at a time, whoever asks.

static const int kDialogZ = 100;

// Notices go under the tag of DialogOKCancel too. That shared tag is what makes a notice replace
// an open question, and a question a notice.
static void ShowDialog(LayerEx* dialog) { ReplaceChild(InGameLayer(), dialog, kDialogZ, DialogOKCancel::kPlace.tag); }

static void DealQuestion(qov_Stream& body) {
	NpcChatData question;
	question.npcName = body.ReadString();
	question.chatText = body.ReadString();
	ReadOptions(body, question);
	DialogOKCancel* dialog = DialogOKCancel::create();
	if (dialog) dialog->AssignChatData(question);
	ShowDialog(dialog);
}

static void DealNotice(qov_Stream& body) {
	NoteDialog1* dialog = NoteDialog1::create();
	if (dialog) dialog->SetMessage(body.ReadString());
	ShowDialog(dialog);
}

// An input window still open is closed first, so mode and title are set on a new one and text
// typed for an earlier question isn't carried over.
static void AskForText(int mode, const std::string& title, const std::string& text) {
	RemoveWindow<InputMsgDialog>();
	InputMsgDialog* dialog = OpenWindow<InputMsgDialog>();
	if (!dialog) return;
	dialog->setMode(mode);
	dialog->setTitle(title, text);
	dialog->setPosition(0, 0);
}

// "text", or "kind|title|text".
static void DealPrompt(qov_Stream& body) {
	const std::string prompt = body.ReadString();
	// "1|Name|Enter a name" has its bars at 1 and 6: kind 1, title "Name" of 6 - 1 - 1 = 4
	// letters, and the rest as text. Without a bar, first + 1 wraps to 0, the second search fails
	// as well, and the whole prompt serves as title and text with kind 0.
	const size_t first = prompt.find('|'), second = prompt.find('|', first + 1);
	std::string title = prompt, text = prompt;
	int kind = 0;
	if (first != std::string::npos) {
		kind = StringHelper::StrToInt(prompt.substr(0, first));
		// With one bar only, as in "0|Name", second is npos and the length is still huge after the
		// subtraction. substr cuts it at the end of the string, so the title is "Name" and the
		// text stays empty.
		title = prompt.substr(first + 1, second - first - 1);
		text = second == std::string::npos ? "" : prompt.substr(second + 1);
	}
	// The sender's kinds are mapped to the input window's modes: 0 gives 5, 1 gives 13, and other
	// numbers give 14.
	const int mode = kind == 0 ? 5 : (kind == 1 ? 13 : 14);
	LogInfo("dialogMode = %d", mode);
	AskForText(mode, title, text);
}

// ---- Windows that an NPC opens

static void DealShop(qov_Stream& body) {
	const int type = body.ReadByte();
	std::vector<PItem> goods;
	ReadList(body, body.ReadByte(), [&](int index) {
		PItem& item = goods.emplace_back();
		// The place is set before ReadItemData, which keeps it while resetting the rest of the
		// item. The price has to come after that call, or the reset would wipe it.
		item.m_pos = index;
		MsgDealMgr::ReadItemData(&item, body);
		item.m_priceType = body.ReadByte();
		item.m_price = body.ReadUInt();
	});
	// The word is taken as signed, so 65535 arrives as -1.
	const int selected = int16_t(body.ReadWord());
	// The goods are stored before the window opens, so it finds the new list from its first
	// moment. They stay stored even if no window comes.
	DataMgr::GetInstance()->GetEquip().ShopItemList = std::move(goods);
	ShopLayer* shop = OpenWindow<ShopLayer>();
	if (!shop) return;
	shop->SetShopType(type);
	shop->SelectItem(selected);
}

static void OpenDungeons(int type, int dungeon) {
	CopyLayer* window = OpenWindow<CopyLayer>();
	if (!window) return;
	window->SetCopyLayerType(type);
	window->SelectWhenListed(dungeon);
}

static void DealCollect(qov_Stream& body) {
	const int kind = body.ReadByte();
	const int npcId = body.ReadWord();
	const int serialNum = body.ReadWord();
	const int seconds = int(body.ReadUInt());
	// Without an open map the fields are read and nothing is started.
	if (GameMap* map = FindWindow<GameMap>()) map->StartNPCCollect(kind, npcId, serialNum, seconds);
}

// Shown when nothing is in the way.
static void Queue(int kind, int value, const std::string& text) {
	DataMgr::GetInstance()->GetPopInfoQueue().Add(kind, value, 0, text, "");
	GameLayer::Current()->StartPopInfoQueueCheck(0.1f);
}

namespace MsgDealMgr {

void QueryNpcChatOpen(int npcId, int key, int option) { Request(Msg::kNpcOpen).Word(npcId).Word(key).Word(option).Send(); }
// A chosen option and a quest go out in the same form, a number behind three bytes; the first of
// these, 2 or 38, tells them apart.
void QueryNpcChatOption(int optionId) { Request(Msg::kNpcTalk).Byte(2).Byte(1).Byte(0).UInt(optionId).Send(); }
void QueryNpcChatTask(int questId) { Request(Msg::kNpcTalk).Byte(38).Byte(1).Byte(0).UInt(questId).Send(); }
void QuerySendPassWord(const std::string& text) { RequestOf<512>(Msg::kNpcTalk).Byte(1).Byte(2).Byte(1).Text(text).Send(); }
// The body begins as the one with a single text does, then adds a 1 and the second text.
void QuerySendPassWord(const std::string& text1, const std::string& text2) { RequestOf<512>(Msg::kNpcTalk).Byte(1).Byte(2).Byte(1).Text(text1).Byte(1).Text(text2).Send(); }

void DealMsgNpcChat(engine::Node* gameLayer, qov_Stream& body) {
	auto* layer = dynamic_cast<GameLayer*>(gameLayer);
	// During a guide the message is dropped before a byte of it is read, so a talk can't cover the
	// guide's steps. The same happens when the node given isn't the in-game layer.
	if (!layer || DataMgr::GetInstance()->GetGuide().isGuiding || FuncPushMgr::GetInstance()->IsPlaying()) return;
	layer->ChooseLayerWidthNpcChat(-1);
	switch (body.ReadByte()) {
	case 1:
		return DealTalk(body, false);
	case 2:
		return DealTalk(body, true);
	case 4:
		return DealShop(body);
	case 5:
		return DealNotice(body);
	case 9: {
		const std::string title = body.ReadString();
		return AskForText(6, title, title);
	}
	case 32:
		return DealPrompt(body);
	case 38: // a quest
		// A quest isn't read here but waits in the queue as text. The bytes are copied with their
		// length, because a zero among them would otherwise end the string early.
		return Queue(QueueData::kNpcTask, 0, SystemHelper::GetHexString(std::string(body.Rest(), body.Left()), int(body.Left()), false));
	case 40:
		return DealCollect(body);
	case 41:
		return Queue(QueueData::kTrackerGuide, body.ReadByte(), "");
	case 42:
		return DealStoryLine(body);
	case 43:
		return DealQuestion(body);
	case 45: {
		const int cost = body.ReadWord();
		if (BangPaiCreateLayer* window = OpenWindow<BangPaiCreateLayer>()) window->CreateCost(cost);
		return;
	}
	case 46:
		return layer->ChallengeBaZhu(body.ReadString());
	case 48:
		if (BangPaiLayer* window = OpenWindow<BangPaiLayer>()) window->LoadLayerByIndex(0);
		return;
	case 49:
		return OpenDungeons(1, 0);
	case 50:
		return OpenDungeons(0, 3);
	}
}

static const Replies kNpcTalk{
	{Msg::kNpcTalk, [](qov_Stream& body) { DealMsgNpcChat(InGameLayer(), body); }},
	{Msg::kNpcClose, [](qov_Stream&) {
		 // An NPC that closes the talk takes away the talk page and the story line. Questions,
		 // notices and input windows stay open.
		 RemoveWindow<NPCChatBaseDialog>();
		 RemoveWindow<PlotChatLayer>();
	 }},
};

}
