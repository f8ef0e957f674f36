#pragma once
#include "control/kit/Items.h"

// A button that holds a piece or a material: its icon and count, or else its background. One without a button shows nothing.
class ForgeSlot {
public:
	ForgeSlot() = default;
	explicit ForgeSlot(engine::Node* button, engine::Node* background = nullptr); // the background moves into the button

	void Clear();
	void ShowPiece(const PItem& piece);
	void ShowIcon(int id); // the count stays
	void ShowCount(const std::string& text);
	void Show(const Material& material); // "have/need"
	void AddFrame(); // as around what is selected

private:
	void SetIcon(engine::Node* icon);
	engine::Label* AddCount(); // in its corner

	engine::RefPtr<engine::Node> m_button, m_background;
};
