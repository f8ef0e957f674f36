/*
 * Builds a dimmed layer with a picture, a model and a label, and ends in a request to the server.
 * init starts with the first wings; setWindId and setShenQiId set what is shown together with m_id
 * and m_isArtifact, from which packup later chooses the request. The touch and the timer both lead
 * to packup.
 */
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
#include "data/Texts.h"
#include "net/activity/ShenQi.h"
#include "net/hero/Wings.h"
#include "world/UrvaAnim.h"
#include <utility>

using namespace engine;

enum {
	kTextWings = 25069,
	kTextArtifact = 25087
};
// The base and the model can share 101 because they have different parents.
static const int kBaseTag = 101, kModelTag = 101, kLabelTag = 102; // the last two in the base
static const int kPriority = -130;
static const int kFirstWings = 1, kWingsAction = 1;
static const float kShownSeconds = 10;

GetFirstWingsPopLayer* GetFirstWingsPopLayer::create() { return Create<GetFirstWingsPopLayer>(); }

bool GetFirstWingsPopLayer::init() {
	if (!LayerEx::init()) return false;
	setTouchEnabled(true);
	setPriority(kPriority);
	addChild(ColorLayer::create(Style::kBlack, Style::kDimming));
	m_base = AddPicture(this, "UI/di.qelp", {InMiddle({480, 320}), Anchor::kCentre, 1, kBaseTag});
	AddPicture(m_base, "UI/windsMainPopGet.qelp", {190, 155});
	m_label = AddLabel(m_base, "", {184, 60, Anchor::kCentre, 0, kLabelTag});
	// A default, so that packup has a valid id even if the caller names nothing.
	setWindId(kFirstWings);
	scheduleOnce(&GetFirstWingsPopLayer::packup, kShownSeconds);
	return true;
}

void GetFirstWingsPopLayer::setWindId(int wingsId) {
	m_isArtifact = false;
	m_id = wingsId;
	m_label->setText(Str(kTextWings));
	UrvaAnim* wings = Put(m_base, UrvaAnim::create(), {183, 12, Anchor::kBottomLeft, 0, kModelTag});
	wings->initAnimWithName(Format("Wings/W_%d_zd.qelp", wingsId), Format("Wings/F_c_W_%d_zd.ani", wingsId));
	wings->PlayActionRepeat(kWingsAction, 0.2f, true);
}

// Changes the later request as well as the picture: packup will now use the artifact instead of
// wearing wings.
void GetFirstWingsPopLayer::setShenQiId(int artifactId) {
	m_isArtifact = true;
	m_id = artifactId;
	m_label->setText(Str(kTextArtifact));
	AddLoop(m_base, Format("UI/shenqi/shenqi_move_%d", artifactId), {183, 62, Anchor::kBottomLeft, 0, kModelTag});
}

bool GetFirstWingsPopLayer::touchBegan(const Touch&) {
	packup();
	return true;
}

void GetFirstWingsPopLayer::packup() {
	// The exchange sets the flag and returns its old value, so a touch and the timer together
	// still send one request.
	if (std::exchange(m_isTaken, true)) return;
	if (m_isArtifact)
		MsgDealMgr::QueryShenQiInfoNew(ShenQiOp::kUse, m_id);
	else
		MsgDealMgr::QueryChiBangInfo(WingsOp::kWear, m_id, -1);
	removeFromParent();
}
