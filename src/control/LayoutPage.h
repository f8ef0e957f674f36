#pragma once
#include "control/Widget.h"
#include "engine/LayoutReader.h"
#include <string>
#include <vector>

// What happens when a button is pressed: by its tag, or by a range of tags. The function gets the tag, or nothing.
template <class Page> struct Button {
	Button(int tag, void (Page::*press)(int)) : Button(tag, tag, press) {}
	Button(int tag, void (Page::*press)()) : Button(tag, tag, press) {}
	Button(int first, int last, void (Page::*press)(int)) : first(first), last(last), press(press) {}
	Button(int first, int last, void (Page::*press)()) : first(first), last(last), pressPlain(press) {}
	int first, last;
	void (Page::*press)(int tag) = nullptr;
	void (Page::*pressPlain)() = nullptr;
};

// The part of a page (LayerEx) or of a table's cell (BaseTableViewCell) that knows its layout: widgets, buttons, reader.
class LayoutPage : public engine::LayoutOwner {
public:
	LayoutPage(const LayoutPage&) = delete;
	LayoutPage& operator=(const LayoutPage&) = delete;

protected:
	LayoutPage() = default;
	~LayoutPage() = default;

	// One table for each selector that the layout names, before the layout is loaded. The table must last.
	template <class Page, size_t Count> void SetButtons(const char* selector, const Button<Page> (&buttons)[Count]) {
		AddButtons({selector, buttons, Count, [](LayoutPage* page, const void* table, size_t count, int tag) {
						const auto* row = static_cast<const Button<Page>*>(table);
						auto* self = static_cast<Page*>(page);
						for (const auto* end = row + count; row != end; ++row)
							if (tag >= row->first && tag <= row->last) return row->press ? (self->*row->press)(tag) : (self->*row->pressPlain)();
					}});
	}

	// The same with the sound of a click, but for the button that closes the page with a sound of its own.
	template <class Page, size_t Count> void SetClickingButtons(const char* selector, const Button<Page> (&buttons)[Count], int closes = 100) {
		SetButtons(selector, buttons);
		m_buttons.back().clicks = true;
		m_buttons.back().closes = closes;
	}

	// The layout's root, added to the parent, or null. The parent is asked for handlers and members.
	engine::Node* Load(const std::string& layout, engine::Node* parent, const std::string& font, int tag, int z, bool clickAnimation, bool labelMode);
	void ReportMissing() const; // what the page names and its layouts lack
	void ReportMissing(int tag) const;

	void PressButton(engine::Node* sender) { PressButton(0, sender); } // for scripts: what the first table says of its tag
	// For buttonHandler; `self` is this object as its own class.
	template <class Self> engine::Callback<engine::Node*> HandlerOf(Self* self, const std::string& selector) {
		static void (LayoutPage::*const kPress[kMostTables])(engine::Node*) = {&LayoutPage::Press<0>, &LayoutPage::Press<1>, &LayoutPage::Press<2>, &LayoutPage::Press<3>};
		const int table = FindButtons(selector);
		return table < 0 ? engine::Callback<engine::Node*>() : engine::Callback<engine::Node*>(self, kPress[table]);
	}
	bool assignMember(const std::string& name, engine::Node* node) override;

	engine::RefPtr<engine::LayoutReader> m_reader;

private:
	friend class WidgetBase;
	static constexpr int kMostTables = 4;
	struct ButtonTable {
		const char* selector;
		const void* rows;
		size_t count;
		void (*press)(LayoutPage* page, const void* rows, size_t count, int tag);
		bool isNamed = false; // by a layout
		bool clicks = false;
		int closes = engine::kNoTag;
	};
	void AddButtons(const ButtonTable& table);
	int FindButtons(const std::string& selector);
	void PressButton(int table, engine::Node* sender);
	template <int Table> void Press(engine::Node* sender) { PressButton(Table, sender); }

	WidgetBase* m_widgets = nullptr;
	std::vector<ButtonTable> m_buttons;
	std::string m_layout; // the last one, for the log
};
