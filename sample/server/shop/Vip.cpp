// The VIP levels, the card that ingots buy, and the gift for a friend.
#include "sample/server/shop/Vip.h"
#include "data/records/Reward.h"
#include "net/Common.h"
#include "net/shop/Vip.h"
#include "net/social/FriendGift.h"
#include "sample/server/Records.h"
#include "sample/server/Server.h"
#include "sample/server/World.h"
#include "sample/server/social/Mails.h"
#include <utility>

namespace sample {
namespace {

constexpr int kLevels = 15, kPointsOfLevel = 1000;
constexpr int kCardPrice = 80, kCardDays = 30, kDailyIngots = 20;
// ListAwards shows this table and TakeGift hands it out, so a change here reaches both.
constexpr struct {
	int item, count;
} kCardGifts[] = {{1903, 1}, {2377, 2}, {611, 5}};

// Buying fills these marks, the two gift handlers clear them, and TellVip reports them. Whoever
// changes one must call TellVip afterwards, or the client keeps the old state.
struct Card {
	int days = 0;
	bool hasGift = false, hasDailyGift = false; // that waits
};

void ListAwards(Hero& hero, qov_Stream&) {
	constexpr int kPetKind = 6;
	Body body = Body().Byte(VipOp::kAwards).Byte(kLevels);
	for (int level = 1; level <= kLevels; ++level) {
		// The awards grow with the level. Level 7 needs 7000 points and shows 14000 coins, seven
		// of item 2377 and five of item 853, as 7 / 3 is 2 in integers.
		body.UInt(kPointsOfLevel * level).Word(Reward::kCoins).UInt(2000 * level).Word(2377).UInt(level).Word(851 + level / 3).UInt(5);
		// Levels 5, 10 and 15 show a pet in place of bound ingots. Its record makes the entry
		// longer, so a reader has to go by the reward's code.
		if (level % 5 == 0)
			body.Word(Reward::kPet).UInt(1).Add(PetRecord(MakePet(kPetKind, level)));
		else
			body.Word(Reward::kBoundIngots).UInt(50 * level);
	}
	// No count goes before the card's gifts, so the reader must expect exactly as many as the
	// table holds.
	for (const auto& gift : kCardGifts) body.Word(gift.item).UInt(gift.count);
	hero.Send(Msg::kVip, body.Word(kCardPrice).Word(kDailyIngots).Byte(hero.State<Card>().hasGift));
}

// The window looks at the state when it hears the result: so that comes first.
void BuyCard(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(VipOp::kBuyMonthCard);
	if (!Pay(hero, kIngots, kCardPrice)) return hero.Send(Msg::kVip, body.Byte(Result::kFailed).Text("You haven't enough ingots."));
	Card& card = hero.State<Card>();
	// A further card adds its days: 30 become 60. The gift waits again with each card, but the
	// daily one is set only by the first; later cards keep its state, so buying again doesn't
	// bring back a daily gift already taken. The old values are read before the card is
	// overwritten.
	card = {card.days + kCardDays, true, card.days == 0 || card.hasDailyGift};
	TellVip(hero);
	hero.Send(Msg::kVip, body.Byte(Result::kDone).Byte(1).Text("The card is yours."));
}

void TakeGift(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(VipOp::kTakeGift);
	// The exchange reads the mark and clears it at once, so a second request finds nothing
	// waiting.
	if (!std::exchange(hero.State<Card>().hasGift, false)) return hero.Send(Msg::kVip, body.Byte(Result::kFailed).Text("No gift waits."));
	for (const auto& gift : kCardGifts) GiveItem(hero, gift.item, gift.count);
	TellVip(hero);
	hero.Send(Msg::kVip, body.Byte(Result::kDone));
}

void TakeDailyGift(Hero& hero, qov_Stream&) {
	const bool waits = std::exchange(hero.State<Card>().hasDailyGift, false);
	if (waits) Give(hero, kBoundIngots, kDailyIngots);
	// The state is sent even when no gift waited, which puts a client with an outdated view right
	// again.
	TellVip(hero);
	hero.Send(Msg::kVip, Body().Byte(VipOp::kTakeDailyGift).Byte(waits).Text(waits ? "Your card brings bound ingots." : "No gift waits."));
}

void OfferFriendGift(Hero& hero, qov_Stream&) {
	constexpr int kPrice = 30;
	Body body = Body().Byte(FriendGiftOp::kOffer).Byte(Result::kDone).UInt(kPrice);
	body.Byte(4).UInt(Reward::kCoins).UInt(5000).UInt(2377).UInt(2).UInt(1903).UInt(1).UInt(Reward::kTitle).UInt(1);
	body.Byte(3).UInt(Reward::kIngots).UInt(300).UInt(Reward::kMount).UInt(1).UInt(Reward::kTitle).UInt(2);
	hero.Send(Msg::kFriendGift, body);
}

void GiveFriendGift(Hero& hero, qov_Stream& request) {
	constexpr int kToken = 2919, kCoinsInside = 5000;
	const uint32_t id = request.ReadUInt();
	Hero* receiver = FindHero(*hero.server, id);
	// The receiver is looked up first, so no token is used up when nobody has that id.
	const bool isGiven = receiver && TakeItem(hero, kToken);
	if (isGiven) SendMail(*receiver, {"A gift, for our friendship.", {}, {}, kCoinsInside, 0, hero.id, hero.name});
	hero.Send(Msg::kFriendGift, Body().Byte(FriendGiftOp::kPay).UInt(id).Byte(isGiven).Text(isGiven ? "Your gift is on its way." : "The gift can't be sent."));
}

const Answers kAnswers{
	{Msg::kVip, VipOp::kAwards, ListAwards},
	{Msg::kVip, VipOp::kBuyMonthCard, BuyCard},
	{Msg::kVip, VipOp::kTakeGift, TakeGift},
	{Msg::kVip, VipOp::kTakeDailyGift, TakeDailyGift},
	{Msg::kFriendGift, FriendGiftOp::kOffer, OfferFriendGift},
	{Msg::kFriendGift, FriendGiftOp::kPay, GiveFriendGift},
};
const On<Entered> kState{TellVip};

}

void TellVip(Hero& hero) {
	const Card& card = hero.State<Card>();
	// The points are worked out from the level: level 4 sends 4000.
	Body body = Body().Byte(VipOp::kState).Byte(hero.vipLevel).UInt(kPointsOfLevel * hero.vipLevel).Byte(card.days > 0);
	// These fields follow only when the byte before them is 1, so a hero without a card gets a
	// shorter message. Thirty days are sent as 2592000 seconds.
	if (card.days > 0) body.UInt(card.days * 86400).Byte(card.hasGift).Byte(card.hasDailyGift);
	hero.Send(Msg::kVip, body);
}

}
