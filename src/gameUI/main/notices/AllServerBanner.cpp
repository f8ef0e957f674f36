/*
 * Runs messages from the list in ChatStore() across a strip near the top of the window, one after
 * another. Wake starts an idle banner; Scroll then hands the text to update, which moves it and,
 * once it has left, takes the next message itself. m_isBusy stays true through such a run, so a
 * Wake in between leaves its message in the list. TakeNext fills m_message and also wipes the old
 * pieces, so it has to come before a strip or a bar is built. When the list is empty, FadeOut
 * frees the banner at once and removes the pieces later.
 */
#include "gameUI/main/notices/AllServerBanner.h"
#include "control/kit/Place.h"
#include "control/text/AysLabel.h"
#include "data/ItemMgr.h"
#include "data/stores/CChat.h"
#include "engine/Action.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include <iterator>

using namespace engine;
using namespace engine::action;

namespace {

constexpr int kPlainLoudspeaker = 2815, kTopicLoudspeaker = 3234; // items; theirs is the icon
constexpr int kIconTag = 10, kTextZ = 100;
constexpr int kOpacity = 178;
constexpr float kTextLeft = 0.2f, kTextWidth = 0.6f, kStripY = 0.82f, kBarY = 0.83f; // shares of the window
constexpr float kStripHeight = 30, kBarHeight = 75, kLineHeight = 22;
constexpr float kPointsPerFrame = 2;
constexpr float kBeforeOpening = 0.5f, kUnrolling = 0.5f, kPause = 0.3f, kFading = 0.5f; // seconds

Color TextColor(int kind) {
	// Kinds 1 to 4 pick their own colour; 0, negative numbers and 5 or more fall back to cream.
	static const Color kColors[] = {Style::kCream, Style::kRed, Style::kDarkGreen, Style::kOchre, {255, 76, 207}};
	return kColors[kind > 0 && kind < int(std::size(kColors)) ? kind : 0];
}

Node* AddPiece(Node* banner, const char* picture, Size size, Point right) {
	Node* piece = AddPanel(banner, picture, size, {right, Anchor::kRight});
	piece->setOpacity(kOpacity);
	return piece;
}

void AddIcon(Node* piece, int item, Point at) {
	Node* icon = AddPicture(piece, ItemMgr::GetInstance()->GetItemPicFileName(item), {at, Anchor::kLeft, 0, kIconTag});
	icon->setScale(0.5f);
	icon->setVisible(false);
	icon->runAction(sequence({delay(kBeforeOpening), show()}));
}

}

AllServerBanner* AllServerBanner::create() { return Create<AllServerBanner>(); }

bool AllServerBanner::init() {
	Wake();
	return true;
}

void AllServerBanner::Wake() {
	// The busy test comes first because TakeNext removes the message from the list and clears what
	// is on view.
	if (m_isBusy || !TakeNext()) return;
	m_isBusy = true;
	if (m_message.bannerStyle > 0) return MakeTopicBar();
	MakePlainStrip(true);
}

// And clears the banner for it.
bool AllServerBanner::TakeNext() {
	std::vector<AllSerMsgInfo>& waiting = ChatStore().CrossServerMsgList;
	if (waiting.empty()) return false;
	m_message = std::move(waiting.front());
	waiting.erase(waiting.begin());
	Clear();
	return true;
}

void AllServerBanner::Clear() {
	// Also cancels the delayed Clear of a fade, which would otherwise wipe a message that arrived
	// while the old pieces were fading.
	stopAllActions();
	removeAllChildren();
}

// ---- The two styles

void AllServerBanner::MakePlainStrip(bool unrolls) {
	const Size window = director().windowSize();
	Node* strip = AddPiece(this, "UI/chatBg.qelp", {window.width, kStripHeight}, {window.width, kStripY * window.height});
	AddIcon(strip, kPlainLoudspeaker, {kTextLeft * window.width - 35, kStripHeight / 2});
	// A later message of the same run finds the banner already open, so its strip appears at full
	// width and the text starts at once.
	if (!unrolls) return Scroll();
	strip->setScale(0, 1);
	strip->runAction(sequence({delay(kBeforeOpening), scaleTo(kUnrolling, 1, 1), delay(kPause), call(this, &AllServerBanner::Scroll)}));
}

void AllServerBanner::MakeTopicBar() {
	const Size window = director().windowSize();
	// The three pieces meet edge to edge, placed by their right edges. In a window 840 wide the
	// ends are 60 and the middle 560, so they cover 80 to 140, 140 to 700 and 700 to 760.
	const Size end{window.width / 14, kBarHeight}, middle{window.width * 2 / 3, kBarHeight};
	const float left = window.width / 6, y = kBarY * window.height;
	AddPiece(this, "UI/topic_left_1.qelp", end, {left, y});
	AddPiece(this, "UI/topic_right_1.qelp", end, {left + middle.width + end.width, y});
	AddIcon(AddPiece(this, "UI/topic_mid_1.qelp", middle, {left + middle.width, y}), kTopicLoudspeaker, {-30, kBarHeight / 2 - 5});
	Scroll();
}

// ---- The text runs

void AllServerBanner::Scroll() {
	const Size window = director().windowSize();
	const float width = kTextWidth * window.width;
	const Point corner{kTextLeft * window.width, kStripY * window.height - kLineHeight / 2};
	Node* clip = Put(this, ClipBox::create({width, kLineHeight}), {corner, Anchor::kBottomLeft, kTextZ});

	RichTextStyle style{3 * width, Style::kTextSize, TextColor(m_message.colorKind), kMenuPriority};
	style.indent = 1;
	style.lineLimit = 3;
	style.bubbles = false;
	m_text = AysLabel::create(m_message.showText, style);
	m_text->setPosition(width, kLineHeight + 1);
	clip->addChild(m_text);
	scheduleUpdate();
}

void AllServerBanner::update(float) {
	// The step is per frame, whatever time has passed. In a clip 576 wide, a text 300 wide goes
	// from x 576 to -302 in 439 steps. A label that no longer exists counts as finished.
	if (m_text && m_text->position().x >= -(m_text->textRect().width + 1)) return m_text->setPosition(m_text->position() - Point{kPointsPerFrame, 0});
	unscheduleUpdate();
	if (!TakeNext()) return FadeOut();
	if (m_message.bannerStyle > 0) return MakeTopicBar();
	MakePlainStrip(false);
}

void AllServerBanner::FadeOut() {
	// Freed before the fade ends, so that a new message need not wait for it.
	m_isBusy = false;
	for (Node* piece : children())
		for (Node* part : {piece, piece->childByTag(kIconTag)})
			if (part) part->runAction(sequence({delay(kPause), fadeOut(kFading)}));
	runAction(sequence({delay(kPause + kFading), call(this, &AllServerBanner::Clear)}));
}
