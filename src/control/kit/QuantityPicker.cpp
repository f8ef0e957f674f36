/*
 * Keeps the wanted quantity within what the offer allows, and writes it and its cost into the
 * page's labels. Changes of quantity pass through Set, which clamps and then calls Show. Attach
 * drops any offer, so it comes before Offer.
 */
#include "control/kit/QuantityPicker.h"
#include "control/kit/Digits.h"
#include "control/kit/Keypad.h"
#include "control/kit/Popup.h"
#include <algorithm>

using namespace engine;

constexpr int kTextOnlyOne = 11645;
constexpr Point kKeypadPlace{250, 80};

void QuantityPicker::Attach(Label* quantity, Label* total, int most) {
	m_quantityLabel = quantity;
	m_totalLabel = total;
	// At least 1, so that std::clamp in Set never gets an upper bound below its lower one.
	m_most = std::max(most, 1);
	Clear();
}

void QuantityPicker::Offer(int64_t price, int64_t balance, bool allowsMany) {
	m_hasOffer = true;
	m_price = price;
	m_balance = balance;
	m_allowsMany = allowsMany;
	Set(1);
}

void QuantityPicker::Clear() {
	m_hasOffer = false;
	Set(0);
}

void QuantityPicker::SetBalance(int64_t balance) {
	m_balance = balance;
	Show();
}

void QuantityPicker::Less() {
	// The button stops at 1, though Set itself accepts 0.
	if (m_quantity > 1) Set(m_quantity - 1);
}

void QuantityPicker::More() {
	if (MayChange()) Set(m_quantity + 1);
}

Node* QuantityPicker::OpenKeypad(Node* page, const Callback<int, int>& typed) {
	InputNumDialog* keypad = MayChange() ? MakeKeypad(InputNumDialog::kBuy, m_most, 0, typed) : nullptr;
	if (keypad) ShowPopup(page, keypad, kKeypadPlace);
	return keypad;
}

void QuantityPicker::Set(int quantity) {
	// With a most of 50, 51 becomes 50, or 1 where only one can be bought; this is what stops More
	// at the top.
	m_quantity = m_hasOffer ? std::clamp(quantity, 0, m_allowsMany ? m_most : 1) : 0;
	Show();
}

bool QuantityPicker::MayChange() const {
	// Asking has a visible effect, so this belongs only where the player tries to change the
	// number. Without an offer it refuses silently.
	if (m_hasOffer && !m_allowsMany) Tip(kTextOnlyOne);
	return m_hasOffer && m_allowsMany;
}

void QuantityPicker::Show() const {
	if (m_quantityLabel) m_quantityLabel->setText(std::to_string(m_quantity));
	// The look of the digits depends on the balance too, which is why SetBalance also comes here.
	if (m_totalLabel) ShowDigits(m_totalLabel, Total(), Digits::ForCost(Total(), m_balance));
}
