/*
 * Opens a page of the pet window and taps its rows for tests, letting the game settle while it is
 * playing and taking a single step otherwise.
 */
#pragma once
#include "desktop/Finger.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/pet/window/PetListPage.h"
#include "tests/support/GameTest.h"

inline PetListPage* OpenPetPage(GameTest& game, int index) {
	if (game.IsPlaying()) game.Settle();
	OpenWindow<PetLayer>()->SelPageByIndex(index);
	game.IsPlaying() ? game.Settle() : game.Step();
	return FindWindow<PetLayer>()->OpenPage<PetListPage>();
}

// One of the five rows that are seen.
inline void TapRow(GameTest& game, int row) {
	// Rows count from 0 and lie 98 apart downwards: row 2 is tapped at -226, before the list's
	// place is added.
	game.Tap(engine::Point{100, -30 - 98 * float(row)} + LayerEx::create()->calPosToUIByOffset(PetListLook::kPlace));
	game.IsPlaying() ? game.Settle() : game.Step();
}
