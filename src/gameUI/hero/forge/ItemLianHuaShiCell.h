#pragma once
#include "control/LayerEx.h"

// A stack of materials in the picker. Its list takes the touches.
class ItemLianHuaShiCell : public LayerEx {
public:
	static ItemLianHuaShiCell* create();
	bool init() override;
	void picNameShow(const std::string& picture, const std::string& name, int count);

private:
	WIDGET(Menu, m_cellMenu);
	WIDGET(Label, m_Label);
	WIDGET(Sprite, m_bkgSprite);
};
