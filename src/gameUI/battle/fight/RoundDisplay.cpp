/*
 * Draws the round counter of a battle and, for the battle types in kRatings, a row of badges that
 * turn gray as the rounds pass. init picks the rating and makes the nodes once; Show then brings
 * number and badges up to date, and calls ShowBadges only when there is a rating.
 * PlayBattleStartAnimate stands apart: it puts a short opening on the field and touches neither
 * the number nor the badges.
 */
#include "gameUI/battle/fight/RoundDisplay.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Once.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fighters/Staging.h"
#include "shell/Format.h"
#include "shell/GameScene.h"
#include <algorithm>

using namespace engine;
using namespace engine::action;

struct RoundDisplay::Rating {
	struct Badge {
		const char* picture; // with "_gray" once it is lost
		float x;
		int lostIn; // that round; 0: never
	};
	int battleType;
	int firstTag;
	float scale;
	std::vector<Badge> badges;
	// They must ascend, because Show searches them with lower_bound.
	int limits[2]; // the number shows the next of them that isn't past
	bool warns; // those that are left wobble in the round before one is lost
};

namespace {

const RoundDisplay::Rating kRatings[] = {
	{BattleParams::kThreeStars, RoundDisplay::kStars, 1, {{"BattleStar", 450, 0}, {"BattleStar", 480, 9}, {"BattleStar", 510, 7}}, {6, 8}, true},
	{BattleParams::kTwoLogos, RoundDisplay::kLogos, 0.5f, {{"BattleSkillLogo_1", 450, 5}, {"BattleSkillLogo_2", 510, 10}}, {10, 30}, false},
};
constexpr float kTop = 615, kBadgeY = 580;
constexpr int kBattleMusic = 7;
constexpr int kOpeningZ = 5000;

// The resting place is read from the sprite, so it has to be in place and still when this is
// called. Both movements go on until the sprite's actions are stopped.
void Wobble(Node* badge) {
	const Point at = badge->position();
	badge->runAction(repeatForever(sequence({rotateTo(0.1f, 10), rotateTo(0.1f, 0)})));
	badge->runAction(repeatForever(sequence({moveTo(0.1f, at - Point{2, 0}), moveTo(0.1f, at)})));
}

}

RoundDisplay* RoundDisplay::create(Node* field) { return Create<RoundDisplay>(field); }

bool RoundDisplay::init(Node* field) {
	m_field = field;
	// A battle type that isn't in the table leaves m_rating null: the counter then stands at the
	// right, without badges.
	for (const Rating& rating : kRatings)
		if (rating.battleType == BattleLayer::Params().m_battleType) m_rating = &rating;

	const auto place = [&](float plainX, float ratedX) { return m_rating ? InMiddle({ratedX, kTop}) : AtRight({plainX, kTop}); };
	AddPicture(field, "BattleUI/BattleRoundNumBgStart.qelp", {place(800, 395), Anchor::kCentre, 0, kCaption});
	AddPicture(field, "BattleUI/BattleRoundNumBg.qelp", {place(870, 540), Anchor::kCentre, 0, kNumberBack});
	m_number = Put(field, MakeDigits("", "BattleUI/BattleRoundNum.qelp", 11), {place(844, 480), Anchor::kCentre, 11, kNumber});
	if (m_number) m_number->setScale(0.8f);

	for (size_t i = 0; m_rating && i < m_rating->badges.size(); ++i) {
		// Made in the table's order, so m_badges[i] belongs to badges[i]. ShowBadges sets picture
		// and place.
		m_badges.emplace_back(AddPicture(field, "", {0, 0, Anchor::kCentre, 0, m_rating->firstTag + int(i)}));
		m_badges.back()->setScale(m_rating->scale);
	}
	return true;
}

void RoundDisplay::Show(int round) {
	std::string number = Format("%02d", round);
	if (m_rating) {
		const int* limits = m_rating->limits;
		// Finds the first limit that isn't below the round. With stars, round 6 reads 06:06 and
		// round 7 reads 07:08; from round 9 on the second number is m_maxRounds.
		const int* next = std::lower_bound(limits, std::end(m_rating->limits), round);
		number += Format(":%02d", next == std::end(m_rating->limits) ? BattleLayer::Params().m_maxRounds : *next);
		ShowBadges(round);
	}
	if (m_number) m_number->setText(number);
}

void RoundDisplay::ShowBadges(int round) {
	const std::vector<Rating::Badge>& badges = m_rating->badges;
	// With stars this holds in rounds 6 and 8, as they are lost in 7 and 9. In round 8 the star
	// lost in 7 is gray and keeps still, and the other two wobble.
	const bool isLastChance = m_rating->warns && std::any_of(badges.begin(), badges.end(), [&](const Rating::Badge& badge) { return badge.lostIn == round + 1; });
	for (size_t i = 0; i < badges.size(); ++i) {
		Sprite* sprite = m_badges[i];
		const bool isLost = badges[i].lostIn != 0 && round >= badges[i].lostIn;
		sprite->setPicture(Format("BattleUI/%s%s.qelp", badges[i].picture, isLost ? "_gray" : ""));
		// A wobble from the round before may have left the sprite tilted or shifted. It is stopped
		// and set straight first, because Wobble takes the position it finds as the resting place.
		sprite->stopAllActions();
		sprite->setRotation(0);
		sprite->setPosition(InMiddle({badges[i].x, kBadgeY}));
		if (isLastChance && !isLost) Wobble(sprite);
		if (round == badges[i].lostIn) PlayOnce(m_field, "BattleUI/battle_star_broken", {sprite->position(), Anchor::kCentre, 1}, {0, 0.15f});
	}
}

// A title that a blade cuts in two.
void RoundDisplay::PlayBattleStartAnimate() {
	// With a loading layer on the scene the music is left as it is; without a scene it starts all
	// the same.
	if (const GameScene* scene = GameScene::Current(); !scene || !scene->GetLoadingLayer()) {
		SoundMgr::GetInstance()->StopBGMusic();
		SoundMgr::GetInstance()->PlayBGMusic(kBattleMusic);
	}
	ColorLayer* shade = ColorLayer::create(Style::kBlack, 150);
	m_field->addChild(shade, kOpeningZ - 1);
	shade->runAction(ThenRemove(Later(0.9f, fadeOut(0.2f))));

	const auto addHalf = [&](const char* picture, Point at, Point slide) {
		Sprite* half = AddPicture(m_field, picture, {InMiddle(at), Anchor::kCentre, kOpeningZ});
		half->runAction(ThenRemove(Later(0.9f, together({easeIn(moveBy(0.1f, slide)), fadeTo(0.15f, 100)}))));
	};
	addHalf("BattleUI/BattleStart1.qelp", {480, 400}, {25, 8});
	addHalf("BattleUI/BattleStart2.qelp", {520, 325}, {-30, -8});

	Sprite* blade = AddPicture(m_field, "BattleUI/Battledao.qelp", {InMiddle({480, 360}), Anchor::kCentre, kOpeningZ + 1});
	blade->setScale(0.1f);
	blade->setOpacity(0);
	// The blade waits unseen and appears at 0.95 seconds, just after the halves begin to part at
	// 0.9. It swells from 0.1 to 1.5, settles at 1 and is gone at 1.3, after the halves and the
	// shade.
	blade->runAction(sequence({delay(0.95f), setOpacity(255), scaleTo(0.1f, 1.5f), scaleTo(0.05f, 1), fadeOut(0.2f), removeSelf()}));
	PlayOnce(m_field, "BattleUI/BattleStartAni", {InMiddle({465, 353}), Anchor::kCentre, kOpeningZ + 1});
}
