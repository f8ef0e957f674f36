/*
 * Finds controls in the window tree by type and plays the server's part for the bag, so that tests
 * of the hero's windows can tap and check without knowing the layout. HeroTest builds on these
 * searches to answer questions, fill in the keypad and read tips.
 */
#pragma once
#include "control/Window.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputNumDialog.h"
#include "control/text/ImageNumConsole.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "sample/server/Hero.h"
#include "sample/server/Records.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"

// What the tests of the hero's windows share.

template <class T> void FindAll(engine::Node* node, std::vector<T*>& found) {
	// A hidden node ends the search for its whole branch, so visible children of a hidden parent
	// aren't found.
	if (!node->isVisible()) return;
	if (T* one = dynamic_cast<T*>(node)) found.push_back(one);
	for (engine::Node* child : node->children()) FindAll(child, found);
}

// Those that are seen, at any depth.
template <class T> std::vector<T*> All(engine::Node* node = InGameLayer()) {
	std::vector<T*> found;
	FindAll(node, found);
	return found;
}

template <class T> T* TheOnly(engine::Node* node = InGameLayer()) {
	const std::vector<T*> found = All<T>(node);
	REQUIRE(found.size() == 1);
	return found[0];
}

inline std::vector<PItem>& Bag() { return DataMgr::GetInstance()->GetEquip().packageList; }

struct HeroTest : GameTest {
	static constexpr int kOK = 101; // of a question

	void PutInSlot(int slot, int id, int count, int news = 3) { PutInSlot(slot, sample::MakeItem(id, count), news); }
	void PutInSlot(int slot, const PItem& item, int news = 3) {
		// The first byte tells the kind of change, 3 unless the caller says otherwise; the item's
		// full record follows its id and count.
		Reply(15, Body().Byte(news).Byte(slot).Word(item.m_id).Byte(item.m_num).Add(sample::ItemRecord(item)));
	}

	void Confirm() { Tap(TheOnly<DialogOKCancel>(), kOK); }

	// On the keypad, in place of what it shows.
	void Enter(int number) {
		InputNumDialog* keypad = TheOnly<InputNumDialog>();
		keypad->LoadData(InputNumDialog::kUse, number, number);
		Tap(keypad, 112);
	}

	bool Tipped(int text) {
		Step(0.6f);
		// Only the first line of the text is looked for; without a line break that is all of it.
		const std::string firstLine = Str(text).substr(0, Str(text).find('\n'));
		const bool isShown = Tips().find(firstLine) != std::string::npos;
		Step(3);
		return isShown;
	}
};
