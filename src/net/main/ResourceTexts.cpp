#include "net/main/ResourceTexts.h"
#include "data/Fields.h"
#include "data/tables/DataConsts.h"
#include "net/Replies.h"

static const uint32_t kTextPairs = 1; // the one kind of update that is understood

// "12|Hello\r\n13|World\r\n"
static void ReplaceTexts(const std::string& pairs) {
	Fields fields(pairs + '\r', '|'); // the last one may lack its end
	int id = 0;
	std::string text;
	while (fields.Read(id) && fields.ReadUpTo('\r', text)) DataConsts::GetInstance()->UpdateResourceStr(id, text);
}

void MsgDealMgr::DealUpdateClientCST(qov_Stream& body) {
	ReadList(body, body.ReadWord(), [&](int) {
		uint32_t kind = body.ReadUInt();
		std::string pairs = body.ReadString();
		if (kind == kTextPairs) ReplaceTexts(pairs);
	});
}

static const Replies kResourceTexts{{Msg::kResourceTexts, MsgDealMgr::DealUpdateClientCST}};
