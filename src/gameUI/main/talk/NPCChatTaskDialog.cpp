#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "control/Page.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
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
	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
	GameMenu* menu = FindWindow<GameMenu>();
	if (menu && MyHero().ConvoyState == HeroData::kMineEscort && MyHero().IsMineWaiting) menu->ChangeConvoyBtnState(nullptr);
	return true;
}

// ---- The quest

// Cuts a text's next field off, behind which the separator stands. False when there is no more.
static bool Cut(std::string_view& text, char separator, std::string_view& field) {
	const size_t end = text.find(separator);
	if (end == std::string_view::npos) return false;
	field = text.substr(0, end);
	text.remove_prefix(end + 1);
	return true;
}
static int Number(std::string_view text) { return StringHelper::StrToInt(std::string(text)); }

static void Show(const Node* panel, int tag, std::string_view text, Color color) {
	auto* label = panel->childByTag<Label>(tag);
	if (!label) return;
	label->setText(std::string(text));
	label->setFont(GetGlobalFontName());
	label->setColor(color);
	label->setVisible(true);
}

void NPCChatTaskDialog::DealTaskNetMsg(qov_Stream& body) {
	const int portraitKind = body.ReadByte();
	const int portraitId = body.ReadWord();
	m_questId = int(body.ReadUInt());
	const std::string title = body.ReadString();
	const std::string content = body.ReadString();

	std::string_view rest = content, finish, name, unused, text, goal;
	Cut(rest, '|', finish) && Cut(rest, '|', name) && Cut(rest, '|', unused) && Cut(rest, '|', text) && Cut(rest, '|', goal);
	m_isFinish = Number(finish) != 0;
	ShowNpc(std::string(name), portraitKind, portraitId, std::string(text));

	tabAcceptTask->setVisible(!m_isFinish);
	tabFinishTask->setVisible(m_isFinish);
	ShowButton(kAccept, !m_isFinish);
	ShowButton(kFinish, m_isFinish);
	for (const Node* panel : std::initializer_list<const Node*>{tabAcceptTask, tabFinishTask}) {
		Show(panel, kTitle, title, Style::kViolet);
		if (auto* caption = panel->childByTag<Label>(kPanelCaption)) caption->setColor(Style::kText);
	}
	Show(tabAcceptTask, kGoal, goal, Style::kText);
	ShowRewards(rest);
}

// "type,amount;" or "3,item,unused,unused,count;". The list ends where it is damaged, or where there is nothing to give.
void NPCChatTaskDialog::ShowRewards(std::string_view list) {
	const Node* panel = tabFinishTask;
	for (int i = 0; i < kMostSlots; ++i)
		for (int tag : {kFirstSlot + i, kFirstReward + i})
			if (Node* node = panel->childByTag(tag)) node->setVisible(false);

	std::string_view entry, type;
	for (int slot = 0; slot < kMostRewards && Cut(list, ';', entry) && Cut(entry, ',', type);) {
		std::string text, picture;
		if (Number(type) == kItem) {
			std::string_view id, unused;
			if (!Cut(entry, ',', id) || !Cut(entry, ',', unused) || !Cut(entry, ',', unused)) return;
			const int count = Number(entry);
			const CItem* item = count == 0 ? nullptr : ItemMgr::GetInstance()->getItem(Number(id));
			if (!item) return;
			text = Format("%sx%d", item->m_name, count);
			picture = ItemMgr::PictureFile(item->m_pic);
		} else {
			const auto* currency = std::find_if(std::begin(kCurrencies), std::end(kCurrencies), [&](const auto& one) { return one.type == Number(type); });
			if (currency == std::end(kCurrencies)) continue;
			const int amount = Number(entry);
			if (amount == 0) return;
			text = Format("%s:%s", Str(currency->name), amount < kShortenFrom ? std::to_string(amount) : Format("%dW", amount / kShortUnit));
			picture = ItemMgr::PictureFile(currency->picture);
		}
		Show(panel, kFirstReward + slot, text, Style::kText);
		if (Node* place = panel->childByTag(kFirstSlot + slot)) {
			place->setVisible(true);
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
