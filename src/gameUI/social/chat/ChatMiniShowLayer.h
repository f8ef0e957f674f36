#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct ChatMsgNode;

// The last lines of the chat, over the map.
class ChatMiniShowLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{13, 2};
	static ChatMiniShowLayer* create();

	void ResetVoiceIcon(bool isInBattle);
	void addChatText(const ChatMsgNode& line);
	void SetFactionBtnVisible(bool visible); // the guild's voice button
	void ResetBtnState(); // as if the finger on a voice button had been lifted
	void onFightMode(bool on);
	void AddRedPointToSheJiao(bool on); // on its social button
};
