#include "control/kit/Notice.h"
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"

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
	DialogOKCancel* question = Ask(text, yes, no);
	if (!question) return;
	question->setPriority(kPriority);
	question->HideCloseButton();
}
