#pragma once
#include "engine/Node.h"
#include "engine/script/Handler.h"
#include <string>
#include <vector>

namespace engine {
class NineSlice;
}

// Options in a small grid, below and to the right of where it stands. The next touch chooses one or none, and closes it.
class ListOptionDialog : public engine::Node { // tolua_export
public:
	static ListOptionDialog* spriteWithData(const std::vector<std::string>& options, int columns, int fontSize, engine::Size cell); // tolua_export
	using Node::init;
	bool init(const std::vector<std::string>& options, int columns, int fontSize, engine::Size cell);

	void setCallBack(const engine::Callback<int>& chosen) { m_chosen = chosen; } // counted from 0
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_chosen = handler; } // tolua_export
	void unregisterScriptTapHandler() { m_chosen = engine::ScriptHandler(); } // tolua_export
	void setScriptTapCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // nothing unless it is one // tolua_export

	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch&) override { ShowTouched(-1); }

private:
	int OptionAt(const engine::Touch& touch) const; // -1 beside them
	void ShowTouched(int option);

	std::vector<engine::Rect> m_options;
	engine::RefPtr<engine::NineSlice> m_light;
	engine::Handler<int> m_chosen;
}; // tolua_export
