/*
 * Looks up name, icon and explanation of a reward in fixed tables, for this popup and for lists of
 * rewards. Ids are 0 or negative and become an index when negated. A reward's id isn't its tip's:
 * getItemData translates one into the other and puts the tip's id into the record, and that is the
 * kind of id reLoadData takes.
 */
#include "gameUI/hero/bag/ItemBriefInfoDialog.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include <climits>

using namespace engine;

namespace {

// Both tables are by the negated id.
constexpr struct {
	const char* icon;
	int name, description;
} kTips[] = {
	{"item/equip3007.qelp", 26919, 27230},
	{"item/equip3008.qelp", 26919, 27231},
	{"MonsterHead/MonsterHead23.qelp", 26934, 27232},
	{"item/equip3006.qelp", 27227, 27227},
	{"item/equip3006.qelp", 27228, 27228},
	{"item/equip3006.qelp", kTextCoins, 27233},
	{"item/equip3006.qelp", 27229, 27234},
	{"item/equip3012.qelp", kTextIngots, 27235},
	{"item/equip3021.qelp", 26921, 27236},
	{"item/equip3026.qelp", 26478, 27237},
	{"item/equip3027.qelp", 26525, 27377},
	{"item/equip6091.qelp", 26526, 27378},
};
// Reward -2 reads entry 2, which is -5, so it shows kTips[5], the coins. Rewards 0 and -1 share
// tip 0.
constexpr int kTipOfReward[std::size(kTips)] = {0, 0, -5, -4, -1, -3, -2, -6, -7, -9, -10, -11};

constexpr int kIconTag = 1;

// The size is cast before it is negated, as an unsigned one would wrap round.
bool IsKnown(int id) { return id <= 0 && id > -int(std::size(kTips)); }

}

ItemBriefInfoDialog* ItemBriefInfoDialog::create() { return Create<ItemBriefInfoDialog>(); }

bool ItemBriefInfoDialog::init() {
	// The range takes in any tag, so whichever button is pressed closes the popup.
	static const Button<ItemBriefInfoDialog> kButtons[] = {{INT_MIN, INT_MAX, &ItemBriefInfoDialog::Close}};
	SetButtons("touchguanbiMenu", kButtons);
	return InitWindow("ccb/huodong_meiripaohuan_tishi.ccbi", {-140, false, WindowLook::kNothing});
}

void ItemBriefInfoDialog::getItemData(int rewardId, ItemInfo& info) {
	if (!IsKnown(rewardId)) return;
	// Set first, because name and icon are looked up through it.
	info.id = kTipOfReward[-rewardId];
	info.name = Str(kTips[-info.id].name);
	info.icon = kTips[-info.id].icon;
}

void ItemBriefInfoDialog::reLoadData(int tipId) {
	if (!IsKnown(tipId)) return Withdraw();
	const auto& tip = kTips[-tipId];
	m_Label1->setText(Str(tip.name));
	m_Label1->setColor(Style::kOrange);
	m_Label3->setText(Str(tip.description));
	m_Label3->setColor(Style::kCream);
	AddPicture(this, tip.icon, {m_kuangSprite->position(), Anchor::kCentre, 5, kIconTag});
}

bool ItemBriefInfoDialog::touchBegan(const Touch&) {
	Close();
	return true;
}
