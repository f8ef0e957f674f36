/*
 * Draws the pieces that guild pages share: note rows as high as their text, striped rows with
 * centred columns, and a bar with a mark at its end. ShowStripe and AddColumnText read the row's
 * size, so set it before calling them.
 */
#include "gameUI/social/guild/GuildLook.h"
#include "control/Page.h"
#include "control/text/AysLabel.h"

using namespace engine;

void AddNoteRow(ObjScrollView* list, const std::string& note, const RichTextStyle& style) {
	constexpr float kMargin = 10;
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
	const AysLabel* text = ReplaceText(row, note, style, {kMargin, -kMargin / 2}, 0, kNoTag);
	// The height follows the laid-out text: 40 high gives a row of 50.
	row->setSize({style.width + kMargin, text->textRect().height + kMargin});
	list->addCell(row);
}

const char* Stripe(int index) { return index % 2 ? "bangpai_lingdi_tiao1.qelp" : "bangpai_lingdi_tiao2.qelp"; }

void ShowStripe(ObjScrollCell* row, const char* picture) {
	constexpr int kStripeTag = 0;
	AddPanel(row, picture, row->getSize(), {0, 0, Anchor::kTopLeft, 0, kStripeTag});
	row->SetDelay(false);
}

void AddColumnText(ObjScrollCell* row, const std::string& text, float x, Color color, float width) {
	constexpr int kOverSelection = 10;
	Label* label = AddLabel(row, text, {x, -row->getSize().height / 2, Anchor::kCentre, kOverSelection}, {Style::kTextSize, color});
	// Text 200 wide in a column of 150 is scaled to 0.75; shorter text is never enlarged.
	if (width > 0 && label->size().width > width) label->setScale(width / label->size().width);
}

void ShowCappedBar(Sprite* bar, float ratio, Point capFromEnd) {
	constexpr int kCapTag = 1;
	// The cut comes first, because the mark is placed by the width the bar has afterwards.
	CutBar(bar, ratio);
	AddPicture(bar, "exp_end.qelp", {Point{bar->size().width, 0} + capFromEnd, Anchor::kCentre, 1, kCapTag});
}
