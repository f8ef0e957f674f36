/*
 * Shows one piece of a pet's armour in a small popup that closes when its menu is tapped.
 * SetKaijiaInfo looks the piece's kind up in a fixed table for picture, name and attribute text,
 * while level, quality, value and power come from the piece itself. init has to succeed first, as
 * it loads the layout and sets the basic colours.
 */
#include "gameUI/hero/others/KaijiaInfoDialog.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "data/records/Hero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/others/PetInfoDialog.h"
#include <climits>

using namespace engine;

namespace {

constexpr struct Kind {
	const char* picture;
	int name, attribute;
} kKinds[] = {
	{"chongkai3.qelp", 26739, 26743},
	{"chongkai1.qelp", 26740, 26744},
	{"chongkai4.qelp", 26741, 26745},
	{"chongkai2.qelp", 26742, 26746},
};
// Kinds count from 1, so kind 1 is the first entry and kind 4 the last. Anything else gives null,
// and callers need their own fallback.
const Kind* FindKind(int kind) { return kind >= 1 && kind <= int(std::size(kKinds)) ? &kKinds[kind - 1] : nullptr; }

enum Line {
	kName,
	kRank,
	kValue,
	kAttribute
};
constexpr int kTextStars = 26712;
constexpr int kTopQuality = 7, kPowerTag = -2;

}

KaijiaInfoDialog* KaijiaInfoDialog::create() { return Create<KaijiaInfoDialog>(); }

bool KaijiaInfoDialog::init() {
	static const Button<KaijiaInfoDialog> kButtons[] = {{INT_MIN, INT_MAX, &KaijiaInfoDialog::Close}};
	SetButtons("touchObjecPopupMenu", kButtons);
	if (!InitWindow("ccb/chongwukaijia_skill.ccbi", {-137, false, WindowLook::kNothing})) return false;
	// All lines first, then the name, or the loop would paint over its green.
	for (const auto& line : m_Label) line->setColor(Style::kPale);
	m_Label[kName]->setColor(Style::kBrightGreen);
	return true;
}

std::string KaijiaInfoDialog::getNameByIdx(int kind) { return FindKind(kind) ? FindKind(kind)->picture : "kaijia3.qelp"; }

void KaijiaInfoDialog::SetKaijiaInfo(const PetKaiJiaInfo& piece) {
	const DataConsts& consts = *DataConsts::GetInstance();
	const Kind* kind = FindKind(piece.kind);
	m_bkgSprite1->setPicture(PetInfoDialog::getBkgNameByIdx(piece.quality));
	m_Sprite1->setPicture(getNameByIdx(piece.kind));
	m_Label[kName]->setText(kind ? Str(kind->name) : "");
	m_Label[kRank]->setText(Format("%s%d%s", consts.GetColorNameByIndex(piece.quality), piece.level, Str(kTextStars)));
	// Qualities 1 to 7 map to colours 0 to 6. Others turn pale again, so that no colour stays from
	// an earlier piece.
	m_Label[kRank]->setColor(piece.quality >= 1 && piece.quality <= kTopQuality ? consts.GetPetQualityColor(piece.quality - 1) : Style::kPale);
	m_Label[kAttribute]->setText(kind ? Str(kind->attribute) : "");
	m_Label[kValue]->setText(std::to_string(piece.value));
	ShowDigits(this, piece.zhandouli, Digits::kPower, {155, 69, Anchor::kLeft, 0, kPowerTag});
}
