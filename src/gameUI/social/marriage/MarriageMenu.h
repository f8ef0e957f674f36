#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "shell/helpers/AwaitedAnswer.h"

// The bar over the map while a wedding parade passes, or the new-year beast is about. Each has two slots.
class MarriageMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5004, 10};
	static MarriageMenu* create();
	bool init() override;

	// The first two are the couple's; guests have theirs in the same places.
	enum Action {
		kCandy,
		kLove,
		kFireworks,
		kWish,
		kTorch,
		kFirecracker,
		kActions
	};
	void setData(bool isCouple, bool isSecondKind); // shows the wedding's slots
	void openMenuMarrige(bool isOpen);
	void openMenuNianshou(bool isOpen);
	bool IsWeddingShown() const { return m_isWeddingShown; }
	bool IsBeastShown() const { return m_isBeastShown; }
	void queryData();

	// Guests have no waits, and their counts stand in the couple's places.
	void setMarraigeActionData(int kind, Deadline candyWait, int candyLeft, Deadline loveWait, int loveLeft);
	void setCDTime(Action action, Deadline end); // it can be used again then
	void SetUses(Action action, int left);
	void Answered(Action action) { m_answers[action].Came(); }
	void UseOne(Action action) { SetUses(action, m_uses[action] - 1); }

private:
	// Where an action is shown.
	struct Slot {
		Widget<engine::Sprite> picture;
		Widget<engine::MenuItem> button;
		Widget<engine::Node> clockPlace;
		Action action; // for now
	};
	enum {
		kLeftSlot,
		kRightSlot,
		kFirecrackerSlot,
		kTorchSlot,
		kSlots
	};
	bool touchBegan(const engine::Touch& touch) override;
	void Show();
	void ShowSlot(int slot, bool isShown);
	void SetClock(Action action, Deadline end);
	void EndWait(int, int clockTag);
	template <int SlotIndex> void Press() { Use(m_slots[SlotIndex].action); }
	void Use(Action action);
	void SendAsked();

	Slot m_slots[kSlots] = {
		{{this, "m_pSpriteLove"}, {this, "m_pLoveMenuItem"}, {this, "m_pLabelWishTime"}, kLove},
		{{this, "m_pSpriteCandy"}, {this, "m_pCandyMenuItem"}, {this, "m_pLabelYanhuaTime"}, kCandy},
		{{this, "m_pSpriteBianpao"}, {this, "m_pBianpaoMenuItem"}, {this, "m_pLabelBianpaoTime"}, kFirecracker},
		{{this, "m_pSpriteHuoba"}, {this, "m_pHuobaMenuItem"}, {this, "m_pLabelHuobaTime"}, kTorch},
	};
	Widget<engine::Node> m_weddingGround[3] = {{this, "m_pMarrigeBgLeft"}, {this, "m_pMarrigeBgmid"}, {this, "m_pMarrigeBgRit"}};
	Widget<engine::Node> m_beastGround[3] = {{this, "m_pNianshouBgLeft"}, {this, "m_pNianshouBgmid"}, {this, "m_pNianshouBgRit"}};
	WIDGET(Label, leftBianpao); // in the bag
	WIDGET(Label, leftHuoba);

	int m_uses[kActions] = {1, 1, 1, 1};
	AwaitedAnswer m_answers[kActions]; // when none are left, the next use costs
	Action m_asked = kWish; // what the open question is about
	bool m_isWeddingShown = false, m_isBeastShown = false, m_isSecondKind = false;
};
