/*
 * Shows a ranking as a scroll list that has its rows filled through a callback. InitRanking has to
 * succeed first, as it creates the list and stores the column places. ReadRows turns a reply into
 * rows, LoadPaiHangData keeps them, and FillRow and ShowPlayer look them up there by index.
 */
#include "gameUI/activity/RankPopup.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Place.h"
#include "control/kit/PlayerRow.h"
#include "data/Texts.h"
#include "net/Replies.h"
#include "net/world/Players.h"

using namespace engine;

static constexpr Size kRowSize{400, 53};

bool RankPopup::InitRanking(int priority, const Columns& columns) {
	static const Button<RankPopup> kButtons[] = {{100, &RankPopup::CloseWindow}};
	SetButtons("touchcaiquanMenu", kButtons);
	WindowLook look{priority, false};
	look.z = 1;
	if (!InitWindow("ccb/huodong_kuilunshang_paihang.ccbi", look)) return false;
	m_columns = columns;
	m_list = AddScrollList({400, 243}, {276, 408}, 100, kListTag);
	m_list->setSelEffectFile("kunls_fg3.qelp", true, {2, 0, 86, 52});
	m_list->setCallBack({this, &RankPopup::ShowPlayer});
	m_list->setDelayCreator({this, &RankPopup::FillRow});
	return true;
}

std::vector<RankPopup::Row> RankPopup::ReadRows(qov_Stream& body) {
	std::vector<Row> rows;
	ReadList(body, body.ReadByte(), [&](int) {
		// The reads must keep this order, as each one takes the next value from the stream.
		Row& row = rows.emplace_back();
		row.playerId = int(body.ReadUInt());
		row.name = body.ReadString();
		row.value = body.ReadWord();
	});
	return rows;
}

void RankPopup::LoadPaiHangData(const std::vector<Row>& rows) {
	// Stored before the reset, so that rows filled from then on show the new data.
	m_rows = rows;
	ResetLazyRows(m_list, rows.size(), kRowSize);
}

void RankPopup::FillRow(ObjScrollCell* cell, int index) {
	constexpr int kTextZ = 10;
	// The row's middle: -53 / 2 = -26.5.
	constexpr float kY = -kRowSize.height / 2;
	const Row& row = m_rows[size_t(index)];
	// Indexes past the end of kMedalColors get the plain colour and no medal.
	const bool hasMedal = index < int(std::size(kMedalColors));
	const TextLook look{15, hasMedal ? kMedalColors[index] : Style::kText};
	cell->SetDelay(false);
	AddPanel(cell, index % 2 ? "kunls_fg2.qelp" : "kunls_fg1.qelp", kRowSize, {kRowSize.width / 2, kY});
	Label* rank = AddLabel(cell, std::to_string(index + 1), {m_columns.rank, kY, m_columns.anchor, kTextZ}, look);
	AddLabel(cell, row.name, {m_columns.name, kY, m_columns.anchor, kTextZ}, look);
	AddLabel(cell, std::to_string(row.value), {m_columns.value, kY, m_columns.anchor, kTextZ}, look);
	// A child of the rank label, so it's placed relative to that; index 0 takes kunls_rank1.qelp.
	if (hasMedal) AddPicture(rank, Format("kunls_rank%d.qelp", index + 1), {5, 8});
}

void RankPopup::ShowPlayer(int index) {
	if (index >= 0 && index < int(m_rows.size())) MsgDealMgr::QueryOtherPlayerInfo(m_rows[size_t(index)].playerId, PlayerView::kWindow, 0);
}
