/*
 * Checks how requests become frames and how frames wait in the queues between the game and the
 * network. A frame is the length of its body and its id, two bytes each with the lower one first,
 * then the body. Requests are built either with the Request types or in a stream that a script
 * fills between QueryInitWithCMD and QueryPackAndSend. Both ways end in the send queue, from which
 * Sent takes one message at a time.
 */
#include "shell/link/Request.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/NetMsgMgr.h"
#include "tests/support/GameTest.h"

using namespace std::string_literals;

static std::string Sent() {
	std::optional<qov_NetMsg> message = NetMsgMgr::extractSendMsg();
	return message ? message->bytes : "nothing";
}

TEST_CASE_FIXTURE(GameTest, "request: leaves as one frame") {
	MsgDealMgr::QueryMsgHeader(10);
	Request(128).Byte(3).Word(-1).UInt(0x80000001).Text("a").Send();
	CHECK(Sent() == "\0\0\x0A\0"s);
	// The body has 11 bytes: 1 for the byte, 2 for the word, 4 for the number and 4 for the text.
	// The text is its length in bytes followed by UTF-16, so "a" is 02 00 61 00.
	CHECK(Sent() == "\x0B\0\x80\0\x03\xFF\xFF\x01\0\0\x80\x02\0a\0"s);
	CHECK(Sent() == "nothing");
}

TEST_CASE_FIXTURE(GameTest, "request: what doesn't fit isn't sent, but a player's text is cut") {
	ExpectError("request 502 doesn't fit its buffer and isn't sent");
	CHECK_FALSE(RequestOf<16>(502).Text("password").Byte(1).Send());
	CHECK(Sent() == "nothing");

	// The second argument keeps room for what follows, here one byte. Of the 14 bytes, 4 go to the
	// header, 2 to the text's length, 6 to "a" and the emoji and 1 to the 7. The next character
	// would make it 15, so the text ends before it, and the emoji's two halves stay together.
	CHECK(RequestOf<14>(47).FreeText("a😀剑士", 1).Byte(7).Send());
	CHECK(Sent() == "\x09\0\x2F\0\x06\0a\0\x3D\xD8\0\xDE\x07"s);
	CHECK(RequestOf<14>(47).FreeText("ab", 1).Byte(7).Send());
	CHECK(Sent() == "\x07\0\x2F\0\x04\0a\0b\0\x07"s);
	ExpectError("request 47 ");
	CHECK_FALSE(RequestOf<6>(47).FreeText("a", 2).Word(7).Send());
}

TEST_CASE_FIXTURE(GameTest, "request: built by a script in a stream of its own") {
	qov_Stream stream;
	// The same stream serves twice, because beginning a request resets what the one before it
	// left.
	for (int i = 0; i < 2; ++i) {
		MsgDealMgr::QueryInitWithCMD(128, &stream, 26);
		stream.WriteByte(5);
		CHECK(MsgDealMgr::QueryPackAndSend(&stream));
		CHECK(Sent() == "\x01\0\x1A\0\x05"s);
	}

	MsgDealMgr::QueryInitWithCMD(100000, &stream, 26);
	// The body of 0xFFFC bytes and the header of 4 make 0x10000, one more than 16 bits can hold.
	for (int i = 0; i < 0xFFFC / 4; ++i) stream.WriteUInt(1);
	CHECK(MsgDealMgr::QueryPackAndSend(&stream));
	CHECK(Sent() == "\0\0\x1A\0"s); // the server sees an empty request

	// Expected errors are announced before the calls that cause them. A negative size leaves no
	// room to write, and a missing stream is reported at the start and refused at the end.
	ExpectError("isn't sent");
	ExpectError("QueryInitWithCMD error s is NULL");
	MsgDealMgr::QueryInitWithCMD(-1, &stream, 26);
	stream.WriteByte(1);
	CHECK_FALSE(MsgDealMgr::QueryPackAndSend(&stream));
	MsgDealMgr::QueryInitWithCMD(128, nullptr, 26);
	CHECK_FALSE(MsgDealMgr::QueryPackAndSend(nullptr));
	CHECK(Sent() == "nothing");
}

TEST_CASE_FIXTURE(GameTest, "messages: queues keep their order and are cleared together") {
	for (const char* text : {"a", "b"}) {
		NetMsgMgr::addRecvMsg({text});
		NetMsgMgr::addSendMsg({text});
	}
	CHECK(NetMsgMgr::extractRecvMsg()->bytes == "a");
	CHECK(Sent() == "a");
	// One message is still waiting in each queue here, and both must go.
	NetMsgMgr::ClearAllMsg();
	CHECK_FALSE(NetMsgMgr::extractRecvMsg());
	CHECK(Sent() == "nothing");
}
