#include "boot/account/RegisterRealNameLayer.h"
#include "boot/login/LoginNotifyLayer.h"
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/pet/window/QunXianZBPetLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/friends/SocialSystemPage.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "gameUI/social/manor/PlantOprLayer.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "gameUI/social/team/TeamLayer.h"
#include "world/map/GameMap.h"
#include <algorithm>

static const int kLastScreenTag = 31; // up to here: the map, what belongs to it, and the battle

bool GameLayer::IsExistExtraLayer() const {
	if (GetMarriageMenu()) return false;
	return std::any_of(children().begin(), children().end(), [](const engine::Node* child) {
		return child->tag() > kLastScreenTag && child->tag() != BattleStatTips::kPlace.tag && dynamic_cast<const engine::Layer*>(child);
	});
}

void GameLayer::HandleChangGuan() { GoTo::DiceBoard(); }

// ---- Openers for scripts

engine::Node* GameLayer::ShowPlayerInfoLayer(const HeroData& player) {
	if (engine::Node* open = GetPlayerInfoLayer()) return open;
	HeroInfoLayer* window = HeroInfoLayer::CreateWithData(player);
	if (window) addChild(window, HeroInfoLayer::kPlace.z, HeroInfoLayer::kPlace.tag);
	return window;
}

// A script's own window may stand in the place already.
template <class T> static engine::Node* Open(GameLayer* layer) {
	engine::Node* open = layer->childByTag(T::kPlace.tag);
	return open ? open : OpenWindow<T>();
}

engine::Node* GameLayer::ShowMainMenuLayerFunc() { return Open<GameMenu>(this); }
engine::Node* GameLayer::ShowMiniChatLayer() { return Open<ChatMiniShowLayer>(this); }
engine::Node* GameLayer::GetGameMapFunc() { return Open<GameMap>(this); }
engine::Node* GameLayer::ShowTaskTrackLayer() { return Open<TaskTrackLayer>(this); }
engine::Node* GameLayer::ShowHeroMainLayer() { return Open<HeroLayer>(this); }
engine::Node* GameLayer::ShowPetMainLayer() { return Open<PetLayer>(this); }
engine::Node* GameLayer::showPetLayerFunc() { return Open<PetLayer>(this); }
engine::Node* GameLayer::showQunXianZBPetLayerFunc() { return Open<QunXianZBPetLayer>(this); }
engine::Node* GameLayer::ShowWindsInfoDialogFunc() { return Open<WindsInfoDialog>(this); }
engine::Node* GameLayer::ShowFirstWingsPopLayerFunc() { return Open<GetFirstWingsPopLayer>(this); }
engine::Node* GameLayer::ShowSocialMainLayerFunc() { return Open<SocialMainLayer>(this); }
engine::Node* GameLayer::ShowSerchPlayerPageFunc() { return Open<SerchPlayerPage>(this); }
engine::Node* GameLayer::ShowSocialSystemLayerFunc() { return Open<SocialSystemPage>(this); }
engine::Node* GameLayer::showTeamLayerFunc() { return Open<TeamLayer>(this); }
engine::Node* GameLayer::showRankListLayerFunc() { return Open<RankListLayer>(this); }
engine::Node* GameLayer::ShowBangPaiLayer() { return Open<BangPaiLayer>(this); }
engine::Node* GameLayer::ShowBangPaiLayerLua() { return Open<BangPaiLayer>(this); }
engine::Node* GameLayer::ShowPlantOprLayer() { return Open<PlantOprLayer>(this); }
engine::Node* GameLayer::ShowCopyMainLayer() { return Open<CopyLayer>(this); }
engine::Node* GameLayer::ShowCopySweepLayer() { return Open<CopySweepLayer>(this); }
engine::Node* GameLayer::ShowMarketMainLayerFunc() { return Open<MarketLayer>(this); }
engine::Node* GameLayer::ShowDiscountShopLayerLuaFunc() { return Open<DiscountShopLayer>(this); }
engine::Node* GameLayer::showZhiZunLayerFunc() { return Open<ZhiZunLayer>(this); }
engine::Node* GameLayer::ShowOffLineExpLayerLua() { return Open<OffLineExpLayer>(this); }
engine::Node* GameLayer::ShowPrivilegeCardLayerLua() { return Open<PrivilegeCardLayer>(this); }
engine::Node* GameLayer::showDailySignInLayerFunc() { return Open<DailySignInLayer>(this); }
engine::Node* GameLayer::ShowAnimaDonateLayerLua() { return Open<AnimaDonateLayer>(this); }
engine::Node* GameLayer::ShowXiuXianLayerLua() { return Open<XiuXianLayer>(this); }
engine::Node* GameLayer::ShowGuessFistLayerLua() { return Open<FingerGuessLayer>(this); }
engine::Node* GameLayer::ShowKunLunShanRoomLayer() { return Open<KunLunRoomLayer>(this); }
engine::Node* GameLayer::ShowQunXianZBRewardLayerLua() { return Open<QunXianZBRewardLayer>(this); }
engine::Node* GameLayer::ShowLittleHelperLayerFunc() { return Open<HelpLayer>(this); }
engine::Node* GameLayer::ShowLoginNotifyLayerFunc() { return Open<LoginNotifyLayer>(this); }
engine::Node* GameLayer::ShowRegisterRealNameLayer() { return Open<RegisterRealNameLayer>(this); }
