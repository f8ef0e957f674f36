#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "engine/EditBox.h"
#include "engine/NineSlice.h"

// Where the player types: a name, a password, a code, answers to an NPC. The mode says which, and what OK does with it.
class InputMsgDialog : public LayerEx, public engine::EditBoxDelegate { // tolua_export
public:
	static constexpr WindowPlace kPlace{54, 100};
	enum Mode {
		kPetName = 0, // from 0 to 4, and for names, the text goes back to the opener
		kItemPassword = 1,
		kNpcAnswers = 5,
		kNpcAnswer = 6,
		kGiftCode = 7,
		kHeroName = 8,
		kFirstStep = 9, // two steps that alternate: one to type in, one that tells why nothing came of it
		kSecondStep = 10,
		kOtherName = 12,
		kNpcAnswers2 = 13,
		kNpcAnswers3 = 14,
		kPhone = 15 // of a guest account
	};

	static InputMsgDialog* create(); // tolua_export
	bool init() override;

	void setMode(int mode); // tolua_export
	void setTitle(const std::string& first, const std::string& second); // above the two lines // tolua_export
	void setSchdule(const engine::Callback<int, const std::string&>& entered) { m_entered = entered; } // the mode and the text
	void needRemove(int closes, int /*unused*/) { m_closesAfterSecondStep = closes; } // tolua_export

	void editReturned(engine::EditBox* box) override;
	void textChanged(engine::EditBox* box, const std::string& text) override;

private:
	engine::EditBox* AddBox(engine::Node* frame, int tag, int maxLength);
	void ShowSecondLine(bool shows);
	void ShowStep(int mode);
	void OnOK();
	void OnOther(); // only clicks
	bool Send(); // false: the dialog stays

	WIDGET(Label, m_miaoshuLabel); // above the first line
	WIDGET(Label, m_miaoshuLabel1); // and the second
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, m_nameLabel1);
	WIDGET(NineSlice, m_inputframeSprite);
	WIDGET(NineSlice, m_inputframeSprite1);
	WIDGET(Menu, m_gaimingMenu);
	WIDGET(Label, text_title);
	WIDGET(Label, text_btn);
	engine::RefPtr<engine::EditBox> m_firstBox, m_secondBox;
	std::string m_first, m_second; // what was entered
	engine::Callback<int, const std::string&> m_entered;
	int m_mode = kPetName;
	int m_closesAfterSecondStep = 0;
}; // tolua_export
