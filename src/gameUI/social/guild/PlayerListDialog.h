#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include "data/records/Faction.h"

// A dialog that lists players, each with one button.
class PlayerListDialog : public LayerEx {
protected:
	struct Look {
		int listTag;
		engine::Point corner; // top left, in the design
		float height;
		int caption; // of the buttons
	};
	explicit PlayerListDialog(const Look& look) : m_look(look) {}

	void ShowPlayers(const std::vector<ApplayInfo>& players, const engine::Callback<int>& pressed); // it gets the player's id
	const std::vector<ApplayInfo>& Listed() const { return m_players; } // row by row
	ObjScrollView* List() const { return m_list; } // null before there is one
	bool TakeOut(int playerId); // false when he isn't listed
	void TakeAllOut(); // with the click of a button

private:
	Look m_look;
	engine::RefPtr<ObjScrollView> m_list;
	std::vector<ApplayInfo> m_players;
};
