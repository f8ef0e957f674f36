#pragma once
#include "control/LayerEx.h"
#include "data/records/Account.h"
#include <vector>

class ObjScrollCell;
class ObjScrollView;

// The login console's list of servers, area by area, with the account's heroes on them. Here the player also looks after the
// account: real name, phone and password.
class LoginSelectServerLayer : public LayerEx {
public:
	static constexpr int kPhonePage = 1000, kPasswordPage = 1001, kRealNamePage = 1002; // tags

	static LoginSelectServerLayer* create();
	bool init() override;

	void updateBindPhoneBtnState();
	void updateRealNameBtn();
	void updateGetCheckCodeTime(); // a code was sent: the next one has to wait
	void showModifyPasswordLayer(const std::string& phone);
	void showModifyBindVerifyPhoneCodeLayer(const std::string& name, const std::string& idNumber);

private:
	// Areas
	void LoadServers();
	void AddArea(const std::string& caption);
	void SelServerArea(int area);

	// Servers
	void CreateServerCell(ObjScrollCell* cell, int index);
	void AddHero(ObjScrollCell* cell, const ServerHeroInfo& hero);
	void ServerRadioCallBack(int index);
	void EnterGame();
	void Enter(const ServerInfo& server);

	// Buttons
	void SpreadButtons();
	void ShowButton(int tag, bool shows);
	void ChooseButtons();
	void OnButton(int tag);
	void onClickRealNameBtn();
	void onClickBindPhoneBtn();
	void onClickModifyPasswordBtn();
	template <class Page> Page* Open(int tag);

	WIDGET(Label, m_pLabelRealName);
	WIDGET(Label, m_pLabelBindPhone);
	WIDGET(Label, m_pLabelModifyPassword);
	WIDGET(Sprite, mSmxx); // beside the buttons for the real name,
	WIDGET(Sprite, mBdsj); // the phone
	WIDGET(Sprite, mXgmm); // and the password
	engine::RefPtr<ObjScrollView> m_areaList, m_serverList;

	ServerInfo m_lastServer; // its id is -1 when the account has none
	std::vector<std::vector<ServerInfo>> m_areas;
	int m_curArea = -1, m_selCell = -1;
};
