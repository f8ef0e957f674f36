#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The settings: sound, who is seen and who may attack, the hero's portrait, and the account.
class SysSetLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{55, 10};
	static SysSetLayer* create(); // tolua_export
	bool init() override;

	// What the server has confirmed.
	void setShowForcePVPState(int state); // whether others may force a fight
	void setTouXiang(int id); // the portrait; 0 is that of the profession
	void setTouXiangKuang(int id); // its frame
	void showDelSucc(); // the account is deleted

	// Switches for a layout that has buttons for them.
	enum NearPlayers {
		kHidePlayers = 1,
		kFewPlayers,
		kThirdChoice // means something to the server only
	};
	void _PlayerShow(NearPlayers choice); // the chosen one again shows all players
	enum Requests {
		kTeamRequests = 2,
		kTradeRequests
	};
	void _ZuduiJiaoyi(Requests kind); // refused or accepted
	void _HuamianXiaoguo(int /*choice*/) {} // there is only one quality of pictures
	void setForbidFight(int /*state*/) {} // the server's answer comes through setShowForcePVPState

	void QuerySetInfo(float unused = 0); // tolua_export
	void valueChanged(engine::Node* slider, int unused = 0); // tolua_export
	void ExitGame(engine::Node* sender = nullptr); // tolua_export

private:
	void touchShezhiButton(int tag);
	void CloseWindow() override;

	void ShowAccountButtons();
	void AddSlider(int tag, engine::Node* place);
	void OnSlide(engine::Slider* slider);
	void ShowSound();
	void SwitchMusic();
	void SwitchEffects();
	void ShowNearPlayers();
	void SaveSetting(int key, int value);

	void OnContact();
	void OnAccount();
	void GoToTown();
	DialogOKCancel* Confirm(int text, const engine::Callback<engine::Node*>& ok);
	void showDelAccount();
	void OnDialogBtnOK(); // logs out and ends the game

	WIDGET(Sprite, m_OKSprite1); // ticks: the music is off
	WIDGET(Sprite, m_OKSprite2); // the effects are off
	WIDGET(Sprite, m_OKSprite3); // team requests
	WIDGET(Sprite, m_OKSprite4); // forced fights
	WIDGET(Sprite, m_OKSprite9); // few players
	WIDGETS(Sprite, m_anjiantiaoSprit, 2); // where the sliders stand
	WIDGETS(Sprite, m_Sprite, 3); // captions of the account's buttons
	WIDGET(Label, text_username);
	WIDGET(Label, text_servername);
	WIDGET(Label, text_forbidfight);
	int m_forcedFights = 0;
}; // tolua_export
