/*
 * Turns item ids into names, pictures, popups and filled slots. Names and pictures of an unknown
 * id are empty, and an empty picture is also what blanks the labels of a slot. ShowMaterial places
 * icon and name once, while the count goes through Follow and can be written again.
 */
#include "control/kit/Items.h"
#include "control/Page.h"
#include "control/kit/Follow.h"
#include "control/kit/Popup.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "data/stores/CEquip.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"

using namespace engine;

constexpr int kIconTag = 400, kIconZ = 100, kCountTag = 500, kCountZ = 200;
constexpr Point kCountFromCorner{-13, 8};

static CItem* Known(int id) { return id > 0 ? ItemMgr::GetInstance()->getItem(id) : nullptr; }

std::string ItemName(int id) {
	const CItem* item = Known(id);
	return item ? item->m_name : "";
}

std::string ItemPicture(int id) {
	const CItem* item = Known(id);
	return item ? ItemMgr::PictureFile(item->m_pic) : "";
}

ItemInfoDialog* ShowItemPopup(Node* opener, int id, Point at) {
	PItem item;
	item.m_id = id;
	return ShowItemPopup(opener, item, at);
}

ItemInfoDialog* ShowItemPopup(Node* opener, const PItem& item, Point at) {
	PItem shown = item;
	// Callers need to give only the id and the item's own values; the table's record and type are
	// filled in on the copy.
	shown.m_item = Known(item.m_id);
	ItemInfoDialog* popup = shown.m_item ? ItemInfoDialog::create() : nullptr;
	if (!popup) return nullptr;
	shown.m_type = shown.m_item->m_type;
	ShowPopup(opener, popup, at);
	popup->reLoadData(shown, -1, ItemInfoDialog::kView, -1, -1);
	return popup;
}

Material Material::InBag(int id, int64_t need) { return {id, CountInBag(id), need, true}; }

static void ShowCount(Label* label, const Material& material, Color enough) {
	HaveNeed(label, material.have, material.need, enough);
	SetShadowedText(label, ItemPicture(material.id).empty() ? "" : label->text());
}

void ShowMaterial(Node* slot, const Material& material, const MaterialLook& look) {
	const std::string picture = ItemPicture(material.id);
	AddPicture(slot, picture, {Middle(slot), Anchor::kCentre, kIconZ, kIconTag});
	if (look.name) look.name->setText(picture.empty() ? "" : ItemName(material.id));

	// In a slot 60 wide the label's bottom right corner is at 47, 8.
	const Point corner = Point{slot->size().width, 0} + kCountFromCorner;
	Label* count = look.count ? look.count : AddLabel(slot, "", {corner, Anchor::kBottomRight, kCountZ, kCountTag});
	// A mask of 0 matches no change, yet the call still writes the count and replaces what this
	// label followed for the material before, which would otherwise overwrite it.
	Follow(material.isInBag ? Own::kItems : 0, count, [=, enough = look.enough] { ShowCount(count, material.isInBag ? Material::InBag(material.id, material.need) : material, enough); });
}
