/*
 * Small helpers that pages share: tips, questions, the waiting cover, counters, bars and the
 * replacing of children. Ask and AskToo differ only in the parent and place they choose; Question
 * builds the dialog for both. ReplaceText makes a label and leaves the swap to ReplaceChild.
 */
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/effects/SoundMgr.h"
#include "control/effects/TipsMgr.h"
#include "control/effects/WaitAniMgr.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"
#include "gameUI/main/layer/GameLayer.h"
#include <algorithm>

void Tip(int textId) { Tip(Str(textId)); }
void Tip(const std::string& text) { TipsMgr::GetInstance()->SetCenterTip(text); }

// Without a parent no dialog is made at all, and the caller gets null. Text and callbacks are in
// place before the dialog is shown.
static DialogOKCancel* Question(engine::Node* parent, WindowPlace place, const std::string& text, const engine::Callback<engine::Node*>& ok, const engine::Callback<engine::Node*>& cancel) {
	DialogOKCancel* dialog = parent ? DialogOKCancel::create() : nullptr;
	if (!dialog) return nullptr;
	dialog->SetText("", text);
	dialog->SetOKCallBack(ok);
	dialog->SetCancelCallBack(cancel);
	ShowQuestion(parent, dialog, place);
	return dialog;
}

DialogOKCancel* Ask(const std::string& text, const engine::Callback<engine::Node*>& ok, const engine::Callback<engine::Node*>& cancel) {
	engine::Node* parent = InGameLayer();
	if (!parent) parent = engine::director().scene(); // the player hasn't entered the game yet
	return Question(parent, DialogOKCancel::kPlace, text, ok, cancel);
}

bool HasAgreedTo(const std::string& text) { return DialogOKCancel::HasAgreedTo(text); }

DialogOKCancel* AskToo(const std::string& text, int z, const engine::Callback<engine::Node*>& ok, const engine::Callback<engine::Node*>& cancel) {
	// kNoTag instead of DialogOKCancel::kPlace keeps this question from claiming the place that
	// Ask uses. There is no fallback to the scene here, so before the game is entered the result
	// is null.
	return Question(InGameLayer(), {engine::kNoTag, z}, text, ok, cancel);
}

void WaitFor(int message, float seconds) { WaitAniMgr::GetInstance()->SetWaitAniByKey(message, Str(kTextWait), 0, seconds); }

void PlayClick() { SoundMgr::GetInstance()->PlayEffect(Style::kSoundClick); }

void GuideStep() {
	if (GameLayer* layer = GameLayer::Current()) layer->CallGuideNextStep(true);
}

void HaveNeed(engine::Label* label, int64_t have, int64_t need, engine::Color enough) {
	label->setText(std::to_string(have) + "/" + std::to_string(need));
	label->setColor(have >= need ? enough : Style::kRed);
}

// The test of whole comes first, since std::clamp needs its lower bound not above its upper one.
// 150 of 100 gives 1, and -5 of 100 gives 0.
float Ratio(int64_t part, int64_t whole) { return whole > 0 ? float(double(std::clamp<int64_t>(part, 0, whole)) / double(whole)) : 0; }

void CutBar(engine::Sprite* bar, float ratio) {
	if (!bar->frame()) return;
	engine::Rect part = bar->frame()->rect();
	// A frame 200 wide shows 50 at a ratio of 0.25, and all 200 at 1.5.
	part.width *= ratio > 0 ? std::min(ratio, 1.f) : 0; // also for what isn't a number
	bar->setTextureRect(part);
}

engine::Sprite* AddBackground(engine::Node* page, const std::string& picture) {
	engine::Sprite* background = engine::Sprite::create(picture);
	if (!background) return nullptr;
	const engine::Size window = engine::director().windowSize(), size = background->size();
	background->setPosition(window.width / 2, window.height / 2);
	// The larger factor leaves no gap: a 960 x 640 picture in a 1280 x 640 window is scaled by
	// 1.33, and what is too high sticks out above and below.
	background->setScale(std::max(window.width / size.width, window.height / size.height));
	page->addChild(background);
	return background;
}

void ReplaceChild(engine::Node* parent, engine::Node* child, int z, int tag) {
	if (!parent) return;
	// Removal comes first; after addChild the tag would fit the new child too.
	parent->removeChildByTag(tag);
	if (child) parent->addChild(child, z, tag);
}

AysLabel* ReplaceText(engine::Node* parent, const std::string& text, const RichTextStyle& style, engine::Point place, int z, int tag) {
	AysLabel* label = AysLabel::create(text, style);
	label->setPosition(place);
	ReplaceChild(parent, label, z, tag);
	return label;
}
