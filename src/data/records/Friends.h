#pragma once
#include "data/records/BaseStruct.h"
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// One line of a private chat.
struct PcChatMsg final : __BaseStruct { // tolua_export
	int sendId = 0, sendTeamId = 0, sendFactionId = 0;
	int revId = 0;
	int sendProf = 0, sendSex = 0, sendLv = 0, sendVip = 0;
	std::string sendName;
	int64_t time = 0; // seconds since 1970
	std::string msg;

	int GetsendId() const { return sendId; } // tolua_export
	int GetsendTeamId() const { return sendTeamId; } // tolua_export
	int GetsendFactionId() const { return sendFactionId; } // tolua_export
	int GetrevId() const { return revId; } // tolua_export
	int GetsendProf() const { return sendProf; } // tolua_export
	int GetsendSex() const { return sendSex; } // tolua_export
	int GetsendLv() const { return sendLv; } // tolua_export
	int GetsendVip() const { return sendVip; } // tolua_export
	const std::string& GetsendName() const { return sendName; } // tolua_export
	int64_t Gettime() const { return time; } // tolua_export
	const std::string& Getmsg() const { return msg; } // tolua_export
}; // tolua_export

// A friend, a recent contact, a couple, one of the blacklist, a master or an apprentice.
struct FriendsData final : __BaseStruct { // tolua_export
	int id = 0;
	std::string name;
	int sex = 0;
	int level = 0;
	int fightPower = 0;
	int prof = 1;
	std::string profession;
	int optVal = 0; // master and apprentice: the stage
	int mapId = 0; // 0 while offline
	int teamId = 0;
	int factionId = 0;
	int roleType = -1; // 0 friend or master, 1 apprentice, -1 a stranger
	int pupilNum = 0;
	int MaxExp = 1, CurExp = 0; // progress of the stage
	int QingMiDu = 0; // intimacy
	int channelCode = 0; // of his edition, and his account there; no reply tells them yet
	std::string account;
	bool msgUread = false; // an unread line; master and apprentice: an award waits
	std::shared_ptr<std::vector<PcChatMsg>> msgList; // what was said; copies share it, so that a friend's contact has it too
	std::vector<int> isShow = std::vector<int>(5); // by task kind: 1 an award waits

	void AddLine(const PcChatMsg& line);
	bool IsService() const { return id == 0; } // the game's own, first in its lists
	int GetQinMiChengHao() const; // tolua_export
	int Getid() const { return id; } // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	int Getsex() const { return sex; } // tolua_export
	int Getlevel() const { return level; } // tolua_export
	int GetfightPower() const { return fightPower; } // tolua_export
	int Getprof() const { return prof; } // tolua_export
	const std::string& Getprofession() const { return profession; } // tolua_export
	int GetoptVal() const { return optVal; } // tolua_export
	int GetmapId() const { return mapId; } // tolua_export
	int GetteamId() const { return teamId; } // tolua_export
	int GetfactionId() const { return factionId; } // tolua_export
	int GetroleType() const { return roleType; } // tolua_export
	int GetpupilNum() const { return pupilNum; } // tolua_export
	int GetMaxExp() const { return MaxExp; } // tolua_export
	int GetCurExp() const { return CurExp; } // tolua_export
	int GetQingMiDu() const { return QingMiDu; } // tolua_export
	bool GetmsgUread() const { return msgUread; } // tolua_export
	const std::vector<PcChatMsg>& GetmsgList() const; // tolua_export
	const std::vector<int>& GetisShow() const { return isShow; } // tolua_export
	void Setname(const std::string& value) { name = value; } // tolua_export
	void Setprofession(const std::string& value) { profession = value; } // tolua_export
}; // tolua_export

// A task that apprentices do together.
struct ShiTuQcyl final : __BaseStruct { // tolua_export
	ShiTuQcyl() = default; // tolua_export

	std::string name;
	int herLevel = 0;
	int herPwoer = 0;
	std::vector<std::string> task;
	std::vector<int> stage;
	std::vector<int> altake; // take state of each task

	const std::string& Getname() const { return name; } // tolua_export
	int GetherLevel() const { return herLevel; } // tolua_export
	int GetherPwoer() const { return herPwoer; } // tolua_export
	const std::vector<std::string>& Gettask() const { return task; } // tolua_export
	const std::vector<int>& Getstage() const { return stage; } // tolua_export
	const std::vector<int>& Getaltake() const { return altake; } // tolua_export
}; // tolua_export

// Half of a gift pack: awards, and a title in some.
struct GiftSet {
	int titleKind = 0; // 60008, 0 without a title
	int titleId = 0;
	std::vector<int> ids, counts;
};

// The pack that can be bought for a friend.
struct SendGiftData {
	int price = 0;
	GiftSet first, second;
};
