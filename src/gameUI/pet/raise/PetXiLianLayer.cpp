/*
 * Sends the chosen main and sub pet to the server to be refined, shows the two skills it offers
 * and sends back whether to keep them. Refine stores a copy of the main pet before asking;
 * DealJiChengInfo hands the replies to DealRefined, which draws the offer and makes the page
 * pending, and to DealDecided, which ends that state. While the page is pending, updataUiInfo
 * draws nothing and MayTouch turns pets away, so the offer stays on view until the reply to the
 * decision. The server names the material and the amount needed, and the amount owned is counted
 * again from the bag.
 */
#include "gameUI/pet/raise/PetXiLianLayer.h"
#include "control/kit/Figures.h"
#include "control/kit/Follow.h"
#include "control/kit/Help.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "engine/Action.h"
#include "engine/Effects.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetOperations.h"
#include "shell/link/qov_Stream.h"
#include "world/UrvaAnim.h"

using namespace engine;

namespace {

enum {
	kRefine = 101,
	kHelp = 102,
	kFirstOldSkill = 103,
	kFirstNewSkill = 105,
	kSubSlot = 107,
	kMaterialSlot = 108,
	kDiscard = 381,
	kKeep = 382
};
enum LayoutChild {
	kRefineCaption = 60,
	kPlusSign = 61, // between the sub pet's slot and the material's
	kFirstSkillName = 201,
	kSubCaption = 205,
	kMaterialCaption = 206,
	kCountTag = 301,
	kBurstTag = 343,
	kHintTag = 390,
	kFirstModelTag = 500
};
constexpr int kHiddenWhilePending[] = {kRefineCaption, kPlusSign, kSubCaption, kMaterialCaption, kCountTag};
constexpr int kHeadTag = 267, kShineTag = 1000; // on buttons
enum {
	kTextChooseSub = 17652,
	kTextChooseMain = 17653,
	kTextThenMain = 17654,
	kTextHelpTitle = 26406,
	kTextChooseBoth = 28279,
	kTextTooFewItems = 28280,
	kTextKeep = 28281,
	kTextDiscard = 28282,
	kTextKeepOrDiscard = 28283,
	kTextTooPlain = 28284,
	kTextFights = 28285,
	kTextDecideFirst = 28286,
	kTextAssists = 28287
};
constexpr struct {
	int button, text;
	Point at;
} kChoices[] = {{kDiscard, kTextDiscard, {412, 65}}, {kKeep, kTextKeep, {746, 65}}};
constexpr Point kFeet[] = {{411, 358}, {746, 358}};
constexpr const char* kSelector = "touchJichengMenu";
constexpr int kLowestQuality = 4;

// The slot that a new skill is for. Of three kinds only slot 2 is refined.
int SlotOfNewSkill(const PetData& pet, int index) { return pet.id >= 124 && pet.id <= 126 ? 2 : index + 1; }

}

PetXiLianLayer* PetXiLianLayer::create() { return Create<PetXiLianLayer>(); }

bool PetXiLianLayer::init() {
	static const Button<PetXiLianLayer> kButtons[] = {
		{kRefine, &PetXiLianLayer::Refine},
		{kHelp, &PetXiLianLayer::ShowHelp},
		{kFirstOldSkill, kFirstOldSkill + 1, &PetXiLianLayer::ShowOldSkill},
		{kFirstNewSkill, kFirstNewSkill + 1, &PetXiLianLayer::ShowNewSkill},
		{kDiscard, kKeep, &PetXiLianLayer::Decide},
	};
	SetButtons(kSelector, kButtons);
	if (!InitPairPage("ccb/pet_xilian.ccbi")) return false;
	TakeTouchesIn({}); // it is ahead of its window's tabs
	// Made before the list is loaded and anything is counted, because updateMateriNum fetches the
	// label by its tag.
	AddLabel(Root(), "", {575, 70, Anchor::kRight, 13, kCountTag});
	m_material.need = 1; // until the server tells
	Follow(Own::kItems, {this, &PetXiLianLayer::CountMaterial});
	LoadPetList();
	MsgDealMgr::QueryPetXiLianInfo(PetXiLianStep::kMaterials);
	return true;
}

// ---- Drawing

void PetXiLianLayer::updataUiInfo() {
	// A redraw would pass through updateZhuPetInfo, which sets the new-skill slots back to unknown
	// and so would wipe the offer.
	if (m_isPending) return;
	const PetData* sub = SubPet();
	ShowPetHead(Item(kSubSlot), sub ? sub->id : 0, {Middle(Item(kSubSlot)), Anchor::kCentre, 1, kHeadTag}, sub && HeadGlows(*sub));
	updateZhuPetInfo(MainPet());
	updateMateriNum();
}

// Takes the pet as an argument because DealRefined passes the stored copy, not the current main
// pet. Both columns show the same pet; the new-skill slots are reset here and have to be filled
// afterwards.
void PetXiLianLayer::updateZhuPetInfo(const PetData* pet) {
	const bool hasSub = SubPet();
	m_desLabel[0]->setText(Str(hasSub ? kTextChooseMain : kTextChooseSub));
	m_desLabel[1]->setText(hasSub ? "" : Str(kTextThenMain));
	for (int i = 0; i < kSkills; ++i) {
		m_nameLabel[i]->setText(pet ? pet->name : "");
		m_desLabel[i]->setVisible(!pet);
		ShowPetModel(Root(), pet ? pet->id : 0, pet ? pet->Property.qualityStar : 0, {kFeet[i], Anchor::kCentre, 1, kFirstModelTag + i});
		const int skill = pet ? pet->skills[i + 1].id : 0;
		ShowSkill(kFirstOldSkill + i, skill, SkillName(skill));
		ShowSkill(kFirstNewSkill + i, 0, "");
	}
	// Has to follow the loop above, where ShowSkill gives empty slots the question mark and the
	// text for an unknown skill. Without a pet, buttons 103 to 106 and labels 201 to 204 are
	// blanked instead.
	for (int i = 0; !pet && i < 2 * kSkills; ++i) {
		SkillSlot::Clear(Item(kFirstOldSkill + i));
		Child<Label>(kFirstSkillName + i)->setText("");
	}
}

// The name labels run parallel to the buttons: button 105 writes to label 201 + 105 - 103 = 203.
// Since the shine is removed here, whoever wants one has to add it after this call.
void PetXiLianLayer::ShowSkill(int button, int skill, const std::string& name) {
	MenuItem* slot = Item(button);
	slot->removeChildByTag(kShineTag);
	slot->setEnabled(skill > 0);
	SkillSlot::ShowPicture(slot, skill > 0 ? SkillPicture(skill) : "Skill/UI/skillWenhao_green.qelp");
	Child<Label>(kFirstSkillName + button - kFirstOldSkill)->setText(skill > 0 ? name : Str(kTextUnknownPetSkill));
}

// The count stands there before the server has named the material, where ShowMaterial would hide it.
void PetXiLianLayer::updateMateriNum() {
	Label* count = Child<Label>(kCountTag);
	HaveNeed(count, m_material.have, m_material.need, Style::kBrightGreen);
	SetShadowedText(count, count->text());
	AddPicture(Item(kMaterialSlot), ItemPicture(m_material.id), {Middle(Item(kMaterialSlot)), Anchor::kCentre, 1, kHeadTag});
}

void PetXiLianLayer::CountMaterial() {
	// The kind and the amount needed are carried over, as the bag can tell just the amount owned.
	m_material = Material::InBag(m_material.id, m_material.need);
	updateMateriNum();
}

void PetXiLianLayer::ShowSaveChoose(bool isPending) {
	// Noted just when the state really flips. MayTouch depends on it, so a pet that could be
	// touched before may be refused now, and the other way round.
	if (std::exchange(m_isPending, isPending) != isPending) touches().noteChange();
	m_needbg->setVisible(!isPending);
	m_needlab->setVisible(!isPending);
	for (int button : {kRefine, kSubSlot, kMaterialSlot}) Item(button)->setVisible(!isPending);
	for (int child : kHiddenWhilePending) Child<Node>(child)->setVisible(!isPending);
	// The hint and the two buttons are taken away in both cases, so a second offer in a row
	// doesn't stack them.
	Root()->removeChildByTag(kHintTag);
	for (const auto& choice : kChoices) m_jichengMenu->removeChildByTag(choice.button);
	if (!isPending) return;

	AddLabel(Root(), Str(kTextKeepOrDiscard), {580, 120, Anchor::kCentre, 13, kHintTag});
	for (const auto& choice : kChoices)
		if (MenuItem* button = AddButton(m_jichengMenu, kSelector, choice.button, "uis_btn_ysmall_sel.qelp", choice.at, 0)) AddCaption(button, Str(choice.text));
}

// ---- The player

bool PetXiLianLayer::MayTouch(const PetData& pet) const {
	// The first refusal that applies gives the tip, so the order matters: a pet of quality 3 that
	// also fights is called too plain.
	const std::pair<bool, int> refusals[] = {
		{pet.Property.qualityStar < kLowestQuality, kTextTooPlain},
		{pet.IsFight(), kTextFights},
		{pet.isZhuZhan, kTextAssists},
		{m_isPending, kTextDecideFirst},
	};
	for (const auto& [applies, text] : refusals) {
		if (!applies) continue;
		Tip(text);
		return false;
	}
	return true;
}

void PetXiLianLayer::Refine() {
	if (PowerStore().sacrifice.IsDue()) return;
	if (!MainPet() || !SubPet()) return Tip(kTextChooseBoth);
	if (!m_material.IsEnough()) return Tip(kTextTooFewItems);
	// The copy is taken before the request because DealRefined releases the main pet. The redraw
	// there and both skill popups read from it until DealDecided drops it.
	m_refined = *MainPet();
	MsgDealMgr::QueryPetXiLian(PetXiLianStep::kRefine, MainPet()->pos, SubPet()->pos);
}

// Just sends the choice. The page stays pending until DealDecided, so nothing is taken back here
// if no reply comes.
void PetXiLianLayer::Decide(int button) { MsgDealMgr::QueryPetXiLianSave(PetXiLianStep::kDecide, button == kKeep); }

void PetXiLianLayer::ShowHelp() { ShowHelpLines(this, kTextHelpTitle, {28288, 28289, 28290, 28291, 28292}); }

void PetXiLianLayer::ShowOldSkill(int button) {
	const PetData* pet = m_isPending && m_refined ? &*m_refined : MainPet();
	if (pet) PetSkillPopDialog::Show(this, *pet, button - kFirstOldSkill + 1);
}

// With the level of the skill that it would replace.
void PetXiLianLayer::ShowNewSkill(int button) {
	if (!m_refined) return;
	// The new skill is put into a copy, so m_refined keeps the old one for ShowOldSkill. Button
	// 106 gives index 1 and slot 2; for the ids 124 to 126, button 105 leads to slot 2 as well.
	PetData pet = *m_refined;
	const int index = button - kFirstNewSkill, slot = SlotOfNewSkill(pet, index);
	pet.skills[slot].id = m_newSkills[index];
	PetSkillPopDialog::Show(this, pet, slot);
}

// ---- Replies

void PetXiLianLayer::DealJiChengInfo(qov_Stream& body) {
	// The first byte names the step that is answered, and the rest is read according to it. An
	// unknown step is ignored.
	switch (body.ReadByte()) {
	case PetXiLianStep::kMaterials:
		m_material.id = int(body.ReadUInt());
		m_material.have = body.ReadUInt();
		m_material.need = body.ReadUInt();
		return updateMateriNum();
	case PetXiLianStep::kRefine: return DealRefined(body);
	case PetXiLianStep::kDecide: return DealDecided();
	}
}

void PetXiLianLayer::DealRefined(qov_Stream& body) {
	body.ReadByte(); // the skills follow whatever it says
	// Comes before the loop, since it resets the new-skill slots that the loop fills.
	if (m_refined) updateZhuPetInfo(&*m_refined);
	for (int i = 0; i < kSkills; ++i) {
		// Each skill is a word followed by its name. The name is read even for skill 0, where
		// ShowSkill doesn't use it, so that the next skill is read from the right place.
		m_newSkills[i] = body.ReadWord();
		ShowSkill(kFirstNewSkill + i, m_newSkills[i], body.ReadString());
		MenuItem* slot = Item(kFirstNewSkill + i);
		// Added after ShowSkill, which removes the shine. The scale follows the slot's height: a
		// slot 90 high gets 90 / 75 = 1.2.
		AddLoop(slot, "UI/liuguang", {Middle(slot), Anchor::kCentre, 5, kShineTag}, 0.3f)->setScale(slot->size().height / 75);
	}
	// The page has to be pending before the two releases, so that a redraw they cause stops at the
	// top of updataUiInfo.
	ShowSaveChoose(true);
	ReleaseSub(); // no row keeps its seal; the skills stay on view
	ReleaseMain();
	if (Node* burst = Put(Root(), Particles::create("UI/ExplodingRing.plist"), {584, 305, Anchor::kCentre, 0, kBurstTag}))
		burst->runAction(action::sequence({action::delay(2), action::removeSelf()}));
	CountMaterial();
}

void PetXiLianLayer::DealDecided() {
	// Pending ends first here, so that redraws work again when the pets are released and the slots
	// go back to their empty look.
	ShowSaveChoose(false);
	m_refined.reset();
	ReleaseSub();
	ReleaseMain();
}
