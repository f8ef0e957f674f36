#pragma once
#include "control/lists/ObjScrollCell.h"

struct FriendsData;

struct FriendCellLook {
	const char* paper;
	engine::Size size;
	bool showsOnline = false, showsUnread = false, showsIntimacy = false, showsTitle = false;
};

// A player's row in the social lists: head, name, level and profession.
void FillFriendCell(ObjScrollCell* cell, const FriendsData& player, const FriendCellLook& look);
ObjScrollCell* CreateFriendCell(const FriendsData& player, const FriendCellLook& look);
