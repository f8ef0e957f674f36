/*
 * Lets a couple pick a kind of wedding and then an hour. setMarriageTypeList chooses the first
 * kind, and AskForTimes empties the hours and requests those of the chosen kind.
 * setMarriageTimeList fills them in, and Reserve books the chosen hour for m_typeId. The rows are
 * made by WeddingList, which calls setData once on each new row.
 */
#include "gameUI/social/marriage/MarriageSelectPage.h"
#include "control/Page.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Items.h"
#include "data/Texts.h"
#include "net/social/Marriage.h"
#include "shell/link/Messages.h"

using namespace engine;

constexpr int kTextChooseFirst = 28177;
constexpr int kPast = 0, kTaken = 2; // states of an hour

// ---- The rows. Each has the layout that bears the other's name.

bool MarriageTypeCell::init() {
	SetButtons("onClickItemBtn", kAnyButton<MarriageTypeCell, &MarriageTypeCell::ShowGift>);
	return InitPart("ccb/marriage_time_cell.ccbi");
}

void MarriageTypeCell::setData(const MarriageTypeData& type, bool isChosen) {
	m_gift = type.awardItemId;
	m_Sprite->setVisible(isChosen);
	m_Label2->setText(type.desc);
	m_spriteType->setVisible(m_spriteType->setPicture(Format("marriage_select_type%d.png", type.typeId)));
	const std::string pictures[] = {Format("ring/ring%d.qelp", type.ringPic), ItemPicture(m_gift)};
	for (size_t slot = 0; slot < std::size(pictures); ++slot) {
		// Pictures are added, not replaced, so setData must be called once per row. Slot 0 is the
		// ring and slot 1 the gift.
		AddPicture(m_pMenuItem[slot], pictures[slot], {Middle(m_pMenuItem[slot]), Anchor::kCentre, 10})->setScale(0.95f);
		m_pSpriteItem[slot]->setVisible(false);
	}
	// The ring is only for show; the gift's button opens its popup.
	m_pMenuItem[0]->setEnabled(false);
}

void MarriageTypeCell::ShowGift() { ShowItemPopup(this, m_gift, {243, 100}); }

bool MarriageSelectTimeCell::init() { return InitPart("ccb/marriage_type_cell.ccbi"); }

void MarriageSelectTimeCell::setData(const Time& time, bool isChosen) {
	m_pLabelDesc->setText(time.hour.text);
	m_pSpriteFlag->setPicture(isChosen ? "marriage_select_radio_select_btn.png" : "marriage_select_radio_unselct_btn.png");
	m_pSpriteFlag->setGrey(!time.mayBeChosen);
}

// ---- The page

MarriageSelectPage* MarriageSelectPage::create() { return Create<MarriageSelectPage>(); }

bool MarriageSelectPage::init() {
	using Page = MarriageSelectPage;
	SetButtons("onClickCloseBtn", kAnyButton<Page, &Page::Close>);
	SetButtons("onClickReserverBtn", kAnyButton<Page, &Page::Reserve>);
	if (!InitWindow("ccb/marriage_select.ccbi", {-130, false})) return false;
	// The lists must be attached before anything is shown in them, as WeddingList doesn't check
	// for a missing list.
	ObjScrollView *times = m_times.Attach(m_pTableView[0]), *types = m_types.Attach(m_pTableView[1]);
	times->setCallBack({this, &Page::ChooseTime});
	types->setCallBack({this, &Page::ChooseType});
	for (ObjScrollView* list : {times, types}) FollowPriority(list, 2);
	return true;
}

void MarriageSelectPage::setMarriageTypeList(bool isLeader, std::vector<MarriageTypeData> types) {
	m_isLeader = isLeader;
	m_pReserverMenuItem->setEnabled(isLeader);
	m_pReserverMenuItem->setGrey(!isLeader);
	// The first kind must be chosen before AskForTimes, which reads the choice.
	m_types.Show(std::move(types), 0);
	AskForTimes();
}

void MarriageSelectPage::ChooseType(int row) {
	// Both pointers go into the same records, so they are equal for the row already chosen.
	// Tapping it again neither clears the hours nor sends a request.
	if (m_types.At(row) == m_types.Chosen()) return;
	m_types.Choose(row);
	AskForTimes();
}

// An hour that was chosen for the kind before mustn't be booked meanwhile.
void MarriageSelectPage::AskForTimes() {
	// With no kind chosen, as when the list is empty, the previous number stays and is still sent.
	// It is 0 at first.
	if (const MarriageTypeData* type = m_types.Chosen()) m_typeId = type->typeId;
	m_times.Show({});
	MsgDealMgr::RequestMarriageTimeList(MarriageOp::kWeddingTimes, m_typeId);
}

// Another listed kind's may come late. Any other number may mean this one.
void MarriageSelectPage::setMarriageTimeList(int typeId, const std::vector<MarriageTypeTimeData>& times) {
	// With kinds 1, 2 and 3 listed and 2 chosen, hours for 3 are dropped, while those for 2 or for
	// an unlisted 9 are shown.
	for (int row = 0; const MarriageTypeData* type = m_types.At(row); ++row)
		if (type->typeId == typeId && typeId != m_typeId) return;
	std::vector<MarriageSelectTimeCell::Time> rows;
	// For who isn't the leader every hour is barred, so the rows are grey and none can be chosen.
	for (const MarriageTypeTimeData& time : times) rows.push_back({time, m_isLeader && time.state != kPast && time.state != kTaken});
	m_times.Show(std::move(rows));
}

void MarriageSelectPage::ChooseTime(int row) {
	// Barred hours never become the chosen one, so Reserve needn't check that again.
	if (const auto* time = m_times.At(row); time && time->mayBeChosen) m_times.Choose(row);
}

void MarriageSelectPage::Reserve() {
	const auto* time = m_times.Chosen();
	// An hour numbered below 1 counts as no choice.
	if (!time || time->hour.timeId < 1) return Tip(kTextChooseFirst);
	WaitFor(Msg::kMarriage);
	MsgDealMgr::RequestReserverMarrage(MarriageOp::kBook, m_typeId, time->hour.timeId);
}
