/*
 * Lists the team windows that the tour visits, a row for each, with a function that brings the
 * game into the state to look at and returns the window. The rows for the pages of TeamLayer share
 * one template, which asks the server for a team first. The two rows of BangPaiInvitedLayer fill a
 * list in the shared data store, open the window and hand it that list.
 */
#include "data/records/Faction.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "gameUI/social/team/TeamInvitedLayer.h"
#include "gameUI/social/team/TeamLayer.h"
#include "net/social/Team.h"
#include "sample/server/Hero.h"
#include "tests/support/Tour.h"
#include "world/map/GameMap.h"

// Leaves before it creates, so that the result doesn't depend on a team from an earlier row. The
// step after the three requests gives the replies time to arrive before the window opens.
template <int Page> static engine::Node* WithTeam(GameTest& game) {
	MsgDealMgr::QueryLeaveTeam();
	MsgDealMgr::QueryCreateTeam();
	MsgDealMgr::QueryTeamInvite(503);
	game.Step(1.5f);
	if (TeamLayer* window = Opens<TeamLayer>(game)) window->SelPageByIndex(Page);
	game.Settle();
	// Looks the window up again after settling, so that one which failed to open or has closed
	// meanwhile gives null.
	return FindWindow<TeamLayer>();
}

static const Tour kTeam{
	TourRow{"MyTeamPage", WithTeam<TeamLayer::kMembersPage>}.Changes({200}, "the team ends with the connection").Keeps("Lv", "the server tells what the members are worth when the page asks"),
	TourRow{"TeamFormationPage", WithTeam<TeamLayer::kFormationPage>}.Keeps("Lv", "likewise"),
	{"QuickTeamPage", WithTeam<TeamLayer::kFinderPage>},
	{"TeamInvitedLayer", [](GameTest&) {
		 TeamInvitedLayer* popup = Shows(TeamInvitedLayer::create());
		 popup->LoadData(FindWindow<GameMap>()->getNearPlayer());
		 return popup;
	 }},
	{"BangPaiInvitedLayer_teams", [](GameTest& game) {
		 // The store outlives a row: cleared, it holds just the application sent in the next line.
		 DataMgr::GetInstance()->GetHero().applications.clear();
		 game.Play().Send(29, Body().Byte(6).UInt(503).Text("Plum").Byte(2).Byte(0).Byte(35));
		 BangPaiInvitedLayer* window = Opens<BangPaiInvitedLayer>(game);
		 if (window) window->LoadData(DataMgr::GetInstance()->GetHero().applications);
		 return window;
	 }},
	{"BangPaiInvitedLayer_guilds", [](GameTest& game) {
		 std::vector<FactionInviteInfo>& invitations = DataMgr::GetInstance()->GetFaction().invitations;
		 // Leaves exactly one blank record, whatever was there, so that index 0 exists below.
		 invitations.assign(1, {});
		 invitations[0].factionName = "Lotus Lords";
		 invitations[0].roleName = "Old Drum";
		 invitations[0].profession = 5;
		 invitations[0].level = 97;
		 BangPaiInvitedLayer* window = Opens<BangPaiInvitedLayer>(game);
		 if (window) window->LoadData(invitations);
		 return window;
	 }},
};
