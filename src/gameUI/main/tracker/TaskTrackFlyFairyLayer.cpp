/*
 * Shows the field's level, the experience and items of its two cycles with their remaining time,
 * and what the neighbouring levels bring. ReloadTaskInfo is the way in, for init with the stored
 * record as for later news. It builds the cell only when needed, then refreshes the levels and
 * both clocks. BuildCell must run before ShowLevels, which rewrites labels that BuildCell has
 * placed.
 */
#include "gameUI/main/tracker/TaskTrackFlyFairyLayer.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/stores/DataMgr.h"
#include <algorithm>

using namespace engine;

static constexpr int kListTag = -3;
static constexpr int kTextFieldLevel = 27121, kTextRules = 27122, kTextUp = 27123, kTextUpValues = 27124, kTextDown = 27125, kTextDownValues = 27126;
// Only the short cycle's length is in the record. The long one's is derived: a short cycle of 60
// makes a long bar of 1800.
static constexpr int kMostLevel = 5, kShortCyclesInLong = 30;
static constexpr float kExpY = -67, kItemsY = -151;
static constexpr int kPopupPriority = -150, kPopupZ = 100;

TaskTrackFlyFairyLayer* TaskTrackFlyFairyLayer::create() { return Create<TaskTrackFlyFairyLayer>(); }

bool TaskTrackFlyFairyLayer::init() {
	if (!InitActivity(kListTag)) return false;
	AddPicture(SceneHead(), "flay_fary_warfield.qelp", {0, kListTop, Anchor::kBottomLeft});
	MoveButton(kSlideOut, 28);
	Ornament()->setVisible(false);
	ReloadTaskInfo(DataMgr::GetInstance()->Getm_FlyFaryInfo());
	return true;
}

// The items stay as they were first named. The cell may be there before that.
void TaskTrackFlyFairyLayer::ReloadTaskInfo(const FlyFaryFieldInfo& field) {
	// Has to be settled before m_fieldInfo is overwritten, since it compares old items with new. A
	// cell built without items is rebuilt when the first ones arrive; later lists of items leave
	// it alone.
	const bool keepsCell = Cell() && (!m_fieldInfo.itemIds.empty() || field.itemIds.empty());
	m_fieldInfo = field;
	if (!keepsCell) BuildCell();
	ShowLevels();
	ShowTime(kShortBar, kShortClock, field.shortCycle, field.shortCycleLength);
	ShowTime(kLongBar, kLongClock, field.longCycle, field.shortCycleLength * kShortCyclesInLong);
}

void TaskTrackFlyFairyLayer::BuildCell() {
	NewCell(kHeight);
	const float left = AddCycle("renwu_exp.qelp", kExpY, kShortBar, kShortClock);
	Write(kExp, "", {left, -48}, Style::kWhite);
	Write(kExpPercent, "", {left + 80, -48}, {13, 184, 0});
	AddCycle("renwu_wupin.qelp", kItemsY, kLongBar, kLongClock);
	ShowItems(kItemsY + 21);
	Write(kNoTag, Str(kTextRules), {5, -208}, kGold);
}

// The bar and clock are placed from the frame's right edge, so they follow the picture's width.
// With a bar 100 wide the clock begins 21 to the right of the bar's start.
float TaskTrackFlyFairyLayer::AddCycle(const char* icon, float y, Tag bar, Tag clock) {
	Node* frame = AddPicture(Cell(), "wupingkuang.qelp", {5, y, Anchor::kLeft});
	AddPicture(frame, icon, Middle(frame));
	const Point left{frame->box().right() + 10, y - 20};
	const float width = AddBar(bar, left)->size().width;
	Write(clock, "", left + Point{1 + width / 5, 0}, Style::kWhite);
	return left.x;
}

void TaskTrackFlyFairyLayer::ShowItems(float y) {
	// Ids and counts are separate lists, and the shorter one sets the limit: three ids with two
	// counts give two buttons, at x 110 and 165.
	for (size_t i = 0; i < std::min(m_fieldInfo.itemIds.size(), m_fieldInfo.itemCounts.size()); ++i) {
		const int id = m_fieldInfo.itemIds[i];
		Node* button = AddIdButton(Cell(), "renwuzz_xiaok.qelp", {110 + 55 * float(i), y, Anchor::kCentre, 1}, priority(), {this, &TaskTrackFlyFairyLayer::ShowItem}, id);
		AddPicture(button, ItemMgr::GetInstance()->GetItemPicFileName(id), Middle(button))->setScale(0.7f);
		AddLabel(button, std::to_string(m_fieldInfo.itemCounts[i]), {30, 10}, {Style::kTextSize, Style::kWhite});
	}
}

void TaskTrackFlyFairyLayer::ShowLevels() {
	const FlyFaryFieldInfo& field = m_fieldInfo;
	Write(kLevel, Str(kTextFieldLevel, field.fieldLevel), {5, -15}, kGold);
	// Rewritten and not placed anew, because their x comes from AddCycle and is known only in
	// BuildCell.
	Rewrite(kExp, std::to_string(field.exp));
	Rewrite(kExpPercent, Format("(%d%%)", field.expPercent));
	// The neighbours are held within 1 and kMostLevel: at level 5 the next one shown is 5, and at
	// level 1 the last one is 1. The values stand 10 behind the text, whose width depends on its
	// wording.
	const Node* up = Write(kNextLevel, Str(kTextUp, std::min(field.fieldLevel + 1, kMostLevel)), {5, -232}, Style::kWhite);
	Write(kNextValues, Str(kTextUpValues, field.nextLevelValue1, field.nextLevelValue2), {up->box().right() + 10, -232}, Style::kWhite);
	const Node* down = Write(kLastLevel, Str(kTextDown, std::max(field.fieldLevel - 1, 1)), {5, -256}, Style::kWhite);
	Write(kLastValues, Str(kTextDownValues, field.prevLevelValue1, field.prevLevelValue2), {down->box().right() + 10, -256}, Style::kWhite);
}

// An id of 0 stands for no item and opens nothing.
void TaskTrackFlyFairyLayer::ShowItem(int id) {
	PItem item;
	if (id != 0) ItemMgr::GetInstance()->ShowItemInfoLayer(id, item, {290, 115}, parent(), kPopupPriority, kPopupZ);
}
