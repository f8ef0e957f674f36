/*
 * Fills a popup with one or two blocks of four labels: the set's name, a progress or in-force
 * text, attack and life. getShowText decides which level goes into which block, and ShowBlock
 * writes four labels in a row from the index it is given.
 */
#include "gameUI/pet/stance/TaoZhuangCell.h"
#include "data/Texts.h"
#include "gameUI/pet/stance/ArmourRules.h"
#include "gameUI/pet/window/PetLook.h"
#include <climits>

namespace {

enum { // of m_Label
	kFirstBlock = 0,
	kSecondBlock = 4,
	kFirstCaption = 8,
	kSecondCaption = 9
};
enum {
	kTextAttack = 26713,
	kTextLife = 26715,
	kTextSetOfRank = 27509,
	kTextInForce = 27510
};

}

TaoZhuangCell* TaoZhuangCell::create() { return engine::Create<TaoZhuangCell>(); }

bool TaoZhuangCell::init() {
	// The range takes in every button id, so each button of the layout's menu closes the popup.
	static const Button<TaoZhuangCell> kButtons[] = {{INT_MIN, INT_MAX, &TaoZhuangCell::Close}};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/pet_qianghuaxiaoguo.ccbi", {-150, false, WindowLook::kNothing})) return false;
	for (int label : {kFirstBlock, kSecondBlock, kFirstCaption, kSecondCaption}) m_Label[label]->setColor(Style::kCream);
	return true;
}

// The top level is never shown as the next one.
void TaoZhuangCell::getShowText(int level, int next, int piecesAbove) {
	const std::string progress = Format(" (%d/%d)", piecesAbove, HeroDetailData::kArmourPieces);
	// The second block is blanked first, because not every path below writes it and old texts
	// would stay.
	for (int label = kSecondBlock; label < kFirstCaption; ++label) m_Label[label]->setText("");
	// With no set in force the next level moves up into the first block, together with the
	// progress towards it.
	if (level == 0) return ShowBlock(kFirstBlock, next, progress);
	ShowBlock(kFirstBlock, level, Str(kTextInForce, ""));
	if (next < kTopArmourRank) ShowBlock(kSecondBlock, next, progress);
}

void TaoZhuangCell::ShowBlock(int firstLabel, int level, const std::string& progress) {
	const SetBonus bonus = BonusOfSet(level);
	for (const std::string& text : {Str(kTextSetOfRank, GetJieStr(level)), progress, Str(kTextAttack, bonus.attack), Str(kTextLife, bonus.life)}) m_Label[firstLabel++]->setText(text);
}
