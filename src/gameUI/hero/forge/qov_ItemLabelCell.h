#pragma once
#include "control/lists/ListRow.h"
#include "engine/script/Handler.h"

struct CItem;
struct PItem;

// An item as a row of a list: its icon and two lines.
class qov_ItemLabelCell : public ListRow { // tolua_export
public:
	// What the first line of a piece of equipment says.
	enum Mode {
		kStrengthening = 0,
		kColorOfLevel = 1
	};
	static qov_ItemLabelCell* create(); // tolua_export
	bool init() override; // tolua_export

	void LoadData(int kind, int pos, int mode) override; // tolua_export
	void LoadWithListData(const CItem* item); // one that the player needn't own // tolua_export
	void ResetItemInfo(int kind, int pos) override; // tolua_export
	void ClearItemData() override; // tolua_export

	void SetItemSelected(bool isSelected) override; // tolua_export also SetItemSlected
	void ChangeBKGImage(const std::string& normal, const std::string& selected); // tolua_export
	void SetNameShadow(bool hasShadow) override { m_hasShadow = hasShadow; } // tolua_export
	void checkShowNameShadow(const std::string& name); // tolua_export

	// For a row that stands outside a list. They get the button's tag and 1.
	void SetCallFunction(const engine::Callback<int, int>& pressed);
	void SetCallFunction(engine::Node* owner, const engine::ScriptHandler& handler); // tolua_export
	void MenuCallBack(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void Report(int tag) { m_pressed(tag, 1); }
	void ShowTexts(const PItem& item, int mode);

	WIDGET(Menu, m_cellMenu);
	WIDGET(Label, m_Label1);
	WIDGET(Label, m_Label2); // the name
	WIDGET(Sprite, m_Sprite);
	engine::Handler<int, int> m_pressed;
	bool m_hasShadow = false;
}; // tolua_export
