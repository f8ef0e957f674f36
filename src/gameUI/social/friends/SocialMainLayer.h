#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

class MarriagePage;

// Mails, contacts, friends, master and apprentices, marriage. A page is one ahead of the window's priority.
class SocialMainLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{47, 10};
	enum Page {
		kMailPage,
		kContactsPage,
		kFriendsPage,
		kMasterPage,
		kMarriagePage,
		kPages
	};
	enum List {
		kFriends = 11,
		kMasters,
		kCouples,
		kBlackList,
		kMails
	};

	static SocialMainLayer* create(); // tolua_export
	bool init() override;

	void UpdateSocialList(int list); // shows it anew // tolua_export
	MarriagePage* GetMarriagePage() const;
	void SetFirstEnter(bool isFirst) { m_isFirstEnter = isFirst; } // without new mails it turns to the contacts by itself
	void SetIsFightMode(bool on); // over a battle it has only the contacts // tolua_export
	void SetPriority(int priority) { setPriority(priority); } // tolua_export

	static bool HasNews(); // mails, lines or awards
	// The red dots of the tabs, the main menu and the chat strip, as the store has it. The window needn't be open.
	static void UpdateUnreadMsgState();

private:
	bool MayOpen(int page) override;
	void ShowPage(int page) override;
	void PageShown(int page) override;
	void CloseWindow() override;
	void ShowMails();

	bool m_isFirstEnter = false, m_isFightMode = false;
}; // tolua_export
