/*
 * Draws an item as a row with an icon, a detail line and a name, either from a place among the
 * player's things or from a table entry. Lists get such rows through the maker that is registered
 * here for ListRow::kItem. LoadData resolves the place, draws icon and count, and leaves the
 * wording to ShowTexts; ResetItemInfo renews just the strengthening line. Presses on the row's
 * button go out through m_pressed with the button's tag.
 */
#include "gameUI/hero/forge/qov_ItemLabelCell.h"
#include "control/dialogs/ShowItemInfoDialog.h"
#include "control/kit/Place.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/forge/ForgeRules.h"
#include <algorithm>
#include <climits>

using namespace engine;

namespace {

enum {
	kTextStrengthened = 26804,
	kTextForWeapons = 27260,
	kTextForArmour = 27261,
	kTextLevelSuffix = 27262
};
enum {
	kGradedStone = 611,
	kEngravedStone = 615, // these two carry an attribute
	kEngravedGem = 635
};
constexpr int kBackground = 200; // in the menu
constexpr int kIconTag = 100, kCountTag = 200;
constexpr Size kSize{211, 100};

// Ten levels make a tier, but the tiers 3 and 4 share a name: 35 gives index 3, 45 gives 4 - 1 =
// 3, and 55 gives 4. From level 90 on the index stays at 8.
std::string LevelColorName(int roleLevel) {
	const int tier = roleLevel / 10;
	return DataConsts::GetInstance()->GetColorNameByIndex(std::min(tier > 3 ? tier - 1 : tier, 8));
}

std::string StrengtheningOf(const PItem& item) { return Format("%s+%d", Str(kTextStrengthened), item.m_qhLevel); }

// The variable exists so that SetMaker runs during static initialisation, before any list asks for
// a row of this kind.
[[maybe_unused]] const ListRow::Maker kMakerBefore = ListRow::SetMaker(ListRow::kItem, [](bool) -> ListRow* { return qov_ItemLabelCell::create(); });

}

qov_ItemLabelCell* qov_ItemLabelCell::create() { return Create<qov_ItemLabelCell>(); }

bool qov_ItemLabelCell::init() {
	static const Button<qov_ItemLabelCell> kButtons[] = {{INT_MIN, INT_MAX, &qov_ItemLabelCell::Report}};
	// With a root the layout is already loaded, and a second pass would load it again.
	if (Root()) return true; // scripts may say it again
	SetButtons("touchCellMenu", kButtons);
	if (!ListRow::init() || !LoadLayout("ccb/duanzao_itemcell.ccbi")) return false;
	setContentSize(kSize);
	FollowPriority(m_cellMenu, 0);
	return true;
}

// ---- What it shows

void qov_ItemLabelCell::LoadData(int kind, int pos, int mode) {
	const PItem* item = Forge::ItemAt({kind, pos});
	// An empty place leaves the row as it was; ClearItemData is there to blank it.
	if (!item) return;
	Put(m_Sprite, ItemQualityBack::create(*item), {Middle(m_Sprite), Anchor::kCentre, 1, kIconTag});
	// The old count goes first, because a single item gets no new one and would keep the number of
	// the item shown before.
	m_Sprite->removeChildByTag(kCountTag);
	if (item->m_num > 1) {
		const Point corner{m_Sprite->size().width - 14, m_Sprite->size().height - 8};
		AddLabel(m_Sprite, std::to_string(item->m_num), {corner, Anchor::kTopRight, 100, kCountTag}, {16, Style::kWhite});
	}
	ShowTexts(*item, mode);
	// Must follow ShowTexts, as it reads the name back from the label.
	checkShowNameShadow(m_Label2->text());
}

// Equipment shows its colour name or its strengthening, as the mode says. The graded stone carries
// its level in front of the name. The engraved stone and gem show their first attribute if its
// type is above 0, and the stone also says whether it suits weapons or armour. Other items leave
// the detail line empty.
void qov_ItemLabelCell::ShowTexts(const PItem& item, int mode) {
	std::string detail, name = item.m_item ? item.m_item->m_name : "";
	const ItemAttr& line = item.m_cuiLian[0];
	if (item.IsEquip()) {
		detail = mode == kColorOfLevel ? LevelColorName(item.m_roleLevel) : StrengtheningOf(item);
		m_Label2->setColor(ShowItemInfoDialog::getItemColorByLevel(item.m_roleLevel));
	} else if (item.m_id == kGradedStone) {
		name = Format("%d%s%s", item.m_qhLevel, Str(kTextLevelSuffix), name);
	} else if ((item.m_id == kEngravedStone || item.m_id == kEngravedGem) && line.type > 0) {
		detail = Format("%s + %d", Forge::AttributeName(line.type), line.value);
		if (item.m_id == kEngravedStone) name = Format("%s(%s)", name, Str(ItemMgr::GetInstance()->IsWeapon(line.type) ? kTextForWeapons : kTextForArmour));
	}
	m_Label1->setText(detail);
	m_Label2->setText(name);
}

// Works from the table entry alone, so there is no count and no strengthening; the detail line
// gives the item's level. Null changes nothing.
void qov_ItemLabelCell::LoadWithListData(const CItem* item) {
	if (!item) return;
	AddPicture(m_Sprite, ItemMgr::PictureFile(item->m_pic), {Middle(m_Sprite), Anchor::kCentre, 1, kIconTag});
	m_Label1->setText(Format("%d%s", item->m_level, Str(kTextLevelSuffix)));
	m_Label2->setText(item->m_name);
	checkShowNameShadow(item->m_name);
}

void qov_ItemLabelCell::ResetItemInfo(int kind, int pos) {
	// Writes the strengthening whatever mode the row was loaded with, and leaves icon and name
	// alone.
	if (const PItem* item = Forge::ItemAt({kind, pos})) m_Label1->setText(StrengtheningOf(*item));
}

void qov_ItemLabelCell::ClearItemData() {
	m_Label1->setText("");
	SetShadowedText(m_Label2, "");
	m_Sprite->removeChildByTag(kIconTag);
	m_Sprite->removeChildByTag(kCountTag);
}

// Without the shadow flag nothing happens, so SetNameShadow has to come before the loading of the
// data.
void qov_ItemLabelCell::checkShowNameShadow(const std::string& name) {
	if (m_hasShadow) SetShadowedText(m_Label2, name);
}

// ---- Its button

// The button's picture for "disabled" is that of a selected row.
void qov_ItemLabelCell::SetItemSelected(bool isSelected) { Item(kBackground)->setEnabled(!isSelected); }

void qov_ItemLabelCell::ChangeBKGImage(const std::string& normal, const std::string& selected) {
	// Both pictures must be found, or else neither is changed and the button keeps a matching
	// pair.
	if (!findPicture(normal) || !findPicture(selected)) return;
	Item(kBackground)->setPicture(MenuItem::Normal, normal);
	Item(kBackground)->setPicture(MenuItem::Selected, selected);
}

void qov_ItemLabelCell::SetCallFunction(const Callback<int, int>& pressed) {
	// An empty callback is ignored and the former one stays in force.
	if (pressed) m_pressed = pressed;
}

void qov_ItemLabelCell::SetCallFunction(Node* owner, const ScriptHandler& handler) {
	if (owner && handler) m_pressed = handler;
}
