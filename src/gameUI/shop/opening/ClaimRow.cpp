/*
 * Lays out a row of rewards with a claim button. A subclass loads its layout through InitRow,
 * fills the row with ShowAward and sends its own request from SendClaim.
 */
#include "gameUI/shop/opening/ClaimRow.h"
#include "control/kit/RewardIcon.h"

using namespace engine;

constexpr int kClaim = 100, kFirstFrame = 101;
constexpr size_t kFrames = 5;

bool ClaimRow::InitRow(const char* layout) {
	static const Button<ClaimRow> kButtons[] = {{kClaim, &ClaimRow::SendClaim}};
	SetClickingButtons("touchanjianMenu", kButtons, kNoTag);
	return InitMapPanel(layout);
}

void ClaimRow::ShowAward(const std::vector<Reward>& rewards, const RewardLook& look, bool isReached, bool isClaimed) {
	for (size_t i = 0; i < kFrames; ++i) {
		MenuItem* frame = Item(kFirstFrame + int(i));
		// A reward without a picture leaves a gap, as later ones don't move up. With three
		// rewards, frames 104 and 105 are hidden.
		const bool isShown = i < rewards.size() && !RewardPicture(rewards[i], look).empty();
		frame->setVisible(isShown);
		if (isShown) ShowReward(frame, rewards[i], look);
	}
	Item(kClaim)->setEnabled(isReached);
	SetButtonVicible(!isClaimed);
}

void ClaimRow::SetButtonVicible(bool isVisible) {
	Item(kClaim)->setVisible(isVisible);
	text_lingqu->setVisible(isVisible);
	m_lingquSprite1->setVisible(!isVisible);
}
