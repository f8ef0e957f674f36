/*
 * Shows the selected pet's model, values, skills and illusion, and turns presses on its buttons
 * into requests or further pages. LoadPetList orders the pets, rebuilds the rows, settles the
 * selection and then redraws everything through UpdateStateInfo; a tap on a row redraws only if it
 * picks another pet. Requests name a pet by its position, and the handlers don't change the pet
 * themselves. A typed name or password comes back later through OnEditBoxReturn, for the pet
 * remembered in m_asked.
 */
#include "gameUI/pet/window/PetStatePage.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/update/qov_Download.h"
#include "control/dialogs/InputMsgDialog.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Gates.h"
#include "control/kit/Popup.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "gameUI/pet/catalogue/PetExhibitLayer.h"
#include "gameUI/pet/raise/PetJueXingPage.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "gameUI/pet/window/PetLayer.h"
#include "net/pet/PetOperations.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/Messages.h"

using namespace engine;
using MsgDealMgr::QueryPetStateDeal;

namespace {

// One handler takes the whole range from kFollow to kShare. The numbers 108 to 111 belong to the
// four skill buttons, counted from kFirstSkill, so no other button may use them.
enum {
	kFollow = 103,
	kUpgrade = 104,
	kCatalogue = 105,
	kLock = 106,
	kRename = 107,
	kFirstSkill = 108,
	kIllusion = 112,
	kAwaken = 113,
	kShare = 114
};
enum {
	kIllusionTag = 10, // on its button
	kListTag = 111,
	kModelTag = 222,
	kPowerTag = 400
};
enum {
	kTextTooPlainToRename = 17604,
	kTextTooPlainToFollow = 17605,
	kTextNoIllusion = 27523,
	kTextFollow = 27524,
	kTextStopFollowing = 27525,
	kTextAscendedUpgrade = 28295,
	kTextUpgrade = 28296
};
// At quality 3 the follow and rename buttons are seen, but a press only brings a tip; they work
// from 4 on.
constexpr int kQualitySeesButtons = 3, kQualityUsesButtons = 4, kQualityAwakens = 6;
constexpr int kNameLength = 3;
constexpr int kLowKind = 7; // its model stands lower
constexpr int kGuidedLevel = 26, kGuidedRow = 4;

}

PetStatePage* PetStatePage::create() { return Create<PetStatePage>(); }

bool PetStatePage::init() {
	static const Button<PetStatePage> kButtons[] = {{kFollow, kShare, &PetStatePage::OnTouchStateMenu}};
	SetButtons("touchStateMenu", kButtons);
	if (!InitListPage("ccb/pet_state.ccbi", {kListTag, PetListLook::kRecommended})) return false;
	// Remembers the place from the layout before LoadPetList runs, because ShowButtons moves this
	// button.
	m_shareY = Item(kShare)->position().y;
	Item(kShare)->setVisible(qov_Download::IsBrelmOfficial());
	LoadPetList();
	return true;
}

void PetStatePage::LoadPetList() {
	// The pets are put in order here, before ListPets copies them, so it is told to take them as
	// given.
	PetDataMgr::GetInstance()->ResetPetListBattlePosPro(MyPets());
	ListPets(MyPets(), kAsGiven);
	KeepSelection();
	UpdateStateInfo();
	if (GuideStore().isGuiding && MyHero().level == kGuidedLevel) List()->SetGuideShow(kGuidedRow);
}

void PetStatePage::OnTouchPetList(int row) {
	if (SelectRow(row)) UpdateStateInfo();
}

void PetStatePage::showPetInfo(bool isShown) {
	// The list and the model are children of the page, not of Root, so each is switched by itself.
	// The model may be missing.
	for (Node* part : {Root(), childByTag(kListTag), childByTag(kModelTag)})
		if (part) part->setVisible(isShown);
}

// ---- The pet

void PetStatePage::UpdateStateInfo() {
	const PetData* selected = SelectedPet();
	// With nobody selected a default pet goes through the same drawing, and its leftovers are
	// removed below.
	const PetData pet = selected ? *selected : PetData();
	m_stateMenu->setEnabled(selected);
	const Point feet = calPosToUIByOffset({498, pet.id == kLowKind ? 255.f : 292.f});
	ShowPetModel(this, pet.id, pet.Property.qualityStar, {feet, Anchor::kCentre, 1, kModelTag});
	// The model was just replaced. If the awakening has hidden Root, the new model must be hidden
	// as well.
	showPetInfo(Root()->isVisible());
	ShowValues(pet);
	ShowButtons(pet);
	ShowIllusion(pet);

	m_yanseSprite->setVisible(selected);
	// This has to come after ShowValues, which has just written the default pet's numbers and
	// power.
	if (!selected) {
		Root()->removeChildByTag(kPowerTag);
		for (const auto& label : m_Label) label->setText("");
		m_Label10->setText("");
	} else if (PetUpgradePage* upgrade = PetLayer::Page<PetUpgradePage>()) {
		upgrade->UpdateLayerInfo(pet);
	}
}

void PetStatePage::ShowValues(const PetData& pet) {
	const petProperty& property = pet.Property;
	ShowPetLogo(m_yanseSprite, pet);
	ShowDigits(Root(), property.zhandouli, Digits::kPower, {m_zhandouliSprite->position(), Anchor::kLeft, 1, kPowerTag});
	ShowStars(m_starSprite, property.avoluteStar);
	ShowInPetColor(m_Label9, pet.name, property.qualityStar);
	m_Label10->setText(AptitudeText(property.zizhi));
	m_Label[0]->setText(LevelNumber(property.level));
	ShowNumbers(m_Label, 1, {property.HPMax, property.ability.ad, property.ability.ap, property.ability.def, property.ability.speed});
}

void PetStatePage::ShowButtons(const PetData& pet) {
	const bool seesButtons = pet.Property.qualityStar >= kQualitySeesButtons;
	Item(kFollow)->setVisible(seesButtons);
	Item(kRename)->setVisible(seesButtons);
	m_btnLabel1->setVisible(seesButtons);
	m_btnLabel1->setText(Str(pet.IsAtLook() ? kTextStopFollowing : kTextFollow));
	m_LabLevUp->setText(Str(pet.Property.level > kLastMortalLevel ? kTextAscendedUpgrade : kTextUpgrade));
	Item(kAwaken)->setVisible(pet.isCanJueXing);
	// Without an awakening button the share button moves into its place; with one it returns to
	// its own height.
	SetY(Item(kShare), pet.isCanJueXing ? m_shareY : Item(kAwaken)->position().y);
	for (int i = 0; i < kOwnSkills; ++i) {
		SkillSlot::Show(Item(kFirstSkill + i), pet, i);
		// A slot without a skill gets the text for an unknown one.
		m_jinengLabel[i]->setText(pet.skills[i].id ? SkillName(pet.skills[i].id) : Str(kTextUnknownPetSkill));
	}
}

void PetStatePage::ShowIllusion(const PetData& pet) {
	const petProperty& property = pet.Property;
	MenuItem* button = Item(kIllusion);
	const Spot spot{Middle(button), Anchor::kCentre, 20, kIllusionTag};
	if (property.TransId > 0) {
		ShowPetHead(button, property.TransId, spot);
		ShowInPetColor(m_petmaneSprite, property.TransName, property.qualityStar == 3 ? 4 : property.qualityStar); // illusions begin at quality 4
	} else {
		AddPicture(button, SkillSlot::kLock, spot);
		m_petmaneSprite->removeAllChildren(); // the shadow of a name
		m_petmaneSprite->setColor(Style::kText);
		m_petmaneSprite->setText(Str(kTextNoIllusion));
	}
}

// ---- Buttons

void PetStatePage::OnTouchStateMenu(int button) {
	if (!SelectedPet()) return;
	const PetData& pet = *SelectedPet();
	const bool isFine = pet.Property.qualityStar >= kQualityUsesButtons;
	switch (button) {
	case kFollow: return isFine ? QueryPetStateDeal(pet.IsAtLook() ? PetOp::kStopFollowing : PetOp::kFollow, pet.pos, "") : Tip(kTextTooPlainToFollow);
	case kRename: return isFine ? AskText(InputMsgDialog::kPetName, pet) : Tip(kTextTooPlainToRename);
	// Locking is sent at once; unlocking first asks for the password and is sent from
	// OnEditBoxReturn.
	case kLock: return pet.isLocked ? AskText(InputMsgDialog::kItemPassword, pet) : QueryPetStateDeal(PetOp::kLock, pet.pos, "");
	case kUpgrade: return OpenUpgrade(pet);
	case kAwaken: return OpenAwakening(pet);
	case kCatalogue:
		OpenWindow<PetExhibitLayer>();
		return RemoveWindow<PetLayer>();
	case kIllusion:
		if (pet.Property.TransId > 0) QueryPetStateDeal(PetOp::kHuanHuaPreview, pet.pos, "");
		return;
	case kShare:
		if (Node* prompt = gameShareShowLayer::create(gameShareShowLayer::kPet)) addChild(prompt, 100);
		return;
	// What remains are the skill buttons: 110 - 108 opens slot 2.
	default: PetSkillPopDialog::Show(this, pet, button - kFirstSkill);
	}
}

void PetStatePage::OpenUpgrade(const PetData& pet) {
	// If the gate is closed or the page doesn't open, no request is sent.
	PetUpgradePage* upgrade = Passes(kPetLevelGate) ? PetUpgradePage::Open() : nullptr;
	if (!upgrade) return;
	QueryPetStateDeal(PetOp::kUpgradePreview, pet.pos, "");
	// Shows what is known already, without waiting for the reply.
	upgrade->UpdateLayerInfo(pet);
}

// Of a plainer pet the page stays hidden: the server's refusal tells why.
void PetStatePage::OpenAwakening(const PetData& pet) {
	PetJueXingPage* page = pet.isCanJueXing ? PetJueXingPage::create() : nullptr;
	if (!page) return;
	ReplaceChild(this, page, 1, PetJueXingPage::kTag);
	FollowPriority(page, 0);
	// At quality 6 the page takes the place of the pet's details. At 5 it is created but hidden
	// and the details stay; the request goes out in both cases.
	const bool isFine = pet.Property.qualityStar >= kQualityAwakens;
	showPetInfo(!isFine);
	page->setVisible(isFine);
	page->showJueXingInfo(pet);
	MsgDealMgr::QueryJueXingInfo(PetOp::kJueXingInfo, pet.pos);
}

void PetStatePage::AskText(int mode, const PetData& pet) {
	InputMsgDialog* dialog = InputMsgDialog::create();
	if (!dialog) return;
	// Another pet may be selected while the dialog is open; the answer still goes to this one.
	m_asked = pet;
	dialog->setMode(mode);
	dialog->setSchdule({this, &PetStatePage::OnEditBoxReturn});
	addChild(dialog, 10);
}

void PetStatePage::OnEditBoxReturn(int mode, const std::string& text) {
	// If the pet has gone in the meantime, the answer is dropped.
	if (!m_asked) return;
	// A name is cut to kNameLength before it is sent, while a password goes out as typed and the
	// page then waits for the reply.
	if (mode == InputMsgDialog::kPetName) QueryPetStateDeal(PetOp::kRename, m_asked.Pos(), StringHelper::TruncateByUnicode(text, kNameLength));
	if (mode != InputMsgDialog::kItemPassword) return;
	QueryPetStateDeal(PetOp::kUnlock, m_asked.Pos(), text);
	WaitFor(Msg::kPet);
}
