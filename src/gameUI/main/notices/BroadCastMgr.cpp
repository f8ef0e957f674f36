/*
 * Lets lines rise one by one into a band and closes the band after the last. AddRadioTips queues a
 * text while a band is open and otherwise opens one. From there a line is driven by its own
 * actions: ShowLine raises it, LetRead decides how long it stays, and ShowNext or ShowNextOrClose
 * follows. Shrink folds the band up in steps, and m_shrinkSteps above 0 marks it as closing.
 */
#include "gameUI/main/notices/BroadCastMgr.h"
#include "control/kit/Place.h"
#include "control/text/AysLabel.h"
#include "engine/Action.h"
#include "engine/Clip.h"
#include "engine/Director.h"

using namespace engine;
using namespace engine::action;

namespace {

constexpr int kZ = 10002; // in the scene
constexpr float kBandHeight = 28, kBandRim = 12.5f;
constexpr int kBandOpacity = 178;
constexpr float kClipBottom = 2, kClipHeight = 35;
constexpr float kBelowY = -28 - kClipBottom, kReadY = 26 - kClipBottom, kLeaveY = 12 - kClipBottom; // of a line's top, in the clip
constexpr RichTextStyle kLineStyle{2000, Style::kTextSize, Style::kCream, 0};
constexpr float kLastLineSeconds = 5;
constexpr int kShrinkSteps = 10;

// The more lines wait, the less time each gets.
float ReadingSeconds(size_t waiting) {
	// With room for 30, up to 2 waiting lines give 4 seconds, 3 to 9 give 1.5, 10 to 20 give 0.5,
	// and more give 0.1.
	const float crowding = float(waiting) / BroadCastMgr::kMostWaiting;
	if (crowding < 0.1f) return 4;
	if (crowding < 0.33f) return 1.5f;
	return crowding < 0.67f ? 0.5f : 0.1f;
}

Action* MoveToY(const Node* line, float seconds, float y) { return moveTo(seconds, {line->position().x, y}); }

}

void BroadCastMgr::SetParentTarget(Node* scene) { scene->addChild(this, kZ); }

void BroadCastMgr::AddRadioTips(const std::string& text) {
	// A closing band counts as none: the new text opens a fresh one at once.
	if (m_band && m_shrinkSteps == 0) {
		if (m_waiting.size() < kMostWaiting) m_waiting.push_back(text);
		return;
	}
	OpenBand();
	ShowLine(text);
}

void BroadCastMgr::OpenBand() {
	// A Shrink left running would count below 0 and remove the new band.
	unschedule(&BroadCastMgr::Shrink);
	m_shrinkSteps = 0;
	removeAllChildren();
	const float width = director().windowSize().width;
	NineSlice* band = AddPanel(this, "UI/BattleVectoryBkg2.qelp", {width, kBandHeight}, {width / 2, kBandHeight / 2});
	band->setInsets(0, kBandRim, 0, kBandRim);
	band->setOpacity(kBandOpacity);
	m_band = band;
	m_clip = Put(this, ClipBox::create({width, kClipHeight}), {0, kClipBottom, Anchor::kBottomLeft});
}

// ---- A line's life

void BroadCastMgr::ShowLine(const std::string& text) {
	m_text = text;
	m_clip->removeAllChildren();
	AysLabel* line = AysLabel::create(text, kLineStyle);
	// Must precede the actions, since MoveToY takes its x from where the line is now.
	line->setPosition((m_clip->size().width - line->textRect().width) / 2, kBelowY);
	line->runAction(sequence({MoveToY(line, 0.5f, kReadY), delay(0.1f), call(this, &BroadCastMgr::LetRead)}));
	m_clip->addChild(line);
	m_line = line;
}

void BroadCastMgr::LetRead() {
	if (m_waiting.empty())
		m_line->runAction(sequence({delay(kLastLineSeconds), call(this, &BroadCastMgr::ShowNextOrClose)}));
	else
		m_line->runAction(sequence({delay(ReadingSeconds(m_waiting.size())), MoveToY(m_line, 0.2f, kLeaveY), call(this, &BroadCastMgr::ShowNext)}));
}

void BroadCastMgr::ShowNextOrClose() {
	// Lines may have come during the five seconds of the last one.
	if (!m_waiting.empty()) {
		m_line->runAction(sequence({MoveToY(m_line, 0.5f, kLeaveY), call(this, &BroadCastMgr::ShowNext)}));
		return;
	}
	m_shrinkSteps = kShrinkSteps;
	schedule(&BroadCastMgr::Shrink, 0.01f);
}

void BroadCastMgr::ShowNext() {
	// The text is still in the queue while ShowLine copies it, so the pop has to come after.
	ShowLine(m_waiting.front());
	m_waiting.pop_front();
}

void BroadCastMgr::Shrink() {
	// Ten steps bring the height from 0.9 down to 0; the last one takes everything away.
	const float scale = float(--m_shrinkSteps) / kShrinkSteps;
	m_band->setScale(1, scale);
	m_line->setScale(1, scale);
	if (m_shrinkSteps > 0) return;
	unschedule(&BroadCastMgr::Shrink);
	removeAllChildren();
	m_band = m_clip = m_line = nullptr;
	m_text.clear();
}
