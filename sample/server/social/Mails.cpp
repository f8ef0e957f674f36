// The mailbox. What has been read or collected is the device's to keep.
#include "sample/server/social/Mails.h"
#include "engine/platform/Clock.h"
#include "net/Common.h"
#include "net/social/Mail.h"
#include "sample/server/Records.h"
#include "sample/server/social/Friends.h"

namespace sample {

// Delivers letters between heroes, with items, pets and money attached. SendMail puts a letter
// into the receiver's mailbox and only announces it; the device then asks for the list. Opening or
// collecting takes the letter out of the mailbox. Post moves items from the sender's bag into a
// letter before it is sent, and villagers write back.
static constexpr int kSlots = 3;
static constexpr int kKeptFor = 7 * 24 * 3600; // seconds
static constexpr size_t kMostListed = 30;
static constexpr float kWritingTime = 3;

namespace {
struct Letter : Mail {
	int64_t keptUntil = 0;
};
struct Mailbox {
	std::map<uint32_t, Letter> mails; // by id
};
struct PostOffice {
	// At wall time 1700000123 this gives 123000, so the first mail is 123001. A run begun a second
	// later starts 1000 higher, and the largest start, 999999000, still fits.
	uint32_t lastId = uint32_t(engine::wallSeconds() % 1000000) * 1000; // devices keep mails of earlier runs by their ids
};
}

void SendMail(Hero& to, const Mail& mail) {
	// The counter belongs to the server and not to the mailbox, so no two heroes' letters share an
	// id within a run.
	to.State<Mailbox>().mails[++to.server->State<PostOffice>().lastId] = {mail, engine::wallSeconds() + kKeptFor};
	to.Send(Msg::kMail, Body().Byte(MailOp::kArrived));
}

static void List(Hero& hero, qov_Stream&) {
	Body rows;
	size_t count = 0;
	// The map runs from the lowest id, so the oldest 30 are sent; later ones appear once earlier
	// ones are gone.
	for (const auto& [id, mail] : hero.State<Mailbox>().mails) {
		rows.UInt(id).UInt(mail.senderId).Text(mail.sender).UInt(mail.coins).UInt(mail.ingots).UInt(0).UInt(mail.keptUntil);
		rows.Byte(int(mail.items.size()));
		for (const PItem& item : mail.items) rows.Byte(item.m_num).Add(ItemRecord(item));
		rows.Byte(int(mail.pets.size()));
		for (const PetData& pet : mail.pets) rows.Add(PetRecord(pet));
		rows.Byte(0).Text(mail.text);
		if (++count == kMostListed) break;
	}
	hero.Send(Msg::kMail, Body().Byte(MailOp::kList).Byte(int(count)).Add(rows));
}

static void Open(Hero& hero, qov_Stream& request) {
	hero.State<Mailbox>().mails.erase(request.ReadUInt());
	hero.Send(Msg::kMail, Body().Byte(MailOp::kOpen));
}

static void Collect(Hero& hero, qov_Stream& request) {
	const uint32_t id = request.ReadUInt();
	Body body = Body().Byte(MailOp::kTakeAttachments).UInt(id).Byte(request.ReadByte());
	auto& mails = hero.State<Mailbox>().mails;
	if (!mails.count(id)) return hero.Send(Msg::kMail, body.Byte(Result::kFailed).Text("There is nothing to take."));
	const auto freeSlots = std::count_if(hero.bag.begin(), hero.bag.end(), [](const PItem& item) { return item.m_id == 0; });
	// Each item is counted as needing a slot of its own, and the letter is taken whole or not at
	// all.
	if (size_t(freeSlots) < mails[id].items.size()) return hero.Send(Msg::kMail, body.Byte(Result::kFailed).Text("Your bag is too full."));
	// Taken out before anything is given, so a repeated request finds no letter and can't pay
	// twice.
	const Mail mail = mails.extract(id).mapped();
	for (const PItem& item : mail.items) GiveItem(hero, item);
	for (const PetData& pet : mail.pets) GivePet(hero, pet);
	if (mail.coins) Give(hero, kCoins, mail.coins);
	if (mail.ingots) Give(hero, kIngots, mail.ingots);
	hero.Send(Msg::kMail, body.Byte(Result::kDone).Text(""));
}

static void Post(Hero& hero, qov_Stream& request) {
	const auto tell = [&](int result, const char* text) { hero.Send(Msg::kMail, Body().Byte(MailOp::kSend).Byte(result).Text(text)); };
	request.ReadByte();
	const std::string name = request.ReadString();
	Mail mail;
	// A new Mail carries the default sender's name. Letters to that name are thanked for but not
	// delivered, and no hero is looked up.
	if (name == mail.sender) return tell(Result::kDone, "Thank you for writing to us.");
	Hero* to = FindHero(*hero.server, name);
	// Refused before any attachment is taken, so the sender keeps his items.
	if (!to || Blocks(*to, hero)) return tell(Result::kFailed, "Nobody of that name takes your mail.");
	for (int attachment = 0; attachment < kSlots; ++attachment) {
		const int slot = request.ReadByte(), count = request.ReadByte();
		// Copied before TakeFromSlot changes the slot. All three pairs are read even if unused,
		// since the text comes after them.
		PItem item = BagItem(hero, slot) ? *BagItem(hero, slot) : PItem();
		item.m_num = count;
		if (item.m_id != 0 && count > 0 && TakeFromSlot(hero, slot, count)) mail.items.push_back(item);
	}
	request.ReadUInt(); // coins: always 0
	mail.text = request.ReadString();
	mail.senderId = hero.id;
	mail.sender = hero.name;
	SendMail(*to, mail);
	tell(Result::kDone, "Your mail is on its way.");
	if (IsVillager(*to)) hero.server->After(kWritingTime, [to, &hero] { SendMail(hero, {"Thank you for your letter! Have a tea on me.", {}, {}, 100, 0, to->id, to->name}); });
}

// Three kinds of letter to start with: one with items, a pet and money, a plain one from a
// villager, and one with coins only. Needs a crowd of at least three.
static const On<BecameVeteran> kHasMail{[](Hero& hero) {
	const Hero& villager = *Crowd(*hero.server)[2];
	SendMail(hero, {"Welcome back, old friend! The village has collected [c1]a few things[/c] for you.", {MakeItem(611, 10), MakeItem(1901, 5)}, {MakePet(2, 5)}, 5000, 20});
	SendMail(hero, {"Shall we go fishing tomorrow? [E3]", {}, {}, 0, 0, villager.id, villager.name});
	SendMail(hero, {"Your share of the harvest.", {}, {}, 1200});
}};

static const Answers kMails{
	{Msg::kMail, MailOp::kSend, Post},
	{Msg::kMail, MailOp::kList, List},
	{Msg::kMail, MailOp::kTakeAttachments, Collect},
	{Msg::kMail, MailOp::kOpen, Open},
};

}
