#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "shell/helpers/Deadline.h"

class qov_Stream;

// The panel of the ring, where one hero fights after the other: his points and the time that is left.
class LeiTaiLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{80, 10};
	static LeiTaiLayer* create();
	bool init() override;

	void setJiFen(int points);
	void setTime(Deadline end);
	void SERVERINFOBACK(qov_Stream& body); // the ranking

private:
	void AskForState();
	void AskForRanking();

	WIDGET(Label, m_Label1); // the time
	WIDGET(Label, m_Label2); // the points
	WIDGET(Label, m_labelCountdown);
	WIDGET(Label, m_labelPersonal);
	WIDGET(Label, m_labelRank);
	WIDGET(Sprite, img_bar);
	bool m_awaitsRanking = false;
};
