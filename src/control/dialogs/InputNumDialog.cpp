/*
 * Builds a number from key presses and reports it with its purpose on OK. LoadData must come
 * first, since the limit is 0 until then and every digit would be clamped to 0. All changes go
 * through Show, which keeps m_value between 0 and m_limit and the label in step with it.
 */
#include "control/dialogs/InputNumDialog.h"
#include "data/Texts.h"
#include <algorithm>
#include <climits>
#include <iterator>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kFirstDigit = 101,
	kLastDigit = 110, // 0
	kDelete = 111,
	kOK = 112
};
constexpr int kHighestPrice = 999999;
constexpr Color kTextColor{248, 24, 49};

const struct {
	int title, content;
	bool startsAtNothing;
} kPurposes[] = {
	{27718, 27719, false},
	{27720, kTextCoins, true},
	{27718, 27719, true},
	{27720, kTextCoins, true},
	{27721, 27722, false},
};

}

InputNumDialog* InputNumDialog::create() { return Create<InputNumDialog>(); }

bool InputNumDialog::init() {
	static const Button<InputNumDialog> kButtons[] = {
		{kClose, &InputNumDialog::CloseWindow},
		{kFirstDigit, kLastDigit, &InputNumDialog::OnDigit},
		{kDelete, &InputNumDialog::OnDelete},
		{kOK, &InputNumDialog::OnOK},
		{INT_MIN, INT_MAX, &InputNumDialog::OnOther},
	};
	SetButtons("touchShuziMenu", kButtons);
	if (!InitWindow("ccb/shuzi_popup.ccbi", {-130, false, WindowLook::kNothing})) return false;
	m_titleLabel->setColor(kTextColor);
	m_content->setColor(kTextColor);
	return true;
}

void InputNumDialog::LoadData(int purpose, int maximum, int start) {
	if (maximum < 0) return;
	m_purpose = purpose;
	// A price ignores the maximum it was given, though a negative one has already ended the call.
	m_limit = purpose == kPrice ? kHighestPrice : maximum;
	if (purpose >= 0 && purpose < int(std::size(kPurposes))) {
		const auto& texts = kPurposes[purpose];
		m_titleLabel->setText(Str(texts.title));
		m_content->setText(Str(texts.content));
		if (texts.startsAtNothing) start = 0;
	}
	Show(start);
	// Has to follow Show, which would write "0"; an empty field invites typing.
	if (m_value == 0) m_inputLabel->setText("");
}

void InputNumDialog::Show(int64_t value) {
	m_value = int(std::clamp<int64_t>(value, 0, m_limit));
	m_inputLabel->setText(Format("%d", m_value));
}

// ---- Keys

void InputNumDialog::OnOther() { PlayClick(); }

void InputNumDialog::OnDigit(int key) {
	OnOther();
	// Key 101 gives 1, 109 gives 9 and 110 gives 0. Ten times a large int may not fit into an int,
	// hence the 64 bits.
	const int64_t value = int64_t(m_value) * 10 + (key - kClose) % 10;
	// A price refuses a digit that goes too far: 123456 and then 7 stays 123456. Other purposes
	// jump to the limit: with 50, 7 and then 8 gives 50.
	Show(m_purpose == kPrice && value > m_limit ? m_value : value);
}

void InputNumDialog::OnDelete() {
	OnOther();
	Show(m_value / 10);
}

void InputNumDialog::OnOK() {
	OnOther();
	m_entered(m_purpose, m_value);
	removeFromParent();
}
