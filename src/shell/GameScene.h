#pragma once
#include "engine/Layer.h"
#include "shell/NetMsgMgr.h"
#include <deque>
#include <string>

class GameLayer;
class LoginMainLayer;

// The one scene of the game after the first one. The login console, the in-game layer, the loading screen, tips and dialogs
// hang on it. It keeps the connection to the server and hands every message to the scripts and then to its handler (net/Replies.h).
class GameScene : public engine::Scene { // tolua_export
public:
	static GameScene* sharedGameScene(); // made on first use
	static GameScene* Current(); // null before that and after the end
	static void FreeInstance();

	bool init() override;

	GameLayer* GetGameLayer() const; // null until the hero has entered the game
	LoginMainLayer* GetLoginConsole() const; // null while playing

	// ---- Messages
	void DispatchNetMsg(const qov_NetMsg& message);
	bool m_isInGame = false; // the hero has entered; until then only the messages of the login pass. Never cleared again.
	bool m_isPaying = false; // a purchase runs: messages wait
	bool m_isBackToLogin = false; // on the way to the login screen, where a lost connection needs no dialog
	bool m_isReCreateBattle = false; // the next battle start replaces the battle on screen
	bool m_isDelayChangeScene = false; // a scene change came during a battle: messages wait until the battle has ended
	float m_heartSilence = 0; // seconds without an answer to the heartbeat
	std::deque<qov_NetMsg> m_fightMsgs; // battle starts that came during a battle; CheckNextFight plays them

	// ---- Connection. Lost ones are tried again; at last a dialog asks the player.
	void ReconnectServer(const std::string& ip, int port); // to an account, queue or game server
	void StopCurConnect();
	void ReStartGameLogin(bool crossServer); // to the last server, or to the one that a cross-server order named
	void OnReStartCallBack(engine::Node* dialog);

	// ---- Dialogs
	void ShowExitDialog();
	void ShowDisconnectDialog(const std::string& text = ""); // without a text, the usual one

	// ---- Battles, escorts and trades
	void CheckNextFight(); // a battle has ended: everything that waited for it
	void DelayUpdatePet(engine::Node* sender); // refreshes whatever shows pets
	void ConvoyMineToNextStep();
	void OnConvoyMineCallBack(engine::Node* dialog, int kind, int button);
	void ConvoyMineOverCallBack(engine::Node* dialog);
	void AcceptUserTrade(engine::Node* dialog);
	void NotAcceptUserTrade(engine::Node* dialog);

	// ---- Services
	void StartRemoveUnsedTexTimer(); // 3 s later, textures that nobody uses are dropped; asked again, the wait begins anew
	std::string GetSysTimeStr() const; // the server's clock as "09:05"
}; // tolua_export
