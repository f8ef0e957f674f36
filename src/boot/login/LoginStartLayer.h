#pragma once
#include "control/LayerEx.h"
#include "data/records/Account.h"

// The login console's first screen: the offered server and the button into the game. The account login runs by itself here,
// with what the device remembers or through the channel's SDK.
class LoginStartLayer : public LayerEx {
public:
	static LoginStartLayer* create();
	bool init() override;

	void showServerInfo(const ServerInfo& server);
	void ShowRealNameLayer(); // some editions ask guests who they are
	void ShowButtons(); // again, after a press that led nowhere

	// The official editions also know players of a messenger and of a chat app.
	enum Service {
		kNoService,
		kMessenger,
		kChatApp
	};
	void LoginThrough(Service service);

private:
	engine::MenuItem* AddButton(int tag, const std::string& picture, engine::Point at, float scale, bool shows);
	void AddServerButton(bool shows);
	void OnMainMenuClick(engine::Node* sender);
	void DelayMItemClick(engine::Node* sender);
	void OnClickServerBtn();
	void EnterThroughSDK();
	void DelayStartLogin();
	void FastLogin();

	void StartSDKInitLogin();
	void WaitForSDKLogin();
	void CheckSDKLogin(float dt);
	void TellWaiting();

	engine::RefPtr<engine::Menu> m_menu;
	engine::RefPtr<engine::Label> m_serverLabel;
	ServerInfo m_server;
	Service m_service = kNoService;
	float m_sdkWaitTime = 0; // seconds
};
