#pragma once
#include "control/lists/ObjScrollCell.h"
#include "control/lists/Scroller.h"
#include "engine/script/Handler.h"
#include <string>

// A list of cells that reports taps to its owner or to a script, and can put a frame on the selected cell.
class CellList : public Scroller { // tolua_export
public:
	void addCell(ObjScrollCell* cell); // behind the last one // tolua_export
	void removeObjectWithIndex(int index); // those behind it move up // tolua_export
	void ClearAll(); // tolua_export
	ObjScrollCell* getCellByIndex(int index) const { return static_cast<ObjScrollCell*>(Row(index)); } // null beyond the end // tolua_export

	void setCallBack(const engine::Callback<int>& tapped) { m_tapped = tapped; }
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_scriptTapped = handler; } // gets the index and the list // tolua_export
	void unregisterScriptTapHandler() { m_scriptTapped = {}; } // tolua_export
	void setScriptCallback(engine::Node* list, const engine::ScriptHandler& handler); // nothing unless it is a list // tolua_export

	// What shows a touched or selected cell, or a part of that picture. Without a size it is as large as the cell.
	void setSelEffectFile(const std::string& picture, bool usesPart = false, engine::Rect part = {}); // tolua_export
	void setSelCellSize(engine::Size size) { m_frameSize = size; } // tolua_export

protected:
	static constexpr int kFrameTag = 111;
	int Length(const ObjScrollCell* cell) const;
	void Lengthen(int row, int by); // what lies behind makes room
	engine::Rect Area(const engine::Node* row) const override;
	bool TakesTaps() const override { return m_tapped || m_scriptTapped; }
	void Report(int index); // to the owner, then to the script
	const std::string& FramePicture() const { return m_picture; }
	engine::Rect FramePart() const { return m_part; } // empty: the whole picture
	// Sized, with its top left corner as its place.
	engine::Node* FitFrame(engine::Node* frame, const ObjScrollCell* cell) const;

	engine::Callback<int> m_tapped;
	engine::ScriptHandler m_scriptTapped;

private:
	void MoveRows(int first, int by); // away from the beginning

	std::string m_picture = "UI/copyBack.qelp";
	engine::Rect m_part;
	engine::Size m_frameSize;
}; // tolua_export
