#pragma once
#include "engine/Node.h"
#include <string>

struct RichTextStyle;

// A row or cell of the lists. Its place is its top left corner, its content hangs below. What a screen fills only when the
// row is first seen counts as delayed until the screen says that it isn't any more.
class ObjScrollCell : public engine::Node { // tolua_export
public:
	static ObjScrollCell* spriteWithNULL(); // tolua_export
	static ObjScrollCell* spriteWithSize(engine::Size size);
	static ObjScrollCell* spriteWithText(const std::string& text, const RichTextStyle& style); // as high as the text and a gap

	void setSize(engine::Size size) { m_area = size; } // for places and touches // tolua_export
	engine::Size getSize() const { return m_area; } // tolua_export
	void SetDelay(bool delayed) { m_isDelayed = delayed; } // tolua_export
	bool IsDelay() const { return m_isDelayed; } // tolua_export
	virtual void selCallback(int /*index*/, bool /*selected*/) {} // where the list has setSelCallback

private:
	engine::Size m_area;
	bool m_isDelayed = false;
}; // tolua_export
