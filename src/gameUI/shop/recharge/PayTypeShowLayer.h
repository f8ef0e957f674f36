#pragma once
#include "control/LayerEx.h"

// The choice between two payment services. It knows nothing of the purchase, and stays open after a choice.
class PayTypeShowLayer : public LayerEx {
public:
	static constexpr int kTag = 1216, kZ = 1000; // in the scene
	static constexpr int kListTag = 111;
	enum Service {
		kOnline,
		kChatApp
	};
	static PayTypeShowLayer* create();
	bool init() override;

	void setCallBack(const engine::Callback<int>& chosen) { m_chosen = chosen; } // gets the Service

private:
	void indexCallBack(int row) { m_chosen(row); }
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_menu);
	engine::Callback<int> m_chosen;
};
