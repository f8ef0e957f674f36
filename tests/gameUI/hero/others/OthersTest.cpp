/*
 * Looks at another player's windows and at what opens from them. One test asks the sample server
 * for a player, as the game does; others put a hand-made HeroData straight into HeroInfoLayer, or
 * fill OthersInfoDialog directly, so that one missing or odd value can be tried at a time. They
 * tap buttons by number and then look for the dialog that has to have opened, or has to be absent.
 * Two last tests run the same windows from scripts and check that worn wings outlast a login.
 */
#include "control/dialogs/BasicDialogLayer.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/ItemMgr.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/others/HeroInfoDialog.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/hero/others/KaijiaInfoDialog.h"
#include "gameUI/hero/others/OthersInfoDialog.h"
#include "gameUI/hero/others/PetInfoDialog.h"
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "net/world/Players.h"
#include "sample/server/World.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"
#include "world/characters/qov_hero.h"

using namespace engine;

namespace {

struct OthersTest : HeroTest {
	// Calls Game() itself, so a test can begin with Show() unless it needs the game sooner. The
	// window goes to the place that its class names, because the tests search for it there among
	// the other windows.
	HeroInfoLayer* Show(const HeroData& player) {
		Game();
		HeroInfoLayer* window = HeroInfoLayer::CreateWithData(player);
		window->SetPriority(-135);
		InGameLayer()->addChild(window, HeroInfoLayer::kPlace.z, HeroInfoLayer::kPlace.tag);
		return window;
	}
};

// No gear, pets, ring or wings are set here, so a test adds only the value it is about and the
// rest stays at the defaults.
HeroData Somebody() {
	HeroData player;
	player.name = "Plum";
	player.professional = 2;
	player.level = 120;
	return player;
}

// A pet counts as fighting unless a test passes another state; position and state are set apart so
// that a resting pet can still have a position.
PetData Fighter(const char* name, int position, int state = PetData::kFight) {
	PetData pet = sample::MakePet(1);
	pet.name = name;
	pet.fightPos = position;
	pet.state = state;
	return pet;
}

}

TEST_CASE_FIXTURE(OthersTest, "another player: his gear, ring and pets can be looked at") {
	Play();
	MsgDealMgr::QueryOtherPlayerInfo(503, PlayerView::kWindow, 0);
	Settle();
	HeroInfoDialog* view = TheOnly<HeroInfoDialog>();
	CHECK(All<ItemQualityBack>(view).size() == 9);
	// The slots are numbered on from kFirstSlot, so this is the fifth. Each dialog is removed
	// after its check, because TheOnly() looks for a single one.
	Tap(view, HeroInfoDialog::kFirstSlot + 4);
	TheOnly<ItemInfoDialog>()->removeFromParent();
	Tap(view, HeroInfoDialog::kRing);
	CHECK(Says(TheOnly<BasicDialogLayer>(), Str(26749, 600)));
	TheOnly<BasicDialogLayer>()->removeFromParent();

	// The hero's view gives way to the pet's, but the window keeps it: after button 101 the same
	// object is found again, not a new one.
	FindWindow<HeroInfoLayer>()->TouchPetCallBack(0, 1);
	CHECK(All<HeroInfoDialog>().empty());
	CHECK(Says(TheOnly<PetInfoDialog>(), "Grey wolf"));
	Tap(FindWindow<HeroInfoLayer>(), 101);
	CHECK(TheOnly<HeroInfoDialog>() == view);
	CHECK(All<PetInfoDialog>().empty());
}

TEST_CASE_FIXTURE(OthersTest, "another player: what he lacks says so, or does nothing") {
	HeroData player = Somebody();
	player.coupleRing = {1, 2};
	HeroInfoDialog* view = TheOnly<HeroInfoDialog>(Show(player));
	CHECK(Says(view, "0/0"));
	// Each pair is a button and the number of the text that its tip shows. The tip is checked
	// after each tap, so one button can't pass with the tip of another.
	for (const auto& [button, tip] : {std::pair{110, 15603}, {111, 15601}, {112, 15602}, {120, 28321}}) {
		Tap(view, button);
		CHECK(Tipped(tip));
	}
	// A ring with only these two values and an empty slot both leave the tap without a dialog, and
	// without an error.
	Tap(view, HeroInfoDialog::kRing);
	Tap(view, HeroInfoDialog::kFirstSlot);
	CHECK((All<BasicDialogLayer>().empty() && All<ItemInfoDialog>().empty()));
}

TEST_CASE_FIXTURE(OthersTest, "another player: fighting pets are listed by position; one without a position has no armour") {
	Game();
	HeroData player = Somebody();
	// Resting drops out for its state, and the others are sorted by position: Front (1) has index
	// 0 and Astray (255) index 1. The order given here is the reverse, so a window that kept it
	// would show the wrong pet below.
	player.VecFightPet = {Fighter("Astray", 255), Fighter("Resting", 0, 0), Fighter("Front", 1)};
	player.DetailData.petArmour.Write(1)[1].value = 4711;
	HeroInfoLayer* window = Show(player);
	// Index 1 is Astray. Its position 255 has no armour to go with it, so button 102 opens
	// nothing.
	window->TouchPetCallBack(1, 1);
	Tap(TheOnly<PetInfoDialog>(), 102);
	CHECK(All<KaijiaInfoDialog>().empty());
	window->TouchPetCallBack(0, 1);
	// Only two pets fight, so index 2 is past the end of the list and the view stays with Front.
	// The armour written for position 1 then belongs to the pet on show.
	window->TouchPetCallBack(2, 1);
	CHECK((Says(TheOnly<PetInfoDialog>(), "Front") && !Says(TheOnly<PetInfoDialog>(), "Astray")));
	Tap(TheOnly<PetInfoDialog>(), 102);
	CHECK(Says(TheOnly<KaijiaInfoDialog>(), "4711"));
}

TEST_CASE_FIXTURE(OthersTest, "another player: a second filling shows only the second") {
	Game();
	HeroData first = Somebody(), second = Somebody();
	first.vipLevel = 3;
	// The first hero gets things that the second lacks, an item and a VIP level, so whatever the
	// second filling fails to take away will show up in the counts at the end.
	first.equip.Write(0) = sample::MakeItem(1031);
	first.equip.Write(0).m_item = ItemMgr::GetInstance()->getItem(1031);
	second.level = 121;
	second.DetailData.Gong = 9;
	second.DetailData.GongName = "Nine";
	HeroInfoLayer* window = Show(first);
	CHECK(Says(window, "Lv.120"));
	window->SetData(second);
	// Levels above 120 are told in another way: 120 reads "Lv.120", while 121 reads as text 28294
	// followed by 1, which is 121 - 120.
	CHECK((Says(window, Str(28294) + "1") && Says(window, "Nine")));
	// One figure and one number, not two, and no frame of the first hero's item: SetData() has to
	// clear the window before it fills it.
	CHECK(All<qov_hero>(window).size() == 1);
	CHECK(All<ImageNumConsole>(window).size() == 1);
	CHECK(All<ItemQualityBack>(window).empty());
}

TEST_CASE_FIXTURE(OthersTest, "another player: his wings come from the catalogue, and close with a touch beside them") {
	HeroData player = Somebody();
	player.WingsId = 4;
	HeroInfoDialog* view = TheOnly<HeroInfoDialog>(Show(player));
	Tap(view, HeroInfoDialog::kWings);
	// The player wears wings 4, but no entry has that Id yet, so the tap does nothing. The entry
	// is looked up in the own hero's list, and once it is there the same tap opens the dialog.
	CHECK_FALSE(IsWindowOpen<WindsInfoDialog>());
	ServerChiBang& wings = DataMgr::GetInstance()->GetHero().serverChiBangs.emplace_back();
	wings.Id = 4;
	wings.BasicAttack = 10;
	wings.BasicShanBi = 1;
	Tap(view, HeroInfoDialog::kWings);
	WindsInfoDialog* dialog = TheOnly<WindsInfoDialog>();
	CHECK((Says(dialog, "18") && Says(dialog, Str(25063)) && !Says(dialog, Str(25060))));
	// Both points are in the dialog's own coordinates, which toWindow() turns into the window's.
	// The first touch lands on the dialog and leaves it open; the second lands beside it.
	Tap(dialog->toWindow(Point{319, 300}));
	CHECK(IsWindowOpen<WindsInfoDialog>());
	Tap(dialog->toWindow(Point{321, 10}));
	CHECK_FALSE(IsWindowOpen<WindsInfoDialog>());
}

TEST_CASE_FIXTURE(OthersTest, "possessions: six rows at most, of the last filling; a short row of the table is no harm") {
	Game();
	OthersInfoDialog* dialog = OthersInfoDialog::create();
	InGameLayer()->addChild(dialog);
	AdditionInfo medal;
	// Five values of 1 and the 66 fill the six rows; the 77 would be the seventh and is left out.
	// The horse was filled in before, and none of it may remain.
	medal.addHurt = medal.addRecovery = medal.addHp = medal.addSpeed = medal.addPetHurt = 1;
	medal.addPetRecovery = 66;
	medal.addPetHp = 77;
	dialog->SetHorseInfo(Somebody(), 1);
	dialog->SetMedalInfo(Somebody(), medal);
	CHECK((Says(dialog, "66") && !Says(dialog, "77") && !Says(dialog, "Brown horse")));
	// This row ends after its fourth text, so the fields behind it are missing. What is there is
	// still shown, and the rows of the filling before are gone.
	dialog->SetMedalInfo(Somebody(), 2, {"name", "note", "", "Life +5"});
	CHECK((Says(dialog, "Life +5") && Says(dialog, "0") && !Says(dialog, "66")));
	CHECK(All<qov_hero>(dialog).size() == 1);
}

TEST_CASE_FIXTURE(OthersTest, "another player: scripts make and fill his windows") {
	Game();
	// The return value covers the whole script: an error in one of the calls would keep the three
	// names from coming back. Several results are joined by spaces. The calls use default objects
	// and an index of -1, so the windows have to bear being filled with next to nothing.
	CHECK(Script(R"(
		local me = DataMgr:GetInstance():GetHero():GetMyHeroInfo()
		local window = HeroInfoLayer:CreateWithData(me)
		window:Init(me) window:SetData(me) window:SetPriority(-140) window:TouchPetCallBack(0, 0)
		HeroInfoDialog:create():ReLoadData(me)
		PetInfoDialog:create():SetData(PetData(), me)
		PetPosCell:create():SetPetInfo(PetData())
		local dialog = OthersInfoDialog:create()
		dialog:SetPriority(-141) dialog:SetHorseInfo(me, -1) dialog:SetShenqiInfo(me, AdditionInfo())
		dialog:SetMedalInfo(me, AdditionInfo()) dialog:SetMedalInfo(me, 1, {"a", "b"})
		WindsInfoDialog:create():showBlackAlphaBg()
		return PetInfoDialog:getBkgNameByIdx(7), PetInfoDialog:getBkgNameByIdx(8), KaijiaInfoDialog:getNameByIdx(0))") == "hongse_kung.qelp wupingkuang.qelp kaijia3.qelp");
}

TEST_CASE_FIXTURE(OthersTest, "wings, played: a veteran owns the first pair, and still wears it after a new login") {
	sample::Hero& hero = PlayVeteran();
	CHECK(MyHero().MyChiBangVec.size() == 1);
	Tap(OpenWindow<GetFirstWingsPopLayer>()->toWindow({100, 100}));
	Settle();
	CHECK(MyHero().WingsId == 1);
	// Cleared here, so that the 1 after the login can only have come back from the server.
	MyHero().WingsId = 0;
	sample::EnterWorld(*hero.peer, hero);
	Settle();
	CHECK(MyHero().WingsId == 1);
	Shot("wings_worn");
}
