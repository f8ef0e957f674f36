/*
 * Grades intimacy and keeps the chat lines, whose list is created on the first one.
 */
#include "data/records/Friends.h"

int FriendsData::GetQinMiChengHao() const {
	static const int kSteps[] = {-5000, -1000, 0, 1000, 5000};
	int title = 1;
	// Strictly above a step counts: -5000 gives 1, 0 gives 3, 5001 gives 6.
	for (int step : kSteps) title += QingMiDu > step;
	return title;
}

const std::vector<PcChatMsg>& FriendsData::GetmsgList() const {
	static const std::vector<PcChatMsg> kNothing;
	return msgList ? *msgList : kNothing;
}

void FriendsData::AddLine(const PcChatMsg& line) {
	if (!msgList) msgList = std::make_shared<std::vector<PcChatMsg>>();
	msgList->push_back(line);
}
