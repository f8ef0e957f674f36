/*
 * Loads the layout that both tower panels use and shows the scene of the kind asked for. InitPanel
 * must succeed before anything else is called, because marking, awards and touches all use the
 * scene, the mark and the menu that it sets.
 */
#include "gameUI/battle/tower/TowerPanel.h"
#include "control/kit/Items.h"
#include "control/kit/Once.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/dungeon/AwardIcon.h"
#include "world/UrvaAnim.h"
#include <algorithm>

using namespace engine;

constexpr int kMarkTag = 1000, kAwardsTag = 200;
constexpr int kFirstAwardPlace = 1, kAwardPlaces = 3; // in the scene

bool TowerPanel::InitPanel(SceneKind kind) {
	if (!InitWindow("ccb/huodong_tongtianta.ccbi", {-131, kind == kFloor})) return false;
	tongtiantaNode->setVisible(kind == kFloor);
	bazhuNode->setVisible(kind == kLords);
	m_scene = static_cast<Node*>(kind == kFloor ? tongtiantaNode : bazhuNode);
	m_mark = AddLoop(m_scene, "UI/npcxuanzhong", {0, 0, Anchor::kBottomLeft, 1, kMarkTag});
	// One mark serves the whole scene and stays hidden until MarkFigure finds a figure for it.
	m_mark->setVisible(false);
	m_awards = Put(this, Menu::create(), {0, 0, Anchor::kBottomLeft, 10, kAwardsTag});
	FollowPriority(m_awards);
	return true;
}

void TowerPanel::MarkFigure(int tag) {
	const Node* figure = m_scene->childByTag(tag);
	m_mark->setVisible(figure);
	if (figure) m_mark->setPosition(figure->position());
}

// A single one stands in the middle.
void TowerPanel::ShowAwards(const std::vector<int>& ids) {
	m_awards->removeAllChildren();
	// Of places 1 to 3 a single award takes 2, while two take 1 and 2. An id without a picture
	// leaves its place empty, and those after the third aren't shown.
	const int first = ids.size() == 1 ? kFirstAwardPlace + 1 : kFirstAwardPlace;
	for (int i = 0; i < std::min(int(ids.size()), kAwardPlaces); ++i)
		if (const int id = ids[size_t(i)]; !ItemPicture(id).empty()) AwardIcon::Add(m_awards, id, calPosToUIByOffset(InScene<Node>(first + i)->position()));
}

void TowerPanel::Click() { PlayClick(); }

bool TowerPanel::IsInTeam() { return Heroes().IsTeam(); }
