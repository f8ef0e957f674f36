/*
 * Tells the player about the queue for a server and lets him give up waiting. setData fills in the
 * title and text and may be called again, as the tagged text is replaced. A press, whatever the
 * button's tag, ends in LeaveQueue.
 */
#include "control/dialogs/NotifyLineUpDialog.h"
#include "boot/login/LoginMainLayer.h"
#include "control/text/AysLabel.h"
#include <climits>

using namespace engine;

constexpr int kTextTag = 100;

NotifyLineUpDialog* NotifyLineUpDialog::create() { return Create<NotifyLineUpDialog>(); }

bool NotifyLineUpDialog::init() {
	static const Button<NotifyLineUpDialog> kButtons[] = {{INT_MIN, INT_MAX, &NotifyLineUpDialog::LeaveQueue}};
	SetButtons("touchGaimingMenu", kButtons);
	return InitWindow("ccb/tishiScreen12.ccbi", {-140});
}

void NotifyLineUpDialog::setData(const std::string& title, const std::string& text) {
	m_Label[1]->setText(title);
	ReplaceText(this, text, {m_Label[2]->area().width}, calPosToUIByOffset({300, 300}), 3, kTextTag);
}

void NotifyLineUpDialog::LeaveQueue() {
	// Without a login screen there is nothing to return to, and the box just goes.
	if (LoginMainLayer* console = LoginMainLayer::Current()) console->ReturnToAccount();
	removeFromParent();
}
