#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class qov_Stream;

// The boss that the players of all servers fight.
class MultiServerBossLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{216, 10};
	static MultiServerBossLayer* create();
	void LoadBossList(qov_Stream& body);
};
