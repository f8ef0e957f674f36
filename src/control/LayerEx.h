#pragma once
#include "control/Widget.h"
#include "engine/Layer.h"
#include "engine/LayoutReader.h"
#include <string>
#include <vector>

class RadioButtonConsole;

// What happens when a button is pressed: by its tag, or by a range of tags. Every function gets the tag.
template <class Page> struct Button {
	Button(int tag, void (Page::*press)(int)) : first(tag), last(tag), press(press) {}
	Button(int first, int last, void (Page::*press)(int)) : first(first), last(last), press(press) {}
	int first, last;
	void (Page::*press)(int tag);
};

// How a window stands on the screen. What most do is the default.
struct WindowLook {
	int priority = -130;
	bool dims = true; // darkens what lies below
	bool centred = true;
	bool labelMode = true; // texts get the game's sizes and colours, not only its font
	int tag = 0, z = 0; // of the layout's root
};

// The base of every window, page and dialog. A page declares its widgets (Widget.h), hands over its buttons and opens its layout:
//
//   static const Button<PetEvoPage> kButtons[] = {
//       {101, &PetEvoPage::DealEvoPet},
//       {103, 106, &PetEvoPage::AddSinglePet},
//   };
//   bool PetEvoPage::init() {
//       SetButtons("touchjinhuaMenu", kButtons);
//       return InitWindow("ccb/chongwu_jinhua.ccbi");
//   }
class LayerEx : public engine::Layer, public engine::LayoutOwner { // tolua_export
public:
	static LayerEx* create(); // tolua_export

	// The layout's root, added to the parent, or null. The parent is asked for handlers and members.
	engine::Node* LoadCCBI(const std::string& file, engine::Node* parent, const std::string& font, int tag, int z, bool clickAnimation, bool labelMode); // tolua_export
	void showInTheMiddle(engine::Node* node); // tolua_export
	engine::Point getCCBIOffset() const; // tolua_export
	engine::Point calPosToUIByOffset(engine::Point designPoint) const; // tolua_export
	void adaptPosToUIByOffset(engine::Node* node, engine::Point designPoint); // tolua_export
	void resetUIByBasicLayerAndBtnsInVec(engine::Node* root, RadioButtonConsole* tabs, const std::vector<std::string>& names, const std::vector<engine::Node*>& pictures);
	engine::LayoutReader* getReader() const { return m_reader; } // tolua_export

	// The page's menus and edit boxes are asked just before the page itself; so is what FollowPriority names.
	void setPriority(int priority) override; // tolua_export
	void exit() override;
	void enter() override;

protected:
	// Touches on, dimmed, layout, centred, priority. False when the layout is missing.
	bool InitWindow(const std::string& layout, const WindowLook& look = {});
	// The layout alone, as a child of this page; its root or null.
	engine::Node* LoadLayout(const std::string& layout, const WindowLook& look = {});
	engine::Node* Root() const { return m_root; } // of the first layout

	// One table for each selector that the layout names, before the layout is loaded. The table must last.
	template <class Page, size_t Count> void SetButtons(const char* selector, const Button<Page> (&buttons)[Count]) {
		AddButtons({selector, buttons, Count, [](LayerEx* page, const void* table, size_t count, int tag) {
						const auto* row = static_cast<const Button<Page>*>(table);
						for (const auto* end = row + count; row != end; ++row)
							if (tag >= row->first && tag <= row->last) {
								(static_cast<Page*>(page)->*row->press)(tag);
								return true;
							}
						return false;
					}});
	}

	// Lists and tab bars that the page makes itself: they get the page's priority less `ahead`, now and later.
	void FollowPriority(engine::Node* control, int ahead = 1);
	void CloseWindow(); // with the sound of closing
	void ReplaceChild(engine::Node* node, int z, int tag); // in place of the child with that tag; null only removes

	bool touchBegan(const engine::Touch&) override { return true; } // a window lets nothing through

private:
	friend class WidgetBase;
	struct ButtonTable {
		const char* selector;
		const void* rows;
		size_t count;
		bool (*press)(LayerEx* page, const void* rows, size_t count, int tag);
	};
	struct Follower {
		engine::WeakPtr<engine::Node> control;
		int ahead;
	};

	engine::Callback<engine::Node*> buttonHandler(const std::string& selector) override;
	bool assignMember(const std::string& name, engine::Node* node) override;
	void AddButtons(const ButtonTable& table);
	template <int Table> void PressButton(engine::Node* sender);

	engine::RefPtr<engine::LayoutReader> m_reader;
	engine::RefPtr<engine::Node> m_root;
	WidgetBase* m_widgets = nullptr;
	std::vector<ButtonTable> m_buttons;
	std::vector<Follower> m_followers;
	bool m_checked = false;
}; // tolua_export
