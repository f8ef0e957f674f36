/*
 * The common base of the popups on a player's belongings. init loads the layout and sets the
 * colours; after that a derived class places a model or the owner's figure, sets the power and
 * sends its rows through ShowRows, directly or by way of ShowAttributes.
 */
#include "gameUI/hero/others/PossessionDialog.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "data/Texts.h"
#include <climits>

using namespace engine;

static const int kModelTag = -3, kModelZ = 10;

bool PossessionDialog::init() {
	static const Button<PossessionDialog> kButtons[] = {{INT_MIN, INT_MAX, &PossessionDialog::Close}};
	SetButtons("touchObjecPopupMenu", kButtons);
	if (!InitWindow("ccb/zuoqi_skill.ccbi", {-130, false, WindowLook::kNothing})) return false;
	for (size_t row = 0; row < std::size(m_captions); ++row) {
		m_captions[row]->setColor(Style::kPale);
		m_values[row]->setColor(Style::kPale);
	}
	m_titleLabel->setColor(Style::kPale);
	m_Label->setColor(Style::kPale);
	return true;
}

Node* PossessionDialog::NewModel() { return Put(this, Node::create(), {152, 155, Anchor::kBottomLeft, kModelZ, kModelTag}); }

qov_hero* PossessionDialog::ShowOwner(const HeroData& owner, float y) {
	Node* place = NewModel();
	// The figure sits inside the place, so the place's own height is taken off: with the place at
	// 155, y 160 becomes 5.
	return ShowHeroFigure(place, owner, {0, y - place->position().y}, {true, true});
}

void PossessionDialog::ShowPower(int power) { ShowPowerDigits(text_zhandouli, power); }

void PossessionDialog::ShowRows(const std::vector<Row>& rows, const Row& title) {
	m_titleLabel->setText(title.caption);
	m_Label->setText(title.value);
	// Goes over all six labels, not the rows given: missing rows are blanked and rows past the
	// sixth are dropped.
	for (size_t row = 0; row < std::size(m_captions); ++row) {
		m_captions[row]->setText(row < rows.size() ? rows[row].caption : "");
		m_values[row]->setText(row < rows.size() ? rows[row].value : "");
	}
}

void PossessionDialog::ShowAttributes(int firstCaption, const std::vector<int>& values, const Row& title) {
	std::vector<Row> rows;
	// Values below 1 are left out but still use up their caption: 5, 0, 7 from text 25050 gives
	// rows with texts 25050 and 25052.
	for (size_t i = 0; i < values.size(); ++i)
		if (values[i] >= 1) rows.push_back({Str(firstCaption + int(i)), std::to_string(values[i])});
	ShowRows(rows, title);
}
