#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"
#include "data/records/Faction.h"

struct FactionZoneInfo;

// The guild window. It opens without a page: its opener chooses one.
class BangPaiLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{49, 10};
	static constexpr int kDotTag = 888; // in its frame
	enum Page {
		kList,
		kMyGuild,
		kManor,
		kBattle,
		kShop
	};

	static BangPaiLayer* create(); // tolua_export
	bool init() override;

	void LoadLayerByIndex(int page) { ShowPage(page); } // whether the player has a guild or not // tolua_export

	// What the server has told, for the page on show. The others read the store, or ask, when they open.
	void LoadBangPaiList(const std::vector<FactionInfo>& guilds); // tolua_export
	void UpdateAskJoinBangPai(int guildId); // tolua_export
	void UpdateMyFactionInfo(); // tolua_export
	void LoadMemberList(const std::vector<FactionMemberInfo>& members); // tolua_export
	void DelMemberByRoleId(int playerId); // tolua_export
	void UpdateMemberWeiJie(int playerId, int post); // tolua_export
	void UpdateBangZhuChuangWei(int playerId); // he leads now // tolua_export
	void UpdateGongGao(const std::string& notice); // tolua_export
	void UpdateRedDotShow(bool isShown); // applications wait // tolua_export
	void UpdateManorInfo(const FactionZoneInfo& manor); // tolua_export
	void LoadAskJoinList(const std::vector<ApplayInfo>& applications); // tolua_export
	void UpdateContributionMsg(int, int, int) {} // nothing shows them // tolua_export

private:
	bool MayOpen(int page) override;
	void PageShown(int page) override;
}; // tolua_export
