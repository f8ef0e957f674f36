/*
 * Handles the drawing of pets, from the request to the show. QueryPetDraw starts the wait for an
 * answer and remembers the kind. A draw of ten is answered by one message with its pets; a single
 * draw by two, one with the result and the clock, and Msg::kPetShow with the pet. Both ways put
 * the pets into PetStore().showPets and end in StartShow, which judges their rarity and plays the
 * show. The state of the market's page is kept in PetStore().extract.
 */
#include "net/shop/PetDraw.h"
#include "control/kit/Money.h"
#include "data/stores/CPet.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "gameUI/shop/market/MarketExtractPetPage.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include <algorithm>

namespace MsgDealMgr {

// Quality 2 is still common; a single pet of quality 3 makes the whole show a rare one.
constexpr int kLastCommonQuality = 2;

void QueryPetDraw(int op, int kind) {
	if (op == PetDrawOp::kDrawOne || op == PetDrawOp::kDrawTen) {
		// The wait and the kind are set before sending, since StartShow needs the kind to tell
		// whether the draw was free.
		PetStore().draw.Await(AwaitedAnswer::kLongest);
		PetStore().drawKind = kind;
	}
	Request(Msg::kPetDraw).Byte(op).ByteIf(op == PetDrawOp::kDrawOne, kind).Send();
}

// Null while the page isn't open. The callers store their data first and then refresh the page
// only if there is one.
static MarketExtractPetPage* DrawPage() { return FindChild<MarketExtractPetPage>(FindWindow<MarketLayer>(), MarketExtractPetPage::kTag); }

// A paid draw needn't have another answer; a free one brings its clock besides. A rare pet is worth telling others of.
static void StartShow() {
	if (!PetStore().extract.IsFree(PetStore().drawKind)) PetStore().draw.Came();
	const std::vector<PetShowInfo>& pets = PetStore().showPets;
	const bool isRare = std::any_of(pets.begin(), pets.end(), [](const PetShowInfo& pet) { return pet.quality > kLastCommonQuality; });
	if (GameLayer* layer = GameLayer::Current()) layer->PlayPetShowAnimate(PetShowLayer::kDraw, isRare);
}

static void DealState(qov_Stream& body) {
	ExtractLayerInfo& state = PetStore().extract;
	// ReadList appends, so the pets of the last state have to go first.
	state.drawShowPets.clear();
	ReadList(body, body.ReadByte(), [&](int) { ReadPetInfo(state.drawShowPets.emplace_back(), body); });
	state.drawFreeCount = body.ReadByte();
	// Three clocks, then four prices: the order inside the braces is the order in the message.
	for (Deadline* wait : {&state.drawCD1, &state.drawCD2, &state.drawCD3}) *wait = ReadDeadline(body);
	for (int* price : {&state.drawPrice1, &state.drawPrice2, &state.drawPrice3, &state.drawPrice4}) *price = body.ReadWord();
	state.drawNotice = body.ReadString();
	if (MarketExtractPetPage* page = DrawPage()) page->UpdateLayer();
}

static void DealDrawOne(qov_Stream& body) {
	ExtractLayerInfo& state = PetStore().extract;
	const int kind = body.ReadByte();
	// The wait ends before the result is looked at, so a refused draw ends it too. After a refusal
	// the counts and clocks stay as they were.
	PetStore().draw.Came();
	if (!ReadResult(body)) return;
	const int freeDraws = body.ReadByte();
	Deadline* const waits[] = {&state.drawCD1, &state.drawCD2, &state.drawCD3};
	// The byte is read for each kind to keep the stream in step, but counts only for kind 1.
	if (kind == 1) state.drawFreeCount = freeDraws;
	// Kinds count from 1 and the array from 0, so kind 2 sets drawCD2. For a kind outside 1 to 3
	// the clock stays unread.
	if (kind >= 1 && kind <= int(std::size(waits))) *waits[kind - 1] = ReadDeadline(body);
	if (MarketExtractPetPage* page = DrawPage()) page->ResetCD(kind);
	// DealPetShow doesn't set the kind of its pet, so it is added here if the pet is already
	// there.
	if (!PetStore().showPets.empty()) PetStore().showPets.front().showKind = kind;
}

static void DealDrawTen(qov_Stream& body) {
	const int mode = body.ReadByte();
	// No show follows a refusal, so the wait has to end here. The pets of the last draw are kept.
	if (!ReadResult(body)) return PetStore().draw.Came();
	PetStore().showPets.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		PetShowInfo& pet = PetStore().showPets.emplace_back();
		pet.id = body.ReadWord();
		pet.name = body.ReadString();
		pet.quality = body.ReadByte();
		pet.petType = body.ReadByte();
		pet.value = body.ReadByte();
		pet.star = body.ReadByte();
		pet.showKind = PetDrawKind::kTen;
		pet.drawMode = mode;
	});
	if (PetStore().showPets.size() == 1) PetStore().showPets.front().showKind = PetStore().drawKind; // else "again" would pay for ten
	PetStore().extract.drawNotice = body.ReadString();
	if (MarketExtractPetPage* page = DrawPage()) page->UpdateNotice();
	StartShow();
}

static void DealPetDraw(qov_Stream& body) {
	switch (body.ReadByte()) {
	case PetDrawOp::kState: DealState(body); break;
	case PetDrawOp::kDrawOne: DealDrawOne(body); break;
	case PetDrawOp::kDrawTen: DealDrawTen(body); break;
	case PetDrawOp::kDot:
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->addEffectToMenuItem(MenuButton::kMarket, body.ReadByte() == 1, MenuButton::kDot);
		break;
	case PetDrawOp::kRules:
		if (MarketExtractPetPage* page = DrawPage()) page->ShowChongwuchouquRule(body.ReadString());
		break;
	}
}

// The four bytes stand in another order than in a draw of ten.
static void DealPetShow(qov_Stream& body) {
	if (body.ReadByte() != Result::kDone) return;
	PetShowInfo pet;
	pet.id = body.ReadWord();
	pet.name = body.ReadString();
	pet.petType = body.ReadByte();
	pet.value = body.ReadByte();
	pet.quality = body.ReadByte();
	pet.star = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) { pet.skillIds.push_back(body.ReadWord()); });
	pet.drawMode = PetShowLayer::kNoAgain;
	// The list is replaced, not added to, so StartShow judges this pet alone.
	PetStore().showPets = {pet};
	StartShow();
}

static const Replies kDrawReplies{
	{Msg::kPetDraw, DealPetDraw},
	{Msg::kPetShow, DealPetShow},
};

}
