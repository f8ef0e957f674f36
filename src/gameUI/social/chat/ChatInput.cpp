/*
 * Holds the edit box and the voice button, and opens the pickers whose choices become tags in the
 * text. The box and button stand in the layout, while the menu and pickers are children of this
 * node. OfferInserts leads to Toggle, which opens one picker and ties it to the method that
 * appends its tag; an item goes through a popup first.
 */
#include "gameUI/social/chat/ChatInput.h"
#include "control/dialogs/ListOptionDialog.h"
#include "control/kit/Items.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "engine/Director.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/social/chat/BagPicker.h"
#include "gameUI/social/chat/ChatEmotionLayer.h"
#include "gameUI/social/chat/ChatEmotionPackageLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "gameUI/social/chat/PaperInput.h"

using namespace engine;

namespace {

constexpr int kMenuTag = 400, kMenuZ = 20, kPickerZ = 10;
constexpr int kBoxAhead = 3, kPickerAhead = 4, kMenuAhead = 7;
constexpr Size kMenuEntry{140, 80};

// The rows follow the Insert enum, as does kPicked in Toggle: one number serves as menu entry,
// picker and handler.
const struct {
	int text;
	int tag;
	Point at; // from the middle of the screen's lower edge
	Picker* (*make)();
} kPickers[ChatInput::kInserts] = {
	{26602, 111, {0, 250}, []() -> Picker* { return Create<BagPicker>(); }},
	{26603, 123, {-200, 110}, []() -> Picker* { return ChatEmotionLayer::spriteWithNULL(); }},
	{28275, 124, {-200, 130}, []() -> Picker* { return ChatEmotionPackageLayer::spriteWithNULL(); }},
};

}

bool ChatInput::init(Node* layout, const Look& look, const Callback<Node*>& voiceHeld) {
	if (!Node::init()) return false;
	m_box = AddPaperInput(layout, this, look.box, look.boxSpot);
	m_voice = ChatVoice::AddButton(layout, look.voicePicture, look.voiceSpot, voiceHeld);
	// Only the pointer is kept, so the text behind linkEnd must outlive this node.
	m_linkEnd = look.linkEnd;
	m_inserts = look.inserts;
	return true;
}

// A smaller number comes first. At -130 the box gets -133, a picker -134 and the menu -137, so
// what lies on top is touched first.
void ChatInput::setPriority(int priority) {
	Node::setPriority(priority);
	m_box->setPriority(priority - kBoxAhead);
	m_voice->setPriority(priority - kBoxAhead);
	for (Node* child : children()) child->setPriority(priority - (child->tag() == kMenuTag ? kMenuAhead : kPickerAhead));
}

void ChatInput::Offer(bool isOffered) {
	m_box->setVisible(isOffered);
	m_voice->setVisible(isOffered && ChatVoice::IsOffered());
	// This closes the menu and pickers only; the box and button belong to the layout and are
	// hidden one by one above.
	if (!isOffered) removeAllChildren();
}

void ChatInput::EndPress() { m_voice->stopLongTouch(); }

// ---- The text

std::string ChatInput::Line() const { return ChatPage::ProcessInputMsg(m_box->text()); }
bool ChatInput::IsBegun() const { return m_box->isOpen() || !m_box->text().empty(); }
void ChatInput::Clear() { m_box->setText(""); }
void ChatInput::Append(const std::string& text) { m_box->setText(m_box->text() + text); }
void ChatInput::editReturned(EditBox* box) { box->setText(Filtered(box->text())); }

// ---- Inserts

void ChatInput::OfferInserts(Point topLeft) {
	if (childByTag(kMenuTag)) return;
	std::vector<std::string> names;
	for (int insert = 0; insert < m_inserts; ++insert) names.push_back(Str(kPickers[insert].text));
	ListOptionDialog* menu = ListOptionDialog::spriteWithData(names, 1, Style::kTitleSize, kMenuEntry);
	menu->setCallBack({this, &ChatInput::Toggle});
	menu->setPriority(priority() - kMenuAhead);
	menu->setPosition(toNode(topLeft));
	addChild(menu, kMenuZ, kMenuTag);
}

void ChatInput::Toggle(int insert) {
	static constexpr void (ChatInput::*kPicked[kInserts])(int) = {&ChatInput::ShowItem, &ChatInput::InsertEmoticon, &ChatInput::InsertSticker};
	if (insert < 0 || insert >= m_inserts) return;
	const auto& row = kPickers[insert];
	// Asked before the removal below, which would make the answer false each time; choosing an
	// open picker again just closes it.
	const bool wasOpen = childByTag(row.tag);
	for (const auto& any : kPickers) removeChildByTag(any.tag); // they stand in one place
	if (wasOpen) return;
	Picker* picker = Put(this, row.make(), {row.at + Point{director().windowSize().width / 2, 0}, Anchor::kBottomLeft, kPickerZ, row.tag});
	picker->setCallBack({this, kPicked[insert]});
	picker->setPriority(priority() - kPickerAhead);
}

void ChatInput::ShowItem(int slot) {
	const std::vector<PItem>& bag = MyBag();
	// BagPicker looks at the bag only at intervals, so a tapped slot may be gone by now.
	if (slot >= int(bag.size())) return;
	const PItem& item = bag[size_t(slot)];
	ItemInfoDialog* popup = ShowItemPopup(this, item, {243, 80});
	if (!popup) return;
	// The link is made now and waits in m_link until the popup's button calls InsertItem.
	m_link = Format("[I%d]【%s】%s", slot, ItemName(item.m_id), m_linkEnd);
	popup->reLoadData(item, slot, ItemInfoDialog::kChat, -1, -1);
	popup->setPutInCallBack({this, &ChatInput::InsertItem});
}

// The bag closes after one item, while the emoticon and sticker pickers stay open for more.
void ChatInput::InsertItem() {
	Append(m_link);
	removeChildByTag(kPickers[kItem].tag);
}

void ChatInput::InsertEmoticon(int number) { Append(Format("[E%d]", number)); }

void ChatInput::InsertSticker(int index) {
	if (const std::optional<int> number = ChatEmotionPackageLayer::StickerAt(index)) Append(Format("[F%d]", *number));
}
