/*
 * Shows one page of an NPC's talk and sends back the answer that is picked. After init has opened
 * the layout, SetData fills in the page and keeps its option ids. ChooseOption turns the touched
 * button into an index into those ids, sends the id and removes the window.
 */
#include "gameUI/main/talk/NPCChatDialog.h"
#include "control/Page.h"
#include "control/kit/Place.h"
#include "data/records/Task.h"
#include "data/stores/CHero.h"
#include "net/main/NpcTalk.h"
#include <algorithm>

static const int kClose = 100, kAccept = 101, kFinish = 102; // of menuMain
static const int kFirstOption = 101, kFirstLabel = 201, kMostOptions = 4; // two in a row
static const int kCaption = 600;
static const float kSingleRowDrop = 20; // below the middle of two rows
static const std::string kMark = "HB"; // in front of an option that stands out

NPCChatDialog* NPCChatDialog::create() { return engine::Create<NPCChatDialog>(); }

bool NPCChatDialog::init() {
	static const Button<NPCChatDialog> kButtons[] = {{kClose, &NPCChatDialog::CloseWindow}};
	static const Button<NPCChatDialog> kOptions[] = {{kFirstOption, kFirstOption + kMostOptions - 1, &NPCChatDialog::ChooseOption}};
	SetButtons("onMenuMainClick", kButtons);
	SetButtons("onMenuOptionsClick", kOptions);
	return Open(-130);
}

void NPCChatDialog::SetData(const NpcChatData& page) {
	m_optionIds = page.optionIds;
	ShowNpc(page.npcName, page.portraitKind, page.portraitId, page.chatText);
	for (int tag : {kAccept, kFinish}) ShowButton(tag, false);
	if (auto* caption = tabOptionSelect->childByTag<engine::Label>(kCaption)) caption->setColor(Style::kViolet);

	const int count = int(page.optionTexts.size());
	tabOptionSelect->setVisible(count > 0);
	engine::Node* buttons[kMostOptions] = {};
	engine::Node* labels[kMostOptions] = {};
	for (int i = 0; i < kMostOptions; ++i) {
		auto* button = menuOptions->item(kFirstOption + i);
		auto* label = tabOptionSelect->childByTag<engine::Label>(kFirstLabel + i);
		// This leaves before the rows are moved below, so the code there can count on all four
		// buttons and labels being there.
		if (!button || !label) return;
		buttons[i] = button;
		labels[i] = label;
		button->setVisible(i < count);
		label->setVisible(i < count);
		if (i >= count) continue;
		const std::string& text = page.optionTexts[size_t(i)];
		// The mark and whatever stands before it are cut off: "HBTrade" is found at 0, and
		// substr(2) shows "Trade" in red.
		const size_t mark = text.find(kMark);
		const bool isMarked = mark != std::string::npos;
		label->setText(isMarked ? text.substr(mark + kMark.size()) : text);
		label->setColor(isMarked ? Style::kRed : Style::kText);
		if (!isMarked || count > kMostOptions) continue;
		for (auto state : {engine::MenuItem::Normal, engine::MenuItem::Selected, engine::MenuItem::Disabled}) button->setPicture(state, "npc_chat_option_bg_hb.qelp");
	}
	if (count >= 3) return;
	for (engine::Node** row : {buttons, labels}) {
		// One or two options need only the first row, which moves towards the middle. With rows at
		// 100 and 60 it goes to 80 - 20 = 60.
		const float y = (row[0]->position().y + row[2]->position().y) / 2 - kSingleRowDrop;
		for (int i : {0, 1}) SetY(row[i], y);
	}
}

void NPCChatDialog::ChooseOption(int button) {
	// Tags 101 to 104 become 0 to 3. There may be fewer ids than texts, hence the check that
	// follows.
	const size_t option = size_t(button - kFirstOption);
	if (option >= m_optionIds.size()) return;
	MsgDealMgr::QueryNpcChatOption(m_optionIds[option]);
	// The window is removed directly, so the change that CloseWindow makes to the escort is not
	// made after an answer.
	removeFromParent();
}

void NPCChatDialog::CloseWindow() {
	if (MyHero().ConvoyState == HeroData::kMineEscort) MyEscort().WasMineWaiting = false; // the escort goes on
	LayerEx::CloseWindow();
}
