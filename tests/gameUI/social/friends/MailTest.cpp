/*
 * Checks how mail is listed, read, collected, written and refused. Most tests act as the server:
 * they hand the client a message with Reply, tap the page and compare the bytes that Sent returns.
 * The others play against the sample's server, where Settle lets both sides finish. Message 128
 * carries the mail, and its first byte says what is asked or answered. Unread mails lie in
 * m_nrMailData and the read or collected ones that are kept in m_drMailData.
 */
#include "net/social/Mail.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "sample/server/social/Mails.h"
#include "tests/gameUI/social/Social.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

// The fields stand in the order in which the client reads them: after the name come three amounts
// and the time, and the three zero bytes are the counts of items, pets and frames. With coins at 0
// the letter holds nothing to collect, so a tap reads it at once.
Body Letter(int id, int coins = 0) { return Body().UInt(id).UInt(7).Text("Ann").UInt(coins).UInt(0).UInt(0).UInt(1700000000).Zeros(3).Text("text " + std::to_string(id)); }
Body Collected(int id, int flag) { return Body().Byte(3).UInt(id).Byte(flag).Byte(1).Text(""); }

// The ids are joined without a separator, so {5, 6} gives "56". This stays unambiguous only with
// ids of one digit.
std::string Ids(const std::vector<MailData>& mails) {
	std::string ids;
	for (const MailData& mail : mails) ids += std::to_string(mail.id);
	return ids;
}

struct MailTest : SocialTest {
	EmailPage* Open() {
		Game();
		OpenWindow<SocialMainLayer>();
		return TheOnly<EmailPage>();
	}
	// The number of letters goes into one byte. Sent() drops earlier messages before the reply,
	// not after it, so whatever the client sends because of the list is still there to be checked.
	void List(const std::vector<Body>& letters) {
		Body body = Body().Byte(2).Byte(int(letters.size()));
		for (const Body& letter : letters) body.Add(letter);
		Sent();
		Reply(128, body);
	}
	static ObjScrollView* Rows() { return All<ObjScrollView>(TheOnly<EmailPage>()).back(); }
};

}

// An index of -1 means that nothing is left to collect. A full bag stops only the mail with items
// (20803), and 50 pets stop the one with frames (20814) while 49 don't. A refused mail is still
// returned, so its index is checked as well.
TEST_CASE("mail: which one is collected next") {
	MailData plain, items, frames, ingots;
	items.item.resize(1);
	frames.touXiang.resize(1);
	ingots.bdYuanbao = 1;
	const struct {
		std::vector<MailData> mails;
		bool isBagFull;
		int pets, index, refusal;
	} kCases[] = {
		{{plain}, false, 0, -1, 0},
		{{plain, items, ingots}, false, 50, 1, 0},
		{{items, ingots}, true, 0, 0, 20803},
		{{frames}, true, 49, 0, 0},
		{{frames}, false, 50, 0, 20814},
		{{plain, ingots}, true, 50, 1, 0},
	};
	for (const auto& one : kCases) {
		const NextMail next = NextToCollect(one.mails, one.isBagFull, one.pets);
		// The subtraction gives an index only because NextToCollect points into the vector that it
		// was given.
		CHECK((next.mail ? next.mail - one.mails.data() : -1) == one.index);
		CHECK(next.refusal == one.refusal);
	}
}

TEST_CASE_FIXTURE(MailTest, "mail: a list is read field by field, and lights the menu while the window is closed") {
	Game();
	// The values all differ, so that two fields read in the wrong order would show. Each of the
	// three lists begins with its count, and the item's number of pieces, 9, precedes its record.
	Body full = Body().UInt(5).UInt(0).Text("System").UInt(1).UInt(2).UInt(3).UInt(4);
	full.Byte(1).Byte(9).Add(sample::ItemRecord(sample::MakeItem(611))).Byte(1).Add(sample::PetRecord(sample::MakePet(2))).Byte(1).Word(12).Text("Gifts");
	List({full, Letter(6)});
	REQUIRE(Ids(Social().m_nrMailData) == "56");
	const MailData& mail = Social().m_nrMailData[0];
	CHECK(std::vector{mail.money, mail.yuanbao, mail.bdYuanbao, int(mail.endTime), mail.itemNum.at(0), mail.item.at(0).m_id, mail.pet.at(0).id, mail.touXiang.at(0).id} == std::vector{1, 2, 3, 4, 9, 611, 2, 12});
	CHECK(FindWindow<GameMenu>()->FindButton(MenuButton::kMail));

	// The reply names 6 before 5, and the mails are kept in that order, not in the order of the
	// list.
	Reply(128, Body().Byte(6).Word(2).UInt(6).Byte(0).Text("").UInt(5).Byte(0).Text(""));
	CHECK(Sent(128) == "128: 02 00; 128: 02 00");
	CHECK(Ids(Social().m_drMailData) == "65");
	CHECK(Social().m_nrMailData.empty());
}

TEST_CASE_FIXTURE(MailTest, "mail: a plain one is read once, listed once, and stays the chosen one") {
	EmailPage* page = Open();
	List({Letter(1, 50), Letter(2), Letter(3)});
	// Row 1 is letter 2. Once read it moves behind the unread ones, so the rows are now 1, 3, 2
	// and the next tap, on row 2, chooses it again. After the new list they are 4, 5, 2: three
	// rows as before, yet the page must still show the text of 2.
	TapRow(Rows(), 1);
	CHECK(Sent(128) == "128: 04 02 00 00 00 00");
	CHECK(Ids(Social().m_nrMailData) == "13");
	CHECK(Rows()->GetCellNum() == 3);
	TapRow(Rows(), 2);
	List({Letter(4, 50), Letter(5)}); // as many as before
	CHECK(Sent(128) == "");
	CHECK(Says(page, "text 2"));
	TapRow(Rows(), 0);
	CHECK(Says(page, "text 4"));

	// Letter 4 is the chosen one and still holds 50 coins, hence the tip instead of a deletion.
	Tap(page, EmailPage::kDelete);
	CHECK(Tipped(20801));
	// This removes letter 2, the last one kept. With the empty list that follows, the page shows
	// its text for no mail.
	Tap(page, EmailPage::kDeleteRead);
	List({});
	CHECK(Says(page, Str(20806)));
}

TEST_CASE_FIXTURE(MailTest, "mail: the question after collecting is about the mail that the reply names") {
	EmailPage* page = Open();
	const struct {
		int id, button;
		const char* kept;
	} kCases[] = {{1, kOK, "1"}, {2, 102, "1"}, {3, 100, "13"}};
	// What is kept adds up over the rounds: the first leaves "1", the second adds nothing, the
	// third makes it "13".
	for (const auto& one : kCases) {
		List({Letter(9, 50), Letter(one.id, 50)});
		TapRow(Rows(), 1);
		Tap(page, EmailPage::kTake);
		CHECK(Sent(128) == Spelled(128, Body().Byte(3).UInt(one.id).Byte(0)));
		// Letter 9 is chosen before the reply comes. A question tied to the chosen row would keep
		// or drop the wrong mail.
		TapRow(Rows(), 0);
		Reply(128, Collected(one.id, 0));
		Tap(TheOnly<DialogOKCancel>(), one.button);
		Social().ReadMail(MyHero().id);
		CHECK(Ids(Social().m_drMailData) == one.kept);
	}
}

TEST_CASE_FIXTURE(MailTest, "mail: collecting all stops at a full bag, goes on later, and loses no text") {
	// The bag has two places and three mails bring an item each. The first round therefore
	// collects a and b, stops at c and leaves three mails. With two pieces taken away, the second
	// round goes on with c and e.
	sample::Hero& hero = Play([](sample::Hero& poor) { poor.bag.assign(2, {}); });
	for (const char* text : {"a", "b", "c"}) sample::SendMail(hero, {text, {sample::MakeItem(1011)}});
	sample::SendMail(hero, {"d"});
	sample::SendMail(hero, {"e", {}, {}, 30});
	EmailPage* page = Open();
	Settle();
	Tap(page, EmailPage::kTakeAll);
	Settle();
	CHECK(Tipped(20803));
	CHECK(Social().m_nrMailData.size() == 3);
	sample::TakeItem(hero, 1011, 2);
	Settle();
	Tap(page, EmailPage::kTakeAll);
	Settle();
	std::string kept;
	for (const MailData& mail : Social().m_drMailData) kept += mail.message;
	// The letter d is missing here because it held nothing and so stays unread. It is still
	// listed, which makes five rows.
	CHECK(kept == "abce");
	CHECK(Rows()->GetCellNum() == 5);
}

TEST_CASE_FIXTURE(MailTest, "mail: scripts attach part of a stack, with an item's popup over the form") {
	constexpr int kPotion = 1901, kAttach = 918;
	PlayVeteran();
	WriteMailTo("Meili");
	Settle();
	const int slot = DataMgr::GetInstance()->GetEquip().FindPackageItemById(kPotion);
	NameInScripts("window", FindWindow<SocialMainLayer>());
	// Lua counts the package list from 1, while the popup wants the slot counted from 0, hence
	// slot + 1 in one place and slot in the other.
	CHECK(Script("local slot, popup = " + std::to_string(slot) + R"(, ItemInfoDialog:create()
		window:addChild(popup, 100)
		popup:reLoadData(DataMgr:GetInstance():GetEquip():GetPackageList()[slot + 1], slot, 6, -1, -1))") == "");
	Tap(TheOnly<ItemInfoDialog>(), kAttach);
	Enter(7);
	EmailPage* page = TheOnly<EmailPage>();
	Type(page, "For you", 1);
	Sent();
	Tap(page, EmailPage::kSend);
	// A letter has room for three pairs of slot and count. The first is filled, and the four bytes
	// of 0xFF stand for the two empty ones.
	CHECK(Sent(128) == Spelled(128, Body().Byte(1).Byte(1).Text("Meili").Byte(slot).Byte(7).UInt(0xFFFFFFFF).UInt(0).Text("For you")));
}

TEST_CASE_FIXTURE(MailTest, "mail: the receiver of a reply that was given up can be changed, and a refused letter's words come back") {
	constexpr int kName = 0, kText = 1;
	EmailPage* page = Open();
	List({Letter(1, 50)});
	WriteMailTo("Ann"); // as a reply does
	const auto form = [&](size_t box) { return All<EditBox>(page).at(box)->text(); };
	TapRow(Rows(), 0);
	Tap(page, EmailPage::kWrite);
	Type(page, "Bo", kName);
	Type(page, "Dear Bo", kText);
	Bag().resize(5);
	Bag()[4] = sample::MakeItem(611, 2);
	page->AddAffixItem(Bag()[4], 4, 2);
	Sent();
	Tap(page, EmailPage::kSend);
	// The form is emptied on sending, before any answer has come.
	CHECK(form(kText) == "");
	const Body refusal = Body().Byte(1).Byte(0).Text("Nobody of that name.");
	Reply(128, refusal);
	CHECK(form(kName) + ": " + form(kText) == "Bo: Dear Bo");
	Type(page, "Ann", kName);
	Step(0.5f);
	Tap(page, EmailPage::kSend);
	const auto letter = [](const char* name, int slot, int count) { return Spelled(128, Body().Byte(1).Byte(1).Text(name).Byte(slot).Byte(count).UInt(0xFFFFFFFF).UInt(0).Text("Dear Bo")); };
	// The refused letter gives back its receiver and words but not its attachment, so the second
	// one goes out with the empty pair 255, 255.
	CHECK(Sent(128) == letter("Bo", 4, 2) + "; " + letter("Ann", 255, 255));
	// Words typed since the sending win over those of the refused letter.
	Type(page, "Another", kText);
	Reply(128, refusal);
	CHECK(form(kText) == "Another");

	Step(0.5f);
	Sent();
	Tap(page, EmailPage::kSend);
	Type(page, "One more", kText);
	// While the first letter waits for its answer, a second isn't sent. The reply of success below
	// frees the form for the next one.
	Tap(page, EmailPage::kSend);
	CHECK(Sent(128) == Spelled(128, Body().Byte(1).Byte(1).Text("").UInt(0xFFFFFFFF).Word(0xFFFF).UInt(0).Text("Another"))); // a refusal doesn't say whose it is
	Reply(128, Body().Byte(1).Byte(1).Text("Sent."));
	Step(0.5f);
	Tap(page, EmailPage::kSend);
	CHECK(Sent(128) != "");
}

TEST_CASE_FIXTURE(MailTest, "mail: what a refused letter held can be used again, though the page has been closed") {
	EmailPage* page = Open();
	WriteMailTo("Bo");
	Type(page, "Dear Bo", 1);
	Bag().resize(5);
	Bag()[4] = sample::MakeItem(611, 2);
	page->AddAffixItem(Bag()[4], 4, 2);
	Tap(page, EmailPage::kSend);
	// Both pieces in slot 4 are attached, so not even one may be taken until the server has
	// answered.
	CHECK(SeenItem::At(4).MayTake(1) == false);
	RemoveWindow<SocialMainLayer>();
	Reply(128, Body().Byte(1).Byte(0).Text("Nobody of that name."));
	Step(3);
	CHECK(SeenItem::At(4).MayTake(1));
}

TEST_CASE_FIXTURE(MailTest, "mail: it reaches a second player with three attachments at most, and he answers") {
	sample::Hero& hero = PlayVeteran();
	sample::Hero& other = Link().Join("Meili");
	WriteMailTo("Meili");
	Settle();
	EmailPage* page = TheOnly<EmailPage>();
	Tap(page, EmailPage::kSend);
	CHECK(Tipped(20804));
	// The fourth one is refused with 20805, and the first three stay attached.
	for (int slot = 0; slot < 4; ++slot) page->AddAffixItem(Bag()[size_t(slot)], slot, 1);
	CHECK(Tipped(20805));
	Type(page, std::string(120, 'x'), 1);
	std::swap(Bag()[1], Bag()[5]); // what lies there now isn't what he attached
	Sent();
	Tap(page, EmailPage::kSend);
	CHECK(Sent(128) == "");
	CHECK(Tipped(28303));
	std::swap(Bag()[1], Bag()[5]);
	// Only the attachment that no longer matched was dropped. Added again, it comes last, so the
	// slots go out as 0, 2, 1. The text is cut from 120 characters to 100.
	page->AddAffixItem(Bag()[1], 1, 1);
	Shot("mail_form");
	Sent();
	Tap(page, EmailPage::kSend);
	CHECK(Sent(128) == Spelled(128, Body().Byte(1).Byte(1).Text("Meili").Byte(0).Byte(1).Byte(2).Byte(1).Byte(1).Byte(1).UInt(0).Text(std::string(100, 'x'))));
	Settle();
	CHECK(Link().Heard(other, 128).size() == 1);

	// Six of the zero bytes fill the three attachment pairs, and four are the number before the
	// text.
	Link().Ask(other, 128, Body().Byte(1).Byte(1).Text(hero.name).Zeros(6 + 4).Text("Thanks"));
	Settle();
	CHECK(Social().m_nrMailData.back().message == "Thanks");
}
