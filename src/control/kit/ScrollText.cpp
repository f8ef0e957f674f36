/*
 * Builds a scrolling list with one cell for each paragraph; a style of width 0 is given the
 * window's before any text is laid out.
 */
#include "control/kit/ScrollText.h"

ObjScrollView* AddScrollText(engine::Node* parent, const std::vector<std::string>& paragraphs, engine::Size size, const Spot& spot, RichTextStyle style) {
	if (style.width == 0) style.width = size.width;
	ObjScrollView* list = ObjScrollView::spriteWithSize(size);
	for (const std::string& text : paragraphs) list->addCell(ObjScrollCell::spriteWithText(text, style));
	return Put(parent, list, {spot.at, list->anchor(), spot.z, spot.tag});
}
