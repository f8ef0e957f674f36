/*
 * Turns a server message with a list of candidate awards into a wheel of cards and queues it as a
 * notice. The handler reads the two strings, DrawBaiHuaAward parses and fills the award, and only
 * its serialised text goes into the notice queue. The source of random numbers is passed in, so
 * the drawing itself depends on nothing but its arguments.
 */
#include "net/activity/BaiHuaAward.h"
#include "data/Fields.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "gameUI/battle/dungeon/Settlements.h"
#include "gameUI/main/notices/Notices.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/qov_Stream.h"
#include <cstdlib>

namespace {

std::optional<Prize::Cell> ReadCell(const std::string& entry) {
	std::vector<std::string> fields;
	StringHelper::splitStr(fields, entry + ',', ',');
	// Short entries get empty fields, so that reading the second and third is within bounds.
	fields.resize(3);
	const int second = StringHelper::StrToInt(fields[1]);
	// A currency has its count in the second field, an item in the third: "2,800" gives picture
	// 3007 with 800, "1,500,3" gives the picture of item 500 with 3.
	const auto currency = [&](int picture) { return Prize::Cell{Prize::kItem, picture, second}; };
	switch (StringHelper::StrToInt(fields[0])) {
	case 1: return Prize::Cell{Prize::kItem, Prize::PictureOf(second), StringHelper::StrToInt(fields[2])};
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
	// Has to be read before the cells are moved into FillWheel.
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
