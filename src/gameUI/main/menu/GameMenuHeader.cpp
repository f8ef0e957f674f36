/*
 * Builds the header around the hero's portrait and keeps it up to date: level, power, pet, VIP
 * digits, map name, clock and experience bar. InitHeader moves the designed widgets to the
 * screen's edges, creates labels and pictures at their places under tags, and then calls the
 * update methods once. Those find their children by tag and mostly pass over what is missing, so
 * the children must be created first. The header's data is read afresh from the stores and tables
 * at each update.
 */
#include "control/ScreenMgr.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Screen.h"
#include "control/text/EffectStrokeLabel.h"
#include "control/text/ImageNumConsole.h"
#include "data/Lists.h"
#include "data/MyPets.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/records/Activity.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/BattleDisplayCell.h"
#include "gameUI/main/menu/ExpBar.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuPlaces.h"
#include "gameUI/main/menu/MenuRules.h"
#include "net/main/Clock.h"
#include "shell/GameScene.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

// What the menu shows of the hero, his pet and where they are.

using namespace engine;
using namespace MenuChild;

namespace {

constexpr int kTextFoolsLeft = 28305;
constexpr int kPowerDigits = 22, kVipDigits = 31;
constexpr int kBestQualityWithoutGlow = 7;
constexpr float kAskTimeInterval = 180;

void KeepToEdge(Node* node) { ScreenMgr::GetInstance()->ConvertNodePoint(node); }
void KeepToRightEdge(Node* node, float x) { SetX(node, OnScreen({x, 0}).x); }

void StretchAlongBottom(Node* menu, Sprite* bar, int z, int tag) {
	Put(menu, bar, {0, 0, Anchor::kBottomLeft, z, tag});
	// Only the width is stretched: a picture 500 wide in a window of 1000 gets a scale of 2 and
	// keeps its height. The check keeps a picture without width from causing a division by zero.
	if (bar && bar->size().width > 0) bar->setScale(director().windowSize().width / bar->size().width, 1);
}

void SetText(Node* menu, int tag, const std::string& text) {
	if (Label* label = menu->childByTag<Label>(tag)) label->setText(text);
}

// Ascended heroes and pets count from 1 again, in frames of their own.
std::string ShowAscension(int level, Node* root, int frameTag, const char* frame, int ringTag) {
	// Besides returning the text, this changes the pictures of the frame and the ring. The first
	// level after the last mortal one reads as 1; up to that level nothing but the text is made.
	if (level <= kLastMortalLevel) return std::to_string(level);
	if (Sprite* sprite = root->childByTag<Sprite>(frameTag)) sprite->setPicture(frame);
	if (Sprite* sprite = root->childByTag<Sprite>(ringTag)) sprite->setPicture("main_fs_lvquan.qelp");
	return std::to_string(level - kLastMortalLevel);
}

}

void GameMenu::InitHeader() {
	// Must come before the labels below, which copy the positions these widgets have after the
	// move.
	for (Node* node : std::initializer_list<Node*>{m_herolevellabel, m_zhandouliLabel, petlevelLabel, headbakSpr, zhandouliSpr, numbackSpr}) KeepToEdge(node);
	KeepToRightEdge(mapbackSpr, 862);
	AddLabel(this, DataConsts::GetInstance()->GetMapNameById(MyHero().sid), {OnScreen({835, 612}), Anchor::kCentre, 300, kMapName}, {Style::kTextSize, {145, 114, 81}});
	CEffectStrokeLabel* clock = CEffectStrokeLabel::create("", GetGlobalFontName(), Style::kTextSize, 0.5f, Style::kWhite, Style::kBlack);
	Put(this, clock, {OnScreen({170, 565}), clock->anchor(), 10, kClock});

	// The head takes the place of a widget that hasn't been moved, so it has to be moved to the
	// edge itself.
	Sprite* head = AddPicture(Root(), "", {heroheadspr->position(), Anchor::kCentre, heroheadspr->z(), kHeroHead});
	head->setScale(0.8f);
	KeepToEdge(head);
	img_headquan->setZ(2);
	img_petheadquan->setZ(2);
	constexpr TextLook kLevelLook{15, Style::kWhite};
	AddLabel(this, "", {m_herolevellabel->position(), Anchor::kCentre, 3, kHeroLevel}, kLevelLook);
	AddLabel(this, "", {petlevelLabel->position(), Anchor::kCentre, 3, kPetLevel}, kLevelLook);
	// The widget only marks the place; UpDataShow draws the power there as digits.
	m_zhandouliLabel->setText("");
	yurenjie_left->setVisible(false);
	yurenjie_left->setColor(Style::kRed);

	StretchAlongBottom(this, Sprite::create("UI/EXPBKG.qelp"), 1, kNoTag);
	StretchAlongBottom(this, ExpBar::create(), 2, kExpBar);

	for (int tag : {MenuButton::kPortrait, MenuButton::kPets, MenuButton::kVip}) KeepToEdge(Item(tag));
	Item(MenuButton::kPortrait)->clearPressAnimation();
	Item(MenuButton::kPets)->clearPressAnimation();
	KeepToRightEdge(Item(MenuButton::kMap), Style::kDesignWidth);
	// The plus and the cross lie on the same point as the fold button, and ShowFoldMark settles
	// which of them fits the row's state.
	for (Node* node : std::initializer_list<Node*>{m_jiaohaoSprite, m_chenghaoSprite}) node->setPosition(MenuPlaces::FoldButton());
	Item(MenuButton::kFoldBottom)->setPosition(MenuPlaces::FoldButton());
	ShowFoldMark();

	// Last, because these calls fill the labels, the bar and the head that were created above.
	// UpdateJingJieDot in particular gives up without a head.
	UpDataShow();
	UpDataPetShow();
	UpdateVipState(MyHero().vipLevel);
	UpdateJingJieDot();
}

void GameMenu::UpDataShow() {
	const HeroData& me = MyHero();
	const DataConsts& tables = *DataConsts::GetInstance();
	SetText(this, kHeroLevel, ShowAscension(me.level, Root(), kHeroFrame, "main_pet_fs_kuang_little.qelp", kHeroLevelRing));

	// The hero's own power, his holy beast's and the fighting pet's, added up in 64 bits so that
	// large values don't overflow.
	const int64_t power = int64_t(me.zhanDouLi) + me.HolyBeastZdl + PetDataMgr::GetInstance()->GetFightPetBattlePower(MyPets());
	ShowDigits(this, power, kPowerDigits, {m_zhandouliLabel->position(), Anchor::kLeft, 1, kPower})->setScale(0.4f);

	if (Sprite* head = Root()->childByTag<Sprite>(kHeroHead)) head->setPicture(HeroPicture(me.professional, me.sex));
	// The table is asked with one less than the level, so a hero of level 1 asks with 0.
	if (ExpBar* bar = childByTag<ExpBar>(kExpBar)) bar->Show(me.level, Ratio(me.DetailData.exp, tables.GetHeroLevelUpExp(me.level - 1)));
}

void GameMenu::OnDelayExpProgress(float) {
	if (ExpBar* bar = childByTag<ExpBar>(kExpBar)) bar->StartFilling();
}

void GameMenu::UpDataPetShow() {
	// The fighting pet is the one at position 0; without one the pointer is null and the level is
	// emptied below.
	const PetData* pet = FindPtrBy(&PetData::fightPos, 0, MyPets());
	// Has to be read before the new head is put in, or it would be true on the first drawing too.
	const bool isRedraw = Root()->childByTag(kPetHead);
	const Spot spot{petheadspr->position(), Anchor::kCentre, 1, kPetHead};

	Sprite* head = pet ? PetDataMgr::GetInstance()->CreatePetHead(pet->id, 1, false, pet->Property.qualityStar > kBestQualityWithoutGlow) : nullptr;
	// Null without a fighting pet, and also if no head could be made for him; both get the same
	// picture instead.
	if (head) {
		Put(Root(), head, spot);
	} else {
		head = AddPicture(Root(), "zhuazi.qelp", spot);
		head->setScale(0.7f);
	}
	KeepToEdge(head);

	if (!pet) return SetText(this, kPetLevel, "");
	const int level = pet->Property.level;
	SetText(this, kPetLevel, isRedraw ? ShowAscension(level, Root(), kPetFrame, "main_pet_fs_kuang.qelp", kPetLevelRing) : std::to_string(level));
}

void GameMenu::UpdateVipState(int vip) {
	if (Node* button = FindButton(MenuButton::kVip)) {
		ImageNumConsole* digits = ImageNumConsole::createWithNumber(vip, kVipDigits, 0.7f);
		Put(button, digits, {73, 16, digits->anchor(), 1, kBadge});
	}
	// The hero on the map carries the VIP level as well. Map or hero may not be there yet, for
	// instance while the menu is being built.
	const GameMap* map = FindWindow<GameMap>();
	if (qov_hero* hero = map ? map->GetHeroNode() : nullptr) hero->SetVipLevel(vip);
}

void GameMenu::UpdateJingJieDot() {
	if (!Heroes().IsJingJieCanUpgrate()) return Root()->removeChildByTag(kRealmDot);
	const Node* head = Root()->childByTag(kHeroHead);
	// A dot that is already there is kept, so repeated calls don't pile up more of them.
	if (!head || Root()->childByTag(kRealmDot)) return;
	AddPicture(Root(), "UI/dot_sel.qelp", {head->position() + Middle(head) - Point{10, 10}, Anchor::kCentre, 10, kRealmDot});
}

void GameMenu::UpdateYuRenJieLeft(const YuRenJie& event) {
	const bool isThere = MenuRules::InScene({CHero::kAprilFool});
	// The label shows only in the April fools' scene; elsewhere it is hidden and its old text is
	// left alone.
	yurenjie_left->setVisible(isThere);
	if (isThere) yurenjie_left->setText(Str(kTextFoolsLeft, event.leftNum));
}

void GameMenu::OnSysTimeUpdate(float dt) {
	// Adds up the time between calls. At one call a second the 180th asks the server for its time,
	// and the count starts again from 0.
	m_sinceTimeAsked += dt;
	if (m_sinceTimeAsked >= kAskTimeInterval) {
		m_sinceTimeAsked = 0;
		MsgDealMgr::QuerySYSTime();
	}
	// Passing true each second doesn't force these two on: they decide for themselves whether
	// their time has come.
	TurnOnTangBaoCiFu(true);
	TurnOnYaoShiDuoBao(true);
	if (auto* clock = childByTag<CEffectStrokeLabel>(kClock)) clock->setText(GameScene::sharedGameScene()->GetSysTimeStr());
}

// Shows one card at a time: ReplaceChild puts the new one in under the same tag. The bottom row is
// folded only once a card is there, so a failed creation leaves the menu as it was.
void GameMenu::CreateNearPlayerShow(const HeroData& player) {
	BattleDisplayCell* card = BattleDisplayCell::create();
	if (!card) return;
	card->UpDataShow(player);
	card->setCallBack({GameLayer::Current(), &GameLayer::SelNearPlayerCallBack});
	ReplaceChild(this, card, 10, kNearPlayerCard);
	ScreenMgr::GetInstance()->ConvertNodePoint(card, {272, 430});
	SetBottomMenuHide(true);
}
