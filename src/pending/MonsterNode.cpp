/*
 * Stands in for monsters on the map without creating or moving any. Paths, speeds and talk text
 * are dropped.
 */
#include "world/MonsterNode.h"
#include "engine/Pending.h"

PENDING void MonsterNode::AddMovePath(engine::Point) {}
PENDING void MonsterNode::AddPetQualityEffect(int) {}
PENDING void MonsterNode::ChangeMoveAnimate(int, int) {}
PENDING MonsterNode* MonsterNode::create(const MoveMonsterData&, engine::Color, bool) { return nullptr; }
// A static object outlives the call, so the returned reference stays valid; every monster shares
// this one.
PENDING const MoveMonsterData& MonsterNode::GetData() const {
	static const MoveMonsterData none;
	return none;
}
// A default point, unrelated to the paths given to AddMovePath.
PENDING engine::Point MonsterNode::getPrePosition() const { return {}; }
PENDING void MonsterNode::SetSpeed(float) {}
PENDING void MonsterNode::showTalkStr(const std::string&, bool) {}
PENDING void MonsterNode::Start() {}
PENDING void MonsterNode::Stop() {}
