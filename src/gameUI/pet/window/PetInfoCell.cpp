/*
 * Shows a pet, an empty numbered position or a member of the team in the same kind of row. A row
 * can be filled repeatedly: both kinds of ReloadData first call RemoveAdded, which takes off the
 * tagged children of the earlier content, and then draw the new one. For pets the sign of the
 * position decides, a negative one standing for an empty position. A lazy row has no layout until
 * InitRealy builds it, and until then the methods that fill, clear or lock it return at once.
 */
#include "gameUI/pet/window/PetInfoCell.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Level.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/social/Team.h"
#include <utility>

using namespace engine;

namespace {

enum CellChild {
	kArrowTag = 201,
	kClosedTag = 204,
	kLockTag = 300,
	kRecommendedTag = 400,
	kFightingTag = 401,
	kNumberTag = 500,
	kPositionTag = 501,
	kRingTag = 502,
	kCrownTag = 600,
	kLeaderTag = 601
};
enum LayoutChild {
	kPetPartsTag = 1,
	kHeadTag = 202
};
enum FrameChild {
	kPortraitTag = 1,
	kAwayTag = 2
};

constexpr int kTextAway = 27117;
constexpr int kTypeZ = 15, kPositionDigits = 19, kArrowPriority = -150;
constexpr Color kOwnName = Style::kOchre, kOthersName = Style::kBlue;

// Registered while statics are initialised. Unlike the formation's row, this maker passes on
// whether the row should be lazy.
const ListRow::Maker kBefore = ListRow::SetMaker(ListRow::kPet, [](bool isLazy) -> ListRow* { return PetInfoCell::create(isLazy); });

}

PetInfoCell* PetInfoCell::create(bool isLazy) { return Create<PetInfoCell>(isLazy); }

bool PetInfoCell::init(bool isLazy) {
	if (!PetCell::init()) return false;
	setContentSize(kSize);
	// A lazy row succeeds with nothing but its size; for any other a layout that fails to load
	// makes the creation fail.
	return isLazy || Build();
}

bool PetInfoCell::Build() {
	if (!PetCell::Build("ccb/pet_cell.ccbi")) return false;
	// The mark's holder is raised rather than the mark. If the mark sits directly in the root,
	// this is skipped, since it would raise the whole layout.
	if (Node* holder = m_shuxinSprite->parent(); holder && holder != Root()) holder->setZ(kTypeZ);
	return true;
}

void PetInfoCell::InitRealy(const PetData& pet, bool showsForm, bool showsStars, bool isRecommended, bool showsMarks) {
	// Build does nothing on a row that already has its layout, so this also serves to fill such a
	// row again.
	if (Build()) ReloadData(pet, showsForm, showsStars, isRecommended, showsMarks);
}

// ---- A pet

void PetInfoCell::ReloadData(const PetData& pet, bool showsForm, bool showsStars, bool isRecommended, bool showsMarks) {
	if (!Root()) return;
	// Stores the new position and tells whether the row last showed an empty one, in which case
	// the head and the type mark were hidden and must come back.
	const bool wasPosition = std::exchange(m_pos, pet.pos) < 0;
	RemoveAdded();
	// A position of -3, for example, shows the number 3.
	if (pet.pos < 0) return ShowPosition(-pet.pos);
	// RemoveAdded does not cover the number, so it is taken off here and in ClearCell.
	removeChildByTag(kNumberTag);
	if (wasPosition) {
		m_headSprite->setVisible(true);
		m_shuxinSprite->setVisible(true);
	}

	const petProperty& property = pet.Property;
	ShowPetHead(Root(), pet.id, {m_headSprite->position(), Anchor::kCentre, 0, kHeadTag}, HeadGlows(pet));
	ShowPetType(m_shuxinSprite, pet.petType);
	// With showsStars false the stars keep their pictures and visibility. Otherwise each is also
	// made visible, as hideStar may have been called for an empty position.
	for (int i = 0; showsStars && i < kPetStars; ++i) {
		ShowStar(m_starSprite[i], i < property.avoluteStar);
		m_starSprite[i]->setVisible(true);
	}
	if (pet.isLocked) AddPicture(this, "lockIcon.qelp", {75, 23, Anchor::kCentre, 0, kLockTag});
	ShowName(pet.name, PetColor(property.qualityStar));
	m_levelLabel->setText(LevelText(property.level));
	if (showsForm) ShowForm(m_sprite_form_a, pet.curForm);

	const std::vector<int>& recommended = PetStore().recommended;
	// At most one of the two marks appears: isRecommended selects which one is considered, and
	// showsMarks false rules out both.
	if (showsMarks && !isRecommended && pet.IsFight()) ShowMark("chuzhan_artFont.qelp", 0, kFightingTag);
	if (showsMarks && isRecommended && PetDataMgr::GetInstance()->IsRecomPet(recommended, pet.id)) ShowMark("pet_recmmonded.qelp", 10, kRecommendedTag);
	ShowAssisting(pet.isZhuZhan);
}

void PetInfoCell::ShowPosition(int number) {
	hideStar();
	hidePetType();
	m_headSprite->setVisible(false);
	ShowName("", Style::kText);
	m_levelLabel->setText("");
	// In a row of 210 by 98 the ring and its number are centred at (70, 49), and the other picture
	// at (140, 44).
	const Point ring{kSize.width / 3, kSize.height / 2};
	AddPicture(this, "pet_cell_zhanwei.qelp", {2 * ring.x, ring.y - 5, Anchor::kCentre, 0, kPositionTag});
	AddPicture(this, "pet_cell_diQuan.qelp", {ring, Anchor::kCentre, 0, kRingTag});
	ShowDigits(this, number, kPositionDigits, {ring, Anchor::kCentre, 2, kNumberTag});
}

void PetInfoCell::ShowMark(const char* picture, int z, int tag) {
	AddPicture(this, picture, {m_sprite_form_a->position() + Point{-10, 10}, Anchor::kCentre, z, tag})->setRotation(-30);
}

void PetInfoCell::ShowName(const std::string& name, Color color) {
	m_nameLabel->setColor(color);
	SetShadowedText(m_nameLabel, name);
}

// ---- A member of the team

void PetInfoCell::ReloadData(const HeroData& member, bool canMove) {
	if (!Root()) return;
	RemoveAdded();
	Child<Node>(kPetPartsTag)->setVisible(false);
	// The head's sprite becomes a frame and the portrait its child, which is why RemoveAdded also
	// removes two tags from that sprite.
	m_headSprite->setPicture("wupingkuang.qelp");
	const std::string portrait = HeroPicture(member.professional, member.sex);
	AddPicture(m_headSprite, portrait, {Middle(m_headSprite), Anchor::kCentre, 0, kPortraitTag});
	if (member.isAFK) SetShadowedText(AddLabel(m_headSprite, "", {10, 10, Anchor::kCentre, 1, kAwayTag}, {Style::kTextSize, Style::kRed}), Str(kTextAway));

	ShowName(member.name, member.id == MyHero().id ? kOwnName : kOthersName);
	m_levelLabel->setText(Format("Lv%d", member.level));
	// Half the head's width plus its position gives the right edge of a centred head, and 5 is the
	// gap. A head 60 wide at x 40 puts both labels at 75.
	const int besideHead = int(m_headSprite->size().width / 2 + m_headSprite->position().x + 5);
	for (Label* label : {&*m_nameLabel, &*m_levelLabel}) SetX(label, float(besideHead));

	const int slot = member.face; // in the team's formation
	// Slot 0 gets the leader's picture and no arrow, even if canMove is set. Slot 1 gets the up
	// arrow and the others the down arrow.
	if (slot == 0) {
		AddPicture(this, "UI/duiwuButton.qelp", {180, 30, Anchor::kCentre, 0, kLeaderTag});
	} else if (canMove) {
		const char* arrow = slot == 1 ? "uparrow_button.qelp" : "downarrow_button.qelp";
		AddIdButton(this, arrow, {200, 30, Anchor::kCentre, 1, kArrowTag}, kArrowPriority, {this, &PetInfoCell::OnTouchMenu}, slot)->setTag(kArrowTag);
	}
}

// Either arrow sends this same request, which names no slot.
void PetInfoCell::OnTouchMenu() { MsgDealMgr::QueryReorderTeam(); }

// ---- Less

void PetInfoCell::RemoveAdded() {
	// Each child has to be removed from its own parent: the pet's head from the root, the marks
	// from the row, the portrait and the away text from the head's sprite.
	Root()->removeChildByTag(kHeadTag);
	for (int tag : {kArrowTag, kLockTag, kRecommendedTag, kFightingTag, kPositionTag, kRingTag, kLeaderTag}) removeChildByTag(tag);
	for (int tag : {kPortraitTag, kAwayTag}) m_headSprite->removeChildByTag(tag);
	ShowAssisting(false);
}

void PetInfoCell::ClearCell() {
	if (!Root()) return;
	RemoveAdded();
	removeChildByTag(kNumberTag);
	SetShadowedText(m_nameLabel, "");
	m_levelLabel->setText("");
}

void PetInfoCell::LockCell(const std::string& text, bool isLocked) {
	if (!Root()) return;
	// The old lock goes first, so repeated calls do not pile up pictures and a call with isLocked
	// false leaves none.
	removeChildByTag(kClosedTag);
	m_nameLabel->removeAllChildren(); // the shadow of the name before
	m_nameLabel->setText(text);
	if (!isLocked) return;
	m_headSprite->setVisible(false);
	AddPicture(this, "skillFrame_lock.qelp", {m_headSprite->position(), Anchor::kCentre, 1, kClosedTag});
}

void PetInfoCell::hideStar() { ShowStars(m_starSprite, 0); }

void PetInfoCell::SetCrownLevel(int) { removeChildByTag(kCrownTag); }
