#pragma once
#include "control/Style.h"
#include <string>

namespace engine {
class Label;
class Node;
class Sprite;
}

// What every page says. LayerEx adds what only a page can say: CloseWindow(), ReplaceChild(node, z, tag).

void Tip(int textId); // in the middle of the screen, for two seconds
void Tip(const std::string& text);

// Covers the screen until the reply with this id comes, or the time is over.
void WaitFor(int message, float seconds = 10);

// The player did what a running tutorial asked for, or something else that ends the step.
void GuideStep();

// "have/need", red while there isn't enough.
void HaveNeed(engine::Label* label, int have, int need, engine::Color enough = Style::kWhite);

// Shows the left part of a bar's picture; the ratio is clamped to 0..1.
void CutBar(engine::Sprite* bar, float ratio);

// In place of the parent's child with that tag; null only removes that one.
void ReplaceChild(engine::Node* parent, engine::Node* child, int z, int tag);
