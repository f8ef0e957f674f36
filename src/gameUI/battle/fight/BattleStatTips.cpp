/*
 * Words what a battle has brought and shows it as labels in a clipped box. AddLine, AddRewards and
 * AddReward fill a queue that StartPlay later empties in one go, while DealReward makes its labels
 * at once and leaves the queue alone. Both showings draw into the same holder and clear it first,
 * so a new one takes off the lines of the last. PartsOf words a reward for AddReward and
 * DealReward alike.
 */
#include "gameUI/battle/fight/BattleStatTips.h"
#include "control/kit/Place.h"
#include "control/kit/Screen.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/stores/CMainMenu.h"
#include "engine/Action.h"
#include "net/battle/BattleReaders.h"
#include "shell/link/qov_Stream.h"
#include <numeric>
#include <utility>

using namespace engine;

namespace {

enum {
	kTextExp = 26430,
	kTextRewardA = 26431,
	kTextRewardB = 26432,
	kTextRewardC = 26433,
	kTextItem = 26434,
	kTextGained = 26435,
	kTextRewardNames = 26436, // by type
	kTextLastRewardName = 26442,
	kTextSecondValue = 26443,
	kTextRewardD = 26520,
	kTextFourthEventExp = 26521,
	kTextEventExp = 26522
};
constexpr Size kWindow{700, 250};
constexpr int kHolderTag = 1;
constexpr float kLinesX = 140;

// 0: that event's experience has no line.
int EventExpText() {
	const int event = MenuStore().GetManyTimesExpShowType();
	if (event < 1 || event > 6) return 0;
	return event == 4 ? kTextFourthEventExp : kTextEventExp;
}

// The parts of its line; none when it has no line.
std::vector<std::string> PartsOf(const RewardInfo& reward) {
	if (reward.m_type == RewardInfo::kItem) {
		const CItem* item = ItemMgr::GetInstance()->getItem(reward.m_value);
		if (!item) return {};
		if (reward.m_countText == "1") return {Str(kTextGained), item->m_name};
		return {Str(kTextGained), item->m_name, "X" + reward.m_countText};
	}
	if (reward.m_value <= 0) return {};
	// Types past the last name share it: type 3 takes text 26439, while type 9 would give 26445
	// and is held at 26442. Without the cap such a type would run into texts meant for other
	// things.
	std::string line = Str(kTextGained) + Str(std::min<int>(kTextRewardNames + reward.m_type, kTextLastRewardName)) + ':' + std::to_string(reward.m_value);
	if (reward.m_second > 0) line += ',' + Str(kTextSecondValue) + std::to_string(reward.m_second);
	return {line};
}

Node* AddText(Node* parent, const std::string& text, int size, Point at) {
	return Put(parent, CEffectStrokeLabel::create(text, GetGlobalFontName(), size, 0.5f, Style::kYellow, Style::kBlack), {at, Anchor::kBottomLeft, 1});
}

Point LineAt(float y) { return InMiddle({kLinesX, y}); }

}

BattleStatTips* BattleStatTips::create() { return Create<BattleStatTips>(); }

bool BattleStatTips::init() {
	if (!ClipBox::init(kWindow)) return false;
	m_holder = Node::create();
	addChild(m_holder, 0, kHolderTag);
	return true;
}

void BattleStatTips::Clear() {
	m_holder->removeAllChildren();
	m_queue.clear();
}

void BattleStatTips::AddRewards(const BattleRewards& rewards) {
	std::vector<std::string> lines;
	const auto add = [&](int text, int value) {
		if (text != 0 && value > 0) lines.push_back(Str(text) + std::to_string(value));
	};
	add(kTextExp, rewards.exp);
	// lines[0] is the experience line here, since exp > 0 has just pushed it first. Without
	// experience rewardB isn't shown.
	if (rewards.exp > 0 && rewards.rewardB > 0) lines[0] += Str(kTextRewardB) + std::to_string(rewards.rewardB);
	add(EventExpText(), rewards.eventExp);
	add(kTextRewardA, rewards.rewardA);
	add(kTextRewardC, rewards.rewardC);
	add(kTextRewardD, rewards.rewardD);
	for (int id : rewards.itemIds)
		if (const CItem* item = ItemMgr::GetInstance()->getItem(id)) lines.push_back(Str(kTextItem) + item->m_name);
	// Reversed, because StartPlay stacks upwards from the front of the queue: the experience,
	// built first, ends on top. A second call puts its lines above those already waiting.
	m_queue.insert(m_queue.end(), lines.rbegin(), lines.rend());
}

void BattleStatTips::StartPlay() {
	if (m_queue.empty()) return;
	m_holder->removeAllChildren();
	// Each label starts at -20 and climbs by rise within the same 0.2 seconds. The first stops at
	// 0; if it is 30 high, the next climbs 50 and stops at 30, right on top of it.
	float rise = 20;
	// The queue is emptied as it is taken, so the same lines don't play twice.
	for (const std::string& line : std::exchange(m_queue, {})) {
		Node* label = AddText(m_holder, line, 24, LineAt(-20));
		label->runAction(action::sequence({action::easeIn(action::moveBy(0.2f, {0, rise})), action::delay(1.5f), action::fadeOut(1), action::removeSelf()}));
		rise += label->size().height;
	}
}

void BattleStatTips::AddReward(qov_Stream& body) {
	for (const RewardInfo& reward : ParseRewards(body.ReadString())) {
		const std::vector<std::string> parts = PartsOf(reward);
		if (!parts.empty()) AddLine(std::accumulate(parts.begin(), parts.end(), std::string()));
	}
}

void BattleStatTips::DealReward(qov_Stream& body) {
	m_holder->removeAllChildren();
	float y = 0;
	for (const RewardInfo& reward : ParseRewards(body.ReadString())) {
		Point at = LineAt(y);
		float height = 0;
		// Each part is set to the right of the one before. The tallest gives the row its height; a
		// reward without parts adds none and leaves no gap.
		for (const std::string& part : PartsOf(reward)) {
			Node* label = AddText(m_holder, part, 20, at);
			label->runAction(action::sequence({action::delay(2.5f), action::fadeOut(0.5f), action::removeSelf()}));
			at.x += label->size().width;
			height = std::max(height, label->size().height);
		}
		y += height;
	}
}
