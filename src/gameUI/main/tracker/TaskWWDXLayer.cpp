/*
 * Shows two players and their scores side by side; init asks for score and timer, and ReadWWDXInfo
 * builds a new cell from the answer.
 */
#include "gameUI/main/tracker/TaskWWDXLayer.h"
#include "net/social/Rank.h"
#include "shell/link/qov_Stream.h"

// In the order in which the message names the players.
static constexpr struct {
	float x;
	int nameTag, scoreTag;
} kSides[] = {{55, 1, 3}, {200, 2, 4}};

TaskWWDXLayer* TaskWWDXLayer::create() { return engine::Create<TaskWWDXLayer>(); }

bool TaskWWDXLayer::init() {
	if (!InitContest("weiwoduxian_titlebg.qelp")) return false;
	MsgDealMgr::QueryWWDXScore();
	MsgDealMgr::QueryWWDXTimer();
	return true;
}

void TaskWWDXLayer::ReadWWDXInfo(qov_Stream& body) {
	AddPicture(NewCell(kHeight / 3), "battle_middle_VS.qelp", {125, -45});
	for (const auto& side : kSides) {
		// Must be read although unused, or the name would be read from the wrong place.
		body.ReadUInt(); // the player's id
		const std::string name = body.ReadString();
		const int score = int(body.ReadUInt());
		Write(side.nameTag, name, {side.x, -35}, kGold, Anchor::kCentre);
		Write(side.scoreTag, std::to_string(score), {side.x, -60}, kGold, Anchor::kCentre);
	}
}
