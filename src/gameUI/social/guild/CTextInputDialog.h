#pragma once
#include "control/LayerEx.h"
#include "engine/EditBox.h"
#include "engine/NineSlice.h"

// The player writes a short text. Its owner gets it as one line, with forbidden words masked.
class CTextInputDialog : public LayerEx, public engine::EditBoxDelegate {
public:
	static constexpr int kBoxTag = -2;
	static CTextInputDialog* create();
	bool init() override;

	void setSchdule(const engine::Callback<const std::string&>& written) { m_written = written; }
	void setTitleFrameName(const std::string& title) { m_TitleSprite->setText(title); }
	void setText(const std::string& text, const std::string& unused); // from now on it can be edited

private:
	void textChanged(engine::EditBox* box, const std::string& text) override;
	void editReturned(engine::EditBox* box) override { textChanged(box, box->text()); }
	void Cancel() { removeFromParent(); }
	void Confirm();

	WIDGET(Menu, m_MainMenu);
	WIDGET(NineSlice, m_InputFrameSprite);
	WIDGET(Label, m_TitleSprite);
	engine::Callback<const std::string&> m_written;
};
