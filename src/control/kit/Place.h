#pragma once
#include "control/Style.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include <initializer_list>
#include <string>

// Makes a node and places it, in one call. Nothing here gives null: a picture that is missing leaves an empty node.
//   AddLabel(row, name, {100, -25, Anchor::kLeft});
//   AddPicture(slot, "ok.qelp", {Middle(slot), Anchor::kCentre, 10, kTickTag});

namespace Anchor {
constexpr engine::Point kCentre{0.5f, 0.5f}, kLeft{0, 0.5f}, kRight{1, 0.5f}, kTop{0.5f, 1}, kBottom{0.5f, 0};
constexpr engine::Point kTopLeft{0, 1}, kTopRight{1, 1}, kBottomLeft{0, 0}, kBottomRight{1, 0};
}

// Where a node stands in its parent. With a tag it takes the place of the child that had this tag.
struct Spot {
	constexpr Spot(engine::Point at, engine::Point anchor = Anchor::kCentre, int z = 0, int tag = engine::kNoTag) : at(at), anchor(anchor), z(z), tag(tag) {}
	constexpr Spot(float x, float y, engine::Point anchor = Anchor::kCentre, int z = 0, int tag = engine::kNoTag) : Spot(engine::Point{x, y}, anchor, z, tag) {}
	engine::Point at, anchor;
	int z, tag;
};

inline engine::Point Middle(const engine::Node* node) { return {node->size().width / 2, node->size().height / 2}; } // for its children

// Any node. Null only removes the child with the spot's tag. Without a parent, which a script may have removed, nobody sees it.
void PutNode(engine::Node* parent, engine::Node* child, const Spot& spot);
template <class T> T* Put(engine::Node* parent, T* child, const Spot& spot) {
	PutNode(parent, child, spot);
	return child;
}

void SetX(engine::Node* node, float x);
void SetY(engine::Node* node, float y);
void ShowAll(std::initializer_list<engine::Node*> nodes, bool shows); // or hides them

struct TextLook {
	int size = Style::kTextSize;
	engine::Color color = Style::kText;
	float width = 0; // wraps there; 0: never
	engine::Align align = engine::Align::Left; // of wrapped lines
};
engine::Label* AddLabel(engine::Node* parent, const std::string& text, const Spot& spot, const TextLook& look = {});
// Sets a text with the game's usual shadow, in the label's colour. It replaces the label's children.
void SetShadowedText(engine::Label* label, const std::string& text);

engine::Sprite* AddPicture(engine::Node* parent, const std::string& picture, const Spot& spot);
engine::NineSlice* AddPanel(engine::Node* parent, const std::string& picture, engine::Size size, const Spot& spot); // grows in the middle

// A button in a menu of its own, for rows and cells. It reports the id that it was given, which never has to be a tag.
// The spot's z and tag are the menu's.
//   AddCaption(AddIdButton(row, "uis_btn_ysmall_sel.qelp", {560, -50}, priority() - 2, {this, &Page::Invite}, player.id), Str(kTextInvite));
engine::MenuItem* AddIdButton(engine::Node* parent, const std::string& picture, const Spot& spot, int priority, const engine::Callback<int>& tapped, int id);
engine::Label* AddCaption(engine::Node* button, const std::string& text, const TextLook& look = {}); // in its middle, in place of the one before
void SetButtonPicture(engine::MenuItem* button, const std::string& picture); // pressed or not; an empty name changes nothing
