/*
 * Puts short-lived effects and status displays on the game layer: the battle opening, level-up,
 * microphone, pet reveal, collecting bar and boss bar. Pieces are found again by tag or by window
 * class rather than kept in members, so updates and removals work from those alone. The collecting
 * bar and the boss bar must be created by their Show or Add call before later calls can change
 * them.
 */
#include "control/ScreenMgr.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/BattleStartAni.h"
#include "gameUI/main/layer/BossHpBar.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/notices/AllServerBanner.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using namespace engine;

static const int kSoundLevelUp = 22, kLevelUpZ = 10;
static const WindowPlace kMicrophone{10000, 10000};

void GameLayer::PlayBattleStartAni() {
	// The old animation goes first, so a battle that starts while it still runs gets one from the
	// beginning.
	RemoveWindow<BattleStartAni>();
	OpenWindow<BattleStartAni>();
}

void GameLayer::ShowLevelUpEffect() {
	// Silent during a battle, but the model and the effect on the map's hero are still updated.
	if (!IsWindowOpen<BattleLayer>()) SoundMgr::GetInstance()->PlayEffect(kSoundLevelUp);
	qov_hero* hero = GameMap::MyHeroNode();
	if (!hero) return;
	hero->UpdateFsModel(MyHero()); // an ascended one looks different from some level on
	PlayOnce(hero, "UI/shengjichutu", {0, 0, Anchor::kBottomLeft, kLevelUpZ});
}

void GameLayer::ShowVoiceMac(bool shown) {
	// Removed in both cases, so showing it twice leaves one microphone.
	removeChildByTag(kMicrophone.tag);
	if (shown) AddLoop(this, "UI/liaotianmac", {Middle(this), Anchor::kBottomLeft, kMicrophone.z, kMicrophone.tag});
}

void GameLayer::PlayPetShowAnimate(int displayType, bool share) {
	PetShowLayer* show = OpenWindow<PetShowLayer>();
	if (!show) return;
	show->StartDraw(displayType);
	if (share) show->setShowShare(displayType);
}

// Both arguments are ignored; the banner is only woken, and without one nothing happens.
void GameLayer::reStarScroll(int, int) {
	if (AllServerBanner* banner = FindWindow<AllServerBanner>()) banner->Wake();
}

void GameLayer::EffectPlayEnd(Node* effect) {
	if (effect) effect->removeFromParent();
}

// ---- The bar that fills while the hero collects

static const WindowPlace kCollectBase{27, 1}, kCollectFill{26, 2}, kCollectFrame{28, 2};
static const Point kCollectPlace{240, 170};
static const float kCollectCaptionY = 45;

static Sprite* AddCollectPiece(Node* layer, const char* picture, WindowPlace place) {
	const ScreenMgr& screen = *ScreenMgr::GetInstance();
	Sprite* piece = AddPicture(layer, picture, {screen.GetRelativePoint_DefMiddle(kCollectPlace), Anchor::kBottomLeft, place.z, place.tag});
	screen.ConvertNodePoint(piece);
	return piece;
}

// With create false, only the fill is cut to the fraction and the caption is ignored; if no bar is
// there, nothing happens. With create true, the bar starts empty whatever the fraction says.
void GameLayer::AddCollectBar(bool create, float fraction, const std::string& caption) {
	if (!create) {
		if (Sprite* fill = childByTag<Sprite>(kCollectFill.tag)) CutBar(fill, fraction);
		return;
	}
	Sprite* base = AddCollectPiece(this, "loading_dise.qelp", kCollectBase);
	auto* label = CEffectStrokeLabel::create(caption, GetGlobalFontName(), Style::kTextSize, 0.5f, Style::kWhite, Style::kBlack);
	// The caption is a child of the base, so RemoveCollectBar takes it away without a tag of its
	// own.
	Put(base, label, {Middle(base).x, kCollectCaptionY});
	CutBar(AddCollectPiece(this, "loading_setiao.qelp", kCollectFill), 0);
	AddCollectPiece(this, "loading_kuang.qelp", kCollectFrame);
}

void GameLayer::RemoveCollectBar() {
	// The three pieces are separate children of the layer, so each has to be removed by its own
	// tag.
	for (WindowPlace piece : {kCollectBase, kCollectFill, kCollectFrame}) removeChildByTag(piece.tag);
}

// ---- A world boss

static const Point kBossBarPlace{480, 530};

// The buff list is ignored here; ShowMsBossBuffIcon shows it.
void GameLayer::ShowMsBossHpBar(bool shown, int picture, const std::string& name, int hp, int hpMax, int z, int offset, const std::vector<int>&) {
	if (!shown) return RemoveWindow<BossHpBar>();
	BossHpBar* bar = OpenWindow<BossHpBar>();
	if (!bar) return;
	bar->setZ(z);
	// The offset is added to the height before centring: 20 turns 530 into 550.
	bar->setPosition(InMiddle(kBossBarPlace + Point{0, float(offset)}));
	bar->ShowBoss(picture, name);
	bar->ShowLife(hp, hpMax);
}

void GameLayer::ShowMsBossBuffIcon(bool shown, const std::vector<int>& buffs) {
	// Hiding passes an empty list, which makes ShowBuffs remove the icons while the bar stays.
	// Without an open bar the buffs are dropped, so the bar must be shown first.
	if (BossHpBar* bar = FindWindow<BossHpBar>()) bar->ShowBuffs(shown ? buffs : std::vector<int>{});
}
