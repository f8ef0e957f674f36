/*
 * Keeps small values on the device by passing them to the settings store under fixed keys. A pair
 * of macros writes out the getters and setters that need no logic, while sound, creation time,
 * password and the texts under built keys have methods of their own. A setter first changes the
 * value in the store, and Flush then saves what has been changed, so a value set with flush false
 * waits for a later flush. The two sound switches are also held in members, filled once by the
 * constructor.
 */
#include "shell/UserConfig.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Settings.h"
#include "shell/helpers/ProtectedText.h"
#include <type_traits>

using namespace engine;

// The keys stay as they are, misspelt or not: values lie under them on the players' devices.
static const char kMusicClosed[] = "IsMusicClosed", kEffectClosed[] = "IsEffectClosed";
static const char kMusicVolume[] = "MusicVolume", kEffectVolume[] = "EffectVolume";
static const char kPassword[] = "UserPassword";
static const char kCreateTime[] = "creat_role_time";

// The type alone picks the store's call and the default. The branches must be if constexpr: with a
// plain if, each of them would have to compile for every T, and a text can't be returned as an
// int. A type not listed here falls through to the text branch.
template <class T> static T Read(const char* key) {
	if constexpr (std::is_same_v<T, bool>)
		return settings::getBool(key, false);
	else if constexpr (std::is_same_v<T, int>)
		return settings::getInt(key, 0);
	else if constexpr (std::is_same_v<T, int64_t>)
		return settings::getLong(key, 0);
	else
		return settings::getText(key, "");
}
// The overload follows the exact type of the value. Pass texts as std::string: a bare literal is a
// pointer, which C++ would rather turn into a bool than into a string, so "abc" would be stored as
// true.
static void Write(const char* key, bool value) { settings::setBool(key, value); }
static void Write(const char* key, int value) { settings::setInt(key, value); }
static void Write(const char* key, int64_t value) { settings::setInt(key, value); }
static void Write(const char* key, const std::string& value) { settings::setText(key, value); }

// Texts go by constant reference, numbers and flags by value. The setters defined by the macros
// thereby get the same parameter types as their declarations in the class.
template <class T> using In = std::conditional_t<std::is_class_v<T>, const T&, T>;

// Getter and setter of one key. SETTING is saved on request, SAVED_SETTING at once.
#define SETTING(Type, Get, Set, key)                         \
	Type UserConfig::Get() const { return Read<Type>(key); } \
	void UserConfig::Set(In<Type> value, bool flush) {       \
		Write(key, value);                                   \
		if (flush) Flush();                                  \
	}
// No flush parameter here, so the class must declare such a setter with the value alone. Moving a
// key from one macro to the other changes the signature for its callers too.
#define SAVED_SETTING(Type, Get, Set, key)                   \
	Type UserConfig::Get() const { return Read<Type>(key); } \
	void UserConfig::Set(In<Type> value) {                   \
		Write(key, value);                                   \
		Flush();                                             \
	}

// The key needn't agree with the method's name: GetLineUpServerIp reads LastLineUpServerId. Type
// and key must stay as they are for values already stored to be found and read the same way.
SETTING(std::string, GetLastSelServerName, SetLastSelServerName, "LastServerName")
SETTING(int, GetLastSelServerNum, SetLastSelServerNum, "LastServerNum")
SETTING(int, GetLastSelServerPage, SetLastSelServerPage, "LastServerPage")
SETTING(std::string, GetLastSelServerIp, SetLastSelServerIp, "LastServerIp")
SETTING(int, GetLastSelServerPort, SetLastSelServerPort, "LastServerPort")
SETTING(int, GetLastSelServerId, SetLastSelServerId, "LastServerId")
SETTING(int, GetLastOnLineState, SetLastOnLineState, "LastOnLineState")
SETTING(int, GetLastServerState, SetLastServerState, "LastServerState")
SETTING(int, GetLastServerPicId, SetLastServerPicId, "LastServerPicId")
SETTING(bool, IsNeedLineUp, SetIsNeedLineUp, "IsNeedLineUp")
SETTING(std::string, GetLineUpServerIp, SetLineUpServerIp, "LastLineUpServerId")
SETTING(int, GetLineUpServerPort, SetLineUpServerPort, "LastLineUpServerPort")
SETTING(std::string, GetCrossServerIp, SetCrossServerIp, "CrossServerIp")
SETTING(int, GetCrossServerPort, SetCrossServerPort, "CrossServerPort")
SETTING(int, GetCrossServerId, SetCrossServerId, "CrossServerId")

SETTING(int, GetLastHeroProfession, SetLastHeroProfession, "LastHeroProfession")
SETTING(int, GetLastHeroSex, SetLastHeroSex, "LastHeroSex")
SETTING(std::string, GetLastHeroName, SetLastHeroName, "LastHeroName")
SETTING(int, GetLastHeroLevel, SetLastHeroLevel, "LastHeroLevel")

SETTING(std::string, GetUserAccount, SetUserAccount, "UserAccount")
SETTING(std::string, GetIsFirstLogin, SetIsFirstLogin, "IsFirstLogin")
SETTING(std::string, GetIsFirstFastLogin, SetIsFirstFastLogin, "IsFirstFastLogin")
SAVED_SETTING(bool, GetIsThirdLogin, SetIsThirdLogin, "IsThirdAuth")
SAVED_SETTING(std::string, GetBraskIosFirstUin, SetBraskIosFirstUin, "BraskIosFirstUin")
SAVED_SETTING(bool, IsBraskIosLoginedSucces, SetBraskIosLogined, "BraskIosLoginSucces")
SAVED_SETTING(int64_t, getFindPWTime, setFindPWTime, "LastFindPWYZM")

SETTING(int, GetPresentPayType, SetPresentPayType, "PresentPayType")
SETTING(std::string, GetIosPayCheckInfo, SetIosPayCheckInfo, "IosPayCheckInfo")
SETTING(int, GetIosPayMoney, SetIosPayMoney, "IosPayMoney")
SETTING(std::string, GetIosPayProductId, SetIosPayProductId, "IosPayProductId")

SAVED_SETTING(std::string, GetCopyResoureFlag, SetCopyResoureFlag, "CopyResoureFlag")
SAVED_SETTING(std::string, GetActiveApp, setActiveApp, "ActiveApp")

SAVED_SETTING(int, getShieldChengHao, setShieldChengHao, "USERCONFIG_SHIELD_CHENGHAO")
SAVED_SETTING(int, getShieldQieChuo, setShieldQieChuo, "USERCONFIG_SHIELD_QIECHUO")
SAVED_SETTING(int, getShieldXianHuaPar, setShieldXianHuaPar, "USERCONFIG_SHIELD_XIANHUA_PAR")
SAVED_SETTING(int, getShieldZhiZunBiaoShi, setShieldZhiZunBiaoShi, "USERCONFIG_SHIELD_ZHIZUNBIAOSHI")

UserConfig::UserConfig() : m_isMusicClosed(settings::getBool(kMusicClosed, false)), m_isEffectClosed(settings::getBool(kEffectClosed, false)) {}

// Takes no key: one call at the end covers a whole row of setters called with flush false.
void UserConfig::Flush() { settings::flush(); }

// With fromStore the store is asked, otherwise the member answers without a lookup. Both agree as
// long as the key is written through the setter below.
bool UserConfig::GetIsMusicClosed(bool fromStore) const { return fromStore ? settings::getBool(kMusicClosed, false) : m_isMusicClosed; }
void UserConfig::SetIsMusicClosed(bool closed) {
	// Member and store get the same value in one expression; setting just one of them would make
	// the answer depend on fromStore.
	settings::setBool(kMusicClosed, m_isMusicClosed = closed);
	Flush();
}
bool UserConfig::GetIsEffectClosed(bool fromStore) const { return fromStore ? settings::getBool(kEffectClosed, false) : m_isEffectClosed; }
void UserConfig::SetIsEffectClosed(bool closed) {
	settings::setBool(kEffectClosed, m_isEffectClosed = closed);
	Flush();
}

// A value out of range counts as damaged and isn't moved to the nearest end: 1.5 reads as 1, but
// so does -0.2. A NaN fails both comparisons and gives 1 as well.
static float Volume(const char* key) {
	float volume = settings::getFloat(key, 1);
	return volume >= 0 && volume <= 1 ? volume : 1;
}
float UserConfig::GetMusicVolume() const { return Volume(kMusicVolume); }
void UserConfig::SetMusicVolume(float volume) {
	// Stored as given; the range is checked when it is read.
	settings::setFloat(kMusicVolume, volume);
	Flush();
}
float UserConfig::GetEffectVolume() const { return Volume(kEffectVolume); }
void UserConfig::SetEffectsVolume(float volume) {
	settings::setFloat(kEffectVolume, volume);
	Flush();
}

// Zero stands for never set, so setCreateTime(0) makes the next call here take the current time.
// Although const, the first call writes to the store.
int64_t UserConfig::getCreateTime() const {
	if (const int64_t seconds = settings::getLong(kCreateTime, 0)) return seconds;
	const int64_t now = wallSeconds();
	// Saved at once, or the next run might find nothing and take a later moment for the creation.
	settings::setInt(kCreateTime, now);
	settings::flush();
	return now;
}
void UserConfig::setCreateTime(int64_t seconds) {
	settings::setInt(kCreateTime, seconds);
	Flush();
}

std::string UserConfig::GetUserPassword() const { return Unprotect(settings::getText(kPassword, "")); }
void UserConfig::SetUserPassword(const std::string& password, bool flush) {
	// An empty result of Protect means that it failed, so an empty password doesn't go through it:
	// it is stored as it is and clears the old one. The flush below runs even after a failure, as
	// values set earlier may be waiting for it.
	const std::string stored = password.empty() ? "" : Protect(password);
	if (!stored.empty() || password.empty()) settings::setText(kPassword, stored); // without room for a key, the last one stays
	if (flush) Flush();
}

std::string UserConfig::GetSocialMail(const std::string& key) const { return settings::getText(key, ""); }
// For a reader, removing the key and storing an empty text are the same, since a missing key reads
// as empty.
void UserConfig::SetSocialMail(const std::string& key, const std::string& value, bool flush) {
	if (value.empty())
		settings::remove(key); // its mail or hero may never come again
	else
		settings::setText(key, value);
	// A removal, too, waits for a flush before it is saved.
	if (flush) Flush();
}
std::string UserConfig::GetWarReport(const std::string& key) const { return settings::getText(key, ""); }
// Reports and mails share one space of keys. The caller must build different ones for them, or one
// overwrites the other.
void UserConfig::SetWarReport(const std::string& key, const std::string& value, bool flush) { SetSocialMail(key, value, flush); }
