/*
 * Lays out a player's words as a bubble with an arrow and a rich text, and acts on the links in
 * such texts. AddSpeech makes the label first, because the bubble takes its size from the measured
 * text. The label is stored under kSpeechTag, by which FollowLink finds it again in the list's
 * rows.
 */
#include "gameUI/social/chat/Speech.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "net/hero/Bag.h"
#include "shell/Format.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr Point kMargin{14, 11};
constexpr float kNarrowestVoice = 180; // its picture
constexpr int kLineGap = 5;
constexpr int kBubbleZ = 9, kTextZ = 10;

}

AysLabel* MakeWords(const std::string& text, const RichTextStyle& style) {
	AysLabel* label = AysLabel::create();
	label->setNewlineSingals({' '});
	label->Init(text, style);
	return label;
}

float BubbleHeight(const AysLabel* speech) { return speech->textRect().height + 2 * kMargin.y; }

AysLabel* AddSpeech(ObjScrollCell* row, const Speech& speech, const BubbleLook& look) {
	RichTextStyle style{speech.width, speech.fontSize, look.color};
	style.lineGap = kLineGap;
	AysLabel* label = MakeWords(Format("[N%d][/N]%s", speech.sender, speech.text), style);
	const AysLabelData* link = label->getAysData();
	const float textWidth = label->textRect().width;
	// The least width applies to voices only, before the margins: a text 60 wide gives 208, one of
	// 200 gives 228.
	const float width = std::max(textWidth, link && link->specialType == AysLabelData::kVoice ? kNarrowestVoice : 0) + 2 * kMargin.x;

	const Point corner = speech.corner;
	AddPanel(row, look.picture, {width, BubbleHeight(label)}, {corner, speech.isOwn ? Anchor::kTopRight : Anchor::kTopLeft, kBubbleZ});
	AddPicture(row, look.arrow, {corner + Point{speech.isOwn ? -1.f : 1.f, -5}, speech.isOwn ? Anchor::kTopLeft : Anchor::kTopRight, kBubbleZ});
	// The label is placed by its left edge on both sides. For an own line with the corner at 295
	// and a text 200 wide, that is 295 - 14 - 200 = 81.
	const float left = speech.isOwn ? corner.x - kMargin.x - textWidth : corner.x + kMargin.x;
	return Put(row, label, {left, corner.y - kMargin.y + 2, Anchor::kBottomLeft, kTextZ, kSpeechTag});
}

void FollowLink(const AysLabelData& link, const ObjScrollView* list) {
	if (link.specialType == AysLabelData::kItem) MsgDealMgr::QueryPlayerPackge(link.id, link.localPos);
	if (link.specialType != AysLabelData::kVoice) return;
	ChatVoice::GetInstance()->Play(link.voiceid);
	for (int row = 0; row < list->GetCellNum(); ++row) {
		auto* label = list->getCellByIndex(row)->childByTag<AysLabel>(kSpeechTag);
		const AysLabelData* last = label ? label->getAysData() : nullptr;
		// Labels with the played id are spared, so the tapped voice keeps its animation; rows
		// without a speech label or a link are passed over.
		if (last && last->voiceid != link.voiceid) label->stopVoiceAni();
	}
}
