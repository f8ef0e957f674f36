#include "shell/link/Request.h"
#include "control/effects/WaitAniMgr.h"
#include "data/Texts.h"
#include "shell/MsgDealMgr.h"
#include "shell/helpers/StringHelper.h"

static const float kLongestWait = 10;

RequestBase::RequestBase(int id, char* buffer, int capacity) : m_id(id) {
	m_stream.CreateWriteStream(buffer, uint32_t(capacity), false);
	m_stream.WriteWord(0); // the length, once it is known
	m_stream.WriteWord(uint16_t(id));
}

RequestBase& RequestBase::Byte(int value) {
	m_stream.WriteByte(uint8_t(value));
	return *this;
}

RequestBase& RequestBase::Word(int value) {
	m_stream.WriteWord(uint16_t(value));
	return *this;
}

RequestBase& RequestBase::UInt(int64_t value) {
	m_stream.WriteUInt(uint32_t(value));
	return *this;
}

RequestBase& RequestBase::Text(const std::string& text) {
	m_stream.WriteString(text);
	return *this;
}

RequestBase& RequestBase::FreeText(const std::string& text, int keep) {
	int room = (int(m_stream.Left()) - int(sizeof(uint16_t)) - keep) / 2; // in UTF-16 units, of which a long character needs two
	size_t end = 0;
	while (end < text.size()) {
		int length = StringHelper::Calc_utf8_len(text[end]);
		room -= length > 3 ? 2 : 1;
		if (room < 0) break;
		end += size_t(length);
	}
	m_stream.WriteString(text, uint32_t(end));
	return *this;
}

bool RequestBase::Send() { return MsgDealMgr::QueryPackAndSend(&m_stream); }

bool RequestBase::SendAndWait(int textId) {
	if (!Send()) return false;
	WaitAniMgr::GetInstance()->SetWaitAniByKey(m_id, Str(textId), 0, kLongestWait);
	return true;
}
