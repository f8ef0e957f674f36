#include "net/main/ResourceTexts.h"
#include "data/tables/DataConsts.h"
#include "net/Replies.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>

static const uint32_t kTextPairs = 1; // the one kind of update that is understood

// "12|Hello\r\n13|World\r\n"
static void ReplaceTexts(const std::string& pairs) {
	size_t start = 0, bar;
	while ((bar = pairs.find('|', start)) != std::string::npos) {
		size_t end = std::min(pairs.find('\r', bar), pairs.size());
		DataConsts::GetInstance()->UpdateResourceStr(StringHelper::StrToInt(pairs.substr(start, bar - start)), pairs.substr(bar + 1, end - bar - 1));
		start = std::min(pairs.find_first_not_of("\r\n", end), pairs.size());
	}
}

void MsgDealMgr::DealUpdateClientCST(qov_Stream& body) {
	ReadList(body, body.ReadWord(), [&](int) {
		uint32_t kind = body.ReadUInt();
		std::string pairs = body.ReadString();
		if (kind == kTextPairs) ReplaceTexts(pairs);
	});
}

static const Replies kResourceTexts{{Msg::kResourceTexts, MsgDealMgr::DealUpdateClientCST}};
