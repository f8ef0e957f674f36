/*
 * Draws half of the bracket from one reply. LoadMatchData stores it in m_half, lets LookOf work
 * out who has lost, how the bet buttons look and which line pictures to use, and then calls
 * ShowName, ShowWinner and ShowStage. Those read m_half, so it must be filled first; later taps
 * find their player there.
 */
#include "gameUI/activity/contest/WWDXSemiFinalPage.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "control/text/DynamicLabel.h"
#include "data/stores/CHero.h"

using namespace engine;

namespace {

enum { // in the layout's root
	kFirstLine = 1,
	kNoWinnerYet = 31,
	kFirstCaption = 101,
	kLastCaption = 110,
	// Dots are counted from 1, so they have tags 111 to 115; 110 itself is the last caption.
	kBeforeDots = 110,
	kBar = 116,
	kWinnerName = 117
};
constexpr int kHeadTag = 1, kNameTag = 7001, kLostTag = 7002; // on buttons
constexpr int kStages = 5, kCaptionSize = 15;

}

WWDXSemiFinalPage* WWDXSemiFinalPage::create() { return Create<WWDXSemiFinalPage>(); }

bool WWDXSemiFinalPage::init() {
	static const Button<WWDXSemiFinalPage> kButtons[] = {
		{kBeforeBets + 1, kBeforeBets + HalfBracket::kMatches, &WWDXSemiFinalPage::TapBet},
		{kWinner, &WWDXSemiFinalPage::TapWinner},
		{kFight, &WWDXSemiFinalPage::Fight},
	};
	static const Button<WWDXSemiFinalPage> kNames[] = {{1, HalfBracket::kEntrants, &WWDXSemiFinalPage::TapName}};
	SetClickingButtons("onTouchMenu", kButtons, kNoTag);
	SetClickingButtons("onTouchName", kNames, kNoTag);
	if (!InitBracket("ccb/weiwoduxian_semifinal.ccbi")) return false;
	for (int tag = kFirstCaption; tag <= kLastCaption; ++tag) Child<Label>(tag)->setFontSize(kCaptionSize);
	return true;
}

MenuItem* WWDXSemiFinalPage::BetButton(int node) const {
	// Outside the range it gives null, on which ShowBetButton does nothing.
	return node >= 1 && node <= HalfBracket::kMatches ? m_controlMenu->item(kBeforeBets + node) : nullptr;
}

void WWDXSemiFinalPage::LoadMatchData(qov_Stream& body) {
	m_half = ReadHalfBracket(body);
	const BracketLook look = LookOf(m_half);
	for (int place = 0; place < HalfBracket::kEntrants; ++place) ShowName(place, look.hasLost[size_t(place)]);
	for (int match = 0; match < HalfBracket::kMatches; ++match) ShowBetButton(match + 1, look.buttons[size_t(match)]);
	int tag = kFirstLine;
	for (const BracketLook::Line& line : look.lines) {
		// The tag moves on even if a sprite is missing, so the later lines keep their own
		// pictures.
		Sprite* sprite = Root()->childByTag<Sprite>(tag++);
		if (!sprite) continue;
		sprite->setPicture(line.picture);
		sprite->setFlip(line.flipX, line.flipY);
	}
	ShowWinner();
	ShowStage();
}

void WWDXSemiFinalPage::ShowName(int place, bool hasLost) {
	MenuItem* item = m_nameMenu->item(place + 1);
	if (!item) return;
	const Contender& entrant = m_half.entrants[size_t(place)];
	const Color color = entrant.Is(MyHero().id) ? Style::kGreen : Style::kText;
	DynamicLabel* name = DynamicLabel::createActLab(entrant.name, Style::kTextSize, color, {120, 28}, {230, 28});
	// Half the overflow is added to x: an overflow of 40 puts the name at 25, and none or a
	// negative one at 5.
	Put(item, name, {5 + float(std::max(name->overflow(), 0)) / 2, item->size().height - 5, name->anchor(), 0, kNameTag});
	Put(item, hasLost ? Sprite::create("name_kuang_hui.qelp") : nullptr, {Middle(item), Anchor::kCentre, 1, kLostTag});
	item->clearPressAnimation();
}

void WWDXSemiFinalPage::ShowWinner() {
	const Contender& winner = m_half.winner;
	// A half can be over without a winner; the button then shows, but with no head and no name.
	const bool isKnown = m_half.isOver && winner.id > 0;
	Child<Node>(kNoWinnerYet)->setVisible(!m_half.isOver);
	if (MenuItem* lastMatch = BetButton(HalfBracket::kMatches)) lastMatch->setVisible(!m_half.isOver);
	Child<Label>(kWinnerName)->setText(isKnown ? winner.name : "");
	MenuItem* button = Item(kWinner);
	button->setVisible(m_half.isOver);
	button->removeChildByTag(kHeadTag);
	if (!isKnown) return;
	const std::string head = HeroPicture(winner.profession, winner.sex);
	AddPicture(button, head, {Middle(button) + Point{-2, 3}, Anchor::kCentre, 1, kHeadTag})->setScale(1.08f);
}

void WWDXSemiFinalPage::ShowStage() {
	Sprite* bar = Child<Sprite>(kBar);
	bar->setVisible(m_half.stage > 0);
	// Five dots have four gaps between them: stage 3 fills 2 of 4, half the bar. Stage 0 would
	// give -1, but the bar is hidden then.
	CutBar(bar, Ratio(m_half.stage - 1, kStages - 1));
	for (int dot = 1; dot <= kStages; ++dot)
		Child<Sprite>(kBeforeDots + dot)->setPicture(dot <= m_half.stage ? "battle_progress_dot_light.qelp" : "battle_progress_dot_gray.qelp");
}
