/*
 * Runs the arena window with its three tabs. Choosing a tab only sends a request; UpdateArenaInfo
 * later builds or refreshes the page of whichever tab is selected by then, from the store. A
 * challenge passes from a card to ListCallBack, which checks the conditions and asks, and then to
 * CallChallenge, which sends the rival remembered in between.
 */
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "data/stores/CChallenge.h"
#include "gameUI/activity/arena/CompeteHeroList.h"
#include "gameUI/activity/arena/CompeteRankWarPage.h"
#include "gameUI/activity/arena/CompeteRecord.h"
#include "net/activity/Arena.h"
#include "shell/link/Messages.h"

using namespace engine;

constexpr int kTextArena = 23603, kTextRankWar = 23811, kTextRanking = 23812, kTextRecords = 23813;
constexpr int kTextChallenge = 13801, kTextCoolsDown = 13802, kTextNoChallenges = 13803;
constexpr int kPageZ = 5, kQuestionZ = 100;

CompeteMainLayer* CompeteMainLayer::create() { return Create<CompeteMainLayer>(); }

bool CompeteMainLayer::init() {
	static const Tab kTabs[] = {
		Tab{kTextRankWar, nullptr}.Under(kPageTag),
		Tab{kTextRanking, nullptr}.Under(kPageTag),
		Tab{kTextRecords, nullptr}.Under(kPageTag),
	};
	TabLook look;
	look.rootTag = 222;
	look.barTag = 333;
	look.repeats = true; // the list may have got lost
	if (!InitTabs(kTextArena, kTabs, look)) return false;
	ShowPage(kRankWar);
	// Set only after ShowPage, so that showing the first page finds it false and sends no request.
	// Later choices of that tab do ask.
	m_asksForRankWar = true;
	return true;
}

LayerEx* CompeteMainLayer::MakePage(int page) {
	// Indexed by the page number, so the order has to follow the Page enum. The range is checked
	// before the access.
	static constexpr int kRequests[] = {ArenaOp::kOpen, ArenaOp::kHeroes, ArenaOp::kRecords};
	if (page < kRankWar || page > kRecords || (page == kRankWar && !m_asksForRankWar)) return nullptr;
	MsgDealMgr::QueryArenaList(kRequests[page]);
	WaitFor(Msg::kArena);
	return nullptr;
}

template <class List> void CompeteMainLayer::ShowList() {
	List* page = Create<List>();
	// Loaded before it is put into the window, so the old page gives way to one that is already
	// filled.
	if (page) page->reLoadList();
	ReplaceChild(this, page, kPageZ, kPageTag);
}

void CompeteMainLayer::UpdateArenaInfo() {
	if (GetSelectedPage() == kRanking) return ShowList<CompeteHeroList>();
	if (GetSelectedPage() == kRecords) return ShowList<CompeteRecord>();
	if (GetSelectedPage() != kRankWar) return;
	// A rank war page that is already there stays and is only reloaded, while the two lists are
	// made anew for each update.
	if (!FindChild<CompeteRankWarPage>(this, kPageTag)) ReplaceChild(this, Create<CompeteRankWarPage>(), kPageZ, kPageTag);
	if (auto* page = FindChild<CompeteRankWarPage>(this, kPageTag)) page->LoadHeroList();
}

bool CompeteMainLayer::CanChalenge() {
	const CChallenge& store = ArenaStore();
	if (store.m_challengeCount > 0 && store.m_coolDown.IsOver()) return true;
	// When both reasons apply, the tip names the missing challenges, since waiting would not help
	// then.
	Tip(store.m_challengeCount < 1 ? kTextNoChallenges : kTextCoolsDown);
	return false;
}

void CompeteMainLayer::ListCallBack(const ArenaWarInfo& rival) {
	DialogOKCancel* question = CanChalenge() ? DialogOKCancel::create() : nullptr;
	if (!question) return;
	// The ids are copied because rival may refer to an element of the store's own list, as it does
	// from DrawRival, and the answer comes after this call has returned.
	m_rivalId = rival.roleId;
	m_rivalKind = rival.kind;
	question->SetText("", Str(kTextChallenge) + PlainText(rival.name) + "?");
	question->SetOKCallBack({this, &CompeteMainLayer::CallChallenge});
	ReplaceChild(this, question, kQuestionZ, DialogOKCancel::kPlace.tag);
}

void CompeteMainLayer::CallChallenge() { MsgDealMgr::QueryArenaChallenge(ArenaOp::kChallenge, m_rivalId, m_rivalKind, 0); }
