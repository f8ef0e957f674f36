/*
 * Runs the guild window's tabs and hands news from the server to the page on show. init() builds
 * the tabs, MayOpen() decides whether a chosen page may open, and PageShown() brings it up to
 * date. The passing methods look for the open page or dialog that the news concerns and drop it if
 * there is none.
 */
#include "gameUI/social/guild/BangPaiLayer.h"
#include "control/kit/Marks.h"
#include "data/ModuleControl.h"
#include "gameUI/activity/arena/CompeteMarket.h"
#include "gameUI/social/guild/BangPaiApplyToJoinLayer.h"
#include "gameUI/social/guild/BangPaiBattlePage.h"
#include "gameUI/social/guild/BangPaiInfoPage.h"
#include "gameUI/social/guild/BangPaiListPage.h"
#include "gameUI/social/guild/BangPaiManorPage.h"
#include "gameUI/social/guild/GuildRules.h"
#include "net/social/Guild.h"

namespace {

enum {
	kTextNoGuild = 15201,
	kTextTitle = 15213,
	kTextList = 15214,
	kTextMyGuild = 15215,
	kTextManor = 15216,
	kTextShop = 15217,
	kTextBattle = 15235,
};
constexpr int kBattleModule = 19;
constexpr int kGuildShop = 2; // of the point shops

bool HasBattles() { return ModuleControl::getInstance()->isOpenModule(kBattleModule); }

}

BangPaiLayer* BangPaiLayer::create() { return engine::Create<BangPaiLayer>(); }

bool BangPaiLayer::init() {
	// The order must follow enum Page, since MayOpen() compares page numbers with kList, kManor
	// and kBattle.
	static const Tab kTabs[] = {
		Tab{kTextList, PageOf<BangPaiListPage>}.Under(BangPaiListPage::kTag),
		Tab{kTextMyGuild, PageOf<BangPaiInfoPage>}.Under(BangPaiInfoPage::kTag).Ahead(1),
		Tab{kTextManor, PageOf<BangPaiManorPage>}.Under(BangPaiManorPage::kTag),
		Tab{kTextBattle, PageOf<BangPaiBattlePage>, {}, HasBattles}.Under(BangPaiBattlePage::kTag),
		Tab{kTextShop, PageOf<CompeteMarket>}.Under(CompeteMarket::kGuildTag),
	};
	TabLook look;
	look.rootTag = 700;
	look.barTag = 600;
	look.pageZ = 1000;
	look.repeats = true;
	if (!InitTabs(kTextTitle, kTabs, look)) return false;
	MsgDealMgr::QueryIsExitApply();
	return true;
}

bool BangPaiLayer::MayOpen(int page) {
	if (page == GetSelectedPage()) return true;
	// Without a guild any page but the selected one is refused, the shop too, and the list is
	// counted as the open one.
	if (MyGuild().id == 0) {
		CountAsOpen(kList);
		Tip(kTextNoGuild);
		return false;
	}
	// List, own guild and shop need no further check; manor and battle need MayUseGuild() as well.
	return (page != kManor && page != kBattle) || MayUseGuild();
}

void BangPaiLayer::PageShown(int) {
	UpdateMyFactionInfo();
	// CompeteMarket serves more than one shop, so it is told its type each time it is shown.
	if (auto* shop = OpenPage<CompeteMarket>()) shop->SetMarketType(kGuildShop);
}

void BangPaiLayer::LoadBangPaiList(const std::vector<FactionInfo>& guilds) {
	if (auto* page = OpenPage<BangPaiListPage>()) page->reLoadData(guilds);
}

void BangPaiLayer::UpdateAskJoinBangPai(int guildId) {
	if (auto* page = OpenPage<BangPaiListPage>(); page && guildId != 0) page->UpdateAskJoinBangPai(guildId);
}

void BangPaiLayer::UpdateMyFactionInfo() {
	if (auto* page = OpenPage<BangPaiInfoPage>()) page->LoadData();
}

void BangPaiLayer::LoadMemberList(const std::vector<FactionMemberInfo>& members) {
	if (auto* page = OpenPage<BangPaiInfoPage>()) page->reLoadData(members);
}

void BangPaiLayer::DelMemberByRoleId(int playerId) {
	if (auto* page = OpenPage<BangPaiInfoPage>(); page && playerId > 0) page->DelMemberByRoleId(playerId);
}

void BangPaiLayer::UpdateMemberWeiJie(int playerId, int post) {
	// A post that doesn't exist is dropped here, before it reaches the member's record and the
	// rows.
	if (auto* page = OpenPage<BangPaiInfoPage>(); page && playerId > 0 && GuildPost::Exists(post)) page->UpdateMemberWeiJie(playerId, post);
}

void BangPaiLayer::UpdateBangZhuChuangWei(int playerId) {
	if (auto* page = OpenPage<BangPaiInfoPage>(); page && playerId > 0) page->UpdateBangZhuChuangWei(playerId);
}

void BangPaiLayer::UpdateGongGao(const std::string& notice) {
	if (auto* page = OpenPage<BangPaiInfoPage>()) page->UpdateGongGao(notice);
}

void BangPaiLayer::UpdateRedDotShow(bool isShown) {
	// The frame's dot is set whichever page is open; a guild page opened later works out its own
	// in init().
	ShowDot(Root(), isShown, {375, 560, Anchor::kCentre, 10, kDotTag});
	if (auto* page = OpenPage<BangPaiInfoPage>()) page->UpdateRedDotShow(isShown);
}

void BangPaiLayer::UpdateManorInfo(const FactionZoneInfo& manor) {
	if (auto* page = OpenPage<BangPaiManorPage>()) page->UpdateLayerInfo(manor);
}

void BangPaiLayer::LoadAskJoinList(const std::vector<ApplayInfo>& applications) {
	// The dialog is a child of this window and not of the page, put there by
	// BangPaiInfoPage::ShowOverWindow(). A list that comes after it has closed is dropped.
	if (auto* dialog = childByTag<BangPaiApplyToJoinLayer>(BangPaiApplyToJoinLayer::kTag)) dialog->LoadData(applications);
}
