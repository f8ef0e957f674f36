/*
 * Offers a quest or takes a finished one, both in the same window. DealTaskNetMsg unpacks the
 * server's message, and its finish flag decides which of two panels and which button are seen.
 * ShowRewards parses the last part of the message into the finish panel. Answer sends the quest's
 * id, leaves a short-lived stamp on the game's layer and closes the window. The id and the flag
 * are kept as members because Answer needs them after the message is gone.
 */
#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "control/Page.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
#include "data/Fields.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/stores/CHero.h"
#include "engine/Action.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/main/NpcTalk.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/qov_Stream.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <iterator>

using namespace engine;

static const int kClose = 100, kAccept = 101, kFinish = 102;
static const int kTitle = 600, kPanelCaption = 301, kGoal = 302; // of the two panels
static const int kFirstSlot = 401, kFirstReward = 501, kMostSlots = 4, kMostRewards = 3;
static const int kArrowTag = -2, kOldArrowTag = -3;
static const int kShortenFrom = 1000000, kShortUnit = 10000;

// Rewards that are no items.
static const struct {
	int type, name, picture;
} kCurrencies[] = {
	{1, 26919, 3007},
	{2, 26438, 3007},
	{4, 27412, 3007},
	{5, 26441, 3008},
	{6, 27804, 3006},
	{7, kTextCoins, 3006},
};
static const int kItem = 3;

NPCChatTaskDialog* NPCChatTaskDialog::create() { return Create<NPCChatTaskDialog>(); }

bool NPCChatTaskDialog::init() {
	static const Button<NPCChatTaskDialog> kButtons[] = {
		{kClose, &NPCChatTaskDialog::CloseWindow},
		{kAccept, kFinish, &NPCChatTaskDialog::Answer},
	};
	static const Button<NPCChatTaskDialog> kNone[] = {{kNoTag, &NPCChatTaskDialog::CloseWindow}};
	SetButtons("onMenuMainClick", kButtons);
	SetButtons("onMenuOptionsClick", kNone);
	if (!Open(-140)) return false;
	// The hero is stopped only once the window has opened, so a failed Open leaves his walk alone.
	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
	GameMenu* menu = FindWindow<GameMenu>();
	if (menu && MyHero().ConvoyState == HeroData::kMineEscort && MyEscort().IsMineWaiting) menu->ChangeConvoyBtnState(nullptr);
	return true;
}

// ---- The quest

static void Show(const Node* panel, int tag, const std::string& text, Color color) {
	auto* label = panel->childByTag<Label>(tag);
	// A label that the panel lacks is passed over, so the caller can use the same tags for both
	// panels.
	if (!label) return;
	label->setText(text);
	label->setFont(GetGlobalFontName());
	label->setColor(color);
	label->setVisible(true);
}

void NPCChatTaskDialog::DealTaskNetMsg(qov_Stream& body) {
	// The reads must keep the order of the message: a byte, a word, the quest's id, the title, and
	// then one string that holds all the rest.
	const int portraitKind = body.ReadByte();
	const int portraitId = body.ReadWord();
	m_questId = int(body.ReadUInt());
	const std::string title = body.ReadString();
	// The parts are finish, name, one that is skipped, text, goal and rewards. "1|Guard|x|Well
	// done|Find the key|7,500;" is a finished quest, and "7,500;" is left for ShowRewards.
	Fields content(body.ReadString(), '|');
	int finish = 0;
	std::string name, unused, text, goal;
	content.Read(finish);
	for (std::string* field : {&name, &unused, &text, &goal}) content.Read(*field);
	m_isFinish = finish != 0;
	ShowNpc(name, portraitKind, portraitId, text);

	tabAcceptTask->setVisible(!m_isFinish);
	tabFinishTask->setVisible(m_isFinish);
	ShowButton(kAccept, !m_isFinish);
	ShowButton(kFinish, m_isFinish);
	for (const Node* panel : std::initializer_list<const Node*>{tabAcceptTask, tabFinishTask}) {
		Show(panel, kTitle, title, Style::kViolet);
		if (auto* caption = panel->childByTag<Label>(kPanelCaption)) caption->setColor(Style::kText);
	}
	Show(tabAcceptTask, kGoal, goal, Style::kText);
	ShowRewards(content.Rest());
}

// "type,amount;" or "3,item,unused,unused,count;". The list ends where it is damaged, or where there is nothing to give.
void NPCChatTaskDialog::ShowRewards(const std::string& list) {
	// Everything is hidden first, so slots that the list doesn't reach stay empty, also when the
	// parsing below stops early.
	const Node* panel = tabFinishTask;
	for (int i = 0; i < kMostSlots; ++i)
		for (int tag : {kFirstSlot + i, kFirstReward + i})
			if (Node* node = panel->childByTag(tag)) node->setVisible(false);

	Fields entries(list, ';');
	std::string entry, text, picture;
	// The slot advances only after a reward was shown. An unknown type is skipped without using
	// one up: in "9,5;1,300;" the 300 lands in the first slot.
	for (int slot = 0; slot < kMostRewards && entries.Read(entry);) {
		Fields fields(entry, ',');
		int type = 0, id = 0;
		if (!fields.Read(type)) return;
		if (type == kItem) {
			std::string unused;
			if (!fields.Read(id) || !fields.Read(unused) || !fields.Read(unused)) return;
			// "3,1205,0,0,2;" gives id 1205 and count 2, shown as the item's name with "x2". A
			// count of 0 leaves the item null, which ends the list just as an unknown id does.
			const int count = StringHelper::StrToInt(fields.Rest());
			const CItem* item = count == 0 ? nullptr : ItemMgr::GetInstance()->getItem(id);
			if (!item) return;
			text = Format("%sx%d", item->m_name, count);
			picture = ItemMgr::PictureFile(item->m_pic);
		} else {
			const auto* currency = std::find_if(std::begin(kCurrencies), std::end(kCurrencies), [&](const auto& one) { return one.type == type; });
			if (currency == std::end(kCurrencies)) continue;
			const int amount = StringHelper::StrToInt(fields.Rest());
			if (amount == 0) return;
			// From 1000000 on the amount is given in units of 10000 and the remainder is dropped:
			// 999999 stays as it is, 1234567 becomes "123W".
			text = Format("%s:%s", Str(currency->name), amount < kShortenFrom ? std::to_string(amount) : Format("%dW", amount / kShortUnit));
			picture = ItemMgr::PictureFile(currency->picture);
		}
		Show(panel, kFirstReward + slot, text, Style::kText);
		if (Node* place = panel->childByTag(kFirstSlot + slot)) {
			place->setVisible(true);
			// The icon joins the same panel as its place, so the place's anchor and position can
			// be taken over unchanged.
			if (Sprite* icon = Sprite::create(picture)) {
				icon->setAnchor(place->anchor());
				icon->setPosition(place->position());
				tabFinishTask->addChild(icon, 1);
			}
		}
		++slot;
	}
}

// ---- The answer

void NPCChatTaskDialog::Answer() {
	MsgDealMgr::QueryNpcChatTask(m_questId);
	if (Sprite* stamp = Sprite::create(m_isFinish ? "UI/FinishTaskText.qelp" : "UI/RecvTaskText.qelp")) {
		stamp->setPosition(InMiddle({480, 520}));
		stamp->setOpacity(0);
		// The stamp fades in, stays and fades out within 1.8 seconds, then removes itself. It
		// hangs on the game's layer because this window is closed at once and would take it along.
		stamp->runAction(action::sequence({action::fadeTo(0.4f, 255), action::delay(1), action::fadeOut(0.4f), action::removeSelf()}));
		InGameLayer()->addChild(stamp, 10);
	}
	CloseWindow();
}

// A touch of the window's very corner accepts too.
bool NPCChatTaskDialog::touchBegan(const Touch& touch) {
	if (Rect(position(), {1, 1}).contains(touch.location)) Answer();
	return true;
}

void NPCChatTaskDialog::CreateGuideArrow() {
	removeChildByTag(kOldArrowTag);
	AddLoop(this, "UI/finger", {calPosToUIByOffset({830, 145}), Anchor::kCentre, 8, kArrowTag}, 0.2f);
}
