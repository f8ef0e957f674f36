#pragma once
#include "control/LayerEx.h"

// Explains refining, where there is nothing to refine.
class EquipCuiLianDecPage : public LayerEx {
public:
	static EquipCuiLianDecPage* create();
	bool init() override;
	void setExplainType(int type);

private:
	WIDGET(Label, m_Label1);
};
