/*
 * Opens the talk with one fixed NPC and taps the first label whose text is exactly the answer;
 * without a dialog or a match nothing is tapped.
 */
#pragma once
#include "gameUI/main/talk/NPCChatDialog.h"
#include "net/main/NpcTalk.h"
#include "tests/gameUI/hero/Playing.h"

// Talks to the sample's trader, and taps that answer.
inline void TellTrader(GameTest& game, const std::string& answer) {
	constexpr int kTrader = 104;
	MsgDealMgr::QueryNpcChatOpen(kTrader, kTrader, 0);
	game.Settle();
	game.Step(1);
	NPCChatDialog* talk = FindWindow<NPCChatDialog>();
	if (!talk) return;
	for (engine::Label* label : All<engine::Label>(talk)) {
		if (label->text() != answer) continue;
		game.Tap(label);
		break;
	}
	game.Settle();
}
