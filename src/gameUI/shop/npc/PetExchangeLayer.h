#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Pets and items are given for other items (CWelfare::petExchange).
class PetExchangeLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{99, 10};
	static constexpr int kGridTag = 111;
	static PetExchangeLayer* create();

	void updateCellByIndex(int index); // after an exchange, also a refused one
};
