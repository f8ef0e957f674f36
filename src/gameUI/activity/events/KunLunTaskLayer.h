#pragma once
#include "control/LayerEx.h"
#include <array>
#include <string>

class qov_Stream;

struct KunLunShanTask {
	std::string name; // empty: there is no such task
	std::string texts[3];
	bool isDone = false;
};

// Three tasks of the Kunlun event or of a debate.
class KunLunTaskLayer : public LayerEx {
public:
	static constexpr int kTasks = 3;
	using Tasks = std::array<KunLunShanTask, kTasks>;
	static Tasks ReadTasks(qov_Stream& body, int textsOfEach); // further ones are read and dropped
	static void Show(const Tasks& tasks); // a new one, in the in-game layer

	static KunLunTaskLayer* create();
	bool init() override;
	void LoadTask(const Tasks& tasks);

private:
	using Text = Widget<engine::Label>;
	struct TaskLabels {
		Text captions[3], texts[3], state;
	};

	WIDGET(Menu, m_Menu);
	WIDGETS(Label, m_taskLabel, kTasks);
	TaskLabels m_labels[kTasks]{
		{{{this, "m_Label11"}, {this, "m_Label21"}, {this, "m_Label41"}},
			{{this, "m_Label12"}, {this, "m_Label22"}, {this, "m_Label32"}},
			{this, "m_Label42"}},
		{{{this, "m_Label51"}, {this, "m_Label61"}, {this, "m_Label81"}},
			{{this, "m_Label52"}, {this, "m_Label62"}, {this, "m_Label72"}},
			{this, "m_Label82"}},
		{{{this, "m_Label_11"}, {this, "m_Label_21"}, {this, "m_Label_41"}},
			{{this, "m_Label_12"}, {this, "m_Label_22"}, {this, "m_Label_32"}},
			{this, "m_Label_42"}},
	};
};
