/*
 * Tests teams from both ends. Most cases feed hand-built replies to the client and check the
 * store, the pages and the bytes sent back; the last one plays against the sample server with a
 * second player. Message 29 carries the team's lists, answers and requests, and message 30 the
 * changes seen on the map. A team is known by its leader's id, so a new leader means a new TeamId
 * for the members. The helpers below spell the repeated parts of the replies, some of which depend
 * on whether play goes across servers.
 */
#include "net/social/Team.h"
#include "data/stores/CFaction.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "gameUI/social/team/MyTeamPage.h"
#include "gameUI/social/team/QuickTeamPage.h"
#include "gameUI/social/team/TeamFormationPage.h"
#include "gameUI/social/team/TeamInvitedLayer.h"
#include "gameUI/social/team/TeamLayer.h"
#include "sample/server/social/Teams.h"
#include "tests/gameUI/social/Social.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {

CHero& Heroes() { return DataMgr::GetInstance()->GetHero(); }
// These two numbers are in a reply only when play goes across servers. The flag is read while the
// body is being built, so a case must set it before it calls Member.
Body Server() { return MyAccount().multiServerFlag == 1 ? Body().UInt(31).UInt(4) : Body(); }

// The second field says whether the member follows; the client keeps the opposite as isAFK. The
// text and bytes near the end describe his pet.
Body Member(int id, const std::string& name, bool follows = true) {
	return Body().UInt(id).Byte(follows).Text(name).Byte(40).Byte(2).Byte(1).UInt(900).Word(0).Add(Server()).UInt(0).Word(2).Text("Rex").Byte(3).Byte(2).Byte(17).UInt(55);
}
// Leaves out the server number, which the caller must add after each entry when play goes across
// servers.
Body Listed(int id) { return Body().UInt(id).Text("T" + std::to_string(id)).Byte(1).Byte(33).Byte(2); }
// Requests arrive under operation 4 or 6 with the same fields.
Body Asks(int id, int how = 6) { return Body().Byte(how).UInt(id).Text("Ann").Byte(2).Byte(1).Byte(33); }

struct TeamTest : SocialTest {
	// The first member is the leader, and an empty list means that the player has no team.
	void Members(const std::vector<Body>& members, int target = 255) {
		Body body = Body().Byte(16).Byte(1).Byte(target).Byte(int(members.size()));
		for (const Body& member : members) body.Add(member);
		Reply(29, body);
	}
	template <class Page> Page* Open(int page) {
		OpenWindow<TeamLayer>()->SelPageByIndex(page);
		return TheOnly<Page>();
	}
	// The team page has one scroll view for each column, so a member is reached by his column and
	// not by a row.
	void TapColumn(int column) { TapRow(All<ObjScrollView>(TheOnly<MyTeamPage>()).at(size_t(column)), 0); }
	static ObjScrollView* Requests() { return TheOnly<ObjScrollView>(FindWindow<BangPaiInvitedLayer>()); }
};

}

// Runs the same lists with the server fields absent and present. If one field were read in the
// wrong mode, all that follow would shift, so the checks look at the last fields and at later
// entries.
TEST_CASE_FIXTURE(TeamTest, "team: members, formation and listed teams are read with and without their servers") {
	Begin();
	for (int across : {0, 1}) {
		MyAccount().multiServerFlag = across;
		// An entry with id 0 has no further fields but still takes a place, so Bo is at index 2 of
		// three.
		Members({Member(7, "Ann"), Body().UInt(0), Member(8, "Bo", false)}, 2);
		REQUIRE(Heroes().team.size() == 3);
		const HeroData& bo = Heroes().team[2];
		const petProperty& pet = bo.VecFightPet.at(0).Property;
		CHECK(std::vector<int>{bo.id, bo.isAFK, bo.level, bo.professional, bo.sex, bo.zhanDouLi, bo.serverNum, bo.TeamId, bo.teamTarget} == std::vector{8, 1, 40, 2, 1, 900, 4 * across, 7, 2});
		CHECK(std::vector{pet.qualityStar, pet.avoluteStar, pet.level} == std::vector{3, 2, 17});
		CHECK(Heroes().isTeamPublished);
		CHECK(Says(Open<MyTeamPage>(0), across ? "s4.Bo" : "Bo"));

		// Four places follow: a hero with id 0, one of the unknown kind 9, Bo, and a pet of kind
		// 2. The first two end early and aren't kept, which leaves two in the formation.
		Body places = Body().Byte(17).Byte(1).Byte(4).Byte(3).Byte(1).UInt(0).Byte(4).Byte(9);
		places.Byte(1).Byte(1).UInt(8).UInt(1).Text("Bo").Byte(2).Byte(1).Byte(40).Add(Server()).UInt(0);
		Reply(29, places.Byte(2).Byte(2).Word(2).UInt(1).Text("Rex").Byte(3).Byte(2).Byte(17));
		REQUIRE(Heroes().formation.size() == 2);
		CHECK(Heroes().formation[0].hero.level == 40);
		CHECK(Heroes().formation[1].pet.Property.level == 17);

		// A listed team has one server number, where a member has two.
		const Body server = across ? Body().UInt(31) : Body();
		Reply(29, Body().Byte(22).Byte(3).Word(10).Byte(2).Add(Listed(5)).Add(server).Add(Listed(6)).Add(server));
		const BrifHeroInfo& team = Heroes().publishedTeams.at(1);
		CHECK(std::vector{team.id, team.type, team.profession, team.level, team.memberNum, team.serverId} == std::vector{6, 3, 1, 33, 2, 31 * across});
	}
	const Node* voice = OpenWindow<ChatMiniShowLayer>()->childByTag(ChatMiniShowLayer::kTeamVoice);
	Members({Member(7, "Ann")});
	CHECK(voice->isVisible());
	Members({});
	CHECK(!voice->isVisible());
	CHECK(MyHero().TeamId == 0);
	CHECK(!Heroes().isTeamPublished);
	CHECK(Says(TheOnly<MyTeamPage>(), "No team yet"));
}

// The steps build on each other, so their order matters. They found a team, let fox join, go away
// and come back, then bring the player in and pass the lead to him and on to fox before it ends.
TEST_CASE_FIXTURE(TeamTest, "team: each change reaches the map") {
	const int me = int(Play().id), plum = 503, fox = 501;
	const Body stand = Body().Word(1000).Word(700).Byte(0);
	const auto pair = [](int change, int leader, int member) { return Body().Byte(change).UInt(leader).UInt(member); };
	// Folds two facts into one number: the team's id, made negative while the player is away. The
	// hero himself isn't among the near players and is read from his own data.
	const auto state = [](int id) {
		const GameMap* map = FindWindow<GameMap>();
		const HeroData& player = id == MyHero().id ? MyHero() : map->getNearPlayer().at(size_t(map->GetNearPlayerIdx(id)));
		return player.isAFK ? -player.TeamId : player.TeamId;
	};
	// Requests of message 29 are held back, because the sample server would answer for a team it
	// has never heard of.
	m_network = [](const qov_NetMsg& message) { return IdOf(message) != 29; }; // the server knows nothing of this team
	const struct {
		Body change;
		int player, team; // negative: he is away
	} kSteps[] = {
		{Body().Byte(1).UInt(plum), plum, plum},
		{pair(2, plum, fox), fox, plum},
		{pair(6, plum, fox).Add(stand), fox, -plum},
		{pair(7, plum, fox).Add(stand), fox, plum},
		{pair(10, plum, me).Add(stand), me, -plum},
		{pair(9, plum, me), me, me},
		{pair(8, me, fox).Byte(1).UInt(me).Add(stand), me, -fox},
		{pair(3, fox, me).Add(stand), me, 0},
		{Body().Byte(4).UInt(plum).Add(stand), plum, 0},
	};
	for (const auto& step : kSteps) {
		Reply(30, step.change);
		CAPTURE(int(step.change.Bytes()[0]));
		CHECK(state(step.player) == step.team);
		// The button for the team's voice must follow the player's own membership at each step,
		// also when the change was about somebody else.
		CHECK(FindWindow<ChatMiniShowLayer>()->childByTag(ChatMiniShowLayer::kTeamVoice)->isVisible() == (MyHero().TeamId != 0));
	}
}

// Each case opens the menu on a member, replaces the list under it and only then chooses. What is
// offered depends on who leads and whose column it is.
TEST_CASE_FIXTURE(TeamTest, "team: what can be done with a member, who stays the same while the list changes") {
	Begin();
	const int me = MyHero().id;
	Open<MyTeamPage>(0);
	const struct {
		int leader, column, option;
		const char* sent;
	} kCases[] = {
		{me, 0, 0, "29: 0F"},
		{me, 0, 1, "29: 09"},
		{me, 1, 1, "29: 0B 07 00 00 00"},
		{me, 1, 3, "29: 0A 07 00 00 00"},
		{7, 0, 1, "43: 00 07 00 00 00"},
		{7, 1, 0, "29: 0C"},
	};
	for (const auto& one : kCases) {
		Members({Member(one.leader, "A"), Member(one.leader == me ? 7 : me, "B")});
		CHECK(bool(finger::findButton(TheOnly<MyTeamPage>(), MyTeamPage::kPublish)) == (one.leader == me));
		TapColumn(one.column);
		// Where the second member was 7 he is now 9, but the message must still name 7, for whom
		// the menu was opened.
		Members({Member(one.leader, "A"), Member(9, "C")});
		Sent();
		Choose(one.option);
		CHECK(Sent() == one.sent);
	}

	Members({Member(me, "A")});
	// Message 30 ends the team in the store, while the page keeps the button for leaving until it
	// is tapped.
	Reply(30, Body().Byte(4).UInt(me).Word(1000).Word(700).Byte(0)); // it has ended, but the page can't show that yet
	Sent();
	for (const char* sent : {"29: 09", "29: 01"}) { // then it does, also without an answer
		Tap(TheOnly<MyTeamPage>(), MyTeamPage::kCreateOrLeave);
		CHECK(Sent(29) == sent);
	}
}

// Without a team the second tab is refused, and with three members the first one is refused in the
// finder's window.
TEST_CASE_FIXTURE(TeamTest, "team: the tabs refuse, and a publication leads to the finder") {
	Begin();
	TeamLayer* window = OpenWindow<TeamLayer>();
	window->RadioCallBack(1);
	CHECK(Tipped(21402));
	Members({Member(MyHero().id, "Me")}, 1);
	CHECK(Says(window, "30--50"));
	Sent();
	Tap(window, MyTeamPage::kFirstTarget + 2);
	CHECK(Sent(29) == Spelled(29, Body().Byte(21).Byte(1).UInt(MyHero().id)));

	Reply(29, Body().Byte(20).Byte(2).UInt(0).Byte(1).Text("Listed."));
	// The finder opens by itself and asks for target 2, ten rows from 0. Other messages may go out
	// with it, so the text is searched and not compared.
	CHECK(Sent(29).find("29: 16 02 0A 00 00") != std::string::npos);
	Reply(29, Body().Byte(22).Byte(2).Word(0).Byte(2).Add(Listed(MyHero().id)).Add(Listed(5)));
	CHECK(Says(window, "Me")); // pinned, and not listed again
	CHECK(TheOnly<ObjScrollView>(window)->GetCellNum() == 1);

	window->SelPageByIndex(0);
	Members({Member(MyHero().id, "Me"), Member(7, "A"), Member(8, "B")});
	Step(3);
	window->RadioCallBack(0);
	CHECK(Tipped(19800));
}

// A request names the target, the number of rows wanted and the first row. The page works out the
// next start from the last answer.
TEST_CASE_FIXTURE(TeamTest, "finder: it pages, ignores another tab's answer, and joins a team of any id") {
	Begin();
	QuickTeamPage* page = Open<QuickTeamPage>(TeamLayer::kFinderPage);
	// Forgets what the answer caused to be sent, so that the next check sees the following tap
	// alone.
	const auto answer = [&](int target, int start, int count) {
		Body body = Body().Byte(22).Byte(target).Word(start).Byte(count);
		for (int i = 0; i < count; ++i) body.Add(Listed(100 + i));
		Reply(29, body);
		Sent();
	};
	answer(0, 10, 10);
	TapInRow(TheOnly<ObjScrollView>(page), 1);
	// Row 1 is team 101, which is 65 in hex.
	CHECK(Sent(29) == "29: 17 00 65 00 00 00");
	Tap(page, QuickTeamPage::kNextPage);
	// Ten rows from 10 have been read, so the next page starts at 20, which is 14 in hex.
	CHECK(Sent(29) == "29: 16 00 0A 14 00");
	answer(0, 20, 3);
	Tap(page, QuickTeamPage::kNextPage);
	// Only three of the ten rows came, so the next start is 3 and not 23.
	CHECK(Sent(29) == "29: 16 00 0A 03 00");
	// This answer is for target 2 while the page is on 0, so its teams must not appear.
	answer(2, 0, 3);
	CHECK(!Says(page, "T100"));

	MyAccount().multiServerFlag = 1;
	page = Open<QuickTeamPage>(TeamLayer::kFinderPage);
	page->RadioCallBack(2);
	CHECK(Tipped(26524));
	Reply(29, Body().Byte(22).Byte(0).Word(0).Byte(1).Add(Listed(5)).UInt(31));
	// The team is held back by the filter on the player's own server until the button below
	// switches it.
	CHECK(!Says(page, "T5"));
	Tap(page, QuickTeamPage::kOwnServer);
	CHECK(Says(page, "T5"));
	Shot("finder_across");
	Reply(29, Body().Byte(24).Byte(0).Byte(1));
	// Joining a team closes the whole window.
	CHECK(!FindWindow<TeamLayer>());
}

TEST_CASE_FIXTURE(TeamTest, "formation: looking changes no team, and an empty list leaves nobody") {
	Begin();
	const int me = MyHero().id;
	Members({Member(7, "Ann"), Member(me, "Me")});
	TeamFormationPage* page = Open<TeamFormationPage>(TeamLayer::kFormationPage);
	const auto place = [](int slot, int id, const char* name) { return Body().Byte(slot).Byte(1).UInt(id).UInt(0).Text(name).Byte(1).Byte(0).Byte(40).UInt(0); };
	// Slot 200 doesn't exist in the formation, so Far gets no figure and two heroes are left.
	Reply(29, Body().Byte(17).Byte(1).Byte(3).Add(place(2, 7, "Ann")).Add(place(0, me, "Me")).Add(place(200, 8, "Far")));
	CHECK(All<qov_hero>(page).size() == 2);
	Shot("formation");
	// The formation lists the heroes again, but reading it must leave the player's membership as
	// the member list set it.
	CHECK(MyHero().TeamId == 7);
	Reply(29, Body().Byte(17).Byte(1).Byte(0));
	CHECK(All<qov_hero>(page).empty());
	CHECK(!Says(page, "Ann"));
	Members({});
	// The formation can't be shown without a team, so losing the team closes the window.
	CHECK(!FindWindow<TeamLayer>());
}

// A row goes as soon as its answer is sent, without waiting for the server. One window serves both
// team requests and guild invitations, so it must also know which list it is showing.
TEST_CASE_FIXTURE(TeamTest, "requests: an answer takes its own row away, unless it can't be sent here") {
	Begin();
	for (int id : {7, 8, 9, 9}) Reply(29, Asks(id)); // the last takes his back
	FindWindow<GameMenu>()->Tap(MenuButton::kTeamInvitation);
	REQUIRE(Requests()->GetCellNum() == 2);
	// The answer is refused in scene 51, so the row has to stay; the old scene is put back
	// afterwards.
	const int scene = std::exchange(MyHero().sid, 51);
	TapInRow(Requests(), 0, 1);
	CHECK(Tipped(21400));
	CHECK(Requests()->GetCellNum() == 2);
	MyHero().sid = scene;
	Sent();
	TapInRow(Requests(), 1, 1);
	CHECK(Sent(29) == "29: 06 01 08 00 00 00");
	Reply(29, Asks(9, 4)); // whichever number it comes under, only a leader can take somebody in
	Sent();
	// Row 1 is now the request of 9, which came under operation 4. The player leads no team yet,
	// so the answer goes out under 6.
	TapInRow(Requests(), 1, 0);
	Members({Member(MyHero().id, "Me")});
	for (int how : {4, 6}) Reply(29, Asks(9 + how, how));
	CHECK(Requests()->GetCellNum() == 3);
	Shot("requests");
	// Row 0 is tapped each time because the answered row has gone and the next has moved up: 7,
	// then 13, then 15. The player leads now, so all three go out under operation 4, also for 15,
	// whose request came under 6.
	for (int answer : {0, 1, 0}) TapInRow(Requests(), 0, answer);
	CHECK(Sent(29) == "29: 06 00 09 00 00 00; 29: 04 00 07 00 00 00; 29: 04 01 0D 00 00 00; 29: 04 00 0F 00 00 00");
	CHECK(Heroes().applications.empty());
	CHECK(!FindWindow<BangPaiInvitedLayer>());

	std::vector<FactionInviteInfo>& invitations = DataMgr::GetInstance()->GetFaction().invitations;
	for (int guild : {1, 2, 3}) invitations.emplace_back().factionId = guild;
	// The same window now shows guild invitations, and its answers must go out as message 54.
	OpenWindow<BangPaiInvitedLayer>()->LoadData(invitations);
	TapInRow(Requests(), 0, 0);
	TapInRow(Requests(), 0, 1);
	CHECK(Sent(54) == "54: 07 01 00 00 00 00; 54: 07 02 00 00 00 01");
	CHECK((invitations.size() == 1 && FindWindow<GameMenu>()->FindButton(MenuButton::kGuildInvitation)));
	const Body teamRequestsVoid = Body().Byte(19).Byte(1).Text("");
	// This clears the team requests only, so a window that shows guild invitations has to stay
	// open.
	Reply(29, teamRequestsVoid);
	CHECK(FindWindow<BangPaiInvitedLayer>());
	Reply(29, Asks(7));
	FindWindow<BangPaiInvitedLayer>()->LoadData(Heroes().applications);
	// The reverse case: the guild invitations and their button go, while the window with team
	// requests stays until those are cleared too.
	Reply(54, Body().Byte(7).Byte(1).Text("")); // he has joined a guild
	CHECK(FindWindow<BangPaiInvitedLayer>());
	CHECK(!FindWindow<GameMenu>()->FindButton(MenuButton::kGuildInvitation));
	Reply(29, teamRequestsVoid);
	CHECK(!FindWindow<BangPaiInvitedLayer>());
}

// The member list holds a copy of the player with the name Me. After the change of name both the
// tracker and the team page must take it from his own data.
TEST_CASE_FIXTURE(TeamTest, "team: the player sees himself in it as he is now") {
	Begin();
	Members({Member(7, "Ann"), Member(MyHero().id, "Me")});
	TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>();
	tracker->SetLayerType(TaskTrackLayer::kTeam);
	CHECK(Says(tracker, "Me"));
	Reply(47, Body().Word(2503).Text("Wang").Byte(1).Text("done"));
	CHECK((Says(tracker, "Wang") && !Says(tracker, "Me")));
	CHECK(Says(Open<MyTeamPage>(0), "Wang"));
}

// Here the sample server does the answering, so each step needs Settle before its result can be
// checked.
TEST_CASE_FIXTURE(TeamTest, "team: a second player and a villager are invited, follow to the next scene, and part") {
	sample::Hero& hero = Play();
	sample::Hero& other = Link().Join("Meili");
	Tap(Open<MyTeamPage>(0), MyTeamPage::kCreateOrLeave);
	Settle();
	TapColumn(1);
	ObjScrollView* nearby = TheOnly<ObjScrollView>(TheOnly<TeamInvitedLayer>());
	TapInRow(nearby, 0);
	CHECK(Says(nearby->getCellByIndex(0), Str(26459)));
	// Once invited, the row shows a text in place of its button, so nobody can be asked twice from
	// it.
	CHECK(All<MenuItem>(nearby->getCellByIndex(0)).empty());
	MsgDealMgr::QueryTeamInvite(int(other.id));
	Step(1.5f);
	// Speaks for the second player: he accepts, naming the leader who invited him.
	Link().Ask(other, 29, Body().Byte(6).Byte(1).UInt(hero.id));
	Settle();
	CHECK(Heroes().TeamFull());

	sample::MoveToScene(hero, 2);
	Settle();
	// The second player has no client of his own, so his report that the scene has loaded is sent
	// by hand.
	Link().Ask(other, Msg::kSceneLoaded);
	Settle();
	CHECK(other.scene == 2);
	CHECK(GameMap::MyHeroNode()->GetFollowHero().size() == 2);
	MsgDealMgr::QueryTeamLeader(int(other.id));
	Settle();
	// Handing over the lead turns the team's id into that of the new leader.
	CHECK(MyHero().TeamId == int(other.id));
	CHECK(!Heroes().IsLeader());
	MsgDealMgr::QueryLeaveTeam();
	Settle();
	CHECK(!Heroes().IsTeam());
	// The team outlives the player's leaving, with the other still at its head.
	CHECK(sample::TeamOf(other) == other.id);
}
