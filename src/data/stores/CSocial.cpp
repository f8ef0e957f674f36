/*
 * Keeps friends and recent contacts in step with each other, and a list of read mails in step with
 * the device. A chat line reaches a friend through AddPcChatMsg and the contacts through
 * UpdateTmpChatList. The latter copies a friend's entry as it stands, so the friend has to be
 * updated first if the copy is to show the new unread mark. Mails live in the device's settings;
 * m_drMailData is only a view of those under one key.
 */
#include "data/stores/CSocial.h"
#include "boot/update/qov_Download.h"
#include "data/Fields.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Settings.h"
#include "shell/UserConfig.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>

CSocial& Social() { return DataMgr::GetInstance()->GetSocial(); }
CoupleData& Couple() { return Social().couple; }

// ---- Friends and contacts. The one with id 0 is the game's service; the regional editions have none.

static bool HasService() { return !qov_Download::IsTaiWanSdk() && !qov_Download::IsKoreaSdk(); }

int CSocial::FindFriend(int id, const std::vector<FriendsData>& list) const { return FindBy(&FriendsData::id, id, list); }

void CSocial::SortFriendList(std::vector<FriendsData>& list) const {
	if (list.empty()) return;
	// The service stays in front if it is there; the others follow by falling mapId, and equal
	// ones keep their order. Map ids 0, 3, 0, 5 become 5, 3, 0, 0.
	std::stable_sort(list.begin() + (list.front().id == 0), list.end(), [](const FriendsData& a, const FriendsData& b) { return a.mapId > b.mapId; });
}

// What was said with him is known here alone, also when he was a stranger until now.
void CSocial::PutFriend(int id, FriendsData entry) {
	if (entry.id == 0 && !HasService()) return;
	const FriendsData* known = FindPtrBy(&FriendsData::id, id, m_friendData);
	if (!known) known = FindPtrBy(&FriendsData::id, id, m_tmpChatFriend);
	// An entry without messages takes over the known ones and their unread mark. This comes before
	// ReplaceOrAppend, which may move the list that known points into.
	if (known && !entry.msgList) {
		entry.msgList = known->msgList;
		entry.msgUread = known->msgUread;
	}
	entry.roleType = 0;
	ReplaceOrAppend(&FriendsData::id, id, m_friendData, entry);
	if (FriendsData* contact = FindPtrBy(&FriendsData::id, id, m_tmpChatFriend)) *contact = entry;
}

void CSocial::UpdateFriendList(int id, const FriendsData& entry) {
	PutFriend(id, entry);
	SortFriendList(m_friendData);
	SortFriendList(m_tmpChatFriend);
}

void CSocial::AddPcChatMsg(int a, int b, const PcChatMsg& msg) {
	auto partner = std::find_if(m_friendData.begin(), m_friendData.end(), [=](const FriendsData& one) { return one.id == a || one.id == b; });
	if (partner == m_friendData.end()) return;
	partner->AddLine(msg);
	// A line from the other side sets the mark; the hero's own line clears it, since he has
	// answered.
	partner->msgUread = msg.sendId != MyHero().id;
}

void CSocial::UpdateTmpChatList(int partnerId, const PcChatMsg& msg) {
	// The service has to be the first contact, because SortFriendList spares only the front entry.
	if (m_tmpChatFriend.empty() && HasService()) m_tmpChatFriend.emplace_back().name = Str(kTextSystem);

	// partnerId is the sender. If hero 7 writes to 9, it is 7, and the contact to look for is the
	// receiver, 9.
	bool isMine = partnerId == MyHero().id;
	int id = isMine ? msg.revId : partnerId;
	FriendsData* contact = FindPtrBy(&FriendsData::id, id, m_tmpChatFriend);
	// A friend's entry replaces the contact's whole, so the line isn't added here. The hero's own
	// line to a friend opens no new contact.
	if (const FriendsData* one = FindPtrBy(&FriendsData::id, id, m_friendData)) {
		if (contact)
			*contact = *one;
		else if (!isMine)
			m_tmpChatFriend.push_back(*one);
	} else if (contact || !isMine) {
		// A stranger becomes a contact only when he writes: the message describes its sender, so
		// the hero's own line would give the wrong name and level.
		if (!contact) {
			contact = &m_tmpChatFriend.emplace_back();
			contact->id = id;
			contact->name = msg.sendName;
			contact->sex = msg.sendSex;
			contact->level = msg.sendLv;
			contact->prof = msg.sendProf;
			contact->mapId = MyHero().mid;
		}
		contact->AddLine(msg);
		if (!isMine) contact->msgUread = !msg.msg.empty();
		if (contact->msgUread && !isMine) contact->mapId = MyHero().mid; // who writes is there
	}
	SortFriendList(m_tmpChatFriend);
}

static bool HasUnread(const std::vector<FriendsData>& list) {
	return std::any_of(list.begin(), list.end(), [](const FriendsData& one) { return one.msgUread; });
}
int CSocial::IsUnReadMsg() const {
	// Friends are asked first, so a waiting contact shows only when no friend has unread lines.
	if (HasUnread(m_friendData)) return 1;
	return HasUnread(m_tmpChatFriend) ? 2 : 0;
}
int CSocial::IsShituAward() const { return HasUnread(m_TeachAndStuData); }

// ---- Read mails stay on the device: under the player's key the numbers of all mails, "12|15|",
// and under the key and a number together what each mail held.

static std::string Load(const std::string& key) { return UserConfig::GetInstance()->GetSocialMail(key); }
// Passes false as the last argument; SaveMail and Forget write several values and then call Flush
// once.
static void Store(const std::string& key, const std::string& value) { UserConfig::GetInstance()->SetSocialMail(key, value, false); }

static std::vector<int> LoadIds(int key) {
	std::vector<int> ids;
	Fields fields(Load(std::to_string(key)), '|');
	for (int id = 0; fields.Read(id);) ids.push_back(id);
	return ids;
}
static void StoreIds(int key, const std::vector<int>& ids) {
	std::string text;
	for (int id : ids) text.append(std::to_string(id)) += '|';
	Store(std::to_string(key), text);
}

static MailData LoadMail(int key, int id) {
	const std::string name = std::to_string(key) + std::to_string(id);
	MailData mail;
	mail.id = id;
	mail.from_id = StringHelper::StrToInt(Load(name + "FromId"));
	mail.from_name = Load(name + "Name");
	mail.message = Load(name + "Text");
	return mail;
}

void CSocial::SaveMail(int, int key, int id, const MailData& mail) {
	const std::string ids = Load(std::to_string(key)), added = std::to_string(id) + '|';
	// The leading bar keeps a number from matching the end of a longer one: 5 isn't found in
	// "|15|". A mail that is already listed is left as it was saved.
	if (('|' + ids).find('|' + added) != std::string::npos) return;
	Store(std::to_string(key), ids + added);
	const std::string name = std::to_string(key) + std::to_string(id);
	Store(name + "FromId", std::to_string(mail.from_id));
	Store(name + "Name", mail.from_name);
	Store(name + "Text", Load(name + "Text") + mail.message);
	UserConfig::GetInstance()->Flush();
	// Keeps the view current, so that ReadMailOnce needn't read this key again.
	if (key == m_drMailKey) m_drMailData.push_back(LoadMail(key, id));
}

// Earlier versions kept empty keys of what was deleted.
static void DropEmptyKeys(int key) {
	for (const std::string& name : engine::settings::keysWithPrefix(std::to_string(key)))
		if (Load(name).empty()) Store(name, "");
}

void CSocial::ReadMail(int key) {
	// Cleaning is done on a change of key, and again after a deletion, which sets m_drMailKey to
	// -1.
	if (key != m_drMailKey) DropEmptyKeys(key);
	m_drMailKey = key;
	m_drMailData.clear();
	for (int id : LoadIds(key)) m_drMailData.push_back(LoadMail(key, id));
}

void CSocial::ReadMailOnce(int key) {
	if (key != m_drMailKey) ReadMail(key);
}

// Saved once, however many they are: every saving writes the numbers of all that are left.
static void Forget(int key, const std::vector<int>& mails) {
	std::vector<int> ids = LoadIds(key);
	const size_t before = ids.size();
	for (int id : mails) {
		auto found = std::find(ids.begin(), ids.end(), id);
		if (found == ids.end()) continue;
		ids.erase(found);
		for (const char* part : {"FromId", "Name", "Text"}) Store(std::to_string(key) + std::to_string(id) + part, "");
	}
	// Numbers that weren't listed change nothing, and then nothing is written. Taking 15 from
	// "12|15|18|" leaves "12|18|".
	if (ids.size() == before) return;
	StoreIds(key, ids);
	UserConfig::GetInstance()->Flush();
}

// A script may be going through m_drMailData, so that stays until it is read again.
void CSocial::DeleteMail(int key, int id) {
	Forget(key, {id});
	m_drMailKey = -1;
}

void CSocial::DeleteAll(int key) {
	std::vector<int> ids;
	// The mails to delete come from the view, not from the device, so ReadMail must have been
	// called with the same key before.
	for (const MailData& mail : m_drMailData) ids.push_back(mail.id);
	Forget(key, ids);
	m_drMailKey = -1;
}
