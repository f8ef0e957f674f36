/*
 * Adds lines to a bounded chat history and switches channels on or off.
 */
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"

CChat& ChatStore() { return DataMgr::GetInstance()->GetChat(); }

void CChat::AddChatMsg(const ChatMsgNode& node) {
	// Makes room before the new line goes in, so 25 lines stay 25.
	if (history.size() >= kHistoryLines) history.erase(history.begin());
	history.push_back(node);
}

void CChat::setChannelOpenState(int channel, bool open) {
	if (channel >= 0 && channel < kChannels) ChannelOpenState[channel] = open;
}
