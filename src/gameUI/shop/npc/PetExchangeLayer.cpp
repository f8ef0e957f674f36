/*
 * Lets the player pick an offer from a grid, choose a quantity and confirm the exchange.
 * ReLoadData() copies the store's sorted list to m_offers and fills the grid; a selection arrives
 * in ShowItemDetailInfo(), which copies the offer to m_selected and sets up the picker. The
 * buttons work on these two until ExchangeOkCallBack() sends the request and starts a wait, which
 * ReLoadData() or updateCellByIndex() ends. A cell, its entry in m_offers and its entry in the
 * store share one index.
 */
#include "gameUI/shop/npc/PetExchangeLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Digits.h"
#include "control/kit/Help.h"
#include "control/kit/Items.h"
#include "data/Texts.h"
#include "data/stores/CWelfare.h"
#include "gameUI/pet/window/PetLook.h"
#include "gameUI/shop/npc/ExchangeOffers.h"
#include "net/shop/Market.h"
#include "net/shop/PetExchange.h"
#include <limits>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kHelp,
	kExchange,
	kSpareKeypad, // never seen
	kLess,
	kMore,
	kKeypad
};
enum {
	kTextHelpLine1 = 23201,
	kTextHelpLine2 = 23202,
	kTextReallyGivePet = 23203,
	kTextReallyGiveItems = 23204,
	kTextChooseOffer = 23206,
	kTextItem = 26439,
	kTextChooseQuantity = 27744
};
constexpr int kContentTag = 1, kRewardTag = 333, kDetailTag = 500, kHaveNeedTag = 2222;
const Rect kRewardArea{753, 183, 75, 75};
constexpr TextLook kNameLook{Style::kSmallSize};

// Where the parts of an offer stand: in the grid, or beside it for the selected one.
struct OfferLook {
	const char* frame;
	Point framePlace, itemName;
	float nameWidth; // of an item; 0: any
	Spot petName;
	Point firstStar;
};
constexpr OfferLook kInCell{"objectFrame.qelp", {47, -72}, {142, -72}, 108, {74, -20, Anchor::kLeft}, {103, -70}};
constexpr OfferLook kInDetail{"wupingkuang.qelp", {0, 0}, {0, -50}, 0, {0, -60}, {-37, -90}};

void AddPet(Node* node, const PetData& pet, const OfferLook& look) {
	constexpr float kStarGap = 35;
	AddPicture(node, look.frame, look.framePlace);
	ShowPetHead(node, pet.id, look.framePlace);
	ShowInPetColor(AddLabel(node, "", look.petName, kNameLook), pet.name, pet.Property.qualityStar);
	for (int star = 0; star < kPetStars; ++star) {
		const Point place = look.firstStar + Point{kStarGap * float(star), 0};
		AddPicture(node, "pet_exchange_star_gray.png", place);
		// The yellow star goes over the grey one: with an avoluteStar of 2, places 0 and 1 turn
		// yellow and the others stay grey.
		if (star < pet.Property.avoluteStar) AddPicture(node, "pet_exchange_star_yellow.png", place);
	}
}

// False for one that the table lacks.
bool AddItem(Node* node, int id, const OfferLook& look) {
	// The frame comes before the lookup, so an id without a picture still leaves an empty frame.
	// CreateDetail() uses this when it passes 0 for an empty place.
	AddPicture(node, look.frame, look.framePlace);
	const std::string picture = ItemPicture(id);
	if (picture.empty()) return false;
	AddPicture(node, picture, look.framePlace);
	AddLabel(node, ItemName(id), look.itemName, {Style::kSmallSize, Style::kText, look.nameWidth, Align::Center});
	return true;
}

const PetData* PetOf(const Pet_Exchange& offer) { return offer.kind == ExchangeKind::kPet ? MyPet(offer.source) : nullptr; }

Node* CreateGoodsCell(const Pet_Exchange& offer) {
	Node* node = Node::create();
	AddPanel(node, "bg_3x.qelp", {202, 124}, {0, 0, Anchor::kTopLeft});
	// An empty place passes neither condition and stays a bare panel.
	if (const PetData* pet = PetOf(offer)) AddPet(node, *pet, kInCell);
	if (offer.kind == ExchangeKind::kItem && AddItem(node, offer.source, kInCell)) {
		ShowDigits(node, offer.ownedCount, Digits::kPlain, {80, -95, Anchor::kRight});
		AddLabel(node, Str(kTextItem), {100, -20}, kNameLook);
	}
	return node;
}

Node* CreateDetail(const Pet_Exchange& offer) {
	Node* node = Node::create();
	if (const PetData* pet = PetOf(offer))
		AddPet(node, *pet, kInDetail);
	else
		AddItem(node, offer.kind == ExchangeKind::kItem ? offer.source : 0, kInDetail);
	return node;
}

// Two numbers in digits, with a slash between them.
Node* setPectCodeInImgNum(int64_t have, int64_t need, int kind) {
	Node* node = Node::create();
	const Spot spot{0, 0, Anchor::kBottomLeft};
	Node* const pieces[] = {ShowDigits(node, have, kind, spot), AddPicture(node, "UI/fenhao.qelp", spot), ShowDigits(node, need, kind, spot)};
	float width = 0;
	for (Node* piece : pieces) {
		// Each piece starts where the one before it ends: widths of 30, 10 and 20 give the
		// positions 0, 30 and 40 and a total of 60.
		piece->setPosition(width, 0);
		width += piece->size().width;
	}
	// updateSelectItemCell() places the node by its centre, which needs the full size.
	node->setContentSize({width, pieces[0]->size().height});
	return node;
}

std::string Question(const Pet_Exchange& offer, int quantity) {
	if (offer.kind == ExchangeKind::kItem) {
		const int color = GetItemNameColor(offer.source);
		return Str(kTextReallyGiveItems, quantity, color, ItemName(offer.source), color);
	}
	const PetData* pet = PetOf(offer);
	if (!pet) return "";
	const int color = GetPetNameColor(pet->Property.qualityStar);
	return Str(kTextReallyGivePet, color, pet->name, color);
}

void TurnGrey(Node* node) {
	node->setGrey(true);
	for (Node* child : node->children()) TurnGrey(child);
}

}

PetExchangeLayer* PetExchangeLayer::create() { return Create<PetExchangeLayer>(); }

bool PetExchangeLayer::init() {
	static const Button<PetExchangeLayer> kButtons[] = {
		{kClose, &PetExchangeLayer::CloseWindow},
		{kHelp, &PetExchangeLayer::ShowHelp},
		{kExchange, &PetExchangeLayer::AskToExchange},
		{kLess, &PetExchangeLayer::Less},
		{kMore, &PetExchangeLayer::More},
		{kKeypad, &PetExchangeLayer::Type},
	};
	SetClickingButtons("touchLayerMenu", kButtons);
	if (!InitWindow("ccb/shop_pet_exchange.ccbi")) return false;
	Item(kSpareKeypad)->setVisible(false);
	m_grid = Put(this, ObjGridScrollView::spriteWithData({620, 524}, 3), {calPosToUIByOffset({56, 554}), Anchor::kTopLeft, 0, kGridTag});
	m_grid->setSelEffectFile("UI/yaopin_sel.qelp");
	m_grid->setSelCellSize({202, 127});
	m_grid->setStaySelEffect(true, 1);
	m_grid->setCallBack({this, &PetExchangeLayer::ShowItemDetailInfo});
	FollowPriority(m_grid);
	lsNum->setZ(1); // over the reward's picture
	// Comes after the grid has its callback, as it fills the grid and selects the first offer.
	ReLoadData();
	return true;
}

const char* PetExchangeLayer::getPetType(int index) {
	static const char* const kPictures[] = {"pet_wugong.qelp", "pet_fagong.qelp", "pet_fangyu.qelp", "pet_qixue.qelp", "pet_sudu.qelp"};
	// A negative index becomes a huge size_t, so one comparison covers both ends.
	return size_t(index) < std::size(kPictures) ? kPictures[index] : "";
}

// ---- The offers

void PetExchangeLayer::ReLoadData() {
	CWelfare& store = Welfare();
	// The list is sorted once and in the store itself, so that its indexes match those of the
	// cells. A new list has to come with the flag cleared, or it is shown in the order it came in.
	if (!std::exchange(store.isPetExchangeSorted, true)) SortExchangeList(store.petExchange);
	m_offers = store.petExchange;
	// Read before the cells go and applied from the top further down, so that a reload keeps the
	// player's place in the list.
	const float scrolled = m_grid->Offset();
	m_grid->ClearAll();
	for (size_t i = 0; i < m_offers.size(); ++i) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({205, 130});
		// DrawCell() fetches the cell from the grid, so it has to be added first.
		m_grid->addCell(cell);
		DrawCell(i);
	}
	m_grid->ShowTop();
	m_grid->moveByLength(scrolled, false);
	m_grid->setSelectByIndex(0);
	m_answer.Came();
}

void PetExchangeLayer::DrawCell(size_t index) { ReplaceChild(m_grid->getCellByIndex(int(index)), CreateGoodsCell(m_offers[index]), 0, kContentTag); }

// Several offers may take the same item. Pets that have only moved up aren't drawn again: the player's list may follow later.
void PetExchangeLayer::updateCellByIndex(int index) {
	const std::vector<Pet_Exchange>& stored = Welfare().petExchange;
	for (size_t i = 0; i < std::min(stored.size(), m_offers.size()); ++i) {
		// Takes over the new offer and keeps the old one to compare. If offers 2 and 5 take the
		// same item and its count falls from 40 to 30, both cells are drawn, though index names
		// only one.
		const Pet_Exchange before = std::exchange(m_offers[i], stored[i]);
		if (int(i) == index || before.kind != stored[i].kind || before.ownedCount != stored[i].ownedCount) DrawCell(i);
	}
	// Ends the wait even if no cell has changed, since AskToExchange() does nothing while an
	// answer is due.
	m_answer.Came();
}

void PetExchangeLayer::DisableCell(int index) {
	if (ObjScrollCell* cell = m_grid->getCellByIndex(index)) TurnGrey(cell);
}

// ---- The selected one

void PetExchangeLayer::ShowItemDetailInfo(int index) {
	if (size_t(index) >= m_offers.size()) return;
	// The callbacks of an open question or keypad read m_selected, so left open they would act on
	// the new offer.
	if (m_dialog) m_dialog->removeFromParent();
	m_selected = m_offers[size_t(index)];
	Put(this, CreateDetail(m_selected), {calPosToUIByOffset({792, 445}), Anchor::kBottomLeft, 0, kDetailTag});
	AddPicture(Root(), ItemPicture(m_selected.rewardItemId), {792, 221, Anchor::kCentre, 0, kRewardTag});
	itemName->setText(ItemName(m_selected.rewardItemId));
	ShowAll({Item(kLess), Item(kMore), Item(kKeypad), changeNum}, m_selected.kind == ExchangeKind::kItem);

	const int most = MostToHandIn(m_selected);
	// Attached anew for each offer, as the limit depends on it: an item owned 350 times starts at
	// 200, a pet at 1 with the quantity buttons hidden.
	m_picker.Attach(changeNum, lsNum, most);
	m_picker.Offer(m_selected.rewardCount, std::numeric_limits<int64_t>::max()); // the total is a gain: it never warns
	m_picker.Set(most);
	// Comes after the picker's calls, as the picker uses the same label for its total.
	if (m_selected.kind == ExchangeKind::kNone) ShowDigits(lsNum, -1);
	updateSelectItemCell(1); // at first it tells what one exchange takes
}

void PetExchangeLayer::updateSelectItemCell(int exchanges) {
	const bool isItem = m_selected.kind == ExchangeKind::kItem;
	// With 40 owned and a cost of 5, 3 exchanges show 40 and 15. The cast makes the product 64
	// bits wide, so a large cost can't overflow it.
	Node* figure = isItem ? setPectCodeInImgNum(m_selected.ownedCount, int64_t(exchanges) * m_selected.costPerExchange, Digits::kPlain) : nullptr;
	PutNode(this, figure, {calPosToUIByOffset({795, 422}), Anchor::kCentre, 1000, kHaveNeedTag});
}

void PetExchangeLayer::touchEnded(const Touch& touch) {
	// kRewardArea is in the root's coordinates, so the touch is converted before the test.
	if (kRewardArea.contains(Root()->toNode(touch.location))) ShowItemPopup(this, m_selected.rewardItemId);
}

// ---- Buttons

void PetExchangeLayer::ShowHelp() { ShowHelpLines(this, kTextHelp, {kTextHelpLine1, kTextHelpLine2}); }

void PetExchangeLayer::Less() {
	m_picker.Less();
	updateSelectItemCell(m_picker.Quantity());
}

void PetExchangeLayer::More() {
	m_picker.More();
	updateSelectItemCell(m_picker.Quantity());
}

void PetExchangeLayer::Type() { m_dialog = m_picker.OpenKeypad(this, {this, &PetExchangeLayer::GetExchangeItemNum}); }

void PetExchangeLayer::GetExchangeItemNum(int, int count) {
	// The picker's own limit is at least 1 even with nothing owned, so the typed count is cut to
	// what is owned: 99 typed with 30 owned gives 30.
	m_picker.Set(std::min(count, m_selected.ownedCount));
	updateSelectItemCell(m_picker.Quantity());
}

void PetExchangeLayer::AskToExchange() {
	if (m_answer.IsDue()) return;
	if (m_selected.kind == ExchangeKind::kNone) return Tip(kTextChooseOffer);
	if (m_picker.Quantity() == 0) return Tip(kTextChooseQuantity);
	const PetData* pet = PetOf(m_selected);
	// Remembers the pet itself, as its position may hold another one by the time the player
	// confirms. Other offers leave the reference empty.
	m_askedPet = pet ? PetRef(*pet) : PetRef();
	m_dialog = Ask(Question(m_selected, m_picker.Quantity()), {this, &PetExchangeLayer::ExchangeOkCallBack});
}

void PetExchangeLayer::ExchangeOkCallBack() {
	// For an item both sides are null, so the check lets it through.
	if (m_askedPet.Get() != PetOf(m_selected)) return; // another pet has come to its position meanwhile
	MsgDealMgr::QueryExchangeInfo(MarketOp::kExchange, m_selected.kind, m_selected.source, m_picker.Quantity());
	m_answer.Await();
}
