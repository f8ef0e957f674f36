/*
 * Lays out a rich text and makes one node for each piece that can be shown. Links and voice
 * messages carry a number that indexes m_records; it is also the tag of a voice's menu and bubble,
 * so a touch leads back to its record and a record to its bubble. A touch hands the record to the
 * callback. For a voice message, an animation then takes the bubble's place until its time is over
 * or it is stopped, with m_playing naming the record meanwhile.
 */
#include "control/text/AysLabel.h"
#include "control/effects/SoundMgr.h"
#include "control/text/EffectStrokeLabel.h"
#include "control/widgets/LabelButton.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/UrvaAnim.h"

using namespace engine;

namespace {

constexpr float kStroke = 0.5f;
constexpr int kPlayingTag = 303;
constexpr float kBubbleWidth = 115; // to touch, where voices don't stand in bubbles of their own

// Numbers count from 0 and files from 1: sticker 4 is "UI/bqb1/5.qelp". Widened first, so that
// adding 1 can't overflow an int.
std::string StickerFile(int number) { return Format("UI/bqb1/%d.qelp", int64_t(number) + 1); }

}

AysLabel* AysLabel::create() { return Create<AysLabel>(); }

AysLabel* AysLabel::create(const std::string& text, const RichTextStyle& style) {
	AysLabel* label = create();
	label->Init(text, style);
	return label;
}

AysLabel* AysLabel::create(const std::string& text, Size size, int linkPriority, Color color, int fontSize, bool outline, int lineGap, int indent, int lineLimit, bool bubbleMode, bool shadow) {
	return create(text, {size.width, fontSize, color, linkPriority, outline, lineGap, indent, lineLimit, bubbleMode, shadow});
}

void AysLabel::triggleInit(const std::string& text, Size size, int linkPriority, Color color, int fontSize, bool outline, int lineGap, int indent, int lineLimit, bool bubbleMode, bool shadow) {
	Init(text, {size.width, fontSize, color, linkPriority, outline, lineGap, indent, lineLimit, bubbleMode, shadow});
}

// Each code is narrowed to one char, so only single-byte characters can be given.
void AysLabel::setNewlineSingals(const std::vector<int>& characters) { m_breakAfter.assign(characters.begin(), characters.end()); }

// ---- Pieces

void AysLabel::Init(const std::string& text, const RichTextStyle& style) {
	// The layout asks for widths in the very font the labels will use, and whether a sticker's
	// picture exists.
	const RichTextMeasure measure{
		[&](std::string_view run) { return Label::measure(std::string(run), GetGlobalFontName(), float(style.fontSize)).width; },
		[](int number) { return pictureExists(StickerFile(number)); },
	};
	RichText rich = LayOutRichText(text, style, measure, m_breakAfter);
	// A further text drops the callback as well, so it has to be set again after each layout.
	m_tapped.callback = {};
	m_bubbles = style.bubbles;
	m_rect = rich.rect;
	for (RichText::Piece& piece : rich.pieces) // what an earlier text left stays, and keeps its records
		if (piece.kind == RichText::kLink || piece.kind == RichText::kVoice) piece.number += int(m_records.size());
	// Only after the numbers are shifted, since the shift is the old count: with 3 records there,
	// a new link 0 becomes 3. It must also precede MakePiece(), which reads a voice's record.
	// Growing a deque at its end leaves references to its elements valid, which the pointers from
	// getAysData() need.
	m_records.insert(m_records.end(), rich.records.begin(), rich.records.end());
	for (const RichText::Piece& piece : rich.pieces)
		if (Node* node = MakePiece(piece, style)) {
			m_pieces.emplace_back(node);
			addChild(node, 1, piece.kind == RichText::kVoice ? piece.number : kNoTag);
		}
	FitTouchArea(style);
}

// Returns null when an emoticon or sticker has no picture; Init() then leaves the piece out.
Node* AysLabel::MakePiece(const RichText::Piece& piece, const RichTextStyle& style) {
	Node* node = nullptr;
	switch (piece.kind) {
	case RichText::kText:
	case RichText::kColored:
		// The outline wins over the shadow and the bright colours, and those two touch coloured
		// runs only, the shadow first.
		if (style.outline) {
			node = CEffectStrokeLabel::create(piece.text, GetGlobalFontName(), style.fontSize, kStroke, piece.color, Style::kBlack);
		} else {
			Label* label = Label::create(piece.text, GetGlobalFontName(), float(style.fontSize));
			label->setColor(piece.color);
			if (piece.kind == RichText::kColored && style.shadow)
				ObjectHelper::textAddShadow(label, piece.text, 1, 200, true);
			else if (piece.kind == RichText::kColored && m_brightColors)
				ObjectHelper::transToShadowColor(label);
			node = label;
		}
		node->setAnchor({0, 1});
		break;
	case RichText::kLink: {
		LabelButton* link = LabelButton::create(piece.number, piece.text, style.fontSize);
		link->setColor(piece.color);
		link->setCallBack({this, &AysLabel::LabelCallBack});
		link->setPriority(style.priority);
		node = link;
		break;
	}
	case RichText::kEmoticon: {
		Sprite* picture = Sprite::create(Format("bq_%d.qelp", int64_t(piece.number) + 1));
		if (!picture) picture = Sprite::create("bq_1.qelp");
		// Twice the font size wide: at size 20, a picture 32 wide is scaled by 1.25.
		if (picture) picture->setScale(2 * float(style.fontSize) / picture->size().width);
		node = picture;
		break;
	}
	case RichText::kSticker:
		node = Sprite::create(StickerFile(piece.number));
		if (node) node->setScale(RichText::kStickerSize / 100.f);
		break;
	// Returns at once because the menu stays at the origin and the bubble inside it gets the
	// place.
	case RichText::kVoice: return MakeVoice(piece, style);
	}
	if (node) node->setPosition(piece.place);
	return node;
}

// With what belongs to it: shadows, captions.
static void Fade(Node* node, int opacity) {
	node->setOpacity(opacity);
	for (Node* child : node->children()) Fade(child, opacity);
}

void AysLabel::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	for (Node* piece : m_pieces) Fade(piece, opacity);
}

void AysLabel::setColor(Color color) {
	Node::setColor(color);
	for (Node* piece : m_pieces) piece->setColor(color);
}

void AysLabel::setPriority(int priority) {
	Node::setPriority(priority);
	for (Node* piece : m_pieces) piece->setPriority(priority);
}

// ---- Links

AysLabelData* AysLabel::getAysData() { return m_records.empty() ? nullptr : &m_records.back(); }

void AysLabel::LabelCallBack(int record) {
	// The handler gets a copy, which stays valid even if it removes this label.
	if (record >= 0 && record < int(m_records.size())) m_tapped(AysLabelData(m_records[size_t(record)]));
}

// ---- Voice messages. The player's own stand at the right.

bool AysLabel::IsOwn(int record) const { return m_bubbles && m_records[size_t(record)].id == MyHero().id; }

Node* AysLabel::MakeVoice(const RichText::Piece& piece, const RichTextStyle& style) {
	const bool own = IsOwn(piece.number);
	Menu* menu = Menu::create();
	menu->setPosition(0, 0);
	menu->setPriority(style.priority);
	MenuItem* bubble = MenuItem::create(own ? "liaotian_pop_sel.qelp" : "liaotian_pop_nor.qelp");
	if (!bubble) bubble = MenuItem::create();
	bubble->setCallback({this, &AysLabel::SpeakVoiceCallBack});
	bubble->setAnchor({own ? 1.f : 0.f, 1});
	// The player's own bubble hangs by its right edge at the full width; FitTouchArea() may pull
	// it in later.
	bubble->setPosition(own ? style.width : piece.place.x, piece.place.y);
	bubble->setPressAnimation();
	menu->addChild(bubble, 0, piece.number);

	Label* seconds = Label::create(Format("%d''", m_records[size_t(piece.number)].time), GetGlobalFontName(), float(style.fontSize));
	seconds->setColor(piece.color);
	seconds->setAnchor({own ? 1.f : 0.f, 0.5f});
	seconds->setPosition(own ? bubble->size().width - 50 : 50, bubble->size().height - 10);
	bubble->addChild(seconds);
	return menu;
}

MenuItem* AysLabel::VoiceItem(int record) const {
	// Null for a link's record, as only voice menus are tagged with their number.
	const auto* menu = childByTag<Menu>(record);
	return menu ? menu->item(record) : nullptr;
}

void AysLabel::FitTouchArea(const RichTextStyle& style) {
	// Looks at the last record alone, and does nothing if that isn't a voice message.
	const int last = int(m_records.size()) - 1;
	MenuItem* bubble = VoiceItem(last);
	if (!bubble) return;
	if (IsOwn(last))
		bubble->parent()->setPosition(float(int(m_rect.width - style.width)), 0);
	else
		bubble->setContentSize({m_bubbles ? m_rect.width : kBubbleWidth, bubble->size().height});
}

void AysLabel::SpeakVoiceCallBack(Node* sender) {
	// While a clip is shown, a touch on any voice message here only stops it and reports nothing.
	if (m_playing >= 0) return stopVoiceAni();
	const int record = sender->tag();
	LabelCallBack(record);

	const bool own = IsOwn(record);
	UrvaAnim* wave = UrvaAnim::create();
	wave->initAnimWithName("UI/chat_play.qelp", "UI/chat_play.ani");
	wave->setFlipX(own);
	wave->PlayActionRepeat(0, 0.1f, false);
	wave->setPosition(own ? m_rect.width - 15 : sender->position().x + 10, sender->position().y - (own ? 13 : 10));
	// The record's time, in seconds, decides how long the animation stays; nothing here asks
	// whether the sound is still playing.
	wave->runAction(action::sequence({action::delay(float(m_records[size_t(record)].time)), action::call(this, &AysLabel::RemoveActionSender)}));
	addChild(wave, 1, kPlayingTag);
	// Set before ShowBubble(), which finds the bubble through it.
	m_playing = record;
	ShowBubble(false);
}

void AysLabel::ShowBubble(bool shows) {
	if (MenuItem* bubble = VoiceItem(m_playing)) Fade(bubble, shows ? 255 : 0);
}

// Reached when the time has run out. stopVoiceAni() alone leaves the background music as it is.
void AysLabel::RemoveActionSender(Node*) {
	stopVoiceAni();
	SoundMgr::GetInstance()->ResumeBGMusic();
}

void AysLabel::stopVoiceAni() {
	removeChildByTag(kPlayingTag);
	// Before m_playing is cleared, or the hidden bubble could no longer be found.
	ShowBubble(true);
	m_playing = -1;
}
