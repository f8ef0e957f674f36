/*
 * Stands in for map characters: none is created, and click callbacks are not stored, so clicks
 * lead nowhere from here.
 */
#include "world/NpcNode.h"
#include "engine/Pending.h"

PENDING NpcNode* NpcNode::create(const NPCData&) { return nullptr; }
// The local static keeps the reference valid after the return.
PENDING const NPCData& NpcNode::GetNPCData() const {
	static const NPCData none;
	return none;
}
PENDING void NpcNode::SetClickCallback(const engine::Callback<engine::Node*>&) {}
PENDING void NpcNode::SetDia(const std::string&) {}
PENDING void NpcNode::SetIsChoose(bool) {}
// False for any logo number.
PENDING bool NpcNode::SetLogo(int) { return false; }
PENDING void NpcNode::SetState(int) {}
PENDING void NpcNode::Start() {}
PENDING void NpcNode::Stop() {}
