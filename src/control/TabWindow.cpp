/*
 * A window with a row of tabs and one page at a time. A touch reaches RadioCallBack, which asks
 * MayOpen and goes on to ShowPage; that one records the page, removes the old one and gets the new
 * one from MakePage. InitTabs has to succeed first, because the other methods use the bar without
 * a check.
 */
#include "control/TabWindow.h"
#include "data/Texts.h"
#include "shell/link/PageRequests.h"
#include <climits>

using namespace engine;

constexpr float kTabSpacing = 168;

bool TabWindow::InitTabs(int title, const Tab* tabs, int count, const TabLook& look) {
	static const Button<TabWindow> kButtons[] = {{INT_MIN, INT_MAX, &TabWindow::PressInFrame}};
	SetButtons("touchLayerMenu", kButtons);
	WindowLook window;
	window.priority = look.priority;
	window.tag = look.rootTag;
	if (!InitWindow("ccb/basicLayer.ccbi", window)) return false;
	m_tabs = tabs;
	m_count = count;
	m_look = look;
	text_title->setText(Str(title));
	text_title->setFontSize(Style::kTitleSize);
	text_title->setColor(Style::kText);

	std::vector<std::string> names;
	// Stops at the first row without a title, so a tab's index in the bar is also its row in the
	// table.
	for (int i = 0; i < count && tabs[i].title; ++i) names.push_back(Str(tabs[i].title));
	m_bar = RadioButtonConsole::spriteWithFileName(1, "UI/Button_nor.qelp", "UI/Button_sel.qelp", look.tabSize, int(names.size()), kTabSpacing);
	m_bar->setCallBack({this, &TabWindow::RadioCallBack});
	m_bar->setRepeatClickItem(look.repeats);
	Root()->addChild(m_bar, 1, look.barTag);
	FollowPriority(m_bar, look.frameAhead);
	FollowPriority(m_layerMenu, look.frameAhead);
	resetUIByBasicLayerAndBtnsInVec(Root(), m_bar, names, {});
	for (int i = 0; i < m_bar->count(); ++i)
		if (tabs[i].isThere && !tabs[i].isThere()) {
			m_bar->setVisibleRadioBtnByIndex(i);
			m_bar->addDisableRadioBtnByIndex(i);
		}
	return true;
}

void TabWindow::SelPageByIndex(int page) {
	if (m_look.gatesCalls)
		RadioCallBack(m_bar->count() - 1 - page);
	else
		ShowPage(page);
}

void TabWindow::RadioCallBack(int reported) {
	// The bar counts from the other end: of 4 tabs, reported 3 is page 0. SelPageByIndex turns its
	// page round the same way, so the two cancel out, even for a page beyond the bar.
	const int page = m_bar->count() - 1 - reported;
	if (m_look.guide == TabLook::kAllTabs) GuideStep();
	// On refusal the selection goes back to the tab of m_page.
	if (!MayOpen(page)) return SelectTab();
	if (m_look.guide == TabLook::kOpenedTabs) GuideStep();
	ShowPage(page);
}

// A page without a tab of its own selects the first tab.
void TabWindow::SelectTab() { m_bar->setSelectIdx(m_page < m_bar->count() ? m_page : 0); }

bool TabWindow::MayOpen(int page) {
	const Tab* tab = Find(page);
	return !tab || Passes(tab->gate);
}

void TabWindow::ShowPage(int page) {
	static const Tab kNoTab{0, nullptr};
	const Tab& tab = Find(page) ? *Find(page) : kNoTab;
	m_page = page;
	SelectTab();
	if (m_open) m_open->removeFromParent();
	// Also clears a page under a row's tag that m_open doesn't point to.
	for (int i = 0; i < m_count; ++i) removeChildByTag(m_tabs[i].tag);
	if (tab.stepsGuide) GuideStep();
	// Spans MakePage and PageShown, then goes to the page, or to the window when no page was made.
	PageRequests requests;
	LayerEx* made = MakePage(page);
	m_open = made;
	if (!made) return requests.BelongTo(this); // the answer makes it
	addChild(made, m_look.pageZ, tab.tag);
	const int ahead = tab.ahead.value_or(m_look.pageAhead);
	if (ahead != TabLook::kOwnPriority) FollowPriority(made, ahead);
	PageShown(page);
	requests.BelongTo(made);
}

LayerEx* TabWindow::MakePage(int page) {
	const Tab* tab = Find(page);
	return tab && tab->make ? tab->make() : nullptr;
}

void TabWindow::PressInFrame(int tag) {
	// Without a closeTag the tag is compared with itself, so any button closes.
	if (tag == m_look.closeTag.value_or(tag)) CloseWindow();
}

void TabWindow::CloseWindow() {
	if (m_look.closeStepsGuide) GuideStep();
	LayerEx::CloseWindow();
}
