#pragma once
#include "control/LayoutPage.h"
#include "control/Page.h"
#include "engine/Label.h" // nearly every window names labels, menus and sprites
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include <optional>

namespace engine {
class EditBox;
class EditBoxDelegate;
class MenuItem;
}
struct InputLook;
class ObjScrollView;
class RadioButtonConsole;

// How a window stands on the screen. What most do is the default.
struct WindowLook {
	enum Centre {
		kNothing,
		kLayout, // what else the page holds stands on the whole window (calPosToUIByOffset)
		kPage // all of it moves; such a page doesn't darken the screen
	};

	int priority = -130;
	bool dims = true; // darkens what lies below
	Centre centre = kLayout;
	bool labelMode = true; // texts get the game's sizes and colours, not only its font
	int tag = 0, z = 0; // of the layout's root
};

// The base of every window, page and dialog. A page declares its widgets (Widget.h), hands over its buttons and opens its layout:
//
//   bool PetEvoPage::init() {
//       static const Button<PetEvoPage> kButtons[] = {
//           {100, &PetEvoPage::CloseWindow},
//           {101, &PetEvoPage::DealEvoPet},
//           {103, 106, &PetEvoPage::AddSinglePet},
//       };
//       SetButtons("touchjinhuaMenu", kButtons);
//       return InitWindow("ccb/chongwu_jinhua.ccbi");
//   }
//
// What every page says stands in Page.h. A window with tabs is a TabWindow.
class LayerEx : public engine::Layer, public LayoutPage { // tolua_export
public:
	static LayerEx* create(); // tolua_export

	// The layout's root, added to the parent, or null. The parent is asked for handlers and members.
	engine::Node* LoadCCBI(const std::string& file, engine::Node* parent, const std::string& font, int tag, int z, bool clickAnimation, bool labelMode); // tolua_export
	void showInTheMiddle(engine::Node* node); // tolua_export
	engine::Point getCCBIOffset() const; // tolua_export
	engine::Point calPosToUIByOffset(engine::Point designPoint) const; // tolua_export
	void adaptPosToUIByOffset(engine::Node* node, engine::Point designPoint); // tolua_export
	// Puts tabs with these names into a window's frame and centres it.
	void resetUIByBasicLayerAndBtnsInVec(engine::Node* root, RadioButtonConsole* tabs, const std::vector<std::string>& names, const std::vector<engine::Node*>& pictures); // tolua_export also resetUIByBasicLayerAndBtns
	engine::LayoutReader* getReader() const { return m_reader; } // tolua_export

	// The layout's menus are asked just before the page itself; so is what FollowPriority names.
	void setPriority(int priority) override; // tolua_export
	void enter() override;
	void exit() override;

protected:
	// Touches on, dimmed, layout, centred, priority. False when the layout is missing.
	bool InitWindow(const std::string& layout, const WindowLook& look = {});
	// The same for a page in a window that darkens the screen already.
	bool InitPage(const std::string& layout) { return InitWindow(layout, {-130, false}); }
	// The same for what lies in a larger picture, such as a row of a list: its opener places it, and touches beside its buttons and
	// lists aren't its own, but for those of TakeTouchesIn.
	bool InitPart(const std::string& layout, int priority = -130);
	// The same for a panel on the map, which takes the touches in that area. Its buttons aren't asked before the windows.
	bool InitMapPanel(const std::string& layout, engine::Rect area = {}, int priority = -130);
	void TakeTouchesIn(engine::Rect area) { m_touchArea = area; } // in the page's own points; in an empty one, none
	// The layout alone, as a child of this page; its root or null.
	engine::Node* LoadLayout(const std::string& layout, const WindowLook& look = {});

	// What the first layout holds: its root, the root's children and the buttons, by their tags. For what is missing, a new
	// node that nobody sees.
	engine::Node* Root() const { return m_root; }
	template <class T> T* Child(int tag) const { return ChildIn<T>(m_root, tag); }
	template <class T = engine::Node> T* ChildIn(const engine::Node* parent, int tag) const { // likewise, below any of its nodes
		if (T* child = parent ? parent->childByTag<T>(tag) : nullptr) return child;
		ReportMissing(tag);
		return T::create();
	}
	engine::MenuItem* Item(int tag) const;
	// A button that the layout lacks. The table of that selector (SetButtons) says what it does. Null without its picture.
	engine::MenuItem* AddButton(engine::Menu* menu, const char* selector, int tag, const std::string& picture, engine::Point at, int z);

	// Lists and tab bars that the page makes itself: they get the page's priority less `ahead`, now and later.
	void FollowPriority(engine::Node* control, int ahead = 1);
	// Such a list, empty, with its top left corner at the design's point. With a tag it replaces the one before.
	ObjScrollView* AddScrollList(engine::Size size, engine::Point designPoint, int z, int tag = engine::kNoTag, int ahead = 1);
	// At the design's point, asked before the page's buttons. `page` is this page, as what it hears of its boxes (InputBox.h).
	engine::EditBox* AddInput(const engine::WeakPtr<engine::EditBoxDelegate>& page, const InputLook& look, engine::Point designPoint, int z = 3);
	virtual void CloseWindow(); // with the sound of closing
	void Withdraw(); // it isn't to be seen after all: it leaves, at the latest as soon as it is added
	void HideUntilFilled(); // then it calls setVisible(true). It leaves when the answer doesn't come

	bool touchBegan(const engine::Touch& touch) override; // a window lets nothing through, unless TakeTouchesIn says so

private:
	struct Follower {
		engine::WeakPtr<engine::Node> control;
		int ahead;
	};
	engine::Callback<engine::Node*> buttonHandler(const std::string& selector) override { return HandlerOf(this, selector); }
	void layoutLoaded(engine::Node* root) override;
	void FollowMenus(engine::Node* node);
	void LeaveIfHidden();
	void NoteIfPage() const;

	engine::RefPtr<engine::Node> m_root;
	std::vector<Follower> m_followers;
	std::optional<engine::Rect> m_touchArea;
	bool m_checked = false;
}; // tolua_export
