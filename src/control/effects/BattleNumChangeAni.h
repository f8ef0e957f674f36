#pragma once
#include "control/NodeSingleton.h"

// Tells by how much the fight power has changed. Changes that come close together are told as one.
class BattleNumChangeAni : public NodeSingleton<BattleNumChangeAni> { // tolua_export
public:
	static BattleNumChangeAni* GetInstance() { return NodeSingleton::GetInstance(); } // tolua_export
	void DelayShowBattlePowerChange(int change, float delay); // tolua_export

private:
	void DelayShowTips(float dt);
	float m_delay = 0;
}; // tolua_export
