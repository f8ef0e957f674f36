/*
 * Shows a cover, a tip, rising stars and a progress bar while a map's pictures are loaded. ResByid
 * works out how many pieces the map has and starts from the first; each call of LoadResoruce then
 * loads one piece and moves the bar by one. Nothing here calls these two, so the owner has to
 * drive them, in that order. The progress counts steps and is not tied to the number of pieces.
 */
#include "boot/ResourceLoadLayer.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/effects/SoundMgr.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "engine/Action.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "shell/helpers/SystemHelper.h"
#include "world/map/GameMap.h"
#include <algorithm>

using namespace engine;

enum {
	kTextFirstTip = 11000, // and those that follow it
	kTextVersion = 11101
};

static const int kPictureSize = 512; // of a map's pieces
static const int kFirstCover = 2, kFewCovers = 4, kAllCovers = 8, kLevelForAll = 22;
static const int kBattleMusic = 7;

ResourceLoadLayer* ResourceLoadLayer::create() { return Create<ResourceLoadLayer>(); }

bool ResourceLoadLayer::init() {
	if (!InitWindow("ccb/loading2.ccbi", {-160, false, WindowLook::kLayout, true, 0, 1})) return false;
	AddCover();
	// Hidden but still needed: setProgress reads its height on the screen to place the percentage.
	m_tapsLabel->setVisible(false);

	m_bar = Sprite::create("loading_setiao.qelp");
	// An empty sprite stands in for a missing picture, since AddTip and setProgress use the bar
	// without a check.
	if (!m_bar) m_bar = Sprite::create();
	Sprite* frame = Sprite::create("loading_kuang.qelp");
	m_bar->setAnchor({0, 0});
	adaptPosToUIByOffset(m_bar, {194, 30});
	addChild(m_bar, 1);
	if (frame) {
		frame->setAnchor({0, 0});
		adaptPosToUIByOffset(frame, {195, 30});
		addChild(frame, 2);
	}
	m_percent = CEffectStrokeLabel::create("", GetGlobalFontName(), 18, 1, Style::kWhite, Style::kBlack);
	addChild(m_percent, 2);
	AddTip();
	// Only after the bar and the percentage exist, as it changes both.
	setProgress(0);

	Label* version = Label::create(Str(kTextVersion), GetGlobalFontName(), 18);
	adaptPosToUIByOffset(version, {480, 20});
	addChild(version, 2);
	AddStar();
	schedule(&ResourceLoadLayer::AddStar, 0.5f);
	return true;
}

// The map, or the battle on it, has its music back.
void ResourceLoadLayer::exit() {
	LayerEx::exit();
	const BattleLayer* battle = FindWindow<BattleLayer>();
	if (battle && battle->isVisible())
		SoundMgr::GetInstance()->PlayBGMusic(kBattleMusic);
	else if (GameMap* map = FindWindow<GameMap>())
		map->StartPlayBgMusic(MyHero());
}

// ---- The map's pictures

void ResourceLoadLayer::ResByid(int mapId) {
	const Size map = DataConsts::GetInstance()->GetMapSizeById(mapId);
	// Rounds up, so a partly filled piece counts. A map of 1300 by 1024 has 1811 / 512 = 3 by 1535
	// / 512 = 2, that is 6 pieces.
	const auto pieces = [](float length) { return (int(length) + kPictureSize - 1) / kPictureSize; };
	m_mapId = mapId;
	m_next = 0;
	m_count = pieces(map.width) * pieces(map.height);
}

void ResourceLoadLayer::LoadResoruce() {
	if (isLoadingRes()) return;
	textures().load(Format("map/map_image/map%d_%d.qelj", m_mapId, m_next++));
	setProgress(m_progress + 1);
}

void ResourceLoadLayer::setProgress(int percent) {
	// A negative value starts again at 0. Anything else can only raise the progress: at 40, a 30
	// leaves 40 and a 130 gives 100.
	m_progress = percent < 0 ? 0 : std::min(std::max(percent, m_progress), 100);
	CutBar(m_bar, Ratio(m_progress, 100));
	m_percent->setText(Format("%d%%", m_progress));
	// Placed anew each time, because the text's width changes with its digits and it is centred on
	// 480.
	adaptPosToUIByOffset(m_percent, {480 - m_percent->size().width / 2, m_tapsLabel->position().y - 73});
}

// ---- What the player looks at meanwhile

// They take turns, also from one map to the next. A new player has not seen what the later ones show.
void ResourceLoadLayer::AddCover() {
	// Outlives the layer, so the next one goes on from here. With four covers, 3 is followed by 0,
	// which is cover2.
	static int cover = -1;
	const int count = MyHero().level < kLevelForAll ? kFewCovers : kAllCovers;
	if (cover < 0) cover = SystemHelper::RandomRange(0, count - 1);
	cover = (cover + 1) % count;
	if (Sprite* picture = AddBackground(this, Format("cover%d.qelj", kFirstCover + cover))) picture->setZ(0);
}

void ResourceLoadLayer::AddTip() {
	// The tips have to follow each other without a gap, as the first empty text ends the search.
	int last = kTextFirstTip;
	while (!Str(last + 1).empty()) ++last;
	const std::string& text = Str(SystemHelper::RandomRange(kTextFirstTip, last));
	if (text.empty()) return;
	CEffectStrokeLabel* tip = CEffectStrokeLabel::create(text, GetGlobalFontName(), 22, 1, Style::kWhite, Style::kBlack);
	const Size size = tip->size();
	adaptPosToUIByOffset(tip, {480 - size.width / 2, m_bar->size().height + 5 + size.height});
	addChild(tip, 2);
}

void ResourceLoadLayer::AddStar() {
	Sprite* star = Sprite::create(Format("LogUI/xing_0%d.qelp", SystemHelper::RandomRange(1, 3)));
	if (!star) return;
	const Point start = calPosToUIByOffset({50.f + float(SystemHelper::RandomRange(0, 859)), -20});
	star->setPosition(start);
	// Each star rises for 10 seconds and then removes itself. With a new one every half second,
	// about 20 are there at once.
	star->runAction(action::sequence({action::moveTo(10, {start.x, 600}), action::removeSelf()}));
	star->runAction(action::repeatForever(action::sequence({action::fadeTo(1, 100), action::fadeTo(1, 255)})));
	addChild(star, 5);
}
