/*
 * Lists the pages of the hero window and the panels of its gear page for the tour. The functions
 * open the window, select a page, let the game settle and return the node to look at; panels and
 * medals start from the state page, because the gear page is its child.
 */
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "gameUI/hero/Panels.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroMedalPage.h"
#include "tests/support/Tour.h"

using namespace engine;

// The page is a template argument, so each row can name a plain function that takes nothing but
// the game.
template <int Page> static Node* HeroPage(GameTest& game) {
	HeroLayer* window = OpenWindow<HeroLayer>();
	window->SelPageByIndex(Page);
	game.Settle();
	return window->OpenPage();
}

template <int Tag, int PanelTag = kPanelTag> static Node* Panel(GameTest& game) {
	// The ring's quality is set before the page opens, so that the ring's panel can be shown.
	DataMgr::GetInstance()->GetSocial().couple.ringQuality = 2;
	Node* page = HeroPage<HeroLayer::kState>(game)->childByTag(HeroEquipPage::kTag);
	game.Tap(page, Tag);
	game.Settle();
	return page->childByTag(PanelTag);
}

static Node* Medals(GameTest& game) {
	Node* page = HeroPage<HeroLayer::kState>(game);
	// The medals open over the state page and are found there by tag, so that page is kept from
	// before the call.
	FindWindow<HeroLayer>()->ShowHeroMedalPage();
	game.Settle();
	return page->childByTag(HeroMedalPage::kTag);
}

static const Tour kCharacter{
	{"HeroStatePage", HeroPage<HeroLayer::kState>},
	{"HeroEquipPage_ring", Panel<HeroEquipPage::kRing>},
	{"HeroEquipPage_set", Panel<HeroEquipPage::kSet, 450>},
	{"HeroEquipPage_core", Panel<HeroEquipPage::kSpiritCore>},
	{"HeroEquipPage_shape", Panel<HeroEquipPage::kShape>},
	{"HeroMedalPage", Medals},
	{"HeroSkillUpPage", HeroPage<HeroLayer::kSkills>},
	{"HeroYaoLing", HeroPage<HeroLayer::kSpiritCore>},
	TourRow{"HeroJingJie", HeroPage<HeroLayer::kRealm>}.Changes({503}, "the guild's name makes way for the title once"),
};
