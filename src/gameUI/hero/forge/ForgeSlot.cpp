/*
 * Fills a button with an icon, a count and a background, kept apart by fixed tags and depths.
 * Showing a piece or an icon ends in SetIcon, which hides the background while there is an icon; a
 * material is drawn by ShowMaterial and sets the background itself.
 */
#include "gameUI/hero/forge/ForgeSlot.h"
#include "control/widgets/ItemQualityBack.h"

using namespace engine;

namespace {

enum {
	kFrameTag = 300,
	kIconTag = 400,
	kCountTag = 500,
	kBackgroundTag = 600
};
constexpr int kFrameZ = 1, kBackgroundZ = 10, kIconZ = 100, kCountZ = 200;
constexpr Point kCountFromCorner{-13, 6};

}

// A missing button is replaced by an empty node, so the other methods can use m_button without a
// check. The background may stay null.
ForgeSlot::ForgeSlot(Node* button, Node* background) : m_button(button ? button : Node::create()), m_background(background) {
	Put(m_button, background, {Middle(m_button), Anchor::kCentre, kBackgroundZ, kBackgroundTag});
}

void ForgeSlot::AddFrame() { AddPicture(m_button, "UI/objectFrame_sel.qelp", {Middle(m_button), Anchor::kCentre, kFrameZ, kFrameTag}); }

void ForgeSlot::SetIcon(Node* icon) {
	Put(m_button, icon, {Middle(m_button), Anchor::kCentre, kIconZ, kIconTag});
	if (m_background) m_background->setVisible(!icon);
}

void ForgeSlot::Clear() {
	SetIcon(nullptr);
	m_button->removeChildByTag(kCountTag);
}

void ForgeSlot::ShowPiece(const PItem& piece) { SetIcon(ItemQualityBack::create(piece)); }

// An id without a picture counts as no icon, which brings the background back.
void ForgeSlot::ShowIcon(int id) {
	const std::string picture = ItemPicture(id);
	SetIcon(picture.empty() ? nullptr : Sprite::create(picture));
}

Label* ForgeSlot::AddCount() {
	const Point corner = Point{m_button->size().width, 0} + kCountFromCorner;
	return AddLabel(m_button, "", {corner, Anchor::kBottomRight, kCountZ, kCountTag}, {Style::kTextSize, Style::kWhite});
}

void ForgeSlot::ShowCount(const std::string& text) { SetShadowedText(AddCount(), text); }

// The icon doesn't pass through SetIcon here, so the background's visibility is set by hand.
void ForgeSlot::Show(const Material& material) {
	ShowMaterial(m_button, material, {nullptr, AddCount()});
	if (m_background) m_background->setVisible(ItemPicture(material.id).empty());
}
