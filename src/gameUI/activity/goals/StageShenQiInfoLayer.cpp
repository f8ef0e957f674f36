/*
 * Turns the item popup layout into a card for one artifact. init hides the item buttons and the
 * spare captions, and ShowShenQiInfo then fills in the artifact's picture, name and values at
 * fixed places. It needs the nodes that init loads, and it adds labels without removing older
 * ones, so a second call would draw over the first.
 */
#include "gameUI/activity/goals/StageShenQiInfoLayer.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "gameUI/activity/goals/Artifacts.h"

using namespace engine;

constexpr int kClose = 911, kFirstItemButton = 912, kLastItemButton = 920;
constexpr int kTextDamage = 26713, kTextDefence = 26714, kTextLife = 26715, kTextPower = 27526, kTextArtifact = 27747;
constexpr TextLook kStressed{Style::kSmallSize, Style::kOrange}, kPlain{Style::kSmallSize, Style::kCream};

bool StageShenQiInfoLayer::init() {
	static const Button<StageShenQiInfoLayer> kButtons[] = {{kClose, &StageShenQiInfoLayer::CloseWindow}};
	SetButtons("touchObjecPopupMenu", kButtons);
	if (!InitWindow("ccb/wupin_popup.ccbi", {-140, false, WindowLook::kNothing})) return false;
	for (int tag = kFirstItemButton; tag <= kLastItemButton; ++tag) Item(tag)->setVisible(false);
	for (const auto& caption : m_Sprite) caption->setVisible(false);
	m_nameLabel[1]->setVisible(false);
	m_nameLabel[3]->setVisible(false);
	return true;
}

void StageShenQiInfoLayer::ShowShenQiInfo(int index) {
	const UnitTarget* artifact = Artifacts::At(index);
	if (!artifact) return;
	AddPicture(this, Artifacts::Icon(index), m_wupinSprite->position());
	m_nameLabel[0]->setText(artifact->UnitName);
	m_nameLabel[0]->setColor(kStressed.color);
	m_nameLabel[2]->setText(Str(kTextArtifact));
	m_nameLabel[2]->setColor(kPlain.color);
	// Damage 100, defence 50 and life 300 make 100 + 2 * 50 + 300 / 3 = 300. The cast widens
	// defence before it is doubled, so the product can't overflow an int.
	const int64_t power = artifact->ShangHai + 2 * int64_t(artifact->FangYu) + artifact->QiXue / 3; // not what the artifacts' window says
	AddLabel(this, Str(kTextPower, power), {260, 360, Anchor::kLeft}, kStressed);
	AddLabel(this, Str(kTextDamage, artifact->ShangHai), {130, 270, Anchor::kLeft}, kPlain);
	AddLabel(this, Str(kTextDefence, artifact->FangYu), {130, 240, Anchor::kLeft}, kPlain);
	AddLabel(this, Str(kTextLife, artifact->QiXue), {130, 210, Anchor::kLeft}, kPlain);
}
