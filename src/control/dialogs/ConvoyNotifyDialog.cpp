/*
 * Shows an escort's notice and hands the pressed button, the dialog and the notice to one
 * callback. Init brings back what an earlier notice hid and makes a fresh countdown; SetMenuMode
 * then takes away what the current notice doesn't need. Notices that answer themselves go through
 * StartWaiting, and the end of the countdown leads to the same Choose as a press. SetMenuMode
 * needs the timer that Init creates, so Init has to run first.
 */
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/kit/Place.h"
#include "control/text/AysLabel.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"

using namespace engine;

namespace {

constexpr int kTextTag = -2, kTimerTag = -4;
constexpr int kGoodCart = 3; // the automatic choice keeps such a one
enum {
	kTextStart1 = 27732,
	kTextStart2 = 27733,
	kTextChange1 = 27734,
	kTextChange2 = 27735,
	kTextGoOn = 27736,
	kTextArrived = 27737
};

}

ConvoyNotifyDialog* ConvoyNotifyDialog::createDialog(const HeroData& hero, float seconds, int notice) { return Create<ConvoyNotifyDialog>(hero, seconds, notice); }

bool ConvoyNotifyDialog::init(const HeroData& hero, float seconds, int notice) {
	static const Button<ConvoyNotifyDialog> kButtons[] = {{kClose, kThird, &ConvoyNotifyDialog::Choose}};
	SetButtons("touchGaimingMenu", kButtons);
	if (!InitWindow("ccb/tishiScreen_convoy.ccbi", {-150, false})) return false;
	QuestionToPlayer::AddTo(this)->MustBeAnswered(); // the escort waits for it
	Init(hero, seconds, notice);
	return true;
}

void ConvoyNotifyDialog::Init(const HeroData& hero, float seconds, int notice) {
	m_isFirstChange = true;
	setVisible(true);
	for (int button = kClose; button <= kThird; ++button) Item(button)->setVisible(true);
	for (Label* caption : m_fontLabel) caption->setVisible(true);
	m_timer = TimerLabel::CreateTimer(seconds, TimerLabel::kSeconds, Style::kTextSize, Style::kRed, 0.5f);
	m_timer->setPosition(m_Label2->position() - Point{5, 0});
	// The countdown takes the place of m_Label2, and both stay hidden until a notice asks for
	// them.
	m_timer->setVisible(false);
	ReplaceChild(Root(), m_timer, 1, kTimerTag);
	m_Label2->setVisible(false);
	SetMenuMode(notice, hero);
}

void ConvoyNotifyDialog::SetText(const std::string& text) {
	ReplaceText(Root(), text, {368, Style::kTextSize, Style::kText, priority()}, {310, 390}, 1, kTextTag);
}

// ---- Buttons

void ConvoyNotifyDialog::SetMenuMode(int notice, const HeroData& hero) {
	m_notice = notice;
	m_isWaiting = MyEscort().IsMineWaiting;
	// Quality 3 already counts as good, 2 doesn't. The result is kept because the countdown's end
	// has no hero data at hand.
	m_hasGoodCart = hero.ConvoyFollow.Quality >= kGoodCart;
	switch (notice) {
	case kStart:
	case kChange:
		m_fontLabel[0]->setText(Str(notice == kStart ? kTextStart1 : kTextChange1));
		m_fontLabel[1]->setText(Str(notice == kStart ? kTextStart2 : kTextChange2));
		m_fontLabel[2]->setVisible(false);
		HideButton(kThird);
		if (notice == kStart) {
			// Without close, the player can only take the first or second button when the escort
			// starts.
			HideButton(kClose);
		} else if (m_hasGoodCart) {
			SetButtonPicture(Item(kSecond), "cm_competeBtn.qelp");
			Item(kSecond)->setPicture(MenuItem::Disabled, "cm_competeBtn_gray.qelp");
			for (MenuItem::State state : {MenuItem::Normal, MenuItem::Disabled}) Item(kFirst)->setPicture(state, "cm_competeBtn.qelp");
		}
		break;
	case kWaiting:
		StartWaiting();
		break;
	case kArrived:
		if (m_isWaiting)
			StartWaiting();
		else
			ShowOnly(kTextArrived);
		break;
	case kBroken:
		m_Label2->setVisible(true);
		m_timer->setVisible(true);
		ShowOnly(kTextGoOn);
		StartWaiting();
		break;
	case kAsk:
		ShowOnly(kTextGoOn);
		break;
	}
}

void ConvoyNotifyDialog::ShowOnly(int textId) {
	// Index 0 goes with button 101 and index 1 with 102, so button 103 and its caption are left,
	// together with close.
	for (int i : {0, 1}) {
		m_fontLabel[i]->setVisible(false);
		HideButton(kFirst + i);
	}
	m_fontLabel[2]->setText(Str(textId));
}

// ---- Automatic choice

void ConvoyNotifyDialog::StartWaiting() {
	// Only the look goes away: the dialog must live on until the timer calls back.
	setVisible(false);
	m_timer->SetCallBack({this, &ConvoyNotifyDialog::OnWaitTimeEndCallBack});
	m_timer->StartTiming(0, 1);
}

void ConvoyNotifyDialog::OnWaitTimeEndCallBack() {
	// The notice and m_isWaiting are those of the last SetMenuMode, not looked up again now. For
	// kWaiting, a cart of quality 3 gives the second button and one of quality 2 the first.
	int button = kClose;
	if (m_notice == kBroken || (m_notice == kArrived && m_isWaiting)) button = kThird;
	if (m_notice == kWaiting) button = m_hasGoodCart ? kSecond : kFirst;
	Choose(button);
}
