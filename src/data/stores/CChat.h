#pragma once
#include "data/records/Chat.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <string>
#include <vector>

class CChat { // tolua_export
public:
	static constexpr int kChannels = 10;
	static constexpr size_t kHistoryLines = 25;

	bool ChannelOpenState[kChannels] = {true, true, true, true, true, false, false, true, false, true};
	std::vector<ChatMsgNode> history; // oldest first
	std::vector<AllSerMsgInfo> CrossServerMsgList;
	int sendType = 0; // channel that the player talks on
	bool isVoiceClick = false; // the voice button is held
	int personalId = 0; // partner of the private chat
	std::string PersonalName;
	std::string Voice_ays_text; // the last voice message as text
	int VoicePlayID = 0;
	Deadline worldPause; // until the player may say more to the world
	AwaitedAnswer echo; // of his last line

	void AddChatMsg(const ChatMsgNode& node); // tolua_export
	void setChannelOpenState(int channel, bool open); // tolua_export

	std::vector<ChatMsgNode>& GetChatMessageList() { return history; } // tolua_export
	int GetSendType() const { return sendType; } // tolua_export
	bool GetIsVoiceClick() const { return isVoiceClick; } // tolua_export
	void SetIsVoiceClick(bool value) { isVoiceClick = value; } // tolua_export
	const std::string& GetPersonalName() const { return PersonalName; } // tolua_export
	void SetPersonalName(const std::string& value) { PersonalName = value; } // tolua_export
	const std::string& GetVoice_ays_text() const { return Voice_ays_text; } // tolua_export
	void SetVoice_ays_text(const std::string& value) { Voice_ays_text = value; } // tolua_export
	int GetVoicePlayID() const { return VoicePlayID; } // tolua_export
}; // tolua_export

CChat& ChatStore();
