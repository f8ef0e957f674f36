/*
 * Supplies the tour with the menu's screens: each row of the table pairs a name with a function
 * that brings its window into the state to be shown and returns the node. The functions for the
 * menu let the game settle before they look the menu up; the others open or create a window of
 * their own.
 */
#include "data/stores/CHero.h"
#include "gameUI/main/menu/BattleDisplayCell.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "gameUI/main/settings/qov_gameOurInfo.h"
#include "shell/UserConfig.h"
#include "tests/gameUI/main/menu/Scores.h"
#include "tests/support/Tour.h"

using namespace engine;

static Node* Settings(GameTest& game) {
	UserConfig::GetInstance()->SetLastSelServerName("Moon Gate", false); // the tour skips the choice of a server
	return Opens<SysSetLayer>(game);
}

static Node* Folded(GameTest& game) {
	game.Settle();
	return FindWindow<GameMenu>();
}

static Node* Unfolded(GameTest& game) {
	game.Settle();
	game.Step(1);
	GameMenu* menu = FindWindow<GameMenu>();
	menu->SetBottomMenuHide(false);
	menu->OpenFuLiButton(true);
	return menu;
}

static Node* Card(GameTest& game) {
	game.Settle();
	// A full copy of the player's own data under another id, so the card gets a complete hero.
	HeroData stranger = MyHero();
	stranger.id = 77;
	stranger.sex = 1;
	FindWindow<GameMenu>()->CreateNearPlayerShow(stranger);
	return FindChild<BattleDisplayCell>(FindWindow<GameMenu>(), MenuChild::kNearPlayerCard);
}

// Reply and reader are template arguments, so each pair makes a plain function that fits a row of
// the table.
template <Body (*Reply)(), void (ScoreRankDialog::*Read)(qov_Stream&)> static Node* Scores(GameTest& game) {
	ScoreRankDialog* dialog = Opens<ScoreRankDialog>(game);
	const Body body = Reply();
	qov_Stream stream = body.Stream();
	(dialog->*Read)(stream);
	return dialog;
}

static const Tour kMenu{
	{"GameMenu", Folded},
	{"GameMenuOfNewcomer", Folded, TourRow::kNewcomer},
	{"GameMenuUnfolded", Unfolded},
	{"BattleDisplayCell", Card},
	{"ScoreRankDialog", Scores<DebateScores, &ScoreRankDialog::ReadLunDaoRank>},
	{"ScoreRankDialogOfBoss", Scores<BossScores, &ScoreRankDialog::ReadMiJingRank>},
	{"SysSetLayer", Settings},
	{"qov_gameOurInfo", [](GameTest&) { return Shows(qov_gameOurInfo::create()); }},
};
