/*
 * Checks the ranking window against hand-built replies: what each board asks for, how its rows are
 * read and shown, and what a tap on a row does. Most boards use message 193, while the flower
 * board has its own, 314. A reply can arrive after the player has moved to another board or while
 * a menu is open over the list, so several cases send one at such a moment. The last case drives
 * the same page from scripts, with friends instead of ranked heroes.
 */
#include "control/lists/ObjectScrollViewPage.h"
#include "data/stores/CChallenge.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "gameUI/social/rank/RankListPage.h"
#include "tests/gameUI/social/Social.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

struct RankTest : SocialTest {
	RankListLayer* Open(bool withCharm = true) {
		Game();
		OpenWindow<RankListLayer>()->SetIsShowMeiliRank(withCharm);
		return FindWindow<RankListLayer>();
	}
	static ObjScrollView* Rows() { return TheOnly<ObjScrollView>(TheOnly<RankListPage>()); }
};

}

// The board number of the client and the kind sent to the server differ, so board 5 asks for kind
// 3. Each kind has its own fields after the id and name, and a wrong layout would spoil the second
// row, which is the one checked.
TEST_CASE_FIXTURE(RankTest, "rankings: what each board asks for, reads and shows") {
	RankListPage* page = Open()->Page();
	const struct {
		int board, kind;
		Body fields;
		std::string shown;
	} kCases[] = {
		{1, 1, Body().Byte(125).Byte(1).Text("x").Byte(0), "Ann|Mage|Ascended 5|"},
		{2, 2, Body().Byte(1).Text("x").UInt(4000).Byte(0), "Ann|Mage|4000|"},
		{5, 3, Body().Byte(1).Text("x").UInt(4000000000).Byte(0), "Ann|Mage|4000000000|"},
		{6, 4, Body().Byte(0).UInt(130).UInt(800).Byte(0), "800|"},
		{7, 5, Body().Byte(3).Text("Wardens").UInt(9), "Wardens|Ann|3|"},
		{8, 6, Body().Byte(1).UInt(66), "Ann|Mage|66|"},
		{9, 7, Body().Byte(1).UInt(77), "Ann|Mage|77|"},
		{16, 8, Body().Byte(1).UInt(88), "Ann|Mage|"},
		{3, 9, Body().Text("Cottage").Byte(2), "Ann|Cottage|2|"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.board);
		Sent();
		page->setRankType(one.board);
		CHECK(Sent(193) == Spelled(193, Body().Byte(one.kind)));
		Reply(193, Body().Byte(one.kind).Byte(2).UInt(6).Text("Bo").Add(one.fields).UInt(7).Text("Ann").Add(one.fields));
		const std::string texts = TextsOf(Rows()->getCellByIndex(1));
		// Only the end of the row's text is compared, as long as the expected one. The minimum
		// keeps the start from going below zero when the row is shorter.
		CHECK(texts.substr(texts.size() - std::min(texts.size(), one.shown.size())) == one.shown);

		TapRow(Rows(), 1);
		Reply(193, Body().Byte(12).Byte(1).UInt(9)); // an unknown kind empties the list under the open menu
		CHECK(Rows()->GetCellNum() == 0);
		// The menu must hold on to the hero it was opened for, id 7, because his row no longer
		// exists.
		Choose(0);
		CHECK(Sent(201) == "201: 07 00 00 00 00 00");
		Leap(11);
	}

	// Sixty rows arrive and fifty are kept; the fields are those of kind 6.
	Body many = Body().Byte(6).Byte(60);
	for (int id = 1; id <= 60; ++id) many.UInt(id).Text("x").Byte(1).UInt(1);
	Reply(193, many);
	CHECK(Rows()->GetCellNum() == 50);
}

// Leaving charm out makes seven categories, and the indexes passed to RadioCallBack count only
// those present. The last category unfolds into two boards.
TEST_CASE_FIXTURE(RankTest, "rankings: categories without charm, and the last one folds") {
	RankListLayer* window = Open(false);
	auto* categories = TheOnly<ObjectScrollViewPage>();
	CHECK(categories->GetCellNum() == 7);
	window->RadioCallBack(4);
	CHECK(window->Page()->GetRankType() == Board::kPets);
	window->RadioCallBack(6);
	CHECK(window->Page()->GetRankType() == Board::kScore1);
	Reply(193, Body().Byte(6).Byte(0));
	// The last category has to be scrolled into view before its second button can be tapped.
	categories->showBottom();
	Tap(categories->getStateCellByIndex(6)->buttons[1]);
	CHECK(window->Page()->GetRankType() == Board::kScore2);
	Reply(193, Body().Byte(7).Byte(0));
	Shot("rank_unfolded");
	// A second choice of the same category folds it: the button's text goes, but the chosen board
	// stays.
	window->RadioCallBack(6);
	CHECK(!Says(window, Str(23839)));
	CHECK(window->Page()->GetRankType() == Board::kScore2);
}

TEST_CASE_FIXTURE(RankTest, "rankings: the flowers, with the player's own row") {
	RankListLayer* window = Open();
	window->RadioCallBack(3);
	CHECK(Sent(314) == "314: 06");
	// The player's own row comes first, and a rank of -1 means that he isn't on the board. The
	// ranks of the others start at 0.
	Body board = Body().Byte(6).UInt(-1).UInt(0).Text("Me").UInt(0).UInt(0).Byte(2);
	board.UInt(0).UInt(7).Text("Ann").UInt(99).UInt(1);
	board.UInt(1).UInt(8).Text("Bo").UInt(5).UInt(0);
	Reply(314, board);
	Step();
	Shot("rank_flowers");
	CHECK(Rows()->GetCellNum() == 2);
	CHECK(Shows(window, "Ann|99|"));
	CHECK(Shows(window, "Bo|5|" + Str(26721)));
	CHECK(Shows(window, Str(26930) + "|Me|0|"));

	window->RadioCallBack(0);
	// The first category is open by now, so the flowers must not fill its list.
	Reply(314, board); // late
	CHECK(Rows()->GetCellNum() == 0);
}

TEST_CASE_FIXTURE(RankTest, "rankings: scripts show the friends in such a page") {
	RankListLayer* window = Open();
	NameInScripts("window", window);
	NameInScripts("page", window->Page());
	Reply(193, Body().Byte(1).Byte(0));
	CHECK(Script("window:UpdateRankInfo() page:reLoadRankList()") == "");
	for (int id : {7, 8}) {
		FriendsData& one = Social().m_friendData.emplace_back();
		one.id = id;
		one.name = "F" + std::to_string(id);
	}
	// Friends come from the store and not from a reply; the click then opens the menu for row 0,
	// friend 7.
	CHECK(Script("page:setRankType(11) page:reLoadSocialList(DataMgr:GetInstance():GetSocial():GetFriendData()) page:onClickRankListItem(0)") == "");
	Choose(4);
	Confirm();
	CHECK(Sent(44) == "44: 07 00 00 00");
	// Removing friend 7 takes his row away, so friend 8 moves up to row 0.
	CHECK(Rows()->GetCellNum() == 1);
	CHECK(Script("page:setPriority(-140) page:ScrollViewCallBack(2, DataMgr:GetInstance():GetHero():GetMyHeroInfo())") == "");
	CHECK(!Sent(54).empty());
	// In this mode a click picks the one who gets the mail, so his name lands in the first field
	// of the mail page.
	CHECK(Script("page:setPostMail(true) page:onClickRankListItem(0)") == "");
	CHECK(All<EditBox>(TheOnly<EmailPage>()).at(0)->text() == "F8");
}
