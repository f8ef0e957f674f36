/*
 * Shows how the fight with a daily boss went, from the result in BossStore, and lights the stars
 * won one by one. runStarAnim and LightStar take turns through the callbacks they hand to
 * PlayOnce: the first plays an effect at the next star, the second shows that star and counts it
 * in m_lit. Closing sends the request that suits the result's mode and only then resets the
 * result, so the mode has to be read first.
 */
#include "gameUI/battle/dungeon/StarAwardDialog.h"
#include "control/kit/Digits.h"
#include "control/kit/Once.h"
#include "data/stores/CDailyBoss.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/dungeon/Celebration.h"
#include "net/battle/Dungeon.h"
#include "net/main/NpcTalk.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>

using namespace engine;

namespace {

enum Mode {
	kShown = -1,
	kDefeatedForNpc = 0,
	kClearedDungeon = 2
};
// By the stars.
const struct {
	const char *cleared, *defeated;
} kTitles[] = {
	{"tongguanshibai.qelp", "tongguanshibai.qelp"},
	{"putong_tongguan.qelp", "putongjipou.qelp"},
	{"wanmei_tongguan.qelp", "jingyingjipou.qelp"},
	{"zhaosheng_tongguan.qelp", "chaoshenjipou.qelp"},
};
constexpr int kEffectZ = 10;
constexpr int kHeldHeroLevel = 7; // his first boss leaves him standing

}

StarAwardDialog* StarAwardDialog::create() { return Create<StarAwardDialog>(); }

bool StarAwardDialog::init() {
	static const Button<StarAwardDialog> kButtons[] = {{Celebration::kClose, &StarAwardDialog::CloseWindow}};
	SetButtons("touchanjianMenu", kButtons);
	if (!InitWindow("ccb/huodong_wanmeitongguan.ccbi", {-132})) return false;
	const CDailyBoss& result = BossStore();
	// Keeps the count within kTitles and m_xingSprite. A stored 5 becomes 3, and as the two then
	// differ, the title picture isn't set.
	m_stars = std::clamp(result.stars, 0, kStars);
	if (m_stars == result.stars) m_Sprite1->setPicture(result.mode == kDefeatedForNpc ? kTitles[m_stars].defeated : kTitles[m_stars].cleared);
	ShowDigits(m_Label, result.score);
	ShowDigits(m_Label1, result.second);
	for (Sprite* star : m_xingSprite) star->setVisible(false);
	if (m_stars > 0) Celebration::AddShine(Root());
	runStarAnim();
	return true;
}

void StarAwardDialog::runStarAnim() {
	// With 2 stars m_lit goes 0, 1, 2 and the chain stops here, before a third sprite is asked
	// for. With 0 stars nothing is played.
	if (m_lit == m_stars) return;
	const Point place = m_xingSprite[m_lit]->position() - Point{42, 92};
	PlayOnce(Root(), "UI/star", {place, Anchor::kBottomLeft, kEffectZ}, {0, 0.08f, {this, &StarAwardDialog::LightStar}});
}

void StarAwardDialog::LightStar() {
	Sprite* star = m_xingSprite[m_lit++];
	star->setVisible(true);
	PlayOnce(Root(), "UI/starLight", {star->position(), Anchor::kBottomLeft, kEffectZ}, {0, 0.1f, {this, &StarAwardDialog::runStarAnim}});
}

void StarAwardDialog::CloseWindow() {
	CDailyBoss& result = BossStore();
	if (result.mode == kDefeatedForNpc) MsgDealMgr::QueryNpcChatOption(0);
	if (result.mode == kClearedDungeon) MsgDealMgr::QueryCopyExit();
	if (qov_hero* hero = GameMap::MyHeroNode(); hero && MyHero().level == kHeldHeroLevel) hero->SetPause(false);
	result.score = result.stars = 0;
	result.mode = kShown;
	LayerEx::CloseWindow();
}
