#pragma once
#include "control/LayerEx.h"

// What the four pieces of a fighting position give together.
class PetArmourPopDialog : public LayerEx {
public:
	static PetArmourPopDialog* create();
	bool init() override;

	void SetArmourInfo(int position); // from 0

private:
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_Menu);
	WIDGETS(Label, m_Label, 9); // the position, four captions, four values
	WIDGET(Label, m_titleLabel);
	WIDGET(Label, m_titleLabel1);
	WIDGET(Node, zhandoulipos);
};
