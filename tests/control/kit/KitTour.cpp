/*
 * Opens the menu of another player over the game layer and hands its dialog to the tour, or null
 * if none has appeared.
 */
#include "control/kit/PlayerMenu.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "tests/support/Tour.h"

static engine::Node* PlayersMenu(GameTest&) {
	enum {
		kTextView = 26302,
		kTextInvite,
		kTextAddFriend
	};
	HeroData player = MyHero();
	// A copy of the hero with another id, so that the menu is about somebody else.
	++player.id;
	ShowPlayerMenu(InGameLayer(), player, {{kTextView, Players::View}, {kTextInvite, Players::TeamUp}, {kTextAddFriend, Players::AddFriend}}, {380, 80});
	for (engine::Node* child : InGameLayer()->children())
		if (dynamic_cast<HeroInteractDialog*>(child)) return child;
	return nullptr;
}

static const Tour kKit{{"HeroInteractDialog", PlayersMenu}};
