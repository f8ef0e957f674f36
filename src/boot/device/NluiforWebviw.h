#pragma once
#include "control/LayerEx.h"

// A frame around the device's web view. Closing it closes both.
class NluiforWebviw : public LayerEx {
public:
	static NluiforWebviw* create();
	bool init() override;

private:
	void CloseWindow() override;
};
