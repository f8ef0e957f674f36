#pragma once
#include "engine/Layer.h"
#include "shell/LoginRetry.h"
#include "shell/link/NetMsgMgr.h"
#include "shell/link/ServerLink.h"
#include <deque>
#include <functional>
#include <string>
#include <utility>
#include <vector>

class GameLayer;
class LoginMainLayer;
class NotifyLineUpDialog;
class ResourceLoadLayer;
struct AccountData;
namespace engine {
class Texture;
}

// A battle that began while another was on screen.
struct WaitingBattle {
	WaitingBattle(qov_NetMsg start) : messages{std::move(start)} {}
	std::vector<qov_NetMsg> messages; // its start, and behind it all that the server has told of it since
};

// What the scene knows of the game that a hero plays. A logout begins it anew.
struct GameInPlay {
	bool m_isInGame = false; // the hero has entered; until then only the messages of the login pass
	bool m_isComingBack = false; // the login is repeated: his steps would count on neither side until the server has let him in
	bool m_wasRefused = false; // the last repeated login
	bool m_isPaying = false; // a purchase runs
	bool m_isDelayChangeScene = false; // a scene change came during a battle
	std::deque<WaitingBattle> m_fightMsgs; // they follow one by one
	bool m_enterAniFlag = false; // a scene change plays the light and the banner
	bool m_isShared = false; // the player has shared the game
	std::vector<engine::RefPtr<engine::Texture>> m_battlePictures; // of the last battle: the next one begins with them

protected:
	bool m_isCrossServerLogin = false;
	int m_payMoney = 0; // for which the player chooses a service
};

// The one scene of the game after the first one. The login console, the in-game layer, the loading screen, tips and dialogs
// hang on it. It keeps the connection to the server and hands every message to the scripts and then to its handler (net/Replies.h).
class GameScene : public engine::Scene, public GameInPlay { // tolua_export
public:
	static GameScene* sharedGameScene(); // tolua_export // made on first use
	static GameScene* Current(); // null before that and after the end
	// For what is reported from outside, whenever it likes: now, or as soon as there is a scene. Making it for the report would read
	// the tables and texts before the first scene has brought them up to date.
	static void Tell(std::function<void(GameScene& scene)> report);
	static void FreeInstance();
	~GameScene() override; // what it has loaded goes with it

	bool init() override;

	// ---- Children
	GameLayer* GetGameLayer() const; // null until the hero has entered the game // tolua_export
	void ShowGameLayer(); // behind the loading screen
	LoginMainLayer* GetLoginConsole() const; // null while playing
	LoginMainLayer* ShowLoginConsole();
	void RemoveLoginConsole();
	ResourceLoadLayer* GetLoadingLayer() const; // tolua_export
	void ShowLoadingLayer();
	void RemoveLoadingLayer();

	// ---- Messages
	void DispatchNetMsg(const qov_NetMsg& message);
	bool HoldsMessages() const; // they wait: for a purchase, for the end of a battle, for a map that loads
	bool IsDelayChangeScene() const { return m_isDelayChangeScene; } // tolua_export
	void SetDelayChangeScene(bool delayed) { m_isDelayChangeScene = delayed; } // tolua_export
	// Whether the next battle start replaces the battle on screen, as after a repeated login (BattleLayer::AwaitRestart).
	bool IsReCreateBattle() const; // tolua_export
	void SetRecreateBattle(bool again); // tolua_export

	// ---- Connection. One that is lost or can't be made is tried again; at last a dialog asks the player.
	void ReconnectServer(const std::string& ip, int port, bool forGameLogin = false);
	void StopCurConnect();
	bool IsConnected() const { return m_link.GetState() == ServerLink::kConnected; }
	bool IsConnectedTo(const std::string& ip, int port) const { return m_link.LeadsTo(ip, port); } // or about to be
	void ReStartGameLogin(bool crossServer); // to the last server, or to the one that a cross-server order named
	void OnReStartCallBack(engine::Node* dialog);
	void OnReLoginUpdate(); // one more try with the saved login
	bool IsQuietLogin() const; // the player isn't to notice it
	void DealMsgAccountData(const AccountData& account); // the login has succeeded while playing
	// On the way to the login screen. Whatever belongs to a hero hangs on this scene or stands in the stores: all of it goes.
	void LeaveAccount();
	void GoBackToLogin(); // leaves it, and shows the login screen
	void DealLoginAnswered(); // whatever the answer is: nobody tries again, nor asks the player to

	void StartHeartbeat();
	float m_heartSilence = 0; // seconds without an answer to the heartbeat

	int getGameState() const; // 0 idle, 1 the game login is sent, 2 the connection is lost // tolua_export
	int getNetState() const { return m_link.GetState(); } // tolua_export
	int getUserCid() const { return 0; } // tolua_export

	// ---- Dialogs
	void ShowExitDialog();
	void HideExitDialog();
	void ShowDisconnectDialog(const std::string& text = ""); // without a text, the usual one
	void HideDisconnectDialog();
	bool AsksToReconnect() const; // that dialog is open
	NotifyLineUpDialog* ShowLineUpDialog(); // the place in a full server's queue
	void HideLineUpDialog();

	// ---- Battles, escorts and trades
	bool IsInBattle() const; // one is on screen, or waits
	void CheckNextFight(); // a battle has ended, and the map is played again
	void ShowWhatWaited(); // for that: the next battle, and behind the last one its news. Nothing while one is on screen.
	void DelayUpdatePet(); // refreshes whatever shows pets
	void UpdatePetsSoon(); // the same a moment after the last of several changes
	// The way of an escort to its mine (gameUI/activity/escort/MineEscort.cpp).
	void ConvoyMineToNextStep();
	void OnConvoyMineCallBack(engine::Node* dialog, int button, int notice);
	void ConvoyMineOverCallBack(engine::Node* dialog);

	void AcceptUserTrade(engine::Node* dialog);
	void NotAcceptUserTrade(engine::Node* dialog);

	// ---- Real money (GameSceneRecharge.cpp). Amounts are its whole units; only the stores of some editions ask for the product.
	void ChongZhi(engine::Node* sender = nullptr); // opens the recharge page, or says why it can't // tolua_export
	void IosOfficialPayPage_onTouchMenu(int money, const std::string& productId); // where every page buys // tolua_export
	void GetMoneyNum(int money, const std::string& productId); // tolua_export
	void payCallback(int service); // the row of PayTypeShowLayer
	void AskToGoHome(); // where players of several servers meet, nobody can pay

	// ---- Services
	std::string GetSysTimeStr() const; // the server's clock as "09:05" // tolua_export
	std::string getProduceName(int price) const; // the store's gift for that price; "" // tolua_export
	void StartRemoveUnsedTexTimer(); // 3 s later, textures that nobody uses are dropped; asked again, the wait begins anew // tolua_export
	void PlayEntergameAni(bool isArmy); // light and a banner over the map; the in-game layer stays hidden until it has loaded
	void uploadVoiceData(); // what was said, as the chat's next line

	// For scripts; native code asks qov_Download.
	int GetClientADCode() const; // tolua_export
	bool IsKoreaSDK() const; // tolua_export
	bool IsTaiWanSDK() const; // tolua_export
	bool IsBrelmOfficial() const; // tolua_export
	bool IsCeldraSDK() const; // tolua_export
	bool IsDrovaneSDK() const; // tolua_export
	bool IsSDKLogin() const; // tolua_export

private:
	void Begin();
	void OnNetworkUpdate(float dt);
	void CheckNetworkFail(float dt);
	void DelayTimeUpdate();
	void OnSysTimeUpdate();
	void OnDialogBtnOK(engine::Node* dialog);
	void OnDialogDisConnBtnOK(engine::Node* dialog);
	void EnterGameCallBack();
	void DelayEnterFight();
	void OnRemoveUnusedTexUpdate();
	void CloseLoginDialogs(); // what they offer goes with the login that they were made for

	ServerLink m_link;
	bool m_isLoginSent = false;
	float m_sinceCheck = 0; // of the connection
	LoginRetry m_reLogin;
}; // tolua_export
