/*
 * Tests the daily bosses, the star awards and the bosses between servers, first the pure
 * calculations, then the windows, and last whole rounds against the sample server. The helpers at
 * the top build reply bodies, so that a test names just the values it cares about. Replies are
 * sent both with the windows open and with them closed, because the store and the menu's numbers
 * have to follow either way. Many checks go by what a tap sends, since that shows which card is
 * selected or whether a button is still there.
 */
#include "control/kit/RewardIcon.h"
#include "data/records/Config.h"
#include "data/records/Item.h"
#include "data/stores/CDailyBoss.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/boss/DailyBossCell.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/boss/DailyBossRewardLayer.h"
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "gameUI/activity/boss/StarAwardCard.h"
#include "gameUI/battle/dungeon/StarAwardDialog.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "sample/server/Hero.h"
#include "sample/server/Records.h"
#include "tests/gameUI/activity/arena/Activity.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/support/Script.h"

namespace {

// Two names share the tag 100 since they belong to different windows, so a tap needs the right
// window as its start.
constexpr int kJoin = 100, kClaim = 100, kChallenge = 101, kAwards = 104, kBuy = 105;

// Bosses with the ids from 11 on. Those before the current one have all stars.
Body Bosses(int count, int current, int attempts) {
	Body body = Body().Byte(1).Byte(2).Byte(attempts).Byte(77).Byte(0xAA).Word(0xBB).Word(0xCC).Word(0xDD).Byte(count);
	for (int i = 0; i < count; ++i) {
		// The ids are 11, 12 and so on. The last number is negative and shown without its sign:
		// boss 2 has -52 and the window says 52.
		body.Byte(11 + i).Byte(i < current ? 3 : 0).Byte(1).Word(1).UInt(-50 - i);
		body.Text("Level").Byte(1).Text("Power").Byte(i <= current).Text("Boss " + std::to_string(i));
	}
	return body.Byte(0);
}

Body Fought(int position, int attempts) { return Body().Byte(2).Byte(78).Byte(position).Byte(attempts).Byte(3).Text("a").Byte(1).Text("b").Byte(1); }
// One award with a single entry: type 1 is an item, followed by its id and the amount 2.
Body ItemAward(int stars, int item) { return Body().Byte(stars).Word(50).Byte(0).Byte(1).Byte(1).Word(item).Byte(2); }
// State 2 can be claimed and 0 can't. The 900 is shown on the card.
Body ContestAward(int level, int item, int state) { return Body().Byte(level).UInt(item).UInt(2).UInt(900).Byte(state); }

struct BossTest : DailyTest {
	// The sample has no item whose id is the tag of so many buttons.
	BossTest() {
		// Copies item 612, so the original keeps its id while the copy gets 100, which is also the
		// tag kJoin and kClaim.
		auto item = std::make_unique<CItem>(*DataConsts::GetInstance()->getCItemByID(612));
		item->m_id = 100;
		DataConsts::GetInstance()->AddItem(std::move(item));
	}
	// Returns what a tap on the challenge button sends, which names the selected boss by its id.
	// An empty string means that no challenge went out.
	std::string Challenged() {
		Tap(FindWindow<DailyBossLayer>(), kChallenge);
		return Sent(225);
	}
};

}

TEST_CASE("daily bosses: which card is selected, and how far the row scrolls") {
	const struct {
		int cards, mastered, current;
		int selection, scroll;
	} kCases[] = {{6, -1, 0, 0, 209}, {6, 1, 2, 2, -209}, {6, 3, 4, 4, -418}, {6, 3, 9, 3, -418}, {6, -1, 9, 5, 209}, {0, -1, 0, 5, 836}};
	// The current boss is selected if it has a card, else the last mastered one, else the index
	// passed in. The scroll fits -209 times the mastered index, with 209 * (4 - cards) as its
	// lower bound: index 3 of six cards would give -627 and stops at -418, and no cards at all
	// give 836.
	for (const auto& one : kCases) {
		BossChain chain{std::vector<ChainBoss>(size_t(one.cards)), one.current};
		if (one.mastered >= 0) chain.bosses[size_t(one.mastered)].stars = 3;
		CHECK(chain.Selection(5) == one.selection);
		CHECK(chain.Scroll() == one.scroll);
	}
}

TEST_CASE("star awards: the first page") {
	// Claimed, waiting and locked ones.
	for (const auto& one : {std::pair{"", 0}, {"ccccllll", 1}, {"ccwcllll", 0}, {"clccllll", 0}, {"ccclcwll", 1}, {"ccccccccl", 2}}) {
		std::vector<StarAward> awards;
		for (char state : std::string(one.first)) awards.push_back({0, 0, 0, state != 'l', state == 'c'});
		// A page holds four awards. The first one waiting to be claimed decides, even behind a
		// locked one: in ccclcwll it has index 5, so page 1. Without one the first locked award
		// does, as index 1 in clccllll gives page 0.
		CHECK(FirstAwardPage(awards) == one.second);
	}
}

TEST_CASE_FIXTURE(BossTest, "daily bosses: the list, a fight and a purchase in the open window") {
	MenuStore().dailyBossNum = 9;
	DailyBossLayer* window = OpenWindow<DailyBossLayer>();
	CHECK(Sent(225) == "225: 03; 225: 08");
	CHECK(Challenged() == "");
	Reply(225, Bosses(6, 4, 5));
	// The shorter list has to replace the six cards, not add to them.
	Reply(225, Bosses(3, 1, 4));
	Step(1);
	CHECK(AllIn<DailyBossCell>(window).size() == 3);
	for (const char* text : {"4", "77", "Boss 2", "52"}) CHECK(Says(window, text));
	CHECK(MenuStore().dailyBossNum == 4);
	// Boss 1 is the current one, and its id 12 goes out as 0C.
	CHECK(Challenged() == "225: 07 0C");
	Tap(window->calPosToUIByOffset({150, 300}));
	CHECK(Challenged() == "225: 07 0B");
	Reply(225, Bosses(3, 1, 4)); // as after a new login
	// The current boss is the same as before, so the player's own choice of the first card
	// survives the new list.
	CHECK(Challenged() == "225: 07 0B");
	Reply(225, Bosses(3, 2, 4)); // as after a fight
	// Now the current boss has moved on, and the selection follows it to id 13.
	CHECK(Challenged() == "225: 07 0D");

	for (int position : {2, 3, 200}) { // the next boss follows, as long as there is one
		Reply(225, Fought(position, 3));
		CHECK(Challenged() == "225: 07 0D");
	}
	CHECK((Says(window, "3") && Says(window, "78") && MenuStore().dailyBossNum == 3));

	Tap(window, kBuy);
	Tap(Question(), kOK);
	CHECK(Sent(225) == "225: 0A");
	// Result 0 is a refusal and must leave the 3 attempts alone.
	Reply(225, Body().Byte(10).Byte(0).Byte(0).Text("Too poor"));
	CHECK((IsTipped("Too poor") && Says(window, "3")));
	Reply(225, Body().Byte(10).Byte(1).Byte(8));
	CHECK((Says(window, "8") && MenuStore().dailyBossNum == 8));

	Reply(225, Bosses(0, 0, 1));
	// With no cards there is no boss to name, so the tap sends nothing.
	CHECK(Challenged() == "");
	Reply(225, Body().Byte(6));
	CHECK(!FindWindow<DailyBossLayer>());
}

TEST_CASE_FIXTURE(BossTest, "daily bosses: replies while the windows are closed") {
	// Results 1 and 2 of a purchase both bring a new number. The last reply is about awards, so
	// the 6 from the purchase has to stay.
	const std::pair<Body, int> kAttempts[] = {{Bosses(2, 0, 4), 4}, {Fought(1, 3), 3}, {Body().Byte(10).Byte(2).Byte(6), 6}, {Body().Byte(8).Byte(1).Byte(0), 6}};
	for (const auto& one : kAttempts) {
		Reply(225, one.first);
		CHECK(MenuStore().dailyBossNum == one.second);
	}
	CHECK((!FindWindow<DailyBossLayer>() && !FindWindow<DailyBossRewardLayer>()));
	Reply(225, Body().Byte(11).Byte(1).Byte(12));
	CHECK(MenuStore().hasStarAward);

	Script("function ShowZhiZunLayer() showsPrivileges = true end");
	Reply(225, Body().Byte(10).Byte(0).Byte(3).Text("For members"));
	Tap(Question(), kOK);
	CHECK(Script("return showsPrivileges") == "true");

	Reply(225, Body().Byte(7).Byte(0xAA).UInt(1234).Byte(2).Byte(1).Byte(5).Byte(6));
	const CDailyBoss& fight = DataMgr::GetInstance()->GetDailyboss();
	CHECK(std::vector{fight.score, fight.stars, fight.mode, fight.second, fight.third} == std::vector{1234, 2, 1, 5, 6});
	// The dialog doesn't come up at once, so a little time has to pass before it can be found.
	Step(0.3f);
	CHECK(Says(FindWindow<StarAwardDialog>(), "1234"));
}

TEST_CASE_FIXTURE(BossTest, "star awards: the daily ones show once they have come, and only a granted claim counts") {
	Tap(OpenWindow<DailyBossLayer>(), kAwards);
	DailyBossRewardLayer* window = FindWindow<DailyBossRewardLayer>();
	REQUIRE(window);
	CHECK(!window->isVisible());
	Reply(225, Body().Byte(8).Byte(1).Byte(1).Add(ItemAward(1, 612)));
	// The pet stands behind an entry of an unknown type, and one that can't be drawn.
	const Body pet = Body().Byte(6).Word(60).Byte(0).Byte(3).Byte(9).Byte(1).Word(59999).Byte(1).Byte(2).Add(sample::PetRecord(sample::MakePet(1)));
	Reply(225, Body().Byte(8).Byte(7).Byte(3).Add(ItemAward(3, 612)).Add(pet).Add(ItemAward(9, 612)));
	Step(1);
	const std::vector<StarAwardCard*> cards = AllIn<StarAwardCard>(window);
	REQUIRE(cards.size() == 3);
	CHECK(Says(window, "7"));
	// The player has 7 stars, which are enough for the awards at 3 and 6 but not for the one at 9.
	CHECK(!Offers(cards[2], kClaim));

	Sent();
	Tap(cards[1], kClaim);
	CHECK(Sent(225) == "225: 09 01");
	// Neither 0 nor 2 grants the claim, so the button has to stay for another try. Only the 1
	// below takes it away, and only from this card.
	for (int result : {0, 2}) Reply(225, Body().Byte(9).Byte(1).Byte(result).Text("Bag full"));
	CHECK((IsTipped("Bag full") && Offers(cards[1], kClaim)));
	Reply(225, Body().Byte(9).Byte(1).Byte(1).Text(""));
	CHECK((Offers(cards[0], kClaim) && !Offers(cards[1], kClaim)));

	Tap(FindIn<RewardIcon>(cards[1])->parent());
	CHECK(FindIn<ComPetInfoDialog>(window));
}

TEST_CASE_FIXTURE(BossTest, "star awards: the contest's are opened by scripts") {
	CHECK(Script("return GameScene:sharedGameScene():GetGameLayer():ShowQunXianZBRewardLayerLua():tag()") == "2005");
	CHECK(Sent(311) == "311: 08");
	QunXianZBRewardLayer* window = FindWindow<QunXianZBRewardLayer>();
	Reply(311, Body().Byte(8).Byte(3).Byte(2).Add(ContestAward(5, 60000, 2)).Add(ContestAward(10, 612, 0)));
	Step(1);
	const std::vector<StarAwardCard*> cards = AllIn<StarAwardCard>(window);
	REQUIRE(cards.size() == 2);
	CHECK((Says(window, Str(25088, 3)) && Says(cards[0], "900") && !Offers(cards[1], kClaim)));
	// The claim names the award by its level, 5, not by its place. Each pass also proves that the
	// refusal before it left the button in place, as otherwise nothing would be sent.
	for (int result : {0, 2, 1}) {
		Tap(cards[0], kClaim);
		CHECK(Sent(311) == "311: 09 05");
		Reply(311, Body().Byte(9).Byte(5).Byte(result).Text("No"));
	}
	CHECK(!Offers(cards[0], kClaim));
	Reply(311, Body().Byte(8).Byte(3).Byte(1).Add(ContestAward(5, 60008, 2))); // a title has a count and no picture
	const RewardIcon* title = FindIn<RewardIcon>(window);
	CHECK(Says(title, "2"));
	CHECK(title->name() == "");
	Tap(window->calPosToUIByOffset({910, 600}));
	CHECK(Sent() == "225: 08");
	CHECK(!FindWindow<QunXianZBRewardLayer>());
}

TEST_CASE_FIXTURE(BossTest, "rewards: an item whose id is a button's tag only shows what it is") {
	for (int item : {100, 834}) {
		const Body boss = Body().UInt(1).Text("").UInt(0).Text("Ape").UInt(item).UInt(0).UInt(0).Byte(0);
		const struct {
			engine::Node* (*open)();
			int message;
			Body reply;
		} kCases[] = {
			{[]() -> engine::Node* { return OpenWindow<MultiServerBossLayer>(); }, 256, Body().Byte(5).Add(boss).Add(boss).Add(boss)},
			{[]() -> engine::Node* { return OpenWindow<DailyBossRewardLayer>(); }, 225, Body().Byte(8).Byte(3).Byte(1).Add(ItemAward(3, item))},
			{[]() -> engine::Node* { return OpenWindow<QunXianZBRewardLayer>(); }, 311, Body().Byte(8).Byte(3).Byte(1).Add(ContestAward(5, item, 2))},
		};
		for (const auto& one : kCases) {
			// The reference keeps the window alive should the tap close it, so that the check of
			// its parent below can fail properly instead of reading a freed node.
			const engine::RefPtr<engine::Node> window = one.open();
			Reply(one.message, one.reply);
			Step(1);
			Sent();
			Tap(FindIn<RewardIcon>(window.get())->parent());
			const ItemInfoDialog* info = FindIn<ItemInfoDialog>(window.get());
			REQUIRE(info);
			CHECK(info->GetItem().m_id == item);
			// A message here would mean that the icon had been taken for the button with the same
			// tag.
			CHECK(Sent() == "");
			CHECK(window->parent());
			window->removeFromParent();
		}
	}
}

TEST_CASE_FIXTURE(BossTest, "bosses between servers: three cards, and the replies beside them") {
	// Three bosses in the states 0, 2 and 3. The state is appended to the text, so New3 belongs to
	// the third card.
	const auto list = [](const std::string& text) {
		Body body = Body().Byte(5);
		for (int state : {0, 2, 3}) body.UInt(1).Text("Unused").UInt(state).Text(text + std::to_string(state)).UInt(60000).UInt(612).UInt(0).Byte(1).Word(1002);
		return body;
	};
	Reply(256, list("Unseen"));
	CHECK(!FindWindow<MultiServerBossLayer>());
	MultiServerBossLayer* window = OpenWindow<MultiServerBossLayer>();
	for (const char* text : {"Old", "New"}) Reply(256, list(text));
	CHECK((Says(window, "New3") && !Says(window, "Old0")));
	Tap(window, kJoin);
	CHECK(Sent(256) == "256: 01");
	Tap(window->calPosToUIByOffset({55 + 86, 550 - 190}));
	// This icon stands for the buff 1002 at the end of each entry, and the item dialog shows the
	// buff's name.
	CHECK(Says(FindIn<ItemInfoDialog>(window), DataConsts::GetInstance()->GetBuffInfoById(1002).name));

	Reply(256, Body().Byte(4).UInt(0xAAAA).Text("Room two"));
	Reply(253, Body().Byte(5).Word(0xAA).Text("Room three"));
	// Result 1 means success, so the text that comes with it must not appear as a tip.
	Reply(256, Body().Byte(1).Byte(1).Text("No refusal"));
	Step(1);
	CHECK((Holds(Tips(), "Room two") && Holds(Tips(), "Room three") && !Holds(Tips(), "No refusal")));
	Reply(256, Body().Byte(9).UInt(30));
	CHECK(Shows(FindWindow<GameMenu>(), "30"));
}

TEST_CASE_FIXTURE(GameTest, "star awards: the sample gives each once") {
	sample::Hero& hero = PlayVeteran();
	const int before = CountItems(hero, 612);
	// The first pass claims the award. The second opens a new window, which asks the server again,
	// and must find the button gone; the count at the end shows that the 2 pieces came once.
	for (bool waits : {true, false}) {
		DailyBossRewardLayer* window = OpenWindow<DailyBossRewardLayer>();
		Settle();
		StarAwardCard* second = AllIn<StarAwardCard>(window).at(1);
		REQUIRE(Offers(second, kClaim) == waits);
		if (waits) Tap(second, kClaim);
		Settle();
		RemoveWindow<DailyBossRewardLayer>();
	}
	CHECK(CountItems(hero, 612) == before + 2);
}

TEST_CASE_FIXTURE(Fight, "daily bosses: a victory in the sample brings stars and costs an attempt") {
	PlayVeteran();
	DailyBossLayer* window = OpenWindow<DailyBossLayer>();
	Settle();
	Tap(window, kChallenge);
	Settle();
	Step(1.5f);
	// From here the fight plays itself, and the test steps on until the stars are shown.
	Tap(Bar()->GetAutoModeBtn());
	REQUIRE(Until([] { return FindWindow<StarAwardDialog>(); }, 0.2f));
	CHECK(DailyTest::MenuStore().dailyBossNum == 2);
}
