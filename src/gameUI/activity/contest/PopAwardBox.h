#pragma once
#include "control/LayerEx.h"

// What the solo challenge's box holds. Its opener places it.
class PopAwardBox : public LayerEx {
public:
	static PopAwardBox* create();
	bool init() override;
	void loadData(const std::string& reward, int box); // once; see GroupInfo
};
