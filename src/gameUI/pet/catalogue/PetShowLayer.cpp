/*
 * Plays the reveal of new pets on a black ground. StartDraw sets the buttons by display type and
 * runs a banner, whose last action calls ReloadData; that takes the pets from the store and shows
 * a single one large, with stars and skills, or a set of two, three or ten as cards. Each card's
 * actions bring on the next card, so EndShow can stop a show by removing its nodes. m_revealed
 * counts the cards placed and m_bursts the effects played over them, and both are indexes into
 * m_places.
 */
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/update/qov_Download.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Once.h"
#include "data/stores/CGuide.h"
#include "data/stores/CPet.h"
#include "engine/Action.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/pet/window/PetLook.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketExtractPetPage.h"
#include "net/battle/Dungeon.h"
#include "shell/Format.h"
#include "world/UrvaAnim.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kReturn = 100,
	kAgain = 102,
	kLeave = 103,
	kShare = 104
};
// EndShow sweeps the tags from kBannerTag up to kEndOfShowTags, so what must outlast a show stays
// outside that range. Ten cards take 1011 to 1020 and ten bursts 1021 to 1030; a larger grid would
// need more room here.
enum {
	kRootTag = 1000,
	kBackgroundTag = 1001,
	kBannerTag = 1002,
	kIntroGlowTag = 1003,
	kPictureTag = 1004,
	kNameTag = 1005,
	kFirstPetTag = 1011,
	kFirstBurstTag = 1021,
	kEndOfShowTags = 1031,
	kGlowTag = 1050, // in the layout
	kFirstSkillTag = 200 // in their slots
};
constexpr int kSkills = 3, kSkillOpacity = 150;
constexpr float kShareBesideLeave = 250;
constexpr float kPictureHeight = 400, kPopTime = 0.3f;

// Where so many pets stand in the design. For other counts there are no places.
constexpr struct {
	size_t count, inRow;
	Point first;
	float step;
} kGrids[] = {{10, 5, {140, 460}, 169}, {3, 3, {300, 320}, 180}, {2, 2, {390, 320}, 180}};
constexpr float kRowStep = 200;

// A count without a grid gives an empty list, and OnTenExtractCallBack then returns at once.
std::vector<Point> PlacesFor(size_t count, float left) {
	std::vector<Point> places;
	for (const auto& grid : kGrids)
		for (size_t i = 0; grid.count == count && i < count; ++i) {
			// Of ten pets, i = 7 gets column 2 and row 1: x is 140 + 2 * 169 = 478 plus left, y is
			// 460 - 200 = 260.
			const size_t column = i % grid.inRow, row = i / grid.inRow;
			places.push_back(grid.first + Point{left + grid.step * float(column), -kRowStep * float(row)});
		}
	return places;
}

std::string PictureOf(const PetShowInfo& pet) { return Format("Petchouqu/petname_%d.qelp", pet.id); }

void AddSmallStars(Node* card, const char* picture, int count) {
	for (int i = 0; i < count; ++i) {
		Sprite* star = AddPicture(card, picture, {0, 0});
		star->setScale(0.5f);
		// The star with i = 1 stands in the middle. The step is half the picture's width, to match
		// the scale of 0.5, so the stars stand side by side.
		star->setPosition(float(i - 1) * star->size().width / 2, -100);
	}
}

Node* MakeCard(const PetShowInfo& pet) {
	Node* card = Node::create();
	Sprite* picture = AddPicture(card, PictureOf(pet), {0, 0, Anchor::kCentre, 10});
	picture->setScale(0.8f);
	picture->runAction(action::scaleTo(kPopTime, 0.5f));
	AddPicture(card, "huodong_chouquchongwu_chouqu_mingcheng.qelp", {0, -70})->setScale(0.5f, 1);
	AddPicture(card, PetLogo(pet.quality, pet.petType), {-50, -70})->setScale(0.7f);
	AddOutlinedPetName(card, pet.name, pet.quality, {0, -70, Anchor::kCentre, 5}, Style::kSmallSize, 0.5f);
	AddSmallStars(card, "huodong_chouquchongwu_star2.qelp", kPetStars);
	// These lie over the row of kPetStars drawn just before, in the same places; the cap keeps a
	// higher count from running past that row.
	AddSmallStars(card, "huodong_chouquchongwu_star1.qelp", std::min(pet.star, kPetStars));
	return card;
}

}

PetShowLayer* PetShowLayer::create() { return Create<PetShowLayer>(); }

bool PetShowLayer::init() {
	// The range covers the whole of int, so each button of the menu comes to onTouchMenu, which
	// adds the guide step and the sound to its action.
	static const Button<PetShowLayer> kButtons[] = {{INT_MIN, INT_MAX, &PetShowLayer::onTouchMenu}};
	SetButtons("touchanjianMenu", kButtons);
	WindowLook look{-143, false};
	look.tag = kRootTag;
	if (!InitWindow("ccb/huodong_chouquchongwu.ccbi", look)) return false;
	addChild(ColorLayer::create(Style::kBlack, 255), -1, kBackgroundTag);
	Root()->setVisible(false);
	m_jinengLabel->setColor(Style::kCream);
	for (const auto& label : m_jinengLab) label->setColor(Style::kCream);
	m_mingchengLdbel->setText("");
	// setShowShare moves the share button and its caption, so their places in the layout are kept
	// to find the way back.
	m_shareX = Item(kShare)->position().x;
	m_shareCaptionX = m_shareSp->position().x;
	return true;
}

// ---- The intro

void PetShowLayer::StartDraw(int displayType) {
	// Another draw can start while the old cards are still coming; this clears them and resets the
	// counters first.
	EndShow();
	m_displayType = displayType;
	// A draw offers to return or, unless the discount shop is open, to draw again. Caught and
	// scripted pets offer only to leave.
	const bool isDraw = displayType != kCaught && displayType != kScripted;
	ShowButton(kReturn, m_fanhuiSprite, isDraw);
	ShowButton(kAgain, m_zailaiyiciSprite, isDraw && !IsWindowOpen<DiscountShopLayer>());
	ShowButton(kLeave, m_likaifubenSprite, !isDraw);
	ShowButton(kShare, m_shareSp, false);

	AddPicture(this, "lan_guangxiao03.qelp", {calPosToUIByOffset({480, 320}), Anchor::kCentre, 0, kIntroGlowTag});
	Sprite* banner = AddPicture(this, "shenchongjianglin_lanzi.qelp", {calPosToUIByOffset({530, 320}), Anchor::kCentre, 0, kBannerTag});
	// Nothing may follow the call in this sequence: ReloadData begins with EndShow, which removes
	// the banner that is running it.
	banner->runAction(action::sequence({action::moveBy(0.5f, {-50, 0}), action::fadeOut(0.5f), action::call(this, &PetShowLayer::ReloadData)}));
}

// What a show still has to do are actions of its own nodes, and ends with them.
void PetShowLayer::EndShow() {
	Root()->setVisible(false);
	Root()->removeChildByTag(kGlowTag);
	for (int tag = kBannerTag; tag < kEndOfShowTags; ++tag) removeChildByTag(tag);
	m_revealed = m_bursts = 0;
}

void PetShowLayer::ShowButton(int tag, Node* caption, bool isShown) {
	Item(tag)->setVisible(isShown);
	caption->setVisible(isShown);
}

void PetShowLayer::setShowShare(int displayType) {
	// Other display types keep the button hidden, as StartDraw has left it. This has to come after
	// StartDraw, which would hide the button again.
	if ((displayType != kCaught && displayType != kDraw) || !qov_Download::IsBrelmOfficial()) return;
	const bool isCaught = displayType == kCaught;
	m_shareKind = isCaught ? gameShareShowLayer::kPetCaught : gameShareShowLayer::kPetsDrawn;
	SetX(Item(kShare), isCaught ? m_shareX - kShareBesideLeave : m_shareX);
	SetX(m_shareSp, isCaught ? m_shareX - kShareBesideLeave : m_shareCaptionX);
	ShowButton(kShare, m_shareSp, true);
}

// ---- The pets

void PetShowLayer::ReloadData() {
	// This also takes away the intro's banner and glow, whose tags lie in the swept range. It
	// hides the layout too, so that is shown again right after.
	EndShow();
	Root()->setVisible(true);
	touches().noteChange(); // he may still be tapping for the pets that have only just come
	ShowAll({m_guanghuanSprite, m_yanseSprite, m_nameSprite, m_jinengLabel}, false);
	for (const auto& star : m_starSprite) star->setVisible(false);
	// No skills means that the slots are hidden; RevealOne fills them again if there is a single
	// pet.
	RevealSkills({});

	// The pets are kept in the layer because the cards are made from them one by one, long after
	// this call has returned.
	m_pets = PetStore().showPets;
	if (m_pets.empty()) return;
	// The first pet speaks for the whole set: its showKind is what DrawAgain sends, and its
	// drawMode can take the button away.
	m_againKind = m_pets.front().showKind;
	if (m_pets.front().drawMode == kNoAgain) ShowButton(kAgain, m_zailaiyiciSprite, false);
	if (m_pets.size() == 1) return RevealOne(m_pets.front());
	m_places = PlacesFor(m_pets.size(), calPosToUIByOffset({}).x);
	OnTenExtractCallBack();
}

void PetShowLayer::RevealOne(const PetShowInfo& pet) {
	Sprite* picture = AddPicture(this, PictureOf(pet), {calPosToUIByOffset(m_guanghuanSprite->position()), Anchor::kCentre, 10, kPictureTag});
	// Brings the picture to a height of 400 whatever its size: one of 500 is scaled by 0.8. The
	// lower bound of 1 avoids a division by zero.
	const float finalScale = kPictureHeight / std::max(picture->size().height, 1.f);
	picture->setScale(0.001f);
	picture->runAction(action::sequence({action::scaleTo(0.01f, 2.5f), action::delay(kPopTime), action::scaleTo(kPopTime, finalScale)}));
	AddOutlinedPetName(this, pet.name, pet.quality, {calPosToUIByOffset(m_mingchengLdbel->position()), m_mingchengLdbel->anchor(), 0, kNameTag}, 22, 0.5f);

	m_yanseSprite->setPicture(PetLogo(pet.quality, pet.petType));
	m_yanseSprite->setVisible(true);
	ShowStars(m_starSprite, pet.star);
	ShowStars(m_starSprite, kPetStars, kPetStars);
	AddLoop(Root(), Format("UI/huodong_chouquchongwu_danchou%d", pet.quality), {m_guanghuanSprite->position(), Anchor::kCentre, -1, kGlowTag});
	RevealSkills(pet.skillIds);
}

void PetShowLayer::RevealSkills(const std::vector<int>& skills) {
	for (int i = 0; i < kSkills; ++i) {
		Sprite* slot = m_jinengSprite[i];
		const bool isFilled = size_t(i) < skills.size();
		slot->removeChildByTag(kFirstSkillTag + i);
		// One skill is enough to show all three slots. With two, the third stays empty and opaque,
		// while the filled ones are dimmed under their pictures; skills past the third are left
		// out.
		slot->setVisible(!skills.empty());
		slot->setOpacity(isFilled ? kSkillOpacity : 255);
		m_jinengLab[i]->setText(isFilled ? SkillName(skills[size_t(i)]) : "");
		if (isFilled) AddPicture(slot, SkillPicture(skills[size_t(i)]), {Middle(slot), Anchor::kCentre, 0, kFirstSkillTag + i})->setOpacity(kSkillOpacity);
	}
}

void PetShowLayer::OnTenExtractCallBack() {
	// The chain ends here: the last card calls once more, so for ten cards the eleventh call finds
	// nothing left.
	if (m_revealed >= m_places.size()) return;
	Node* card = Put(this, MakeCard(m_pets[m_revealed]), {m_places[m_revealed], Anchor::kCentre, 0, kFirstPetTag + int(m_revealed)});
	++m_revealed;
	card->setScale(2);
	// The next card starts once this one has shrunk to its size, after 0.3 seconds, and the burst
	// follows 0.1 later. The times are the same for each card, so the bursts keep the cards' order
	// and m_bursts can simply count up.
	card->runAction(action::sequence({
		action::scaleTo(kPopTime, 1),
		action::call(this, &PetShowLayer::OnTenExtractCallBack),
		action::delay(0.1f),
		action::call(this, &PetShowLayer::OnDelayAnimate),
	}));
}

void PetShowLayer::OnDelayAnimate() {
	if (m_bursts >= m_places.size()) return;
	UrvaAnim* burst = PlayOnce(this, "UI/huodong_chouquchongwu_shilian", {m_places[m_bursts], Anchor::kCentre, 10, kFirstBurstTag + int(m_bursts)});
	burst->runAction(action::sequence({action::delay(0.5f), action::removeSelf()}));
	++m_bursts;
}

// ---- Buttons

void PetShowLayer::onTouchMenu(int button) {
	// Comes before the switch, because returning or leaving takes the layer off its parent.
	GuideStep();
	switch (button) {
	case kReturn: removeFromParent(); break;
	case kAgain: DrawAgain(); break;
	case kLeave: Leave(); break;
	case kShare:
		if (Node* prompt = gameShareShowLayer::create(m_shareKind)) addChild(prompt, 100);
		break;
	}
	SoundMgr::GetInstance()->PlayEffect(Style::kSoundClose);
}

void PetShowLayer::DrawAgain() {
	if (PetStore().draw.IsDue()) return;
	// Kinds below kTen ask for one pet, those from kTen up for ten.
	MarketExtractPetPage::SendExtractPetMsg(m_againKind < PetDrawKind::kTen ? PetDrawOp::kDrawOne : PetDrawOp::kDrawTen, m_againKind);
}

// A tutorial that has waited for the pet takes the place of leaving the dungeon.
void PetShowLayer::Leave() {
	CGuide& guide = GuideStore();
	// A scripted show does neither of these: it starts no guide and sends no request to leave, but
	// only closes.
	if (m_displayType != kScripted && guide.isPending) {
		if (GameLayer* layer = GameLayer::Current()) layer->CreateGuideByIndex(guide.pendingIndex);
		// Clearing comes after pendingIndex has been read, and also happens when there is no game
		// layer to start the guide.
		guide.ClearPending();
	} else if (m_displayType != kScripted) {
		MsgDealMgr::QueryCopyExit();
	}
	removeFromParent();
}
