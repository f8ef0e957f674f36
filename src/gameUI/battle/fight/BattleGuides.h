#pragma once

// The tutorials that run in a battle. The in-game layer knows which of them waits for it.
namespace BattleGuides {

enum Guide {
	kFirstChoice = 35,
	kSecondTurn = 36,
	kLaterChoice = 37,
	kDragSingle = 40,
	kDragGroup = 41
};
inline bool IsDragGuide(int guide) { return guide == kDragSingle || guide == kDragGroup; }

int Pending(); // -1: none

// Both in a battle that is fought by hand.
void StartWithBattle();
void StartWithTurn();

void OnTargetChosen();
void OnChoiceReported();
void OnCountdownOver();

}
