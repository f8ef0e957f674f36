/*
 * Shows the world's level with a text that explains it. setData does the work once init has loaded
 * the layout, and closes the window at once if the data says that there is nothing to show.
 */
#include "control/dialogs/NotifyWorldLevelDialog.h"
#include "control/text/AysLabel.h"
#include "data/records/Activity.h"
#include "shell/Format.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

namespace {

constexpr int kClose = 100;
constexpr int kTextTag = 21;
constexpr Color kLevelColor{0, 216, 255};

}

NotifyWorldLevelDialog* NotifyWorldLevelDialog::create() { return Create<NotifyWorldLevelDialog>(); }

bool NotifyWorldLevelDialog::init() {
	static const Button<NotifyWorldLevelDialog> kButtons[] = {{kClose, &NotifyWorldLevelDialog::close}};
	SetButtons("touchGaimingMenu", kButtons);
	return InitWindow("ccb/tishiScreen_worldLevel.ccbi", {-133});
}

void NotifyWorldLevelDialog::setData(const WorldLevelData& data) {
	if (!data.isShown) return close();
	m_Label2->setColor(kLevelColor);
	ObjectHelper::textAddShadow(m_Label2, Format("%d", data.level), 1, 200, true);
	// m_Label1 serves as a place mark: the new text takes its position and the label itself is
	// then emptied. It keeps its position, so a later call finds the same place.
	ReplaceText(this, data.text, {350, Style::kTextSize, Style::kText, 0}, calPosToUIByOffset(m_Label1->position()), 0, kTextTag);
	m_Label1->setText("");
}
