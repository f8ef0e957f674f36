/*
 * Keeps a list of the questions now on the stage and settles what happens when a new one comes or
 * an old one is over. AddTo hangs a node of this class into a dialog; its enter and exit put it on
 * the list and take it off. The functions below go from a listed node to its parent, the dialog,
 * to compare answers, remove it or ask about it.
 */
#include "control/dialogs/QuestionToPlayer.h"
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NoteDialog1.h"
#include "gameUI/main/talk/NPCChatBaseDialog.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include <algorithm>
#include <vector>

using namespace engine;

namespace {

// The pointers own nothing. They stay valid because exit takes a node off the list before it
// leaves the stage.
std::vector<QuestionToPlayer*>& Open() {
	static std::vector<QuestionToPlayer*> open;
	return open;
}

const DialogOKCancel* DialogOf(const QuestionToPlayer* question) { return dynamic_cast<const DialogOKCancel*>(question->parent()); }

// Two OK/cancel dialogs are alike if their answers are, and two convoy notices in any case. A
// mixed pair isn't.
bool IsAnsweredAlike(const Node* one, const Node* other) {
	const auto *question = dynamic_cast<const DialogOKCancel*>(one), *second = dynamic_cast<const DialogOKCancel*>(other);
	if (question && second) return question->HasAnswerOf(*second);
	return dynamic_cast<const ConvoyNotifyDialog*>(one) && dynamic_cast<const ConvoyNotifyDialog*>(other);
}

}

QuestionToPlayer* QuestionToPlayer::AddTo(LayerEx* dialog) {
	auto* question = Create<QuestionToPlayer>();
	dialog->addChild(question);
	dialog->setCoversBelow(true); // also one that stands in a window
	dialog->setRestsAtFirst(true);
	return question;
}

void QuestionToPlayer::enter() {
	Node::enter();
	Open().push_back(this);
}

void QuestionToPlayer::exit() {
	Open().erase(std::remove(Open().begin(), Open().end(), this), Open().end());
	Node::exit();
}

// Without its tag the dialog no longer counts as the holder of the place, yet it stays a child of
// its window. Return then tries again and again to take the place back.
void QuestionToPlayer::StepAside() {
	parent()->setTag(kNoTag);
	schedule(&QuestionToPlayer::Return);
}

void QuestionToPlayer::Return() {
	const Node* window = parent()->parent();
	// While another dialog has the tag, this one keeps waiting; the schedule ends only once the
	// tag is its own again.
	if (!window || window->childByTag(DialogOKCancel::kPlace.tag)) return;
	parent()->setTag(DialogOKCancel::kPlace.tag);
	unschedule(&QuestionToPlayer::Return);
}

void ShowQuestion(Node* parent, LayerEx* dialog, WindowPlace place) {
	// Looked up before the new dialog is added, as that one gets the same tag. A place without a
	// tag has no holder.
	const RefPtr<Node> holder(place.tag == kNoTag ? nullptr : parent->childByTag(place.tag));
	// A copy, as removing a dialog runs exit, which changes the list during the loop. The
	// references also keep the nodes alive until the end.
	const std::vector<RefPtr<QuestionToPlayer>> open(Open().begin(), Open().end());
	parent->addChild(dialog, place.z, place.tag); // while they are open, so that it knows of them

	for (const RefPtr<QuestionToPlayer>& one : open) {
		Node* old = one->parent();
		if (old->parent() != parent) continue;
		if (IsAnsweredAlike(old, dialog))
			old->removeFromParent();
		else if (old == holder && one->m_isUrgent)
			one->StepAside();
	}
	// An urgent holder lost its tag in StepAside, so it fails this test and stays below.
	if (holder && holder->tag() == place.tag) holder->removeFromParent();
}

template <class Test> static void EndThose(Test isOver) {
	const std::vector<RefPtr<QuestionToPlayer>> open(Open().begin(), Open().end());
	for (const RefPtr<QuestionToPlayer>& one : open)
		if (isOver(one.get())) one->parent()->removeFromParent();
}

void EndQuestion(const Callback<Node*>& ok) {
	EndThose([&](const QuestionToPlayer* one) {
		const DialogOKCancel* dialog = DialogOf(one);
		return dialog && dialog->IsAnsweredBy(ok);
	});
}

void EndEscortNotices() {
	EndThose([](const QuestionToPlayer* one) { return dynamic_cast<const ConvoyNotifyDialog*>(one->parent()) != nullptr; });
}

bool IsAskedAlready(const std::string& text, const Callback<Node*>& ok) {
	return std::any_of(Open().begin(), Open().end(), [&](const QuestionToPlayer* one) {
		const DialogOKCancel* dialog = DialogOf(one);
		// Both must match: the same text with another answer, or the same answer under another
		// text, is a new question.
		return dialog && dialog->IsAnsweredBy(ok) && dialog->Text() == text;
	});
}

bool IsNpcWaiting() {
	return IsWindowOpen<NPCChatBaseDialog>() || IsWindowOpen<PlotChatLayer>() || std::any_of(Open().begin(), Open().end(), [](const QuestionToPlayer* one) {
		const Node* dialog = one->parent();
		const auto* question = dynamic_cast<const DialogOKCancel*>(dialog);
		const auto* notice = dynamic_cast<const NoteDialog1*>(dialog);
		return (question && question->IsNpcs()) || (notice && notice->IsNpcs()) || dynamic_cast<const ConvoyNotifyDialog*>(dialog);
	});
}

bool HasQuestionToPlayer(int player) {
	// Player 0 stands for nobody and matches nothing. A dialog that holds a tagged place isn't
	// counted, even if it names this player.
	return player != 0 && std::any_of(Open().begin(), Open().end(), [=](const QuestionToPlayer* one) {
		const DialogOKCancel* dialog = DialogOf(one);
		return dialog && dialog->tag() == kNoTag && dialog->Player() == player;
	});
}
