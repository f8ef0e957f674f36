/*
 * Shows the final's two players, the bet button and the winner's mark. LoadMatchData reads the
 * stream in a fixed order, first finalist, second finalist, bet state, winner's id, and rebuilds
 * what the former reply added. The finalists are kept so that a tap on a portrait can find its
 * player by tag.
 */
#include "gameUI/activity/contest/WWDXFinalPage.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "data/Texts.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

constexpr int kTextNobody = 21851;
constexpr int kNode = 1;
constexpr int kNobodyTag = 7001, kVictoryTag = 7002;
constexpr struct {
	int frame, name, caption; // tags in the layout's root
	float victoryX;
} kSides[] = {{1, 3, 4, 110}, {5, 7, 8, 800}};

}

WWDXFinalPage* WWDXFinalPage::create() { return Create<WWDXFinalPage>(); }

bool WWDXFinalPage::init() {
	static const Button<WWDXFinalPage> kButtons[] = {
		{kFight, &WWDXFinalPage::Fight},
		{kBet, &WWDXFinalPage::TapBet},
		{kFirstFinalist, kFirstFinalist + 1, &WWDXFinalPage::TapFinalist},
	};
	SetClickingButtons("onTouchMenu", kButtons, kNoTag);
	if (!InitBracket("ccb/weiwoduxian_final.ccbi")) return false;
	m_extras = Node::create();
	Root()->addChild(m_extras, 1);
	return true;
}

void WWDXFinalPage::LoadMatchData(qov_Stream& body) {
	// The VIP marks and digits are added here without tags, so they are cleared together rather
	// than one by one.
	m_extras->removeAllChildren();
	for (int side : {0, 1}) ReadFinalist(body, side);
	ShowBetButton(kNode, LookOfBetState(body.ReadByte()));
	const int winnerId = int(body.ReadUInt());
	// A winner's id of 0 may also land on the second side, but then no sprite is made.
	const Point at = calPosToUIByOffset({kSides[m_finalists[0].Is(winnerId) ? 0 : 1].victoryX, 390});
	Put(this, winnerId > 0 ? Sprite::create("battle_victory_two.qelp") : nullptr, {at, Anchor::kCentre, 1, kVictoryTag});
}

void WWDXFinalPage::ReadFinalist(qov_Stream& body, int side) {
	const Contender& player = m_finalists[side] = ReadContender(body);
	Node* frame = Child<Node>(kSides[side].frame);
	Label* name = Child<Label>(kSides[side].name);
	name->setText(player.name);
	name->setColor(Style::kWhite);
	frame->removeChildByTag(kNobodyTag);
	m_controlMenu->removeChildByTag(kFirstFinalist + side);
	// An empty place ends here: no VIP level or value follows it in the stream, so the next read
	// belongs to what comes after.
	if (player.id <= 0) {
		AddLabel(frame, Str(kTextNobody), {Middle(frame), Anchor::kCentre, 0, kNobodyTag});
		return;
	}
	const int vipLevel = int(body.ReadUInt());
	const int64_t value = body.ReadUInt();

	const std::string figure = HeroPicture(player.profession, player.sex, HeroCut::kWhole);
	// Sits a tenth of the frame's height below the frame's position: 20 lower for a height of 200.
	const Point at = frame->position() - Point{0, 0.1f * frame->size().height};
	if (MenuItem* portrait = AddButton(m_controlMenu, "onTouchMenu", kFirstFinalist + side, figure, at, 1)) portrait->setScale(0.4f);
	AddVipMark(m_extras, vipLevel, {name->box().x - 5, name->position().y, Anchor::kRight});
	const Node* caption = Child<Node>(kSides[side].caption);
	ShowDigits(m_extras, value, Digits::kPower, {caption->box().x + caption->box().width + 10, caption->position().y, Anchor::kLeft});
}

void WWDXFinalPage::TapBet() { OpenMatch(kNode); }
