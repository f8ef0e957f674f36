/*
 * Shows a menu of actions for one player and carries out the chosen one. ShowPlayerMenu builds the
 * dialog from the actions and hands it to ShowPopup; a choice comes back to Act as a row number
 * with the player, and goes on to that action's function or member. The functions in Players have
 * the shape that such a row takes.
 */
#include "control/kit/PlayerMenu.h"
#include "control/Page.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/social/Friends.h"
#include "net/social/Team.h"
#include "net/world/Players.h"
#include "shell/link/Messages.h"

using namespace engine;

namespace {

class PlayerMenu : public HeroInteractDialog {
public:
	using HeroInteractDialog::init;
	bool init(const HeroData& player, const std::vector<PlayerAction>& actions) {
		if (!init()) return false;
		m_actions = actions;
		std::vector<std::string> texts;
		std::vector<int> enabled;
		// Texts and flags keep the order of the actions, because Act uses the row number as an
		// index into m_actions.
		for (const PlayerAction& action : actions) {
			texts.push_back(Str(action.text));
			enabled.push_back(action.isEnabled);
		}
		reLoadData(player);
		InitShow(texts);
		setEnableByVec(enabled);
		setCallBack({this, &PlayerMenu::Act});
		return true;
	}

private:
	void Act(int row, const HeroData& player) {
		if (row < 0 || row >= int(m_actions.size())) return;
		const PlayerAction& action = m_actions[size_t(row)];
		// Each constructor of PlayerAction sets only one of the two. The member is called even
		// when it is the unset one, which relies on an empty callback doing nothing.
		if (action.function) action.function(player);
		action.member(player);
	}

	std::vector<PlayerAction> m_actions;
};

}

void ShowPlayerMenu(Node* opener, const HeroData& player, const std::vector<PlayerAction>& actions, Point at) {
	if (actions.empty()) return;
	if (PlayerMenu* menu = Create<PlayerMenu>(player, actions)) ShowPopup(opener, menu, at);
}

namespace Players {

void View(const HeroData& player) { MsgDealMgr::QueryOtherPlayerInfo(player.id, PlayerView::kWindow, 0); }
void AddFriend(const HeroData& player) { MsgDealMgr::QueryAddFriend(player.id); }
void InviteToTeam(const HeroData& player) { MsgDealMgr::QueryTeamInvite(player.id); }

void ViewAndWait(const HeroData& player) {
	// Leaving here skips the wait as well, so no overlay stands for a player who was never asked
	// about.
	if (player.id == 0) return;
	View(player);
	WaitFor(Msg::kOtherPlayer);
}

void TeamUp(const HeroData& player) {
	// The other's team is read from the data handed in, one's own from the store at this moment.
	if (player.IsTeam() && !Heroes().IsTeam())
		MsgDealMgr::QueryApplyTeam(player.id);
	else
		InviteToTeam(player);
}

void VisitHome(const HeroData& player) { GoTo::HomeOf(player.id); }

}
