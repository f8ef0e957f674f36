/*
 * Puts priority, buttons and a player's id on the question boxes that Ask and AskToo make. These
 * may return null, so the box is checked before it is touched, and AskAbout and AskFor pass the
 * null on to their callers.
 */
#include "control/kit/AskPlayer.h"
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/QuestionToPlayer.h"

namespace {
struct Nobody : engine::Target {
	void Hear() {}
};
}

void ShowNotice(const std::string& text, int z) {
	Nobody nobody; // a callback whose target has gone still counts as an answer
	if (DialogOKCancel* box = AskToo(text, z, {&nobody, &Nobody::Hear}, {})) box->HideCloseButton(); // that one would refuse an NPC
}

void AskYesOrNo(const std::string& text, const engine::Callback<engine::Node*>& yes, const engine::Callback<engine::Node*>& no) {
	constexpr int kPriority = -150;
	// A question that IsAskedAlready finds by its text and yes callback is dropped; the no
	// callback isn't compared.
	DialogOKCancel* question = IsAskedAlready(text, yes) ? nullptr : Ask(text, yes, no);
	if (!question) return;
	question->setPriority(kPriority);
	question->HideCloseButton();
}

static DialogOKCancel* KeepPlayer(DialogOKCancel* question, int player) {
	if (question) question->SetPlayer(player);
	return question;
}

DialogOKCancel* AskAbout(int player, const std::string& text, const engine::Callback<engine::Node*>& ok) { return KeepPlayer(Ask(text, ok), player); }

DialogOKCancel* AskFor(int player, const std::string& text, int z, const engine::Callback<engine::Node*>& ok, const engine::Callback<engine::Node*>& cancel) {
	return HasQuestionToPlayer(player) ? nullptr : KeepPlayer(AskToo(text, z, ok, cancel), player);
}

// dynamic_cast gives null for null and for a node of another type, so both count as about nobody.
int PlayerOf(const engine::Node* question) {
	const auto* dialog = dynamic_cast<const DialogOKCancel*>(question);
	return dialog ? dialog->Player() : 0;
}
