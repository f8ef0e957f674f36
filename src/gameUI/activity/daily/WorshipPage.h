#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct WorshipPageInfo;

// A worshipped player.
class WorshipPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{97, 10};

	void UpdateLayer(const WorshipPageInfo& page);
};
