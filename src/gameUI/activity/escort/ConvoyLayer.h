#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class qov_Stream;

// Before an escort: the player draws for a better beast, and sets out. It shows the hero store's escort task.
class ConvoyLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{79, 10};
	static ConvoyLayer* create();
	bool init() override;

	void setData(qov_Stream& body); // whether he must confirm the start, and the question
	void UpdateINF();
	static void setTask(int scene, int npc); // the server has agreed; the window may have closed meanwhile
	void setDescData(); // the same, with the task's target
	static void YunShouNextStep(); // walks to the task's target

private:
	void setMode(bool isUnderWay);
	void Press(int button);
	void Draw();
	void Start();
	void Accept();
	void PickQuality();
	void SetWantedQuality(int index);

	WIDGET(Menu, m_husongMenu);
	WIDGET(Label, m_Label1); // the beast's quality
	WIDGET(Label, m_Label2); // the award
	WIDGET(Label, m_Label3); // escorts done today
	WIDGET(Label, m_Label4); // what a draw costs
	WIDGET(Label, m_Label7); // the wanted quality
	WIDGET(Node, m_xuanzheSprite); // frames the beast
	WIDGET(Sprite, m_buttonSprite1);
	WIDGET(Sprite, m_OKSprite); // ticked: draws until the wanted quality comes
	WIDGETS(Label, m_mingchengLabel, 5);
	std::string m_startQuestion;
	int m_wantedQuality = 4;
	bool m_startsUnasked = false;
};
