#include "net/activity/BaiHua.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "gameUI/main/notices/Notices.h"
#include "net/activity/Activity.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/Request.h"
#include <cstdlib>

void MsgDealMgr::QueryEnterBaihua() { Request(Msg::kActivity).Word(ActivityOp::kEnterBaiHua).Send(); }

namespace {

constexpr int kAwardKind = 28, kItemPrize = 2;
constexpr size_t kCards = 8;

struct Candidate {
	int picture, count;
};

std::optional<Candidate> ReadCandidate(const std::string& entry) {
	std::vector<std::string> fields;
	StringHelper::splitStr(fields, entry + ',', ',');
	fields.resize(3);
	const int second = StringHelper::StrToInt(fields[1]);
	switch (StringHelper::StrToInt(fields[0])) {
	case 1: {
		const CItem* item = ItemMgr::GetInstance()->getItem(second);
		return Candidate{item ? item->m_pic : second, StringHelper::StrToInt(fields[2])};
	}
	case 2: return Candidate{3007, second}; // the three currencies
	case 3: return Candidate{3008, second};
	case 4: return Candidate{3006, second};
	}
	return {};
}

}

std::optional<CopyAwardData> DrawBaiHuaAward(const std::string& candidates, const std::string& title, const std::function<long()>& random) {
	std::vector<Candidate> left;
	for (size_t start = 0, end; (end = candidates.find('|', start)) != std::string::npos; start = end + 1)
		if (const auto candidate = ReadCandidate(candidates.substr(start, end - start))) left.push_back(*candidate);
	if (left.empty()) return {};

	CopyAwardData award;
	award.kind = kAwardKind;
	award.prize = left.front().picture;
	award.texts = {title};
	random(); // the first number isn't used
	while (!left.empty() && award.ids.size() < kCards) {
		const auto drawn = left.begin() + random() % long(left.size());
		award.ids.push_back(drawn->picture);
		award.counts.push_back(drawn->count);
		award.prizeKinds.push_back(kItemPrize);
		left.erase(drawn);
	}
	return award;
}

void MsgDealMgr::DealMsgBaiHuaAward(qov_Stream& body) {
	const std::string candidates = body.ReadString(), title = body.ReadString();
	const std::optional<CopyAwardData> award = DrawBaiHuaAward(candidates, title, lrand48);
	if (award) QueueNotice(QueueData::kCopyAward, award->ToStr());
}
