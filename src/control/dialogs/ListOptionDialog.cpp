/*
 * Lays out options as a grid of cells and reports the index of the one on which the finger is
 * lifted. init stores a rectangle per option in the node's own coordinates; OptionAt searches
 * these for each touch, and ShowTouched moves a single highlight to the cell found. The stored
 * order is that of the options, so an index means the same in both. The popup closes itself after
 * a tap, whether or not something was chosen.
 */
#include "control/dialogs/ListOptionDialog.h"
#include "control/Style.h"
#include "data/Texts.h"
#include "engine/Label.h"
#include "engine/NineSlice.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kPriority = -135;
constexpr int kPanelZ = 2, kTextZ = 3;
constexpr Color kOptionColor = Style::kPale;
constexpr const char* kPanel = "cm_pop_layer_back.qelp";

}

ListOptionDialog* ListOptionDialog::spriteWithData(const std::vector<std::string>& options, int columns, int fontSize, Size cell) {
	return Create<ListOptionDialog>(options, columns, fontSize, cell);
}

bool ListOptionDialog::init(const std::vector<std::string>& options, int columns, int fontSize, Size cell) {
	if (!Node::init()) return false;
	frames().addSheet("ccb_res/share.plist", "ccb_res/share.qelp");
	// Keeps the divisions below from dividing by zero.
	columns = std::max(columns, 1);
	// Rounds up, so a last row that isn't full counts: 7 options in 3 columns make 3 rows.
	const int rows = (int(options.size()) + columns - 1) / columns;
	if (NineSlice* panel = NineSlice::create(kPanel)) {
		panel->setContentSize({float(int(float(columns) * cell.width)), float(int(float(rows) * cell.height))});
		// The node's origin is the panel's upper left corner, so rows go down into negative y.
		panel->setAnchor({0, 1});
		addChild(panel, kPanelZ);
	}
	const int width = int(cell.width), height = int(cell.height);
	for (int i = 0; i < int(options.size()); ++i) {
		// With 3 columns and cells of 100 by 40, option 4 is in column 1 of row 1, and its middle
		// is at 150, -60.
		const Point middle{float(int(cell.width / 2) + i % columns * width), float(int(-cell.height / 2) - i / columns * height)};
		Label* label = Label::create(options[size_t(i)], GetGlobalFontName(), float(fontSize));
		label->setColor(kOptionColor);
		label->setPosition(middle);
		addChild(label, kTextZ);
		// Kept from the lower left corner, 100, -80 in that example, which is also where the
		// highlight is put.
		m_options.push_back({middle - Point{cell.width / 2, cell.height / 2}, cell});
	}
	m_light = NineSlice::create(kPanel);
	if (m_light) {
		m_light->setContentSize({cell.width, cell.height + 3});
		m_light->setAnchor({0, 0});
		addChild(m_light, kPanelZ);
	}
	ShowTouched(-1);
	setPriority(kPriority);
	setCoversBelow(true);
	setTouchEnabled(true);
	return true;
}

void ListOptionDialog::setScriptTapCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<ListOptionDialog*>(dialog)) m_chosen = handler;
}

int ListOptionDialog::OptionAt(const Touch& touch) const {
	// The rectangles are relative to this node, so the touch has to be converted before it is
	// compared.
	const Point point = toNode(touch.location);
	const auto at = std::find_if(m_options.begin(), m_options.end(), [&](const Rect& option) { return option.contains(point); });
	return at == m_options.end() ? -1 : int(at - m_options.begin());
}

void ListOptionDialog::ShowTouched(int option) {
	if (!m_light) return;
	m_light->setVisible(option >= 0);
	if (option >= 0) m_light->setPosition(m_options[size_t(option)].origin());
}

bool ListOptionDialog::touchBegan(const Touch& touch) {
	const int option = OptionAt(touch);
	ShowTouched(option);
	if (option < 0) removeFromParent(); // now, not on release: who taps beside it has seen what it uncovers
	return true;
}

void ListOptionDialog::touchMoved(const Touch& touch) { ShowTouched(OptionAt(touch)); }

void ListOptionDialog::touchEnded(const Touch& touch) {
	// Where the finger is lifted counts, not where it came down: it may slide to another option,
	// or off the panel to choose nothing.
	const int option = OptionAt(touch);
	ShowTouched(-1);
	// Runs while the dialog is still in place; it is removed only afterwards.
	if (option >= 0) m_chosen(option);
	removeFromParent();
}
