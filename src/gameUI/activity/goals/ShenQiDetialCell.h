#pragma once
#include "control/lists/ListRow.h"
#include "engine/NineSlice.h"

// An artifact's row: icon, name and state.
class ShenQiDetialCell : public ListRow { // tolua_export
public:
	static ShenQiDetialCell* create(); // tolua_export
	bool init() override;

	void nameLevelShow(int index); // of the store's artifacts // tolua_export
	void setLevelLabel(const std::string& state) { m_levelLabel->setText(state); } // tolua_export
	void SetItemSelected(bool isSelected) override;

private:
	WIDGET(Menu, m_cellMenu);
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, m_levelLabel);
	WIDGET(NineSlice, m_headSprite);
}; // tolua_export
