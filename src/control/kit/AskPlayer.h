#pragma once
#include "engine/Node.h"
#include <string>

class DialogOKCancel;

// A text in the question's box, over the game. Its buttons only close it: no NPC hears of them.
void ShowNotice(const std::string& text, int z = 100);

// A question that can't be put off: it has no close button, and is asked before all windows. Another one may come over it, and
// then it returns.
void AskYesOrNo(const std::string& text, const engine::Callback<engine::Node*>& yes, const engine::Callback<engine::Node*>& no = {});

// A question about another player keeps his id, and its answers learn it from PlayerOf. His name goes through PlainText
// (text/PlainText.h), as do those of guilds.
DialogOKCancel* AskAbout(int player, const std::string& text, const engine::Callback<engine::Node*>& ok);
int PlayerOf(const engine::Node* question); // 0: about nobody

// The same for what he asks himself, beside other questions. He has one open; his next is dropped.
DialogOKCancel* AskFor(int player, const std::string& text, int z, const engine::Callback<engine::Node*>& ok, const engine::Callback<engine::Node*>& cancel);
