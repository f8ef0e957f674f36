/*
 * Fills two lists from the store: the player's own fights, each with its age in front, and those
 * of others as bare text. init makes the lists, and reLoadList empties both before filling them.
 */
#include "gameUI/activity/arena/CompeteRecord.h"
#include "control/kit/Place.h"
#include "control/text/AysLabel.h"
#include "data/stores/CChallenge.h"
#include "gameUI/activity/arena/ArenaRules.h"

using namespace engine;

constexpr int kOwnTag = 111, kOthersTag = 112;
constexpr float kWidth = 780, kIndent = 30, kGap = 10;

static void AddRecord(ObjScrollView* list, const std::string& text) {
	// The text wraps at 780 - 30 = 750, so that after the shift by the indent below it still ends
	// within the list's width.
	ObjScrollCell* row = ObjScrollCell::spriteWithText(text, {kWidth - kIndent});
	for (Node* part : row->children()) part->setPosition({kIndent, -kGap});
	list->addCell(row);
}

bool CompeteRecord::init() {
	if (!InitPage("ccb/jingji_jilu.ccbi")) return false;
	m_own = AddScrollList({kWidth, 150}, {50, 450}, 1, kOwnTag, 2);
	m_others = AddScrollList({kWidth, 210}, {50, 245}, 1, kOthersTag, 2);
	return true;
}

void CompeteRecord::reLoadList() {
	const CChallenge& store = ArenaStore();
	m_own->ClearAll();
	m_others->ClearAll();
	for (const ArenaRegInfo& fight : store.m_regList) AddRecord(m_own, TimeAgo(fight.passedTime) + fight.text);
	for (const ArenaRegisterOthInfo& fight : store.m_regOtherList) AddRecord(m_others, fight.text);
}
