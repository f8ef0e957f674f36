/*
 * Lists the artifacts and shows the hero with the selected one, its bonuses and a button that
 * makes it follow or rest. init only builds an empty list and sends a request; the owner calls
 * LoadList and then selects a row. A chosen row reaches rightDetialInfoShow through callBackInfo.
 * Train asks the server, and setGenSuiBackDetial carries the answer into the store's records, the
 * rows and the button.
 */
#include "gameUI/activity/goals/ShenQiDetialLayer.h"
#include "control/Window.h"
#include "control/kit/Figures.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CShenQi.h"
#include "gameUI/activity/goals/Artifacts.h"
#include "gameUI/activity/goals/ShenQiDetialCell.h"
#include "net/Common.h"
#include "net/activity/ShenQi.h"
#include "shell/helpers/ObjectHelper.h"
#include "shell/link/Messages.h"
#include "world/characters/qov_hero.h"
#include <algorithm>
#include <climits>

using namespace engine;

constexpr int kTrain = 103, kUnusedButton = 106;
constexpr int kListTag = 111, kHeroTag = 233, kRowTag = 1;
constexpr int kMostFollowing = 5;
constexpr int kTextNotClaimed = 21006, kTextRest = 25023, kTextFollow = 25024, kTextNowFollows = 27738;
constexpr int kTextBeforeName = 27805, kTextAfterName = 27806, kTextRefusal1 = 27809, kTextRefusal3 = 27810;

bool ShenQiDetialLayer::init() {
	static const Button<ShenQiDetialLayer> kButtons[] = {{kTrain, &ShenQiDetialLayer::Train}};
	SetClickingButtons("touchpeiyangMenu", kButtons, kNoTag);
	if (!InitWindow("ccb/huodong_shenqixinxi.ccbi", {-130, false, WindowLook::kNothing})) return false;
	m_list = Put(this, ObjScrollView::spriteWithSize({225, 472}), {0, 472, Anchor::kTopLeft, 1, kListTag});
	m_list->setCallBack({this, &ShenQiDetialLayer::callBackInfo});
	FollowPriority(m_list, 2);
	m_Label2->setText("");
	setBtnText(false);
	Item(kUnusedButton)->setVisible(false);
	MsgDealMgr::QueryShenqiInfo_L(ArtifactStore().goalText.empty() ? GoalOp::kAll : GoalOp::kFollowing, 0);
	return true;
}

void ShenQiDetialLayer::LoadList() {
	m_list->ClearAll();
	// The rows are gone, so no selection may survive; otherwise callBackInfo would ignore the same
	// row when it is chosen again.
	m_selected = -1;
	for (int index = 0, count = int(Artifacts::All().size()); index < count; ++index) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({220, 100});
		if (auto* row = Put(cell, ShenQiDetialCell::create(), {5, -94, Anchor::kBottomLeft, 0, kRowTag})) row->nameLevelShow(index);
		m_list->addCell(cell);
	}
}

ShenQiDetialCell* ShenQiDetialLayer::RowAt(int row) const { return FindChild<ShenQiDetialCell>(m_list->getCellByIndex(row), kRowTag); }

void ShenQiDetialLayer::callBackInfo(int row) {
	if (row >= Artifacts::kOpen) return Tip(Artifacts::kTextNotOpen);
	if (row == m_selected || !RowAt(row)) return;
	if (ShenQiDetialCell* before = RowAt(m_selected)) before->SetItemSelected(false);
	RowAt(row)->SetItemSelected(true);
	m_selected = row;
	rightDetialInfoShow(row);
}

void ShenQiDetialLayer::rightDetialInfoShow(int row) {
	const UnitTarget* artifact = Artifacts::At(row);
	if (!artifact) return;
	qov_hero* hero = childByTag<qov_hero>(kHeroTag);
	// The figure is made once and found by its tag afterwards; only the artifact on it changes.
	if (!hero) hero = ShowHeroFigure(this, MyHero(), {m_dituSprite->position() - Point{0, 70}, Anchor::kCentre, 1, kHeroTag});
	if (hero) hero->SetShenqiType(row + 1);
	text_username->setText(MyHero().name);
	text_battlevalue->setText(Format("+%d", artifact->ShangHai));
	text_defendvalue->setText(Format("+%d", artifact->FangYu));
	text_qixuevalue->setText(Format("+%d", artifact->QiXue));
	// A ShangHai of 100, a FangYu of 50 and a QiXue of 200 give 150 + 150 + 100 = 400. The sum is
	// clamped while still a double, because converting a value too large for an int is undefined.
	const double power = 1.5 * artifact->ShangHai + 3.0 * artifact->FangYu + 0.5 * artifact->QiXue;
	ObjectHelper::setLvImgNumInLabelTTF(text_battle, int(std::clamp<double>(power, 0, INT_MAX)), true, -1, 2, {});
	m_Label2->setText(Str(kTextBeforeName) + artifact->UnitName + Str(kTextAfterName));
	setBtnText(artifact->GenSui);
}

void ShenQiDetialLayer::setBtnText(bool follows) { text_btn->setText(Str(follows ? kTextRest : kTextFollow)); }

void ShenQiDetialLayer::SetFollows(int row, bool follows) {
	if (UnitTarget* artifact = Artifacts::At(row)) artifact->GenSui = follows;
	if (ShenQiDetialCell* cell = RowAt(row)) cell->nameLevelShow(row);
	if (row == m_selected) setBtnText(follows);
}

void ShenQiDetialLayer::setGenSuiBackDetial(int result, int index) {
	// After a failure index isn't an artifact but picks the text of the refusal.
	if (result == Result::kFailed && (index == 1 || index == 3)) Tip(index == 1 ? kTextRefusal1 : kTextRefusal3);
	if (result != Result::kDone) return;
	if (index > kMostFollowing) index = 1;
	const UnitTarget* artifact = Artifacts::At(index - 1);
	// Index 0 means that none follows any more and has no record; any other index needs one.
	if (index != 0 && !artifact) return;
	// The old one is cleared first, found by the number the hero holds until now; if it is also
	// the new one, the later mark wins.
	SetFollows(MyHero().ShenQiId - 1, false);
	LetArtifactFollow(index);
	if (!artifact) return;
	SetFollows(index - 1, true);
	Tip("[c3]" + artifact->UnitName + Str(kTextNowFollows) + "[/c3]");
}

void ShenQiDetialLayer::Train() {
	const UnitTarget* artifact = Artifacts::At(m_selected);
	if (!artifact) return;
	if (!artifact->UnitLingQu) return Tip(kTextNotClaimed);
	// 0 sends the follower to rest; otherwise the number counts from 1, so row 2 goes out as 3.
	MsgDealMgr::QueryShenqiInfo_L(GoalOp::kFollow, artifact->GenSui ? 0 : m_selected + 1);
	WaitFor(Msg::kStageGoals); // the answer changes this window
}
