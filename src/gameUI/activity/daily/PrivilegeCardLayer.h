#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Cards that give privileges for a time.
class PrivilegeCardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{209, 10};
	static PrivilegeCardLayer* create();

	void updateShow(); // from CWelfare::privilegeCard
};
