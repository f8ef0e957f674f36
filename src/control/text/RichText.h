#pragma once
#include "control/Style.h"
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// One tag of a rich text that the player can touch.
struct AysLabelData { // tolua_export
	enum Type {
		kPoint = 1,
		kName = 3,
		kItem = 5,
		kVoice = 6
	};
	int id = 0; // tolua_export
	int specialType = 0; // tolua_export
	int localPos = 0; // tolua_export
	engine::Point pos; // tolua_export
	engine::Color color; // tolua_export
	std::string voiceid; // tolua_export
	int time = 0; // tolua_export
}; // tolua_export

struct RichTextStyle {
	float width = 0; // of a line; 0: no limit
	int fontSize = Style::kTextSize;
	engine::Color color = Style::kText;
	int priority = -132; // of links and voice bubbles
	bool outline = false;
	int lineGap = 0;
	int indent = 0; // of the first line
	int lineLimit = 0; // after so many line breaks the last line isn't shown; 0: all
	bool bubbles = true; // the player's own voice messages stand at the right
	bool shadow = true; // behind coloured texts
};

// The texts of the game mix colours, links, pictures and voice messages by tags in brackets:
//   [c3]…[/c]  colour 3         [N17]…[/N]  name of player 17      [E4]  emoticon
//   [I5]…[/I]  item in slot 5   [d1,20,30]…[/d]  link to a place   [F2]  sticker      [V clip,seconds][/V]  voice
// Any bracketed text closes what is open. Items and voices belong to who is named before, in a chat line to its speaker, with whom
// it begins. This is what a text comes down to: pieces with their places below the first line's top left corner.
struct RichText {
	enum Kind {
		kText,
		kColored,
		kLink,
		kEmoticon,
		kSticker,
		kVoice
	};
	struct Piece {
		Kind kind;
		engine::Point place; // top left corner; the middle of pictures
		engine::Color color;
		int number; // of the picture, or of the record
		std::string text;
	};
	std::vector<Piece> pieces;
	std::vector<AysLabelData> records;
	engine::Rect rect; // what the text fills
	int nameId = -1; // whose items and voices followed last

	static constexpr int kStickerSize = 78;
};

struct RichTextMeasure {
	std::function<float(std::string_view text)> width;
	std::function<bool(int number)> hasSticker;
};

// `breakAfter`: characters after which a wrapped line is rather cut than within a word.
RichText LayOutRichText(std::string_view text, const RichTextStyle& style, const RichTextMeasure& measure, std::string_view breakAfter = {});
