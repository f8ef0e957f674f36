/*
 * Lists the screens of the pet windows as a tour, in which a name goes with a function that brings
 * the screen up and returns its node. Templates serve the screens that are reached by a page's
 * index or a button's tag; the other functions prepare pets, results or replies first. The index
 * and tag are template arguments, so the table can hold plain functions that take just the game.
 */
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "desktop/Finger.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/pet/catalogue/PetExhibitLayer.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "gameUI/pet/raise/PetJueXingPage.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "gameUI/pet/raise/PopPetDialog.h"
#include "gameUI/pet/stance/PetArmourPopDialog.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/stance/PopDiamond.h"
#include "gameUI/pet/stance/TaoZhuangCell.h"
#include "gameUI/pet/window/PetChooseZhanZhen.h"
#include "gameUI/pet/window/QunXianZBPetLayer.h"
#include "sample/server/pet/Pets.h"
#include "tests/gameUI/pet/window/PetWindow.h"
#include "tests/support/Tour.h"

using namespace engine;

template <int Index> static Node* Page(GameTest& game) {
	sample::TellPets(game.Play());
	return OpenPetPage(game, Index);
}

template <int Index> static Node* Stance(GameTest& game) {
	// OpenWindow may give nothing at once, so the page is chosen only if the window is there, and
	// the window is looked up anew after the wait.
	if (PetStanceLayer* window = OpenWindow<PetStanceLayer>()) window->SelPageByIndex(Index);
	game.Settle();
	return FindWindow<PetStanceLayer>()->OpenPage();
}

// What a page's button brings up in its window.
template <class Popup, Node* (*Open)(GameTest&), int Button> static Node* Behind(GameTest& game) {
	Node* page = Open(game);
	game.Tap(page, Button);
	game.Settle();
	// The search starts at the page's parent because the pop-up isn't expected under the page
	// itself.
	return finger::find<Popup>(page->parent());
}

template <int Index> static Node* WithPair(GameTest& game) {
	Node* page = Page<Index>(game);
	// Two rows are tapped, the third and fourth from the top, since the pages that use this are
	// shown with a pair chosen.
	for (int row : {2, 3}) TapRow(game, row);
	return page;
}

static Node* Awakening(GameTest& game) {
	game.Play().pets.front() = sample::TrainedPet(6, 60); // the strongest, of those that fight
	game.Play().pets.front().state = PetData::kFight;
	game.Play().pets.front().fightPos = 0;
	// Page tells the client of the pets as they are now, so the changes to the front pet have to
	// come before this call.
	Node* state = Page<PetLayer::kState>(game);
	game.Tap(state, 113);
	game.Settle();
	return FindChild<PetJueXingPage>(state, PetJueXingPage::kTag);
}

static Node* Evolved(GameTest& game) {
	Page<PetLayer::kEvolution>(game);
	PetUpgradePage* popup = PetUpgradePage::Open();
	// The result goes straight to the callback, so no evolution has to be carried out. The last
	// value is read from pet 2, which means the player must own at least three pets.
	popup->OprSuccessCallBack(PetUpgradePage::kEvolved, {{5200, 900, 400, 3100, 260}, {5900, 990, 450, 3400, 280}, {700}, 2, MyPet(2)->skills[1].id});
	return popup;
}

static Node* BloodlineRaised(GameTest& game) {
	Page<PetLayer::kBloodline>(game);
	PetUpgradePage* popup = PetUpgradePage::Open();
	// This overload takes the result alone, without a kind such as kEvolved.
	popup->OprSuccessCallBack({2, 1, {1, 3, {0, 40, 20, 0}}, {2, 0, {0, 50, 25, 0}}});
	return popup;
}

static Node* Tournament(GameTest& game) {
	QunXianZBPetLayer* window = Opens<QunXianZBPetLayer>(game);
	// The lists are passed in directly, so the window can be shown without a tournament.
	window->setPetList({7, 6, 5, 4, 3}, {0, 0, 1, 0, 0}, {0, 2}, {7, 4});
	return window;
}

static Node* OnePet(GameTest& game) {
	// Nothing here opens PetShowLayer: it is expected to come up by itself when the present
	// arrives, and the two further seconds let it play on.
	sample::PresentPet(game.Play(), sample::TrainedPet(4, 1));
	game.Settle();
	game.Step(2);
	return FindWindow<PetShowLayer>();
}

static Node* TenPets(GameTest& game) {
	// The 10 that ends the head is the number of entries behind it, so it must change together
	// with the loop.
	Body draw = Body().Byte(3).Byte(0).Byte(1).Byte(10);
	// The remainders keep the numbers in range: the first runs from 1 to 8, so the ninth entry has
	// 1 again and the tenth 2.
	for (int i = 0; i < 10; ++i) draw.Word(1 + i % 8).Text("Snow fox").Byte(1 + i % 5).Byte(1 + i % 5).Byte(0).Byte(i % 4);
	game.Reply(Msg::kPetDraw, draw.Text("7"));
	game.Step(5);
	return FindWindow<PetShowLayer>();
}

// PetUpgradePage stands here three times and PetShowLayer twice, under names of their own, because
// their states are reached by different functions.
static const Tour kPets{
	{"PetFormationPage", Page<PetLayer::kFormation>},
	{"PetChooseZhanZhen", Behind<PetChooseZhanZhen, Page<PetLayer::kFormation>, 111>},
	{"PetStatePage", Page<PetLayer::kState>},
	{"PetUpgradePage", Behind<PetUpgradePage, Page<PetLayer::kState>, 104>},
	{"PetUpgradePage_evolved", Evolved},
	{"PetUpgradePage_bloodline", BloodlineRaised},
	{"PetSkillPopDialog", Behind<PetSkillPopDialog, Page<PetLayer::kState>, 110>},
	{"PetJueXingPage", Awakening},
	{"PetEvoPage", Page<PetLayer::kEvolution>},
	TourRow{"PopPetDialog", Behind<PopPetDialog, Page<PetLayer::kEvolution>, 103>}.Keeps("", "it offers the pets that there were when it opened"),
	{"PetXuemaiPage", Page<PetLayer::kBloodline>},
	{"PetTransformPage", Page<PetLayer::kIllusion>},
	{"PetSkillPage", Page<PetLayer::kSkills>},
	TourRow{"PetJicheng", WithPair<PetLayer::kInheritance>}.Keeps("button 200", "the frame of the row that was tapped last goes with a new list"),
	TourRow{"PetXiLianLayer", WithPair<PetLayer::kRefining>}.Keeps("button 200", "likewise"),
	{"QunXianZBPetLayer", Tournament},
	{"PetArmourPage", Stance<0>},
	{"TaoZhuangCell", Behind<TaoZhuangCell, Stance<0>, 108>},
	{"PetArmourPopDialog", Behind<PetArmourPopDialog, Stance<0>, 109>},
	{"PetDiamondPage", Stance<1>},
	{"PopDiamond", Behind<PopDiamond, Stance<1>, 101>},
	{"PetExhibitLayer", [](GameTest&) { return OpenWindow<PetExhibitLayer>(); }},
	TourRow{"ComPetInfoDialog", [](GameTest&) { return ComPetInfoDialog::Show(sample::TrainedPet(4, 30)); }}.Keeps("9", "it tells of the moment when it opened"),
	{"PetShowLayer", OnePet},
	{"PetShowLayer_ten", TenPets},
};
