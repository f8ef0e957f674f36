#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The artifacts' window.
class ShenQiLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{74, 10};
	static ShenQiLayer* create(); // tolua_export
	bool init() override;

	void SelShenqiByIdx(int index); // tolua_export
	void ShowListInfo(); // anew, from the store
	void getCurrGenSui(int following); // marks that one, from 1
	void setGenSuiBack(int result, int index);

private:
	void PageShown(int page) override;

	int m_artifact = 0;
}; // tolua_export
