#pragma once
#include "control/LayerEx.h"

// Five ways to grow stronger, each with its stars; a tap leads there. Scripts open it.
class qov_BeStrongLayer : public LayerEx { // tolua_export
public:
	static constexpr int kListTag = 600;
	static qov_BeStrongLayer* create(); // tolua_export
	bool init() override;

	void setTitleSprite(const std::string& picture) { m_tishisprite->setPicture(picture); } // tolua_export
	void reLoadStrongItem(); // tolua_export

private:
	void onTouchStrongItem(int row);

	WIDGET(Sprite, m_tishisprite);
}; // tolua_export
