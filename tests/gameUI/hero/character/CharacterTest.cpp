/*
 * Plays through the pages of the hero window: gear, state, skills, spirit core, realm and medals.
 * Some tests use Game() and send the replies by hand, which gives exact control over what arrives
 * and when; others use Play() or PlayVeteran() and let the sample server answer, so that its hero
 * and the client's can be compared. CharacterTest opens the pages and waits for them, and
 * MedalTest goes on from the gear to the medals. Where a page keeps a choice or waits for an
 * answer, the tests send news in between and check that it neither mixes things up nor asks twice.
 */
#include "control/dialogs/BasicDialogLayer.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollView.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/records/Collection.h"
#include "data/tables/DataConsts.h"
#include "engine/Sprite.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/hero/bag/ItemViews.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroMedalPage.h"
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "gameUI/hero/character/HeroStatePage.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Script.h"
#include "world/characters/qov_hero.h"

using namespace engine;

namespace {

struct CharacterTest : HeroTest {
	// With a sample server there are answers to wait for, otherwise one step is enough. The result
	// is the page that is open at the end, which is the former one if the window refused to
	// switch, and null for the album, which scripts show.
	LayerEx* Open(int page) {
		OpenWindow<HeroLayer>()->SelPageByIndex(page);
		IsPlaying() ? Settle() : Step();
		return FindWindow<HeroLayer>()->OpenPage();
	}

	HeroEquipPage* Gear() { return FindChild<HeroEquipPage>(Open(HeroLayer::kState), HeroEquipPage::kTag); }

	// Taps, waits for the server's answers and then lets the page catch up for a moment, so checks
	// can follow at once.
	void Do(Node* page, int tag) {
		Tap(page, tag);
		Settle();
		Step(0.15f);
	}
};

struct MedalTest : CharacterTest {
	HeroMedalPage* page = nullptr;
	ObjScrollView* list = nullptr;

	// The order matters: the medal page must be open before the list arrives, and its rows exist
	// only after a step. The requests made on the way are dropped at the end.
	void Show(const Body& medals) {
		Game();
		Tap(Gear(), HeroEquipPage::kMedals);
		Reply(105, medals);
		Step();
		page = TheOnly<HeroMedalPage>();
		list = TheOnly<ObjScrollView>(page);
		Sent();
	}

	// The row numbers run together: "1" means that the second row alone bears the mark, and an
	// empty text that none does.
	std::string Worn() { // rows with the mark
		std::string rows;
		for (int row = 0; row < list->GetCellNum(); ++row)
			if (list->getCellByIndex(row)->childByTag(222)) rows += std::to_string(row);
		return rows;
	}
};

}

TEST_CASE_FIXTURE(CharacterTest, "hero window: a piece is worn from the bag, shows with its power, and is taken off") {
	// The id depends on the profession, so the newcomer gets a weapon that he can wear.
	sample::Hero& hero = Play([](sample::Hero& newcomer) { GiveItem(newcomer, 1010 + newcomer.profession); });
	const int bare = MyHero().zhanDouLi;
	OpenWindow<BagLayer>()->SelPageByIndex(BagLayer::kItems);
	Settle();
	Step(0.25f);
	// The new weapon also brings up the suggestion to wear it, which has to go before the bag's
	// own button is used.
	RemoveWindow<ItemOrSkillRecvDialog>();
	Tap(GridFrame(TheOnly<ObjGridScrollView>(), 0));
	Shot("wear_1_bag");
	Do(HeroBagPage::Find(), HeroBagPage::kUse);
	CHECK(All<ItemQualityBack>().empty());
	RemoveWindow<BagLayer>();

	HeroEquipPage* gear = Gear();
	const int weapon = HeroEquipPage::kFirstSlot + HeroData::kWeaponSlot;
	CHECK(StatsOf(hero).power > bare);
	CHECK(Says(gear, std::to_string(StatsOf(hero).power)));
	CHECK(gear->childByTag(weapon));
	Step(4);
	Tap(gear, weapon);
	Shot("wear_2_popup");
	Do(TheOnly<ItemInfoDialog>(), 918);
	CHECK_FALSE(gear->childByTag(weapon));
	CHECK(Says(gear, std::to_string(bare)));
	CHECK(Bag()[0].IsEquip());
	// The slot is empty now, so a tap on it opens no popup.
	Tap(gear, weapon);
	CHECK(All<ItemInfoDialog>().empty());
}

TEST_CASE_FIXTURE(CharacterTest, "hero window: a slot shows the piece that replaced another, and an old popup can't take that off") {
	Game();
	Reply(77, Body().Byte(4).Add(sample::ItemRecord(sample::MakeItem(1005))));
	HeroEquipPage* gear = Gear();
	const Texture* before = TheOnly<ItemQualityBack>(gear)->getItemTexture();
	Tap(gear, HeroEquipPage::kFirstSlot + 4);
	Reply(77, Body().Byte(4).Add(sample::ItemRecord(sample::MakeItem(1015))));
	Step(0.15f);
	CHECK(TheOnly<ItemQualityBack>(gear)->getItemTexture() != before);
	// This popup was opened for 1005, but the slot has held 1015 since the second message. Taking
	// off must send nothing, or the wrong piece would go.
	Tap(TheOnly<ItemInfoDialog>(), 918);
	CHECK(Sent(17) == "");
}

TEST_CASE_FIXTURE(CharacterTest, "hero window: gates keep the open page; the album is the scripts'") {
	Game();
	// One level short of the 35 at which the spirit core opens, as its own test below shows.
	MyHero().level = 34;
	LayerEx* state = Open(HeroLayer::kState);
	CHECK(Open(HeroLayer::kSpiritCore) == state);
	CHECK(Tipped(15834));
	Script("function ShowXiangCe() album = true end");
	CHECK(Open(HeroLayer::kAlbum) == nullptr);
	CHECK(Script("return album") == "true");
}

TEST_CASE_FIXTURE(CharacterTest, "hero state: follows the server's values, in two groups") {
	Game();
	MyHero().level = 125;
	LayerEx* page = Open(HeroLayer::kState);
	// Types 10 and 9 make the pair "700/500", whatever order they come in. Type 13 belongs to the
	// group shown first and 29 to the one behind the tab, so just one of the two values is visible
	// at a time.
	for (const auto& [type, value] : {std::pair{10, 500}, {9, 700}, {13, 4321}, {29, 8765}}) Reply(18, Body().Byte(0).Byte(type).UInt(value));
	CHECK(Says(page, Str(28294) + "5"));
	CHECK(Says(page, "700/500"));
	CHECK((Says(page, "4321") && !Says(page, "8765")));
	Tap(page, 2);
	CHECK((!Says(page, "4321") && Says(page, "8765")));
}

TEST_CASE_FIXTURE(CharacterTest, "hero gear: the shape's panel replaces the one before, switches the shape, and ends with its time") {
	Game();
	HeroEquipPage* gear = Gear();
	Tap(gear, HeroEquipPage::kRing);
	CHECK(Tipped(28272));
	const auto tell = [this](int shape, int state) { Reply(259, Body().Byte(2).UInt(shape).UInt(2).Byte(state)); };
	tell(0, 0);
	// While the hero is transformed, state 0 sends 0B and state 1 sends 0A. Without a
	// transformation there is nothing to switch and nothing is sent, but the panel closes in all
	// three cases.
	for (const auto& [monster, state, sent] : {std::tuple{7, 0, "259: 0B"}, {7, 1, "259: 0A"}, {0, 0, ""}}) {
		MyHero().TransformMonsterId = monster;
		tell(1, state);
		CHECK(Says(TheOnly<BasicDialogLayer>(), "+100"));
		Tap(TheOnly<BasicDialogLayer>(), HeroEquipPage::kEndShape);
		CHECK(Sent(259) == sent);
		CHECK(All<BasicDialogLayer>().empty());
	}
	tell(1, 0);
	// The message gave the shape a time of 2, so the panel must have gone by itself after 3.2
	// seconds.
	Step(3.2f);
	CHECK(All<BasicDialogLayer>().empty());
	Reply(259, Body().Byte(11).Byte(1).Text(""));
	CHECK(TheOnly<qov_hero>(gear)->GetHeroData().ShapeState == 1);
}

TEST_CASE_FIXTURE(CharacterTest, "skills: one is learnt once the points have come, and the costs stay those of the selected one") {
	sample::Hero& hero = Play();
	LayerEx* page = Open(HeroLayer::kSkills);
	Tap(page, HeroSkillUpPage::kFirstSlot + 6);
	CHECK(Tipped(15809));
	Tap(page, HeroSkillUpPage::kFirstSlot + 4);
	CHECK(Says(page, "Lv.0"));
	// There are no points yet, so the tap leads to no request. The boxes it may have opened are
	// cleared away before the next attempt.
	Tap(page, HeroSkillUpPage::kRaise);
	CHECK(Sent(130) == "");
	for (NoteDialog1* box : All<NoteDialog1>()) box->removeFromParent();

	Give(hero, sample::kPotential, 20);
	Settle();
	Shot("skill_1_before");
	Do(page, HeroSkillUpPage::kRaise);
	Shot("skill_2_learnt");
	CHECK(DataMgr::GetInstance()->GetHero().skills.size() == 5);
	CHECK((Says(page, "Lv.1") && Says(page, "2000")));

	// Another skill changes while the learnt one, now the fifth in the list, stays selected. Its
	// level 1 and its cost of 2000 must remain on the page.
	Reply(28, Body().Word(DataMgr::GetInstance()->GetHero().skills[0].id).Word(5));
	CHECK((Says(page, "Lv.1") && Says(page, "2000")));
	// At level 34 the selected skill has no further cost: the page shows "--" and raising gives a
	// tip.
	Reply(28, Body().Word(DataMgr::GetInstance()->GetHero().skills[4].id).Word(34));
	CHECK((Says(page, "--") && !Says(page, "2000")));
	Step(4);
	Tap(page, HeroSkillUpPage::kRaise);
	CHECK(Tipped(15811));

	Reply(28, Body().Word(DataMgr::GetInstance()->GetHero().skills[4].id).Word(1));
	Give(hero, sample::kPotential, 1000);
	Give(hero, sample::kCoins, 100000);
	Settle();
	Sent();
	// Lets only message 130 through and holds back 28, which would bring the new level. The page
	// then knows of its success while still showing the old price, so it must refuse a second
	// press until it learns more.
	m_network = [](const qov_NetMsg& message) { return IdOf(message) == 130; }; // that it has worked, but not yet the new level
	Tap(page, HeroSkillUpPage::kRaise);
	CHECK(Sent(130) != "");
	Step(1);
	Tap(page, HeroSkillUpPage::kRaise); // the next level has another price
	CHECK(Sent(130) == "");
	// A failure changes no level, so there is none to wait for and the button works again.
	Reply(130, Body().Byte(0).Text("Not yet."));
	Step(0.5f);
	Tap(page, HeroSkillUpPage::kRaise);
	CHECK(Sent(130) != "");
}

TEST_CASE_FIXTURE(CharacterTest, "spirit core: costs ingots, and lights ten rows at most") {
	Game();
	MyHero().level = 35;
	MyHero().DetailData.yuanbao = 50;
	LayerEx* page = Open(HeroLayer::kSpiritCore);
	CHECK(Sent(55) == "55: 02");
	// Without a price the tap can't buy anything, so it repeats the question 02 instead of sending
	// 01.
	Tap(page, 108); // its price hasn't come: it is asked for again
	CHECK(Sent(55) == "55: 02");
	Reply(55, Body().Byte(2).Word(50).UInt(0));
	Tap(page, 108);
	CHECK(Sent(55) == "55: 01");
	for (const auto& [level, lit] : {std::pair{3, 3}, {200, 10}}) {
		// Level 3 lights three rows and level 200 no more than the ten there are. The price is now
		// 51 against 50 ingots, so the last tap sends nothing.
		Reply(55, Body().Byte(1).Byte(1).Byte(level).Word(51).UInt(777));
		const std::vector<Label*> labels = All<Label>(page);
		CHECK(std::count_if(labels.begin(), labels.end(), [](Label* label) { return label->color() == Style::kDarkGreen; }) == lit);
	}
	CHECK(All<ImageNumConsole>(page).size() == 2);
	Tap(page, 108);
	CHECK(Sent(55) == "");
}

TEST_CASE_FIXTURE(CharacterTest, "realm: salary, title, and rising until the items or the realms end") {
	sample::Hero& hero = PlayVeteran();
	LayerEx* page = Open(HeroLayer::kRealm);
	const int64_t coins = Amount(hero, sample::kCoins);
	Do(page, 501);
	CHECK(Amount(hero, sample::kCoins) == coins + 2000);
	CHECK(page->childByTag(222));
	Do(page, 503);
	CHECK(MyHero().showJingJie == 1);

	// Leaves exactly ten of 612, enough for one rise. The page then shows Adept and Master and no
	// longer Seeker, and the next press fails for want of items.
	TakeItem(hero, 612, CountItems(hero, 612) - 10);
	Settle();
	Do(page, 502);
	CHECK((Says(page, "Adept") && Says(page, "Master") && !Says(page, "Seeker")));
	Step(4);
	Do(page, 502);
	CHECK(Tipped(25083));
	GiveItem(hero, 612, 50);
	Settle();
	// There are items enough for all three presses, so what ends the rising this time is that no
	// higher realm is left.
	for (int press = 0; press < 3; ++press) {
		Step(0.5f);
		Do(page, 502);
	}
	Shot("realm_top");
	CHECK(Tipped(25084));
	CHECK_FALSE(Says(page, "Master"));
}

TEST_CASE_FIXTURE(MedalTest, "medals: exactly the named one is worn, and none after taking off") {
	Show(Body().Byte(2).Word(1).Byte(0).Byte(0).UInt(9).Word(2).Byte(1).Byte(0).UInt(5));
	const std::vector<MedalInfo>& medals = DataMgr::GetInstance()->GetHero().medals;
	CHECK(Worn() == "1");
	CHECK(Says(page, Str(23843)));
	list->setSelectByIndex(0);
	Tap(page, HeroMedalPage::kWear);
	CHECK(Sent(106) == "106: 02 01 00 01");
	// The reply names medal 1 alone, yet medal 2 has to lose its mark, since one medal at most is
	// worn. The same button then takes medal 1 off, and the last byte of its request is 0 instead
	// of 1.
	Reply(106, Body().Byte(2).Word(1).Byte(1).Byte(1).Text(""));
	CHECK(Worn() == "0");
	CHECK(std::pair(medals[0].worn, medals[1].worn) == std::pair(1, 0));
	Tap(page, HeroMedalPage::kWear);
	CHECK(Sent(106) == "106: 02 01 00 00");
	Reply(106, Body().Byte(2).Word(1).Byte(0).Byte(1).Text(""));
	CHECK(Worn() == "");
}

TEST_CASE_FIXTURE(MedalTest, "medals: the open list follows those that come and go") {
	Show(Body().Byte(2).Word(1).Byte(0).Byte(0).UInt(9).Word(2).Byte(0).Byte(0).UInt(6));
	// Kind 0 adds medal 7 and kind 1 removes medal 1 while the page is open. The requests from the
	// two rows prove the new order: 7 in the first row, 2 in the second.
	Reply(106, Body().Byte(0).Word(7).UInt(99));
	Reply(106, Body().Byte(1).Word(1));
	for (int row : {0, 1}) Tap(TheOnly<MenuItem>(list->getCellByIndex(row)));
	CHECK(Sent(106) == "106: 03 07 00 01; 106: 03 02 00 01");
	Reply(106, Body().Byte(3).Word(2).Byte(1).Byte(1).Text(""));
	CHECK(list->getCellByIndex(1)->childByTag(500));
	CHECK((Says(page, "9") && Says(page, Str(26713, 800))));
}

TEST_CASE_FIXTURE(MedalTest, "medals: without any, those that are missing are listed and lead to where they are earned") {
	Show(Body().Byte(0));
	const std::string first = DataConsts::GetInstance()->GetMedalNote(1, 1);
	CHECK(Says(page, first));
	// With no medal of his own the hero has nothing to wear, so the button gives a tip. The list
	// of owned medals is empty, and the notes of the missing ones disappear with the switch.
	Tap(page, HeroMedalPage::kWear);
	CHECK(Tipped(15002));
	Tap(page, HeroMedalPage::kOwned);
	CHECK(list->GetCellNum() == 0);
	CHECK_FALSE(Says(page, first));

	Tap(page, HeroMedalPage::kMissing);
	list->setSelectByIndex(4);
	Shot("medals_missing");
	// Leads to where the fifth missing medal is earned: a request goes out and the medal page
	// closes.
	Tap(page, HeroMedalPage::kGoTo);
	CHECK(Sent(161) == "161: 00 01");
	CHECK(All<HeroMedalPage>().empty());
}
