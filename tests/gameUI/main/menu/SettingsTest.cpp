/*
 * Tests the settings page by tapping its controls and reading back the user's configuration or the
 * messages sent, and the scores' dialog by handing it replies and reading the texts of its rows.
 * Pages are often opened anew, to show that a choice outlives the page.
 */
#include "boot/update/qov_Download.h"
#include "control/lists/ObjScrollView.h"
#include "data/stores/CWorld.h"
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "shell/UserConfig.h"
#include "tests/gameUI/main/menu/MenuTest.h"
#include "tests/gameUI/main/menu/Scores.h"
#include "tests/support/Reading.h"
#include "tests/support/Script.h"

using namespace engine;

TEST_CASE_FIXTURE(MenuTest, "settings: music is switched and turned down, and stays so") {
	UserConfig& config = *UserConfig::GetInstance();
	SysSetLayer* page = OpenWindow<SysSetLayer>();
	Slider* slider = page->childByTag<Slider>(10);
	Tap(slider);
	CHECK(config.GetMusicVolume() == doctest::Approx(0.5));
	Tap(page, 105);
	CHECK((config.GetIsMusicClosed(true) && !config.GetIsEffectClosed(true) && !slider->isEnabled()));

	Tap(page, 100);
	CHECK(!Menu().IsBottomFolded());
	page = OpenWindow<SysSetLayer>();
	Tap(page, 105);
	slider = page->childByTag<Slider>(10);
	CHECK((!config.GetIsMusicClosed(true) && slider->isEnabled() && slider->value() == doctest::Approx(0.5)));
	NameInScripts("page", page);
	CHECK(Script("page:valueChanged(page:childByTag(10), 0) page:setPriority(-140)") == "");
	CHECK(page->childByTag(11)->priority() == -141);
}

TEST_CASE_FIXTURE(MenuTest, "settings: the choice of nearby players is the server's, and the chosen one again clears it") {
	DataMgr::GetInstance()->GetWorld().settings[46] = 1;
	SysSetLayer* page = OpenWindow<SysSetLayer>();
	Tap(page, 112);
	// The number of the setting goes first (hex 2E is 46), then its value in four bytes, lowest
	// first. Button 112 stands for 1, which is already set, so the tap clears it to 0.
	CHECK(Sent(145) == "145: 2E 00 00 00 00");
	Tap(page, 114);
	CHECK(Sent(145) == "145: 2E 02 00 00 00");
	Step(0.5f);
	CHECK(Sent(146) == "146: 64 01");
	for (int scene : {1, 121}) { // in the second one all are shown
		MyHero().sid = scene;
		Tap(page, 112);
		CHECK(Heroes().MaxNearNum == (scene == 1 ? 0 : 20));
		// Back to 2, so that 112 is a new choice in the next round too and not a clearing tap.
		Tap(page, 114);
	}
}

TEST_CASE_FIXTURE(GameTest, "settings: the sample's server keeps whether the hero may be attacked") {
	Play();
	Tap(OpenWindow<SysSetLayer>(), 108);
	Settle();
	// A new page can't simply remember the first tap. Were that one lost, the second would send
	// the same value again.
	RemoveWindow<SysSetLayer>();
	SysSetLayer* page = OpenWindow<SysSetLayer>();
	Settle();
	Sent();
	Tap(page, 108);
	CHECK(Sent(262) == "262: 02 00");
}

TEST_CASE_FIXTURE(MenuTest, "settings: one edition deletes the account in place of the contact page") {
	const int usual = AD_CODE;
	// Tries the codes from 1 upwards until one counts as this edition. The code is global, so it
	// has to be put back at the end.
	for (AD_CODE = 1; !qov_Download::IsKoreaSdk();) ++AD_CODE;
	SysSetLayer* page = OpenWindow<SysSetLayer>();
	Tap(page, 101);
	Agree(page->children().back());
	CHECK(Sent(308) == "308:");
	AD_CODE = usual;
}

TEST_CASE_FIXTURE(MenuTest, "scores: two lists side by side, large numbers in tens of thousands") {
	ScoreRankDialog* dialog = OpenWindow<ScoreRankDialog>();
	const auto row = [&](int index) { return TextsOf(dialog->childByTag<ObjScrollView>(-2)->getCellByIndex(index)); };
	const Body debate = Body().Byte(2).Add(DebateScores()), boss = BossScores();
	qov_Stream body = debate.Stream();
	body.ReadByte();
	dialog->ReadLunDaoRank(body);
	Step(0.2f);
	// 10000 is still written in full, while the guild's 10001 becomes 1 W; the guild's rank of 0
	// reads as none.
	CHECK(TextsOf(dialog->childByTag(0)) == "Your score: 10000    Guild: 1 W|Heroes|Guilds|Your rank: 3|Guild's rank: none|");
	CHECK(row(1) == "2|Mei|1 W|2|Red Cranes|9500|");
	CHECK(row(2) == "3|Old Wu|8333|");

	qov_Stream next = boss.Stream();
	dialog->ReadMiJingRank(next);
	Step(0.2f);
	CHECK(row(0) == "1|Lin Feng|400000 W|1|Wardens|91 W|");
	CHECK(row(1) == "2|Red Cranes|9500|");

	// The count promises four billion rows, but the data ends after one more number, so the reader
	// must stop there and not trust the count.
	const Body lie = Body().UInt(4000000000).UInt(1);
	qov_Stream cut = lie.Stream();
	dialog->ReadMiJingRank(cut);
	CHECK(!dialog->childByTag<ObjScrollView>(-2)->getCellByIndex(1));
}
