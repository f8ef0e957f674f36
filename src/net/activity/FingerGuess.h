#pragma once

class FingerGuessLayer;
class qov_Stream;

namespace MsgDealMgr {
void QueryGuessFist(int stake, bool cheats); // rock, paper, scissors; the hand doesn't travel
}

// How a round of rock, paper, scissors went, for that game's window; nothing without one.
void ReadFingerGuess(qov_Stream& body, FingerGuessLayer* game);
