#pragma once
#include "engine/Label.h"
#include <string>

// What a player can read in a node and below it, in the order of drawing, each text with a bar behind it: "Ash staff|Level +2|".
inline std::string TextsOf(const engine::Node* node, const std::string& above = "") {
	if (!node || !node->isVisible()) return "";
	std::string own;
	if (const auto* label = dynamic_cast<const engine::Label*>(node)) own = label->text();
	if (const auto* digits = dynamic_cast<const engine::DigitLabel*>(node)) own = digits->text();
	const bool isShadow = own == above;
	std::string texts = isShadow || own.find_first_not_of(' ') == std::string::npos ? "" : own + "|";
	for (const engine::Node* child : node->children()) texts += TextsOf(child, own);
	return texts;
}

// Whether that is one of them, whole.
inline bool Says(const engine::Node* node, const std::string& text) { return ("|" + TextsOf(node)).find("|" + text + "|") != std::string::npos; }

// Whether that is in them: a part of one, or several that follow one another.
inline bool Shows(const engine::Node* node, const std::string& part) { return TextsOf(node).find(part) != std::string::npos; }

// The first of that class below the node; null.
template <class T> T* FindIn(const engine::Node* node) {
	if (!node) return nullptr;
	for (engine::Node* child : node->children()) {
		if (T* found = dynamic_cast<T*>(child)) return found;
		if (T* found = FindIn<T>(child)) return found;
	}
	return nullptr;
}
