#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include <string>

// How a list of rewards shows one that is no item.
struct ItemInfo { // tolua_export
	ItemInfo() = default; // tolua_export
	int id = 0; // of its tip // tolua_export
	std::string name; // tolua_export
	std::string icon; // tolua_export
}; // tolua_export

// Explains a reward that is no item: a currency, experience, a pet. Any touch closes it.
class ItemBriefInfoDialog : public LayerEx { // tolua_export
public:
	static ItemBriefInfoDialog* create(); // tolua_export
	bool init() override;

	void reLoadData(int tipId); // from 0 down to -11; with any other it leaves // tolua_export
	static void getItemData(int rewardId, ItemInfo& info); // likewise; any other leaves the record alone // tolua_export

private:
	void Close() { removeFromParent(); }
	bool touchBegan(const engine::Touch& touch) override;

	WIDGET(Menu, m_guanbiMenu);
	WIDGET(Sprite, m_kuangSprite);
	WIDGET(Label, m_Label1);
	WIDGET(Label, m_Label3);
}; // tolua_export
