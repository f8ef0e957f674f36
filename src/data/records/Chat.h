#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// One line of a public channel.
struct ChatMsgNode final : __BaseStruct { // tolua_export
	int channel = 0;
	int sendId = 0;
	int value = 0; // sent with the line; nothing shows it
	int profession = 0;
	int sex = 0;
	int titleId = 0;
	int headFrame = 0, headPic = 0; // 0: by profession and sex
	std::string name;
	std::string text;
}; // tolua_export

// One loudspeaker line, heard on every server.
struct AllSerMsgInfo final : __BaseStruct {
	int sendId = 0;
	std::string name;
	int serverNum = 0; // 0 and less aren't shown
	std::string text;
	std::string showText; // as the banner shows it
	int colorKind = 0;
	int bannerStyle = 0;
};
