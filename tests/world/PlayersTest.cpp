/*
 * Feeds hand-written server messages to a map and checks three things: the records of the other
 * players, their characters on the map, and what the game sends back. A Body is written field by
 * field and reaches a handler either as a stream or through Reply. Records change with the message
 * itself, but characters are built later, so a case lets time pass with Step before it looks at
 * them. Sent returns what has been sent since it was last asked, so a call whose result is dropped
 * clears the way for the next check.
 */
#include "data/records/Task.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "tests/world/MapTest.h"
#include "world/UrvaAnim.h"
#include "world/paths/AutoPathMgr.h"

using engine::Point;

TEST_CASE_FIXTURE(MapTest, "players: the list of a map, who comes, walks and goes") {
	Body all;
	// The 4 counts all entries, also the player's own and the empty place, which is a bare 0 with
	// no record behind it. Of the four, 7 and 8 are near players, so the list must hold two.
	all.Byte(4).UInt(1).Add(Player({1, 1})).UInt(0); // the player himself, and an empty place
	all.UInt(7).Add(Player({1300, 700}, "Little Fox")).UInt(8).Add(Player({1200, 800}, "Plum"));
	Sent();
	qov_Stream stream = all.Stream();
	map->DealMsgAllPlayerInfo(stream);
	// A handler that reads a field too few or too many would shift each entry after it. With
	// nothing left, all four have been read to their ends.
	CHECK(stream.Left() == 0);
	CHECK((map->getNearPlayer().size() == 2 && Near(7)->name == "Little Fox" && Near(7)->showFactionName == 0));
	// Each newcomer is asked about by id, lowest byte first, so 07 00 00 00 is 7. Nothing is asked
	// about the player himself or the empty place.
	CHECK(Sent() == "34: 07 00 00 00; 34: 08 00 00 00");

	CHECK_FALSE(Near(7)->HeroNode);
	Step(0.5f); // one character at a time
	CHECK((Near(7)->HeroNode && !Near(8)->HeroNode));
	Step(0.5f);
	REQUIRE(Near(8)->HeroNode);
	Step(1);
	CHECK((Near(7)->HeroNode->isVisible() && Near(8)->HeroNode->isVisible()));

	const Body move = Body().UInt(7).Word(1400).Word(720);
	stream = move.Stream();
	map->DealMsgPlayerMoveUpdate(stream);
	Step(2);
	// Flip turns the position of a node into the coordinates that the messages use. Both the
	// character and his record must have arrived.
	CHECK((map->Flip(Near(7)->HeroNode->position()) == Point{1400, 720} && Near(7)->posx == 1400));
	const Body put = Body().UInt(8).Word(1000).Word(700).Byte(3);
	stream = put.Stream();
	// No Step follows: unlike a walk, an adjusted place and facing must hold at once.
	map->DealMsgAdjustPlayerPos(stream);
	CHECK((map->Flip(Near(8)->HeroNode->position()) == Point{1000, 700} && Near(8)->face == 3));

	Shot("map_players");
	Leaves(7);
	// The id is compared too, since removing 7 must not leave the lookup of 8 with somebody else's
	// record.
	CHECK((!Near(7) && Near(8) && Near(8)->id == 8));
	map->StopNearPleayerShow(true);
	CHECK_FALSE(Near(8)->HeroNode->isVisible());
	map->StopNearPleayerShow(false);
	Step(1);
	CHECK(Near(8)->HeroNode->isVisible());
}

TEST_CASE_FIXTURE(MapTest, "players: what one looks like is read byte for byte") {
	Arrives(7, {1300, 700});
	// Writes the same looks for two messages. The full one has the name, another text and a block
	// with the level 40; the short one has a byte of its own instead. Fields without names in the
	// message get different numbers where it helps, so that a shifted read shows in the checks
	// below.
	const auto looks = [](bool isFull, int horse = 5, int wings = 8) {
		Body body;
		body.UInt(7);
		if (isFull) body.Text("Plum");
		body.UInt(11).UInt(12).UInt(0).UInt(0);
		if (isFull) body.Text("");
		body.UInt(3).Text("Cranes").Byte(2);
		if (!isFull) body.Byte(1);
		body.Text("Master").Byte(1).Text("Wife").Byte(1).Text("Realm").UInt(4).Byte(1);
		if (isFull) body.UInt(999).Byte(1).Byte(40).Byte(2);
		body.Word(55).Byte(0).Word(0).Byte(1).UInt(4).Word(6).UInt(1).Byte(3).Word(0).Byte(0);
		body.Word(21).Text("Fox").Byte(2); // a pet
		body.Byte(horse);
		// These eight fields are there only for a horse other than 0. Without one the next field
		// follows directly, and a reader that took them anyway would lose its place.
		if (horse) body.Byte(1).UInt(1).UInt(2).UInt(3).UInt(4).UInt(5).UInt(6).UInt(7);
		body.Byte(0).Byte(0).Byte(1).Byte(0).Byte(3).Byte(wings);
		body.UInt(0).Byte(0).Byte(0).UInt(0).UInt(0).UInt(17);
		body.UInt(0).Text("").Byte(1).Byte(0).Byte(0).UInt(31).UInt(32).Byte(1).Byte(9);
		return body;
	};
	// The full message has to come first: the short one has no level, so the 40 checked in the
	// second round is what the first round left.
	for (bool isFull : {true, false}) {
		CAPTURE(isFull);
		const Body body = looks(isFull);
		qov_Stream stream = body.Stream();
		isFull ? map->DealMsgSinglePlayerInfo(stream) : map->DealMsgPlayerUpdateState(stream);
		CHECK(stream.Left() == 0);
		const HeroData& player = *Near(7);
		CHECK((player.FactionName == "Cranes" && player.masterName == "Master" && player.spouseName == "Wife" && player.jingJieGrade == 4));
		CHECK((player.GetWeaponId() == 55 && player.IsEnemyState() && player.followPetId == 21 && player.GetHorseId() == 5 && player.HorseExInfo.qhHp == 7));
		CHECK((player.ConvoyFollow.Quality == 3 && player.WingsId == 8 && player.footId == 17 && player.showJieYiName == 0 && player.marriageId2 == 32 && player.HuaHuanId == 9));
		CHECK(player.level == 40);
	}
	// Every cut is harmless, and strangers are none of our business.
	const std::string bytes = looks(true).Bytes();
	// Starts at 4 so that the id is whole and 7 is found; a cut may then fall anywhere in what
	// follows. Steps of 7 don't keep to the borders of four-byte numbers.
	for (size_t length = 4; length < bytes.size(); length += 7) {
		qov_Stream stream;
		stream.CreateReadStreamFromBuf(bytes.data(), uint32_t(length), false);
		map->DealMsgSinglePlayerInfo(stream);
	}
	const Body stranger = Body().UInt(99).Text("x");
	qov_Stream stream = stranger.Stream();
	map->DealMsgSinglePlayerInfo(stream);
	// An unknown id must not create a record, so 7 is still alone.
	CHECK(map->getNearPlayer().size() == 1);

	// His character wears it at once.
	Step(1);
	// The last 0 comes after a 1 and shows that wings are taken off again, not just left out when
	// there were none.
	for (int wings : {0, 1, 0}) {
		CAPTURE(wings);
		const Body body = looks(true, 0, wings);
		stream = body.Stream();
		map->DealMsgSinglePlayerInfo(stream);
		CHECK((Near(7)->HeroNode->GetHeroNode()->childByTag(UrvaAnim::kPartTag + 2) != nullptr) == (wings != 0)); // behind body and glow
	}
}

TEST_CASE_FIXTURE(MapTest, "players: a tap challenges, robs, or opens what can be done") {
	Arrives(7, {1400, 760});
	Step(1);
	qov_hero* other = Near(7)->HeroNode;
	// Sets both states directly in the data of the character, then returns only what this one tap
	// has sent.
	const auto tapAs = [&](int escort, int state) {
		other->GetHeroData().ConvoyState = escort;
		other->GetHeroData().state = state;
		Sent();
		Tap(OnScreen({1400, 720}));
		return Sent();
	};
	// An escort is challenged by the tap itself, with 07 for state 1 and 0A for state 2 before the
	// id. An enemy costs a second tap: nothing is sent until the button in the dialog is pressed.
	CHECK(tapAs(1, 0) == "229: 07 07 00 00 00");
	CHECK(tapAs(2, 0) == "229: 0A 07 00 00 00");
	CHECK(tapAs(0, HeroData::kEnemy) == "");
	engine::Node* dialog = InGameLayer()->childByTag(10);
	REQUIRE(dialog);
	Tap(dialog, 101);
	CHECK(Sent() == "32: 02 07 00 00 00");

	// The player tapped last stands in a ring.
	tapAs(0, 0);
	CHECK(other->childByTag(223));
	Arrives(8, {1200, 760});
	Step(1);
	Tap(OnScreen({1200, 720}));
	// The ring moves on: tapping 8 must also take it away from 7.
	CHECK((!other->childByTag(223) && Near(8)->HeroNode->childByTag(223)));
}

TEST_CASE_FIXTURE(MapTest, "players: an attack on an escort means whom the question names, or else who was tapped") {
	Arrives(7, {1300, 700});
	Arrives(8, {1200, 700});
	Step(1);
	// The question names somebody by id, and he counts if he is known and has an escort. In the
	// first case 8 was tapped but 7 is named, so 7 is attacked. The ids 0 and 99 belong to nobody
	// here, and 8 has no escort, so there the one tapped before, 7, is attacked. Op 7 is answered
	// with 05 and op 10 with 09.
	const struct {
		int op, escort, tapped, named;
		const char* attack;
	} kCases[] = {
		{7, HeroData::kBeastEscort, 8, 7, "229: 05 07 00 00 00"},
		{10, HeroData::kMineEscort, 8, 7, "229: 09 07 00 00 00"},
		{7, HeroData::kBeastEscort, 7, 0, "229: 05 07 00 00 00"},
		{7, HeroData::kBeastEscort, 7, 99, "229: 05 07 00 00 00"},
		{10, HeroData::kMineEscort, 7, 8, "229: 09 07 00 00 00"}, // he leads no cart
	};
	for (const auto& one : kCases) {
		const_cast<HeroData*>(Near(7))->ConvoyState = one.escort;
		map->OnNearPlayerClick(Near(one.tapped)->HeroNode);
		Reply(229, Body().Byte(one.op).UInt(one.named).Byte(1).Text("Attack him?"));
		// Drops what the click on the player may have sent, so that only the answer to the
		// question is compared.
		Sent();
		Tap(InGameLayer()->childByTag(10), 101);
		CHECK(Sent() == one.attack);
	}
}

TEST_CASE_FIXTURE(MapTest, "teams: members follow their leader, and leave with him") {
	// 8 and 9 are told of only within the record of their leader, yet each must get a record of
	// his own, which makes three.
	Arrives(7, {1300, 700}, 7, {8, 9});
	CHECK((map->getNearPlayer().size() == 3 && Near(8)->TeamId == 7));
	Step(2);
	qov_hero* leader = Near(7)->HeroNode;
	REQUIRE(leader);
	CHECK((Follows(8, leader) && Follows(9, leader)));

	map->AFKTeam(7, 9, {}, 0); // one steps away, but still belongs to them
	CHECK((!Follows(9, leader) && Near(9)->TeamId == 7 && Near(9)->isAFK));
	map->AddTeamPlayer(7, 9, false);
	CHECK(Follows(9, leader));
	map->AFKTeam(7, 9, {}, 0);
	Leaves(7);
	// Whoever follows goes with the leader, but 9 had stepped away before and so stays known.
	CHECK((!Near(7) && !Near(8) && Near(9)));
	Step(1);

	// The player leads.
	Arrives(8, {1200, 700});
	Step(1);
	map->PlayerCreateTeam(1);
	map->AddTeamPlayer(1, 8, false);
	qov_hero* hero = map->GetHeroNode();
	CHECK((MyHero().TeamId == 1 && Follows(8, hero)));
	map->PlayerLeaveTeam(1, 8, {1100, 700}, 0);
	CHECK((!Follows(8, hero) && Near(8)->TeamId == 0 && map->Flip(Near(8)->HeroNode->position()) == Point{1100, 700}));

	// He joins another's, who then ends the team.
	map->AddTeamPlayer(8, 1, false);
	CHECK((hero->getLeader() == Near(8)->HeroNode && MyHero().TeamId == 8));
	TaskTrackData quest = AutoPathMgr::TalkTo(9999, 1, 600, 600);
	map->AutoPath(quest, false);
	Step(0.1f);
	CHECK(!AutoPathMgr::GetInstance()->IsValidAutoPath()); // he goes where his leader goes
	map->PlayerLeaveTeam(8, 8, {1000, 700}, 0);
	CHECK((!hero->getLeader() && MyHero().TeamId == 0));
	map->AddTeamPlayer(8, 1, true); // joins, but stays where he is
	CHECK((!hero->getLeader() && MyHero().TeamId == 8 && MyHero().isAFK));
	map->ChangeTeamLeader(1, -1);
	// A team goes by the id of its leader, so a new leader changes TeamId for every member, here
	// for 8 as well.
	CHECK((MyHero().TeamId == 1 && Near(8)->TeamId == 1));
	// The places come as a list by id, and the player's own entry must move him too.
	map->MissTeamLeader(8, 1, {{1, {1200, 768}}, {8, {1300, 768}}});
	CHECK(Place() == Point{1200, 768});
}

TEST_CASE_FIXTURE(MapTest, "teams: who has stepped away isn't tied to a leader who comes with the whole team listed") {
	// The player is away in team 7 before its leader is known. Three different messages then bring
	// the leader with 1 listed among his members, and none of them may tie the player to him.
	map->AddTeamPlayer(7, 1, true);
	const Body looks = Body().Byte(0).Text("P").Byte(1).Byte(2), all = Player({1300, 700}, "Plum", 7, {1, 8});
	const std::pair<int, Body> kArrivals[] = {
		{6, Body().Byte(1).UInt(7).Add(all)},
		{11, Body().UInt(7).Byte(1).Add(all)},
		{30, Body().Byte(11).UInt(7).Word(1300).Word(700).Add(looks).Byte(1).UInt(1).Add(looks).UInt(8).Add(looks)},
	};
	for (const auto& arrival : kArrivals) {
		CAPTURE(arrival.first);
		// Each message has to bring the leader anew, so he is removed first; in the first round he
		// isn't there yet.
		Leaves(7);
		Reply(arrival.first, arrival.second);
		Step(1);
		CHECK((MyHero().TeamId == 7 && MyHero().isAFK && !map->GetHeroNode()->getLeader()));
		CHECK(Follows(8, Near(7)->HeroNode));
	}
}

TEST_CASE_FIXTURE(MapTest, "teams: members are seen as long as their leader is, wherever they were first heard of") {
	const auto leaderWalks = [this](int x, int y) {
		const Body body = Body().UInt(7).Word(x).Word(y);
		qov_Stream stream = body.Stream();
		map->DealMsgPlayerMoveUpdate(stream);
		Step(2);
	};
	// They are first heard of at 100,100, far out of sight. No message ever speaks of 8 alone, so
	// his character has to appear and vanish by the walk of his leader.
	Arrives(7, {100, 100}, 7, {8});
	leaderWalks(1300, 700);
	REQUIRE(Near(8)->HeroNode);
	CHECK(Near(8)->HeroNode->isVisible());
	leaderWalks(100, 100);
	CHECK_FALSE(Near(8)->HeroNode->isVisible());
}

TEST_CASE_FIXTURE(MapTest, "teams: a new team id tells whether somebody walks on his own") {
	Arrives(7, {1300, 700});
	// Only a change from one team to another, 5 to 6, marks him as away. Joining from none,
	// staying in 6 and leaving don't.
	const struct {
		int from, to;
		bool isAFK;
	} cases[] = {{5, 6, true}, {0, 6, false}, {6, 6, false}, {6, 0, false}};
	for (const auto& one : cases) {
		// Going through 0 keeps the cases apart, or the 6 and the mark of the first one would
		// reach into the second.
		map->setNearPlayerTeamId(7, 0);
		map->setNearPlayerTeamId(7, one.from);
		map->setNearPlayerTeamId(7, one.to);
		CHECK((Near(7)->isAFK == one.isAFK && Near(7)->TeamId == one.to));
	}
}
