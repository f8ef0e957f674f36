/*
 * Builds a window of three tabs, the first two on one page class and the last on another, and adds
 * a rules button beside the close button. Each page shown is first prepared with its tab index and
 * the series, then the server is asked for the same pair. The series is read only at that moment,
 * so setting it later leaves the open page as it is.
 */
#include "gameUI/activity/contest/WeiWoDuXianLayer.h"
#include "control/kit/Help.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "gameUI/activity/contest/WWDXBetDialog.h"
#include "gameUI/activity/contest/WWDXFinalPage.h"
#include "gameUI/activity/contest/WWDXSemiFinalPage.h"
#include "net/social/Rank.h"

using namespace engine;

static constexpr int kTextTitle = 23618, kTextFirstHalf = 23862, kTextSecondHalf = 23863, kTextFinal = 23864;
static constexpr int kTextRulesTitle = 20819, kTextRules = 27877, kTextRulesButton = 27878;
static constexpr int kClose = 834;

WeiWoDuXianLayer* WeiWoDuXianLayer::create() { return Create<WeiWoDuXianLayer>(); }

bool WeiWoDuXianLayer::init() {
	static const Tab kTabs[] = {
		Tab{kTextFirstHalf, PageOf<WWDXSemiFinalPage>}.Under(-5),
		Tab{kTextSecondHalf, PageOf<WWDXSemiFinalPage>}.Under(-6),
		Tab{kTextFinal, PageOf<WWDXFinalPage>}.Under(-7),
	};
	TabLook look;
	look.rootTag = -2;
	look.barTag = -3;
	look.pageZ = 10;
	look.repeats = true;
	look.closeTag = kClose;
	if (!InitTabs(kTextTitle, kTabs, look)) return false;

	// The close button exists only once InitTabs has succeeded. It gives the rules button both its
	// menu and its position, 80 less in x and 50 less in y. If its parent is no Menu, the window
	// opens without rules.
	const MenuItem* close = Item(kClose);
	auto* frameMenu = dynamic_cast<Menu*>(close->parent());
	if (MenuItem* rules = frameMenu ? AddButton(frameMenu, "touchLayerMenu", kRules, "uis_btn_ysmall_sel.qelp", close->position() - Point{80, 50}, 100) : nullptr) {
		rules->setCallback({this, &WeiWoDuXianLayer::OpenRules});
		AddCaption(rules, Str(kTextRulesButton));
	}
	SelPageByIndex(0);
	return true;
}

WWDXBetDialog* WeiWoDuXianLayer::GetBetDialog() const { return childByTag<WWDXBetDialog>(WWDXBetDialog::kTag); }

void WeiWoDuXianLayer::PageShown(int page) {
	OpenPage<BracketPage>()->Prepare(page, m_series);
	MsgDealMgr::QueryWWDXFinalInfo(page, m_series);
}

void WeiWoDuXianLayer::OpenRules() { ShowRules(this, kTextRulesTitle, kTextRules); }
