#pragma once
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/RichText.h"

// What the guild's pages and dialogs are drawn from. Places are points of the centred design.

namespace GuildLook {
constexpr engine::Color kGood = Style::kDarkGreen; // also the player's own row
constexpr const char* kSelectedStripe = "bangpai_lingdi_tiao3.qelp";
}

void AddNoteRow(ObjScrollView* list, const std::string& note, const RichTextStyle& style);

// ---- Striped rows. A page says what they hold in a table:
//   const Column<FactionInfo> kColumns[] = {{158, [](const FactionInfo& guild) { return guild.name; }}};
template <class Record> struct Column {
	float x; // of its middle
	std::string (*text)(const Record& record);
	float width = 0; // a longer text is drawn smaller; 0: it has room
};
const char* Stripe(int index); // the two pictures take turns
void ShowStripe(ObjScrollCell* row, const char* picture); // in place of the one before
void AddColumnText(ObjScrollCell* row, const std::string& text, float x, engine::Color color, float width = 0);

template <class Record, size_t Count> void FillStripedRow(ObjScrollCell* row, const char* stripe, const Column<Record> (&columns)[Count], const Record& record, bool isOwn) {
	ShowStripe(row, stripe);
	for (const Column<Record>& column : columns) AddColumnText(row, column.text(record), column.x, isOwn ? GuildLook::kGood : Style::kText, column.width);
}

// The left part of a bar, with the mark that stands at its end.
void ShowCappedBar(engine::Sprite* bar, float ratio, engine::Point capFromEnd);
