// The buffs of a fighter: a bit of its mask each.
#include "control/kit/Once.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include "shell/Format.h"
#include <algorithm>

using namespace engine;

// Ties a bit of the mask to a buff id. The effect may be another buff's number, so 55 and 56 share
// the pictures of 55.
struct BattleUnitNode::BuffLook {
	int bit;
	int id;
	int effect; // the skill whose pictures it has
	int hint = 0; // a word that rises when it begins
	float y = 0;
	int z = 3;
};

static constexpr int kInvisibility = 74, kInvisibleOpacity = 100;

void BattleUnitNode::AssignBuff(uint64_t mask) {
	// The bits 7 and 8 aren't here: they stand for the buffs 61 and 62 too, but 29 and 28 decide.
	static const BuffLook kBuffs[] = {
		{0, 55, 55},
		{1, 56, 55},
		{2, 51, 51},
		{3, 52, 51},
		{4, 53, 53, 0, 0, 1},
		{5, 54, 53, 0, 0, 1},
		{6, 60, 60},
		{9, 103, 103},
		{10, 101, 101},
		{11, 102, 102},
		{13, 66, 66, 3},
		{14, 107, 107},
		{15, 5, 5},
		{16, 41, 41, 2},
		{17, 68, 68, 2},
		{18, 69, 69},
		{19, 71, 71, 0, 83},
		{20, 73, 61, 0, 60},
		{21, kInvisibility, 64},
		{22, 242, 242, 0, 160},
		{23, 243, 243, 0, 200},
		{24, 244, 243, 0, 185},
		{25, 252, 252, 0, 160},
		{26, 77, 77},
		{27, 257, 257, 0, 160},
		{28, 62, 62, 2},
		{29, 61, 61, 1, 60},
	};
	// The xor leaves the bits that differ: from mask 5 to mask 6 it gives 3, so bit 1 is added,
	// bit 0 is deleted, and bit 2, on in both, keeps its running effect.
	const uint64_t changed = std::exchange(m_buffMask, mask) ^ mask;
	if (changed == 0) return;
	for (const BuffLook& buff : kBuffs) {
		const uint64_t bit = uint64_t(1) << buff.bit;
		if (changed & mask & bit) AddBuff(buff);
		if (changed & ~mask & bit) DeleteBuff(buff.id);
	}
	// Needed after adding too: a new effect must not show on a hidden model.
	ShowBuffEffects();
}

void BattleUnitNode::AddBuff(const BuffLook& buff) {
	const std::string base = Format("Skill/skill_%d", buff.effect);
	// The lasting pictures are preferred, and those of the hit serve when there are none.
	m_buffs.push_back({buff.id, AddLoop(this, base + (pictureExists(base + "_c.qelp") ? "_c" : "_h"), {0, buff.y, Anchor::kCentre, buff.z})});
	if (buff.id == kInvisibility) m_model->setOpacity(kInvisibleOpacity);
	if (buff.hint == 0) return;

	Sprite* hint = AddPicture(this, Format("BattleUI/skilltext_hint_%d.qelp", buff.hint), {OverHead(25), Anchor::kCentre, 10});
	hint->runAction(ThenRemove(Later(Paced(0.9f), Glide(Paced(0.3f), OverHead(85)))));
	hint->runAction(Later(Paced(0.8f) + 0.1f, action::fadeOut(Paced(0.3f))));
}

void BattleUnitNode::DeleteBuff(int id) {
	// Only the first entry with this id goes; an id that isn't there is ignored.
	const auto shown = std::find_if(m_buffs.begin(), m_buffs.end(), [&](const BuffUnitData& buff) { return buff.id == id; });
	if (shown == m_buffs.end()) return;
	shown->effect->removeFromParent();
	m_buffs.erase(shown);
	if (id == kInvisibility) m_model->setOpacity(255);
}

void BattleUnitNode::ShowBuffEffects() {
	// The effect of the invisibility itself stays hidden even on a visible model; the lowered
	// opacity shows that buff instead.
	for (const BuffUnitData& buff : m_buffs) buff.effect->setVisible(m_model->isVisible() && buff.id != kInvisibility);
}
