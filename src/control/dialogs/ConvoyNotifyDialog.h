#pragma once
#include "control/LayerEx.h"

struct HeroData;
class TimerLabel;

// An escort's notice, with a choice. While the player waits at a mine it isn't seen and chooses by itself when its time is over.
class ConvoyNotifyDialog : public LayerEx { // tolua_export
public:
	enum Notice {
		kStart = 0,
		kChange = 1, // the cart for another?
		kWaiting = 2, // the same, automatic
		kArrived = 3, // automatic too, while the player waits
		kBroken = 4,
		kAsk = 5
	};
	enum Choice { // the buttons
		kClose = 100,
		kFirst,
		kSecond,
		kThird
	};
	static ConvoyNotifyDialog* createDialog(const HeroData& hero, float seconds, int notice); // tolua_export
	using LayerEx::init;
	bool init(const HeroData& hero, float seconds, int notice);
	void Init(const HeroData& hero, float seconds, int notice); // begins anew // tolua_export

	void SetText(const std::string& text); // tolua_export
	void SetMenuMode(int notice, const HeroData& hero); // tolua_export
	void SetCallBack(const engine::Callback<engine::Node*, int, int>& chosen) { m_chosen = chosen; } // the dialog, its Choice and the notice
	void SetPriority(int priority) { setPriority(priority); } // tolua_export

	// The first choice may still be answered by another question in the same dialog.
	bool IsFirstChangeConvoy() const { return m_isFirstChange; } // tolua_export
	void SetIsFirstChangeConvoy(bool isFirst) { m_isFirstChange = isFirst; } // tolua_export
	bool TakeFirstChange() { return std::exchange(m_isFirstChange, false); }
	void onTouchMenu(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void Choose(int button) { m_chosen(this, button, m_notice); }
	void OnWaitTimeEndCallBack();
	void HideButton(int button) { Item(button)->setVisible(false); }
	void ShowOnly(int textId); // the third button
	void StartWaiting();

	WIDGET(Menu, m_okmenu);
	WIDGET(Label, m_Label1);
	WIDGET(Label, m_Label2); // where the countdown stands
	WIDGETS(Label, m_fontLabel, 3); // on the buttons 101, 102 and 103
	engine::RefPtr<TimerLabel> m_timer;
	engine::Callback<engine::Node*, int, int> m_chosen;
	int m_notice = kStart;
	bool m_isWaiting = false; // the player, at a mine
	bool m_hasGoodCart = false;
	bool m_isFirstChange = true;
}; // tolua_export
