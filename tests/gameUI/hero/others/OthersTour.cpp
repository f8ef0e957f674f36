/*
 * Opens the windows about another player one by one for the tour, each from a named row that
 * returns the node to be shown. Most rows begin with Player(), which asks the sample server for
 * one fixed player, and go on from his window by taps. A step that finds no view passes nullptr on
 * instead of tapping.
 */
#include "control/lists/ScrollViewCell.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/hero/others/HeroInfoCell.h"
#include "gameUI/hero/others/HeroInfoDialog.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/hero/others/KaijiaInfoDialog.h"
#include "gameUI/hero/others/OthersInfoDialog.h"
#include "gameUI/hero/others/PetPosCell.h"
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "net/world/Players.h"
#include "sample/server/Hero.h"
#include "tests/support/Tour.h"

using namespace engine;

static const int kOldDrum = 504;
static const int kHeroViewTag = -2, kPetViewTag = -3;

static HeroInfoLayer* Player(GameTest& game) {
	MsgDealMgr::QueryOtherPlayerInfo(kOldDrum, PlayerView::kWindow, 0);
	game.Settle();
	return FindWindow<HeroInfoLayer>();
}

static Node* Pet(GameTest& game) {
	HeroInfoLayer* window = Player(game);
	if (window) window->TouchPetCallBack(1, 1);
	return FindChild<Node>(window, kPetViewTag);
}

// The dialog that a button opens is added beside the view, under the same parent, and so is the
// last child there. The view must therefore still be attached when this is called.
static Node* Topmost(Node* view, GameTest& game, int button) {
	if (!view) return nullptr;
	game.Tap(view, button);
	return view->parent()->children().back();
}

// The button is a template argument because a row takes a plain function of the game alone; each
// button thus gets a function of its own.
template <int Button> static Node* Possession(GameTest& game) { return Topmost(FindChild<Node>(Player(game), kHeroViewTag), game, Button); }

static Node* Wings(GameTest& game) {
	if (Node* view = FindChild<Node>(Player(game), kHeroViewTag)) game.Tap(view, HeroInfoDialog::kWings);
	return FindWindow<WindsInfoDialog>();
}

static Node* Cards(GameTest&) {
	HeroInfoCell* card = Shows(HeroInfoCell::create());
	card->setPosition(300, 300);
	card->reLoadData(MyHero());
	PetPosCell* pet = PetPosCell::create();
	pet->setPosition(230, 0);
	// The sample pet is given position 1 before the cell sees it, since the cell is filled just
	// once.
	pet->SetPetInfo([] {
		PetData fighter = sample::MakePet(2);
		fighter.fightPos = 1;
		return fighter;
	}());
	card->addChild(pet);
	return card;
}

static const Tour kOthers{
	{"HeroInfoLayer", Player},
	{"PetInfoDialog", Pet},
	{"KaijiaInfoDialog", [](GameTest& game) { return Topmost(Pet(game), game, 102); }},
	{"OthersInfoDialog_mount", Possession<HeroInfoDialog::kMount>},
	{"OthersInfoDialog_artifact", Possession<HeroInfoDialog::kArtifact>},
	{"OthersInfoDialog_medal", Possession<HeroInfoDialog::kMedal>},
	{"WindsInfoDialog", Wings},
	{"HeroInfoCell", Cards},
};
