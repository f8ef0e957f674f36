/*
 * Shows the three slots of the month card's gift box and offers what can be done with it. The
 * state of the gifts comes from MyVip(), the contents from the welfare store. init hides buttons
 * by what is waiting, while the title and the slots stay unfilled until setVipInfo is called.
 * Claiming is left to the callbacks that the owner has set; the other button closes the dialog and
 * sends a VIP query itself.
 */
#include "control/dialogs/VipBoxDetailDialog.h"
#include "control/kit/Place.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "net/shop/Vip.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kClaim = 101,
	kFirstItem = 104,
	kLastItem = 106,
	kShowVip = 108
};
enum {
	kTextBox1 = 27802,
	kTextBox2 = 27803,
	kTextBox3 = 27750
};
constexpr int kNameTag = 200; // and up
constexpr int kIconTag = 10, kCountTag = 11;
constexpr Point kItemInfoPlace{243, 15};
constexpr int kItemInfoPriority = -150, kItemInfoZ = 200;

// What waits in the box, as the VipOp that takes it; else 0.
int Waiting() {
	const VIPDataInfo& vip = MyVip();
	// When both flags are 1 this gift comes first, and the daily one is reported once this flag
	// has changed.
	if (vip.mcGiftState == 1) return VipOp::kTakeGift;
	return vip.mcGiftMonState == 1 ? VipOp::kTakeDailyGift : 0;
}

}

// Without a card the flags are those of the last one.
int VipBoxDetailDialog::WaitingGift() { return MyVip().IsMc() ? Waiting() : 0; }

VipBoxDetailDialog* VipBoxDetailDialog::create() { return Create<VipBoxDetailDialog>(); }

bool VipBoxDetailDialog::init() {
	static const Button<VipBoxDetailDialog> kButtons[] = {
		{kClose, &VipBoxDetailDialog::Close},
		{kClaim, &VipBoxDetailDialog::OnClaim},
		{kFirstItem, kLastItem, &VipBoxDetailDialog::OnItem},
		{kShowVip, &VipBoxDetailDialog::OnShowVip},
	};
	SetButtons("touchGaimingMenu", kButtons);
	if (!InitWindow("ccb/tishiScreen11.ccbi")) return false;
	const int waiting = WaitingGift();
	// The claim button goes only for this gift. A daily gift leaves both buttons, and with nothing
	// waiting just the one to the VIP page goes.
	if (waiting == VipOp::kTakeGift) HideButton(kClaim, m_fontLabel1);
	if (!waiting) HideButton(kShowVip, m_fontLabel2);
	return true;
}

void VipBoxDetailDialog::HideButton(int button, Label* caption) {
	Item(button)->setVisible(false);
	caption->setVisible(false);
}

void VipBoxDetailDialog::setVipInfo(int kind) {
	static const int kTitles[] = {kTextBox1, kTextBox2, kTextBox3};
	// Another kind leaves the title as it was.
	if (kind >= 1 && kind <= 3) m_tishiLabel->setText(Str(kTitles[kind - 1]));

	const MCAwardInfo& box = Welfare().monthCard;
	for (size_t i = 0; i <= kLastItem - kFirstItem; ++i) {
		MenuItem* slot = Item(kFirstItem + int(i));
		// Slots beyond the end of the list have no item, and their name is cleared below.
		const CItem* item = i < box.AwardId.size() ? ItemMgr::GetInstance()->getItem(box.AwardId[i]) : nullptr;
		Sprite* icon = item ? Sprite::create(ItemMgr::PictureFile(item->m_pic)) : nullptr;
		if (icon) icon->setPosition(slot->size().width / 2, slot->size().height / 2);
		ReplaceChild(slot, icon, 0, kIconTag);
		Child<Label>(kNameTag + int(i))->setText(item ? item->m_name : "");
		// Taken away first, so that a second call doesn't put one count on top of another.
		slot->removeChildByTag(kCountTag);
		if (i < box.AwardNum.size()) {
			// Right of the slot's own area: x is 78 for a slot 60 wide.
			const Point place{1.3f * slot->size().width, 0.25f * slot->size().height};
			AddLabel(slot, std::to_string(box.AwardNum[i]), {place, Anchor::kCentre, 2, kCountTag});
		}
	}
}

// ---- Buttons

void VipBoxDetailDialog::setScriptCallback(Node* dialog, const ScriptHandler& handler) {
	if (dynamic_cast<VipBoxDetailDialog*>(dialog)) m_scriptClaimed = handler;
}

void VipBoxDetailDialog::OnClaim() {
	// Both callbacks run before the dialog is removed, as the script is handed the dialog itself.
	m_claimed();
	executeTapScript();
	Close();
}

void VipBoxDetailDialog::OnItem(int button) { checkItemInfo(button - kFirstItem); }

void VipBoxDetailDialog::checkItemInfo(int slot) {
	const std::vector<int>& items = Welfare().monthCard.AwardId;
	// The info is shown in this dialog's parent, so without one there is nowhere to put it.
	if (slot < 0 || slot >= int(items.size()) || !parent()) return;
	PItem item;
	ItemMgr::GetInstance()->ShowItemInfoLayer(items[size_t(slot)], item, kItemInfoPlace, parent(), kItemInfoPriority, kItemInfoZ);
}

void VipBoxDetailDialog::OnShowVip() {
	Close();
	// Reads only the VIP store, so it doesn't depend on the dialog that was just removed.
	if (const int operation = Waiting()) MsgDealMgr::QueryVipInfo(operation);
}
