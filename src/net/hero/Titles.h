#pragma once

// What may stand over the hero's head.
namespace HeroTitle {
enum {
	kGuild = 0,
	kMaster = 1,
	kMarriage = 2,
	kJingJie = 3,
	kJieYi = 4,
};
}

namespace MsgDealMgr { // tolua_export
// The type is a HeroTitle. Switching one on hides the others.
void DealHeroTitleShow(int type, int isShow); // tolua_export
} // tolua_export

void ShowMyTitles(); // over the hero's head, after one of them has changed
