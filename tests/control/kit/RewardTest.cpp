/*
 * Checks how rewards are read from server messages and how they are shown. The first case builds
 * message bodies by hand, reads each in its own form and compares a short listing of the result.
 * The others put rewards on a page or into a layout's button and look at the picture, name, count
 * and tip.
 */
#include "control/kit/Digits.h"
#include "control/kit/RewardIcon.h"
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include "net/RewardReader.h"
#include "shell/Format.h"
#include "tests/control/kit/KitTest.h"
#include "tests/support/Body.h"

using namespace engine;

// Writes a pet as the reader expects it: kind, name, a second text and zeros for the rest. The
// lengths have to match the reader's exactly, or everything after the pet is read from the wrong
// place.
static Body Pet(int kind, const char* name) { return Body().Word(kind).Byte(0).Text(name).Zeros(5 + 32 + 2 + 10 + 9).Text("").Zeros(2 + 4); }
static Body Ore() { return Body().Word(501).Byte(0).Byte(60); }

static std::string Listed(const std::vector<Reward>& rewards) {
	std::string text;
	// A pet goes before an item, and an item before a plain number with its count, so the listing
	// also tells which kind of record was read.
	for (const Reward& one : rewards) text += one.pet ? Format("pet%d ", one.pet->id) : one.item ? Format("item%d ", one.item->m_id)
																								 : Format("%dx%s ", one.id, std::to_string(one.count));
	return text;
}

TEST_CASE_FIXTURE(KitTest, "rewards: mixed lists are read to their last byte, each in its own form") {
	// The same number can mean different things: 60002 brings a whole pet in kLadder but just a
	// pet's id in kFestival. Entries without a reward stay as 0x0 in kSevenDays and kLoginGift,
	// while kLevelPack drops them and lists four of its six.
	const struct {
		const RewardForm& form;
		int entries;
		Body body;
		const char* listed;
	} kCases[] = {
		{RewardForms::kSmallPairs, 2, Body().Word(501).Byte(3).Word(60000).Byte(9), "501x3 60000x9 "},
		{RewardForms::kPairs, 2, Body().Word(0).Word(0).Word(502).Word(300), "0x0 502x300 "},
		{RewardForms::kWidePairs, 2, Body().UInt(60008).UInt(5).UInt(60000).UInt(4000000000), "60008x5 60000x4000000000 "},
		{RewardForms::kLadder, 3, Body().UInt(60002).Add(Pet(2, "Fox")).UInt(60004).UInt(7).UInt(60002).Add(Pet(3, "Shell")), "pet2 60004x7 pet3 "},
		{RewardForms::kFestival, 2, Body().UInt(60002).UInt(3).UInt(60003).UInt(70000), "pet3 60003x70000 "},
		{RewardForms::kLevelPack, 6, Body().Word(0).Word(9).Word(60000).Word(60003).Add(Ore()).Word(60001).Word(50).Word(60002).Add(Pet(2, "Fox")).Word(502).Word(4), "item501 60001x50 pet2 502x4 "},
		{RewardForms::kSevenDays, 5, Body().Word(0).Word(9).Word(60004).Word(60003).UInt(70000).Word(60002).Add(Pet(2, "Fox")).Word(60007).UInt(1), "0x0 0x0 60003x70000 pet2 60007x1 "},
		{RewardForms::kLoginGift, 3, Body().Word(60003).Word(60001).Word(20).Word(501).Word(2), "0x0 60001x20 501x2 "},
	};
	constexpr int kMark = 99; // whoever reads too much or too little misses it
	for (const auto& one : kCases) {
		const Body marked = Body(one.body).Byte(kMark);
		qov_Stream body = marked.Stream();
		CHECK(Listed(ReadRewards(body, one.entries, one.form)) == one.listed);
		CHECK(body.ReadByte() == kMark);

		// The count claims far more entries than the body holds. Reading has to stop at the end of
		// the body, with the same list as before and no empty entries after it.
		qov_Stream lying = one.body.Stream();
		CHECK(Listed(ReadRewards(lying, 4000000000, one.form)) == one.listed);
	}
}

TEST_CASE_FIXTURE(KitTest, "rewards: pictures, names and counts, and what a window says otherwise") {
	SetTexts({{2, "Gold"}});
	// Bound ingots get another picture and text 2 as their name, experience gets no picture, and
	// counts below 2 are left out: a single 501 shows no number here, but a 1 in the default look.
	const RewardLook own{{{Reward::kBoundIngots, 3012, 2}, {Reward::kExperience, RewardLook::kNone}}, 2};
	auto turtle = std::make_shared<PetData>();
	turtle->id = 3;
	const struct {
		Reward reward;
		RewardLook look;
		const char *picture, *name, *count;
	} kCases[] = {
		{{501, 1}, {}, "item/equip501.qelp", "Small iron ore", "1"},
		{{501, 1}, own, "item/equip501.qelp", "Small iron ore", ""},
		{{Reward::kCoins, 50000}, own, "item/equip3006.qelp", "Coins", "50000"},
		{{Reward::kBoundIngots, 20}, {}, "item/equip3021.qelp", "Bound ingots", "20"},
		{{Reward::kBoundIngots, 20}, own, "item/equip3012.qelp", "Gold", "20"},
		{{Reward::kExperience, 9}, own, "", "Experience", ""},
		{{Reward::kPet, 1, turtle}, {}, "MonsterHead/MonsterHead3.qelp", "Stone turtle", ""},
		{{Reward::kWings, 4}, {}, "WindsIcon/windsIcon4.qelp", "", ""},
		{{60004, 5}, {}, "", "", ""},
		{{59999, 5}, {}, "", "", ""},
	};
	float x = 0;
	for (const auto& one : kCases) {
		// Names the reward in the report if one of the checks below fails.
		CAPTURE(one.reward.id);
		const RewardIcon* icon = AddReward(page, one.reward, {x += 87, 400}, -132, one.look);
		const auto* digits = Below<ImageNumConsole>(icon);
		CHECK(RewardPicture(one.reward, one.look) == one.picture);
		CHECK(icon->name() == one.name);
		CHECK((digits ? digits->text() : "") == one.count);
	}
	// In this form 60003 is followed by a whole item, here 1005, so the icon takes the item's name
	// and not that of a currency.
	const Body gear = Body().Word(60003).Word(1005).Byte(0).Byte(5).Byte(20);
	qov_Stream body = gear.Stream();
	CHECK(AddReward(page, ReadReward(body, RewardForms::kLevelPack), {87, 300}, -132)->name() == "Iron sword");
	Shot("kit_rewards");
}

TEST_CASE_FIXTURE(KitTest, "rewards: a layout's button opens the reward that it shows now, and nothing else") {
	MenuItem* slot = AddIdButton(page, "wupingkuang.qelp", {300, 300}, -132, {ear.get(), &Ear::Id}, 100);
	RewardLook look;
	look.tap = RewardLook::kTipsPets;
	for (const char* name : {"First", "Second"}) {
		auto pet = std::make_shared<PetData>();
		pet->name = name;
		// The same button is filled twice. A tap must open the second pet only, and the callback
		// that the button was made with must no longer run.
		ShowReward(slot, {Reward::kPet, 1, pet}, look);
	}
	Tap(slot);
	Step(0.5f);
	CHECK(Tips().find("Second") != std::string::npos);
	CHECK(Tips().find("First") == std::string::npos);
	CHECK(ear->heard == "");
}
