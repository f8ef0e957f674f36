/*
 * Lists pets and, below them, items in a popup and reports the one picked to the caller. Show
 * fills the popup through reLoadData, and FillRow builds each row when the list asks for it. Rows
 * are numbered through both lists, so the row handlers subtract the number of pets to find an
 * item. An item is reported at once, while a pet waits in m_waiting and may need a confirmation
 * before callBack reports it.
 */
#include "gameUI/pet/raise/PopPetDialog.h"
#include "control/kit/Items.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Money.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "gameUI/pet/window/PetInfoCell.h"
#include "gameUI/pet/window/PetLook.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kTextNobodyToPick = 17619,
	kTextBeforeQuality = 17800,
	kTextAfterQuality = 17801
};
constexpr int kFrame = 11, kListTag = 111;
constexpr Size kRow{210, 95};
constexpr int kValuableQuality = 3;

void FillItemRow(Node* cell, int item) {
	AddPanel(cell, "bg_1.qelp", kRow, {0, 0, Anchor::kTopLeft});
	Sprite* frame = AddPicture(cell, "wupingkuang.qelp", {45, -kRow.height / 2, Anchor::kCentre, 10});
	AddPicture(frame, ItemPicture(item), Middle(frame));
	Label* name = AddLabel(frame, ItemName(item), {86, 69, Anchor::kTopLeft});
	name->setArea({90, 60});
	name->setAlign(Align::Center);
}

}

PopPetDialog* PopPetDialog::create() { return Create<PopPetDialog>(); }

bool PopPetDialog::init() {
	// The range takes in every button number, so whatever is tapped in this menu closes the popup.
	static const Button<PopPetDialog> kButtons[] = {{INT_MIN, INT_MAX, &PopPetDialog::removeSelf}};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/tishiScreen9_960.ccbi", {-132, false, WindowLook::kNothing})) return false;
	Child<Node>(kFrame)->setColor(Style::kWhite);
	m_list = ObjScrollView::spriteWithSize({211, 361});
	m_list->setFlashStaySelEffect(false);
	m_list->setCallBack({this, &PopPetDialog::petSelectCallBack});
	m_list->setDelayCreator({this, &PopPetDialog::FillRow});
	m_list->setPosition(8, 372);
	addChild(m_list, 1, kListTag);
	FollowPriority(m_list);
	return true;
}

PopPetDialog* PopPetDialog::Show(Node* page, const std::vector<PetData>& pets, const std::vector<int>& items, const Picked& picked) {
	static const std::vector<int> kPetSources = {From::kPetDungeons, From::kPetDraw};
	// With nothing to pick, the player is told where to get pets and the caller gets null.
	if (pets.empty() && items.empty()) {
		ShowWhereToGet(kTextNobodyToPick, kPetSources);
		return nullptr;
	}
	PopPetDialog* popup = create();
	if (!popup) return nullptr;
	popup->setCallBack(picked);
	popup->reLoadData(pets, items);
	ShowPopup(page, popup, {364, 83});
	return popup;
}

void PopPetDialog::reLoadData(const std::vector<PetData>& pets, const std::vector<int>& items) {
	// The pets are shown in reverse, and m_owned is built from the reversed list so that one index
	// fits both. Of three pets, row 0 is the last one passed in, and row 3 is the first item.
	m_pets.assign(pets.rbegin(), pets.rend());
	m_owned.assign(m_pets.begin(), m_pets.end());
	m_items = items;
	m_waiting = {};
	m_list->ClearAll();
	AddLazyRows(m_list, pets.size() + items.size(), kRow);
}

void PopPetDialog::FillRow(ObjScrollCell* cell, int row) {
	// A negative row becomes a huge index and fails the range check.
	const size_t index = size_t(row);
	if (!cell || index >= m_pets.size() + m_items.size()) return;
	cell->SetDelay(false);
	if (index >= m_pets.size()) return FillItemRow(cell, m_items[index - m_pets.size()]);
	if (PetInfoCell* pet = Put(cell, PetInfoCell::create(false), {0, -kRow.height, Anchor::kBottomLeft})) pet->ReloadData(m_pets[index], false, true, false, true);
}

void PopPetDialog::petSelectCallBack(int row) {
	GuideStep();
	const size_t index = size_t(row);
	if (!m_picked) return;
	if (index >= m_pets.size()) {
		m_picked(m_items[index - m_pets.size()], PetData());
		return removeSelf();
	}
	m_waiting = m_owned[index];
	const int quality = m_pets[index].Property.qualityStar;
	// Quality 2 and below is reported without a question; from 3 on the player is asked, provided
	// that m_asksFirst is set.
	if (!m_asksFirst || quality < kValuableQuality) return callBack(nullptr);
	Ask(Str(kTextBeforeQuality) + PetColorName(quality) + Str(kTextAfterQuality), {this, &PopPetDialog::callBack});
}

void PopPetDialog::callBack(Node*) {
	// The pet is looked up again because time may have passed over the question. If it isn't
	// found, the popup closes without reporting anything.
	if (const PetData* pet = m_waiting.Get()) m_picked(kPet, *pet);
	removeSelf();
}
