// What the server says unasked, for the main screen.
#include "boot/device/CallJava.h"
#include "control/dialogs/DialogOKCancel.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/Notices.h"
#include "net/Common.h"
#include "net/Replies.h"

static const int kNoticeZ = 100;

static void DealGuide(qov_Stream& body) {
	const int index = body.ReadWord();
	if (GameLayer* layer = GameLayer::Current()) layer->CreateFuncOrPush(index);
}

static void DealPlayTime(qov_Stream& body) {
	body.ReadWord();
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
		if (DialogOKCancel* box = AskToo(body.ReadString(), kNoticeZ, {}, {})) box->SetNoOptionMode();
		return;
	}
	if (op != kBegins && op != kEnds) return;
	CMainMenu& store = DataMgr::GetInstance()->GetMainMenu();
	store.manyTimesExpTime = op == kBegins ? float(body.ReadUInt()) : 0;
	if (op == kBegins) store.manyTimesExpType = body.ReadWord();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->setManyTimesExp(op == kBegins, store.manyTimesExpTime);
}

static void DealDeathNote(qov_Stream& body) {
	const std::string text = body.ReadString();
	const std::string choices = body.ReadString();
	QueueNotice(QueueData::kDeath, text, choices);
}

static void DealAutoBattle(qov_Stream& body) {
	const bool isOn = body.ReadByte() == 1;
	GameLayer* layer = GameLayer::Current();
	if (!layer) return;
	DataMgr::GetInstance()->GetWorld().isHook = isOn;
	layer->CheckHook(isOn);
	GameMenu* menu = FindWindow<GameMenu>();
	if (!menu) return;
	menu->SetHookMenuState(isOn);
	if (isOn) menu->SetBottomMenuHide(true);
}

static const Replies kMainScreen{
	{Msg::kFailure, [](qov_Stream& body) { ReadResult(body); }},
	{Msg::kGuide, DealGuide},
	{Msg::kPlayTime, DealPlayTime},
	{Msg::kExpBonus, DealExpBonus},
	{Msg::kQueuedNotice, DealDeathNote},
	{Msg::kAutoBattle, DealAutoBattle},
};
