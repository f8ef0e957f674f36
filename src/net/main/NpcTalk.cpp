/*
 * Shows what an NPC sends and sends back what the player picks or types. DealMsgNpcChat reads one
 * operation byte and hands the rest of the body to the reader of that operation, which opens a
 * talk, a question, a text prompt, a shop or another window, or queues a notice for later. The
 * answers go out through the Query functions under the same message. Each reader has to take the
 * fields in the order they were written, as nothing in the body marks where one begins.
 */
#include "net/main/NpcTalk.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "data/Fields.h"
#include "data/records/Task.h"
#include "data/stores/CEquip.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "engine/Log.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/shop/npc/ShopLayer.h"
#include "gameUI/social/guild/BangPaiCreateLayer.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

// ---- Talk

static void ReadOptions(qov_Stream& body, NpcChatData& page) {
	ReadList(body, body.ReadByte(), [&](int) {
		// An id and its text share an index. The id is what QueryNpcChatOption sends back for the
		// chosen line.
		page.optionIds.push_back(int(body.ReadUInt()));
		page.optionTexts.push_back(body.ReadString());
	});
}

static void ShowTalk(const NpcChatData& page) {
	// The talk that is still open goes first, so that pages replace each other instead of piling
	// up.
	RemoveWindow<NPCChatBaseDialog>();
	if (NPCChatDialog* talk = OpenWindow<NPCChatDialog>()) talk->SetData(page);
}

static void DealTalk(qov_Stream& body, bool hasOptions) {
	NpcChatData page;
	page.npcName = body.ReadString();
	page.chatText = body.ReadString();
	// A talk without options has one more byte before the portrait. It is skipped to keep the
	// fields after it in step.
	if (!hasOptions) body.ReadByte();
	page.portraitKind = body.ReadByte();
	page.portraitId = body.ReadWord();
	if (hasOptions) ReadOptions(body, page);
	ShowTalk(page);
	if (hasOptions && MyHero().ConvoyState != 0) MyEscort().WasMineWaiting = true; // the escort waits for the answer
}

static void DealStoryLine(qov_Stream& body) {
	NpcChatData line;
	// Here the portrait's id comes before its kind, and both before the texts, the reverse of
	// DealTalk.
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

// Questions and notices share one tag and one height, whichever class the dialog is.
static void ShowDialog(LayerEx* dialog) { ShowQuestion(InGameLayer(), dialog, {DialogOKCancel::kPlace.tag, kDialogZ}); }

static void DealQuestion(qov_Stream& body) {
	NpcChatData question;
	question.npcName = body.ReadString();
	question.chatText = body.ReadString();
	ReadOptions(body, question);
	DialogOKCancel* dialog = DialogOKCancel::create();
	if (!dialog) return;
	dialog->AssignChatData(question);
	ShowDialog(dialog);
}

static void DealNotice(qov_Stream& body) {
	NoteDialog1* dialog = NoteDialog1::create();
	if (!dialog) return;
	dialog->SetMessage(body.ReadString());
	ShowDialog(dialog);
}

static void AskForText(int mode, const std::string& title, const std::string& text) {
	// A prompt that is still open is closed, so the new one doesn't take over its mode or title.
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
	// A prompt that doesn't start with a number keeps these values: "Hello" becomes both title and
	// text, with kind 0.
	std::string title = prompt, text = prompt;
	int kind = 0;
	Fields fields(prompt, '|');
	// With "1|Name|Type it" the kind is 1, the title "Name" and the text "Type it". With "1|Name"
	// the title is "Name" and the text is empty.
	if (fields.Read(kind)) {
		title = fields.Rest(); // all of it, where no text follows
		text = fields.Read(title) ? fields.Rest() : "";
	}
	// Kinds 0 and 1 have modes of their own, and every other number falls to the third.
	const int mode = kind == 0 ? InputMsgDialog::kNpcAnswers : (kind == 1 ? InputMsgDialog::kNpcAnswers2 : InputMsgDialog::kNpcAnswers3);
	LogInfo("dialogMode = %d", mode);
	AskForText(mode, title, text);
}

// ---- Windows that an NPC opens

static void DealShop(qov_Stream& body) {
	const int type = body.ReadByte();
	std::vector<PItem> goods;
	ReadList(body, body.ReadByte(), [&](int index) {
		PItem& item = goods.emplace_back();
		item.m_pos = index;
		// The price type and the price follow the item directly, so ReadItemData has to use up
		// exactly the item's own fields.
		MsgDealMgr::ReadItemData(&item, body);
		item.m_priceType = body.ReadByte();
		item.m_price = body.ReadUInt();
	});
	// The cast restores the sign: 65535 in the body becomes -1.
	const int selected = int16_t(body.ReadWord());
	// The store gets the goods even if the window can't be opened.
	ItemStore().ShopItemList = goods;
	ShopLayer* shop = OpenWindow<ShopLayer>();
	if (!shop) return;
	shop->ReLoadData(goods);
	shop->SetShopType(type);
	shop->SelectItem(selected);
}

static void DealCollect(qov_Stream& body) {
	const int kind = body.ReadByte();
	const int npcId = body.ReadWord();
	const int serialNum = body.ReadWord();
	const int seconds = int(body.ReadUInt());
	// Collecting happens on the map, so without one the message has no effect.
	if (GameMap* map = FindWindow<GameMap>()) map->StartNPCCollect(kind, npcId, serialNum, seconds);
}

namespace MsgDealMgr {

void QueryNpcChatOpen(int npcId, int key, int option) { Request(Msg::kNpcOpen).Word(npcId).Word(key).Word(option).Send(); }
// One value follows, and it is a number: hence the 1, then the kind, then four bytes.
void QueryNpcChatOption(int optionId) { Request(Msg::kNpcTalk).Byte(NpcOp::kOptions).Byte(1).Byte(NpcValue::kNumber).UInt(optionId).Send(); }
void QueryNpcChatTask(int questId) { Request(Msg::kNpcTalk).Byte(NpcOp::kQuest).Byte(1).Byte(NpcValue::kNumber).UInt(questId).Send(); }
void QuerySendPassWord(const std::string& text) { RequestOf<512>(Msg::kNpcTalk).Byte(NpcOp::kSay).Byte(2).Byte(NpcValue::kText).Text(text).Send(); }
void QuerySendPassWord(const std::string& text1, const std::string& text2) {
	RequestOf<512> request(Msg::kNpcTalk);
	// Both texts go in one answer, each behind its own kind byte, which makes the two values that
	// the count announces.
	request.Byte(NpcOp::kSay).Byte(2).Byte(NpcValue::kText).Text(text1).Byte(NpcValue::kText).Text(text2).Send();
}

void DealMsgNpcChat(engine::Node* gameLayer, qov_Stream& body) {
	// A null node, or one of another class, gives null here and is turned away below.
	auto* layer = dynamic_cast<GameLayer*>(gameLayer);
	// While the player is being guided or a new function is presented, the message is dropped
	// whole, whatever its operation; it isn't kept for later.
	if (!layer || GuideStore().isGuiding || FuncPushMgr::GetInstance()->IsPlaying()) return;
	// This runs before the operation is known, so it happens for each message that gets this far,
	// even one with an operation that the switch doesn't list.
	layer->ChooseLayerWidthNpcChat(-1);
	switch (body.ReadByte()) {
	case NpcOp::kSay:
		return DealTalk(body, false);
	case NpcOp::kOptions:
		return DealTalk(body, true);
	case NpcOp::kShop:
		return DealShop(body);
	case NpcOp::kNotice:
		return DealNotice(body);
	case NpcOp::kAskText: {
		const std::string title = body.ReadString();
		// The only string serves as both title and text.
		return AskForText(InputMsgDialog::kNpcAnswer, title, title);
	}
	case NpcOp::kPrompt:
		return DealPrompt(body);
	case NpcOp::kQuest:
		// The quest isn't parsed here. What follows the operation byte is turned into hex text,
		// since the queue holds strings, and waits there as a notice.
		return QueueNotice(QueueData::kNpcTask, SystemHelper::GetHexString(std::string(body.Rest(), body.Left()), int(body.Left()), false));
	case NpcOp::kCollect:
		return DealCollect(body);
	case NpcOp::kTrackerGuide:
		return QueueNotice(QueueData::kTrackerGuide, "", "", body.ReadByte());
	case NpcOp::kStoryLine:
		return DealStoryLine(body);
	case NpcOp::kQuestion:
		return DealQuestion(body);
	case NpcOp::kFoundGuild: {
		const int cost = body.ReadWord();
		if (BangPaiCreateLayer* window = OpenWindow<BangPaiCreateLayer>()) window->CreateCost(cost);
		return;
	}
	case NpcOp::kChallengeLord:
		return layer->ChallengeBaZhu(body.ReadString());
	case NpcOp::kOpenGuild:
		GoTo::Guild();
		return;
	case NpcOp::kOpenPetDungeons:
		GoTo::Dungeons(GoTo::kPetDungeons, 0);
		return;
	case NpcOp::kOpenDungeons:
		GoTo::Dungeons(GoTo::kHeroDungeons, 3);
		return;
	}
}

static const Replies kNpcTalk{
	{Msg::kNpcOpen, [](qov_Stream& body) { body.ReadByte(); }}, // the talk itself follows
	{Msg::kNpcTalk, [](qov_Stream& body) { DealMsgNpcChat(InGameLayer(), body); }},
	{Msg::kNpcClose, [](qov_Stream&) {
		 // A talk may have opened either window, so closing takes down both.
		 RemoveWindow<NPCChatBaseDialog>();
		 RemoveWindow<PlotChatLayer>();
	 }},
};

}
