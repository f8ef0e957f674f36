/*
 * Shows the arena's ranking from the store in rows that are filled late. reLoadList only sets up
 * as many rows as there are rivals, and FillRow adds the contents when the list asks for a row.
 * Filling and tapping both look the hero up by index at that moment, so they follow the store as
 * it is then, not as it was at the reload.
 */
#include "gameUI/activity/arena/CompeteHeroList.h"
#include "control/kit/Digits.h"
#include "control/kit/LazyRows.h"
#include "control/kit/PlayerRow.h"
#include "data/Texts.h"
#include "data/stores/CChallenge.h"
#include "net/world/Players.h"

using namespace engine;

constexpr int kListTag = 111;
constexpr float kWidth = 844, kLine = -26;

static const std::vector<ArenaHeroInfo>& Rivals() { return ArenaStore().m_rivals; }
// The cast turns a negative index into a huge one, so a single comparison covers both ends.
// Outside the list the result is null, which both callers test.
static const ArenaHeroInfo* HeroAt(int index) { return size_t(index) < Rivals().size() ? &Rivals()[size_t(index)] : nullptr; }

bool CompeteHeroList::init() {
	if (!InitPage("ccb/jingji_yingxiongbang.ccbi")) return false;
	m_list = AddScrollList({kWidth, 430}, {58, 473}, 1, kListTag);
	m_list->setCallBack({this, &CompeteHeroList::callBackShowInfo});
	m_list->setDelayCreator({this, &CompeteHeroList::FillRow});
	return true;
}

void CompeteHeroList::reLoadList() { ResetLazyRows(m_list, Rivals().size(), {kWidth, 52}); }

void CompeteHeroList::FillRow(ObjScrollCell* row, int index) {
	// Done before the lookup, so a row without a hero loses its delay too.
	row->SetDelay(false);
	const ArenaHeroInfo* hero = HeroAt(index);
	if (!hero) return;
	// Also guards the access to kMedalColors in write. Ranks count from 1, so index 0 takes the
	// picture jingji_rank_1.
	const bool hasMedal = index < int(std::size(kMedalColors));
	const auto write = [&](const std::string& text, float x) { AddLabel(row, text, {x, kLine, Anchor::kLeft, 2}, {Style::kTextSize, hasMedal ? kMedalColors[index] : Style::kText}); };
	AddPanel(row, index % 2 ? "UI/paihang_CellBg1.qelp" : "UI/paihang_CellBg2.qelp", {kWidth, 55}, {0, 0, Anchor::kTopLeft});
	if (hasMedal)
		AddPicture(row, Format("jingji_rank_%d.qelp", index + 1), {62, kLine - 2, Anchor::kCentre, 2});
	else
		write(std::to_string(index + 1), 57);
	write(hero->name, 218);
	write(std::to_string(hero->level), 430);
	write(hero->profession, 535);
	write(std::to_string(hero->fightPower), 707);
	if (hero->vipLevel > 0) AddVipMark(row, hero->vipLevel, {170, kLine, Anchor::kCentre, 2});
}

void CompeteHeroList::callBackShowInfo(int index) {
	if (const ArenaHeroInfo* hero = HeroAt(index)) MsgDealMgr::QueryOtherPlayerInfo(hero->roleId, hero->kind, 0);
}
