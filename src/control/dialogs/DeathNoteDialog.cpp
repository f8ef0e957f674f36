/*
 * Puts a text and up to three picture buttons into a window, and replaces them whenever SetData is
 * called again. Each button carries its choice number as its tag, so a press needs no table to
 * find out what was meant. Presses and the delayed timeout reach the opener through the same
 * callback, which must therefore be set before either can happen.
 */
#include "control/dialogs/DeathNoteDialog.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/text/AysLabel.h"
#include <algorithm>
#include <climits>
#include <iterator>

using namespace engine;

namespace {

constexpr const char* kSelector = "touchDieMenu";
constexpr int kTextPlaceTag = 1, kTextTag = 111;
constexpr int kButtonZ = 5;
constexpr size_t kMostChoices = 3;

}

DeathNoteDialog* DeathNoteDialog::create() { return Create<DeathNoteDialog>(); }

bool DeathNoteDialog::init() {
	// The range takes in every number because the tags come from SetData's caller.
	static const Button<DeathNoteDialog> kButtons[] = {{INT_MIN, INT_MAX, &DeathNoteDialog::Choose}};
	SetButtons(kSelector, kButtons);
	WindowLook look;
	look.priority = -145;
	look.labelMode = false;
	if (!InitWindow("ccb/tishiScreen_die.ccbi", look)) return false;
	QuestionToPlayer::AddTo(this);
	return true;
}

std::string DeathNoteDialog::getIconName(int choice) {
	static const char* const kIcons[] = {
		"chongwuchuzhanIcon_die_nor.qelp",
		"zhuangbeiqianghuaIcon_die_nor.qelp",
		"huodechongwuIcon_die_nor.qelp",
		"chongwujinhuaIcon_die_nor.qelp",
		"zhanweiqianghuahuaIcon_die_nor.qelp",
		"chongwushengjiIcon_die_nor.qelp",
		"shengjiezhuangbeijiIcon_die_nor.qelp",
		"jinengshengjiIcon_die_nor.qelp",
		"zhuangbeicuilianIcon_die_nor.qelp",
		"chongwuxuemaiIcon_die_nor.qelp",
	};
	// Choice 1 is index 0 and choice 10 is index 9; 0 or 11 falls back to index 0.
	return kIcons[choice >= 1 && choice <= int(std::size(kIcons)) ? choice - 1 : 0];
}

void DeathNoteDialog::SetData(const std::vector<int>& choices, const std::string& text) {
	const Label* place = Child<Label>(kTextPlaceTag);
	const Size area = place->area();
	AysLabel* label = ReplaceText(Root(), text, {area.width}, {}, 1, kTextTag);
	const Rect& rect = label->textRect();
	// Puts the middle of the text as laid out, not the label's own origin, on the placeholder's
	// position.
	label->setPosition(place->position() - Point{rect.x + rect.width / 2, rect.y + rect.height / 2});

	// The old buttons are found by their old numbers, so this must come before m_choices is
	// overwritten.
	for (int choice : m_choices) m_Menu->removeChildByTag(choice);
	m_choices = choices;
	const size_t count = std::min(choices.size(), kMostChoices);
	const Point middle = m_sprite[1]->position();
	for (size_t i = 0; i < count; ++i) {
		Point at = m_sprite[int(i)]->position();
		if (count == 1) at = middle;
		// Two buttons stand halfway between the middle and each outer place: with places at 100,
		// 300 and 500, they get 200 and 400.
		if (count == 2) at = {(middle.x + m_sprite[i == 0 ? 0 : 2]->position().x) / 2, middle.y};
		if (text.empty()) at.y -= area.height / 2;
		AddButton(m_Menu, kSelector, choices[i], getIconName(choices[i]), at, kButtonZ);
	}
}

void DeathNoteDialog::SetDelayRemoveSelf(float seconds) { scheduleOnce(&DeathNoteDialog::OnTimeout, seconds); }
