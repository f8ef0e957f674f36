// What the welfare panel gives away: level packs, the seven days, gifts for time online and experience for time offline.
#include "net/shop/Awards.h"
#include "data/records/Reward.h"
#include "net/Common.h"
#include "net/shop/OfflineExp.h"
#include "net/shop/Welfare.h"
#include "sample/server/Records.h"
#include "sample/server/pet/Pets.h"
#include "sample/server/shop/Vip.h"
#include <algorithm>
#include <array>

namespace sample {

namespace {

// An id of 0 marks an empty place, which is how a row with fewer than three gifts fills its array.
struct Gift {
	int id = 0, count = 0; // of a pet: its kind
};
using Gifts = std::array<Gift, 3>;

constexpr const char* kBagIsFull = "Your bag is too full.";

// The id picks what is handed over: a currency, a pet or, for any other number, an item. Whether
// an item fitted isn't reported, so callers ask HasRoom first.
void Hand(Hero& hero, const Gift& gift) {
	switch (gift.id) {
	case 0: return;
	case Reward::kCoins: return Give(hero, kCoins, gift.count);
	case Reward::kBoundIngots: return Give(hero, kBoundIngots, gift.count);
	case Reward::kIngots: return Give(hero, kIngots, gift.count);
	case Reward::kPotential: return Give(hero, kPotential, gift.count);
	case Reward::kPet: return AddPet(hero, MakePet(gift.count));
	default: GiveItem(hero, gift.id, gift.count);
	}
}

// Asks for three empty slots, the most a row of gifts can need, even when the row holds fewer or
// only currency. One test then serves packs, days and online gifts alike.
bool HasRoom(const Hero& hero) {
	return size_t(std::count_if(hero.bag.begin(), hero.bag.end(), [](const PItem& slot) { return slot.m_id == 0; })) >= Gifts().size();
}

void Hand(Hero& hero, const Gifts& gifts) {
	for (const Gift& gift : gifts) Hand(hero, gift);
}

// Writes a gift as the panel reads it: the id, then a whole pet record for a pet or a count for
// the rest. The count's width depends on the page: level packs use a word, the seven days a full
// integer. The pet made here is only for show; Hand makes another one.
Body GiftRecord(const Gift& gift, bool hasWideCount) {
	Body body = Body().Word(gift.id);
	if (gift.id == Reward::kPet) return body.Add(PetRecord(MakePet(gift.count)));
	return hasWideCount ? body.UInt(gift.count) : body.Word(gift.count);
}

Body Head(int event, int op) { return Body().Byte(event).Byte(op); }
int SecondsUntil(const Hero& hero, double time) { return hero.server->SecondsUntil(time); }

// The row number matters as much as the level: Awards::packs runs parallel to this table, and
// TakePack answers with the row that BuyPack later expects. The discount is only shown; what
// BuyPack charges is the price.
constexpr struct {
	int level;
	Gifts free, onSale;
	int price, discount;
} kPacks[] = {
	{10, {{{1901, 10}, {Reward::kBoundIngots, 20}}}, {{{611, 10}, {612, 5}}}, 20, 3},
	{20, {{{611, 5}, {2354, 2}, {Reward::kBoundIngots, 30}}}, {{{2377, 1}, {612, 10}, {2355, 2}}}, 60, 5},
	{30, {{{612, 5}, {Reward::kPet, 6}}}, {{{2377, 2}, {2356, 1}}}, 120, 5},
	{50, {{{1011, 1}, {2355, 2}, {Reward::kBoundIngots, 50}}}, {{{2377, 3}, {611, 30}}}, 200, 6},
	{70, {{{2377, 1}, {Reward::kBoundIngots, 80}}}, {{{2377, 5}, {612, 30}}}, 300, 6},
	{100, {{{2356, 3}, {Reward::kBoundIngots, 200}}}, {{{2377, 10}}}, 500, 7},
};
constexpr int kPackCount = int(std::size(kPacks));
constexpr int kSaleSeconds = 2 * 3600;

constexpr Gifts kDays[] = {
	{{{Reward::kCoins, 5000}, {1901, 5}}},
	{{{Reward::kBoundIngots, 30}, {611, 5}, {2354, 1}}},
	{{{Reward::kPet, 6}, {Reward::kCoins, 10000}}},
	{{{Reward::kPotential, 2000}, {612, 5}, {2355, 1}}},
	{{{Reward::kCoins, 20000}, {1011, 1}}},
	{{{Reward::kBoundIngots, 80}, {2356, 1}}},
	{{{Reward::kIngots, 100}, {2377, 2}, {611, 20}}},
};
constexpr int kDayCount = int(std::size(kDays));
constexpr int kDaySeconds = 10 * 60; // nobody plays the sample for a week

// The first gift waits for nothing. After it is taken the next comes in 30 seconds, then 120, then
// 600, each wait counted from the moment the one before was taken.
constexpr struct {
	int seconds; // after the one before
	Gift gift;
} kOnlineGifts[] = {{0, {1901, 3}}, {30, {Reward::kCoins, 2000}}, {120, {Reward::kIngots, 10}}, {600, {2377, 1}}};
constexpr int kOnlineCount = int(std::size(kOnlineGifts));

// What one hero has had so far. Times are on the server's clock, and 0 means long past: a first
// day that is open, or a sale that isn't running.
struct Awards {
	struct Pack {
		bool isTaken = false, isBought = false;
		double saleEnds = 0;
	} packs[kPackCount];
	// Both the number of days taken and the row of kDays that comes next; onlineGifts works the
	// same way for kOnlineGifts.
	int days = 0;
	double nextDay = 0;
	int onlineGifts = 0;
	double nextOnlineGift = 0;
	int secondsAway = 95 * 60;
	bool hasShared = false;
};

// The count is tested as well as the time, because after the seventh day the time runs out once
// more and there is no eighth row to hand out.
bool IsDayOpen(Hero& hero) {
	const Awards& awards = hero.State<Awards>();
	return awards.days < kDayCount && SecondsUntil(hero, awards.nextDay) <= 0;
}

// Tells the client which pages have something to take. It is sent again after each pack or day
// taken, so that the mark goes away when nothing is left.
void TellWaiting(Hero& hero) {
	constexpr int kDayWaits = 1, kPackWaits = 2;
	bool isPackFree = false;
	for (int i = 0; i < kPackCount; ++i) isPackFree = isPackFree || (!hero.State<Awards>().packs[i].isTaken && hero.level >= kPacks[i].level);
	// The two truths add up to the number of pairs that follow. A new hero of level 10 gets 2,
	// then 1 1 for the day and 2 1 for the pack; below level 10 it is 1, then 1 1.
	Body body = Body().Byte(IsDayOpen(hero) + isPackFree);
	if (IsDayOpen(hero)) body.Byte(kDayWaits).Byte(1);
	if (isPackFree) body.Byte(kPackWaits).Byte(1);
	hero.Send(Msg::kWelfareReady, body);
}

const On<Entered> kTellsAtFirst{TellWaiting};
const On<LevelGained> kTellsAgain{TellWaiting};

// ---- Level packs. A pack's id is its level.

void ListPacks(Hero& hero, qov_Stream&) {
	Body body = Head(WelfareEvent::kLevelPacks, LevelPackOp::kList).Byte(kPackCount);
	for (int i = 0; i < kPackCount; ++i) {
		const auto& pack = kPacks[i];
		const Awards::Pack& state = hero.State<Awards>().packs[i];
		body.Byte(pack.level).Byte(state.isTaken).Byte(state.isBought).Byte(pack.level);
		// All six places are written, empty ones as id 0 and count 0, because no count goes ahead
		// of them. ListDays does send a count, and so leaves the empty ones out.
		for (const Gifts& half : {pack.free, pack.onSale})
			for (const Gift& gift : half) body.Add(GiftRecord(gift, false));
		body.UInt(pack.price).Byte(pack.discount).UInt(SecondsUntil(hero, state.saleEnds));
	}
	hero.Send(Msg::kWelfare, body);
}

void TellPackState(Hero& hero, qov_Stream&) { hero.Send(Msg::kWelfare, Head(WelfareEvent::kLevelPacks, WelfareOp::kState).Byte(1)); }

void TellSaleTimes(Hero& hero, qov_Stream&) {
	Body body = Head(WelfareEvent::kLevelPacks, LevelPackOp::kTimes).Byte(kPackCount);
	for (const Awards::Pack& state : hero.State<Awards>().packs) body.UInt(SecondsUntil(hero, state.saleEnds));
	hero.Send(Msg::kWelfare, body);
}

// The request names the pack by its level, so it is looked up: level 20 is row 1. A level without
// a pack gets no answer. Taking the free half also starts the two hours in which the other half
// can be bought.
void TakePack(Hero& hero, qov_Stream& request) {
	const int level = request.ReadByte();
	int row = 0;
	while (row < kPackCount && kPacks[row].level != level) ++row;
	if (row == kPackCount) return;
	Awards::Pack& state = hero.State<Awards>().packs[row];
	// The length of the sale stands before the result, so a refusal carries it too.
	Body body = Head(WelfareEvent::kLevelPacks, WelfareOp::kTake).UInt(kSaleSeconds);
	const char* refusal = state.isTaken || hero.level < level ? "This pack can't be taken now." : HasRoom(hero) ? nullptr
																												: kBagIsFull;
	if (refusal) return hero.Send(Msg::kWelfare, body.Byte(Result::kFailed).Text(refusal));
	// Replaces all three fields at once. As a taken pack is refused above, the sale can't be
	// started again this way.
	state = {true, false, hero.server->Seconds() + kSaleSeconds};
	Hand(hero, kPacks[row].free);
	hero.Send(Msg::kWelfare, body.Byte(Result::kDone).Byte(row));
	TellWaiting(hero);
}

// Here the request holds the row, not the level. A pack that hasn't been taken has a sale end of 0
// and is refused like one whose sale is over.
void BuyPack(Hero& hero, qov_Stream& request) {
	const int row = request.ReadByte();
	if (row >= kPackCount) return;
	Awards::Pack& state = hero.State<Awards>().packs[row];
	const auto refuse = [&](const char* why) { hero.Send(Msg::kWelfare, Head(WelfareEvent::kLevelPacks, LevelPackOp::kBuy).Byte(Result::kFailed).Text(why)); };
	if (state.isBought || SecondsUntil(hero, state.saleEnds) <= 0) return refuse("This pack isn't on sale.");
	if (!HasRoom(hero)) return refuse(kBagIsFull);
	// Paying comes last among the tests, because it takes the ingots at once; a refusal after it
	// would cost the hero the price.
	if (!Pay(hero, kIngots, kPacks[row].price)) return refuse("You have too few ingots.");
	state.isBought = true;
	Hand(hero, kPacks[row].onSale);
	hero.Send(Msg::kWelfare, Head(WelfareEvent::kLevelPacks, LevelPackOp::kBuy).Byte(Result::kDone).Byte(row));
}

// ---- The seven days

void ListDays(Hero& hero, qov_Stream&) {
	// After the count of days come the days already taken, whether the hero has to wait, and the
	// number of rows. The wait is also reported once all seven are taken.
	Body body = Head(WelfareEvent::kSevenDays, WelfareOp::kState).Byte(kDayCount).Byte(hero.State<Awards>().days).Byte(!IsDayOpen(hero)).Byte(kDayCount);
	for (const Gifts& day : kDays) {
		body.Byte(int(std::count_if(day.begin(), day.end(), [](const Gift& gift) { return gift.id != 0; })));
		for (const Gift& gift : day)
			if (gift.id != 0) body.Add(GiftRecord(gift, true));
	}
	hero.Send(Msg::kWelfare, body);
}

void TakeDay(Hero& hero, qov_Stream&) {
	constexpr int kTakenToday = 1, kSaysWhy = 3;
	Body body = Head(WelfareEvent::kSevenDays, WelfareOp::kTake);
	// The same reason is given while the next day is still closed and after the seventh. Only the
	// full bag needs its own text, which the other code announces.
	if (!IsDayOpen(hero)) return hero.Send(Msg::kWelfare, body.Byte(Result::kFailed).Byte(kTakenToday));
	if (!HasRoom(hero)) return hero.Send(Msg::kWelfare, body.Byte(Result::kFailed).Byte(kSaysWhy).Text(kBagIsFull));
	Awards& awards = hero.State<Awards>();
	// IsDayOpen has made sure that the row exists. The count moves on in the same step, so a
	// repeated request finds the next day, which stays closed for ten minutes.
	Hand(hero, kDays[awards.days++]);
	awards.nextDay = hero.server->Seconds() + kDaySeconds;
	hero.Send(Msg::kWelfare, body.Byte(Result::kDone));
	TellWaiting(hero);
}

// ---- Time online

void TellOnlineGift(Hero& hero, qov_Stream&) {
	const Awards& awards = hero.State<Awards>();
	// When all are taken the count points past the table, so an empty gift is sent instead.
	const Gift gift = awards.onlineGifts < kOnlineCount ? kOnlineGifts[awards.onlineGifts].gift : Gift{};
	Body body = Head(WelfareEvent::kOnlineAward, WelfareOp::kState).Byte(1).Byte(awards.onlineGifts).Byte(kOnlineCount);
	hero.Send(Msg::kWelfare, body.UInt(SecondsUntil(hero, awards.nextOnlineGift)).UInt(gift.id).UInt(gift.count));
}

void TakeOnlineGift(Hero& hero, qov_Stream&) {
	Awards& awards = hero.State<Awards>();
	Body body = Head(WelfareEvent::kOnlineAward, WelfareOp::kTake);
	// A request with one second left is accepted, so a client whose countdown runs slightly ahead
	// isn't turned away. The count is tested first, since the old time stays in place after the
	// last gift.
	if (awards.onlineGifts == kOnlineCount || SecondsUntil(hero, awards.nextOnlineGift) > 1) return hero.Send(Msg::kWelfare, body.Byte(Result::kFailed).Text("No gift is ready."));
	if (!HasRoom(hero)) return hero.Send(Msg::kWelfare, body.Byte(Result::kFailed).Text(kBagIsFull));
	Hand(hero, kOnlineGifts[awards.onlineGifts++].gift);
	// The count has already moved on, so this reads the wait of the gift that comes next.
	if (awards.onlineGifts < kOnlineCount) awards.nextOnlineGift = hero.server->Seconds() + kOnlineGifts[awards.onlineGifts].seconds;
	hero.Send(Msg::kWelfare, body.Byte(Result::kDone).Text("The gift is yours."));
}

// ---- Time offline

constexpr int kOfflinePercents[] = {100, 150, 200}; // free, paid, VIP
constexpr int kOfflinePrice = 20;

// Whole minutes times level, then the percentage, rounded down. With 95 minutes at level 10 the
// free way gives 950, the paid one 1425 and the VIP one 1900.
int OfflineExp(Hero& hero, int percent) { return hero.State<Awards>().secondsAway / 60 * hero.level * percent / 100; }

void TellOffline(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(OfflineExpOp::kPage).UInt(hero.State<Awards>().secondsAway);
	for (int percent : kOfflinePercents) body.Word(percent).UInt(OfflineExp(hero, percent));
	hero.Send(Msg::kOfflineExp, body.UInt(kOfflinePrice));
}

// The request's byte is an index into kOfflinePercents. A number outside it, or the VIP way
// without VIP, is dropped without an answer.
void TakeOffline(Hero& hero, qov_Stream& request) {
	constexpr size_t kPaid = 1, kAsVip = 2;
	const size_t way = request.ReadByte();
	if (way >= std::size(kOfflinePercents) || (way == kAsVip && hero.vipLevel == 0)) return;
	// Worked out before the time is cleared and before GiveExp can raise the level, both of which
	// it depends on. It is also tested before Pay, so nobody pays for nothing.
	const int experience = OfflineExp(hero, kOfflinePercents[way]);
	if (experience == 0) return hero.Tip("You haven't been away since.");
	if (way == kPaid && !Pay(hero, kIngots, kOfflinePrice)) return hero.Tip("You have too few ingots.");
	hero.State<Awards>().secondsAway = 0;
	GiveExp(hero, experience);
	hero.Send(Msg::kOfflineExp, Body().Byte(OfflineExpOp::kTake));
}

// ---- The button of the discount shop (Market.cpp)

void TellDiscount(Hero& hero, qov_Stream&) { hero.Send(Msg::kWelfare, Head(WelfareEvent::kDiscount, WelfareOp::kState).Byte(hero.isVeteran)); }

// ---- The buttons of the gifts for a recharge. A veteran has had the first; their pages are the scripts'.

constexpr int kPayGiftPage = 2;

// The event is a template argument so that each button gets a plain function with the signature
// the table of answers takes. Only the first gift can show as taken.
template <int Event> void TellPayGift(Hero& hero, qov_Stream&) {
	const bool isTaken = Event == WelfareEvent::kFirstPay && hero.isVeteran;
	hero.Send(Msg::kWelfare, Head(Event, WelfareOp::kState).Byte(isTaken));
}

template <int Event> void ShowPayGift(Hero& hero, qov_Stream&) { hero.Send(Msg::kWelfare, Head(Event, kPayGiftPage)); }

// ---- Sharing. What it is for comes first; the arena thanks in its own way.

void ThankForSharing(Hero& hero, qov_Stream& request) {
	constexpr int kIngotsForSharing = 20;
	const uint32_t purpose = request.ReadUInt();
	// The exchange reads the old mark and sets it in one step, so only the first request finds it
	// unset. Later ones are still answered, with their purpose and a refusal.
	const bool isFirst = !std::exchange(hero.State<Awards>().hasShared, true);
	if (isFirst) Give(hero, kBoundIngots, kIngotsForSharing);
	// The amount is written out in this text, so it has to change together with kIngotsForSharing.
	hero.Send(Msg::kShareGift, Body().UInt(purpose).Byte(isFirst).Text(isFirst ? "Thank you for sharing: 20 bound ingots." : "You have had today's gift for sharing."));
}

// Sets the packs to three different states: the first is bought, the second was taken but its sale
// is over, and the third is on sale for two hours. None of their gifts are handed out. The larger
// count of days is kept, so a hero who has had more than two doesn't get any back.
const On<BecameVeteran> kHasHadSome{[](Hero& hero) {
	Awards& awards = hero.State<Awards>();
	awards.packs[0] = {true, true, 0};
	awards.packs[1] = {true, false, 0};
	awards.packs[2] = {true, false, hero.server->Seconds() + kSaleSeconds};
	awards.days = std::max(awards.days, 2);
}};

// Each row names a message, the bytes that choose among its answers, and the handler. The handlers
// read only what comes after those bytes: TakePack starts with the level.
const Answers kAwards{
	{Msg::kWelfare, WelfareEvent::kLevelPacks, LevelPackOp::kList, ListPacks},
	{Msg::kWelfare, WelfareEvent::kLevelPacks, WelfareOp::kState, TellPackState},
	{Msg::kWelfare, WelfareEvent::kLevelPacks, LevelPackOp::kTimes, TellSaleTimes},
	{Msg::kWelfare, WelfareEvent::kLevelPacks, WelfareOp::kTake, TakePack},
	{Msg::kWelfare, WelfareEvent::kLevelPacks, LevelPackOp::kBuy, BuyPack},
	{Msg::kWelfare, WelfareEvent::kSevenDays, WelfareOp::kState, ListDays},
	{Msg::kWelfare, WelfareEvent::kSevenDays, WelfareOp::kTake, TakeDay},
	{Msg::kWelfare, WelfareEvent::kOnlineAward, WelfareOp::kState, TellOnlineGift},
	{Msg::kWelfare, WelfareEvent::kOnlineAward, WelfareOp::kTake, TakeOnlineGift},
	{Msg::kWelfare, WelfareEvent::kDiscount, WelfareOp::kState, TellDiscount},
	{Msg::kWelfare, WelfareEvent::kFirstPay, WelfareOp::kState, TellPayGift<WelfareEvent::kFirstPay>},
	{Msg::kWelfare, WelfareEvent::kFirstPay, kPayGiftPage, ShowPayGift<WelfareEvent::kFirstPay>},
	{Msg::kWelfare, WelfareEvent::kSecondPay, WelfareOp::kState, TellPayGift<WelfareEvent::kSecondPay>},
	{Msg::kWelfare, WelfareEvent::kSecondPay, kPayGiftPage, ShowPayGift<WelfareEvent::kSecondPay>},
	{Msg::kShareGift, ThankForSharing},
	{Msg::kOfflineExp, OfflineExpOp::kPage, TellOffline},
	{Msg::kOfflineExp, OfflineExpOp::kTake, TakeOffline},
};

}

}
