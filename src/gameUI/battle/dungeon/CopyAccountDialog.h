#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct CopyAwardData;

// The settlement of a dungeon or an event.
class CopyAccountDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{56, 99};
	static constexpr int kPriority = -143;
	static CopyAccountDialog* create();

	void SetCopyAwardData(const CopyAwardData& award); // after the priority
};
