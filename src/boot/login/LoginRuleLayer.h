#pragma once
#include "control/LayerEx.h"

class ObjScrollView;

// The terms of service.
class LoginRuleLayer : public LayerEx {
public:
	static LoginRuleLayer* create();
	bool init() override;

private:
	void Close() { CloseWindow(); }
	void AddParagraph(); // one a frame: they are long

	WIDGET(Label, m_contentLabel);
	engine::RefPtr<ObjScrollView> m_list;
};
