/*
 * Shows a window with share buttons and hands each tap, with the moment that led to it, to one of
 * two Java calls. init keeps the moment for OnShare and shapes the window by it: a line about a
 * gift, or a lower title in its place.
 */
#include "boot/device/gameShareShowLayer.h"
#include "boot/device/CallJava.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"

using namespace engine;

enum {
	kClose = 100,
	kChatFriends = 101,
	kChatAll = 102,
	kMessengerFriends = 103,
	kMessengerAll = 104
};
enum {
	kTitle = 1, // labels
	kFirstCaption = 3,
	kSecondCaption = 4
};
static const int kTextGift = 27917;

gameShareShowLayer* gameShareShowLayer::create(int moment) { return Create<gameShareShowLayer>(moment); }

bool gameShareShowLayer::init(int moment) {
	static const Button<gameShareShowLayer> kButtons[] = {
		{kClose, &gameShareShowLayer::CloseWindow},
		{kChatFriends, kMessengerAll, &gameShareShowLayer::OnShare},
	};
	SetButtons("touchGuanBiMenu", kButtons);
	if (!InitWindow("ccb/tishiScreen_keshshare.ccbi", {-155})) return false;
	m_moment = moment;
	Label* title = Child<Label>(kTitle);
	title->setFontSize(20);
	for (int caption : {kFirstCaption, kSecondCaption}) Child<Label>(caption)->setFontSize(15);
	if (moment == kEquipment || moment == kPet) {
		title->setPosition(title->position() - Point{0, 30});
	} else {
		AysLabel* gift = AysLabel::create(Str(kTextGift), {360, 20, Style::kText, -132, false, 8});
		adaptPosToUIByOffset(gift, {310, 325});
		addChild(gift);
	}
	return true;
}

void gameShareShowLayer::OnShare(int button) {
	// Each app's two buttons become 1 for friends and 2 for all: tag 102 gives 102 - 101 + 1 = 2,
	// and 103 gives 103 - 103 + 1 = 1.
	if (button <= kChatAll)
		CallJava_TavloShare(button - kChatFriends + 1, m_moment);
	else
		CallJava_zephShare(button - kMessengerFriends + 1, m_moment);
}
