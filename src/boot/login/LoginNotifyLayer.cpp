/*
 * Nothing is shown until a text arrives: init only registers the buttons and the sprite sheet, and
 * each of the two setters then loads its own layout. Both measure a text through MakeText before
 * it goes into a scroll list as one cell. On the board a tap on a title comes back as a row index
 * into m_entries, so titles have to be added in the order of the entries.
 */
#include "boot/login/LoginNotifyLayer.h"
#include "control/Window.h"
#include "control/kit/Place.h"
#include "control/lists/TopicRows.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "gameUI/main/settings/HelpLayer.h"
#include <climits>

using namespace engine;

namespace {

constexpr char kSheet[] = "ccb_res/game_announcement.plist";
constexpr int kRemove = 201;
constexpr int kLinks = -142; // touch priority
enum Kind {
	kShowsText,
	kOpensHelp
};

// A text that is as high as it needs, with a margin.
ObjScrollCell* MakeText(const std::string& text, const RichTextStyle& style, Point at, Size margin) {
	AysLabel* label = AysLabel::create(text, style);
	label->setPosition(at);
	const Rect& rect = label->textRect();
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize({rect.width + margin.width, rect.height + margin.height});
	cell->addChild(label);
	return cell;
}

}

LoginNotifyLayer* LoginNotifyLayer::create() { return Create<LoginNotifyLayer>(); }

bool LoginNotifyLayer::init() {
	// The range spans all tags, so whichever button the loaded layout has ends up in OnButton.
	static const Button<LoginNotifyLayer> kButtons[] = {{INT_MIN, INT_MAX, &LoginNotifyLayer::OnButton}};
	SetButtons("touchDituMenu", kButtons);
	frames().addSheet(kSheet, "ccb_res/game_announcement.qelp");
	return Layer::init();
}

LoginNotifyLayer::~LoginNotifyLayer() { frames().removeSheet(kSheet); }

void LoginNotifyLayer::SetLogAnnounceText(const std::string& text, int size) {
	if (!InitWindow("ccb/login_announcement.ccbi", {-140})) return;
	m_text = AddScrollList({620, 330}, {170, 490}, 100, kNoTag, 2);
	ObjScrollCell* cell = MakeText(text, {590, size, Style::kText, kLinks}, {}, {0, 20});
	// Widens the cell to the list's 620, however narrow the text is; the measured height plus 20
	// stays.
	cell->setSize({620, cell->getSize().height});
	m_text->addCell(cell);
}

// ---- The board: titles on the left, the text of one on the right

void LoginNotifyLayer::SetGameAnnounceText(const std::vector<HelpInfo>& entries, int size) {
	m_entries = entries;
	m_size = size;
	// The window is built once; a later call only replaces the rows and the text.
	if (!m_titles) {
		if (!InitWindow("ccb/game_announcement.ccbi", {-141})) return;
		m_titles = AddScrollList({210, 480}, {54, 560}, 2);
		m_titles->setSelEffectFile("uis_btn_y5_sel.qelp");
		m_titles->setCallBack({this, &LoginNotifyLayer::onTouchTitleItem});
		m_text = AddScrollList({585, 480}, {290, 540}, 1);
	}
	m_titles->ClearAll();
	m_text->ClearAll();
	for (const HelpInfo& entry : m_entries) AddTitle(entry);
	onTouchTitleItem(0);
}

void LoginNotifyLayer::AddTitle(const HelpInfo& entry) {
	ObjScrollCell* cell = AddTopicRow(m_titles, entry.title);
	if (SpriteFrame* logo = entry.id ? frames().find(Format("gonggao_logo_%d.qelp", entry.id)) : nullptr) Put(cell, Sprite::create(logo), {30, -30, Anchor::kCentre, 5});
}

void LoginNotifyLayer::onTouchTitleItem(int index) {
	MarkTopicRow(m_titles, index);
	// With no entries the call for row 0 ends here, and the text side stays empty.
	if (index >= int(m_entries.size())) return;
	const HelpInfo& entry = m_entries[size_t(index)];
	// Such an entry leaves the text of the one before in place, since only kShowsText clears it.
	if (entry.opType == kOpensHelp) OpenWindow<HelpLayer>();
	if (entry.opType != kShowsText) return;
	m_text->ClearAll();
	RichTextStyle style{555, m_size, Style::kText, kLinks};
	style.lineGap = 5;
	m_text->addCell(MakeText(entry.text, style, {10, 0}, {10, 15}));
}

void LoginNotifyLayer::OnButton(int tag) {
	if (tag == kRemove || !m_close) removeFromParent();
	m_close(this, tag, 0);
}
