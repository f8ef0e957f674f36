/*
 * Runs the team window, whose three tabs put their pages under one shared tag. MayOpen decides
 * whether a page may be shown, and UpdateNowLayer hands the store's current data to the page that
 * is open.
 */
#include "gameUI/social/team/TeamLayer.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/social/team/MyTeamPage.h"
#include "gameUI/social/team/QuickTeamPage.h"
#include "gameUI/social/team/TeamFormationPage.h"
#include "net/social/Manor.h"

namespace {

enum {
	kTextTeamFull = 19800,
	kTextTitle = 23613,
	kTextMembers = 23850,
	kTextFormation,
	kTextFinder,
	kTextNoFinderHere = 25038
};

}

TeamLayer* TeamLayer::create() { return engine::Create<TeamLayer>(); }

bool TeamLayer::init() {
	// The order must match the Page enum, because MayOpen compares page numbers with it.
	static const Tab kTabs[] = {
		Tab{kTextMembers, PageOf<MyTeamPage>}.Under(kPageTag),
		Tab{kTextFormation, PageOf<TeamFormationPage>}.Under(kPageTag),
		Tab{kTextFinder, PageOf<QuickTeamPage>}.Under(kPageTag),
	};
	TabLook look;
	look.rootTag = 0;
	look.barTag = 333;
	look.gatesCalls = false;
	if (!InitTabs(kTextTitle, kTabs, look)) return false;
	ShowPage(kMembersPage);
	return true;
}

// Each refusal shows a tip. In the manor scene a player without a team can't change pages and is
// sent back to the members.
bool TeamLayer::MayOpen(int page) {
	const CHero& heroes = Heroes();
	if (page == kFormationPage && !heroes.IsTeam()) {
		Tip(kTextNotInTeam);
	} else if (page == kFinderPage && heroes.TeamFull()) {
		Tip(kTextTeamFull);
	} else if (page != GetSelectedPage() && heroes.myHero.sid == kManorScene && !heroes.myHero.IsTeam()) {
		Tip(kTextNoFinderHere);
		ShowPage(kMembersPage);
	} else {
		return true;
	}
	return false;
}

void TeamLayer::ShowFinder(int target) {
	// The index counts from the far end: 3 - 1 - 2 = 0 for the finder. If the finder isn't open
	// afterwards, the target is dropped.
	RadioCallBack(kPages - 1 - kFinderPage);
	if (auto* finder = OpenPage<QuickTeamPage>()) finder->RadioCallBack(target);
}

void TeamLayer::UpdateNowLayer() {
	CHero& heroes = Heroes();
	if (auto* members = OpenPage<MyTeamPage>()) members->UpdateLayer();
	if (auto* finder = OpenPage<QuickTeamPage>()) finder->LoadTeamList(heroes.publishedTeams);
	// Without a team the formation has nothing to show, so the whole window closes. This stands
	// last because the window may be gone after it.
	if (auto* formation = OpenPage<TeamFormationPage>()) heroes.IsTeam() ? formation->LoadTeamList(heroes.formation) : removeFromParent();
}

std::string TeamLayer::GetTitleNameByIdx(int page, int selected) {
	static constexpr const char* kNames[kPages] = {"wodeduiwuFont", "duiwuzhenrong", "bianjiezuduiFont"};
	// One bad argument resets both, so page 7 with selected 1 gives "wodeduiwuFont_nor.qelp".
	if (page < 0 || page >= kPages || selected < 0 || selected > 1) page = selected = 0;
	return std::string(kNames[page]) + (selected ? "_sel.qelp" : "_nor.qelp");
}
