/*
 * Fills one row of a social list from a player's record, with the look deciding which extras
 * appear. The service gets a fixed picture and its name alone; a player gets a portrait and two or
 * three lines of text. Positions are measured from the middle of the row, and texts on one line
 * are chained by their widths.
 */
#include "gameUI/social/friends/FriendCell.h"
#include "control/kit/Level.h"
#include "control/kit/Marks.h"
#include "control/kit/PlayerRow.h"
#include "data/Texts.h"
#include "data/records/Friends.h"
#include "data/tables/DataConsts.h"

using namespace engine;

namespace {

enum {
	kTextOnline = 26479,
	kTextOffline,
	kTextIntimacy = 28399
};
constexpr float kTextX = 96;
constexpr int kZ = 10; // over the mark of the chosen row

}

void FillFriendCell(ObjScrollCell* cell, const FriendsData& player, const FriendCellLook& look) {
	const float middle = -look.size.height / 2;
	// Returns where the next text on the line can start: one that begins at 96 and is 60 wide
	// gives 161, with 5 as the gap.
	const auto write = [&](const std::string& text, float x, float y, Color color = Style::kText) {
		return x + AddLabel(cell, text, {x, middle + y, Anchor::kLeft, kZ}, {Style::kTextSize, color})->size().width + 5;
	};
	cell->setSize(look.size);
	AddPanel(cell, look.paper, look.size, {0, 0, Anchor::kTopLeft});
	const Spot head{45, middle, Anchor::kCentre, kZ};
	if (player.IsService()) {
		Sprite* frame = AddPicture(cell, "wupingkuang.qelp", head);
		AddPicture(frame, "headimg_system.qelp", Middle(frame));
		write(player.name, kTextX, 0);
	} else {
		AddPortrait(cell, player.prof, player.sex, head);
		// With intimacy there are three lines, at 27, 0 and -27 from the middle; without it two,
		// at 18 and -18.
		const float step = look.showsIntimacy ? 27 : 18;
		const float nameEnd = write(player.name, kTextX, step);
		if (look.showsOnline && player.mapId > 0) write(Str(kTextOnline), nameEnd, step, Style::kLink);
		if (look.showsOnline && player.mapId <= 0) write(Str(kTextOffline), nameEnd, step, Style::kRed);
		if (look.showsIntimacy && player.QingMiDu >= 0) write(Str(kTextIntimacy, player.QingMiDu), kTextX, 0);
		const float levelEnd = write(LevelText(player.level), kTextX, -step);
		write("【" + DataConsts::GetInstance()->GetProfNameBy5BaseIndex(player.prof) + "】", levelEnd, -step);
		if (look.showsTitle) AddPicture(cell, Format("friend_chenghao_%d.qelp", player.GetQinMiChengHao()), {260, middle + step, Anchor::kCentre, kZ});
	}
	// The unread mark applies to both kinds of row.
	ShowDot(cell, look.showsUnread && player.msgUread, {75, middle + 30, Anchor::kCentre, kZ, kMarkTag});
}

ObjScrollCell* CreateFriendCell(const FriendsData& player, const FriendCellLook& look) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
	FillFriendCell(cell, player, look);
	return cell;
}
