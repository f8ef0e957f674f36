#pragma once
#include "control/LayerEx.h"
#include "data/records/Account.h"
#include "shell/LoginRetry.h"

class DialogOKCancel;
class LoginNotifyLayer;
class LoginSelectServerLayer;
class qov_Stream;

// The login console: everything that the player sees before the game. It holds one screen at a time, speaks with the account
// server and leads into a game server, through that one's queue if there is one.
class LoginMainLayer : public LayerEx {
public:
	static constexpr int kTag = 1; // in the game scene
	static constexpr int kRealNameTag = 361, kPhoneTag = 362; // pages that a new account has to pass
	static constexpr int kGuestRealNameTag = 1002; // and a guest, in some editions

	static LoginMainLayer* create();
	static LoginMainLayer* Current(); // null in the game
	~LoginMainLayer() override;
	bool init() override;

	// ---- Screens
	enum State {
		kStart,
		kInput,
		kRegister,
		kServers = 8,
		kCreateHero
	};
	void SetCurrentLayer(int state);
	void CloseCurrentLayer(); // back to the one before
	template <class T> T* Screen() const { return childByTag<T>(kScreenTag); } // null while it is another one
	LoginSelectServerLayer* getLoginSelectServerLayer() const;
	// A page above the screen that the player has to fill in; null when it can't be shown.
	template <class Page> Page* Require(int type, int tag) {
		Page* page = Page::create();
		if (!page) return nullptr;
		page->setType(type);
		page->setPriority(-150);
		removeChildByTag(tag);
		addChild(page, 105, tag);
		return page;
	}

	// ---- Requests. Nobody's answer is awaited for ever: the login is sent again, five times in all.
	void ConnectACLoginIfNeeded(bool force); // to the account server
	void LogIn(const std::string& account, const std::string& password); // with an account of the game's own
	void Register(const RegisterData& account); // a new one
	void StartACLogin(const std::string& account, const std::string& password, int channel); // an SDK's too
	void StartGameLogin(const ServerInfo& server);
	bool EnterServer(const ServerInfo& server); // the same, unless it is closed: then the player reads why
	void LoginAgain(); // the player wants it: the connection was lost, or all tries have failed
	void ReturnToAccount(); // from another server: the account server knows nobody on a new connection
	void ForgetLogin(); // the kept one: the player is about to be somebody else
	void OnReLoginUpdate();
	void OnLoginConnectFail();

	// ---- Replies
	void DealMsgAcLogining(qov_Stream& body);
	void DealMsgAcLoginReg(qov_Stream& body);
	void DealMsgAcLoginFast(qov_Stream& body);
	void DealMsgServerHeroes(qov_Stream& body);
	void DealMsgLineUp(qov_Stream& body);
	void DealMsgAccountData(const AccountData& account); // the game login has succeeded
	void DealMsgGameLoginRefused(); // or the start with the hero
	void DealMsgCreateHeroRefused();
	void DealMsgCheckHeroName(qov_Stream& body);
	void DealMsgCheckAcc(qov_Stream& body);
	void DealMsgZHMMYanZM(); // a code to recover the password was sent

	void onLoginNotifyCallBack(LoginNotifyLayer* notice, int button, int extra);
	bool keyBackClicked() override;

private:
	static constexpr int kScreenTag = 111;
	void AddCrane();
	void AddVersion();
	void AddHint();
	void AddContactButton();
	void Await(int message, float seconds, const std::string& ip, int port, const std::string& frame);
	void RequirePhone();
	void DealLoginInfo(qov_Stream& body);
	bool AsksAboutDeletion();
	DialogOKCancel* AskBeforeExit(const std::string& text);
	void ShowServer();
	void onClickContactBtn();
	void exitGame();

	int m_curState = kStart;
	int m_awaited = 0; // the message id of the login that LoginAgain repeats; 0: none
	LoginRetry m_retry;
	ServerInfo m_selServer; // offered on the start screen
	engine::RefPtr<engine::Node> m_logo, m_hint;
};
