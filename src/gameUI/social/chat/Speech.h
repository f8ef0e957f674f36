#pragma once
#include "control/text/AysLabel.h"

class ObjScrollCell;
class ObjScrollView;

// What a player has said, in the lists of the public and the private chat.

constexpr int kSpeechTag = 700; // of its label in the row

// A rich text that wraps between words where it has blanks.
AysLabel* MakeWords(const std::string& text, const RichTextStyle& style);

struct BubbleLook {
	const char* picture;
	const char* arrow;
	engine::Color color;
};
struct Speech {
	int sender;
	const std::string& text;
	bool isOwn; // it stands at the right and grows to the left
	engine::Point corner; // the bubble's upper one, beside the head
	float width; // of a line
	int fontSize;
};
AysLabel* AddSpeech(ObjScrollCell* row, const Speech& speech, const BubbleLook& look);
float BubbleHeight(const AysLabel* speech);

// An item is asked for; a voice is played, and the list's other voices stop.
void FollowLink(const AysLabelData& link, const ObjScrollView* list);
