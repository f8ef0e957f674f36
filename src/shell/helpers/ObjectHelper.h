#pragma once
#include "engine/Types.h"
#include <string>

namespace engine {
class Label;
class Node;
class Sprite;
}

// Builds and dresses nodes without a layout file. A null label or node is harmless. Scripts see this namespace as a class.
namespace ObjectHelper { // tolua_export
// They add what they make to the parent. Without a picture's name the sprite is empty; a missing picture gives null.
engine::Sprite* CreateSprite(const std::string& picture, engine::Point anchor, engine::Point position, engine::Node* parent, int tag, int z, bool visible); // tolua_export
engine::Sprite* CreateWithSpriteFrameName(const std::string& sheet, const std::string& frame, engine::Point anchor, engine::Point position, engine::Node* parent, int tag, int z, bool visible);
engine::Label* CreateLabelTTF(engine::Point anchor, engine::Point position, const std::string& font, float size, engine::Color color, engine::Node* parent, int tag, bool visible, int z); // tolua_export

// In the game's font.
engine::Label* CreateUILabelTTF(const std::string& text, engine::Color color, float size); // tolua_export
void DefaultUILabelTTF(engine::Label* label); // tolua_export
engine::Label* ResetUILabelTTF(engine::Label* label, const std::string& text, engine::Color color, float size); // tolua_export // an empty text leaves the old one

// Numbers as pictures in place of the label's text. The strip is a kind of ImageNumConsole, -1 for the usual one.
void setImgNumInLabelTTF(engine::Label* label, int number, int strip); // tolua_export // a negative number shows nothing
// The icon in front: -1 level, 1 fight power, 2 plus, 3 money.
void setLvImgNumInLabelTTF(engine::Label* label, int number, bool showIcon, int strip, int iconKind, engine::Point offset); // tolua_export

// With keepSize only the copies show, and the label stays as large as it was.
engine::Label* textAddShadow(engine::Label* label, const std::string& text, float offset, float opacity, bool keepSize); // tolua_export
void textAddStroke(engine::Label* label, engine::Color color, float width); // tolua_export // always black
void transToShadowColor(engine::Label* label); // tolua_export // brighter, for dark ground

// Places in the centred 960 x 640 design.
void showInTheMiddle(engine::Node* node); // tolua_export
engine::Point calPosToUIByOffset(engine::Point offset); // tolua_export
void adaptPosToUIByOffset(engine::Node* node, engine::Point offset); // tolua_export

void addGray(engine::Node* node); // tolua_export
void removeGray(engine::Node* node); // tolua_export
void addHSLMode(engine::Sprite* sprite, float hue, float saturation, float lightness); // differences to the picture's own
} // tolua_export
