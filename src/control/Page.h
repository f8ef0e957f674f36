#pragma once
#include "control/Style.h"
#include "engine/Callback.h"
#include <cstdint>
#include <string>

class AysLabel;
class DialogOKCancel;
struct RichTextStyle;

namespace engine {
class Label;
class Node;
class Sprite;
}

// What every page says. LayerEx adds what only a page can say, such as CloseWindow(). What many pages need is in kit/.

void Tip(int textId); // in the middle of the screen, for two seconds
void Tip(const std::string& text);

void PlayClick(); // the sound of a button

// Asks the player; the page hears OK, and cancel if it wants to. They take the dialog, or nothing.
//   Ask(Str(kTextLeaveTeam), {this, &TeamPage::Leave});
// More can be said to the dialog that comes back (DialogOKCancel.h); null when it can't be shown.
DialogOKCancel* Ask(const std::string& text, const engine::Callback<engine::Node*>& ok, const engine::Callback<engine::Node*>& cancel = {});

// Whether the player has just said OK to this very text. A function that pays asks with it, and is its own question's answer: when
// the price has changed while the question was open, he is asked about the new one.
//   const std::string question = Str(kTextReset, m_price);
//   if (!HasAgreedTo(question)) return void(Ask(question, {this, &ArenaPage::Reset}));
bool HasAgreedTo(const std::string& text);

// The same beside a question that is still open, for what other players ask. Only while the game is played.
DialogOKCancel* AskToo(const std::string& text, int z, const engine::Callback<engine::Node*>& ok, const engine::Callback<engine::Node*>& cancel);

// Covers the screen until the reply with this id comes, or the time is over.
void WaitFor(int message, float seconds = 10);

// The player did what a running tutorial asked for, or something else that ends the step.
void GuideStep();

// "have/need", red while there isn't enough.
void HaveNeed(engine::Label* label, int64_t have, int64_t need, engine::Color enough = Style::kWhite);

// From 0 to 1; of a whole of 0 it is 0.
float Ratio(int64_t part, int64_t whole);

// Shows the left part of a bar's picture: CutBar(m_expBar, Ratio(exp, needed));
void CutBar(engine::Sprite* bar, float ratio);

// A picture that covers the whole window, however wide that is. Null without the picture.
engine::Sprite* AddBackground(engine::Node* page, const std::string& picture);

// In place of the parent's child with that tag; null only removes that one.
void ReplaceChild(engine::Node* parent, engine::Node* child, int z, int tag);

// The same with a text that may hold colours, links and pictures. Its place is the first line's top left corner.
AysLabel* ReplaceText(engine::Node* parent, const std::string& text, const RichTextStyle& style, engine::Point place, int z, int tag);
