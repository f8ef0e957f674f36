#pragma once
#include <string>

// The channel whose players come through the aggregator SDK (GameProxy.h).
constexpr int kSaborChannel = 35;
void StartSabor(); // and logs the player in: at launch, and whenever he wants to and nobody is logged in
void EndSaborLogin(); // the player taps what lies beneath its window: it has closed, with or without a report
void DoubtSaborLogin(); // the account server has refused it: the token may have expired, so the next tap asks the SDK, too

struct SaborUser {
	std::string id, token; // the account login's name and password; empty until the SDK has named somebody
};
SaborUser GetSaborUser(); // from any thread
void SetQUIBUidAndToken(const std::string& id, const std::string& token);

void ExitSabor(); // the SDK asks the player, or else the game does
void CallJava_goSABORPay(int accountId, int zoneId, int channel, int price);
// What is empty or 0 gets a value that the SDK accepts.
void CallJava_goSaborExtData(const char* action, int roleId, const std::string& roleName, int roleLevel, int zoneId, const std::string& zoneName, int balance, int vip, const std::string& party);
