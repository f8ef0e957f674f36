/*
 * Makes a menu item out of an award's id: a frame around a picture, with a popup on tap that
 * explains the item or the currency.
 */
#include "gameUI/battle/dungeon/AwardIcon.h"
#include "control/kit/Items.h"
#include "control/kit/Popup.h"
#include "data/ItemMgr.h"
#include "gameUI/hero/bag/ItemBriefInfoDialog.h"

using namespace engine;

constexpr int kFirstNamelessItem = 6000;

AwardIcon* AwardIcon::Add(Menu* menu, int id, Point at, const Frame& frame) { return Put(menu, Create<AwardIcon>(id, frame), {at, Anchor::kCentre, 2}); }

bool AwardIcon::init(int id, const Frame& frame) {
	ItemInfo info;
	// Id 5999 still gets its name, 6000 an empty one. Zero and below are looked up among the
	// currencies' tips.
	if (id > 0)
		info = {id, id < kFirstNamelessItem ? ItemName(id) : "", ItemMgr::GetInstance()->GetItemPicFileName(id)};
	else
		ItemBriefInfoDialog::getItemData(id, info);
	m_icon = info.icon.empty() ? nullptr : Sprite::create(info.icon);
	if (!m_icon || !MenuItem::init()) return false;
	m_id = info.id;
	m_name = info.name;
	// Without a frame picture the item takes the icon's size, since Middle(this) further down
	// depends on it.
	if (!setPicture(Normal, frame.normal)) setContentSize(m_icon->size());
	setPicture(Selected, frame.pressed);
	setPressAnimation();
	setCallback({this, &AwardIcon::Explain});
	PutNode(this, m_icon, {Middle(this), Anchor::kCentre, 1});
	return true;
}

void AwardIcon::Explain() {
	if (m_id > 0) {
		ShowItemPopup(this, m_id);
	} else if (ItemBriefInfoDialog* tip = ItemBriefInfoDialog::create()) {
		ShowPopup(this, tip, {300, 180});
		tip->reLoadData(m_id);
	}
}
