#pragma once
#include "engine/Label.h"
#include <cstdint>

// How many of a shop's goods the player wants, and what that costs. The page keeps one as a member, and hands it its buttons:
//   m_picker.Attach(shuliang, jinbi, 50);
//   void ShopLayer::Less() { m_picker.Less(); }
//   void ShopLayer::Type() { m_picker.OpenKeypad(this, {this, &ShopLayer::Typed}); }
// The total is written in digits, which warn while it is above the balance. With nothing on offer the buttons do nothing.
class QuantityPicker {
public:
	void Attach(engine::Label* quantity, engine::Label* total, int most);

	// Begins at 1. Where only one can be bought at a time, more is refused with a tip.
	void Offer(int64_t price, int64_t balance, bool allowsMany = true);
	void Clear();
	void SetBalance(int64_t balance);

	void Less();
	void More();
	// `typed` gets the keypad's purpose and the number. Gives the keypad, or null.
	engine::Node* OpenKeypad(engine::Node* page, const engine::Callback<int, int>& typed);
	void Set(int quantity); // from 0 to the most

	bool HasOffer() const { return m_hasOffer; }
	int Quantity() const { return m_quantity; } // 0 without an offer
	int64_t Total() const { return m_price * m_quantity; }

private:
	bool MayChange() const;
	void Show() const;

	engine::RefPtr<engine::Label> m_quantityLabel, m_totalLabel;
	int64_t m_price = 0, m_balance = 0;
	int m_quantity = 0, m_most = 1;
	bool m_hasOffer = false, m_allowsMany = true;
};
