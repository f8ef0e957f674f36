#pragma once
#include <atomic>
#include <string>

// What the app's Java part reports, by native methods of its class qov.NativeBridge. They may be called on any thread: these run
// on the main one, in the same order.
void NativeBridge_GoExitGame();
extern std::atomic<bool> isExitWanted; // no frame may come after it, and the app starts the game anew: that forgets it
void NativeBridge_GoPayFinish(); // the pay page was closed: messages are handled again
void NativeBridge_GoBackToShare(int kind); // the player has shared the game
void NativeBridge_talkAysText(const std::string& text); // what the player said; the recording lies in the storage
void NativeBridge_GoBackToLogin(); // he has left his account: back to the login, with nothing of it left

void SendInformation(const char* text); // only logs the name of the entry for spoken texts: what a player said stays out of the log
