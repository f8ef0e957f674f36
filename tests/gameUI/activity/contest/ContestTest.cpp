/*
 * Checks the solo challenge, the tournament with its bets, and the Kunlun and other event windows
 * against replies written byte by byte. Reply hands a message to the game, Tap acts as the player,
 * and Says and Sent tell what came of it. The bracket test needs no window: it reads a reply from
 * a stream and checks the look worked out from it. Time is part of many checks, so a Step between
 * a reply and a tap can't be dropped without changing what is tested.
 */
#include "gameUI/activity/contest/SingleImmortalGrouRank.h"
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "gameUI/activity/contest/WWDXBetDialog.h"
#include "gameUI/activity/contest/WWDXFinalPage.h"
#include "gameUI/activity/contest/WeiWoDuXianLayer.h"
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "tests/gameUI/activity/daily/DailyTest.h"
#include "tests/gameUI/main/menu/Scores.h"

// Players 1 and 2 meet in the first match; the final is still a match.
static Body Half(int entrants, int results, int firstWinner, int champion) {
	Body body = Body().Byte(1).Byte(entrants);
	for (int id = 1; id <= entrants; ++id) body.UInt(id).Text("x");
	body.Byte(results);
	// Only the first match can have a winner here, so the cases differ just in the two lines that
	// lead out of it.
	for (int match = 0; match < results; ++match) body.Byte(BetState::kOpen).UInt(match == 0 ? firstWinner : 0);
	// The final is closed to bets in each reply, and its champion is 0 while nobody has won.
	return body.Byte(0).Byte(0).Byte(1).Byte(BetState::kClosed).UInt(champion);
}

TEST_CASE("bracket: lines, losers and buttons follow from the reply") {
	// The first winner's line turns blue, and red once he is champion too; the loser's stays gray.
	// With 1 entrant the second place is empty, so nobody has lost there. With 20 entrants and 11
	// results the reply is longer than the bracket of 16 and 8, and still has to give the same
	// look. The empty reply allows no bet.
	const struct {
		Body reply;
		std::string lines;
		bool secondHasLost, mayBet;
	} kCases[] = {
		{Half(16, 8, 0, 0), "gray_1.qelp gray_1.qelp", false, true},
		{Half(16, 8, 1, 0), "blue_1.qelp gray_1.qelp", true, true},
		{Half(16, 8, 1, 1), "red_1.qelp gray_1.qelp", true, true},
		{Half(1, 8, 1, 0), "blue_1.qelp gray_1.qelp", false, true},
		{Half(20, 11, 1, 1), "red_1.qelp gray_1.qelp", true, true},
		{Half(0, 0, 0, 0), "gray_1.qelp gray_1.qelp", false, false},
	};
	for (const auto& one : kCases) {
		qov_Stream body = one.reply.Stream();
		const BracketLook look = LookOf(ReadHalfBracket(body));
		// A list that is too long must still be read to its end, or the final behind it would be
		// read from the wrong bytes.
		CHECK(body.Left() == 0);
		CHECK(look.lines[0].picture + " " + look.lines[1].picture == one.lines);
		CHECK(look.hasLost[1] == one.secondHasLost);
		CHECK(look.buttons[0].isEnabled == one.mayBet);
		// Button 8 follows those of the eight matches and belongs to the final. In the case of 11
		// results the ninth one is open, and mustn't enable it.
		CHECK(!look.buttons[8].isEnabled);
	}
}

TEST_CASE_FIXTURE(DailyTest, "solo challenge: a rival is challenged after the cool-down, and the ranking slides") {
	Reply(255, Body().Byte(8).UInt(2).UInt(11).UInt(12).UInt(1).Text("a|b").Byte(0).UInt(1).UInt(5).UInt(15).UInt(3725));
	auto* window = FindWindow<SingleImmortalLayer>();
	// 3725 seconds are 1 hour, 2 minutes and 5 seconds; minutes and seconds have two digits each.
	CHECK(Says(window, "02:05"));
	const engine::Point third = window->calPosToUIByOffset({760, 380});
	Tap(third);
	CHECK(Sent(255) == "");
	Reply(255, Body().Byte(7).UInt(0));
	Tap(third);
	Tap(window, SingleImmortalLayer::kNewRivals);
	Tap(third); // he is about to be another
	// Of the three taps two are sent. The last one is held back until the new rivals have come, as
	// the challenge would otherwise meet somebody the player hasn't seen.
	CHECK(Sent(255) == "255: 04 03 00 00 00; 255: 05");
	Reply(255, Body().Byte(5).Byte(0));
	Step(0.5f);
	Tap(third);
	CHECK(Sent(255) == "255: 04 03 00 00 00");

	Reply(255, Body().Byte(3).UInt(2).UInt(1).UInt(1).Text("Old").UInt(9));
	auto* ranking = FindIn<SingleImmortalGrouRank>(window);
	// The second tap comes while page 3 is still awaited, so one request goes out, not two.
	for (int tap = 0; tap < 2; ++tap) Tap(ranking, SingleImmortalGrouRank::kNext);
	CHECK(Sent(255) == "255: 03 03 00 00 00");
	// Both replies are for page 3 and arrive before the slide has ended. The later one wins, and
	// after 0.7 seconds neither the page that left nor the reply in between may be seen.
	for (const char* name : {"Between", "New"}) Reply(255, Body().Byte(3).UInt(3).UInt(1).UInt(1).Text(name).UInt(9));
	Step(0.7f);
	CHECK((Says(ranking, "New") && !Says(ranking, "Between") && !Says(ranking, "Old")));
	Tap(ranking, SingleImmortalGrouRank::kPrevious);
	CHECK(Sent(255) == "255: 03 02 00 00 00");
}

TEST_CASE_FIXTURE(DailyTest, "solo challenge: the group, what its buttons cost, and the replies to them") {
	// The five rivals differ in their numbers only, so a test can tell one from another by 9000 +
	// i and 300 + i.
	const auto group = [](const std::string& name, int freeByte) {
		Body body = Body().Byte(8).UInt(2).UInt(11).UInt(12).UInt(1).Text("a|b").Byte(freeByte).UInt(5).UInt(5).UInt(15).UInt(0);
		for (int i = 0; i < 5; ++i) body.UInt(20 + i).Text(name).UInt(40).UInt(1).UInt(0).Zeros(16).UInt(9000 + i).UInt(300 + i);
		return body;
	};
	// These replies reach a game without the window, and none of them may open it.
	for (const Body& early : {Body().Byte(3).UInt(1).UInt(0), Body().Byte(5).Byte(1), Body().Byte(6).Zeros(12), Body().Byte(7).UInt(9)}) Reply(255, early);
	CHECK(!FindWindow<SingleImmortalLayer>());
	Reply(255, group("Old", 0));
	Reply(255, group("New", 1));
	auto* window = FindWindow<SingleImmortalLayer>();
	// 9004 and 304 belong to the last of the five rivals, so finding them shows that the list was
	// read to its end.
	CHECK((Says(window, Str(27870, 9004)) && Says(window, Str(27871, 304)) && !Shows(window, "Old")));

	// Taps with the given ingots, says yes if a question comes, and returns what was sent. An
	// empty result thus covers a tap that was ignored as well as one that was refused for its
	// price.
	const auto confirm = [&](int button, int ingots) {
		MyHero().DetailData.yuanbao = ingots;
		Tap(window, button);
		if (Question()) Tap(Question(), kOK);
		return Sent(255);
	};
	// In the reply of op 8 a 1 means that new rivals cost something: 19 ingots send nothing, 20
	// do. A 0 there makes them free, as in the test above.
	CHECK(confirm(SingleImmortalLayer::kNewRivals, 19) == "");
	CHECK(confirm(SingleImmortalLayer::kNewRivals, 20) == "255: 05");
	Reply(255, Body().Byte(5).Byte(1)); // here 1 is free
	Step(0.5f);
	CHECK(confirm(SingleImmortalLayer::kNewRivals, 0) == "255: 05");
	CHECK(confirm(SingleImmortalLayer::kNewRivals, 99) == ""); // the second tap of two: the answer hasn't come
	// A lost answer can't block the button for good: after ten seconds it takes a tap again.
	Leap(10);
	CHECK(confirm(SingleImmortalLayer::kNewRivals, 0) == "255: 05"); // it got lost, and they are still free
	CHECK(confirm(SingleImmortalLayer::kBuyChallenge, 99) == "");
	// The last number is the price of a challenge. It is 30 now, so 29 ingots send nothing and 30
	// do.
	Reply(255, Body().Byte(6).UInt(4).UInt(0xAA).UInt(30));
	CHECK(confirm(SingleImmortalLayer::kBuyChallenge, 29) == "");
	CHECK(confirm(SingleImmortalLayer::kBuyChallenge, 30) == "255: 06");
	Tap(window, SingleImmortalLayer::kBuyChallenge);
	// The price changes while the question about 30 is open. OK then buys nothing, but asks again
	// with 25, so the player never agrees to a price he hasn't read.
	Reply(255, Body().Byte(6).UInt(4).UInt(0xAA).UInt(25));
	Tap(Question(), kOK);
	CHECK(Sent(255) == "");
	CHECK(Says(Question(), Str(27860, 25)));
	Step(0.6f); // it takes no tap at once
	Tap(Question(), kOK);
	CHECK(Sent(255) == "255: 06");
	// The first reply ended with a wait of 0, so there is nothing to end, however many ingots he
	// has.
	CHECK(confirm(SingleImmortalLayer::kEndCooldown, 99) == "");
	Reply(255, Body().Byte(7).UInt(60));
	CHECK(confirm(SingleImmortalLayer::kEndCooldown, 10) == "255: 07");

	Tap(window, SingleImmortalLayer::kTournament);
	// Sent writes hex while the replies here write decimal: 15 is op 21 and 1C is op 28.
	CHECK(Sent(255) == "255: 15 00; 255: 1C 00");
	CHECK(!FindWindow<SingleImmortalLayer>());
	Tap(FindWindow<WeiWoDuXianLayer>()->OpenPage(), BracketPage::kFight);
	// No reply about the tournament has come yet, so the fight button has nothing to act on.
	CHECK(Sent(255) == "");
}

TEST_CASE_FIXTURE(DailyTest, "tournament: the final shows its last reply, and no other page's") {
	const auto finalist = [](int id, const char* name) { return Body().UInt(id).Text(name).Byte(1).Byte(0).UInt(6).UInt(4000 + id); };
	auto* window = OpenWindow<WeiWoDuXianLayer>();
	window->SelPageByIndex(2);
	Reply(255, Body().Byte(21).Byte(2).Add(finalist(8, "Old")).Add(finalist(9, "Gone")).Byte(BetState::kView).UInt(8));
	// The id 0 stands for an empty place and has no name or numbers behind it; Mei is the second
	// finalist.
	Reply(255, Body().Byte(28).Byte(2).UInt(0).Add(finalist(5, "Mei")).Byte(BetState::kOpen).UInt(0));
	// This bracket is for page 0 and arrives while page 2 is open, so it mustn't touch what the
	// final shows.
	Reply(255, Body().Byte(21).Byte(0).Add(Half(16, 8, 1, 1)));
	for (const char* text : {"Old", "Gone", "4008"}) CHECK(!Says(window, text));
	CHECK((Says(window, "Mei") && Says(window, "4005") && Says(window, Str(21851))));
	// Empties the requests of all messages, because the check below reads them all, not just those
	// of 255.
	Sent();
	for (int button : {WWDXFinalPage::kFirstFinalist + 1, BracketPage::kFight, WWDXFinalPage::kBet}) Tap(window->OpenPage(), button);
	// The second finalist's button asks about player 5, who is Mei; 18 is the fight, and 16 asks
	// for the bets of match 1 on page 2.
	CHECK(Sent() == "201: 05 00 00 00 00 00; 255: 18; 255: 16 02 01");
	Reply(255, Body().Byte(22).Byte(2).Byte(1).Byte(0).Text("Not drawn"));
	CHECK(IsTipped("Not drawn"));
}

TEST_CASE_FIXTURE(DailyTest, "tournament: a bet is confirmed, and only a taken one shows") {
	Reply(255, Body().Byte(21).Byte(2));
	CHECK(Sent(255) == "255: 15 00");
	auto* window = FindWindow<WeiWoDuXianLayer>();
	Reply(255, Body().Byte(21).Byte(0).Add(Half(16, 8, 0, 0)));
	// Button 17 asks for match 7 of page 0.
	Tap(window->OpenPage(), 17);
	CHECK(Sent(255) == "255: 16 00 07");
	// The first side of this match is empty, with an id of 0, and the second is the given player.
	const auto match = [](int node, int playerId) {
		return Body().Byte(22).Byte(0).Byte(node).Byte(1).UInt(0).UInt(0).Byte(1).UInt(500).UInt(0).UInt(playerId).Text("Mei").Byte(1).Byte(1).UInt(2).UInt(9999).UInt(150);
	};
	for (int side : {0, 1}) Tap(window->GetBetDialog(), WWDXBetDialog::kFirstBet + side);
	CHECK(!Question()); // about nobody yet
	Reply(255, match(6, 9)); // the bet is on the match that is shown
	WWDXBetDialog* dialog = window->GetBetDialog();
	// Amounts below ten thousand read 0 W, and 250000 further down reads 25 W. The 150 is in
	// hundredths and becomes 1.5.
	CHECK((Says(dialog, "0 : 2") && Says(dialog, "0 W") && Says(dialog, "1.5")));
	Tap(dialog, WWDXBetDialog::kFirstBet + 1);
	Tap(Question(), kOK);
	// 17 is op 23, followed by page 0, match 6 and player 9. Match 7, which was asked for first,
	// doesn't appear.
	CHECK(Sent(255) == "255: 17 00 06 09 00 00 00");
	// The byte after the player is the result: 0 brings a text for a tip, 1 brings the new amounts
	// for the dialog.
	Reply(255, Body().Byte(23).Byte(0).Byte(7).UInt(9).Byte(0).Text("Too late"));
	CHECK(IsTipped("Too late"));
	Reply(255, Body().Byte(23).Byte(0).Byte(7).UInt(9).Byte(1).UInt(0).UInt(0).UInt(0).UInt(250000));
	CHECK(Says(dialog, "25 W"));
}

TEST_CASE_FIXTURE(DailyTest, "Kunlun: an update starts the clock, and the panel takes only its own touches") {
	KunLunMainLayer* panel = KunLunMainLayer::create();
	FindWindow<GameMenu>()->addChild(panel, 0, KunLunMainLayer::kTag);
	Reply(199, Body().Word(5).Byte(6).UInt(126).Byte(0));
	Step(1.1f);
	// One of the 126 seconds has passed, and 125 are 2 minutes and 5 seconds, here without a
	// leading zero.
	CHECK(Says(panel, "2:5"));
	const auto takes = [&](engine::Point at) {
		engine::Touch touch;
		touch.location = panel->toWindow(at);
		return static_cast<engine::Node*>(panel)->touchBegan(touch);
	};
	CHECK(takes({100, 100}));
	// This point lies beside the panel, so the touch has to be left to whatever is below.
	CHECK(!takes({400, 100}));
}

TEST_CASE_FIXTURE(DailyTest, "Kunlun: tasks beyond the third are dropped, and an update marks one as done") {
	KunLunMainLayer* panel = KunLunMainLayer::create();
	FindWindow<GameMenu>()->addChild(panel, 0, KunLunMainLayer::kTag);
	panel->setPosition(340, 90);
	Body info = Body().Word(3).Byte(3).Word(1).Word(2).Word(3).Word(125).Word(0).Byte(4);
	// D is dropped but must still be read, because the second list with Hunt follows it in the
	// same reply.
	for (const char* name : {"A", "B", "C", "D"}) info.Text(name).Text("x").Text("y").Text("z").Byte(0);
	Reply(199, info.Byte(1).Text("Hunt").Text("x").Text("y").Text("z").Byte(0));
	CHECK(Says(panel, "2:5"));
	// Tasks count from 1 and three are kept, so 0 and 4 lie just outside on both ends and may mark
	// nothing.
	for (int task : {0, 4}) Reply(199, Body().Word(5).Byte(4).UInt(0).Byte(task));
	Reply(199, Body().Word(5).Byte(5).UInt(0).Byte(1));
	for (const auto& list : {std::pair{KunLunMainLayer::kFirstTasks, "【C】"}, {KunLunMainLayer::kSecondTasks, "【Hunt】"}}) {
		Tap(panel, list.first);
		auto* tasks = FindIn<KunLunTaskLayer>(InGameLayer());
		CHECK(Says(tasks, list.second));
		CHECK(Says(tasks, Str(26517)) == (list.first == KunLunMainLayer::kSecondTasks));
		Tap(tasks, 100);
	}
	OpenWindow<KunLunRoomLayer>();
	Tap(panel, KunLunMainLayer::kRanking); // it lies below that window
	CHECK(Sent(199) == "199: 03 00 03");
}

TEST_CASE_FIXTURE(DailyTest, "rooms: each event asks and moves in its own way, by the room's place") {
	// The hero's scene decides which message the window uses. The three ask with different ops,
	// and the room's number is two bytes long in two of them and four in the other.
	const struct {
		int scene, message;
		Body head;
		const char* sent;
	} kCases[] = {
		{121, 199, Body().Word(3).Byte(4), "199: 03 00 04; 199: 03 00 05 01 00"},
		{71, 253, Body().Byte(4), "253: 04; 253: 05 01 00"},
		{74, 256, Body().Byte(3), "256: 03; 256: 04 01 00 00 00"},
	};
	for (const auto& one : kCases) {
		MyHero().sid = one.scene;
		KunLunRoomLayer::OpenAndAsk();
		auto* window = FindWindow<KunLunRoomLayer>();
		// The head is copied, as it has to begin the second reply too. The room has the id 9, yet
		// the request names 1, its place in the list.
		Reply(one.message, Body(one.head).Word(0).Word(1).Word(9).UInt(24).UInt(25));
		const engine::Point room = window->calPosToUIByOffset({220, 480});
		Press(room);
		Drag(room + engine::Point{40, 0}); // its end is no tap
		Release();
		Tap(room);
		CHECK(Sent(one.message) == one.sent);
		// A list without rooms has to clear the row that was there.
		Reply(one.message, Body(one.head).Word(0).Word(0));
		CHECK(!Says(window, "24/25"));
	}
}

TEST_CASE_FIXTURE(DailyTest, "server events: rankings, refusals and the boss's health reach the screen") {
	// One dialog serves both events, so it is opened afresh for each and has to read the scores of
	// either message.
	for (const auto& [message, scores] : {std::pair{253, DebateScores()}, std::pair{256, BossScores()}}) {
		auto* dialog = OpenWindow<ScoreRankDialog>();
		Reply(message, Body().Byte(2).Add(scores));
		Step();
		CHECK(Says(dialog, "Lin Feng"));
		RemoveWindow<ScoreRankDialog>();
	}
	Reply(256, Body().Byte(1).Byte(0).Text("Not yet"));
	CHECK(IsTipped("Not yet"));
	Reply(256, Body().Byte(7).UInt(1).Text("Stone ape").UInt(50).UInt(100));
	CHECK(Shows(InGameLayer(), "Stone ape"));
	// Op 8 carries nothing more: it takes down the boss that op 7 has put up.
	Reply(256, Body().Byte(8));
	CHECK(!Shows(InGameLayer(), "Stone ape"));
}
