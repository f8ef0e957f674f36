/*
 * Shows a drop as an egg or a box with its light, its countdown and, where needed, a pointing
 * finger and a lock. SetData builds it all from the copied record, so a change of the drop means
 * calling it again.
 */
#include "world/map/CopyDropAwardNode.h"
#include "control/kit/Countdown.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/UrvaAnim.h"

using namespace engine;

static const int kEgg = 1; // of a drop's kinds
static const int kSeconds = 30, kHintedBelowLevel = 10;
static const int kTextOpenMe = 27705, kTextSecondsLeft = 27706;
static const float kLightInterval = 0.15f, kFingerInterval = 0.3f;
static const Point kGround{0, -80};

CopyDropAwardNode* CopyDropAwardNode::create() { return Create<CopyDropAwardNode>(); }

CopyDropAwardNode::CopyDropAwardNode() : MapObject({-65, -65, 130, 130}, kMenuPriority) {}

void CopyDropAwardNode::SetData(const CopyDropAward& drop) {
	m_data = drop;
	// Clears the looks of an earlier drop, so that pictures and countdowns don't pile up.
	removeAllChildren();
	AddPicture(this, "UI/shadow.qelp", kGround);
	AddPicture(this, Format("UI/copy_box/copy_%s.qelp", drop.kind == kEgg ? "egg" : "box"), {0, 0});
	AddLoop(this, "UI/copy_box/copy_light_flash", {0, 0, Anchor::kCentre, 1}, kLightInterval);
	UrvaAnim* ring = AddLoop(this, "UI/copy_box/copy_light_ring", {0, 0, Anchor::kCentre, 2}, kLightInterval);
	ring->setOpacity(150);
	// Qualities count from 1 and the colour table from 0.
	ring->setColor(DataConsts::GetInstance()->GetPetQualityColor(drop.quality - 1));
	Label* text = AddLabel(this, "", {kGround, Anchor::kCentre, 0, kTimeTag}, {Style::kTextSize, Style::kRed});
	// The deadline is one second longer than the countdown: at 31 seconds left the label invites
	// the player to open the drop, and from 30 on it shows the number.
	ShowCountdown(text, Deadline::In(kSeconds + 1), [](int left) { return left > kSeconds ? Str(kTextOpenMe) : Str(kTextSecondsLeft, left); });
	if (MyHero().level < kHintedBelowLevel) AddLoop(this, "UI/finger", {ObjectHelper::calPosToUIByOffset({50, -40}), Anchor::kCentre, 3}, kFingerInterval);
	if (drop.isLocked) AddPicture(this, "lockIcon.qelp", {30, -15, Anchor::kCentre, 4})->setRotation(-45);
}
