#pragma once

class FingerGuessLayer;
class GameLayer;
class qov_Stream;

constexpr int kDonationFlag = 4; // among the main menu's: donations are left

// The hub's list and the small games. Their operations stand in Activity.h.
namespace MsgDealMgr { // tolua_export
void QueryAnswer(int answer); // to the quiz's question, from 1; 0: none
void QueryGuessFist(int stake, bool cheats); // rock, paper, scissors; the hand doesn't travel

// Stores the activities before the first that can still be played, and tells whether there is one.
bool DealMsgActivityList(qov_Stream& body); // tolua_export
void DealMsgAdvancePath(GameLayer* layer, qov_Stream& body); // the dice board; nothing without a layer // tolua_export
void DealMsgXJDH(qov_Stream& body); // the sword contest's clock and champions // tolua_export
} // tolua_export

// How a round of rock, paper, scissors went, for that game's window; nothing without one.
void ReadFingerGuess(qov_Stream& body, FingerGuessLayer* game);
