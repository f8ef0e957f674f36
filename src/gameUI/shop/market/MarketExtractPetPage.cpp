/*
 * Runs the page that draws pets, for ingots, for tickets or free of charge. It asks the server for
 * the state, and UpdateLayer then shows what the pet store holds: the pets on display, the costs,
 * the clocks and the notice. All buttons pass through Press. A draw goes from TryDraw, which picks
 * the way to pay, to Draw, which sends the request for the kind kept in m_drawKind.
 */
#include "gameUI/shop/market/MarketExtractPetPage.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "control/kit/NewDay.h"
#include "control/kit/Popup.h"
#include "control/kit/ScrollText.h"
#include "data/Texts.h"
#include "data/stores/CPet.h"
#include "data/stores/CWelfare.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/pet/catalogue/PetExhibitLayer.h"
#include "gameUI/pet/window/PetLook.h"
#include "gameUI/shop/market/MarketChouQuTip.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "net/ScriptCalls.h"
#include "shell/GameScene.h"
#include "shell/helpers/StringHelper.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kFirstPet = 101,
	kLastPet = 106,
	kFirstDraw = 107, // by kind
	kLastDraw = 110,
	kRecharge = 111,
	kCatalogue = 120,
	kRules = 121,
	kOdds = 122
};
enum {
	kTextPayForDraw = 20001, // price
	kTextRulesTitle = 26747,
	kTextFree = 27790
};

constexpr int kPlainDraw = 1; // free some times a day, else for ingots

// The other kinds cost a ticket while they aren't free.
constexpr struct {
	int kind;
	int ticket;
	const char* icon;
	Point freeText;
} kTicketDraws[] = {
	{2, 2376, "item/equip2101.qelp", {148, 164}},
	{3, 2377, "item/equip2102.qelp", {424, 164}},
	{PetDrawKind::kTen, 2378, "item/equip3025.qelp", {}},
};
// The rows must stand in the order of their kinds, without a gap: kind 3 gives 3 - 2 = 1, the
// second row. The plain draw has no row and must not be looked up here.
const auto& TicketDraw(int kind) { return kTicketDraws[kind - kTicketDraws[0].kind]; }

// One frame for each place on display. The length of this table bounds the loop in ShowShowcase,
// so it has to agree with pet_Label and with the button tags from kFirstPet to kLastPet.
constexpr const char* kPetFrames[] = {"chouqukuang_zi.qelp", "chouqukuang_zi.qelp", "chouqukuang_zi.qelp", "chouqukuang_ju.qelp", "chouqukuang_ju.qelp", "chouqukuang_jin.qelp"};
constexpr int kHeadTag = 100, kNoticePictureTag = 2, kNoticeTag = 990, kRulesTag = 222;
constexpr int kTicketNameTag = 1000; // and the kind
constexpr int kNoticeDigits = 12;
constexpr float kPauseAfterDraw = 2; // a double tap draws once

const ExtractLayerInfo& State() { return PetStore().extract; }

// A wait that is over leaves the clock empty.
std::string WaitText(int seconds) { return seconds > 0 ? HoursClock(seconds) : ""; }

}

MarketExtractPetPage* MarketExtractPetPage::create() { return Create<MarketExtractPetPage>(); }

bool MarketExtractPetPage::init() {
	// One range takes in every tag, so Press sorts the buttons itself and can count each tap as a
	// step of the guide.
	static const Button<MarketExtractPetPage> kButtons[] = {{INT_MIN, INT_MAX, &MarketExtractPetPage::Press}};
	SetButtons("touchchouquMenu", kButtons);
	if (!InitWindow("ccb/huodong_chongwuchouqu.ccbi", {-130, false, WindowLook::kPage})) return false;
	m_Label14->setText("");
	for (const auto& draw : kTicketDraws) PlaceCost(draw.kind);
	ShowBalance(m_Label13, Ingots);
	AskForState();
	AskEachDay(this, {this, &MarketExtractPetPage::AskForState});
	return true;
}

void MarketExtractPetPage::AskForState() { SendExtractPetMsg(PetDrawOp::kState, 0); }

// ---- What is shown

MarketExtractPetPage::Cost MarketExtractPetPage::CostOf(int kind) const {
	// In the order of kTicketDraws, since both are indexed by the kind less the first kind. The
	// draw of ten has null for caption and clock, so whoever uses these must check them or keep
	// that kind out, as ResetCD does.
	const Cost costs[] = {
		{m_diwengSprite2, m_qianSprite2, m_Label11, m_mianfeiLab[0], m_Label8},
		{m_diwengSprite3, m_qianSprite3, m_Label12, m_mianfeiLab[1], m_Label9},
		{m_shiliandiwengSprite3, m_banhao1, m_shiliancost, nullptr, nullptr},
	};
	return costs[kind - kTicketDraws[0].kind];
}

void MarketExtractPetPage::PlaceCost(int kind) {
	const Cost cost = CostOf(kind);
	// All parts are measured from the middle of the ground: the ticket's name ends at +20, the
	// icon sits at +35, and ShowCosts puts the number at +50.
	const Point middle = cost.ground->position();
	cost.icon->setPicture(TicketDraw(kind).icon);
	cost.icon->setPosition(middle + Point{35, 0});
	cost.icon->setScale(0.4f);
	if (cost.clock) cost.clock->setColor(Style::kRed);
	if (Node* parent = cost.icon->parent()) AddLabel(parent, ItemName(TicketDraw(kind).ticket), {middle + Point{20, 0}, Anchor::kRight, cost.icon->z(), kTicketNameTag + kind}, {Style::kSmallSize});
}

void MarketExtractPetPage::ShowCosts() {
	for (const auto& draw : kTicketDraws) {
		const Cost cost = CostOf(draw.kind);
		const bool isFree = State().IsFree(draw.kind);
		Node* const ticketName = FindChild<Node>(cost.icon->parent(), kTicketNameTag + draw.kind);
		for (Node* part : std::initializer_list<Node*>{cost.ground, cost.icon, cost.caption, ticketName})
			if (part) part->setVisible(!isFree);
		// One label does two jobs. It shows the count of 1 beside the ticket, or moves to the
		// draw's own spot and says that it is free, while ground, icon, caption and ticket name
		// are hidden.
		cost.count->setPosition(isFree ? draw.freeText : cost.ground->position() + Point{50, 0});
		ShowDigits(cost.count, isFree ? -1 : 1);
		if (isFree) cost.count->setText(Str(kTextFree));
	}
}

void MarketExtractPetPage::UpdateLayer() {
	// Until this is set, taps on pets and draws do nothing, so no one draws by a state that hasn't
	// come yet.
	m_hasState = true;
	ShowShowcase();
	for (int kind = kPlainDraw; kind < PetDrawKind::kTen; ++kind) ResetCD(kind);
	UpdateNotice();
}

void MarketExtractPetPage::ResetCD(int kind) {
	// Just kinds 2 and 3 have a clock. The loop in UpdateLayer also passes the plain draw, which
	// ends here without effect.
	if (kind <= kPlainDraw || kind >= PetDrawKind::kTen) return;
	// When the clock runs out, ShowCosts is called again and the ticket gives way to the free draw
	// without another question to the server.
	ShowCountdown(CostOf(kind).clock, State().FreeAgain(kind), WaitText, {this, &MarketExtractPetPage::ShowCosts});
	ShowCosts();
}

void MarketExtractPetPage::ShowShowcase() {
	const std::vector<PetData>& pets = State().drawShowPets;
	for (int slot = 0; slot < int(std::size(kPetFrames)); ++slot) {
		MenuItem* frame = Item(kFirstPet + slot);
		// A shorter list must not leave pets of the one before: with four pets, slots 4 and 5 lose
		// their head and name.
		if (size_t(slot) >= pets.size()) {
			frame->removeChildByTag(kHeadTag);
			SetShadowedText(pet_Label[slot], "");
			continue;
		}
		const PetData& pet = pets[size_t(slot)];
		frame->setPicture(MenuItem::Normal, kPetFrames[slot]);
		ShowPetHead(frame, pet.id, {Middle(frame), Anchor::kCentre, 1, kHeadTag});
		ShowInPetColor(pet_Label[slot], pet.name, pet.Property.qualityStar);
	}
}

void MarketExtractPetPage::UpdateNotice() {
	const int draws = StringHelper::StrToInt(State().drawNotice);
	Child<Sprite>(kNoticePictureTag)->setPicture(draws < 0 ? "shilianchouqu_miaoshu2.qelp" : "shilianchouqu_miaoshu.qelp");
	// The old digits go in any case, because a negative number changes the picture and puts no
	// digits in their place.
	removeChildByTag(kNoticeTag);
	if (draws >= 0) ShowDigits(this, draws, kNoticeDigits, {m_timesPos->position(), Anchor::kCentre, 1, kNoticeTag});
}

void MarketExtractPetPage::ShowChongwuchouquRule(const std::string& text) {
	NoteDialog1* box = NoteDialog1::create();
	if (!box) return;
	box->SetTitleFontFrame(Str(kTextRulesTitle));
	ShowPopup(this, box);
	AddScrollText(box, {text}, {360, 200}, {300, 425, Anchor::kTopLeft, 2, kRulesTag}, {340})->setPriority(box->priority() - 1);
}

// ---- Buttons

void MarketExtractPetPage::Press(int button) {
	GuideStep();
	if (button >= kFirstPet && button <= kLastPet) return ShowPet(button - kFirstPet);
	// Tag 107 gives kind 1, the plain draw, and tag 110 gives kind 4, the draw of ten.
	if (button >= kFirstDraw && button <= kLastDraw) return TryDraw(button - kFirstDraw + kPlainDraw);
	switch (button) {
	case kRecharge: return GameScene::sharedGameScene()->ChongZhi();
	case kCatalogue: return OpenCatalogue();
	case kRules: return SendExtractPetMsg(PetDrawOp::kRules, 0);
	case kOdds: return CallScript("ShowXunFangGongShiLayer");
	}
}

void MarketExtractPetPage::ShowPet(int slot) {
	const std::vector<PetData>& pets = State().drawShowPets;
	ComPetInfoDialog* details = m_hasState && size_t(slot) < pets.size() ? ComPetInfoDialog::create() : nullptr;
	if (!details) return;
	details->reLoadData(pets[size_t(slot)]);
	ShowPopup(this, details, {340, 70});
}

void MarketExtractPetPage::TryDraw(int kind) {
	if (!m_hasState || PetStore().draw.IsDue()) return;
	// Kept in a member because Draw takes no argument and may run only later, after the player has
	// answered the question about the price.
	m_drawKind = kind;
	// The order decides who pays: a free draw comes before any payment, then ingots for the plain
	// draw, then a ticket from the bag. Only when the ticket is missing is it offered for sale.
	if (State().IsFree(kind))
		Draw();
	else if (kind == kPlainDraw)
		BuyPlainDraw();
	else if (Material::InBag(TicketDraw(kind).ticket, 1).IsEnough())
		Draw();
	else if (!Welfare().purchase.IsDue()) // it may be the ticket
		MarketChouQuTip::Offer(TicketDraw(kind).ticket);
}

void MarketExtractPetPage::BuyPlainDraw() {
	const std::string question = Str(kTextPayForDraw, State().drawPrice1);
	// The agreement is looked up by the whole text, price included, so another price makes another
	// question. Ask gets this same method as its callback, which builds the text anew from the
	// price of that moment.
	if (HasAgreedTo(question)) return Draw();
	Ask(question, {this, &MarketExtractPetPage::BuyPlainDraw});
}

void MarketExtractPetPage::Draw() {
	SendExtractPetMsg(m_drawKind == PetDrawKind::kTen ? PetDrawOp::kDrawTen : PetDrawOp::kDrawOne, m_drawKind);
	m_chouquMenu->setEnabled(false);
	// The menu comes back by time and not by the answer, so it can't stay locked when none
	// arrives.
	scheduleOnce(&MarketExtractPetPage::OnRestoreMenuTouched, kPauseAfterDraw);
}

void MarketExtractPetPage::OnRestoreMenuTouched() { m_chouquMenu->setEnabled(true); }

void MarketExtractPetPage::OpenCatalogue() {
	// This page lives inside the market layer and may go with it, so no member should be used from
	// here on.
	RemoveWindow<MarketLayer>();
	OpenWindow<PetExhibitLayer>();
}
