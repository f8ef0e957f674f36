/*
 * Builds the small nodes that pages and rows are made of, and sets them into their parents through
 * PutNode, which handles anchor, position, depth and tag. The functions that add pictures and
 * panels fall back on an empty node, so their callers can go on with the result. A button with an
 * id sits in a menu of its own, and its class remembers the id for the tap.
 */
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

namespace {

constexpr float kShadowOffset = 1, kShadowOpacity = 200;
constexpr int kCaptionZ = 1, kCaptionTag = -100;

class IdButton : public MenuItem {
public:
	using MenuItem::init;
	bool init(const std::string& picture, const Callback<int>& tapped, int id) {
		if (!MenuItem::init()) return false;
		if (!picture.empty()) setPicture(Normal, picture);
		setPressAnimation();
		// The item's own callback brings no argument, so Report stands between and adds the id.
		setCallback({this, &IdButton::Report});
		m_report = tapped;
		m_id = id;
		return true;
	}

private:
	void Report() { m_report(m_id); }

	Callback<int> m_report;
	int m_id = 0;
};

}

void PutNode(Node* parent, Node* child, const Spot& spot) {
	// This comes before the null check, so that a null child still clears the place of the tag.
	if (parent && spot.tag != kNoTag) parent->removeChildByTag(spot.tag);
	if (!child) return;
	child->setAnchor(spot.anchor);
	child->setPosition(spot.at);
	if (parent) parent->addChild(child, spot.z, spot.tag);
}

void SetX(Node* node, float x) { node->setPosition(x, node->position().y); }
void SetY(Node* node, float y) { node->setPosition(node->position().x, y); }

void ShowAll(std::initializer_list<Node*> nodes, bool shows) {
	for (Node* node : nodes) node->setVisible(shows);
}

Label* AddLabel(Node* parent, const std::string& text, const Spot& spot, const TextLook& look) {
	Label* label = Label::create(text, GetGlobalFontName(), float(look.size));
	label->setColor(look.color);
	if (look.width > 0) {
		// Only the width is limited, and the height stays 0. Without a width the alignment is not
		// used either.
		label->setArea({look.width, 0});
		label->setAlign(look.align);
	}
	return Put(parent, label, spot);
}

void SetShadowedText(Label* label, const std::string& text) {
	label->setText(text);
	ObjectHelper::textAddShadow(label, text, kShadowOffset, kShadowOpacity, false);
}

Sprite* AddPicture(Node* parent, const std::string& picture, const Spot& spot) {
	Sprite* sprite = picture.empty() ? nullptr : Sprite::create(picture);
	// AddPortrait, for one, measures the result at once, so it must not be null.
	return Put(parent, sprite ? sprite : Sprite::create(), spot);
}

NineSlice* AddPanel(Node* parent, const std::string& picture, Size size, const Spot& spot) {
	NineSlice* panel = NineSlice::create(picture);
	if (!panel) panel = NineSlice::create();
	panel->setContentSize(size);
	return Put(parent, panel, spot);
}

MenuItem* AddIdButton(Node* parent, const std::string& picture, const Spot& spot, int priority, const Callback<int>& tapped, int id) {
	// The menu's corner lies on the parent's origin, so the spot means the same point inside it.
	// As the menu bears the tag, a new button under that tag replaces the old menu and button
	// together.
	Menu* menu = Put(parent, Menu::create(), {0, 0, Anchor::kBottomLeft, spot.z, spot.tag});
	menu->setPriority(priority);
	return Put(menu, Create<IdButton>(picture, tapped, id), {spot.at, spot.anchor});
}

Label* AddCaption(Node* button, const std::string& text, const TextLook& look) {
	// The middle comes from the button's present size, so its picture has to be set before: 120 by
	// 50 gives 60, 25.
	return AddLabel(button, text, {Middle(button), Anchor::kCentre, kCaptionZ, kCaptionTag}, look);
}

void SetButtonPicture(MenuItem* button, const std::string& picture) {
	if (picture.empty()) return;
	for (MenuItem::State state : {MenuItem::Normal, MenuItem::Selected}) button->setPicture(state, picture);
}
