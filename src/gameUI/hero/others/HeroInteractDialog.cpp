/*
 * A popup menu whose rows are filled by InitShow and whose taps end in Choose, which works out the
 * row, tells the native and the script callback, and removes the dialog. The player and the
 * callbacks should be set before a tap, since Choose passes on whatever is stored then.
 */
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "engine/NineSlice.h"
#include <climits>

using namespace engine;

namespace {

constexpr int kFirstRow = 101, kRows = 8;
constexpr int kPaperTag = 1;
constexpr float kWidth = 200, kRowHeight = 58, kBorder = 18;

}

HeroInteractDialog* HeroInteractDialog::create() { return Create<HeroInteractDialog>(); }

bool HeroInteractDialog::init() {
	static const Button<HeroInteractDialog> kButtons[] = {{INT_MIN, INT_MAX, &HeroInteractDialog::Choose}};
	SetButtons("touchanjianMenu", kButtons);
	return InitWindow("ccb/tishiScreen10.ccbi", {-131, false, WindowLook::kNothing});
}

void HeroInteractDialog::InitShow(const std::vector<std::string>& texts) {
	const int count = int(texts.size());
	for (int row = 0; row < kRows; ++row) {
		if (row < count) m_labels[row]->setText(texts[size_t(row)]);
		m_labels[row]->setVisible(row < count);
		Item(kFirstRow + row)->setVisible(row < count);
	}
	// The paper grows with the rows: three give a height of 58 * 3 + 18 = 192. Texts beyond the
	// eighth are not shown, and the paper then keeps its size.
	if (count <= kRows) Child<NineSlice>(kPaperTag)->setContentSize({kWidth, kRowHeight * float(count) + kBorder});
}

void HeroInteractDialog::setEnableByVec(const std::vector<int>& enabled) {
	for (size_t row = 0; row < enabled.size(); ++row)
		if (MenuItem* button = m_anjianMenu->item(kFirstRow + int(row))) button->setEnabled(enabled[row] == 1);
}

void HeroInteractDialog::setScriptTapCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<HeroInteractDialog*>(dialog)) m_scriptChosen = handler;
}

void HeroInteractDialog::touchMenuCallBack(Node* button) {
	if (button) Choose(button->tag());
}

void HeroInteractDialog::Choose(int tag) {
	// After adjustIdx(103, 1), tag 102 reports row 1 and tag 103 reports row 3. By default nothing
	// shifts.
	const int row = tag - kFirstRow + (tag >= m_shiftFrom ? m_shift : 0);
	m_chosen(row, m_player);
	m_scriptChosen(row, &m_player);
	// Last, because the callbacks are members and are handed m_player itself, which must still
	// exist while they run.
	removeFromParent();
}

bool HeroInteractDialog::touchBegan(const Touch&) {
	CloseWindow();
	return true;
}
