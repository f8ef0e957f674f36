#pragma once

// The activities that the hub knows, by the server's ids.
namespace DailyActivities {

constexpr int kDiceBoard = 3, kDonation = 4, kQuiz = 7, kFingerGuess = 18; // those with a rule of their own

const char* Icon(int id); // an unknown one has the first one's
// Sends the player there; the hub closes on the way. For an unknown activity nothing happens.
void Start(int id);
// The same for the buttons that a layout may have besides, by their tags.
void StartByButton(int tag);

}
