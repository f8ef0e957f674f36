/*
 * Checks how mails are listed, sent and answered. Requests are compared as bytes, both for the
 * short operations and for a whole mail with attachments, and packet 309 is judged by the tip that
 * it shows.
 */
#include "net/social/Mail.h"
#include "data/Texts.h"
#include "data/records/Mail.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "mail: requests") {
	// Operation 5 sends just the number of mails, 6 also their ids.
	CheckRequests({
		{[] { QueryMailSend(2, 0, 0); }, "128: 02 00"},
		{[] { QueryMailSend(4, 77, 0); }, "128: 04 4D 00 00 00 00"},
		{[] { QueryMailSend(5, 0, std::vector<int>{7, 8, 9}); }, "128: 05 03 00 00 00"},
		{[] { QueryMailSend(6, 0, std::vector<int>{7, 8}); }, "128: 06 02 00 00 00 07 00 00 00 08 00 00 00"},
		{[] { QueryMailSend(6, 0, std::vector<int>{}); }, "128: 06 00 00 00 00"},
	});

	// A packet takes 29 ids (1D), so the 30th, which is 9, goes in a second one.
	std::vector<int> mails(30, 1);
	mails.back() = 9;
	QueryMailSend(6, 0, mails);
	const std::string sent = Sent();
	CHECK(sent.substr(0, 19) == "128: 06 1D 00 00 00");
	CHECK(sent.substr(sent.find(';')) == "; 128: 06 01 00 00 00 09 00 00 00");
}

TEST_CASE_FIXTURE(GameTest, "mail: a new mail and its attachments") {
	MailData mail;
	mail.from_name = "A";
	mail.money = 5;
	mail.message = "hi";
	for (int i = 0; i < 2; ++i) {
		PItem& item = mail.item.emplace_back();
		item.m_pos = 30 + i;
		item.m_num = 1 + i;
	}
	QueryMailSend(mail);
	// Three attachment slots are sent as position and count: 1E 01, 1F 02, and FF FF for the empty
	// third. Money and text follow.
	CHECK(Sent() == "128: 01 01 02 00 41 00 1E 01 1F 02 FF FF 05 00 00 00 04 00 68 00 69 00");
	// Sending clears name, text and money in the caller's mail but leaves its list of items as
	// long as it was.
	CHECK(mail.from_name.empty());
	CHECK(mail.message.empty());
	CHECK(mail.money == 0);
	CHECK(mail.item.size() == 2);

	mail.item.resize(4); // the fourth stays here
	// The name alone takes 1200 bytes, more than the request holds. Nothing may be sent then, and
	// the text must stay for another try.
	mail.from_name = std::string(600, 'A');
	mail.message = "kept";
	ExpectError("request 128 doesn't fit");
	QueryMailSend(mail);
	CHECK(Sent() == "");
	CHECK(mail.message == "kept");
}

TEST_CASE_FIXTURE(GameTest, "mail: the service learns what the player plays on") {
	Game();
	// Drops what the start of the game has sent.
	Sent();
	for (const char* name : {"Ann", "System"}) {
		MailData mail;
		mail.from_name = name;
		mail.message = "hi";
		QueryMailSend(mail);
		const std::string sent = Sent();
		CHECK((sent.find(" 24 00 24 00 24 00 68 00 69 00") != std::string::npos) == (name == Str(kTextSystem))); // $$$hi
	}
}

TEST_CASE_FIXTURE(GameTest, "mail: what the server says about gifts") {
	Game();
	const std::pair<Body, const char*> cases[] = {
		{Body().Byte(1).Byte(0).Text("closed"), "closed"},
		{Body().Byte(1).Byte(1).UInt(30).Byte(2).UInt(60008).UInt(5).UInt(1001).UInt(2).Byte(0), ""},
		{Body().Byte(2).UInt(1).Byte(1).Text("thanks"), "thanks"},
	};
	for (const auto& [body, tip] : cases) {
		// Gives the last tip time to go, so that Tips() holds just the one of this case.
		Step(3);
		Reply(309, body);
		CHECK(Tips() == tip);
	}
}
