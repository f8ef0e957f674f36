#pragma once
#include "engine/Node.h"
#include "engine/script/Handler.h"
#include <string>
#include <vector>

namespace engine {
class Label;
class Sprite;
}

// A row or column of tabs, one of which is selected. Tabs count from the left or from below. What they report counts from the
// other end: count - 1 - tab.
class RadioButtonConsole : public engine::Node { // tolua_export
public:
	// Direction 0 is a column. The spacing counts in a window's frame only (resetByBasicLayerInVec).
	static RadioButtonConsole* spriteWithFileName(int direction, const std::string& normal, const std::string& selected, engine::Size tabSize, int count, float spacing); // tolua_export

	using Node::init;
	bool init(int direction, const std::string& normal, const std::string& selected, engine::Size tabSize, int count, float spacing);

	void setCallBack(const engine::Callback<int>& callback) { m_changed = callback; }
	void setScriptCallBack(engine::Node* /*bar*/, const engine::ScriptHandler& handler) { m_changed = handler; } // tolua_export
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_changed = handler; } // tolua_export
	void unregisterScriptTapHandler() { m_changed.script = {}; } // tolua_export
	void setSelectIdx(int tab); // without a report // tolua_export
	void setRepeatClickItem(bool repeats) { m_repeats = repeats; } // the selected tab reports again // tolua_export
	void setType(int type); // 2: locked but for the middle one's look // tolua_export
	void addDisableRadioBtnByIndex(int tab); // takes neither touches nor markers // tolua_export
	bool isRadioBtnDisable(int tab) const; // tolua_export
	void setVisibleRadioBtnByIndex(int tab); // hides it; it can still be touched unless disabled // tolua_export
	void setRedDotByIndex(int tab, bool shows); // in the tab's corner // tolua_export
	void addRedotByIdx(int tab, bool shows); // a round marker // tolua_export
	engine::Label* getLabelByIdx(int tab) const; // tolua_export
	engine::Sprite* getSpriteByIdx(int tab) const; // tolua_export
	int count() const { return int(m_tabs.size()); }

	// Spreads the tabs in a window's frame, narrower when there are six, and writes their names on them.
	void resetByBasicLayerInVec(const std::vector<engine::Node*>& pictures, const std::vector<std::string>& names); // tolua_export also resetByBasicLayer

	bool touchBegan(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch& touch) override;

private:
	int TabAt(engine::Point windowPoint) const; // -1 outside
	void ShowSelected(int tab, bool selected);

	std::string m_normal, m_selectedPicture;
	std::vector<engine::RefPtr<engine::Sprite>> m_tabs;
	std::vector<engine::RefPtr<engine::Label>> m_labels;
	std::vector<int> m_disabled;
	engine::Handler<int> m_changed;
	engine::Size m_tabSize;
	float m_spacing = 0;
	int m_pressed = -1, m_selected = -1;
	bool m_isColumn = false, m_repeats = false, m_isLocked = false;
}; // tolua_export
