/*
 * Lets the player pair a sub pet with a main pet, previews the main one's new figures and sends
 * the request. OnPaired asks for the preview, and DealCheckZhuPetInfo draws it over the main side
 * without storing it. Inherit sends the real request, whose outcome DealJiChengInfo shows as a
 * text. Replies name their pair by positions and are matched against the current choice, the
 * outcome also against m_sent.
 */
#include "gameUI/pet/raise/PetJicheng.h"
#include "control/kit/Figures.h"
#include "control/kit/Help.h"
#include "control/kit/Items.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/Replies.h"
#include "net/pet/PetOperations.h"
#include <algorithm>
#include <array>

using namespace engine;

namespace {

enum {
	kInherit = 101,
	kHelp = 102,
	kOption = 103,
	kMaterial = 104
};
enum {
	kCountLabel = 10,
	kFirstModelTag = 500,
	kTickTag = 200 // on its button
};
enum {
	kTextChooseSub = 17652,
	kTextChooseMain = 17653,
	kTextChooseSubFirst = 17654,
	kTextMainTooStrong = 17655,
	kTextSubTooWeak = 17656,
	kTextNoToken = 17659,
	kTextHelpTitle = 26406,
	kTextShare = 27536 // in percent
};
constexpr int kToken = 2581;

// The lines of a side, in the layout's order.
enum {
	kQualityLine,
	kAptitudeLine,
	kLines = 7
};
// The order serves twice: Line finds the label by the same index, and isFuPetStrong compares entry
// with entry. A new figure therefore also changes which pairs are allowed.
std::array<int, kLines> FiguresOf(const PetData& pet) {
	const auto bloodline = [&](int slot) { return Bloodline(pet, slot).level; };
	return {pet.Property.qualityStar, pet.Property.zizhi, bloodline(0), bloodline(2), pet.Property.level, bloodline(1), bloodline(3)};
}

}

PetJicheng* PetJicheng::create() { return Create<PetJicheng>(); }

bool PetJicheng::init() {
	static const Button<PetJicheng> kButtons[] = {
		{kInherit, &PetJicheng::Inherit},
		{kHelp, &PetJicheng::ShowHelp},
		{kOption, &PetJicheng::ToggleOption},
		{kMaterial, &PetJicheng::ShowItem},
	};
	SetButtons("touchJichengMenu", kButtons);
	if (!InitPairPage("ccb/pet_jicheng.ccbi")) return false;
	m_jichengLabel->setColor(Style::kDarkGreen);
	LoadPetList();
	return true;
}

bool PetJicheng::isFuPetStrong(const PetData& pet, const PetData& other) {
	// Ties count as not worse, so two equal pets give true and MayPair refuses them. One lower
	// figure, such as level 30 against 40, is enough for false.
	const auto own = FiguresOf(pet), others = FiguresOf(other);
	return std::equal(own.begin(), own.end(), others.begin(), std::greater_equal<>());
}

// ---- Drawing

void PetJicheng::updataUiInfo() {
	ShowSide(kSub, SubPet());
	ShowSide(kMain, MainPet());
	m_desLabel[kSub]->setText(SubPet() ? "" : Str(kTextChooseSub));
	m_desLabel[kMain]->setText(MainPet() ? "" : Str(SubPet() ? kTextChooseMain : kTextChooseSubFirst));
	ShowMaterial(Item(kMaterial), Material::InBag(kToken, 1), {nullptr, Child<Label>(kCountLabel), Style::kGreen});
}

void PetJicheng::ShowSide(Side side, const PetData* pet) {
	m_nameLabel[side]->setText(pet ? pet->name : "");
	// Compared with itself no figure is greater, so none turns green. Drawing a side this way also
	// replaces the figures of a preview.
	ShowFigures(side, pet, pet);
}

// Those that are better than before are green.
void PetJicheng::ShowFigures(Side side, const PetData* pet, const PetData* before) {
	const int quality = pet ? pet->Property.qualityStar : 0;
	ShowPetModel(Root(), pet ? pet->id : 0, quality, {m_headSprite[side]->position() - Point{0, 40}, Anchor::kCentre, 1, kFirstModelTag + side});
	ShowStars(m_starSprite, pet ? pet->Property.avoluteStar : 0, side * kPetStars);
	ShowInPetColor(Line(side, kQualityLine), pet ? PetColorName(quality) : "", quality);
	// The quality line was drawn above in its own colour, so the loop starts after it. before is
	// read only when there is a pet, and must not be null then.
	for (int line = kAptitudeLine; line < kLines; ++line) {
		Label* label = Line(side, line);
		const int figure = pet ? FiguresOf(*pet)[size_t(line)] : 0;
		label->setText(!pet ? "" : (line == kAptitudeLine ? AptitudeText(figure) : std::to_string(figure)));
		label->setColor(pet && figure > FiguresOf(*before)[size_t(line)] ? Style::kDarkGreen : Style::kText);
	}
}

Label* PetJicheng::Line(Side side, int line) const {
	// The sub pet has numbers 0 to 6, the main pet 7 to 13. Number 0 is deslab0 and the rest sit
	// one lower in deslab, so the main pet's quality is deslab[6].
	const int number = side * kLines + line;
	return number == 0 ? deslab0 : deslab[number - 1];
}

// ---- Choosing

PetJicheng::Positions PetJicheng::Chosen() const { return {MainPet() ? MainPet()->pos : -1, SubPet() ? SubPet()->pos : -1}; }

bool PetJicheng::MayPair(const PetData& main, const PetData& sub, bool isMainNew) const {
	if (!isFuPetStrong(main, sub)) return true;
	Tip(isMainNew ? kTextMainTooStrong : kTextSubTooWeak);
	return false;
}

void PetJicheng::OnPaired() { MsgDealMgr::QueryPetJiCheng(PetOp::kJiChengPreview, MainPet()->pos, SubPet()->pos, m_option); }

// A touch in the middle of a frame lets its pet go.
void PetJicheng::touchEnded(const Touch& touch) {
	const auto isTouched = [&](Side side) {
		// Only the middle half counts in each direction: in a frame 100 wide, from 25 to 75.
		const Rect frame = m_headSprite[side]->windowBox();
		return Rect{frame.x + frame.width / 4, frame.y + frame.height / 4, frame.width / 2, frame.height / 2}.contains(touch.location);
	};
	if (SubPet() && isTouched(kSub)) ReleaseSub();
	if (MainPet() && isTouched(kMain)) ReleaseMain();
}

// ---- Buttons

void PetJicheng::Inherit() {
	if (!MainPet() || !SubPet() || PowerStore().sacrifice.IsDue()) return;
	const bool hasToken = Material::InBag(kToken, 1).IsEnough();
	// Past the token check this is 0, whatever ToggleOption left; without a token it stays 1.
	m_option = !hasToken;
	if (!hasToken) return Tip(kTextNoToken);
	if (!MayPair(*MainPet(), *SubPet(), false)) return; // it has given already
	m_sent = Chosen();
	MsgDealMgr::QueryPetJiCheng(PetOp::kJiCheng, m_sent.first, m_sent.second, m_option);
}

// With both pets chosen the option is 1, whatever the tick shows.
void PetJicheng::ToggleOption() {
	m_option = ToggleTick(Item(kOption), kTickTag);
	if (!MainPet() || !SubPet()) return;
	m_option = 1;
	m_jichengLabel->setText(Str(kTextShare, 100));
	OnPaired();
}

void PetJicheng::ShowHelp() { ShowHelpLines(this, kTextHelpTitle, {17657, 17648, 17649, 17650, 17658}); }
void PetJicheng::ShowItem() { ShowItemPopup(this, kToken); }

// ---- Replies

void PetJicheng::DealJiChengInfo(qov_Stream& body) {
	// Braces fix the order of the two reads, main before sub; as arguments in parentheses they
	// could be swapped. The two bytes after them are read only to bring the stream to the text.
	const Positions pair{body.ReadByte(), body.ReadByte()};
	body.ReadByte(); // the option
	body.ReadByte(); // how it went
	const std::string text = body.ReadString();
	if (pair == Chosen() || pair == m_sent) Tip(text);
}

void PetJicheng::DealCheckZhuPetInfo(qov_Stream& body) {
	const Positions pair{body.ReadByte(), body.ReadByte()};
	body.ReadByte(); // the option
	PetData preview;
	preview.Property.level = body.ReadByte();
	preview.Property.zizhi = body.ReadWord();
	preview.Property.qualityStar = body.ReadByte();
	preview.Property.avoluteStar = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		PetXueMai& bloodline = preview.xueMai.emplace_back();
		bloodline.level = body.ReadByte();
		bloodline.step = body.ReadByte();
	});
	// An answer for an earlier pair is dropped, as it would overdraw the figures of the pair
	// chosen now.
	if (pair != Chosen()) return;
	// The reply carries no id, but the model is drawn by it.
	preview.id = MainPet()->id;
	ShowFigures(kMain, &preview, MainPet());
}
