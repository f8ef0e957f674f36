#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"

class ShenQiDetialCell;

// The artifacts in a list, and the hero with the selected one.
class ShenQiDetialLayer : public LayerEx {
public:
	bool init() override;

	void LoadList();
	void setAutoSelListNum(int row) { m_list->setSelectByIndex(row); }
	void setGenSuiBackDetial(int result, int index); // what the server says to following; from 1, 0 none

private:
	ShenQiDetialCell* RowAt(int row) const;
	void callBackInfo(int row);
	void rightDetialInfoShow(int row);
	void SetFollows(int row, bool follows);
	void setBtnText(bool follows);
	void Train();

	WIDGET(Menu, m_peiyangiMenu);
	WIDGET(Sprite, m_dituSprite);
	WIDGET(Label, m_Label2);
	WIDGET(Label, text_battle);
	WIDGET(Label, text_username);
	WIDGET(Label, text_btn);
	WIDGET(Label, text_battlevalue);
	WIDGET(Label, text_defendvalue);
	WIDGET(Label, text_qixuevalue);
	engine::RefPtr<ObjScrollView> m_list;
	int m_selected = -1;
};
