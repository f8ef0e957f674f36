#pragma once
#include "control/LayerEx.h"

struct PItem;
class ScrollViewNode;

// All that is known about an item, below one another. What doesn't fit scrolls. The window around it shows name and icon.
class ShowItemInfoDialog : public LayerEx { // tolua_export
public:
	static ShowItemInfoDialog* spriteWithNULL(engine::Size size); // tolua_export
	using LayerEx::init;
	bool init(engine::Size size);

	// In place of the item before; 1 shows its price too. False, and empty, when nothing is known about it.
	bool SetItem(const PItem* item, int showsPrice); // tolua_export

	// The colour of an item's name by the level that it needs.
	static engine::Color getItemColorByLevel(int level); // tolua_export
	static void setClassColor(const PItem* item, const char* unused, engine::Label* label); // tolua_export

private:
	class Rows;
	engine::RefPtr<ScrollViewNode> m_view;
}; // tolua_export
