/*
 * Shows the player's points and the time left in the ring, and opens the ranking on request. init
 * asks for the state once; setTime then starts the countdown and a new request every 60 seconds.
 * The ranking arrives through SERVERINFOBACK, which opens a popup only if the button had asked for
 * it.
 */
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "gameUI/activity/PanelGround.h"
#include "gameUI/activity/arena/qov_LeiTai_PaiHangLayer.h"
#include "net/activity/LeiTai.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

constexpr int kRankingZ = 100, kFullBarSeconds = 3600;
constexpr float kRefreshSeconds = 60;
constexpr Color kCaptionColor = Style::kPale;

LeiTaiLayer* LeiTaiLayer::create() { return Create<LeiTaiLayer>(); }

bool LeiTaiLayer::init() {
	static const Button<LeiTaiLayer> kButtons[] = {{100, &LeiTaiLayer::AskForRanking}};
	SetClickingButtons("touchanjianMenu", kButtons, kNoTag);
	if (!InitMapPanel("ccb/huodong_gerenleitai.ccbi")) return false;
	setContentSize({}); // the layout counts from the point where the map puts it
	for (Label* label : std::initializer_list<Label*>{m_labelCountdown, m_labelPersonal, m_labelRank, m_Label1, m_Label2}) label->setColor(kCaptionColor);
	TakeTouchesIn(GroundOf(Root()));
	img_bar->setAnchor(Anchor::kLeft);
	// The bar stays empty until setTime brings an end to count towards.
	CutBar(img_bar, 0);
	m_Label1->setZ(img_bar->z() + 1);
	AskForState();
	return true;
}

void LeiTaiLayer::setJiFen(int points) { ShowDigits(m_Label2, points, Digits::kGold); }

void LeiTaiLayer::setTime(Deadline end) {
	// The weak pointer keeps the countdown from holding the panel alive; once the panel is gone,
	// the bar is skipped. With 1800 seconds left the bar is half full.
	ShowCountdown(m_Label1, end, [self = WeakPtr<LeiTaiLayer>(this)](int left) {
		if (self) CutBar(self->img_bar, Ratio(left, kFullBarSeconds));
		return HoursClock(left);
	});
	schedule(&LeiTaiLayer::AskForState, kRefreshSeconds);
}

void LeiTaiLayer::AskForState() { MsgDealMgr::QueryLeiTaiInfo(LeiTaiOp::kState); }

void LeiTaiLayer::AskForRanking() {
	m_awaitsRanking = true;
	MsgDealMgr::QueryLeiTaiInfo(LeiTaiOp::kRanking);
}

void LeiTaiLayer::SERVERINFOBACK(qov_Stream& body) {
	// Still has to be read, because the rows follow it in the stream.
	body.ReadUInt(); // nothing shows it
	const std::vector<RankPopup::Row> rows = RankPopup::ReadRows(body);
	// An answer nobody awaits, or one that finds the panel without a parent, is read and dropped.
	auto* ranking = m_awaitsRanking && parent() ? Create<qov_LeiTai_PaiHangLayer>() : nullptr;
	if (!ranking) return;
	m_awaitsRanking = false;
	ranking->LoadPaiHangData(rows);
	parent()->addChild(ranking, kRankingZ);
}
