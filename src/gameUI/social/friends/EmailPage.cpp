/*
 * Lists the stored mails and shows one of them beside the list, or the form for writing in its
 * place. The rows keep ids and a few flags, and the mail itself is looked up in the store at each
 * use, because the store can change between two touches. ReLoadData takes over such a change: it
 * compares the rows, rebuilds the list if they differ and lets ReadViewed mark and show the chosen
 * mail. Taking and deleting don't touch the rows; they send a request, or change the store and ask
 * for the mails again.
 */
#include "gameUI/social/friends/EmailPage.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Popup.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "engine/platform/Clock.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/social/chat/Speech.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/social/Mail.h"
#include <algorithm>

using namespace engine;

namespace {

// Entries without a number count on from the one before, here 20801 to 20803, so a new entry in
// between would shift the texts after it.
enum {
	kTextKeepIt = 11614,
	kTextNothingToRead = 20800,
	kTextTakeFirst,
	kTextReallyDelete,
	kTextBagFull,
	kTextNoMails = 20806,
	kTextNothingToDelete = 26485,
	kTextBeforeSender = 26500,
	kTextAfterSender,
	kTextOtherSystem = 28235, // a second name under which the game writes
	kTextEnds = 28238
};
// The list and an attachment can share 111, as they hang on different parents: the root and a
// slot's button.
enum {
	kListPlaceTag = 1,
	kPaperTag = 55,
	kListTag = 111,
	kAttachmentTag = 111,
	kEndTag = 151,
	kNoMailsTag = 222
};
constexpr Size kRowSize{338, 95};
constexpr int kQuestionZ = 400;
constexpr char kSheet[] = "ccb_res/huodong_chongwuchouqu.plist";

// It stays with its mail, whatever the page shows by the time of the answer.
class MailQuestion : public Node {
public:
	using Answer = void (MailQuestion::*)();
	// The dialog takes the question as its child, so the question lives as long as the dialog that
	// calls it back. The mail is kept by id, not by pointer, since the lists may change before the
	// answer.
	static void Ask(int mailId, int text, Answer ok, Answer cancel) {
		auto* question = Create<MailQuestion>();
		question->m_mailId = mailId;
		if (Node* dialog = AskToo(Str(text), kQuestionZ, {question, ok}, {question, cancel})) dialog->addChild(question);
	}
	void Keep() { AskForMails(); }
	void Delete() {
		Social().DeleteMail(MyHero().id, m_mailId);
		AskForMails();
	}

private:
	int m_mailId = 0;
};

// Two tests choose among four pictures: whether from_id is 0 and whether an end time is set. The
// row's isNew plays no part.
const char* IconOf(const MailData& mail) {
	if (mail.from_id == 0) return mail.endTime > 0 ? "newxitong_roundButton.qelp" : "xitongyoujian_roundButton.qelp";
	return mail.endTime > 0 ? "xinyoujian_roundButton.qelp" : "yiduyoujian_roundButton.qelp";
}

std::string EndText(int64_t endTime) {
	const CalendarTime end = localTime(endTime);
	return endTime > 0 ? Str(kTextEnds, end.year, end.month, end.day, end.hour, end.minute, end.second) : "";
}

}

EmailPage* EmailPage::create() { return Create<EmailPage>(); }

// The sheet is added here and not in init, so that the destructor's removal has its counterpart
// even when init fails.
EmailPage::EmailPage() { frames().addSheet(kSheet, "ccb_res/huodong_chongwuchouqu.qelp"); }
EmailPage::~EmailPage() { frames().removeSheet(kSheet); }

bool EmailPage::init() {
	// The slots take 103 to 105, directly below kTakeAll at 106, so a fourth slot would collide
	// with it.
	static const Button<EmailPage> kReading[] = {
		{kDeleteRead, &EmailPage::DeleteRead},
		{kReply, &EmailPage::Reply},
		{kWrite, &EmailPage::Write},
		{kFirstSlot, kFirstSlot + kSlots - 1, &EmailPage::ShowAttachment},
		{kTakeAll, &EmailPage::TakeAll},
		{kWriteToo, &EmailPage::Write},
		{kDelete, &EmailPage::AskToDelete},
		{kTake, &EmailPage::Take},
	};
	// This menu needs its own table, because its numbers start at 100 again: 101 is kSend here,
	// but kReply above.
	static const Button<EmailPage> kWriting[] = {
		{kPickFriend, &EmailPage::ShowFrindsList},
		{kSend, &EmailPage::SendEmail},
	};
	SetButtons("touchRoundButtonMenu", kReading);
	SetButtons("touchFasongyoujianMenu", kWriting);
	if (!InitPage("ccb/shejiao_chakanyoujian.ccbi")) return false;
	m_list = Put(Root(), ObjScrollView::spriteWithSize({350, 470}), {Child<Node>(kListPlaceTag)->position(), Anchor::kTopLeft, 1, kListTag});
	m_list->setCallBack({this, &EmailPage::OnClickMailList});
	m_list->setDelayCreator({this, &EmailPage::FillRow});
	m_list->setStaySelEffect(true);
	m_list->setSelEffectFile("email_fromname_back_sel.qelp");
	FollowPriority(m_list);
	m_text = Put(MaileDetaiNode, ObjScrollView::spriteWithSize(m_contentLabel->size()), {m_contentLabel->position(), Anchor::kTopLeft, 1});
	FollowPriority(m_text);
	InitForm();
	ShowViewed();
	ShowPanels();
	return true;
}

// ---- The list

bool EmailPage::TakeMails() {
	// A mail that is in both stores is listed once, as a new one. After the swap the local vector
	// holds the former rows, so the comparison tells whether anything changed, including the
	// number of items left in a mail.
	const CSocial& social = Social();
	std::vector<Row> fresh, mails;
	for (const MailData& mail : social.m_nrMailData) fresh.push_back({mail.id, true, mail.HoldsSomething(), mail.item.size()});
	mails = fresh;
	for (const MailData& mail : social.m_drMailData)
		if (FindBy(&Row::id, mail.id, fresh) < 0) mails.push_back({mail.id, false, false, 0});
	mails.swap(m_mails);
	return mails != m_mails;
}

// The pointer leads into the store's list, so it must not be kept across a change of the store.
const MailData* EmailPage::MailOf(const Row& row) { return FindPtrBy(&MailData::id, row.id, row.isNew ? Social().m_nrMailData : Social().m_drMailData); }

const MailData* EmailPage::Viewed() const {
	const Row* row = m_chosen.In(m_mails);
	return row ? MailOf(*row) : nullptr;
}

bool EmailPage::IsViewedNew() const {
	const Row* row = m_chosen.In(m_mails);
	return row && row->isNew;
}

void EmailPage::ReLoadData() {
	// Equal rows leave the list alone, and with it the place to which it was scrolled. While a
	// letter is being written, the choice isn't moved either.
	if (TakeMails()) {
		ResetLazyRows(m_list, m_mails.size(), kRowSize);
		if (!m_isWriting) m_chosen.KeepOrFirst(m_mails);
		ReadViewed();
	}
	ShowPanels();
	AddLabel(Root(), m_mails.empty() ? Str(kTextNoMails) : "", {189, 306, Anchor::kCentre, 1, kNoMailsTag});
}

void EmailPage::FillRow(ObjScrollCell* cell, int row) {
	cell->SetDelay(false);
	// The mail can have gone since the rows were taken; its row then stays blank.
	const MailData* mail = MailOf(m_mails[size_t(row)]);
	if (!mail) return;
	// The content hangs below the cell's upper edge, so y is negative: the middle of a row 95 high
	// is at -47.5.
	const float middle = -kRowSize.height / 2;
	AddPanel(cell, "email_fromname_back.qelp", kRowSize, {0, 0, Anchor::kTopLeft});
	Sprite* frame = AddPicture(cell, "wupingkuang.qelp", {45, middle, Anchor::kCentre, 10});
	AddPicture(frame, IconOf(*mail), Middle(frame))->setScale(0.7f);
	AddLabel(cell, Str(kTextBeforeSender) + mail->from_name + Str(kTextAfterSender), {96, middle, Anchor::kLeft, 10}, {Style::kTextSize, Style::kText, kRowSize.width - 106});
}

void EmailPage::OnClickMailList(int row) {
	// ReadViewed depends on both steps before it: it reads the chosen mail, and it marks nothing
	// as read while m_isWriting is set.
	m_chosen.ChooseRow(m_mails, row);
	ShowEmailPage(false);
	ReadViewed();
}

void EmailPage::ShowPanels() {
	// The form counts as content, so it can be opened without a single mail.
	const bool isEmpty = m_mails.empty() && !m_isWriting;
	NoEmailNode->setVisible(isEmpty);
	ShowMailNode->setVisible(!isEmpty);
	SendEmaiNode->setVisible(m_isWriting);
	MaileDetaiNode->setVisible(!m_isWriting);
	// The end time hangs on the root and not on MaileDetaiNode, so hiding that node doesn't hide
	// it.
	if (Node* end = Root()->childByTag(kEndTag)) end->setVisible(!m_isWriting);
}

// ---- One mail

// A new mail that holds nothing has been read as soon as it is seen.
void EmailPage::ReadViewed() {
	const MailData* mail = Viewed();
	if (mail && mail->id != 0 && !m_isWriting && IsViewedNew() && !mail->HoldsSomething()) {
		MsgDealMgr::QueryMailSend(MailOp::kOpen, mail->id, 0);
		// The mail's pointer isn't used after this call, which changes the store. The rows are
		// taken anew for the same reason, and the choice, being an id, is then looked up for its
		// new row.
		KeepAsRead(mail->id);
		SocialMainLayer::UpdateUnreadMsgState();
		TakeMails();
		ResetLazyRows(m_list, m_mails.size(), kRowSize);
	}
	m_list->selCell(m_chosen.RowIn(m_mails), true);
	ShowViewed();
}

void EmailPage::ShowViewed() {
	// An empty mail stands in when none is chosen, so the same code also clears what the last mail
	// left behind.
	static const MailData kNone;
	const MailData& mail = Viewed() ? *Viewed() : kNone;
	// A read mail, or none, passes -1 instead of an amount, because 0 can be a real amount.
	const bool showsAmounts = Viewed() && IsViewedNew();
	ShowDigits(m_tbLabel, showsAmounts ? mail.yuanbao : -1);
	ShowDigits(m_moneyLabel, showsAmounts ? mail.money : -1);
	ShowDigits(m_btbLabel, showsAmounts ? mail.bdYuanbao : -1);
	ShowAttachments(mail);
	AddLabel(Root(), EndText(mail.endTime), {640, 250, Anchor::kCentre, 10, kEndTag}, {16})->setVisible(!m_isWriting);

	if (auto* paper = MaileDetaiNode->childByTag<NineSlice>(kPaperTag)) {
		const bool isOfficial = !mail.from_name.empty() && (mail.from_name == Str(kTextSystem) || mail.from_name == Str(kTextOtherSystem));
		paper->setPicture(isOfficial ? "wanmeikuang.qelp" : "cm_load_diban.qelp");
		paper->setAnchor(Anchor::kBottomLeft);
		paper->setContentSize({490, 386});
	}
	const CSocial& social = Social();
	m_contentLabel->setText(social.m_nrMailData.empty() && social.m_drMailData.empty() ? Str(kTextNothingToRead) : "");
	RichTextStyle style{m_text->GetSize().width - 10};
	style.priority = priority() - 2;
	style.lineGap = 5;
	ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
	const AysLabel* text = Put(cell, MakeWords(mail.message, style), {0, 0, Anchor::kBottomLeft});
	// The cell's height comes from the finished text, so the text has to be made before the cell
	// gets its size.
	cell->setSize({style.width, text->textRect().height + 10});
	m_text->ClearAll();
	m_text->addCell(cell);
}

// Items, then pets, then portrait frames, as far as there are slots.
void EmailPage::ShowAttachments(const MailData& mail) {
	for (size_t index = 0; index < size_t(kSlots); ++index) {
		Node* slot = m_roundButtonMenu->item(kFirstSlot + int(index));
		if (!slot) continue;
		const Spot spot{Middle(slot), Anchor::kCentre, 1, kAttachmentTag};
		// These wrap around to huge values while an earlier kind still covers the index, so the
		// branches must test in this order. With one item, one pet and one frame, slot 1 gives pet
		// 0, and slot 2 gives pet 1, which is past the end, and frame 0.
		const size_t pet = index - mail.item.size(), frame = pet - mail.pet.size();
		if (index < mail.item.size()) {
			Sprite* picture = AddPicture(slot, ItemPicture(mail.item[index].m_id), spot);
			// The amounts are a list of their own, which may be shorter than the items.
			if (index < mail.itemNum.size()) ShowDigits(picture, mail.itemNum[index], Digits::kPlain, {picture->size().width - 2, 12, Anchor::kRight});
		} else if (pet < mail.pet.size()) {
			PutNode(slot, PetDataMgr::GetInstance()->CreatePetHead(mail.pet[pet].id, 0.9f, false, false), spot);
		} else {
			AddPicture(slot, frame < mail.touXiang.size() ? Format("UI/touxiangkuang/%d.qelp", mail.touXiang[frame].id) : "", spot);
		}
	}
}

void EmailPage::ShowAttachment(int button) {
	const MailData* mail = Viewed();
	if (!mail) return;
	// The same count as in ShowAttachments: button 104 is index 1, which is pet 0 after a single
	// item. Portrait frames and empty slots open nothing.
	const size_t index = size_t(button - kFirstSlot), pet = index - mail->item.size();
	if (index < mail->item.size()) {
		ShowItemPopup(this, mail->item[index]);
	} else if (ComPetInfoDialog* popup = pet < mail->pet.size() ? ComPetInfoDialog::create() : nullptr) {
		popup->reLoadData(mail->pet[pet]);
		ShowPopup(this, popup, {320, 100});
	}
}

// ---- Taking and deleting

void EmailPage::Take() {
	const MailData* mail = Viewed();
	if (!mail || mail->id == 0) return;
	// Only items and pets need room; a mail with nothing but money can be taken with a full bag.
	if ((!mail->item.empty() || !mail->pet.empty()) && ItemStore().IsPackFull()) return Tip(kTextBagFull);
	MsgDealMgr::QueryMailSend(MailOp::kTakeAttachments, mail->id, 0);
}

void EmailPage::TakeAll() { CollectNextMail(); }

// OK keeps the mail here and cancel deletes it, the reverse of AskToDelete, where cancel does
// nothing.
void EmailPage::AskToKeep(int mailId) { MailQuestion::Ask(mailId, kTextKeepIt, &MailQuestion::Keep, &MailQuestion::Delete); }

void EmailPage::AskToDelete() {
	const MailData* mail = Viewed();
	if (!mail) return;
	// Attachments and coins block the deletion, so they must be taken first.
	if (mail->HasAttachments() || mail->money > 0) return Tip(kTextTakeFirst);
	if (!mail->from_name.empty()) MailQuestion::Ask(mail->id, kTextReallyDelete, &MailQuestion::Delete, nullptr);
}

// The device keeps texts alone, so nothing else is lost with them.
void EmailPage::DeleteRead() {
	if (Social().m_drMailData.empty()) return Tip(kTextNothingToDelete);
	Social().DeleteAll(MyHero().id);
	AskForMails();
}

void EmailPage::Reply() {
	const MailData* mail = Viewed();
	if (!mail || mail->from_name.empty()) return;
	// Only the receiver is set, so a text begun earlier stays in the form.
	ShowEmailPage(true);
	SetPostName(mail->from_name);
}
