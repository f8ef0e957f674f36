#pragma once
#include "control/lists/ObjGridScrollView.h"
#include <vector>

// A grid of pictures on a panel, of which the player picks any number. A touch beside the grid closes it.
class Picker : public engine::Node { // tolua_export
public:
	void setCallBack(const engine::Callback<int>& picked) { m_picked = picked; }
	void setScriptCallback(engine::Node* /*picker*/, const engine::ScriptHandler& handler) { m_scriptPicked = handler; } // gets the index and the grid // tolua_export
	void setPriority(int priority) override; // tolua_export
	bool touchBegan(const engine::Touch& touch) override;

protected:
	bool InitGrid(engine::Rect panel, engine::Size grid, engine::Point gridTopLeft);
	void AddCell(engine::Node* picture, engine::Size size, int index); // picking it reports that index
	void RemoveCells();
	ObjGridScrollView* Grid() const { return m_grid; }

private:
	void Pick(int cell);

	engine::RefPtr<ObjGridScrollView> m_grid;
	std::vector<int> m_indexes; // by cell
	engine::Callback<int> m_picked;
	engine::ScriptHandler m_scriptPicked;
}; // tolua_export
