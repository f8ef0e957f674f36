#pragma once
#include "control/LayerEx.h"
#include "engine/NineSlice.h"

// An empty frame with a title and a close button; its opener puts the content in. Any button closes it.
class BasicDialogLayer : public LayerEx { // tolua_export
public:
	static BasicDialogLayer* create(); // tolua_export
	bool init() override;

	void SetTitleSprite(engine::SpriteFrame* title); // null changes nothing
	void SetTitleVisible(bool visible) { m_titleSprite->setVisible(visible); } // tolua_export
	void SetBkgSize(engine::Size size); // of the frame; a written title takes the picture's place // tolua_export
	void onMenuItemClicked(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_wupinPopupMenu);
	WIDGET(Sprite, m_titleSprite);
	WIDGET(NineSlice, m_bkg9Spr);
	engine::RefPtr<engine::Label> m_title;
}; // tolua_export
