/*
 * Keeps a vector of players and a scroll list of their rows in step, so that row i is player i.
 * ShowPlayers builds both, TakeOut removes the same index from both, and TakeAllOut empties both.
 */
#include "gameUI/social/guild/PlayerListDialog.h"
#include "control/kit/PlayerRow.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"

void PlayerListDialog::ShowPlayers(const std::vector<ApplayInfo>& players, const engine::Callback<int>& pressed) {
	m_players = players;
	// Read before the new list replaces the old one, whose scroll position would otherwise be
	// lost.
	const float offset = List() ? List()->Offset() : 0;
	ObjScrollView* list = m_list = AddScrollList({630, m_look.height}, m_look.corner, 100, m_look.listTag);
	list->setFlashSelEffect(false);
	for (const ApplayInfo& player : players) {
		PlayerRow* row = PlayerRow::create({player.id, player.name, player.level, player.profession, player.sex, player.fightPower});
		FollowPriority(row->AddButton(m_look.caption, priority(), pressed)->parent(), 2);
		list->addCell(row);
	}
	list->moveByLength(offset, false); // more of the same players
}

bool PlayerListDialog::TakeOut(int playerId) {
	const int index = FindBy(&ApplayInfo::id, playerId, m_players);
	// This also covers the time after TakeAllOut: with no players left, the null list below is
	// never reached.
	if (index < 0) return false;
	m_players.erase(m_players.begin() + index);
	List()->removeObjectWithIndex(index);
	List()->moveByLength(0, false); // back within the shorter list
	engine::touches().noteChange();
	return true;
}

void PlayerListDialog::TakeAllOut() {
	PlayClick();
	m_players.clear();
	removeChildByTag(m_look.listTag);
	// With the pointer cleared, List() is null and the next ShowPlayers starts at offset 0.
	m_list = nullptr;
}
