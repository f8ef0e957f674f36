/*
 * Builds one row of the artifact list and fills it from the store's record at an index. It also
 * registers a maker for rows of the kind ListRow::kArtifact.
 */
#include "gameUI/activity/goals/ShenQiDetialCell.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "gameUI/activity/goals/Artifacts.h"

using namespace engine;

namespace {

constexpr int kGround = 200, kIconTag = 1;
constexpr int kTextOwned = 27807, kTextFollows = 27808, kTextNotOwned = 27811;

// Only the call matters: it registers the maker during static initialisation.
[[maybe_unused]] const ListRow::Maker kBefore = ListRow::SetMaker(ListRow::kArtifact, [](bool) -> ListRow* { return ShenQiDetialCell::create(); });

}

ShenQiDetialCell* ShenQiDetialCell::create() { return Create<ShenQiDetialCell>(); }

bool ShenQiDetialCell::init() {
	if (!LayerEx::init() || !LoadLayout("ccb/huodong_shenqi_cell.ccbi")) return false;
	setContentSize({234, 84});
	m_cellMenu->setEnabled(false); // its list takes the taps
	return true;
}

void ShenQiDetialCell::nameLevelShow(int index) {
	const UnitTarget* artifact = Artifacts::At(index);
	if (!artifact) return;
	AddPicture(this, Artifacts::Icon(index), {m_headSprite->position(), Anchor::kCentre, 1, kIconTag})->setScale(0.95f);
	m_nameLabel->setText(artifact->UnitName);
	// Following outranks owning: an artifact that is both shows the text for following. One that
	// is reached but not claimed still counts as not owned.
	const bool isOwned = artifact->UnitWanCheng && artifact->UnitLingQu;
	m_levelLabel->setColor(artifact->GenSui || isOwned ? Artifacts::kReachedColor : Style::kRed);
	setLevelLabel(Str(artifact->GenSui ? kTextFollows : (isOwned ? kTextOwned : kTextNotOwned)));
}

void ShenQiDetialCell::SetItemSelected(bool isSelected) { Item(kGround)->setPicture(MenuItem::Normal, isSelected ? "bg_2.qelp" : "bg_1.qelp"); }
