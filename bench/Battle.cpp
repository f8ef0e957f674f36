// A full field: twelve fighters and two holy beasts, every one with a buff, and what a frame of it costs without the GPU.
#include "bench/Game.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "sample/server/Body.h"

static const int kLife = 1 << 30; // nobody falls
static const uint64_t kBuff = 1 << 15;

static Body LineUp() {
	Body body;
	body.Byte(2);
	for (int slot : {1, 2}) body.Byte(slot).UInt(1).Text("Qilin").Byte(5).Byte(0).UInt(100);
	body.Byte(12);
	// Six rounds write two fighters each, a hero in the odd slot and a pet in the next, which
	// makes the 12 announced above.
	for (int slot = 1; slot <= 12; slot += 2) {
		// For slots 1, 3, 5, 7, 9 and 11 the first formula gives 1, 5, 2, 1, 5, 2 and the second
		// 0, 0, 1, 1, 0, 0.
		body.Byte(BattleUnitData::kHero).Byte(slot).UInt(slot).UInt(100).Text("Plum").Byte(30).Byte(0).Byte(0).Byte(slot % 3 ? slot % 3 : 5).Byte(slot / 4 % 2).Byte(0).Byte(1);
		body.UInt(kLife).UInt(kLife).UInt(100).UInt(0).ULongInt(kBuff);
		body.Byte(BattleUnitData::kPet).Byte(slot + 1).UInt(slot / 2 + 1).UInt(100).Text("Snow fox").Byte(9);
		body.UInt(kLife).UInt(kLife).UInt(100).UInt(0).ULongInt(kBuff).Byte(slot).Byte(4).Byte(0);
	}
	return body.Text("Full field").Byte(0);
}

// Everybody uses another skill on the whole other side.
static BattleRound AllOnAll() {
	static const int kSkills[] = {1, 13, 3, 14, 4, 15, 5, 17, 6, 10, 8, 11};
	BattleHit hit;
	hit.landed = hit.isCritical = true;
	hit.damage = 123;
	BattleRound round;
	for (int actor = 1; actor <= 12; ++actor) {
		BattleActionData& record = round.actions.emplace_back();
		record.m_type = BattleActionData::kSkill;
		record.m_actor = actor;
		record.m_skill = kSkills[actor - 1];
		// Actors 1 to 6 aim at slots 7 to 12, the others at 1 to 6; the six hits below match the
		// six targets.
		for (int i = 1; i <= 6; ++i) record.m_targets.emplace_back().slot = actor <= 6 ? i + 6 : i;
		record.m_hits.assign(6, hit);
	}
	return round;
}

static BattleLayer* OpenBattle() {
	GameScene* scene = EnterGame();
	while (scene->GetLoadingLayer()) engine::director().step(0.025f);
	// The number that LineUp() writes behind slot 9, where a hero stands.
	MyHero().id = 9;
	BattleLayer::Params().SetBattleType(0, false, true, 255, 0, 30, 0);
	BattleLayer* battle = OpenWindow<BattleLayer>();
	const Body lineUp = LineUp();
	qov_Stream stream = lineUp.Stream();
	battle->setData(stream);
	return battle;
}

static void FullField(benchmark::State& state, bool fights) {
	BattleLayer* battle = OpenBattle();
	engine::director().setDrawing(true);
	const auto play = [&] {
		// A new round is dealt only when the last one has played out, so rounds follow each other
		// without overlapping.
		if (fights && !battle->IsPlaying()) battle->Deal_BattleAction(AllOnAll());
		engine::director().step(0.025f);
		// No server takes the messages, which would otherwise pile up from frame to frame.
		NetMsgMgr::ClearAllMsg();
	};
	for (int frame = 0; frame < 2000; ++frame) play(); // what is loaded once is there by then
	MeasureFrames(state, play);
}
BENCHMARK_CAPTURE(FullField, Waiting, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FullField, Fighting, true)->Unit(benchmark::kMillisecond);
