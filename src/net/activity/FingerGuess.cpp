#include "net/activity/FingerGuess.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryGuessFist(int stake, bool cheats) {
	constexpr int kPlay = 1, kFairly = 1, kCheating = 2;
	Request(Msg::kFingerGuess).Byte(kPlay).Byte(stake).Byte(cheats ? kCheating : kFairly).Send();
}

// A refusal counts as a draw, so that the player can try again.
void ReadFingerGuess(qov_Stream& body, FingerGuessLayer* game) {
	if (!game) return;
	const bool isPlayed = body.ReadByte() != Result::kFailed;
	game->ShowGuessResult(isPlayed ? body.ReadByte() : int(FingerGuess::kDrawn));
	TipText(body);
}

static void DealFingerGuess(qov_Stream& body) {
	body.ReadByte(); // the operation; there is only one
	ReadFingerGuess(body, FindWindow<FingerGuessLayer>());
}

static const Replies kFingerGuess{{Msg::kFingerGuess, DealFingerGuess}};
