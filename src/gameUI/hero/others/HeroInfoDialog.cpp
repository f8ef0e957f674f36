/*
 * Shows another player's figure, worn gear and attributes, and opens details for what is touched.
 * ReLoadData copies the player into m_player, and the buttons later work from that copy. Ring,
 * medal and artifact details are instead read from Heroes().otherHero at the moment of the touch.
 * The details appear in a panel, a popup or, for wings, a window of their own, while the marriage
 * button leaves for another window.
 */
#include "gameUI/hero/others/HeroInfoDialog.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Popup.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/GlowingBar.h"
#include "gameUI/hero/Panels.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/hero/others/OthersInfoDialog.h"
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "gameUI/main/layer/GameLayer.h"

using namespace engine;

namespace {

enum {
	kTextNoArtifact = 15601,
	kTextNoMedal = 15602,
	kTextNoMount = 15603,
	kTextNone = 28307,
	kTextNoWings = 28321,
};

using Values = HeroDetailData;
// The order is that of the labels: entry 0 goes into m_Labei[0], and so on. Moving an entry shows
// its value beside the wrong caption.
constexpr int Values::*kAttributes[] = {&Values::Ad, &Values::Speed, &Values::Ap, &Values::Def, &Values::Hit, &Values::Crid, &Values::BeatBack,
	&Values::HurtBack, &Values::Parry, &Values::Avoid, &Values::Tenacity, &Values::Combo, &Values::CutHurt, &Values::Block};

// Positions in coupleRing: the state, the quality, then three bonuses at 2, 3 and 4. The last
// enumerator is the length that a complete ring needs.
enum RingValue {
	kHasRing,
	kRingQuality,
	kFirstRingBonus,
	kRingValues = 5
};
constexpr const char* kRingPicture = "fuqi_zuanjie.qelp";

constexpr int kPowerTag = -2, kFigureTag = -3, kLifeTag = 100, kFirstIconTag = 300, kRingTag = 1;
constexpr int kTitleTag = 1002, kSpouseTag = 1004; // of the layout
constexpr int kWingsZ = 1000, kWingsPriority = -150;

// A list that is too short to be a ring counts as state 0, so the index is within bounds.
int RingState(const HeroData& player) { return player.coupleRing.size() >= kRingValues ? player.coupleRing[kHasRing] : 0; }

// Ring, medal and artifact are those of the player whom the server described last.
const HeroData& Described() { return Heroes().otherHero; }

}

HeroInfoDialog* HeroInfoDialog::create() { return Create<HeroInfoDialog>(); }

bool HeroInfoDialog::init() {
	static const Button<HeroInfoDialog> kButtons[] = {
		{kFirstSlot, kLastSlot, &HeroInfoDialog::LookAtSlot},
		{kRing, &HeroInfoDialog::LookAtRing},
		{kMount, &HeroInfoDialog::LookAtMount},
		{kArtifact, &HeroInfoDialog::LookAtArtifact},
		{kMedal, &HeroInfoDialog::LookAtMedal},
		{kMarriage, &HeroInfoDialog::ToMarriage},
		{kWings, &HeroInfoDialog::LookAtWings},
	};
	SetButtons("touchEquipMenu", kButtons);
	return InitWindow("ccb/hero_renwu.ccbi", {-136, false, WindowLook::kPage, false});
}

// ---- Filling

void HeroInfoDialog::ReLoadData(const HeroData& player) {
	m_player = player;
	// A panel that is still open would describe the player shown before.
	removeChildByTag(kPanelTag);
	m_nameLabel->setText(player.name);
	m_nameLabel->setColor(Style::kOrange);
	ShowDigits(this, player.zhanDouLi, Digits::kPower, {448, 522, Anchor::kLeft, 0, kPowerTag});
	ShowHeroFigure(this, player, {450, 200, Anchor::kCentre, 10, kFigureTag}, {false, true});
	// A player without a title or a spouse gets the text for none, so a label never keeps the
	// former player's words.
	Child<Label>(kTitleTag)->setText(player.titleText.empty() ? Str(kTextNone) : player.titleText);
	Child<Label>(kSpouseTag)->setText(player.DetailData.Gong >= 1 ? player.DetailData.GongName : Str(kTextNone));
	ShowGear();
	ShowAttributes();
}

void HeroInfoDialog::ShowGear() {
	for (int slot = 0; slot <= kLastSlot - kFirstSlot; ++slot) {
		const PItem& piece = m_player.equip[slot];
		// Needs both an id and a table entry. Otherwise the icon is null, and LookAtSlot takes the
		// missing node as a sign that the slot is empty.
		Node* icon = piece.m_id != 0 && piece.m_item ? ItemQualityBack::create(piece, true) : nullptr;
		PutNode(this, icon, {Item(kFirstSlot + slot)->position(), Anchor::kCentre, 10, kFirstIconTag + slot});
	}
	// The ring's picture is shown for state 1; in other states the picture's name is empty.
	AddPicture(Item(kRing), RingState(m_player) == 1 ? kRingPicture : "", {Middle(Item(kRing)), Anchor::kCentre, 0, kRingTag});
}

void HeroInfoDialog::ShowAttributes() {
	const HeroDetailData& values = m_player.DetailData;
	// Each entry is a pointer to a member, applied here to this player's values.
	for (int row = 0; row < int(std::size(kAttributes)); ++row) m_Labei[row]->setText(std::to_string(values.*kAttributes[row]));
	AddLabel(this, Format("%d/%d", values.Hp, values.HpMax), {470, 68, Anchor::kCentre, 1, kLifeTag}, {Style::kSmallSize, Style::kWhite});
	ShowGlowingBar(m_xunSprite, Ratio(values.Hp, values.HpMax), {"hero_renwu_bloodeffect.qelp", {8, 0}, 0.51f});
}

// ---- Buttons

void HeroInfoDialog::LookAtSlot(int tag) {
	const int slot = tag - kFirstSlot;
	GameLayer* layer = GameLayer::Current();
	// The icon's tag tells whether the slot is filled: the third slot has the tag 302. Without a
	// current GameLayer the touch does nothing.
	if (layer && childByTag(kFirstIconTag + slot)) layer->BagEquipScrollCallBack(m_player.equip[slot], {}, slot);
}

void HeroInfoDialog::LookAtRing() {
	const std::vector<int>& ring = Described().coupleRing;
	// The state comes from the copied player, the values from the one described last. The length
	// is checked again because these are two lists, and indexes up to 4 are read below.
	if (RingState(m_player) == 0 || ring.size() < kRingValues) return;
	const WeddingRing shown{kRingPicture, ring[kRingQuality], {ring[kFirstRingBonus], ring[kFirstRingBonus + 1], ring[kFirstRingBonus + 2]}};
	ShowRingPanel(this, {370, 115}, shown, kMarriage, {this, &HeroInfoDialog::ToMarriage});
}

void HeroInfoDialog::ToMarriage() {
	OpenMarriage();
	// Comes last, after the marriage window has been asked for, as nothing here needs
	// HeroInfoLayer any more.
	RemoveWindow<HeroInfoLayer>();
}

// Returns null when the dialog can't be created, so callers test the result before they fill it.
// The popup is shown first and gets its contents afterwards.
OthersInfoDialog* HeroInfoDialog::OpenPossession() {
	OthersInfoDialog* dialog = OthersInfoDialog::create();
	if (dialog) ShowPopup(this, dialog, {260, 80});
	return dialog;
}

void HeroInfoDialog::LookAtMount() {
	if (!m_player.IsRide()) return Tip(kTextNoMount);
	if (OthersInfoDialog* dialog = OpenPossession()) dialog->SetHorseInfo(m_player, -1);
}

void HeroInfoDialog::LookAtArtifact() {
	// An id below 1 means that the player has none; a tip then takes the place of the popup.
	if (Described().ShenQiAdditionInfo.id < 1) return Tip(kTextNoArtifact);
	if (OthersInfoDialog* dialog = OpenPossession()) dialog->SetShenqiInfo(m_player, Described().ShenQiAdditionInfo);
}

void HeroInfoDialog::LookAtMedal() {
	if (Described().MedalAdditionInfo.id < 1) return Tip(kTextNoMedal);
	if (OthersInfoDialog* dialog = OpenPossession()) dialog->SetMedalInfo(m_player, Described().MedalAdditionInfo);
}

void HeroInfoDialog::LookAtWings() {
	if (m_player.WingsId < 1) return Tip(kTextNoWings);
	const CHero& store = Heroes();
	// The player's wings are looked up by id in the store. If they aren't found there, index is
	// negative and no window is opened.
	const int index = store.FindChiBang(m_player.WingsId);
	WindsInfoDialog* dialog = index >= 0 ? OpenWindow<WindsInfoDialog>() : nullptr;
	if (!dialog) return;
	dialog->SetWingsServerInfo(m_player, store.serverChiBangs[size_t(index)]);
	dialog->setPosition(calPosToUIByOffset({320, 80}));
	const Node* window = WindowAt(HeroInfoLayer::kPlace); // over a battle it stands higher than usual
	// At least 1000, or one above the HeroInfoLayer window: with that at 1200 the wings get 1201,
	// and without such a window 1000.
	dialog->setZ(std::max(kWingsZ, window ? window->z() + 1 : 0));
	// Takes the lower of -150 and two below this dialog's own priority: -136 gives -150, while
	// -200 would give -202.
	dialog->setPriority(std::min(kWingsPriority, priority() - 2));
}
