#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class qov_Stream;

// The ring, where one hero fights after the other.
class LeiTaiLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{80, 10};
	static LeiTaiLayer* create();

	void setJiFen(int points);
	void setTime(int seconds);
	void SERVERINFOBACK(qov_Stream& body); // the ranking
};
