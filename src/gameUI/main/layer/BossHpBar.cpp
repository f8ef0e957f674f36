/*
 * Draws a boss's head, name, life and buff icons on one sprite. init builds the three bars and
 * empty labels once, and the Show methods then fill them in, so each can be called again as values
 * change. A click on a buff icon travels back through the icon's tag to a dialog on the battle
 * window.
 */
#include "gameUI/main/layer/BossHpBar.h"
#include "control/kit/Place.h"
#include "control/kit/ShortNumber.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "shell/Format.h"

using namespace engine;

namespace {

// The three bars take tags 3, 4 and 5 from kFirstBar on, so kLife must stay at 6 or above; another
// bar would need it moved.
enum Tag {
	kHead = 1,
	kName,
	kFirstBar,
	kLife = 6,
	kBuffs
};
constexpr TextLook kWhiteText{Style::kTextSize, Style::kWhite};
constexpr int kBuffsZ = 105, kBuffsPriority = -149; // as the battle's
constexpr Point kFirstBuff{320, 40}, kBuffStep{30, 0};
constexpr float kBuffScale = 0.4f;
constexpr Point kBuffInfoPlace{320, 100};
constexpr int kBuffInfoZ = 10000000;

}

BossHpBar* BossHpBar::create() { return Create<BossHpBar>(); }

bool BossHpBar::init() {
	if (!Sprite::init()) return false;
	setPicture("ms_boss_bar_kuang.qelp");
	static const char* const kColors[kBars] = {"red", "yellow", "green"};
	for (size_t i = 0; i < kBars; ++i) m_bars[i] = AddPicture(this, Format("ms_boss_bar_%s.qelp", kColors[i]), {101, 72, Anchor::kLeft, 0, kFirstBar + int(i)});
	m_name = AddLabel(this, "", {180, 43, Anchor::kCentre, 0, kName}, kWhiteText);
	m_life = AddLabel(this, "", {241, 72, Anchor::kCentre, 0, kLife}, kWhiteText);
	return true;
}

void BossHpBar::ShowBoss(int head, const std::string& name) {
	// m_head starts at -1, so the first real head is loaded, and later calls with the same head
	// keep the picture.
	if (head != m_head) AddPicture(this, Format("MonsterHead/MonsterHead%d.qelp", head), {55, 61, Anchor::kCentre, 0, kHead});
	m_head = head;
	m_name->setText(name);
}

// ---- Life

std::array<float, BossHpBar::kBars> BossHpBar::Fills(int hp, int hpMax) {
	// Whole-number thirds: with 500 of 900, Ratio gets 500, 200 and -100 over 300. A maximum below
	// 3 makes the third 0, and then every bar is full while life is left, which also avoids
	// dividing by zero.
	const int64_t third = hpMax / int(kBars);
	std::array<float, kBars> fills{};
	for (size_t i = 0; i < kBars; ++i) fills[i] = third > 0 ? Ratio(hp - int64_t(i) * third, third) : float(hp > 0);
	return fills;
}

std::string BossHpBar::LifeText(int hp, int hpMax) { return ShortNumber(hp) + '/' + ShortNumber(hpMax); }

void BossHpBar::ShowLife(int hp, int hpMax) {
	const auto fills = Fills(hp, hpMax);
	for (size_t i = 0; i < kBars; ++i) CutBar(m_bars[i], fills[i]);
	m_life->setText(LifeText(hp, hpMax));
}

// ---- Buffs

void BossHpBar::ShowBuffs(const std::vector<int>& buffs) {
	if (buffs.empty()) return removeChildByTag(kBuffs);
	Menu* menu = Put(this, Menu::create(), {0, 0, Anchor::kBottomLeft, kBuffsZ, kBuffs});
	menu->setPriority(kBuffsPriority);
	for (size_t i = 0; i < buffs.size(); ++i) {
		MenuItem* button = MenuItem::create(Format("ShenJieBossBuf/shenjieboss_buff_%d.qelp", buffs[i]));
		// An icon that can't be made is skipped, but its place stays empty, as positions follow
		// the index: the third buff sits at x 380 either way.
		if (!button) continue;
		button->setPressAnimation();
		button->setScale(kBuffScale);
		button->setPosition(kFirstBuff + kBuffStep * float(i));
		button->setCallback({this, &BossHpBar::OnClickBuffCallBack});
		// The buff's id is the button's tag; OnClickBuffCallBack reads it there.
		menu->addChild(button, 0, buffs[i]);
	}
}

void BossHpBar::OnClickBuffCallBack(Node* button) {
	Node* battle = WindowAt(BattleLayer::kPlace);
	ItemInfoDialog* info = battle ? ItemInfoDialog::create() : nullptr;
	if (!info) return;
	info->setPosition(kBuffInfoPlace);
	info->LoadBuff(button->tag());
	battle->addChild(info, kBuffInfoZ);
}
