#pragma once
#include "control/LayerEx.h"
#include "control/kit/Level.h"
#include "control/widgets/RadioButtonConsole.h"

// A tab of a window. A row without a title is a page that only other screens open; such rows stand last.
struct Tab {
	static constexpr int kTag = -2;
	int title;
	LayerEx* (*make)(); // PageOf<PetEvoPage>; null: what opens there is the window's own matter (MakePage)
	Gate gate = {};
	bool (*isThere)() = nullptr; // asked once; false hides the tab
	int tag = kTag; // child tag, under which other screens find the page

	// What few tabs need: Tab{kTextEvolve, PageOf<PetEvoPage>}.Under(-3).StepsGuide()
	Tab Under(int childTag) const { return With(&Tab::tag, childTag); }
	Tab Ahead(int by) const { return With(&Tab::ahead, std::optional<int>(by)); } // in place of the look's pageAhead
	Tab StepsGuide() const { return With(&Tab::stepsGuide, true); } // whenever its page is shown

	std::optional<int> ahead = {};
	bool stepsGuide = false;

private:
	template <class T> Tab With(T Tab::*member, T value) const {
		Tab changed = *this;
		changed.*member = value;
		return changed;
	}
};
template <class Page> LayerEx* PageOf() { return Page::create(); }

struct TabLook {
	static constexpr int kOwnPriority = -1000; // as pageAhead: a page keeps the priority that it gave itself
	// Which tabs are a step of a running tutorial.
	enum Guide {
		kNoTab,
		kOpenedTabs,
		kAllTabs // also those that are refused
	};

	int priority = -130;
	int rootTag = -3, barTag = -4; // of the frame and, in it, of the tab bar
	int pageZ = 1;
	int pageAhead = 0; // the page's priority is the window's less this
	bool repeats = false; // touching the open tab opens it again
	engine::Size tabSize{120, 55};
	int frameAhead = 1; // of the tab bar and the close button, likewise
	Guide guide = kNoTab;
	bool closeStepsGuide = false;
	bool gatesCalls = true; // false: SelPageByIndex shows any page, and only RadioCallBack asks the gates
	std::optional<int> closeTag = {}; // without one, every button of the frame closes
};

// The common window: a frame with a row of tabs, one page at a time and a close button. Pages count from the left.
//
//   bool BagLayer::init() {
//       static const Tab kTabs[] = {
//           {kTextItems, PageOf<HeroBagPage>},
//           {kTextFootprints, PageOf<FootBagPage>, {kTextTooLow, 30}},
//       };
//       return InitTabs(kTextBag, kTabs);
//   }
class TabWindow : public LayerEx { // tolua_export
public:
	// As if the player had touched the tab: its gate counts, unless the look says otherwise.
	void SelPageByIndex(int page); // tolua_export
	void RadioCallBack(int reported); // tolua_export
	int GetSelectedPage() const { return m_page; } // tolua_export
	template <class T = LayerEx> T* OpenPage() const { return dynamic_cast<T*>(m_open.get()); } // null also when it is another one

protected:
	template <size_t Count> bool InitTabs(int title, const Tab (&tabs)[Count], const TabLook& look = {}) { return InitTabs(title, tabs, int(Count), look); }
	bool InitTabs(int title, const Tab* tabs, int count, const TabLook& look); // the table must last
	RadioButtonConsole* TabBar() const { return m_bar; }
	virtual void ShowPage(int page); // whatever its gate says; every way to a page ends here
	void CountAsOpen(int page) { m_page = page; } // for MayOpen: that tab gets selected, and the page on show stays

	virtual bool MayOpen(int page); // who refuses says why
	virtual LayerEx* MakePage(int page);
	virtual void PageShown(int /*page*/) {} // it is in the window now, with its priority: the time to fill it
	void CloseWindow() override;

private:
	void SelectTab();
	void PressInFrame(int tag);
	const Tab* Find(int page) const { return page >= 0 && page < m_count ? m_tabs + page : nullptr; }

	WIDGET(Label, text_title);
	WIDGET(Menu, m_layerMenu);
	const Tab* m_tabs = nullptr;
	int m_count = 0;
	int m_page = -1; // none yet
	TabLook m_look;
	engine::RefPtr<RadioButtonConsole> m_bar;
	engine::WeakPtr<LayerEx> m_open;
}; // tolua_export
