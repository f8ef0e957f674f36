#pragma once
#include "engine/Node.h"
#include <vector>

struct HeroData;

// A row of a player's menu: its text id, and a function or a page's member that gets the player.
struct PlayerAction {
	PlayerAction(int text, void (*function)(const HeroData&), bool isEnabled = true) : text(text), function(function), isEnabled(isEnabled) {}
	PlayerAction(int text, const engine::Callback<const HeroData&>& member, bool isEnabled = true) : text(text), member(member), isEnabled(isEnabled) {}

	int text;
	void (*function)(const HeroData&) = nullptr;
	engine::Callback<const HeroData&> member;
	bool isEnabled;
};

// Up to eight rows over the opener's window (Popup.h); none opens nothing. It keeps its own copy of the player, so the choice
// reaches whom it was opened for, whatever happens to the list meanwhile.
//   std::vector<PlayerAction> actions{{kTextView, Players::View}, {kTextAddFriend, Players::AddFriend}};
//   if (isOfficer) actions.push_back({kTextExpel, {this, &BangPaiInfoPage::Expel}});
//   ShowPlayerMenu(this, member, actions, {380, 80});
void ShowPlayerMenu(engine::Node* opener, const HeroData& player, const std::vector<PlayerAction>& actions, engine::Point at);

// What most of these menus offer.
namespace Players {
void View(const HeroData& player);
void ViewAndWait(const HeroData& player); // with the wait overlay; nothing for id 0
void AddFriend(const HeroData& player);
void InviteToTeam(const HeroData& player);
void TeamUp(const HeroData& player); // asks to join when only the other has a team, else invites
void VisitHome(const HeroData& player);
}
