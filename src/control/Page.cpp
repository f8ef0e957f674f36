#include "control/Page.h"
#include "control/TipsMgr.h"
#include "control/WaitAniMgr.h"
#include "data/Texts.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "gameUI/main/GameLayer.h"
#include "shell/Format.h"
#include <algorithm>

void Tip(int textId) { Tip(Str(textId)); }
void Tip(const std::string& text) { TipsMgr::GetInstance()->SetCenterTip(text); }

void WaitFor(int message, float seconds) { WaitAniMgr::GetInstance()->SetWaitAniByKey(message, Str(kTextWait), 0, seconds); }

void GuideStep() {
	if (GameLayer* layer = GameLayer::Current()) layer->CallGuideNextStep(true);
}

void HaveNeed(engine::Label* label, int have, int need, engine::Color enough) {
	label->setText(Format("%d/%d", have, need));
	label->setColor(have >= need ? enough : Style::kRed);
}

void CutBar(engine::Sprite* bar, float ratio) {
	if (!bar->frame()) return;
	engine::Rect part = bar->frame()->rect();
	part.width *= std::clamp(ratio, 0.f, 1.f);
	bar->setTextureRect(part);
}

void ReplaceChild(engine::Node* parent, engine::Node* child, int z, int tag) {
	parent->removeChildByTag(tag);
	if (child) parent->addChild(child, z, tag);
}
