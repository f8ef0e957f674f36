/*
 * Fills a window from one reply: the player it concerns, a result, a deadline, then a list of
 * goals drawn three to a line. init leaves the window hidden, and onReloadData either shows it or
 * takes it away. The player id read there is the one that Claim sends later.
 */
#include "gameUI/social/master/ShiTuJinduanZhilian.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/social/Masters.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

enum {
	kClose = 99,
	kClaim = 100
};
constexpr int kTextTime = 26499, kTextReached = 26514; // hours, minutes
constexpr int kGoalsTag = 300, kColumns = 3;
constexpr Color kTimeColor = Style::kDarkGreen, kReachedColor = Style::kGrey;

void AddGoal(Node* goals, int index, const std::string& text, bool isReached) {
	const Point place{float(272 + 210 * (index % kColumns)), float(400 - 60 * (index / kColumns))};
	const Node* bar = AddPicture(goals, isReached ? "shitu_barGray.qelp" : "shitu_barYellow.qelp", place);
	AddLabel(goals, text, place, {Style::kTextSize, isReached ? kReachedColor : Style::kText});
	if (isReached) AddLabel(goals, Str(kTextReached), {place + Point{bar->size().width / 2, 0}, Anchor::kLeft}, {Style::kTextSize, kReachedColor});
}

}

ShiTuJinduanZhilian* ShiTuJinduanZhilian::create() { return Create<ShiTuJinduanZhilian>(); }

bool ShiTuJinduanZhilian::init() {
	static const Button<ShiTuJinduanZhilian> kButtons[] = {
		{kClose, &ShiTuJinduanZhilian::CloseWindow},
		{kClaim, &ShiTuJinduanZhilian::Claim},
	};
	SetButtons("touchshituMenu", kButtons);
	if (!InitWindow("ccb/shitu_jdzl.ccbi", {-140, false})) return false;
	m_time->setColor(kTimeColor);
	setVisible(false);
	return true;
}

// The reads follow the order of the reply, so none can be moved or dropped. A failed result
// removes the window before anything is shown.
void ShiTuJinduanZhilian::onReloadData(qov_Stream& body) {
	m_playerId = int(body.ReadUInt());
	if (!ReadResult(body)) return removeFromParent();
	setVisible(true);
	// 7500 seconds give 125 minutes, which the next line splits into 2 hours and 5 minutes.
	const int minutes = ReadDeadline(body).SecondsLeft() / 60;
	m_time->setText(Str(kTextTime, minutes / 60, minutes % 60));
	Node* goals = Put(Root(), Node::create(), {0, 0, Anchor::kBottomLeft, 1, kGoalsTag});
	ReadList(body, body.ReadByte(), [&](int index) {
		const std::string text = body.ReadString();
		AddGoal(goals, index, text, body.ReadByte() != 0);
	});
}

void ShiTuJinduanZhilian::updateMenu(bool isClaimed) {
	Item(kClaim)->setEnabled(!isClaimed);
	if (isClaimed) Item(kClaim)->setPicture(MenuItem::Normal, "mail_lingqufujian_artFont.qelp");
}

// The tasks are asked for after the claim, so that the request for them does not run ahead of it.
void ShiTuJinduanZhilian::Claim() {
	MsgDealMgr::QueryDealShitu(ShiTuOp::kClaimBond, m_playerId);
	MsgDealMgr::QueryDealShitu(ShiTuOp::kTasks, m_playerId);
}
