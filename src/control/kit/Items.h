#pragma once
#include "control/kit/Place.h"
#include <cstdint>
#include <string>

class ItemInfoDialog;
struct PItem;

// Items by their id. For one that the table lacks these are empty, and the server is asked for it.
std::string ItemName(int id);
std::string ItemPicture(int id);

// The item's popup, only to look at, over the opener's window (Popup.h). Null for an unknown item.
constexpr engine::Point kItemPopupPlace{243, 15};
ItemInfoDialog* ShowItemPopup(engine::Node* opener, int id, engine::Point at = kItemPopupPlace);
ItemInfoDialog* ShowItemPopup(engine::Node* opener, const PItem& item, engine::Point at = kItemPopupPlace); // with its own values

// What a step consumes.
struct Material {
	int id = 0; // 0: nothing
	int64_t have = 0, need = 0;
	bool isInBag = false; // else what it has was counted elsewhere

	static Material InBag(int id, int64_t need); // all its stacks count
	bool IsEnough() const { return have >= need; }
};

// Labels that a layout has for a material. Without one for the count, that stands in the slot's corner.
struct MaterialLook {
	engine::Label* name = nullptr;
	engine::Label* count = nullptr;
	engine::Color enough = Style::kWhite;
};

// Its icon and "have/need" in a slot, in place of the material before. Nothing, or an unknown item, empties slot and labels.
// What is in the bag is counted again when that changes.
//   m_stones = Material::InBag(kStone, needed);
//   ShowMaterial(Item(kStoneSlot), m_stones, {m_cailiaoLab, m_shuzhiLabel1});
void ShowMaterial(engine::Node* slot, const Material& material, const MaterialLook& look = {});
