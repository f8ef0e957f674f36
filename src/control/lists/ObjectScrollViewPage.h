#pragma once
#include "control/lists/ObjScrollView.h"
#include <memory>

namespace engine {
class Sprite;
}

// The sub-rows below a main row.
struct nodeInfo { // tolua_export
	engine::RefPtr<engine::Node> node; // holds the buttons
	int mainIndex = 0;
	std::vector<engine::RefPtr<engine::Sprite>> buttons;
	bool isExpanded = true; // tolua_export
	int selected = -1; // tolua_export
	engine::Size size; // of one button
	std::string normal, selectedPicture;
	int Length() const { return int(float(buttons.size()) * size.height); }
}; // tolua_export

// A list whose rows can be unfolded: buttons below a row push the later rows down.
class ObjectScrollViewPage : public ObjScrollView { // tolua_export
public:
	static ObjectScrollViewPage* spriteWithSize(engine::Size size); // tolua_export
	using ObjScrollView::init;
	bool init(engine::Size size);

	// Unfolded at first. The place is the first button's top left corner in the list's content, where the row stands now.
	void addSubNode(int mainIndex, engine::Point place, const std::string& normal, const std::string& selected, engine::Size size, int count); // tolua_export
	void setSubCellVisible(int mainIndex); // folds or unfolds them, and selects the first // tolua_export
	nodeInfo* getStateCellByIndex(int mainIndex); // null without sub-rows // tolua_export
	void setSelectIdx(int mainIndex, int button); // tolua_export
	void setSubNodeSelectedState(int mainIndex, int button); // only notes it // tolua_export
	void setSubCallBack(const engine::Callback<int, int>& tapped) { m_subTapped = tapped; } // the button, then the main row

	void removeObjectWithIndex(int index); // tolua_export
	void ClearAll(); // tolua_export

	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch& touch) override;

private:
	struct SubRow {
		nodeInfo* info = nullptr;
		int button = -1;
		bool operator==(const SubRow& o) const { return info == o.info && button == o.button; }
	};
	SubRow SubRowAt(engine::Point windowPoint);
	void MoveRowsBehind(int mainIndex, int by); // down
	void TapSubRow(const SubRow& tapped);

	std::vector<std::unique_ptr<nodeInfo>> m_infos;
	SubRow m_pressedSub;
	engine::Callback<int, int> m_subTapped;
}; // tolua_export
