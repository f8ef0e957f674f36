/*
 * Shows an apprentice's name, level and power, and a scrolled list that sets his level against the
 * level each task needs. All of it comes from the one record given to onReloadData, and a row's
 * take state decides its colour and whether it gets a picture or a button.
 */
#include "gameUI/social/master/ShiTuQingchuYulan.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/records/Friends.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kClose = 99, kFirstClaim = 100, kListTag = 111;
constexpr int kTextClaim = 26513;
constexpr int kClaimed = 0, kUnreached = 2; // take states
constexpr Size kRowSize{633, 75};
constexpr Color kReachedColor = Style::kDarkGreen;

}

ShiTuQingchuYulan* ShiTuQingchuYulan::create() { return Create<ShiTuQingchuYulan>(); }

bool ShiTuQingchuYulan::init() {
	static const Button<ShiTuQingchuYulan> kButtons[] = {{kClose, &ShiTuQingchuYulan::CloseWindow}};
	SetButtons("touchshituMenu", kButtons);
	return InitWindow("ccb/shitu_qcyl.ccbi", {-140, false});
}

void ShiTuQingchuYulan::onReloadData(const ShiTuQcyl& pupil) {
	m_name->setText(pupil.name);
	m_level->setText(std::to_string(pupil.herLevel));
	m_power->setText(std::to_string(pupil.herPwoer));
	// At 75 a row, the height of 375 shows five rows at once.
	ObjScrollView* list = Put(Root(), ObjScrollView::spriteWithSize({kRowSize.width, 375}), {168, 468, Anchor::kTopLeft, 1, kListTag});
	FollowPriority(list);
	// The three lists are read side by side, so the shortest one sets the number of rows.
	for (size_t i = 0; i < std::min({pupil.task.size(), pupil.stage.size(), pupil.altake.size()}); ++i) {
		// A row's content hangs down from its top left corner, so its middle is at -37.5.
		constexpr float kMiddle = -kRowSize.height / 2;
		const int state = pupil.altake[i];
		ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
		AddPanel(row, "cm_load_diban.qelp", kRowSize, {0, 0, Anchor::kTopLeft});
		AddLabel(row, pupil.task[i], {20, kMiddle, Anchor::kLeft});
		// States 0 and 1 both count as reached. This number ends at 400 and the needed one starts
		// at 405, so they read as one whatever their digits.
		AddLabel(row, std::to_string(pupil.herLevel), {400, kMiddle, Anchor::kRight}, {Style::kTextSize, state < kUnreached ? kReachedColor : Style::kRed});
		AddLabel(row, Format("/ %d", pupil.stage[i]), {405, kMiddle, Anchor::kLeft});
		if (state == kClaimed) {
			AddPicture(row, "mail_lingqufujian_artFont.qelp", {560, kMiddle});
		} else {
			MenuItem* claim = AddIdButton(row, "uis_btn_ysmall_sel.qelp", {560, kMiddle}, priority() - 2, {}, 0); // no request claims it
			claim->setTag(kFirstClaim + int(i));
			claim->setPicture(MenuItem::Disabled, "uis_btn_ysmall_nor.qelp");
			// Only state 1 leaves the button enabled here, as state 0 took the other branch.
			claim->setEnabled(state != kUnreached);
			AddCaption(claim, Str(kTextClaim));
		}
		list->addCell(row);
	}
}
