/*
 * Shows who the hero is, his experience and life as bars, and two groups of ten attributes, one of
 * them visible at a time. UpdateState() redraws all of it from the stores, the hidden group
 * included, so ShowGroup() mainly switches visibility and remembers the choice for Help(). The
 * equipment page is added once in init(), while the medal page is put there on demand, after its
 * list has been asked for.
 */
#include "gameUI/hero/character/HeroStatePage.h"
#include "control/Page.h"
#include "control/kit/Follow.h"
#include "control/kit/Help.h"
#include "control/kit/Level.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/GlowingBar.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroMedalPage.h"
#include "net/hero/Medals.h"
#include "net/main/MainScreen.h"

using namespace engine;

namespace {

enum {
	kTextBasicHelp = 15820,
	kTextAdvancedHelp = 15821,
	kTextNone = 26721,
	kTextHelpTitle = 26747,
};
constexpr std::pair<int, int> kProfessionTexts[] = {{1, 26453}, {2, 26454}, {5, 26455}};

enum {
	kBasic = 1,
	kAdvanced = 2,
	kWorldLevel = 20,
	kHelp = 21
};
constexpr int kEquipZ = 2, kEquipAhead = 4, kMedalZ = 10, kMedalAhead = 6;

// Labels are found by position: the first value goes to tag 1, the second to tag 2. A missing
// label is passed over but still counted, so later values keep their places.
void ShowValues(Node* group, std::initializer_list<int> values) {
	int tag = 0;
	for (int value : values)
		if (Label* label = group->childByTag<Label>(++tag)) label->setText(std::to_string(value));
}

// More than the whole is drawn as nothing.
void ShowBar(Sprite* bar, Label* numbers, int64_t part, int64_t whole) {
	// With 30 of 120 the bar gets Ratio(30, 120); with 130 of 120 it gets 0, while the numbers
	// still read 130/120.
	ShowGlowingBar(bar, part <= whole ? Ratio(part, whole) : 0, {"hero_state_exp_effect.qelp", {12, 2}, 0.5f});
	numbers->setText(std::to_string(part) + '/' + std::to_string(whole));
	numbers->setColor(Style::kWhite);
}

}

HeroStatePage* HeroStatePage::create() { return Create<HeroStatePage>(); }
HeroStatePage* HeroStatePage::Find() { return FindChild<HeroStatePage>(FindWindow<HeroLayer>(), kTag); }

bool HeroStatePage::init() {
	static const Button<HeroStatePage> kButtons[] = {
		{kBasic, kAdvanced, &HeroStatePage::ShowGroup},
		{kWorldLevel, &HeroStatePage::AskWorldLevel},
		{kHelp, &HeroStatePage::Help},
	};
	SetButtons("m_selectMenu", kButtons);
	if (!InitWindow("ccb/hero_state.ccbi", {-130, false, WindowLook::kPage})) return false;
	// The page goes on without the equipment if that page cannot be made.
	if (HeroEquipPage* equip = HeroEquipPage::create()) {
		addChild(equip, kEquipZ, HeroEquipPage::kTag);
		FollowPriority(equip, kEquipAhead);
		equip->ReLoadData(MyHero());
	}
	ShowGroup(kBasic);
	// The guild's name comes from Guilds() and not from the hero's values, so both are followed.
	Follow(Own::kValues | Own::kGuild, {this, &HeroStatePage::UpdateState});
	return true;
}

void HeroStatePage::UpdateState() {
	const HeroDetailData& values = MyHero().DetailData;
	const int* base = values.baseAttr;
	ShowIdentity();
	// The table is asked with one less than the level: a hero of level 30 passes 29.
	ShowBar(m_9Sprite1, m_expLabel, values.exp, DataConsts::GetInstance()->GetHeroLevelUpExp(MyHero().level - 1));
	ShowBar(m_Sprite2, m_hpLabel, values.Hp, values.HpMax);
	// The order is that of the label tags: base[1] goes to tag 6 and base[0] to tag 7.
	ShowValues(m_basic, {values.Ad, values.Ap, values.HpMax, values.Def, values.Speed, base[1], base[0], base[2], base[3], base[4]});
	ShowValues(m_senior, {values.Hit, values.HurtBack, values.Avoid, values.Crid, values.BeatBack, values.Combo, values.CutHurt, values.Parry, values.Tenacity, values.Block});
}

void HeroStatePage::ShowIdentity() {
	const HeroData& me = MyHero();
	const CoupleData& couple = Social().couple;
	// A profession that is not in the table leaves the label as it was.
	for (const auto& [profession, text] : kProfessionTexts)
		if (profession == me.professional) m_menpai->setText(Str(text));
	m_idLabel->setText(std::to_string(me.id));
	m_tdengjiLabel->setText(LevelNumber(me.level));
	m_bangpaiLabel->setText(me.FactionId != 0 ? Guilds().info.name : Str(kTextNone));
	m_xianlv->setText(couple.IsMarried ? couple.roleName : Str(kTextNone));
	m_jieyi->setText(me.JieYiId != 0 ? me.JieYiName : Str(kTextNone));
}

void HeroStatePage::ShowGroup(int tag) {
	m_showsAdvanced = tag == kAdvanced;
	m_basic->setVisible(!m_showsAdvanced);
	m_senior->setVisible(m_showsAdvanced);
	for (int button : {kBasic, kAdvanced}) Item(button)->setPicture(MenuItem::Normal, button == tag ? "uis_btn_y4_sel.png" : "uis_btn_y4_nor.png");
	UpdateState();
}

void HeroStatePage::AskWorldLevel() { MsgDealMgr::QueryWorldLevel(); }

void HeroStatePage::Help() { ShowRules(this, kTextHelpTitle, m_showsAdvanced ? kTextAdvancedHelp : kTextBasicHelp); }

void HeroStatePage::ShowHeroMedalPage() {
	MsgDealMgr::QueryMedalList(); // its answer fills the page
	HeroMedalPage* page = HeroMedalPage::create();
	ReplaceChild(this, page, kMedalZ, HeroMedalPage::kTag);
	FollowPriority(page, kMedalAhead);
}
