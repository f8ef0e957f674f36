#pragma once
#include "control/LayerEx.h"
#include "control/kit/PlayerMenu.h"
#include "data/records/Friends.h"
#include "data/records/Hero.h"

class ObjScrollCell;
class ObjScrollView;

// Scripts pass these numbers too.
namespace Board {
enum {
	kLevel = 1,
	kPower,
	kHomes,
	kFlowers,
	kWealth,
	kPets,
	kGuilds,
	kScore1,
	kScore2,
	kFriends = 11, // up to the blacklist: no rankings, but the player's own lists
	kContacts,
	kCouples,
	kBlackList,
	kScore3 = 16
};
}

// One board of the rankings. A tap on a row offers what can be done with its player.
class RankListPage : public LayerEx { // tolua_export
public:
	static RankListPage* create(); // tolua_export
	RankListPage();
	~RankListPage() override;
	bool init() override;

	void setRankType(int board); // and asks for it // tolua_export
	int GetRankType() const { return m_board; }
	void setPostMail(bool on) { m_postsMail = on; } // a friend's row leads straight to a mail // tolua_export

	void reLoadRankList(); // tolua_export
	void reLoadXianHuaRankList();
	void reLoadSocialList(const std::vector<FriendsData>& players); // tolua_export

	void onClickRankListItem(int row); // tolua_export
	void ScrollViewCallBack(int option, const HeroData& player); // as if chosen in his menu // tolua_export

private:
	// As it was shown: what the store has by the time of a tap doesn't count.
	struct Row {
		int playerId = 0, teamId = 0;
		std::string name; // the player's
		std::vector<std::string> columns;
		int vip = 0, title = 0;
	};
	void ShowRows(std::vector<Row> rows, engine::Size listSize, int note);
	void FillRow(ObjScrollCell* cell, int index);
	static void AddRanked(engine::Node* parent, const Row& row, const std::string& rank, float y, engine::Color color);
	bool IsSocial() const { return m_board >= Board::kFriends && m_board <= Board::kBlackList; }

	std::vector<PlayerAction> Options();
	void ShowMedal(const HeroData& player, int title);
	void AskToDeleteFriend(const HeroData& player);
	void DeleteFriend(engine::Node* question);
	void Unblock(const HeroData& player);
	void DelayQuestBlack();

	WIDGET(Label, m_Label0); // over the columns
	WIDGET(Label, m_Label1);
	WIDGET(Label, m_Label2);
	WIDGET(Label, m_Label4);
	WIDGET(Label, m_Label5); // a note
	engine::RefPtr<ObjScrollView> m_list;
	std::vector<Row> m_rows;
	int m_board = -1;
	bool m_postsMail = false;
}; // tolua_export
