/*
 * Ties a layout to its page: named nodes fill the page's widgets, and a pressed button runs the
 * row of a table that holds its tag. Widgets list themselves when constructed and tables are added
 * before Load, so both are ready when the reader asks the parent for members and handlers.
 * ReportMissing later logs what found no match.
 */
#include "control/LayoutPage.h"
#include "control/Page.h"
#include "control/kit/AnyButton.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/Node.h"
#include "shell/helpers/FileCacheMgr.h"
#include "shell/helpers/SystemHelper.h"
#include <cstring>

// ---- Widgets

WidgetBase::WidgetBase(LayoutPage* page, const char* name, int number) : m_name(name), m_number(number) {
	// Each widget goes in at the head, so the list runs against the order of construction. Without
	// a page it is in no list, and assignMember can't fill it.
	if (page) m_next = std::exchange(page->m_widgets, this);
}

bool WidgetBase::IsNamed(const char* name) const {
	const size_t length = std::strlen(m_name);
	if (std::strncmp(name, m_name, length) != 0) return false;
	// With the name btn and the number 3 only btn3 fits; with the number 0 only btn itself.
	return m_number ? name + length == std::to_string(m_number) : !name[length];
}

bool LayoutPage::assignMember(const std::string& name, engine::Node* node) {
	for (WidgetBase* widget = m_widgets; widget; widget = widget->m_next)
		if (widget->IsNamed(name.c_str())) {
			// A node of the wrong kind leaves the widget empty, yet the name counts as found.
			widget->m_isInLayout = Check(widget->Fits(node));
			widget->m_node = widget->m_isInLayout ? node : nullptr;
			return true;
		}
	return false;
}

// ---- Buttons

void LayoutPage::AddButtons(const ButtonTable& table) {
	// HandlerOf has press functions for tables 0 to 3 only, so a fifth is left out.
	if (Check(m_buttons.size() < kMostTables)) m_buttons.push_back(table);
}

int LayoutPage::FindButtons(const std::string& selector) {
	for (size_t i = 0; i < m_buttons.size(); ++i)
		if (selector == m_buttons[i].selector || std::string_view(m_buttons[i].selector) == kAnySelector) {
			m_buttons[i].isNamed = true;
			return int(i);
		}
	return -1;
}

void LayoutPage::PressButton(int table, engine::Node* sender) {
	if (!sender || size_t(table) >= m_buttons.size()) return;
	const ButtonTable& buttons = m_buttons[size_t(table)];
	if (buttons.clicks && sender->tag() != buttons.closes) PlayClick();
	buttons.press(this, buttons.rows, buttons.count, sender->tag());
}

// ---- Layouts

engine::Node* LayoutPage::Load(const std::string& layout, engine::Node* parent, const std::string& font, int tag, int z, bool clickAnimation, bool labelMode) {
	if (!Check(parent)) return nullptr;
	LogInfo("ccbiFile------------------>%s", layout.c_str());
	m_layout = layout;
	m_reader = engine::LayoutReader::create();
	// A parent that is no LayoutOwner becomes null here, so no page is asked for members or
	// handlers.
	engine::Node* root = m_reader->read(FileCacheMgr::GetInstance()->GetFileData(layout)->bytes(), dynamic_cast<engine::LayoutOwner*>(parent), engine::director().windowSize());
	if (!root) {
		m_reader = nullptr;
		return nullptr;
	}
	if (!font.empty() && labelMode) SystemHelper::RecursiveSetLabel(root, font);
	if (!font.empty() && !labelMode) SystemHelper::RecursiveSetFontName(root, font);
	if (clickAnimation) SystemHelper::RecursiveSetMenuClickAnimate(root);
	parent->addChild(root, z, tag);
	return root;
}

void LayoutPage::ReportMissing(int tag) const { LogError("%s has nothing with the tag %d", m_layout.c_str(), tag); }

void LayoutPage::ReportMissing() const {
	// A widget whose node didn't fit is logged like one that was never named.
	for (const WidgetBase* widget = m_widgets; widget; widget = widget->m_next)
		if (!*widget) LogError("%s has no %s%s", m_layout.c_str(), widget->m_name, widget->m_number ? std::to_string(widget->m_number).c_str() : "");
	for (const ButtonTable& buttons : m_buttons)
		if (!buttons.isNamed) LogError("%s names no %s", m_layout.c_str(), buttons.selector);
}
