/*
 * Shows a title over a text in one of three forms: a plain label, a text that scrolls, or a list
 * of rules with a row for each. The opener creates the box and then calls the setter for the form
 * it wants. The scrolling text and the rules are nodes added on top of the loaded layout, under
 * tags of their own.
 */
#include "control/dialogs/NoteDialog0.h"
#include "control/Page.h"
#include "control/kit/ScrollText.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/AysLabel.h"
#include "data/Fields.h"
#include "data/Texts.h"
#include "data/stores/CChallenge.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/SpriteFrame.h"
#include <algorithm>
#include <climits>

using namespace engine;

namespace {

constexpr int kClose = 100;
constexpr int kTextListTag = 222, kRulesTag = 140;
constexpr int kTextArenaRules = 27731;
constexpr float kRuleGap = 20; // above and below its text

// The row is as high as its text plus 20, but no lower than the bar picture: a text 50 high gives
// 70 unless the bar is higher. When the picture isn't found the minimum is 0 and the text alone
// decides.
ObjScrollCell* MakeRule(const std::string& text) {
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
	AysLabel* label = AysLabel::create(text, {340, Style::kSmallSize});
	label->setPosition(10, -15);
	row->addChild(label);
	AddPanel(row, "diaoyu_xian.qelp", {340, 2}, {0, 0, Anchor::kTopLeft});
	const SpriteFrame* bar = findPicture("UI/panhang_xuanzhetiao.qelp"); // a row is at least as high
	row->setSize({340, std::max(bar ? bar->wholeSize().height : 0, label->textRect().height + kRuleGap)});
	return row;
}

}

NoteDialog0* NoteDialog0::create() { return Create<NoteDialog0>(); }

bool NoteDialog0::init() {
	static const Button<NoteDialog0> kButtons[] = {{INT_MIN, INT_MAX, &NoteDialog0::CloseWindow}};
	SetButtons("touchGaimingMenu", kButtons);
	return InitWindow("ccb/tishiScreen3_960.ccbi", {-150, false, WindowLook::kNothing});
}

void NoteDialog0::setTitle(const std::string& title) {
	if (!title.empty()) m_tipTitle->setText(title);
}

void NoteDialog0::setText(const std::string& text, Align align) {
	m_Label2->setText(text);
	m_Label2->setAlign(align);
}

void NoteDialog0::setScrollText(const std::string& text) {
	// Emptied first, or a text set earlier would stay visible together with the scrolling one.
	m_Label2->setText("");
	FollowPriority(AddScrollText(this, {text}, {360, 200}, {40, 260, Anchor::kTopLeft, 2, kTextListTag}, {340}));
}

// "[c0]first rule|second rule|": what follows the last bar isn't a rule.
void NoteDialog0::reLoadChallengeIntroduce() {
	static const std::string kBegin = "[c0]";
	m_tipTitle->setText(Str(kTextArenaRules));
	m_bgScale9Sprite->setContentSize({384, 354});
	SetY(Item(kClose), 379);
	ObjScrollView* list = ObjScrollView::spriteWithSize({360, 250});
	list->setPosition(55, 260);
	const std::string& rules = ArenaStore().m_rulesText;
	// In "[c0]A|B|" the mark is found at 0, so reading starts at 4 and gives the rows A and B.
	// Without the mark it starts at 0.
	size_t from = rules.find(kBegin);
	from = from == std::string::npos ? 0 : from + kBegin.size();
	Fields fields(rules.substr(from), '|');
	for (std::string rule; fields.Read(rule);) list->addCell(MakeRule(rule));
	// The fixed tag lets a second call replace the list instead of laying another over it.
	ReplaceChild(Root(), list, 10, kRulesTag);
	FollowPriority(list, 2);
}
