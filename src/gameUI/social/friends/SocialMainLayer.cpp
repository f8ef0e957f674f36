/*
 * Holds the social pages as tabs and passes on to them what the server has told. ShowPage turns
 * each request to the contacts during a battle, MayOpen can refuse a page, and PageShown asks for
 * mails or sets up the page that is open. UpdateSocialList brings the open page up to date and
 * then the red dots, which are worked out from the store and so don't depend on an open window.
 */
#include "gameUI/social/friends/SocialMainLayer.h"
#include "control/kit/Gates.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/marriage/MarriagePage.h"
#include "gameUI/social/master/ShituPage.h"
#include "gameUI/social/rank/RankListPage.h"
#include "net/social/Friends.h"
#include "net/social/Mail.h"

namespace {

enum {
	kTextNoMasterHere = 20830,
	kTextNoMarriageHere = 20831,
	kTextTitle = 23607,
	kTextMails = 23823,
	kTextContacts,
	kTextFriends,
	kTextMaster,
	kTextMarriage
};
constexpr Gate kMarriageGate{22648};
constexpr int kMarriageShownFrom = 30; // level
constexpr int kBattleZ = 9003, kBattlePriority = -153; // over it

}

SocialMainLayer* SocialMainLayer::create() { return engine::Create<SocialMainLayer>(); }

bool SocialMainLayer::init() {
	// The order must follow the Page enum, whose values serve as indices of the tabs. Contacts and
	// friends share one class and differ by tag, and PageShown tells the page which list to show.
	static const Tab kTabs[] = {
		Tab{kTextMails, PageOf<EmailPage>}.Under(EmailPage::kTag),
		Tab{kTextContacts, PageOf<FriendChatPage>}.Under(FriendChatPage::kTag),
		Tab{kTextFriends, PageOf<FriendChatPage>}.Under(FriendChatPage::kFriendsTag),
		Tab{kTextMaster, PageOf<ShituPage>, kMasterGate}.Under(ShituPage::kTag),
		Tab{kTextMarriage, PageOf<MarriagePage>, kMarriageGate, [] { return MyHero().level >= kMarriageShownFrom; }}.Under(MarriagePage::kTag),
	};
	TabLook look;
	look.rootTag = 200;
	look.barTag = 300;
	look.pageAhead = 1;
	look.frameAhead = 2;
	look.gatesCalls = false;
	if (!InitTabs(kTextTitle, kTabs, look)) return false;
	MsgDealMgr::QueryFriendList();
	ShowPage(kMailPage);
	return true;
}

void SocialMainLayer::CloseWindow() {
	// The hero window is a window of its own and would otherwise stay open.
	RemoveWindow<HeroInfoLayer>();
	TabWindow::CloseWindow();
}

// ---- Pages

void SocialMainLayer::ShowPage(int page) { TabWindow::ShowPage(m_isFightMode ? kContactsPage : page); }

bool SocialMainLayer::MayOpen(int page) {
	if (!TabWindow::MayOpen(page)) return false;
	if (IsCrossServer() && (page == kMasterPage || page == kMarriagePage)) {
		Tip(page == kMasterPage ? kTextNoMasterHere : kTextNoMarriageHere);
		return false;
	}
	// A page that may open ends the first visit, and from then on ShowMails no longer turns to the
	// contacts by itself.
	m_isFirstEnter = false;
	return true;
}

void SocialMainLayer::PageShown(int page) {
	if (page == kMailPage) AskForMails();
	if (auto* masters = OpenPage<ShituPage>()) masters->UpdateLayerInfo();
	if (auto* chat = OpenPage<FriendChatPage>()) {
		// The page is told the mode on each opening, since SetIsFightMode reaches only a page that
		// is open at that moment.
		chat->SetIsOnFightMode(m_isFightMode);
		chat->ShowList(page == kFriendsPage ? FriendChatPage::kFriends : FriendChatPage::kContacts);
	}
}

void SocialMainLayer::SetIsFightMode(bool on) {
	m_isFightMode = on;
	setZ(on ? kBattleZ : kPlace.z);
	// init leaves the priority of its look untouched, so a default TabLook gives back the value
	// the window started with.
	setPriority(on ? kBattlePriority : TabLook().priority);
	// Leaving the mode doesn't turn back to the former page; the contacts stay open.
	if (on) ShowPage(kContactsPage);
	if (auto* chat = OpenPage<FriendChatPage>()) chat->SetIsOnFightMode(on);
}

MarriagePage* SocialMainLayer::GetMarriagePage() const { return OpenPage<MarriagePage>(); }

// ---- What the server tells

void SocialMainLayer::UpdateSocialList(int list) {
	switch (list) {
	case kFriends:
		if (auto* page = OpenPage<FriendChatPage>()) page->LoadFriendsData();
		break;
	case kMasters:
		if (auto* page = OpenPage<ShituPage>()) page->UpdateLayerInfo();
		break;
	case kCouples:
	case kBlackList: // only scripts put such a page here
		// The tag is counted on from the mail page's by the index of the selected tab, so with tab
		// 2 it is EmailPage::kTag + 2.
		if (auto* page = childByTag<RankListPage>(EmailPage::kTag + GetSelectedPage())) page->reLoadSocialList(list == kCouples ? Social().m_coupleData : Social().m_blackList);
		break;
	case kMails:
		ShowMails();
		break;
	}
	// Reached for every value of list, even one without a case, so the dots are always worked out
	// anew.
	UpdateUnreadMsgState();
}

void SocialMainLayer::ShowMails() {
	CSocial& social = Social();
	// Has to come before the test for new mails below, which reads the same store.
	social.ReadMailOnce(MyHero().id);
	auto* page = OpenPage<EmailPage>();
	// On a first visit the mails stay in front only if their page is open and there are new ones:
	// with two it reloads them, with none it turns to the contacts. On later visits it just
	// reloads the page, if that is open.
	if (m_isFirstEnter && (!page || social.m_nrMailData.empty())) {
		if (GetSelectedPage() != kContactsPage) ShowPage(kContactsPage);
	} else if (page) {
		page->ReLoadData();
	}
}

bool SocialMainLayer::HasNews() {
	const CSocial& social = Social();
	return !social.m_nrMailData.empty() || social.IsUnReadMsg() > 0 || social.IsShituAward() > 0;
}

// The window, the main menu and the strip are looked up one by one, and one that isn't open is
// passed over. The three tab conditions are the same that HasNews joins, so the menu and the strip
// have a dot exactly when at least one tab has a reason for one.
void SocialMainLayer::UpdateUnreadMsgState() {
	const CSocial& social = Social();
	if (const auto* window = FindWindow<SocialMainLayer>()) {
		window->TabBar()->addRedotByIdx(kMailPage, !social.m_nrMailData.empty());
		window->TabBar()->addRedotByIdx(kContactsPage, social.IsUnReadMsg() > 0);
		window->TabBar()->addRedotByIdx(kMasterPage, social.IsShituAward() > 0);
	}
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->addEffectToMenuItem(MenuButton::kSocial, HasNews(), MenuButton::kDot);
	if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->AddRedPointToSheJiao(HasNews());
}
