#pragma once
#include "sample/server/Server.h"

// The day's activities count their plays in one place, from which the hub's list is made.
namespace sample {

enum class Daily {
	kDiceBoard = 3,
	kDonation = 4,
	kQuiz = 7,
	kEscort = 16,
	kFingerGuess = 18,
	kCaravan = 20,
	kTreasure = 29,
	kTrial = 30,
	kMoneyTree = 35
};

constexpr Value kEscorting = Value(60); // 1 while the hero leads a divine beast

int PlaysLeft(Hero& hero, Daily activity);
int PlaysPerDay(Daily activity);
bool UsePlay(Hero& hero, Daily activity); // false when none is left
void DigUpTreasure(Hero& hero);

}
