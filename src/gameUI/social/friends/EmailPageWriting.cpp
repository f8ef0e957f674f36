/*
 * Builds a letter in m_outgoing, which the edit boxes, the friends' popup and AddAffixItem fill
 * bit by bit. SendEmail checks the items against the bag, keeps a copy in m_sent, sends the letter
 * and books its items as taken. Until SendAnswered comes, no second letter goes out, because the
 * answer couldn't be matched to one of two. A refusal undoes the booking and may bring the words
 * back.
 */
#include "control/kit/Items.h"
#include "control/lists/ObjScrollView.h"
#include "data/stores/CEquip.h"
#include "data/stores/CSocial.h"
#include "gameUI/hero/bag/ItemRules.h"
#include "gameUI/social/chat/PaperInput.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/FriendCell.h"
#include "net/social/Mail.h"
#include <algorithm>
#include <tuple>

using namespace engine;

namespace {

enum {
	kTextWriteSomething = 20804,
	kTextNoFreeSlot,
	kTextNoFriends = 20807,
	kTextAttachAgain = 28303,
	kTextReceiver = 26503
};
enum {
	kAttachmentTag = 100,
	kNameBoxTag = 123,
	kTextBoxTag,
	kFriendsTag = 333
};
constexpr int kMostTyped = 150, kMostSent = 100; // characters

// Two pieces with one id can differ in what was made of them.
bool LooksLike(const PItem& one, const PItem& other) {
	// The tuples hold references, so nothing is copied; two pieces match only if all six values
	// do.
	const auto look = [](const PItem& item) { return std::tie(item.m_qhLevel, item.m_attack, item.m_fangyu, item.m_addQiXue, item._addCuiLianAttrNum, item._addXiLianAttrNum); };
	return look(one) == look(other);
}

}

void EmailPage::InitForm() {
	m_Label2->setText("");
	m_Label3->setText("");
	m_nameBox = AddPaperInput(SendEmaiNode, this, {kTextReceiver, 50, false, {260, 30}}, {m_scaleSprite2->position() + Point{10, 2}, Anchor::kBottomLeft, 3, kNameBoxTag});
	m_textBox = AddPaperInput(SendEmaiNode, this, {0, kMostTyped, false, {453, 264}}, {m_scaleSprite1->position() + Point{10, 10}, Anchor::kBottomLeft, 3, kTextBoxTag}, true);
	FollowPriority(m_nameBox, 2);
	FollowPriority(m_textBox, 2);
}

void EmailPage::ShowEmailPage(bool isWriting) {
	m_isWriting = isWriting;
	// The friends' popup closes in both directions, while the letter begun so far is kept.
	Root()->removeChildByTag(kFriendsTag);
	ShowPanels();
}

// A reply that was given up leaves its receiver, but he can be changed.
void EmailPage::Write() {
	m_nameBox->setEnabled(true);
	ShowEmailPage(true);
}

// ---- Typing

void EmailPage::SetPostName(const std::string& name) {
	// In a letter to be sent, from_name holds the receiver, though in a received one it is the
	// sender. It is set along with the box because SendEmail works from m_outgoing.
	m_outgoing.from_name = name;
	m_nameBox->setText(name);
	m_nameBox->setEnabled(false); // until it is sent
}

void EmailPage::textChanged(EditBox* box, const std::string& text) {
	if (box == m_textBox) m_Label2->setText(text);
}

// Typing only updates the label; the letter changes when the box returns. Of 120 characters typed,
// at most 100 are then kept, and the label shows the filtered text.
void EmailPage::editReturned(EditBox* box) {
	if (box == m_textBox)
		m_Label2->setText(m_outgoing.message = Filtered(box->text(), kMostSent));
	else
		m_outgoing.from_name = Filtered(box->text());
}

// ---- Choosing a friend

void EmailPage::ShowFrindsList() {
	const std::vector<FriendsData>& friends = Social().m_friendData;
	if (friends.empty()) return Tip(kTextNoFriends);
	Node* popup = AddPanel(Root(), "cm_pop_layer_back.qelp", {312, 456}, {496, 489, Anchor::kTopLeft, 10, kFriendsTag});
	auto* list = Put(popup, ObjScrollView::spriteWithSize({290, 433}), {11, 442, Anchor::kTopLeft});
	list->setCallBack({this, &EmailPage::OnSelFriend});
	FollowPriority(list, 3);
	FriendCellLook look{"email_fromname_back.qelp", {290, 95}};
	look.showsIntimacy = look.showsTitle = true;
	// The names are copied in the order of the cells, so a row still finds its name if the store's
	// list changes while the popup is open.
	m_offeredNames.clear();
	for (const FriendsData& player : friends) {
		list->addCell(CreateFriendCell(player, look));
		m_offeredNames.push_back(player.name);
	}
}

void EmailPage::OnSelFriend(int row) {
	SetPostName(m_offeredNames[size_t(row)]);
	Root()->removeChildByTag(kFriendsTag);
	touches().noteChange();
}

bool EmailPage::touchBegan(const Touch& touch) {
	if (Node* popup = Root()->childByTag(kFriendsTag); popup && !popup->windowBox().contains(touch.location)) popup->removeFromParent();
	return true;
}

// ---- Sending

void EmailPage::AddAffixItem(const PItem& item, int slot, int count) {
	if (m_outgoing.item.size() == size_t(kSlots)) return Tip(kTextNoFreeSlot);
	PItem& attached = m_outgoing.item.emplace_back(item);
	// The copy keeps its place in the bag and the attached count, by which HasAttachments checks
	// it and SendEmail books it.
	attached.m_pos = slot;
	attached.m_num = count;
	ShowOutgoing();
}

void EmailPage::ShowOutgoing() {
	for (size_t slot = 0; slot < size_t(kSlots); ++slot)
		if (Node* button = m_fasongyoujianMenu->item(kFirstSlot + int(slot)))
			AddPicture(button, slot < m_outgoing.item.size() ? ItemPicture(m_outgoing.item[slot].m_id) : "", {Middle(button), Anchor::kCentre, 1, kAttachmentTag});
}

bool EmailPage::HasAttachments() {
	std::vector<PItem>& attached = m_outgoing.item;
	const auto first = std::remove_if(attached.begin(), attached.end(), [](const PItem& item) {
		const SeenItem seen{item.m_pos, item.m_id};
		// The order matters: InBag is dereferenced only after MayTake has agreed. An item is
		// dropped whole and not reduced: 5 attached with 3 left in the bag removes the entry.
		return !seen.MayTake(item.m_num) || !LooksLike(*seen.InBag(), item) || seen.InBag()->m_num < item.m_num;
	});
	const bool hasAll = first == attached.end();
	attached.erase(first, attached.end());
	return hasAll;
}

void EmailPage::SendEmail() {
	if (m_outgoing.message.empty()) return Tip(kTextWriteSomething);
	if (m_answer.IsDue()) return;
	if (!HasAttachments()) {
		ShowOutgoing();
		return Tip(kTextAttachAgain);
	}
	// The copy has to be made before the call, which empties the message once the letter goes out.
	// A message that is still there therefore means that nothing was sent, and the form stays as
	// it is.
	m_sent = m_outgoing;
	MsgDealMgr::QueryMailSend(m_outgoing);
	if (!m_outgoing.message.empty()) return; // it didn't go out
	m_answer.Await();
	// Booking comes before the clearing, since it reads the same list.
	for (const PItem& item : m_outgoing.item) SeenItem::At(item.m_pos).Take(item.m_num);
	m_outgoing.item.clear();
	ShowOutgoing();
	m_nameBox->setEnabled(true);
	m_nameBox->setText("");
	m_textBox->setText("");
	m_Label2->setText("");
}

void EmailPage::SendAnswered(bool isRefused) {
	m_answer.Came();
	if (isRefused) TakeBack();
}

// Only the words: should it have gone out all the same, nobody sends its items twice.
void EmailPage::TakeBack() {
	// The booking is undone before the test below, so the items are released even if a new letter
	// keeps the old words out. A name, a text or an item is enough to count as a new letter.
	for (const PItem& item : m_sent.item) ItemStore().taken.Answered(item.m_pos, item.m_num);
	if (!m_nameBox->text().empty() || !m_textBox->text().empty() || !m_outgoing.item.empty()) return;
	m_nameBox->setText(m_outgoing.from_name = m_sent.from_name);
	m_textBox->setText(m_outgoing.message = m_sent.message);
	m_Label2->setText(m_sent.message);
}
