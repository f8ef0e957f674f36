/*
 * Shows the event's clock, bar and three counters, all fed by the server. init prepares the
 * widgets and then asks for the state; ReadKunLunShanInfo fills everything from the reply, and
 * UpdateKunLunShanData later changes one counter, marks one task done or restarts the clock. The
 * total length comes only with the full state and stays in m_totalSeconds, because an update of
 * the clock brings just the seconds left.
 */
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "control/kit/Countdown.h"
#include "control/kit/OpenAsking.h"
#include "data/Texts.h"
#include "gameUI/activity/PanelGround.h"
#include "gameUI/activity/events/KunLunRankLayer.h"
#include "net/activity/KunLun.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

constexpr int kTextNotBegun = 27772;
constexpr int kNotBegun = 65535; // in place of the seconds
constexpr int kBarZ = 12;
constexpr Color kTextColor = Style::kPale;

enum Update {
	kFirstValue = 1,
	kLastValue = 3,
	kFirstTask = 4,
	kSecondTask = 5,
	kSeconds = 6
};

}

KunLunMainLayer* KunLunMainLayer::create() { return Create<KunLunMainLayer>(); }

bool KunLunMainLayer::init() {
	static const Button<KunLunMainLayer> kButtons[] = {
		{kRanking, &KunLunMainLayer::OpenRanking},
		{kFirstTasks, kSecondTasks, &KunLunMainLayer::OpenTasks},
	};
	SetClickingButtons("touchanjianMenu", kButtons, kNoTag);
	if (!InitMapPanel("ccb/huodong_kuilunshang.ccbi")) return false;
	TakeTouchesIn(GroundOf(Root()));

	m_setiaoSprite->setAnchor(Anchor::kLeft);
	m_setiaoSprite->setZ(kBarZ);
	CutBar(m_setiaoSprite, 0);
	m_timeLabel->setZ(kBarZ + 1);
	m_timeLabel->setPosition(m_timeLabel->position() + Point{0, 1});
	m_timeLabel->setVisible(true);
	m_timeLabel->setColor(kTextColor);
	m_titleLabel->setColor(kTextColor);
	for (const auto& label : m_nameLabel) label->setColor(kTextColor);
	for (const auto& label : m_valueLabel) label->setColor(kTextColor);
	MsgDealMgr::QueryKunLunShanInfo();
	return true;
}

Rect KunLunMainLayer::Area() const { return toParent().apply(GroundOf(Root())); }

void KunLunMainLayer::ReadKunLunShanInfo(qov_Stream& body) {
	constexpr int kTextsOfTask = 3;
	for (const auto& label : m_valueLabel) label->setText(std::to_string(body.ReadWord()));
	const int seconds = body.ReadWord();
	// Has to be set before ShowTime, whose bar is worked out from it: with 600 in total and 150
	// left, the bar gets Ratio(450, 600).
	m_totalSeconds = body.ReadWord();
	for (KunLunTaskLayer::Tasks& tasks : m_tasks) tasks = KunLunTaskLayer::ReadTasks(body, kTextsOfTask);
	// The marker is tested before the cast, which would turn 65535 into -1 and lose it. Any other
	// word is taken as signed, so 65526 means -10.
	ShowTime(seconds == kNotBegun ? seconds : int16_t(seconds)); // negative when it has ended
}

void KunLunMainLayer::UpdateKunLunShanData(qov_Stream& body) {
	const int kind = body.ReadByte();
	const int value = int(body.ReadUInt());
	const int task = body.ReadByte(); // from 1
	if (kind >= kFirstValue && kind <= kLastValue) m_valueLabel[kind - kFirstValue]->setText(std::to_string(value));
	// Kind 5 with task 2 marks m_tasks[1][1]. Numbers outside the array are ignored, as they come
	// straight from the message.
	if ((kind == kFirstTask || kind == kSecondTask) && task >= 1 && task <= KunLunTaskLayer::kTasks)
		m_tasks[kind - kFirstTask][size_t(task - 1)].isDone = true;
	if (kind == kSeconds) ShowTime(value);
}

void KunLunMainLayer::ReadKunLunShanPaiHang(qov_Stream& body) {
	const std::vector<RankPopup::Row> rows = RankPopup::ReadRows(body);
	// The player may have closed the ranking before the reply came; the rows are then dropped.
	if (auto* window = FindWindow<KunLunRankLayer>()) window->LoadPaiHangData(rows);
}

void KunLunMainLayer::ShowTime(int seconds) {
	if (seconds != kNotBegun) {
		return ShowCountdown(m_timeLabel, Deadline::In(seconds), [self = WeakPtr<KunLunMainLayer>(this)](int left) {
			if (self) CutBar(self->m_setiaoSprite, Ratio(self->m_totalSeconds - left, self->m_totalSeconds));
			return Format("%d:%d", left / 60, left % 60);
		});
	}
	// A countdown left running would write over the text set next.
	StopCountdown(m_timeLabel);
	m_timeLabel->setText(Str(kTextNotBegun));
	CutBar(m_setiaoSprite, 0);
}

void KunLunMainLayer::OpenRanking() { OpenAsking<KunLunRankLayer>(MsgDealMgr::QueryKunLunShanPaiHang); }

// Tags 101 and 102 give the lists 0 and 1, so the two tags have to stay adjacent and in this
// order.
void KunLunMainLayer::OpenTasks(int tag) { KunLunTaskLayer::Show(m_tasks[tag - kFirstTasks]); }
