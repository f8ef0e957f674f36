/*
 * Shows the topics already in WorldStore() at once and asks the server for the titles.
 * ReloadTitleData rebuilds the left list from the store and selects the first topic; that runs
 * through onClickItemList, just as a click does, which marks the row and has ReloadTextData build
 * the text on the right.
 */
#include "gameUI/main/settings/HelpLayer.h"
#include "control/lists/TopicRows.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "data/stores/CWorld.h"
#include "gameUI/social/friends/Contact.h"
#include "net/main/Help.h"
#include <algorithm>

using namespace engine;

static const std::vector<HelpInfo>& Topics() { return WorldStore().helps; }

HelpLayer* HelpLayer::create() { return Create<HelpLayer>(); }

bool HelpLayer::init() {
	static const Button<HelpLayer> kButtons[] = {
		{100, &HelpLayer::CloseWindow},
		{101, &HelpLayer::WriteToUs},
	};
	SetButtons("touchDituMenu", kButtons);
	if (!InitWindow("ccb/shezhi_youxibangzhu.ccbi")) return false;
	m_titles = AddScrollList({210, 450}, {54, 560}, 2, kTitlesTag, 2);
	m_titles->setSelEffectFile("gonggao_dise4.qelp");
	m_titles->setCallBack({this, &HelpLayer::onClickItemList});
	m_text = AddScrollList({585, 406}, {290, 540}, 1, kTextTag, 2);
	ReloadTitleData();
	MsgDealMgr::QueryHelpInfo(HelpOp::kTitles, 0);
	return true;
}

void HelpLayer::ReloadTitleData() {
	m_titles->ClearAll();
	// Emptied here too, because with no topics the selection below returns early and an old text
	// would stay.
	m_text->ClearAll();
	for (const HelpInfo& topic : Topics()) AddTopicRow(m_titles, topic.title);
	onClickItemList(0);
}

void HelpLayer::onClickItemList(int index) {
	// Also covers the empty store, where even index 0 is out of range.
	if (index < 0 || index >= int(Topics().size())) return;
	MarkTopicRow(m_titles, index);
	ReloadTextData(Topics()[size_t(index)].text);
}

void HelpLayer::ReloadTextData(std::string text) {
	// A bar in the text stands for a line break: "a|b" becomes two lines. The parameter is a copy,
	// so the stored topic keeps its bars.
	std::replace(text.begin(), text.end(), '|', '\n');
	RichTextStyle style{555, Style::kTextSize, Style::kText, priority() - 1};
	style.lineGap = 5;
	AysLabel* label = AysLabel::create(text, style);
	label->setPosition(5, -5);
	// The label starts 5 below the top, and the extra 10 leaves as much under it: a text 200 high
	// gets a cell of 210.
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize({label->textRect().width, label->textRect().height + 10});
	cell->addChild(label);
	m_text->ClearAll();
	m_text->addCell(cell);
	m_text->showTop();
}

void HelpLayer::WriteToUs() {
	PlayClick();
	WriteMailTo(Str(kTextSystem));
	removeFromParent();
}
