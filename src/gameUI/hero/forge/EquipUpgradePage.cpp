/*
 * Compares a piece with the item whose id is one higher and orders the change from the server.
 * PieceChosen fills both sides and reads the recipe from local data, so unlike the strengthening
 * page it waits for no figures. Clear empties the view and the recipe together, and a recipe with
 * material 0 stands for nothing to upgrade. After a change UpdateLayerItem clears first and then
 * tries to choose the piece again.
 */
#include "gameUI/hero/forge/EquipUpgradePage.h"
#include "control/dialogs/ShowItemInfoDialog.h"
#include "control/kit/Digits.h"
#include "control/kit/Help.h"
#include "control/kit/Money.h"
#include "data/ItemMgr.h"
#include "data/stores/CBattleNumAni.h"
#include "net/hero/Forge.h"

using namespace engine;

namespace {

enum {
	kSpareSlot = 201, // this and the next are for further materials, which no recipe has
	kMaterialSlot = 203,
	kUpgrade = 204,
	kCheckBox = 205,
	kHelp = 206,
	kNextTierSlot = 207
};
enum {
	kTextChoosePiece = 16007,
	kTextRules = 16009,
	kTextTooFewMaterials = 17610
};
constexpr int kMaterial = 2, kNextTier = 3; // in m_bkgSprite, and the first in m_itemLabel too
constexpr int kPowerNow = 4, kPowerAfter = 5; // in m_valueLabel
constexpr float kMainLineY = 330;

// Null when no item has the next id, as for the last tier. Takes refuses such a piece.
CItem* NextOf(const PItem& piece) { return ItemMgr::GetInstance()->getItem(piece.m_id + 1); }

void ShowName(Label* label, const PItem& piece) {
	label->setColor(ShowItemInfoDialog::getItemColorByLevel(piece.m_roleLevel));
	SetShadowedText(label, ItemName(piece.m_id));
}

}

EquipUpgradePage* EquipUpgradePage::create() { return Create<EquipUpgradePage>(); }

bool EquipUpgradePage::init() {
	static const Button<EquipUpgradePage> kButtons[] = {
		{kPieceSlot, &EquipUpgradePage::ShowPiecePopup},
		{kMaterialSlot, &EquipUpgradePage::ShowMaterialPopup},
		{kUpgrade, &EquipUpgradePage::Upgrade},
		{kCheckBox, &EquipUpgradePage::OnCheckBox},
		{kHelp, &EquipUpgradePage::OnHelp},
		{kNextTierSlot, &EquipUpgradePage::ShowNextTierPopup},
	};
	SetButtons("touchDuanzaoMenu", kButtons);
	if (!InitComparing("ccb/duanzao_shengji.ccbi")) return false;
	// Spares 0 and 1 are the slots 201 and 202 with their backgrounds; the real material has index
	// 2 and slot 203.
	for (int spare = 0; spare < kMaterial; ++spare) {
		Item(kSpareSlot + spare)->setVisible(false);
		m_bkgSprite[spare]->setVisible(false);
	}
	m_materialSlot = ForgeSlot(Item(kMaterialSlot), m_bkgSprite[kMaterial]);
	m_resultSlot = ForgeSlot(Item(kNextTierSlot), m_bkgSprite[kNextTier]);
	// Needs the slots made above.
	Clear();
	return true;
}

// ---- The piece

void EquipUpgradePage::Clear() {
	m_recipe = {};
	ClearComparison();
	m_materialSlot.Clear();
	// UpdateItemNum may have hidden it for the last piece.
	Item(kMaterialSlot)->setVisible(true);
	for (Label* label : m_itemLabel) label->setText("");
	for (Label* label : m_valueLabel) label->setText("");
}

void EquipUpgradePage::UpdateLayerItem() {
	// Choosing again may find nothing, when the piece is gone or has reached its last tier. The
	// old comparison must not remain then.
	Clear();
	ChoosePieceAgain();
}

bool EquipUpgradePage::Takes(const PItem& piece) const { return ItemMgr::GetInstance()->getItem(piece.m_id) && NextOf(piece); }

void EquipUpgradePage::PieceChosen(const PItem& piece) {
	Clear();
	// NextOf can't be null here, as Choose asks Takes before it calls this.
	const PItem next = Forge::NextTier(piece, NextOf(piece));
	m_pieceSlot.ShowPiece(piece);
	m_resultSlot.ShowPiece(next);
	ShowName(m_itemNameLabel[0], piece);
	ShowName(m_itemNameLabel[1], next);
	ShowValues(piece, next);
	// Must be read before UpdateItemNum and the coins, which both show it.
	m_recipe = Forge::RecipeOf(piece.m_id);
	UpdateItemNum();
	ShowDigits(m_moneyLabel, m_recipe.coins, Digits::kGold);
}

void EquipUpgradePage::ShowValues(const PItem& piece, const PItem& next) {
	const Forge::Gear* gear = Forge::GearOf(piece.m_type);
	// A piece without a Gear keeps the labels that Clear has emptied.
	if (!gear) return;
	ShowAttributeNames(*gear, kMainLineY);
	for (int side : {kMainNow, kMainAfter}) PlaceMainLine(m_valueLabel[side], *gear, kMainLineY);
	const auto compare = [&](const Forge::Attribute& attribute, int labelNow, int labelAfter) {
		// Just the bases are compared, without what strengthening has added; the power below is
		// worked out from the whole piece.
		m_valueLabel[labelNow]->setText(std::to_string(attribute.BaseOf(piece.m_item)));
		m_valueLabel[labelAfter]->setText(std::to_string(attribute.BaseOf(next.m_item)));
	};
	compare(*gear->main, kMainNow, kMainAfter);
	if (gear->second) compare(*gear->second, kSecondNow, kSecondAfter);
	m_valueLabel[kPowerNow]->setText(PowerText(piece));
	m_valueLabel[kPowerAfter]->setText(PowerText(next));
}

void EquipUpgradePage::UpdateItemNum() {
	// No recipe, so the slot stays as Clear left it.
	if (m_recipe.material == 0) return;
	const std::string name = ItemName(m_recipe.material);
	Item(kMaterialSlot)->setVisible(!name.empty());
	m_itemLabel[kMaterial]->setText(name);
	m_materialSlot.Show(Material::InBag(m_recipe.material, m_recipe.count));
}

// ---- Buttons

void EquipUpgradePage::ShowMaterialPopup() { ShowItemPopup(this, m_recipe.material); }

void EquipUpgradePage::ShowNextTierPopup() {
	const PItem* piece = Piece();
	CItem* next = piece ? NextOf(*piece) : nullptr;
	// The popup carries the present level over: for a piece at level 5 it shows the next tier at
	// level 5.
	if (next) ShowItemPopup(this, Forge::Strengthened(Forge::NextTier(*piece, next), piece->m_qhLevel));
}

void EquipUpgradePage::OnCheckBox() {
	GuideStep();
	ToggleCheck();
}

void EquipUpgradePage::OnHelp() { ShowHelp(this, kTextHelp, kTextRules, kHelpPlace); }

void EquipUpgradePage::Upgrade() {
	static const std::vector<int> kMaterialSources = {From::kUpgradeDungeon, From::kMarket};
	GuideStep();
	// The second test covers a piece that has no recipe.
	if (!Piece() || m_recipe.material == 0) return Tip(kTextChoosePiece);
	// The bag is counted anew rather than taken from the slot, which may be out of date. A checked
	// box skips this, and the request says so.
	if (!IsChecked() && !Material::InBag(m_recipe.material, m_recipe.count).IsEnough()) return ShowWhereToGet(kTextTooFewMaterials, kMaterialSources);
	// MayWork goes last, since it starts waiting for the answer.
	if (CanPayCoins(m_recipe.coins) && MayWork(PowerStore().forge.upgrade)) MsgDealMgr::QueryUpgradeEquip(Place().kind, Place().pos, IsChecked());
}
