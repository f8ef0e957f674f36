/*
 * Drives the running game scene through time and through messages from the server, then looks at
 * what it handled, showed or sent. Frames go into the receive queue or come in with Reply, Step
 * and Leap let time pass, and Handled and Sent tell what came of it. Handled and Sent both take
 * away what they report, so a call whose result isn't used merely clears what came before. The
 * last cases cover the dialogs, the queue of battles, the escort's notice and what must be gone
 * when an account is left.
 */
#include "shell/GameScene.h"
#include "data/records/Collection.h"
#include "data/stores/CChat.h"
#include "data/stores/CCopy.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/script/Script.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/main/Clock.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/AwaitedAnswer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

struct GameSceneTest : GameTest {
	GameSceneTest() { Game(); }
	GameScene& Scene() { return *GameScene::Current(); }
	DataMgr& Data() { return *DataMgr::GetInstance(); }
	static Body Line(int number) { return Body().Text(std::to_string(number)); }
	// The announcements that were handled since the last call: "0123".
	std::string Handled() {
		std::string all;
		// The exchange empties the history while reading it, so a line is reported once and an
		// empty result means that nothing new was handled.
		for (const ChatMsgNode& line : std::exchange(Data().GetChat().history, {})) all += line.text;
		return all;
	}
};

}

TEST_CASE_FIXTURE(GameSceneTest, "scene: a message that begins something long holds back those behind it") {
	// The script turns on the delay while it hears the third message, in the middle of a frame's
	// work.
	REQUIRE(ScriptEngine::current()->runText(R"(function recvmsg(id, body)
		heard = (heard or 0) + 1
		if heard == 3 then GameScene:sharedGameScene():SetDelayChangeScene(true) end
	end)"));
	LuaMgr::GetInstance()->SetReady();
	for (int i = 0; i < 9; ++i) NetMsgMgr::addRecvMsg(Frame(62, Line(i).Bytes()));
	Step(1);
	// The message that sets the delay is still handled itself; the six behind it stay in the queue
	// in their order.
	CHECK(Handled() == "012");
	Scene().m_isDelayChangeScene = false;
	// Loading holds the queue back as well, even though the delay has just been lifted.
	Game()->m_loading = true;
	Step(1);
	CHECK(Handled() == "");
	Game()->m_loading = false;
	Step();
	CHECK(Handled() == "34567"); // five a frame
	Step();
	CHECK(Handled() == "8");
	// The script manager goes before the engine that it runs on, and both go so that this recvmsg
	// isn't heard in later cases.
	LuaMgr::FreeInstance();
	ScriptEngine::shutDown();
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: the clocks of a second") {
	ServerClock& clock = Data().GetWorld().clock;
	// Hours and minutes are taken from the whole number of seconds, and an hour above 23 shows as
	// 00. So 90000 seconds are 25 hours and give "00:00", and 4294967040 seconds are 1193046 hours
	// and 24 minutes and give "00:24".
	for (const auto& [seconds, text] : std::initializer_list<std::pair<int64_t, const char*>>{{3725, "01:02"}, {86399, "23:59"}, {90000, "00:00"}, {4294967040, "00:24"}}) {
		clock.SetTimeOfDay(seconds);
		CHECK(Scene().GetSysTimeStr() == text);
	}
	// Half a second has gone by when the server's time arrives, and the count of a second must
	// begin anew there. 0.9 seconds later it is still 100, and after 1.1 it is 101; with the old
	// half second it would have moved too early.
	Step(0.5f);
	Reply(206, Body().UInt(100).UInt(7)); // from now on, not from half a second ago
	Step(0.9f);
	CHECK((clock.TimeOfDay() == 100 && clock.Date() == 7));
	Step(0.2f);
	CHECK((clock.TimeOfDay() == 101 && clock.Date() == 8));

	// Two hours of sleep are caught up at once: 86399 + 7200 - 86400 = 7199 seconds, which is
	// 01:59. The date counts seconds too and goes from 8 to 7208.
	clock.SetTimeOfDay(86399);
	Sleep(7200);
	CHECK((Scene().GetSysTimeStr() == "01:59" && clock.Date() == 7208));

	Data().GetMainMenu().zhiGouEnd = Deadline::In(2);
	Data().GetWelfare().mystery.refresh = Deadline::In(2);
	Data().GetWelfare().mystery.items.resize(3);
	// Clears the requests sent so far, so that the next checks see only what the two deadlines
	// cause.
	Sent();
	Step(1);
	CHECK(Sent() == "");
	CHECK(Data().GetWelfare().mystery.items.size() == 3);
	// Both deadlines end within these five seconds. One request goes out and the mystery items are
	// emptied, and later seconds don't repeat the request.
	Step(5);
	CHECK(Sent() == "257: 01"); // once
	CHECK(Data().GetWelfare().mystery.items.empty());

	CCopy& copy = Data().GetCopy();
	copy.isSweeping = true;
	copy.sweepRounds = 1;
	copy.sweepRoundEnd = Deadline::In(2);
	Step(4);
	// The round ended two seconds ago, yet the request has gone out only once. After the reply
	// there is again exactly one.
	CHECK(Sent() == "190: 17");
	Reply(190, Body().Byte(23).Word(2).Byte(1).Word(3).Text(""));
	Step(5);
	CHECK(Sent() == "190: 17");
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: an answer is due for some seconds at most, unless the network stands still, and long enough to be seen") {
	AwaitedAnswer answer;
	CHECK_FALSE(answer.IsDue());
	// For each length of wait, the answer is looked at half a second before its end and half a
	// second after it.
	for (const int seconds : {AwaitedAnswer::kUsual, AwaitedAnswer::kLongest}) {
		answer.Await(seconds);
		Leap(float(seconds) - 0.5f);
		CHECK(answer.IsDue());
		Leap(1);
		CHECK_FALSE(answer.IsDue());
		// While the heartbeat has been silent for ten seconds, an answer that has run out counts
		// as due again, until a reply to the heartbeat arrives.
		Scene().m_heartSilence = 10;
		CHECK(answer.IsDue());
		Reply(102);
		CHECK_FALSE(answer.IsDue());
		Leap(15);
		Scene().m_heartSilence = 10; // the next heartbeat is on its way
		CHECK_FALSE(answer.IsDue());
		Scene().m_heartSilence = 0;
	}
	answer.Await();
	// An answer that comes at once remains due for a moment, and no longer after 0.6 seconds.
	answer.Came();
	CHECK(answer.IsDue());
	Leap(0.6f);
	CHECK_FALSE(answer.IsDue());
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: the seconds in a message count from when it came, not from when the phone woke") {
	// Both replies arrive while the director is paused and are handled 300 seconds later. The time
	// spent waiting is counted: 600 - 300 leaves 300 seconds, and the clock shows 100 + 300.
	director().pause();
	Reply(257, Body().Byte(1).UInt(600));
	Reply(206, Body().UInt(100));
	Leap(300);
	director().resume();
	Step();
	CHECK(Data().GetMainMenu().zhiGouEnd->SecondsLeft() == 300);
	CHECK(Data().GetWorld().clock.TimeOfDay() == 400);
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: leaving and losing the connection are asked about once") {
	// Asking twice must add one dialog. A second one under the same tag would still be found after
	// the hiding below.
	for (int i = 0; i < 2; ++i) Scene().ShowExitDialog();
	CHECK(Scene().childByTag(8877));
	Shot("exit");
	Scene().HideExitDialog();
	CHECK_FALSE(Scene().childByTag(8877));
	for (int i = 0; i < 2; ++i) Scene().ShowDisconnectDialog();
	Shot("disconnect");
	Scene().HideDisconnectDialog();
	CHECK_FALSE(Scene().childByTag(8866));
	Scene().ShowExitDialog();
	Tap(Scene().childByTag(8877), 101);
	CHECK(director().hasEnded());
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: battles that came during a battle follow one by one") {
	for (int i = 0; i < 2; ++i) Scene().m_fightMsgs.push_back(Frame(62, Line(i).Bytes()));
	// The next battle is taken up only after a short delay, so nothing is handled right after the
	// call. The third round finds the queue empty, which must do no harm.
	for (const char* next : {"0", "1", ""}) {
		Scene().CheckNextFight();
		CHECK(Handled() == "");
		Step(0.35f);
		CHECK(Handled() == next);
	}
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: what the player answers to an escort's notice") {
	HeroData& me = MyHero();
	me.sid = 1;
	// Each row gives the button, the kind of notice, the two flags afterwards and the request. In
	// the requests with id 13 the last four bytes are the button's number less 100, lowest byte
	// first: button 102 sends 02 00 00 00.
	const struct {
		int button, notice;
		bool waits, waited; // flags afterwards; before, the first is false and the second true
		const char* sent;
	} kCases[] = {
		{99, 0, false, true, ""},
		{100, 0, false, true, ""},
		{101, 0, false, false, "204: 02"},
		{101, 1, false, false, "13: 02 01 00 01 00 00 00"},
		{101, 2, true, false, "13: 02 01 00 01 00 00 00"},
		{101, 5, false, false, ""},
		{102, 0, true, false, "204: 02"},
		{102, 1, false, false, "13: 02 01 00 02 00 00 00"},
		{102, 2, true, false, "13: 02 01 00 02 00 00 00"},
		{103, 3, false, true, "13: 02 01 00 03 00 00 00"},
		{103, 0, true, false, "204: 02"},
	};
	Sent();
	for (const auto& one : kCases) {
		CAPTURE(one.button);
		CAPTURE(one.notice);
		MyEscort().IsMineWaiting = false;
		MyEscort().WasMineWaiting = true;
		Node* notice = Node::create();
		Game()->addChild(notice);
		Scene().OnConvoyMineCallBack(notice, one.button, one.notice);
		CHECK((MyEscort().IsMineWaiting == one.waits && MyEscort().WasMineWaiting == one.waited));
		// Button 99 leaves the notice where it is; the others take it away, also when nothing is
		// sent.
		CHECK((notice->parent() != nullptr) == (one.button == 99));
		CHECK(Sent() == one.sent);
	}
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: a light and a banner announce a new place") {
	for (bool isArmy : {true, false}) {
		// The round before left the game hidden, so it has to be shown again for the check below
		// to mean anything.
		Game()->setVisible(true);
		Scene().PlayEntergameAni(isArmy);
		CHECK_FALSE(Game()->isVisible()); // until it has loaded
		REQUIRE(Scene().childByTag(2014));
		Step(0.6f);
		const Node* banner = Scene().childByTag(2016);
		REQUIRE(banner);
		// The side on which the banner stands tells the two kinds of place apart.
		CHECK((banner->position().x < 450) == isArmy);
		Step(1.1f);
		CHECK_FALSE((Scene().childByTag(2014) || Scene().childByTag(2016)));
	}
}

TEST_CASE_FIXTURE(GameSceneTest, "scene: the next account inherits neither spirit beasts, a battle's news nor the heartbeat") {
	// The beast belongs to the table of constants that outlives an account, so what one player
	// owns would show up for the next unless leaving resets it.
	const LingShouConfigData& beast = DataConsts::GetInstance()->GetVecLingShouDatas().at(0);
	Reply(258, Body().Byte(5).UInt(beast.id));
	Reply(210, Body().Text("You have won"));
	Scene().StartHeartbeat();
	Step(11);
	// All three traces must exist before the account is left, or the checks after it would hold
	// without anything having been cleared.
	REQUIRE(beast.GetisHave() == 1);
	REQUIRE(Sent(102) != "");

	Scene().LeaveAccount();
	Step(11);
	CHECK(beast.GetisHave() == 0);
	CHECK(BattleLayer::Params().m_delayTips.empty());
	CHECK(Sent(102) == "");
}
