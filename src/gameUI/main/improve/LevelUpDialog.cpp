/*
 * Fills the level-up window from one LevelUpInfo: the gain in power, the row of pet places, the
 * pets themselves and a preview of what opens next. init loads the fixed layout, then setData
 * makes a content node that the Show methods fill, so it must run after init and before any of
 * them. The preview comes from a table of level ranges. The window goes away on a button or by
 * itself after ten seconds.
 */
#include "gameUI/main/improve/LevelUpDialog.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Digits.h"
#include "control/kit/Gates.h"
#include "control/kit/Once.h"
#include "data/PetDataMgr.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/records/Activity.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "world/UrvaAnim.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kPriority = -140, kDimming = 150;
constexpr float kLongest = 10;
constexpr int kContentZ = 10, kContentTag = 1110, kShineTag = 1111, kOpeningLevelTag = 1;
constexpr int kGreenDigits = 2, kGreyDigits = 28;
constexpr int kPetPlaces = 5;
constexpr int kLastLevelWithFinger = 19;
constexpr int kTextPetLevel = 27723, kTextLevelUnit = 27262, kTextPetMayRise = 27724, kTextMoreToCome = 22645;

// What a hero of these levels is shown; it opens at the last of them.
constexpr struct Preview {
	int first, last;
	const char* icons[3];
} kPreviews[] = {
	{6, 8, {"chongwuxunfangIcon.qelp"}},
	{9, 14, {"zuoqiIcon_nor.qelp"}},
	{15, 16, {"chongwujinhuaIcon.qelp"}},
	{17, 21, {"duanzao.qelp"}},
	{22, 22, {"wanfa.qelp"}},
	{23, 24, {"jingji.qelp"}},
	{25, 26, {"shimenrenwuIcon_nor.qelp"}},
	{27, 28, {"yunbiao_Icon.qelp"}},
	{29, 29, {"fuben.qelp", "zhuoguei_Icon.qelp", "bangpaiIcon_nor.qelp"}},
	{30, 30, {"kunlunshan.qelp", "tiaozhanlingmo_nor.qelp"}},
	{31, 31, {"shengjiefubenIcon_nor.qelp", "shengjiezhuangbeijiIcon_cm_nor.qelp", "chongwushengjiIcon_cm_nor.qelp"}},
	{32, 36, {"chongwuxuemaiIcon.qelp", "wanfa_cangbaotu.qelp"}},
	{37, 38, {"xilianzhuangbeiIcon.qelp", "wanfa_yinyongshilian.qelp"}},
	{39, 40, {"zhuangbeicuilianIcon.qelp", "xiangqianfubenIcon.qelp"}},
	{41, 43, {"zhanweiqianghuahuaIcon.qelp", "jp_chongkaifubenIcon.qelp", "mainIcn_feixian.qelp"}},
	{44, 45, {"petHuanhuaIcon.qelp", "rchangBoss.qelp"}},
	{46, 49, {"horseStrenIcon.qelp"}},
	{50, 52, {"petSkyBookIcon.qelp"}},
};
// Taken from the last row, so a range added at the end extends the previews by itself.
constexpr int kLastPreviewedLevel = kPreviews[std::size(kPreviews) - 1].last;

}

LevelUpDialog* LevelUpDialog::create() { return Create<LevelUpDialog>(); }

bool LevelUpDialog::init() {
	SetButtons("touchOkMenu", kAnyButton<LevelUpDialog, &LevelUpDialog::touchOKButton>);
	if (!InitWindow("ccb/tishiScreen6.ccbi", {kPriority, false})) return false;
	addChild(ColorLayer::create(Style::kBlack, kDimming), -1);
	AddLoop(Root(), "UI/titlesunshine", {480, 550, Anchor::kCentre, -1, kShineTag})->setScale(2.5f);
	return true;
}

void LevelUpDialog::setData(const LevelUpInfo& levelUp) {
	// Comes first, since the methods below add their pictures and digits to this node.
	m_content = Put(Root(), Node::create(), {0, 0, Anchor::kBottomLeft, kContentZ, kContentTag});
	ShowPower(levelUp);
	ShowPetPlaces(levelUp.openSlots);
	ShowPets(levelUp);
	ShowNextFeature(levelUp.newLevel);
	// Marks the stored level-up as shown. It comes after the Show methods, so they read their data
	// untouched even if levelUp refers to that same record.
	DataMgr::GetInstance()->Getm_LevelUpInfo().oldLevel = -1;
	scheduleOnce(&LevelUpDialog::OnAutoClose, kLongest);
}

void LevelUpDialog::ShowPower(const LevelUpInfo& levelUp) {
	// Widened before adding, so that the sum of two large powers cannot overflow an int.
	const int64_t before = int64_t(levelUp.heroPowerBefore) + levelUp.petPowerBefore;
	const int64_t after = int64_t(levelUp.heroPowerAfter) + levelUp.petPowerAfter;
	const Point at = powerpos->position() - Point{0, 5};
	ShowDigits(m_content, before, Digits::kPower, at - Point{100, 0});
	AddPicture(m_content, "jia_lv.qelp", at - Point{15, 0});
	// A loss is shown as 0: 5000 before and 4800 after gives 0, not -200.
	ShowDigits(m_content, std::max<int64_t>(after - before, 0), kGreenDigits, {at, Anchor::kLeft});
}

void LevelUpDialog::ShowPetPlaces(int open) {
	for (int place = 0; place < kPetPlaces; ++place) {
		Sprite* circle = CircleSprite[place];
		// Takes away digits left from an earlier call, which would otherwise stay on a place that
		// has opened since.
		circle->removeChildByTag(kOpeningLevelTag);
		// The count of open places is also the index of the next one to open. With 2 open, places
		// 0 and 1 look open, place 2 shows its opening level, and 3 and 4 look closed. With 5 open
		// no level is shown.
		if (place != open) {
			circle->setPicture(place < open ? "LevelUpCircleOpen.qelp" : "LevelUpLayerCircle.qelp");
			continue;
		}
		circle->setPicture("petLevelOpenBack.qelp");
		ShowDigits(circle, PetDataMgr::GetInstance()->PetFightPosOpenLevel(place), kGreyDigits, {17, 50, Anchor::kLeft, 0, kOpeningLevelTag});
	}
}

// Until the player raises them himself, pets rise with the hero.
void LevelUpDialog::ShowPets(const LevelUpInfo& levelUp) {
	// The gate is asked about the new level handed in, not the level in the hero's store.
	const bool riseAlong = !IsOpen(kPetLevelGate, levelUp.newLevel);
	const std::string note = riseAlong ? Str(kTextPetLevel) + std::to_string(levelUp.newLevel) + Str(kTextLevelUnit) : Str(kTextPetMayRise);
	// Ids beyond the fifth are left out, as there is no circle to put them on.
	for (int place = 0; place < std::min(kPetPlaces, int(levelUp.petIds.size())); ++place) {
		const Point at = CircleSprite[place]->position();
		AddPicture(m_content, Format("MonsterHead/MonsterHead%d.qelp", levelUp.petIds[size_t(place)]), {at, Anchor::kCentre, 1})->setScale(0.85f);
		AddLabel(m_content, note, at - Point{0, 50});
	}
}

LevelUpDialog::NextFeature LevelUpDialog::addOpenFunc(int level) {
	const Preview* preview = FindRange(kPreviews, level);
	// Below 6 there are no icons, and level 8 is named as the next opening. Above 52 the result is
	// the same, but ShowNextFeature then hides that number.
	if (!preview) return {kPreviews[0].last, {}};
	// Level 30 gives two icons, up to the null; level 29 fills all three places, so the search
	// ends at the array's end.
	return {preview->last, {preview->icons, std::find(std::begin(preview->icons), std::end(preview->icons), nullptr)}};
}

void LevelUpDialog::ShowNextFeature(int level) {
	constexpr float kIconGap = 150;
	const NextFeature next = addOpenFunc(level);
	// Centres the row: one icon stands in the middle, and of three the first stands 150 to the
	// left of it.
	float x = (Style::kDesignWidth - kIconGap * (float(next.icons.size()) - 1)) / 2;
	for (const char* icon : next.icons) {
		AddPicture(m_content, icon, {x, 190});
		x += kIconGap;
	}
	ShowDigits(m_level2, level, kGreenDigits);
	ShowDigits(m_level3, next.level, kGreenDigits);

	// At 52 the last preview still shows; from 53 on, a picture and a line of text replace the
	// number and its words.
	const bool hasPreview = level <= kLastPreviewedLevel;
	m_level3->setVisible(hasPreview);
	m_sprite1->setVisible(hasPreview);
	if (hasPreview) return;
	AddPicture(m_content, "tishiScreen6_willOpen.qelp", m_sprite1->position() - Point{25, 0});
	AddLabel(m_content, Str(kTextMoreToCome), {480, 195});
}

void LevelUpDialog::touchOKButton() {
	// Up to level 19 closing by button also starts the guide's arrow. The automatic close goes
	// through OnAutoClose and does not.
	if (MyHero().level <= kLastLevelWithFinger) GuideMgr::GetInstance()->RunYellowArrow();
	CloseWindow();
}
