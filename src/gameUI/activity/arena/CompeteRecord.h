#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"

// The player's last fights in the arena, and notable ones of others.
class CompeteRecord : public LayerEx {
public:
	bool init() override;
	void reLoadList();

private:
	engine::RefPtr<ObjScrollView> m_own, m_others;
};
