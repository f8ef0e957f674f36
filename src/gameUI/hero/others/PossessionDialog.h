#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include <vector>

class qov_hero;
struct HeroData;

// Something that a player owns: a model, its fight power, a title and six rows. Each filling replaces the one before.
class PossessionDialog : public LayerEx { // tolua_export
public:
	bool init() override;
	void SetPriority(int priority) { setPriority(priority); } // tolua_export

protected:
	struct Row {
		std::string caption, value;
	};

	engine::Node* NewModel(); // an empty place for it
	qov_hero* ShowOwner(const HeroData& owner, float y = 155);
	void ShowPower(int power);
	void ShowRows(const std::vector<Row>& rows, const Row& title = {});
	// Those that add something. Their captions are texts in a row.
	void ShowAttributes(int firstCaption, const std::vector<int>& values, const Row& title = {});

private:
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_Menu);
	WIDGET(Label, m_titleLabel);
	WIDGET(Label, m_Label);
	Widget<engine::Label> m_captions[6] = {{this, "m_titleLabel1"}, {this, "m_titleLabel2"}, {this, "m_titleLabel3"}, {this, "m_titleLabel4"}, {this, "m_titleLabel5"}, {this, "m_titleLabel6"}};
	Widget<engine::Label> m_values[6] = {{this, "m_Label1"}, {this, "m_Label2"}, {this, "m_Label3"}, {this, "m_Label4"}, {this, "m_Label5"}, {this, "m_Label6"}};
	WIDGET(Label, text_zhandouli);
}; // tolua_export
