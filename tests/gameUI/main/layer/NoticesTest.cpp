/*
 * Tests what the main screen tells the player by itself: queued notices, announcements in a band
 * and loudspeaker messages on a banner. Notices go in through QueueNotice() or a server reply and
 * come out when the queue is next checked, so the tests let some time pass before they look. Which
 * windows hold a kind back, and what happens to those behind it, is tested with empty layers put
 * in the windows' places. The band and the banner are watched over time, because order, repeats
 * and gaps are what matters there.
 */
#include "gameUI/main/notices/NoticeQueue.h"
#include "control/dialogs/DeathNoteDialog.h"
#include "data/Texts.h"
#include "data/records/Activity.h"
#include "data/stores/CChat.h"
#include "data/stores/CGuide.h"
#include "engine/NineSlice.h"
#include "gameUI/main/notices/AllServerBanner.h"
#include "gameUI/main/notices/BroadCastMgr.h"
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "shell/helpers/SystemHelper.h"
#include "tests/gameUI/main/layer/LayerTest.h"
#include "tests/support/Reading.h"
#include <algorithm>

namespace {

// Tags of windows that hold notices back. The queue looks only at the place, so PutWindow() can
// fill it with an empty layer.
constexpr int kPlotTalk = 37, kSettlement = 56, kLevelUp = 76, kStars = 92;

// True as long as a notice is in the queue, whether blocked or just not looked at yet. GetHead()
// returns false when there is none; the copy in head is not used.
bool IsWaiting() {
	QueueData head;
	return DataMgr::GetInstance()->GetPopInfoQueue().GetHead(head);
}

void Loudspeaker(const std::string& text, int style) {
	AllSerMsgInfo message;
	message.showText = text;
	message.bannerStyle = style;
	// The message has to be in the list before the layer is told to start.
	DataMgr::GetInstance()->GetChat().CrossServerMsgList.push_back(message);
	GameLayer::Current()->reStarScroll(0, style);
}

// What is shown in that time, each text once.
template <class Shown> std::string Watch(GameTest& game, float seconds, Shown shown) {
	std::string all, last;
	for (float passed = 0; passed < seconds; passed += 0.025f) {
		const std::string now = shown();
		// A text counts when it appears, not while it stays. An empty moment resets last, so the
		// same text shown again after a gap is listed twice, and a repeat can't hide.
		if (now != last && !now.empty()) all += now + ' ';
		last = now;
		game.Step();
	}
	return all;
}

std::string Announced() { return BroadCastMgr::GetInstance()->ShownText(); }

std::string OnBanner() { // with the number of pieces that its style has
	const AllServerBanner* banner = FindWindow<AllServerBanner>();
	const auto& all = banner->children();
	// Style 0 has one nine-slice and style 1 has three, so "a" in style 0 reads "a1" and "b" in
	// style 1 reads "b3".
	const auto pieces = std::count_if(all.begin(), all.end(), [](engine::Node* one) { return dynamic_cast<engine::NineSlice*>(one); });
	return banner->Shown() ? banner->Shown()->showText + std::to_string(pieces) : "";
}

}

TEST_CASE_FIXTURE(LayerTest, "notices: each kind waits for its own blockers, and for no others") {
	// The row number is the kind, so the rows follow the order of QueueData::Kind, and there must
	// be one for each of its kKinds.
	const std::vector<int> blockersOfKind[] = {
		{kBattle},
		{kBattle, kLevelUp, kStars},
		{kStars, kPlotTalk, kSettlement},
		{kLevelUp},
		{kLevelUp},
		{kLevelUp, kStars},
		{kLevelUp, kStars},
		{kBattle, kPlotTalk},
		{kBattle, kLevelUp},
		{kBattle},
		{kBattle},
	};
	const int all[] = {kBattle, kLevelUp, kStars, kPlotTalk, kSettlement};
	for (int kind = 0; kind < QueueData::kKinds; ++kind)
		for (int window : all) {
			CAPTURE(kind);
			CAPTURE(window);
			PutWindow(window);
			QueueNotice(QueueData::Kind(kind));
			Step(0.3f);
			// Each kind meets each window alone. Kind 0 has to wait for kBattle, for example, but
			// go ahead with kLevelUp there.
			CHECK(IsWaiting() == (std::count(blockersOfKind[kind].begin(), blockersOfKind[kind].end(), window) == 1));
			layer->removeChildByTag(window);
			Step(0.3f);
			CHECK(!IsWaiting());
			// The notice may have opened a window in one of these places itself, and that would
			// hold back the next one.
			for (int shown : all) layer->removeChildByTag(shown);
		}
}

TEST_CASE_FIXTURE(LayerTest, "notices: they keep their order behind a blocked one, over a map change, and past an unknown kind") {
	ExpectError("unknown kind 77");
	PutWindow(kBattle);
	// Kind 77 is reported and passed over. Kind 10 waits for the battle, and kind 3, which has no
	// quarrel with a battle, waits because it is behind 10.
	Script("local queue = DataMgr:GetInstance():GetPopInfoQueue() queue:Add(77, 0, 0, '', '') queue:Add(10, 0, 0, '', '') queue:Add(3, 0, 0, '', 'Go on?')"
		   "layer:StartPopInfoQueueCheck(0.1)");
	const int before = layer->childCount();
	Step(1);
	CHECK(layer->childCount() == before); // not the escort's question either
	// Nothing else here removes the battle window, so it is the map change that frees the queue,
	// and the two notices must have outlasted it.
	MoveTo(11);
	Step(1);
	CHECK(!IsWaiting());
	Sent();

	engine::Node* convoy = nullptr; // without a tag, over the boss's question
	for (engine::Node* child : layer->children())
		if (dynamic_cast<DialogOKCancel*>(child) && child->tag() != kDialog) convoy = child;
	REQUIRE(convoy);
	REQUIRE(layer->childByTag(kDialog));
	Tap(convoy, kOK);
	CHECK(Sent(229) != "");
	Step(0.6f); // it has just been uncovered
	Tap(layer->childByTag(kDialog), kCancel);
	CHECK(Sent(256) == "256: 0A 00 00 00 00");
}

TEST_CASE_FIXTURE(LayerTest, "notices: a dungeon's revival stays until the player gives up") {
	QueueNotice(QueueData::kRevive, "Revive?");
	MyHero().sid = 12; // and the scene changes behind it
	Step(0.2f);
	// OK sends its answer but leaves the dialog, so the player can ask again; Cancel sends the
	// other answer and closes it.
	Tap(layer->childByTag(kDialog), kOK);
	CHECK(Sent(190) == "190: 1D 01");
	REQUIRE(layer->childByTag(kDialog));
	Tap(layer->childByTag(kDialog), kCancel);
	CHECK(Sent(190) == "190: 1D 00");
	CHECK(!layer->childByTag(kDialog));
}

TEST_CASE_FIXTURE(LayerTest, "notices: a long quest is shown whole, and dropped during a guide") {
	const Body quest = Body().Byte(38).Byte(0).Word(4).UInt(7).Text(std::string(1100, 't')).Text("1|Old fisher|x|Thanks.|Done|");
	// A queued quest is the message without its first byte, written as hex text. Reply() gets the
	// whole message and leads to the same dialog.
	const std::string bytes = quest.Bytes().substr(1);
	const std::string hex = SystemHelper::GetHexString(bytes, int(bytes.size()), false);
	DataMgr::GetInstance()->GetGuide().isGuiding = true;
	QueueNotice(QueueData::kNpcTask, hex);
	Step(0.2f);
	// Gone from the queue and not on the screen: during a guide the quest is thrown away, not kept
	// for later.
	CHECK((!IsWaiting() && !FindWindow<NPCChatTaskDialog>()));

	DataMgr::GetInstance()->GetGuide().isGuiding = false;
	Reply(13, quest);
	Step(0.2f);
	auto* dialog = FindWindow<NPCChatTaskDialog>();
	REQUIRE(dialog);
	CHECK(Says(dialog, "Old fisher"));
	// The last argument chooses what the guide does: 1 adds its mark, child -2, to the open
	// dialog, and 4 takes it away again.
	QueueNotice(QueueData::kTrackerGuide, "", "", 1);
	Step(0.2f);
	CHECK(dialog->childByTag(-2));
	QueueNotice(QueueData::kTrackerGuide, "", "", 4);
	Step(0.2f);
	CHECK(!dialog->childByTag(-2));
}

TEST_CASE_FIXTURE(LayerTest, "notices: the death note holds the hero for as long as it is there") {
	Listen("ShowDuanZaoLayer");
	SUBCASE("on an escort it goes by itself") { MyHero().ConvoyState = 1; }
	SUBCASE("else it waits") {}
	Reply(237, Body().Text("You fell.").Text("2||7"));
	Step(0.2f);
	REQUIRE(layer->childByTag<DeathNoteDialog>(kDialog));
	CHECK(!CanHeroWalk());
	// A window that the player has open behind the note. It stays when the note goes by itself,
	// but choosing a button closes it as well.
	PutWindow(33);
	Step(10);
	if (MyHero().ConvoyState != 0) {
		CHECK(!layer->childByTag(kDialog));
		CHECK(layer->childByTag(33));
		CHECK(CanHeroWalk());
		return;
	}
	Tap(layer->childByTag(kDialog), 7);
	CHECK(Heard() == "ShowDuanZaoLayer(1)");
	CHECK((!layer->childByTag(kDialog) && !layer->childByTag(33)));
	CHECK(CanHeroWalk());

	// A note without any text holds the hero too. He has to be let go however the note ends, even
	// when another dialog replaces it.
	Reply(237, Body().Text("").Text(""));
	Step(0.2f);
	CHECK(!CanHeroWalk());
	layer->TipsYuanBao(); // takes its place
	CHECK(CanHeroWalk());
}

TEST_CASE_FIXTURE(LayerTest, "notices: the first wings come in place of their level's dialog, and are put on once") {
	// The level at which wings open, taken from the same table as in the game, so the test doesn't
	// depend on the number.
	DataMgr::GetInstance()->Getm_LevelUpInfo().newLevel = DataConsts::GetLimitLevel(Str(22647));
	QueueNotice(QueueData::kLevelUp);
	Step(0.2f);
	REQUIRE(FindWindow<GetFirstWingsPopLayer>());
	CHECK(!layer->childByTag(kLevelUp));
	Step(10);
	CHECK(Sent(180).substr(0, 10) == "180: 03 01");

	CHECK(Script("layer:ShowFirstWingsPopLayerFunc():setShenQiId(1)") == "");
	Tap({100, 100});
	CHECK(!FindWindow<GetFirstWingsPopLayer>());
	// By now the window's own countdown would have run out as well. Messages are joined by ";", so
	// finding none means that the tap's message was the only one.
	Step(11);
	const std::string sent = Sent(307);
	CHECK(sent.substr(0, 10) == "307: 02 01");
	CHECK(sent.find(';') == std::string::npos);
}

TEST_CASE_FIXTURE(LayerTest, "notices: several levels at once are one celebration, and don't pass the first wings by") {
	const int wings = DataConsts::GetLimitLevel(Str(22647));
	// The power is ten times the level, which makes it plain from the numbers below which message
	// they came from.
	const auto rise = [this](int from, int to) { Reply(226, Body().Byte(from).UInt(10 * from).UInt(0).Byte(to).UInt(10 * to).UInt(0).Byte(0).Byte(2)); };
	// Names the windows that are open, closes them and waits again: a second celebration left in
	// the queue would open now and fail the check.
	const auto shown = [this] {
		Step(0.3f);
		const std::string windows = std::string(FindWindow<GetFirstWingsPopLayer>() ? "wings " : "") + (layer->childByTag(kLevelUp) ? "level" : "");
		RemoveWindow<GetFirstWingsPopLayer>();
		layer->removeChildByTag(kLevelUp);
		Step(0.3f);
		CHECK((!IsWaiting() && !FindWindow<GetFirstWingsPopLayer>() && !layer->childByTag(kLevelUp)));
		return windows;
	};
	rise(wings - 1, wings + 1);
	CHECK(shown() == "wings ");
	rise(wings + 1, wings + 2);
	CHECK(shown() == "level");
	// Three messages arrive before the queue is looked at. The middle one reaches the wings'
	// level, so the one window that comes is the wings'.
	for (int level = wings - 2; level <= wings; ++level) rise(level, level + 1);
	CHECK(shown() == "wings ");
	rise(wings - 3, wings - 2);
	rise(wings - 2, wings - 1);
	const LevelUpInfo& info = DataMgr::GetInstance()->Getm_LevelUpInfo();
	// The two rises are joined, with the power before the first and after the second. If the wings
	// came at level 20, that would be 170 and 190.
	CHECK((info.heroPowerBefore == 10 * (wings - 3) && info.heroPowerAfter == 10 * (wings - 1)));
	CHECK(shown() == "level");
}

TEST_CASE_FIXTURE(LayerTest, "announcements: of a burst only the 32nd is dropped, and one that comes while the band closes opens it again") {
	std::string expected;
	for (int i = 1; i <= 32; ++i) {
		Reply(62, Body().Text(std::to_string(i)));
		// The 32nd is sent like the others but not expected, as it finds the list full.
		if (i < 32) expected += std::to_string(i) + ' ';
	}
	CHECK(Watch(*this, 70, Announced) == expected);
	CHECK(Announced() == "");

	for (float after = 5.5f; after < 6; after += 0.05f) { // some of these while it shrinks
		BroadCastMgr::GetInstance()->AddRadioTips("first");
		Step(after);
		BroadCastMgr::GetInstance()->AddRadioTips("second");
		Step(3);
		CHECK(Announced() == "second");
		// A band caught halfway through closing must be back at its full height, not just show the
		// text.
		CHECK(BroadCastMgr::GetInstance()->childAt(0)->scaleY() == 1);
		Step(4);
		CHECK(BroadCastMgr::GetInstance()->childCount() == 0);
	}
}

TEST_CASE_FIXTURE(LayerTest, "loudspeaker: each message runs once, in its own style, whenever it comes") {
	Loudspeaker("a", 0);
	Step(0.6f); // it opens
	Loudspeaker("b", 1);
	Step(2); // it scrolls
	Loudspeaker("c", 0);
	MoveTo(11);
	// The watch begins only after the map change and still meets "a" first, so the change loses
	// neither the running message nor the two behind it.
	CHECK(Watch(*this, 30, OnBanner) == "a1 b3 c1 ");
	CHECK(FindWindow<AllServerBanner>()->childCount() == 0);

	Loudspeaker("d", 1);
	while (OnBanner() != "") Step();
	Step(0.5f); // it fades
	Loudspeaker("e", 1);
	Step(2);
	CHECK(OnBanner() == "e3");
	// "e" came while the banner was fading. The fade has to be broken off and the opacity set
	// back, or the message would run on a half-faded banner.
	CHECK(FindWindow<AllServerBanner>()->childAt(0)->opacity() == 178);
}
