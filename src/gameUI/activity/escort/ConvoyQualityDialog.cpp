/*
 * Lets the player pick one of four qualities, hands its index to the callback and closes.
 */
#include "gameUI/activity/escort/ConvoyQualityDialog.h"
#include "engine/Touch.h"
#include <climits>

static constexpr int kFirstQuality = 101, kLastQuality = 104;
static const engine::Rect kArea{0, 0, 202, 270};

ConvoyQualityDialog* ConvoyQualityDialog::create() { return engine::Create<ConvoyQualityDialog>(); }

bool ConvoyQualityDialog::init() {
	// The range takes in every tag, so a button without a quality also reaches Pick and just
	// closes the dialog.
	static const Button<ConvoyQualityDialog> kButtons[] = {{INT_MIN, INT_MAX, &ConvoyQualityDialog::Pick}};
	SetClickingButtons("touchcanquanMenu", kButtons, engine::kNoTag);
	return InitWindow("ccb/huodong_husongshenshou1.ccbi", {-130, false, WindowLook::kNothing});
}

void ConvoyQualityDialog::Pick(int button) {
	// Button 103 gives index 2.
	if (button >= kFirstQuality && button <= kLastQuality) m_picked(button - kFirstQuality);
	removeFromParent();
}

bool ConvoyQualityDialog::touchBegan(const engine::Touch& touch) {
	if (!kArea.contains(toNode(touch.location))) removeFromParent();
	// The touch is taken even when it closes the dialog.
	return true;
}
