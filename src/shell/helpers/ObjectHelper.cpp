/*
 * Creates sprites and labels, and dresses labels with digits made of pictures, icons, shadows and
 * strokes. The label stays the node that callers hold, and what it shows hangs in it as children.
 * The number functions blank its text and replace only the children with their own tags, while
 * shadow and stroke first remove all children, digits included. Children are placed by the label's
 * size and anchor at the time of the call, so set those and the font before.
 */
#include "shell/helpers/ObjectHelper.h"
#include "control/ScreenMgr.h"
#include "control/Style.h"
#include "control/text/ImageNumConsole.h"
#include "data/Texts.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/Sprite.h"
#include "engine/draw/Shader.h"
#include "engine/platform/Files.h"
#include <algorithm>

using engine::Color;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sprite;

namespace {

// By these tags the next call finds what the last one added. Another child of the same label under
// 1 or 2 could be removed in its place.
enum ChildTag {
	kTagDigits = 1,
	kTagIcon = 2
};
constexpr float kSpace = 3; // between a label's edge, the icon and the digits
constexpr int kUsualStrip = 27;

// The first entry also serves kinds that aren't in the table, so its place matters.
const struct Icon {
	int kind;
	const char* picture;
	float anchorY;
	int strip; // of the digits behind it
	float closer; // how much nearer they stand
} kIcons[] = {
	{-1, "UI/Lv_level.qelp", 0.5f, 24, 0},
	{1, "UI/zhandouli.qelp", 0.7f, 23, 15},
	{2, "UI/jiahao_hong_little.qelp", 0.6f, 23, 0},
	{3, "moneyIcon_nor.qelp", 0.6f, 23, 0},
};
constexpr int kMoney = 3;

// A label's colour, and that of the bright copy in front of its shadow.
const Color kBrighter[][2] = {
	{{10, 146, 0}, {41, 247, 0}},
	{{220, 171, 0}, {255, 234, 0}},
	{{241, 130, 0}, {255, 197, 86}},
	{{0, 97, 171}, {0, 216, 255}},
	{{119, 118, 118}, {176, 176, 176}},
	{{91, 0, 241}, {185, 122, 255}},
};

// A colour that isn't listed stays as it is. No bright colour is itself listed as a plain one, so
// brightening twice changes nothing more.
Color Brighter(Color color) {
	for (const auto& [from, to] : kBrighter)
		if (color == from) return to;
	return color;
}

// Null passes through, so a picture that gave no sprite needs no check before this. Without a
// parent the tag and z are not used, and the caller adds the sprite himself.
Sprite* Place(Sprite* sprite, Point anchor, Point position, Node* parent, int tag, int z, bool visible) {
	if (!sprite) return nullptr;
	sprite->setAnchor(anchor);
	sprite->setPosition(position);
	sprite->setVisible(visible);
	if (parent) parent->addChild(sprite, z, tag);
	return sprite;
}

// Where something of that height stands in a label that shows only a blank.
float MiddleIn(const Label* label, const Node* node) { return label->size().height != 0 ? node->size().height / 2 + kSpace : kSpace; }

Label* CopyOf(const Label* label, const std::string& text, Color color) {
	Label* copy = Label::create(text, label->font(), label->fontSize());
	copy->setColor(color);
	return copy;
}

// A point of the label's box, counted from its lower left corner.
Point AnchorIn(const Node* node) { return {node->size().width * node->anchor().x, node->size().height * node->anchor().y}; }

}

namespace ObjectHelper {

Sprite* CreateSprite(const std::string& picture, Point anchor, Point position, Node* parent, int tag, int z, bool visible) {
	return Place(picture.empty() ? Sprite::create() : Sprite::create(picture), anchor, position, parent, tag, z, visible);
}

Sprite* CreateWithSpriteFrameName(const std::string& sheet, const std::string& frame, Point anchor, Point position, Node* parent, int tag, int z, bool visible) {
	const std::string path = "ccb_res/" + sheet;
	// The lookup goes by the frame's name alone: if a frame of that name is already known, it is
	// taken and this sheet isn't loaded.
	if (!engine::frames().find(frame)) engine::frames().addSheet(path + ".plist", path + ".qelp");
	return Place(frame.empty() ? Sprite::create() : Sprite::create(engine::frames().find(frame)), anchor, position, parent, tag, z, visible);
}

Label* CreateLabelTTF(Point anchor, Point position, const std::string& font, float size, Color color, Node* parent, int tag, bool visible, int z) {
	Label* label = Label::create("", font, size);
	label->setAnchor(anchor);
	label->setPosition(position);
	label->setColor(color);
	label->setVisible(visible);
	if (parent) parent->addChild(label, z, tag);
	return label;
}

Label* CreateUILabelTTF(const std::string& text, Color color, float size) { return ResetUILabelTTF(Label::create(), text, color, size); }
void DefaultUILabelTTF(Label* label) { ResetUILabelTTF(label, "", Style::kText, Style::kTextSize); }

Label* ResetUILabelTTF(Label* label, const std::string& text, Color color, float size) {
	if (!label) return nullptr;
	label->setFont(GetGlobalFontName());
	label->setFontSize(size);
	// An empty text leaves the old one standing, so DefaultUILabelTTF changes only the looks of a
	// label.
	if (!text.empty()) label->setText(text);
	label->setColor(color);
	return label;
}

// Call it again for each new number, as the old digits are removed first. A negative number just
// leaves the label blank, and a strip of -1 means the usual one.
void setImgNumInLabelTTF(Label* label, int number, int strip) {
	if (!label) return;
	label->setText(" ");
	label->removeChildByTag(kTagDigits);
	if (number < 0) return;
	Node* digits = ImageNumConsole::createWithNumber(number, strip == -1 ? kUsualStrip : strip, 1);
	if (!digits) return;
	digits->setAnchor(label->anchor());
	digits->setPosition(kSpace, MiddleIn(label, digits));
	label->addChild(digits, 0, kTagDigits);
}

void setLvImgNumInLabelTTF(Label* label, int number, bool showIcon, int strip, int iconKind, Point offset) {
	if (!label) return;
	label->setText(" ");
	label->removeChildByTag(kTagIcon);
	label->removeChildByTag(kTagDigits);

	const Icon* kind = std::find_if(std::begin(kIcons), std::end(kIcons), [&](const Icon& one) { return one.kind == iconKind; });
	// Kind 0, for example, isn't in the table: its digits come from strip 24, and showIcon is
	// overruled.
	if (kind == std::end(kIcons)) {
		kind = kIcons; // the digits of a level, and no icon
		showIcon = false;
	}
	// If no sprite comes back, the digits are placed as if no icon had been asked for.
	Sprite* icon = showIcon ? Sprite::create(kind->picture) : nullptr;
	if (icon) {
		Point place = Point{kSpace, MiddleIn(label, icon)} + offset;
		// For money the vertical offset counts twice, less 8: with an offset of 5 the icon rises
		// by 2, the digits by 5.
		if (iconKind == kMoney) place.y += offset.y - 8;
		Place(icon, {0, kind->anchorY}, place, label, kTagIcon, 0, true);
	}

	Node* digits = ImageNumConsole::createWithNumber(number, strip == -1 ? kind->strip : strip, 1);
	if (!digits) return;
	digits->setAnchor(icon ? Point{0, 0.5f} : label->anchor());
	// Behind an icon 30 wide of kind 1 the digits start at 30 + 3 - 15 = 18.
	float x = icon ? icon->size().width + kSpace - kind->closer : kSpace;
	// Follows the label's anchor. In a label 100 wide, anchored at its right edge, digits 40 wide
	// move 60 to the right; anchored at the left, 0 - 40 is negative and adds nothing.
	x += std::max(0.f, AnchorIn(label).x - digits->size().width);
	digits->setPosition(Point{x, MiddleIn(label, digits)} + offset);
	label->addChild(digits, 0, kTagDigits);
}

// An empty text only takes the old shadow away.
Label* textAddShadow(Label* label, const std::string& text, float offset, float opacity, bool keepSize) {
	if (!label) return nullptr;
	label->removeAllChildren();
	if (text.empty()) return label;
	Label *back = CopyOf(label, text, Style::kBlack), *front = CopyOf(label, text, Brighter(label->color()));
	back->setOpacity(int(opacity));
	for (Label* copy : {back, front}) copy->setAnchor(label->anchor());
	// The front hangs in the back, so its offset must undo the back's. With 2, the back lies 2
	// right and 2 down, and the front goes 2 left and 2 up from there, exactly onto the label's
	// own text.
	front->setPosition(AnchorIn(back) + Point{-offset, offset});
	back->setPosition(AnchorIn(label) + Point{offset, -offset});
	back->addChild(front);
	label->addChild(back);
	if (keepSize) {
		// The size must be fixed while the text still stands; after the blank it would be that of
		// two spaces. From then on only the copies show the text.
		label->setArea(label->size());
		label->setText("  ");
	}
	return label;
}

// The copies take the label's present text, so call it again after a change, and not on a label
// already blanked for digits or a shadow.
void textAddStroke(Label* label, Color, float width) {
	if (!label) return;
	label->removeAllChildren();
	const Point middle{label->size().width / 2, label->size().height / 2};
	// For a label of 100 by 20 and a width of 2 they lie at (50, 12), (50, 8), (48, 10) and (52,
	// 10), behind the text, so that an edge shows on each side.
	for (Point to : {Point{0, width}, Point{0, -width}, Point{-width, 0}, Point{width, 0}}) {
		Label* copy = CopyOf(label, label->text(), Style::kBlack);
		copy->setPosition(middle + to);
		label->addChild(copy, -1);
	}
}

void transToShadowColor(Label* label) {
	if (label) label->setColor(Brighter(label->color()));
}

void showInTheMiddle(Node* node) { adaptPosToUIByOffset(node, {}); }
Point calPosToUIByOffset(Point offset) { return ScreenMgr::GetInstance()->GetRelativePointByCenterUI(offset); }
void adaptPosToUIByOffset(Node* node, Point offset) {
	if (node) node->setPosition(calPosToUIByOffset(offset));
}

void addGray(Node* node) {
	if (node) node->setGrey(true);
}
void removeGray(Node* node) {
	if (node) node->setGrey(false);
}

void addHSLMode(Sprite* sprite, float hue, float saturation, float lightness) {
	std::string source;
	// Every way out stands before the first change to the sprite, so without a working shader it
	// keeps its looks.
	if (!sprite || !engine::files::readText("Shaders/colorHSL.fsh", source)) return;
	engine::ShaderProgram* program = engine::ShaderProgram::create(source);
	if (!program) return;
	program->setFloat("u_dH", hue);
	program->setFloat("u_dS", saturation);
	program->setFloat("u_dL", lightness);
	sprite->setBlend({});
	sprite->setShader(program);
	if (unsigned error = engine::takeGlError()) LogError("OpenGL error 0x%04X in %s %s %d", error, __FILE__, __func__, __LINE__);
}

}
