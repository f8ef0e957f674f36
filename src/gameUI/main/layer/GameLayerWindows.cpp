/*
 * Opens, finds and removes windows that are children of the game layer, using the tag in each
 * window class's kPlace as the key. The plain openers go through the Open template, which hands
 * back what stands at the tag and builds a window when the place is free. Getters and removers ask
 * for no class, so they treat a script's window like one built in C++. IsExistExtraLayer reads the
 * same tags to tell whether something stands over the map and the battle. The tags must therefore
 * stay distinct between windows that can be open together, or one would be taken for the other.
 */
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/YouKeSMBDControl.h"
#include "boot/login/LoginNotifyLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "gameUI/activity/escort/ConvoyLayer.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "gameUI/activity/fishing/FishBasket.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/battle/dungeon/StarAwardDialog.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "gameUI/main/improve/ImproveDialog.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "gameUI/main/talk/NPCChatBaseDialog.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/pet/window/QunXianZBPetLayer.h"
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "gameUI/shop/vip/VipLayer.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "gameUI/shop/welfare/welfareOnLineAwardLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/friends/SocialSystemPage.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "gameUI/social/manor/PlantOprLayer.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "gameUI/social/team/TeamLayer.h"
#include "world/map/GameMap.h"
#include <algorithm>

using engine::Node;

// IsExistExtraLayer compares tags by size, so the numbers carry an order. A window with a tag
// above the battle's counts as an extra one, and one at or below it does not; keep to this when
// giving a new window its tag.
static const int kLastScreenTag = BattleLayer::kPlace.tag; // up to here: the map, what belongs to it, and the battle

// Walks through the children and stops at the first that counts as an extra window. Such a child
// has a tag above the battle's, is not the battle statistics tip and is an engine::Layer. With no
// such child the answer is false.
bool GameLayer::IsExistExtraLayer() const {
	// An open marriage menu settles the answer at once: it is false even if other windows stand
	// beside it.
	if (GetMarriageMenu()) return false;
	return std::any_of(children().begin(), children().end(), [](const Node* child) {
		// The cast comes last and leaves out children that are not layers, such as a bare sprite
		// or label with a high tag.
		return child->tag() > kLastScreenTag && child->tag() != BattleStatTips::kPlace.tag && dynamic_cast<const engine::Layer*>(child);
	});
}

void GameLayer::HandleChangGuan() { GoTo::DiceBoard(); }

// ---- Openers for scripts

Node* GameLayer::ShowPlayerInfoLayer(const HeroData& player) {
	// An open window is returned as it is and the new player is not looked at. To show someone
	// else, the old window has to be removed first, as RemovePlayerinfoLayer does.
	if (Node* open = GetPlayerInfoLayer()) return open;
	HeroInfoLayer* window = HeroInfoLayer::CreateWithData(player);
	// Creation may give null. Then nothing is added and the caller receives that null, so the
	// result needs a check.
	if (window) addChild(window, HeroInfoLayer::kPlace.z, HeroInfoLayer::kPlace.tag);
	return window;
}

// A script's own window may stand in the place already.
template <class T> static Node* Open(GameLayer* layer) {
	// The search is by tag and makes no check of the type, so the node returned need not be a T.
	// Callers may use it as a Node, but must not cast it to T without a test.
	Node* open = layer->childByTag(T::kPlace.tag);
	// OpenWindow builds the C++ window, and is reached when the place is free. Calling an opener
	// twice thus gives the same node twice as long as the first stays open.
	return open ? open : OpenWindow<T>();
}

Node* GameLayer::ShowMainMenuLayerFunc() { return Open<GameMenu>(this); }
Node* GameLayer::ShowMiniChatLayer() { return Open<ChatMiniShowLayer>(this); }
// Despite its name this can create the map when there is none. GetGameMap further down just looks.
Node* GameLayer::GetGameMapFunc() { return Open<GameMap>(this); }
Node* GameLayer::ShowTaskTrackLayer() { return Open<TaskTrackLayer>(this); }
Node* GameLayer::ShowHeroMainLayer() { return Open<HeroLayer>(this); }
Node* GameLayer::ShowPetMainLayer() { return Open<PetLayer>(this); }
// Does the same as ShowPetMainLayer: both lead to the one pet window, so a change to either should
// be made to both.
Node* GameLayer::showPetLayerFunc() { return Open<PetLayer>(this); }
Node* GameLayer::showQunXianZBPetLayerFunc() { return Open<QunXianZBPetLayer>(this); }
Node* GameLayer::ShowWindsInfoDialogFunc() { return Open<WindsInfoDialog>(this); }
Node* GameLayer::ShowFirstWingsPopLayerFunc() { return Open<GetFirstWingsPopLayer>(this); }
Node* GameLayer::ShowSocialMainLayerFunc() { return Open<SocialMainLayer>(this); }
Node* GameLayer::ShowSerchPlayerPageFunc() { return Open<SerchPlayerPage>(this); }
Node* GameLayer::ShowSocialSystemLayerFunc() { return Open<SocialSystemPage>(this); }
Node* GameLayer::showTeamLayerFunc() { return Open<TeamLayer>(this); }
Node* GameLayer::showRankListLayerFunc() { return Open<RankListLayer>(this); }
Node* GameLayer::ShowBangPaiLayer() { return Open<BangPaiLayer>(this); }
// The same window as ShowBangPaiLayer, under a second name.
Node* GameLayer::ShowBangPaiLayerLua() { return Open<BangPaiLayer>(this); }
Node* GameLayer::ShowPlantOprLayer() { return Open<PlantOprLayer>(this); }
Node* GameLayer::ShowCopyMainLayer() { return Open<CopyLayer>(this); }
Node* GameLayer::ShowCopySweepLayer() { return Open<CopySweepLayer>(this); }
Node* GameLayer::ShowMarketMainLayerFunc() { return Open<MarketLayer>(this); }
Node* GameLayer::ShowDiscountShopLayerLuaFunc() { return Open<DiscountShopLayer>(this); }
// Differs from ShowZhiZunLayerFunc in the case of its first letter and in its way: this one builds
// the C++ ZhiZunLayer, the other calls a script. Both use the same tag, so whichever comes first
// holds the place and the other returns its window.
Node* GameLayer::showZhiZunLayerFunc() { return Open<ZhiZunLayer>(this); }
Node* GameLayer::ShowOffLineExpLayerLua() { return Open<OffLineExpLayer>(this); }
Node* GameLayer::ShowPrivilegeCardLayerLua() { return Open<PrivilegeCardLayer>(this); }
Node* GameLayer::showDailySignInLayerFunc() { return Open<DailySignInLayer>(this); }
Node* GameLayer::ShowAnimaDonateLayerLua() { return Open<AnimaDonateLayer>(this); }
Node* GameLayer::ShowXiuXianLayerLua() { return Open<XiuXianLayer>(this); }
// The window behind this name is FingerGuessLayer.
Node* GameLayer::ShowGuessFistLayerLua() { return Open<FingerGuessLayer>(this); }
Node* GameLayer::ShowKunLunShanRoomLayer() { return Open<KunLunRoomLayer>(this); }
Node* GameLayer::ShowQunXianZBRewardLayerLua() { return Open<QunXianZBRewardLayer>(this); }
// The little helper is the HelpLayer window.
Node* GameLayer::ShowLittleHelperLayerFunc() { return Open<HelpLayer>(this); }
Node* GameLayer::ShowLoginNotifyLayerFunc() { return Open<LoginNotifyLayer>(this); }
Node* GameLayer::ShowRegisterRealNameLayer() { return Open<RegisterRealNameLayer>(this); }

// ---- Getters and removers for scripts: by the tag alone, since the window may be a script's own

Node* GameLayer::GetGameMap() const { return childByTag(GameMap::kPlace.tag); }
Node* GameLayer::GetMainMenuLayer() const { return childByTag(GameMenu::kPlace.tag); }
Node* GameLayer::GetMiniChatLayer() const { return childByTag(ChatMiniShowLayer::kPlace.tag); }
Node* GameLayer::GetTaskTrackLayer() const { return childByTag(TaskTrackLayer::kPlace.tag); }
Node* GameLayer::GetBattleLayer() const { return childByTag(BattleLayer::kPlace.tag); }
Node* GameLayer::GetHeroMainLayer() const { return childByTag(HeroLayer::kPlace.tag); }
Node* GameLayer::GetPetMainLayer() const { return childByTag(PetLayer::kPlace.tag); }
Node* GameLayer::GetDuanZaoLayer() const { return childByTag(DuanZaoLayer::kPlace.tag); }
Node* GameLayer::GetTeamLayer() const { return childByTag(TeamLayer::kPlace.tag); }
Node* GameLayer::GetSocialMainLayer() const { return childByTag(SocialMainLayer::kPlace.tag); }
// The arena's window, CompeteMainLayer, stands behind this name.
Node* GameLayer::GetChallengeMainLayer() const { return childByTag(CompeteMainLayer::kPlace.tag); }
Node* GameLayer::GetBangPaiLayer() const { return childByTag(BangPaiLayer::kPlace.tag); }
Node* GameLayer::GetSysSetLayer() const { return childByTag(SysSetLayer::kPlace.tag); }
Node* GameLayer::GetMarketMainLayer() const { return childByTag(MarketLayer::kPlace.tag); }
Node* GameLayer::GetLevelUpNotifyLayer() const { return childByTag(LevelUpDialog::kPlace.tag); }
Node* GameLayer::GetConvoyLayer() const { return childByTag(ConvoyLayer::kPlace.tag); }
Node* GameLayer::GetCopySweepLayer() const { return childByTag(CopySweepLayer::kPlace.tag); }
Node* GameLayer::GetWelfareKaiFuLayer() const { return childByTag(WelFareKaiFuLayer::kPlace.tag); }
// Finds the StarAwardDialog, whatever the name says of a battle boss.
Node* GameLayer::GetBattleBossStarLayer() const { return childByTag(StarAwardDialog::kPlace.tag); }
Node* GameLayer::GetXiuXianLayer() const { return childByTag(XiuXianLayer::kPlace.tag); }
Node* GameLayer::GetBagLayer() const { return childByTag(BagLayer::kPlace.tag); }
Node* GameLayer::GetFactionGuardLayer() const { return childByTag(FactionGuardLayer::kPlace.tag); }
Node* GameLayer::GetPetStanceMainLayer() const { return childByTag(PetStanceLayer::kPlace.tag); }
Node* GameLayer::GetSingleImmortalLayer() const { return childByTag(SingleImmortalLayer::kPlace.tag); }
// IsExistExtraLayer relies on this getter too, so a change here also changes when extra windows
// are reported.
Node* GameLayer::GetMarriageMenu() const { return childByTag(MarriageMenu::kPlace.tag); }
Node* GameLayer::GetExchangeMainLayer() const { return childByTag(ExchangeLayer::kPlace.tag); }
// Looks at DialogOKCancel's own place, the one that RemoveIndependDialog clears.
Node* GameLayer::GetIndependDialog() const { return childByTag(DialogOKCancel::kPlace.tag); }
// The same lookup as GetMainMenuLayer. Several getters from here on repeat an earlier one under a
// second name, so a window that moves to another place needs no edit here, while a change of its
// class needs one in each twin.
Node* GameLayer::GetMainMenuLayerFunc() const { return childByTag(GameMenu::kPlace.tag); }
Node* GameLayer::GetDuanZaoLayerFunc() const { return childByTag(DuanZaoLayer::kPlace.tag); }
Node* GameLayer::GetSocialMainLayerFunc() const { return childByTag(SocialMainLayer::kPlace.tag); }
// ShowPlayerInfoLayer uses this to decide whether to build a window.
Node* GameLayer::GetPlayerInfoLayer() const { return childByTag(HeroInfoLayer::kPlace.tag); }
Node* GameLayer::GetDailyTaskLayerFunc() const { return childByTag(DailyTaskLayer::kPlace.tag); }
// showVipLayerFunc takes null from here as its leave to call the script.
Node* GameLayer::GetVipLayerFunc() const { return childByTag(VipLayer::kPlace.tag); }
// Serves as the test for an open window in ShowZhiZunLayerFunc and setPayViewZOrder, and gives the
// former its result.
Node* GameLayer::GetZhiZunLayerFunc() const { return childByTag(ZhiZunLayer::kPlace.tag); }
Node* GameLayer::GetWelFareKaiFuLayerFunc() const { return childByTag(WelFareKaiFuLayer::kPlace.tag); }
Node* GameLayer::GetSerchPlayerPageFunc() const { return childByTag(SerchPlayerPage::kPlace.tag); }
Node* GameLayer::GetSocialSystemLayerFunc() const { return childByTag(SocialSystemPage::kPlace.tag); }
Node* GameLayer::GetBagLayerLua() const { return childByTag(BagLayer::kPlace.tag); }
Node* GameLayer::GetWindsInfoDialogFunc() const { return childByTag(WindsInfoDialog::kPlace.tag); }
Node* GameLayer::getQunXianZBPetLayerFunc() const { return childByTag(QunXianZBPetLayer::kPlace.tag); }

// Goes by the tag, like the getters, and so takes away whatever stands in the place, be it C++'s
// or a script's. A pointer got earlier from a getter should not be used after a removal, since the
// parent may have been its last owner.
void GameLayer::RemoveNPCChatDialog() { removeChildByTag(NPCChatBaseDialog::kPlace.tag); }
void GameLayer::RemoveIndependDialog() { removeChildByTag(DialogOKCancel::kPlace.tag); }
// A fishing basket has one of two places, the player's own here and another's in the next method,
// so removing one leaves the other open.
void GameLayer::RemoveFishingSelfBasket() { removeChildByTag(FishSelfBasketLayer::kPlace.tag); }
void GameLayer::RemoveFishingOtherBasket() { removeChildByTag(FishOtherBasketLayer::kPlace.tag); }
void GameLayer::RemoveItemSkillRecvNotify() { removeChildByTag(ItemOrSkillRecvDialog::kPlace.tag); }
void GameLayer::RemoveBattleLayer() { removeChildByTag(BattleLayer::kPlace.tag); }
void GameLayer::RemovePlotChatLayer() { removeChildByTag(PlotChatLayer::kPlace.tag); }
void GameLayer::RemoveCopyMainLayer() { removeChildByTag(CopyLayer::kPlace.tag); }
void GameLayer::RemoveSocialMainLayer() { removeChildByTag(SocialMainLayer::kPlace.tag); }
// The twin of RemoveSocialMainLayer, with the same tag.
void GameLayer::RemoveSocialMainLayerFunc() { removeChildByTag(SocialMainLayer::kPlace.tag); }
void GameLayer::RemovePlayerinfoLayer() { removeChildByTag(HeroInfoLayer::kPlace.tag); }
void GameLayer::RemoveInputMsgDialog() { removeChildByTag(InputMsgDialog::kPlace.tag); }
void GameLayer::RemoveDailyTaskLayer() { removeChildByTag(DailyTaskLayer::kPlace.tag); }
void GameLayer::RemoveCanImproveLayer() { removeChildByTag(ImproveDialog::kPlace.tag); }
void GameLayer::RemoveLevelUpNotifyLayer() { removeChildByTag(LevelUpDialog::kPlace.tag); }
void GameLayer::RemovewelfareOnLineAwardLayer() { removeChildByTag(welfareOnLineAwardLayer::kPlace.tag); }
void GameLayer::RemovePlantOprLayer() { removeChildByTag(PlantOprLayer::kPlace.tag); }
// Clears the tag kNoticeTag of YouKeSMBDControl and not DialogOKCancel's own place. For a dialog
// in that place, RemoveIndependDialog is the one to call.
void GameLayer::RemoveDialogOKCancel() { removeChildByTag(YouKeSMBDControl::kNoticeTag); }
void GameLayer::RemoveRegisterRealNameLayer() { removeChildByTag(RegisterRealNameLayer::kPlace.tag); }
