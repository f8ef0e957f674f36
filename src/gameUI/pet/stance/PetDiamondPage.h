#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include "gameUI/pet/stance/GemRules.h"

// Sets, upgrades and takes out the gems of a fighting position. It changes when the server sends the whole table again.
class PetDiamondPage : public LayerEx {
public:
	static constexpr int kTag = -3; // in PetStanceLayer
	static PetDiamondPage* create();
	bool init() override;

	void LoadPetList();

private:
	const PetDiamond& Position() const; // the selected one; without a table one that is all locked
	GemSlot StateOf(int slot) const;
	void ScrollListCallBack(int row);
	void UpdateDiamondShow();
	void ShowSlot(int slot);
	void SetProValue();
	void SetMenu();

	void ChooseSlot(int button);
	void onClickSelectDiamond(int item);
	void Upgrade();
	void AskToTakeOut();
	void ShowLights();
	void Send(int op, int item = 0);

	WIDGET(Menu, m_kaijiaMenu);
	WIDGET(Label, m_dmTip0); // names of the slots
	WIDGETS(Label, m_dmTip, kGemSlots - 1);
	WIDGET(Label, m_desc0); // and their attributes
	WIDGETS(Label, m_desc, kGemSlots - 1);
	WIDGET(Label, m_label0); // the sum of the levels
	WIDGETS(Label, m_label, 2); // two percentages
	WIDGETS(Label, btnfont, 2);
	engine::RefPtr<ObjScrollView> m_positions, m_totals;
	int m_position = 0, m_slot = 0;
};
