/*
 * Asks a question with OK, cancel, close and a check mark that the player can set to be spared it
 * later. The mark's visibility is the only record of the choice while the box is open. OK and
 * cancel run their callback, then the script, then Leave, which stores the choice under the
 * question's number; close skips that last step.
 */
#include "control/dialogs/NoteDialog4.h"
#include "control/Page.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/text/RichText.h"
#include "data/stores/CWorld.h"
#include "engine/Log.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include <iterator>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kCancel = 101,
	kOK = 102,
	kCheck = 103
};
constexpr int kTextTag = 111;

}

NoteDialog4* NoteDialog4::create() { return Create<NoteDialog4>(); }

bool NoteDialog4::init() {
	static const Button<NoteDialog4> kButtons[] = {
		{kClose, &NoteDialog4::CloseWindow},
		{kCancel, &NoteDialog4::OnCancel},
		{kOK, &NoteDialog4::OnOK},
		{kCheck, &NoteDialog4::OnCheck},
	};
	SetButtons("touchGaimingMenu", kButtons);
	if (!InitWindow("ccb/tishiScreen5.ccbi", {-150, false, WindowLook::kNothing})) return false;
	m_OKSprite->setVisible(false);
	QuestionToPlayer::AddTo(this);
	return true;
}

// Call this before the box can be answered: until then m_question is 0, and an answer would be
// stored under question 0.
void NoteDialog4::setText(int question, const std::string& text) {
	m_question = question;
	ReplaceText(this, text, {320}, {320, 382}, 3, kTextTag);
}

void NoteDialog4::ChanggeButtonColor() {
	for (int button : {kCancel, kOK}) Item(button)->setPicture(MenuItem::Disabled, "cm_competeBtn_gray.qelp");
}

void NoteDialog4::setScriptOKCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<NoteDialog4*>(dialog)) m_scriptOK = handler;
}

void NoteDialog4::setScriptCancelCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<NoteDialog4*>(dialog)) m_scriptCancel = handler;
}

// ---- Answers

void NoteDialog4::CloseWindow() {
	// Close counts as a cancel for whoever asked, but it doesn't go through Leave, so a check mark
	// set before it is lost.
	m_cancel(Item(kClose));
	executeCancelScript();
	LayerEx::CloseWindow();
}

void NoteDialog4::OnCancel() {
	m_cancel(Item(kCancel));
	executeCancelScript();
	Leave();
}

void NoteDialog4::OnOK() {
	m_ok(Item(kOK));
	// The script gets the choice as an argument because noteFlags still holds the old value here;
	// Leave writes it afterwards.
	executeOKScript(m_OKSprite->isVisible());
	Leave();
}

void NoteDialog4::OnCheck() { m_OKSprite->setVisible(!m_OKSprite->isVisible()); }

void NoteDialog4::Leave() {
	bool(&flags)[16] = WorldStore().noteFlags;
	// The flag is written both ways, so leaving the mark off clears an earlier one. Numbers run
	// from 0 to 15; with 16 nothing is stored, but the box still closes.
	if (Check(m_question >= 0 && m_question < int(std::size(flags)))) flags[m_question] = m_OKSprite->isVisible();
	removeFromParent();
}
