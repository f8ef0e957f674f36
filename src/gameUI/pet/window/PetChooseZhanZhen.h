#pragma once
#include "control/LayerEx.h"

// The two formations to choose from. Any touch closes it. It stands at the design's origin.
class PetChooseZhanZhen : public LayerEx {
public:
	static PetChooseZhanZhen* create();
	bool init() override;
	static const std::string& NameOf(int formation);

	void SetTouchCallBack(const engine::Callback<int>& chosen) { m_chosen = chosen; }

private:
	void OnMenuClick(int formation);
	bool touchBegan(const engine::Touch& touch) override;

	engine::Callback<int> m_chosen;
};
