/*
 * Asks the server for its clock, settings, announcements, world level and help, and keeps these
 * replies in the CWorld of DataMgr. The table at the end pairs message kinds with their handlers.
 * A handler fills the store first and draws afterwards, because the announcement board and the
 * world level dialog are given their content from it. Help takes two rounds: the list of titles
 * sets off a text request for each of them. Fields are read in the order they were sent, so a read
 * left out or moved would shift the ones after it.
 */
#include "net/main/System.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginNotifyLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NotifyWorldLevelDialog.h"
#include "data/Lists.h"
#include "data/records/Chat.h"
#include "data/records/Task.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/BroadCastMgr.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include <algorithm>

static const int kNoticeSize = 20; // of the font
static const int kAskClock = 9;
static const int kSettingsAsked = 100;
static const uint32_t kTextPairs = 1; // the one kind of update that is understood

void ShowAnnouncements() {
	constexpr int kFontSize = 22;
	if (LoginNotifyLayer* board = OpenWindow<LoginNotifyLayer>()) board->SetGameAnnounceText(DataMgr::GetInstance()->GetWorld().announcements, kFontSize);
}

namespace MsgDealMgr {

// ---- Requests

void QuerySYSTime() { Request(Msg::kServerTime).Byte(kAskClock).Send(); }
void QueryHeartJump() { QueryMsgHeader(Msg::kHeartbeat); }
void QueryDengLuGongGao(int) { QueryMsgHeader(Msg::kNoticeBoard); }
void QuerySysAnnounce() { QueryMsgHeader(Msg::kAnnouncePrize); }
void QuerySettingInfo() { Request(Msg::kSettings).Byte(kSettingsAsked).Byte(1).Send(); }
void QueryWorldLevel() { QueryMsgHeader(Msg::kWorldLevel); }
void QueryHelpInfo(int op, int id) { Request(Msg::kHelp).Byte(op).ByteIf(op == HelpOp::kText, id).Send(); }

void DealMsgSaveSettingInfo(int key, int value) {
	std::vector<int>& settings = DataMgr::GetInstance()->GetWorld().settings;
	// The range is checked before the cast, since a negative key would become a huge index as
	// size_t. A key outside the vector is still sent to the server.
	if (key >= 0 && key < int(settings.size())) settings[size_t(key)] = value;
	Request(Msg::kSaveSetting).Byte(key).UInt(value).Send();
}

// ---- Clock and settings

void DealMsgSYSTime(qov_Stream& body) {
	CWorld& world = DataMgr::GetInstance()->GetWorld();
	world.serverClock = body.ReadUInt();
	// The second value is optional: when the body ends after the clock, serverTime stays as it
	// was.
	if (body.Left() > 0) world.serverTime = body.ReadUInt();
}

void DealMsgSetttingInfo(qov_Stream& body) {
	std::vector<int>& settings = DataMgr::GetInstance()->GetWorld().settings;
	int count = body.ReadByte();
	// With any other flag the count goes unused and the stored settings stay, but the windows
	// below are still updated from them.
	if (body.ReadByte() == 1)
		ReadList(body, count, [&](int i) {
			int value = int(body.ReadUInt());
			if (i < int(settings.size())) settings[size_t(i)] = value;
		});

	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnButtonByLevel(MyHero().level);
	GameMap* map = FindWindow<GameMap>();
	if (map && !map->CanHideNearPlayer() && settings[CWorld::kSettingHidePlayers] == 1) map->StopNearPleayerShow(true);
}

void DealMsgWorldLevel(qov_Stream& body) {
	WorldLevelData& worldLevel = DataMgr::GetInstance()->GetWorld().worldLevel;
	// Any first byte other than 1 leaves the stored data, isShown included, as it was.
	if (body.ReadByte() != 1) return;
	worldLevel.isShown = 1;
	worldLevel.level = int(body.ReadUInt());
	worldLevel.text = body.ReadString();
}

static void ShowWorldLevel(qov_Stream& body) {
	DealMsgWorldLevel(body);
	// The dialog opens whatever the first byte was, and then gets the data stored last.
	if (NotifyWorldLevelDialog* notice = OpenWindow<NotifyWorldLevelDialog>()) notice->setData(DataMgr::GetInstance()->GetWorld().worldLevel);
}

// ---- Texts

void DealMsgSYSTips(qov_Stream& body) { TipText(body); }

void DealMsgWelcomeDialog(qov_Stream& body) { // nothing shows it
	if (body.ReadByte() == 1) body.ReadString();
}

void DealMsgSYSAnoncement(qov_Stream& body) {
	ChatMsgNode line;
	line.channel = Channel::kSystem;
	line.text = body.ReadString();

	// The same text goes to the running broadcast and to the chat store, and is added to the chat
	// windows that are open now. The store gets it even when neither window exists.
	BroadCastMgr::GetInstance()->AddRadioTips(line.text);
	DataMgr::GetInstance()->GetChat().AddChatMsg(line);
	if (ChatPage* chat = FindWindow<ChatPage>()) chat->addChatLine(line);
	if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->addChatText(line);
}

// "12|Hello\r\n13|World\r\n"
static void ReplaceTexts(const std::string& pairs) {
	// In the example the first bar is at 2 and the '\r' at 8, so the id is "12" and the text the 5
	// characters from 3. The search for the next start skips "\r\n" and gives 10. After the second
	// pair start is 20, the size, no bar is found and the loop ends.
	size_t start = 0, bar;
	while ((bar = pairs.find('|', start)) != std::string::npos) {
		// A last pair without '\r' gives npos, the largest size_t, so the minimum makes its text
		// run to the end of the string.
		size_t end = std::min(pairs.find('\r', bar), pairs.size());
		DataConsts::GetInstance()->UpdateResourceStr(StringHelper::StrToInt(pairs.substr(start, bar - start)), pairs.substr(bar + 1, end - bar - 1));
		start = std::min(pairs.find_first_not_of("\r\n", end), pairs.size());
	}
}

void DealUpdateClientCST(qov_Stream& body) {
	ReadList(body, body.ReadWord(), [&](int) {
		uint32_t kind = body.ReadUInt();
		// The string is read before the kind is tested, so an entry of another kind is passed over
		// whole and the next one starts at the right place.
		std::string pairs = body.ReadString();
		if (kind == kTextPairs) ReplaceTexts(pairs);
	});
}

void DealMsgBehalfAnnouncement(qov_Stream& body) {
	std::string text = body.ReadString();
	// In this message a bar stands for a line break.
	std::replace(text.begin(), text.end(), '|', '\n');

	LoginMainLayer* console = GameScene::sharedGameScene()->GetLoginConsole();
	LoginNotifyLayer* notice = console ? LoginNotifyLayer::create() : nullptr;
	// Without a login console there is no parent for the notice, and the text is dropped.
	if (!notice) return;
	notice->SetLogAnnounceText(text, kNoticeSize);
	notice->SetCallBack({console, &LoginMainLayer::onLoginNotifyCallBack});
	console->addChild(notice, 100);
}

void DealMsgCommonAnnouncement(qov_Stream& body) {
	std::vector<HelpInfo>& announcements = DataMgr::GetInstance()->GetWorld().announcements;
	announcements.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		HelpInfo& one = announcements.emplace_back();
		one.title = body.ReadString();
		one.text = body.ReadString();
		one.id = body.ReadByte();
		one.opType = body.ReadByte();
	});
	// While a DialogOKCancel or a battle is open the board stays closed. The announcements remain
	// in the store, where ShowAnnouncements can still find them.
	if (!IsWindowOpen<DialogOKCancel>() && !IsWindowOpen<BattleLayer>()) ShowAnnouncements();
}

// ---- Help

// All titles at once, then a text for each.
void DealMsgHelpInfo(qov_Stream& body) {
	std::vector<HelpInfo>& helps = DataMgr::GetInstance()->GetWorld().helps;
	int op = body.ReadByte();
	if (op == HelpOp::kTitles) {
		std::vector<HelpInfo> titles;
		ReadList(body, body.ReadByte(), [&](int) {
			HelpInfo& help = titles.emplace_back();
			help.id = body.ReadByte();
			help.title = body.ReadString();
		});
		// The new list replaces the old one whole, so the texts are empty until their replies
		// arrive.
		helps = std::move(titles);
		// Three titles make three requests. Their replies may come in any order, as each is
		// matched by its id below.
		for (const HelpInfo& help : helps) QueryHelpInfo(HelpOp::kText, help.id);
	} else if (op != HelpOp::kText) {
		// An unknown operation changes nothing, so the window is not reloaded.
		return;
	} else if (body.ReadByte() == Result::kDone) {
		HelpInfo* help = FindPtrBy(&HelpInfo::id, body.ReadByte(), helps);
		// If the id is no longer in the list, the text is left unread and dropped.
		if (help) help->text = body.ReadString();
	}
	if (HelpLayer* window = FindWindow<HelpLayer>()) window->ReloadTitleData();
}

static const Replies kSystem{
	{Msg::kTip, DealMsgSYSTips},
	{Msg::kAnnouncement, DealMsgSYSAnoncement},
	{Msg::kHeartbeat, [](qov_Stream&) { GameScene::sharedGameScene()->m_heartSilence = 0; }},
	{Msg::kSettings, DealMsgSetttingInfo},
	{Msg::kWelcome, DealMsgWelcomeDialog},
	{Msg::kServerTime, [](qov_Stream& body) {
		 DealMsgSYSTime(body);
		 // The new time is stored before the clock restarts.
		 GameScene::sharedGameScene()->RestartClock();
	 }},
	{Msg::kHelp, DealMsgHelpInfo},
	{Msg::kWorldLevel, ShowWorldLevel},
	{Msg::kResourceTexts, DealUpdateClientCST},
	{Msg::kNoticeBoard, DealMsgCommonAnnouncement},
	{Msg::kLoginNotice, DealMsgBehalfAnnouncement},
};

}
