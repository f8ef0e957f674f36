#pragma once
#include "control/kit/Place.h"
#include "control/text/ImageNumConsole.h"
#include <cstdint>

// Numbers in digit pictures. The kinds that many use; ImageNumConsole.cpp has all.
namespace Digits {
constexpr int kPower = 23, kPlain = 24, kWarning = 26, kGold = 27;
inline int ForCost(int64_t cost, int64_t balance) { return cost > balance ? kWarning : kPlain; }
}

// Makes them, or changes those that have the spot's tag. There is no minus sign.
//   ShowDigits(Root(), pet.zhandouli, Digits::kPower, {m_zhandouliSprite->position(), Anchor::kLeft, 1, kPowerTag});
ImageNumConsole* ShowDigits(engine::Node* parent, int64_t value, int kind, const Spot& spot);

engine::Sprite* AddVipMark(engine::Node* parent, int vipLevel, const Spot& spot); // of a player

// In place of a label's text, where that stood. A negative number shows nothing.
void ShowDigits(engine::Label* label, int64_t value, int kind = Digits::kPlain);
ImageNumConsole* DigitsIn(const engine::Label* label); // null without any

// Likewise, behind "Lv" or the sign of fight power.
void ShowLevelDigits(engine::Label* label, int level, engine::Point offset = {});
void ShowPowerDigits(engine::Label* label, int power);
