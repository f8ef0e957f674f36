#pragma once
#include "data/records/Friends.h"
#include "data/records/Mail.h"
#include "data/records/Marriage.h"
#include <vector>

// Mails, friends, recent contacts, couple, master and apprentices, blacklist.
class CSocial { // tolua_export
public:
	std::vector<MailData> m_nrMailData; // new
	std::vector<MailData> m_drMailData; // read: kept on the device
	std::vector<FriendsData> m_tmpChatFriend; // recent contacts
	std::vector<FriendsData> m_friendData;
	std::vector<FriendsData> m_coupleData;
	std::vector<FriendsData> m_blackList;
	FriendsData master; // id 0: no relation
	std::vector<FriendsData> m_TeachAndStuData; // master and apprentices
	CoupleData couple;
	bool isMarriageRunning = false; // a wedding parade

	int FindFriend(int id, const std::vector<FriendsData>& list) const; // tolua_export
	void SortFriendList(std::vector<FriendsData>& list) const; // tolua_export
	void UpdateFriendList(int id, const FriendsData& entry); // tolua_export
	void PutFriend(int id, FriendsData entry); // the same for one of many: sort both lists afterwards
	void AddPcChatMsg(int a, int b, const PcChatMsg& msg); // tolua_export
	void UpdateTmpChatList(int partnerId, const PcChatMsg& msg); // tolua_export
	// 1 of a friend, 2 of a recent contact
	int IsUnReadMsg() const; // tolua_export
	int IsShituAward() const; // tolua_export

	void SaveMail(int unused, int key, int id, const MailData& mail); // tolua_export
	void ReadMail(int key); // tolua_export
	void ReadMailOnce(int key); // nothing while m_drMailData is up to date
	void DeleteMail(int key, int id); // tolua_export
	void DeleteAll(int key); // tolua_export

	std::vector<MailData>& Getm_nrMailData() { return m_nrMailData; } // tolua_export
	std::vector<MailData>& GetNewMailData() { return m_nrMailData; } // tolua_export
	std::vector<MailData>& Getm_drMailData() { return m_drMailData; } // tolua_export
	std::vector<MailData>& GetOldMailData() { return m_drMailData; } // tolua_export
	std::vector<FriendsData>& Getm_tmpChatFriend() { return m_tmpChatFriend; } // tolua_export
	std::vector<FriendsData>& GetTmpChatList() { return m_tmpChatFriend; } // tolua_export
	std::vector<FriendsData>& Getm_friendData() { return m_friendData; } // tolua_export
	std::vector<FriendsData>& GetFriendData() { return m_friendData; } // tolua_export
	std::vector<FriendsData>& Getm_coupleData() { return m_coupleData; } // tolua_export
	std::vector<FriendsData>& GetCoupleList() { return m_coupleData; } // tolua_export
	std::vector<FriendsData>& Getm_blackList() { return m_blackList; } // tolua_export
	std::vector<FriendsData>& GetBlackList() { return m_blackList; } // tolua_export
	FriendsData GetMasterInfo() const { return master; } // tolua_export
	std::vector<FriendsData>& Getm_TeachAndStuData() { return m_TeachAndStuData; } // tolua_export
	std::vector<FriendsData>& GetPupilList() { return m_TeachAndStuData; } // tolua_export
	CoupleData GetCoupleInfo() const { return couple; } // tolua_export

private:
	int m_drMailKey = -1; // whose read mails m_drMailData holds, with those that are saved meanwhile; -1 after a deletion
}; // tolua_export

CSocial& Social();
CoupleData& Couple();
