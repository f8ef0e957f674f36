#include "net/activity/BaiHua.h"
#include "data/Fields.h"
#include "gameUI/battle/dungeon/Settlements.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "net/activity/Activity.h"
#include "shell/link/Request.h"
#include <cstdlib>

void MsgDealMgr::QueryEnterBaihua() { Request(Msg::kActivity).Word(ActivityOp::kEnterBaiHua).Send(); }

namespace {

std::optional<Prize::Cell> ReadCell(const std::string& entry) {
	Fields fields(entry + ',', ',');
	int kind = 0, second = 0, third = 0;
	for (int* field : {&kind, &second, &third}) fields.Read(*field);
	const auto currency = [&](int picture) { return Prize::Cell{Prize::kItem, picture, second}; };
	switch (kind) {
	case 1: return Prize::Cell{Prize::kItem, Prize::PictureOf(second), third};
	case 2: return currency(3007);
	case 3: return currency(3008);
	case 4: return currency(3006);
	}
	return {};
}

}

std::optional<CopyAwardData> DrawBaiHuaAward(const std::string& candidates, const std::string& title, const std::function<long()>& random) {
	std::vector<Prize::Cell> cells;
	Fields entries(candidates, '|');
	for (std::string entry; entries.Read(entry);)
		if (const auto cell = ReadCell(entry)) cells.push_back(*cell);
	if (cells.empty()) return {};

	CopyAwardData award;
	award.kind = kBaiHuaSettlement;
	award.prize = cells.front().picture;
	award.texts = {title};
	Prize::FillWheel(award, std::move(cells), random);
	return award;
}

void MsgDealMgr::DealMsgBaiHuaAward(qov_Stream& body) {
	const std::string candidates = body.ReadString(), title = body.ReadString();
	const std::optional<CopyAwardData> award = DrawBaiHuaAward(candidates, title, lrand48);
	if (award) QueueNotice(QueueData::kCopyAward, award->ToStr());
}
