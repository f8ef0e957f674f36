#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

class ObjScrollCell;
class ObjScrollView;

// The medals, over the attributes: those that the hero has and those that he lacks, in two lists of which one can be open.
// He wears one, and any number count. Rows know their medals by id, since medals come and go while it is open.
class HeroMedalPage : public LayerEx {
public:
	static constexpr int kTag = -3; // in HeroStatePage
	enum ButtonTag {
		kHelp = 98,
		kClose,
		kOwned,
		kMissing,
		kWear,
		kGoTo
	};

	static HeroMedalPage* create();
	static HeroMedalPage* Find(); // null unless the hero window shows it
	bool init() override;

	// The store knows all this already.
	void SetDefaultMedal(); // the list has come, or changed
	void WearMedal(int id, int isWorn);
	void showSelect(int id, int isTicked);
	void updateMedalShow(); // the sums of the ticked ones

private:
	void Press(int tag);
	void Toggle(int list);
	void ShowList(); // the open one, anew
	void FillList();
	void FillRow(ObjScrollCell* row, int index);
	void ShowMarks();
	void MarkRow(ObjScrollCell* row, int id);
	void ShowMedalDetail(int index);
	void ShowNotes();
	void ShowButtons();
	void ShowOnFigure(int id);
	void Tick(int id);
	void Wear();
	void GoToSource();

	WIDGET(Menu, m_fubenMenu);
	Widget<engine::Label> m_notes[4] = {{this, "m_Label0"}, {this, "m_Label1"}, {this, "m_Label2"}, {this, "m_Label3"}};
	Widget<engine::Label> m_sums[8] = {{this, "label0"}, {this, "label1"}, {this, "label2"}, {this, "label3"}, {this, "label4"}, {this, "label5"}, {this, "label6"}, {this, "label7"}};
	WIDGET(Label, m_Label4); // how it is earned
	WIDGET(Label, m_Label5); // goes with the button that leads there
	WIDGET(Node, heroUrvaspr); // where the figure stands
	WIDGET(Label, text_btnLabel); // wear, or take off
	WIDGET(Label, text_btnget2); // these two move with the second list's button
	WIDGET(Sprite, ArrowSpr_2);
	WIDGET(Sprite, ArrowSpr_1);
	engine::RefPtr<ObjScrollView> m_list;

	int m_open = 0; // the tag of the open list's button; 0 while both are folded
	std::vector<int> m_rowIds;
	int m_selectedId = 0;
};
