#pragma once
#include "control/LayerEx.h"
#include "control/kit/Level.h"
#include "control/kit/Place.h"
#include "engine/Label.h"
#include "engine/Menu.h"

struct JingJieInfo;

// The hero's realm beside the next one, in the hero window. It shows what the store holds.
class HeroJingJie : public LayerEx {
public:
	static constexpr Gate kGate{22653};

	static HeroJingJie* create();
	bool init() override;

	void updateData(const JingJieInfo& realm);

private:
	struct Column;
	static const Column kColumns[2];
	void ShowColumn(const Column& column, const JingJieInfo& realm);
	void ShowSalary(int state);
	void ShowMaterial(int itemId, int need);
	void SetButtonPicture(int tag, const char* picture);

	void TakeSalary();
	void Rise();
	void SwitchTitle();
	void Help();
	void LookAtMaterial();

	WIDGET(Menu, m_roundButtonMenu);
	WIDGET(Label, m_moneyLabel); // this realm's salary
	WIDGET(Label, m_moneyLabel2); // the next one's
	WIDGET(Label, txt_itemname);
	WIDGET(Label, m_canUseLabel); // on the salary's button
};
