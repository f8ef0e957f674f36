/*
 * Shows a grid of five fixed pieces of advice, each with an icon, a title and up to five stars.
 * init builds the grid and reLoadStrongItem fills it from kAdvice in table order, so the index of
 * a tapped cell is also the index of its advice. A tap then tests that advice's gate before
 * following it.
 */
#include "gameUI/main/improve/qov_BeStrongLayer.h"
#include "control/kit/Gates.h"
#include "control/kit/Place.h"
#include "control/lists/ObjGridScrollView.h"
#include "engine/SpriteFrame.h"
#include "gameUI/main/menu/GoTo.h"
#include <climits>
#include <iterator>

using namespace engine;

namespace {

constexpr Size kListSize{635, 418}, kCellSize{319, 104};
constexpr int kColumns = 2, kMostStars = 5;

const struct Advice {
	const char* icon;
	const char* title;
	int stars;
	Gate gate;
	Destination open;
} kAdvice[] = {
	{"bianqiang_zhuangbei01.qelp", "bianqiang_dzzb.qelp", 5, kForgeGate, [] { GoTo::Forge(0); }},
	{"bianqiang_chongwu01.qelp", "bianqiang_cwts.qelp", 5, kPetArmourGate, [] { GoTo::Pets(); }},
	{"bianqiang_zuoqi01.qelp", "bianqiang_zqqh.qelp", 5, kMountStrengtheningGate, [] { GoTo::Mounts(2); }},
	{"bianqiang_jineng01.qelp", "bianqiang_jnts.qelp", 4, {}, [] { GoTo::Hero(1); }},
	{"bianqiang_dengji01.qelp", "bianqiang_dengji.qelp", 2, kDailyActivityGate, [] { GoTo::DailyActivities(0); }},
};

class qov_SrongItemCell : public LayerEx {
public:
	using LayerEx::init;
	bool init(const Advice& advice) {
		if (!LayerEx::init() || !LoadLayout("ccb/bianqiang_xiaokuang.ccbi")) return false;
		m_tubiaoSprite->setPicture(advice.icon);
		m_maneSprite->setPicture(advice.title);
		// Hides the stars from the rating upwards: a rating of 2 hides indexes 2, 3 and 4, and 5
		// hides none. A rating must not be negative.
		for (int star = advice.stars; star < kMostStars; ++star) m_xingSprite[star]->setVisible(false);
		return true;
	}

private:
	WIDGET(Sprite, m_maneSprite);
	WIDGET(Sprite, m_tubiaoSprite);
	WIDGETS(Sprite, m_xingSprite, kMostStars);
};

}

qov_BeStrongLayer* qov_BeStrongLayer::create() { return Create<qov_BeStrongLayer>(); }

bool qov_BeStrongLayer::init() {
	static const Button<qov_BeStrongLayer> kButtons[] = {{INT_MIN, INT_MAX, &qov_BeStrongLayer::CloseWindow}};
	SetButtons("touchGaimingMenu", kButtons);
	frames().addSheet("ccb_res/bianqiang_xiaokuang.plist");
	if (!InitWindow("ccb/bianqiang_dikuang.ccbi")) return false;
	ObjGridScrollView* list = Put(this, ObjGridScrollView::spriteWithData(kListSize, kColumns), {calPosToUIByOffset({153, 525}), Anchor::kTopLeft, 1, kListTag});
	list->setSelEffectFile("bianqiang_selk.qelp");
	list->setCallBack({this, &qov_BeStrongLayer::onTouchStrongItem});
	FollowPriority(list, 0); // not ahead of the windows that it opens
	reLoadStrongItem();
	return true;
}

void qov_BeStrongLayer::reLoadStrongItem() {
	auto* list = childByTag<ObjGridScrollView>(kListTag);
	// Without the grid there is nothing to fill.
	if (!list) return;
	// Emptied first, or a second call would list each piece of advice twice.
	list->ClearAll();
	for (const Advice& advice : kAdvice) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kCellSize);
		Put(cell, Create<qov_SrongItemCell>(advice), {0, 5 - kCellSize.height, Anchor::kBottomLeft});
		list->addCell(cell);
	}
}

void qov_BeStrongLayer::onTouchStrongItem(int row) {
	PlayClick();
	// The range is tested before the table is read, and the gate before leaving. The click sounds
	// even when the gate turns the player away.
	if (row >= 0 && row < int(std::size(kAdvice)) && Passes(kAdvice[row].gate)) kAdvice[row].open();
}
