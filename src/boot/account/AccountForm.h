#pragma once
#include "control/LayerEx.h"
#include "engine/EditBox.h"

// Beside a text that was typed: it will do, or it won't.
enum class Mark {
	None,
	Good,
	Bad
};
engine::Sprite* AddMark(engine::Node* page, engine::Point at, float scale);
void SetMark(engine::Sprite* sprite, Mark mark);

// An account's name and password, as the screens to log in and to register have them.
class AccountForm : public LayerEx, public engine::EditBoxDelegate {
protected:
	enum Flaw {
		kNothing,
		kEmpty,
		kTooShort,
		kOddCharacters // only letters and digits will do
	};
	static Flaw FlawOf(const std::string& text);
	struct Field {
		engine::RefPtr<engine::EditBox> box;
		engine::RefPtr<engine::Sprite> mark;
		bool isValid = false;

		const std::string& text() const { return box->text(); }
		void Accept(bool accepts);
	};
	void AddFields(engine::Point account, engine::Point password, engine::Point accountMark, engine::Point passwordMark);
	void editReturned(engine::EditBox* box) override;
	virtual void Judge(Field& field, Flaw flaw) = 0; // was typed, and marked accordingly
	void CloseScreen();

	Field m_account, m_password;
};
