/*
 * Draws the hero's figure, name, power and worn gear, and answers the buttons around them. The
 * page works on m_hero, its own copy of the data, which ReLoadData draws at once and UpdateData
 * draws after a short delay. The figure is built by ShowFigure and found again by its tag, so that
 * smaller changes can be made to it in place. Some buttons read MyHero instead, which may be newer
 * than the copy.
 */
#include "gameUI/hero/character/HeroEquipPage.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/update/qov_Download.h"
#include "control/Window.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Items.h"
#include "control/kit/Popup.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/ModuleControl.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/character/HeroRules.h"
#include "gameUI/hero/character/HeroStatePage.h"
#include "net/hero/FeiSheng.h"
#include "world/characters/qov_hero.h"

using namespace engine;

namespace {
constexpr int kPowerTag = -2, kFigureTag = -3;
constexpr int kShapesModule = 9;
constexpr float kRedrawDelay = 0.1f;
}

HeroEquipPage* HeroEquipPage::create() { return Create<HeroEquipPage>(); }
// Looks only among the children of the hero's state page, so a page placed elsewhere isn't found.
HeroEquipPage* HeroEquipPage::Find() { return FindChild<HeroEquipPage>(HeroStatePage::Find(), kTag); }

bool HeroEquipPage::init() {
	static const Button<HeroEquipPage> kButtons[] = {
		{kRing, &HeroEquipPage::ShowRingPanel},
		{kMedals, &HeroEquipPage::OpenMedals},
		{kSet, &HeroEquipPage::ShowSetPanel},
		{kSpiritCore, &HeroEquipPage::ShowSpiritCorePanel},
		{kShape, &HeroEquipPage::AskForShape},
		{kEndShape, &HeroEquipPage::AskToEndShape},
		{kShare, &HeroEquipPage::Share},
		{kAscendedLook, &HeroEquipPage::SwitchAscendedLook},
	};
	SetButtons("touchEquipMenu", kButtons);
	if (!InitPart("ccb/hero_bag_equip.ccbi", -131)) return false;
	// All slots share one callback, which tells them apart by tag. The tags run from 200 and must
	// stay below kRing, 209, which leaves room for nine slots.
	for (int slot = 0; slot < kShownEquipSlots; ++slot) {
		Item(kFirstSlot + slot)->setCallback({this, &HeroEquipPage::LookAtSlot});
		Item(kFirstSlot + slot)->setEnabled(true);
	}
	Item(kSet)->setVisible(true);
	Item(kSpiritCore)->setVisible(true);
	Item(kShare)->setVisible(qov_Download::IsBrelmOfficial());
	if (!ModuleControl::getInstance()->isOpenModule(kShapesModule)) Item(kShape)->setVisible(false);

	const CoupleData& couple = Social().couple;
	// The picture's number is part of its file name: a ringPic of 5 loads ring/ring5.qelp. Below
	// quality 1 the button stays as the layout has it.
	if (couple.ringQuality >= 1) AddPicture(Item(kRing), Format("ring/ring%d.qelp", couple.ringPic), Middle(Item(kRing)));
	return true;
}

// ---- Drawing

void HeroEquipPage::ReLoadData(const HeroData& hero) {
	m_hero = hero;
	m_nameLabel->setText(hero.name);
	ShowFigure();
	ShowGear();
}

void HeroEquipPage::UpdateData(const HeroData& hero) {
	// The delayed drawing renews neither the name nor the whole figure, so a change of name or sex
	// needs the full reload.
	if (hero.name != m_hero.name || hero.sex != m_hero.sex) return ReLoadData(hero); // he has used a card
	// Copied before the delay, so the drawing shows the latest data and doesn't depend on the
	// caller's object.
	m_hero = hero;
	scheduleOnce(&HeroEquipPage::DelayUpdateData, kRedrawDelay);
}

void HeroEquipPage::DelayUpdateData() {
	ShowGear();
	// Changes the medal and the weapon on the standing figure instead of building it anew; without
	// a figure there is nothing to do.
	if (qov_hero* figure = childByTag<qov_hero>(kFigureTag)) {
		figure->SetMedalType(m_hero.MedalId);
		figure->SetWeaponEffect(m_hero.GetWeaponId(), m_hero.LightEffect);
	}
}

void HeroEquipPage::ShowGear() {
	for (int slot = 0; slot < kShownEquipSlots; ++slot) {
		const PItem& piece = m_hero.equip[slot];
		const int tag = kFirstSlot + slot;
		// An id alone isn't enough: without m_item the slot counts as empty and shows its
		// background.
		const bool isWorn = piece.m_id != 0 && piece.m_item;
		// The icon goes where the slot's button is. The first slot has a background sprite of its
		// own, so the array is one behind: slot 3 uses m_bkgSprite[2].
		PutNode(this, isWorn ? ItemQualityBack::create(piece) : nullptr, {Item(tag)->position(), Anchor::kCentre, 2, tag});
		(slot == 0 ? m_bkgSprite0 : m_bkgSprite[slot - 1])->setVisible(!isWorn);
	}
	ShowDigits(this, m_hero.zhanDouLi, Digits::kPower, {270, 130, Anchor::kLeft, 1, kPowerTag});
}

void HeroEquipPage::ShowFigure() { ShowHeroFigure(this, m_hero, {280, 230, Anchor::kCentre, 10, kFigureTag}); }

void HeroEquipPage::setShapeState(int state) {
	// Stored in the copy first, because ShowFigure draws from it.
	m_hero.ShapeState = state;
	ShowFigure();
}

void HeroEquipPage::updateFsModel() {
	// The copy takes the new look too, or the next ShowFigure would bring back the old one.
	m_hero.isFeiShengModel = MyHero().isFeiShengModel;
	if (qov_hero* figure = childByTag<qov_hero>(kFigureTag)) figure->UpdateFsModel(MyHero());
}

// ---- Buttons

void HeroEquipPage::LookAtSlot(Node* button) {
	const int slot = button->tag() - kFirstSlot;
	const PItem& piece = m_hero.equip[slot];
	// The kWorn context gives the popup its button for taking the piece off, and the slot tells it
	// which piece that is.
	if (ItemInfoDialog* popup = ShowItemPopup(this, piece, {80, 75})) popup->reLoadData(piece, slot, ItemContext::kWorn, -1, -1);
}

void HeroEquipPage::OpenMedals() {
	// Works only while the page is a direct child of HeroStatePage; under another parent the
	// button does nothing.
	if (auto* page = dynamic_cast<HeroStatePage*>(parent())) page->ShowHeroMedalPage();
}

void HeroEquipPage::Share() {
	if (Node* panel = gameShareShowLayer::create(gameShareShowLayer::kEquipment)) ShowPopup(this, panel);
}

// Asks for the opposite of the current look and draws nothing itself; updateFsModel shows the
// change once MyHero has it.
void HeroEquipPage::SwitchAscendedLook() { MsgDealMgr::QueryFsQieHuanModel(!MyHero().isFeiShengModel); }
