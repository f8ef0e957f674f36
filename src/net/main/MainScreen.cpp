/*
 * Handles several small messages of the main screen, most of which go straight to the game layer,
 * the menu or the notice queue. The world's level, the auto-battle flag and the end of the bonus
 * experience are also stored, so they outlast the windows that show them. Handlers look their
 * window up when the message comes and do without it if it is closed.
 */
#include "net/main/MainScreen.h"
#include "boot/device/CallJava.h"
#include "control/Window.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NotifyWorldLevelDialog.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

static const int kNoticeZ = 100;

namespace MsgDealMgr {

void QueryExitGuide(int value) { Request(Msg::kGuide).Byte(value).Send(); }
void QueryWorldLevel() { QueryMsgHeader(Msg::kWorldLevel); }
void QueryLockTime() { Request(Msg::kLockTime).Send(); }

void DealMsgWorldLevel(qov_Stream& body) {
	WorldLevelData& worldLevel = WorldStore().worldLevel;
	// Any other first byte leaves the stored level as it was.
	if (body.ReadByte() != 1) return;
	worldLevel.isShown = 1;
	worldLevel.level = int(body.ReadUInt());
	worldLevel.text = body.ReadString();
}

void DealLockTimeInfo(GameLayer*, qov_Stream& body) {
	const int seconds = ReadDeadline(body).SecondsLeft();
	GameMenu* menu = FindWindow<GameMenu>();
	// A time that has already run out isn't passed on: this handler only turns the display on.
	if (seconds > 0 && menu) menu->setLockTime(true, seconds);
}

}

static void DealGuide(qov_Stream& body) {
	const int index = body.ReadWord();
	if (GameLayer* layer = GameLayer::Current()) layer->CreateFuncOrPush(index);
}

static void DealPlayTime(qov_Stream& body) {
	body.ReadWord();
	// Read into a local first, because C++ doesn't fix the order in which arguments are evaluated,
	// and the string comes after the number in the body.
	const int value = int(body.ReadUInt());
	CallJava_MorvAntiAddiction(value, body.ReadString());
}

static void DealExpBonus(qov_Stream& body) {
	enum {
		kBegins = 1,
		kEnds,
		kNotice
	};
	const int op = body.ReadByte();
	if (op == kNotice) {
		// The notice has only a text and no choice to make, hence the empty callbacks and the mode
		// without options.
		if (DialogOKCancel* box = AskToo(body.ReadString(), kNoticeZ, {}, {})) box->SetNoOptionMode();
		return;
	}
	if (op != kBegins && op != kEnds) return;
	CMainMenu& store = MenuStore();
	// Only a beginning carries a deadline and a type. An end stores an empty deadline and keeps
	// the last type.
	store.manyTimesExpEnd = op == kBegins ? ReadDeadline(body) : Deadline();
	if (op == kBegins) store.manyTimesExpType = body.ReadWord();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->setManyTimesExp(op == kBegins, store.GetManyTimesExpResetTime());
}

static void DealDeathNote(qov_Stream& body) {
	const std::string text = body.ReadString();
	const std::string choices = body.ReadString();
	QueueNotice(QueueData::kDeath, text, choices);
}

static void DealAutoBattle(qov_Stream& body) {
	const bool isOn = body.ReadByte() == 1;
	GameLayer* layer = GameLayer::Current();
	// Outside the game the message is dropped whole, the stored flag included.
	if (!layer) return;
	WorldStore().isHook = isOn;
	layer->CheckHook(isOn);
	GameMenu* menu = FindWindow<GameMenu>();
	if (!menu) return;
	menu->SetHookMenuState(isOn);
	// Turning auto-battle on hides the bottom menu; turning it off doesn't bring the menu back
	// from here.
	if (isOn) menu->SetBottomMenuHide(true);
}

static void ShowWorldLevel(qov_Stream& body) {
	MsgDealMgr::DealMsgWorldLevel(body);
	// The window opens whatever the first byte was, and shows what the store holds by then.
	if (NotifyWorldLevelDialog* notice = OpenWindow<NotifyWorldLevelDialog>()) notice->setData(WorldStore().worldLevel);
}

static const Replies kMainScreen{
	{Msg::kGuide, DealGuide},
	{Msg::kPlayTime, DealPlayTime},
	{Msg::kExpBonus, DealExpBonus},
	{Msg::kQueuedNotice, DealDeathNote},
	{Msg::kAutoBattle, DealAutoBattle},
	{Msg::kWorldLevel, ShowWorldLevel},
	{Msg::kLockTime, [](qov_Stream& body) { MsgDealMgr::DealLockTimeInfo(nullptr, body); }},
};
