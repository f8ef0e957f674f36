/*
 * Shows the learnable skill slots of the selected pet and leads the player from a touched slot to
 * a book that fills it or replaces its skill. The touch stores the pet and the slot in m_learner
 * and m_slot, and the later steps read these, since the selection in the list may have moved on.
 * FindBooks has to run before QueryLearnSkill: it sets m_use and fills m_books, from which the
 * list is built. A picked book ends in QueryChangePetSkill, which sends the request.
 */
#include "gameUI/pet/raise/PetSkillPage.h"
#include "control/dialogs/BasicDialogLayer.h"
#include "control/kit/Popup.h"
#include "data/Fields.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/bag/ItemRules.h"
#include "gameUI/pet/raise/PetSkillCell.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetOperations.h"

using namespace engine;

namespace {

constexpr int kFirstSlot = 100, kLastSlot = 111; // buttons; the last one only tells of the future
constexpr int kListTag = 600;
constexpr int kLowestQuality = 3;
enum {
	kTextNoBook = 17626,
	kTextLastSlot = 17627,
	kTextLearnQuestion = 17629,
	kTextRerollQuestion = 17635, // a number, a bar, and the text that it goes into
	kTextBeforeLevel = 23857,
	kTextAfterLevel = 26474,
	kTextReplace = 27527,
	kTextReplaceWith = 27528,
	kTextEmpty = 27530
};

// What opens a slot: first levels, then what these texts say.
constexpr int kOpeningLevels[] = {44, 50, 56, 62, 66, 70, 74, 78};
constexpr int kOpeningTexts[] = {27571, 27572, 27573};
constexpr int kByLevel = int(std::size(kOpeningLevels));

// The index counts from the first learnable slot. 0 to 7 give a level, so 0 starts with 44; 8 to
// 10 give a text, so 8 reads 27571; 11 lies past both tables and gives an empty string.
std::string OpeningText(int shown) {
	if (shown < kByLevel) return std::to_string(kOpeningLevels[shown]) + Str(kTextAfterLevel);
	return size_t(shown - kByLevel) < std::size(kOpeningTexts) ? Str(kOpeningTexts[shown - kByLevel]) : "";
}

}

PetSkillPage* PetSkillPage::create() { return Create<PetSkillPage>(); }

bool PetSkillPage::init() {
	static const Button<PetSkillPage> kButtons[] = {{kFirstSlot, kLastSlot, &PetSkillPage::onTouchSkillMenu}};
	SetButtons("touchSkillMenu", kButtons);
	if (!InitListPage("ccb/pet_skill.ccbi", {kListTag})) return false;
	for (const auto& label : m_Label) label->setArea({});
	LoadPetList();
	return true;
}

std::vector<int> PetSkillPage::InitSkillBookPosVec(const std::vector<PetData>& pets, int petIndex, int use, int slots) {
	// A negative index turns into a huge size_t, so the one comparison rejects it too.
	return size_t(petIndex) < pets.size() ? UsableBooks(MyBag(), pets[size_t(petIndex)], use, slots) : std::vector<int>();
}

void PetSkillPage::LoadPetList() {
	ListPets(PetsFrom(kLowestQuality), kAsGiven);
	KeepSelection();
	ShowSlots();
}

void PetSkillPage::OnTouchPetList(int row) {
	if (SelectRow(row)) ShowSlots();
}

void PetSkillPage::ShowSlots() {
	const PetData* pet = SelectedPet();
	// Without a selected pet the menu is off, and the loop draws each slot as locked with no text.
	m_skillMenu->setEnabled(pet);
	for (int shown = 0; shown < kShownSlots; ++shown) {
		MenuItem* button = Item(kFirstSlot + shown);
		Label* label = m_Label[shown];
		const int slot = kOwnSkills + shown;
		// The test for a pet comes first, so the branches for open slots may use it without asking
		// again.
		const bool isOpen = pet && slot < OpenSkillSlots(*pet);
		// Only a closed slot past the levels gets the smaller 15, for its opening text. Once open
		// it shows a skill's name in the usual size.
		label->setFontSize(isOpen || shown < kByLevel ? Style::kTextSize : 15);
		if (!isOpen) {
			SkillSlot::ShowPicture(button, SkillSlot::kLock);
			label->setText(pet ? OpeningText(shown) : "");
		} else if (const int skill = pet->skills[slot].id) {
			SkillSlot::ShowPicture(button, SkillPicture(skill));
			label->setText(SkillName(skill));
		} else {
			SkillSlot::Clear(button);
			label->setText(Str(kTextEmpty));
		}
	}
}

// ---- A slot is touched

void PetSkillPage::onTouchSkillMenu(int button) {
	const PetData* pet = SelectedPet();
	if (!pet) return;
	const int shown = button - kFirstSlot;
	m_learner = *pet;
	m_slot = kOwnSkills + shown;
	// This stands before the test for open slots, so the last button gives its tip whatever the
	// pet has opened.
	if (button == kLastSlot) return Tip(kTextLastSlot);
	if (m_slot >= OpenSkillSlots(*pet)) return Tip("[c1]" + (shown < kByLevel ? Str(kTextBeforeLevel) : "") + OpeningText(shown) + "[/c]");

	const SkillDetail& skill = pet->skills[m_slot];
	if (skill.id == 0) {
		// FindBooks itself tells the player when nothing fits, so there is no else here. The
		// question comes before the list of books; GetWantLearnSkillId therefore doesn't ask again
		// for this use.
		if (FindBooks(kBookFills)) Ask(Str(kTextLearnQuestion), {this, &PetSkillPage::QueryLearnSkill});
	} else if (PetSkillPopDialog* popup = PetSkillPopDialog::create()) {
		popup->LoadSkillData(*pet, skill.id, skill.level, m_slot);
		popup->SetCallBackFunction({this, &PetSkillPage::XiLianPetSkill});
		ShowPopup(this, popup, PetSkillPopDialog::kUsualPlace);
	}
}

void PetSkillPage::XiLianPetSkill(int option) {
	if (option == PetSkillPopDialog::kReplace && FindBooks(kBookReplaces)) QueryLearnSkill();
	if (option != PetSkillPopDialog::kReroll) return;
	Fields rule(Str(kTextRerollQuestion), '|');
	int price = 0;
	rule.Read(price);
	Ask(Format(rule.Rest(), price), {this, &PetSkillPage::QueryRandPetSkill});
}

void PetSkillPage::QueryRandPetSkill() {
	if (m_learner) MsgDealMgr::QueryPetRandSkill(m_learner.Pos(), m_slot);
}

// ---- Books

bool PetSkillPage::FindBooks(BookUse use) {
	const PetData* pet = m_learner.Get();
	if (!pet) return false;
	m_use = use;
	// Books found for an earlier slot or use must not stay in the list.
	m_books.clear();
	// Keyed by the slot in the bag, because the request names that slot. Two copies of one book in
	// different slots make two entries. The id is kept for the comparison just before sending.
	for (int slot : UsableBooks(MyBag(), *pet, use, OpenSkillSlots(*pet))) m_books[slot] = MyBag()[size_t(slot)].m_id;
	if (m_books.empty()) Tip(kTextNoBook);
	return !m_books.empty();
}

void PetSkillPage::QueryLearnSkill() {
	BasicDialogLayer* frame = BasicDialogLayer::create();
	if (!frame) return;
	frame->SetBkgSize({606, 410});
	ShowPopup(this, frame, {282, 40});
	// A pick closes the list through this reference. It is weak, so the player may have closed the
	// frame already.
	m_bookList = frame;

	ScrollViewCell* list = ScrollViewCell::createCellList({584, 340}, ListRow::kPet, ScrollViewCell::kPick);
	list->SetCallBack(Callback<int, int>(this, &PetSkillPage::GetWantLearnSkillId));
	list->setPriority(frame->priority() - 1);
	list->setPosition(10, 350);
	frame->addChild(list);
	// The map is ordered by its key, so the rows follow the order of the bag.
	for (const auto& [bagSlot, book] : m_books) {
		const int skill = DataConsts::GetPetSkillIdByBookId(book);
		// A book whose skill has no name gets no row.
		PetSkillCell* row = SkillName(skill).empty() ? nullptr : PetSkillCell::create();
		if (!row) continue;
		row->ShowSkill(skill);
		// The list's pick and the row's button both end in GetWantLearnSkillId, which takes the
		// second number as a slot of the bag. The button passes the row's z there, so that z has
		// to be bagSlot.
		row->SetCallBackFunction({this, &PetSkillPage::GetWantLearnSkillId});
		list->AddPetLearnSkillCell(row, bagSlot);
	}
}

void PetSkillPage::GetWantLearnSkillId(int, int bagSlot) {
	// The list goes first, so it is closed even when the pet can no longer be found.
	if (m_bookList) m_bookList->removeFromParent();
	m_bagSlot = bagSlot;
	const PetData* pet = m_learner.Get();
	if (!pet) return;
	if (m_use == kBookFills) return QueryChangePetSkill();
	// Replacing loses the known skill, so the question names both. If the known one has no name,
	// nothing is asked and nothing is sent.
	const std::string known = SkillName(pet->skills[m_slot].id), taught = SkillName(DataConsts::GetPetSkillIdByBookId(m_books[bagSlot]));
	if (!known.empty()) Ask(Str(kTextReplace) + known + Str(kTextReplaceWith) + taught, {this, &PetSkillPage::QueryChangePetSkill});
}

// The bag may have been sorted meanwhile: the book counts only while its slot holds it.
void PetSkillPage::QueryChangePetSkill() {
	// A question may have stood open since the touch, so the pet is looked up once more.
	if (m_learner && SeenItem{m_bagSlot, m_books[m_bagSlot]}.Take(1)) MsgDealMgr::QueryPetSkillStudy(m_learner.Pos(), m_bagSlot, m_slot);
}
