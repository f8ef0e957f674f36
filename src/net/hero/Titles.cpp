/*
 * Sees to it that at most one title stands over the hero's head, by asking the server to hide the
 * others, and redraws the titles from MyHero(). The flags aren't changed here.
 */
#include "net/hero/Titles.h"
#include "data/stores/CHero.h"
#include "engine/Log.h"
#include "net/hero/JingJie.h"
#include "net/social/Guild.h"
#include "net/social/Marriage.h"
#include "net/social/Masters.h"
#include "net/social/SwornBrothers.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

void DealHeroTitleShow(int type, int isShow) {
	LogInfo("MsgDealMgr::DealHeroTitleShow type,isShow--------->%d,%d", type, isShow);
	if (isShow == 0) return;
	const HeroData& me = MyHero();
	// The position in this array is the HeroTitle number, so both must keep one order. Switching
	// on 2 while 0 and 3 are shown sends two requests, for 0 and 3.
	const struct {
		bool isShown;
		void (*hide)();
	} titles[] = {
		{me.showFactionName != 0, [] { QueryIsShowBPName(0); }},
		{me.showMasterName != 0, [] { QueryHideMasterName(0); }},
		{me.showSpouseName != 0, [] { QueryMarriageInfo(MarriageOp::kShowName, 0); }},
		{me.showJingJie != 0, [] { QueryJingJieInfo(JingJieOp::kShowTitle, 0); }},
		{me.showJieYiName != 0, [] { QueryIsShowJieYiName(0); }},
	};
	for (int i = 0; i < int(std::size(titles)); ++i)
		if (i != type && titles[i].isShown) titles[i].hide();
}

}

void ShowMyTitles() {
	if (qov_hero* hero = GameMap::MyHeroNode()) hero->UpdateTitleShow(MyHero());
}
