/*
 * Builds the procession from the parts that Procession lists, one looping animation for each, and
 * turns them together when the facing changes. A part's tag is its slot, by which updateFace looks
 * up its place and depth. The heart with the happiness is made by the first showLoveValue, and
 * stays hidden as long as m_flags counts a flag.
 */
#include "gameUI/social/marriage/MarriageNode.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "engine/Action.h"
#include "gameUI/social/marriage/Procession.h"
#include "net/social/Marriage.h"

using namespace engine;

constexpr int kFirstFacing = 5;
constexpr float kStepTime = 0.1f, kFlagTime = 10;
constexpr Color kHappinessColor = Style::kYellow;

MarriageNode* MarriageNode::create(int type, bool isSecondKind) { return Create<MarriageNode>(type, isSecondKind); }

bool MarriageNode::init(int type, bool isSecondKind) {
	if (!Node::init()) return false;
	m_isSecondKind = isSecondKind;
	for (const Procession::Part& part : Procession::PartsOf(type, isSecondKind)) {
		m_parts.push_back(AddLoop(this, "marriage/" + part.model, {0, 0, Anchor::kBottomLeft, 0, part.slot}));
		// Slots 0 and 1 are the car and its horse, which get no shadow.
		if (part.slot >= Procession::kFirstBearer) AddPicture(m_parts.back(), "UI/shadow.qelp", {0, 0, Anchor::kCentre, -1});
	}
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kHappiness, 0); // for both kinds
	updateFace(kFirstFacing);
	return true;
}

// The same facing returns early, so the animations aren't started again. m_facing begins at -1,
// which lets the first call from init through. The range check keeps the tables in Procession from
// being read outside their eight facings.
void MarriageNode::updateFace(int facing) {
	if (facing == m_facing || facing < 0 || facing >= Procession::kFacings) return;
	m_facing = facing;
	const Procession::Stance stance = Procession::StanceOf(facing);
	for (UrvaAnim* part : m_parts) {
		part->setFlipX(stance.isFlipped);
		part->PlayActionRepeat(stance.action, kStepTime, true);
		part->setPosition(Procession::PlaceOf(part->tag(), facing));
		part->setZ(Procession::DepthOf(part->tag(), facing));
	}
}

void MarriageNode::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	for (UrvaAnim* part : m_parts) part->setOpacity(opacity);
}

void MarriageNode::showLoveValue(int happiness, bool isOfSecondKind) {
	if (!m_happiness) {
		Node* heart = AddPicture(this, "marriage/marriage_love.qelp", {40, 200, Anchor::kCentre, 1000});
		AddPicture(heart, "marriage/marriage_love_title.qelp", Middle(heart) + Point{0, 20});
		m_happiness = AddLabel(heart, "", Middle(heart) - Point{0, 10}, {Style::kTextSize, kHappinessColor});
	}
	// Either sign of the second kind leaves the plain number. Otherwise 20 is shown as "20/30".
	const bool hasStages = !isOfSecondKind && !m_isSecondKind;
	m_happiness->setText(hasStages ? Format("%d/%d", happiness, Procession::NextHappiness(happiness)) : std::to_string(happiness));
	ShowHappiness();
}

// Flags may overlap, so they are counted: with a second one 4 seconds after the first, the heart
// comes back after 14 seconds, not 10.
void MarriageNode::showMarriageLoveFlag() {
	Node* flag = AddPicture(this, "marriage/marriage_love_flag.qelp", {40, 120, Anchor::kBottom, 1001});
	flag->runAction(action::sequence({action::delay(kFlagTime), action::call(this, &MarriageNode::EndFlag)}));
	++m_flags;
	ShowHappiness();
}

void MarriageNode::EndFlag(Node* flag) {
	flag->removeFromParent();
	--m_flags;
	ShowHappiness();
}

void MarriageNode::ShowHappiness() {
	// A flag may come before the happiness is known. The heart made later then starts hidden, as
	// showLoveValue ends here too.
	if (Node* heart = m_happiness ? m_happiness->parent() : nullptr) heart->setVisible(m_flags == 0);
}
