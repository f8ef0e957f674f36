#pragma once
#include "engine/Singleton.h"
#include <cstdint>
#include <string>

// What the client keeps on the device between runs; a value that was never set reads as 0, false or empty.
// Setters with `flush` save only when it is true: whoever sets several values saves them once, at the end. The others save at once.
class UserConfig : public Singleton<UserConfig> { // tolua_export
public:
	UserConfig(); // tolua_export
	static UserConfig* GetInstance() { return Singleton::GetInstance(); } // tolua_export
	static void FreeInstance() { Singleton::FreeInstance(); } // tolua_export
	void Flush(); // tolua_export

	// Sound. Volumes run from 0 to 1, the default.
	bool GetIsMusicClosed(bool fromStore) const; // tolua_export
	void SetIsMusicClosed(bool closed); // tolua_export
	bool GetIsEffectClosed(bool fromStore) const; // tolua_export
	void SetIsEffectClosed(bool closed); // tolua_export
	float GetMusicVolume() const; // tolua_export
	void SetMusicVolume(float volume); // tolua_export
	float GetEffectVolume() const; // tolua_export
	void SetEffectsVolume(float volume); // tolua_export

	// The server chosen last.
	std::string GetLastSelServerName() const; // tolua_export
	void SetLastSelServerName(const std::string& name, bool flush); // tolua_export
	int GetLastSelServerNum() const; // tolua_export
	void SetLastSelServerNum(int number, bool flush); // tolua_export
	int GetLastSelServerPage() const; // tolua_export
	void SetLastSelServerPage(int page, bool flush); // tolua_export
	std::string GetLastSelServerIp() const; // tolua_export
	void SetLastSelServerIp(const std::string& ip, bool flush); // tolua_export
	int GetLastSelServerPort() const; // tolua_export
	void SetLastSelServerPort(int port, bool flush); // tolua_export
	int GetLastSelServerId() const; // tolua_export
	void SetLastSelServerId(int id, bool flush); // tolua_export
	int GetLastOnLineState() const; // tolua_export
	void SetLastOnLineState(int state, bool flush); // tolua_export
	int GetLastServerState() const; // tolua_export
	void SetLastServerState(int state, bool flush); // tolua_export
	int GetLastServerPicId() const; // tolua_export
	void SetLastServerPicId(int id, bool flush); // tolua_export
	bool IsNeedLineUp() const; // tolua_export // through the queue server
	void SetIsNeedLineUp(bool needed, bool flush); // tolua_export
	std::string GetLineUpServerIp() const; // tolua_export
	void SetLineUpServerIp(const std::string& ip, bool flush); // tolua_export
	int GetLineUpServerPort() const; // tolua_export
	void SetLineUpServerPort(int port, bool flush); // tolua_export

	// Where a move to a cross-server leads.
	std::string GetCrossServerIp() const;
	void SetCrossServerIp(const std::string& ip, bool flush);
	int GetCrossServerPort() const;
	void SetCrossServerPort(int port, bool flush);
	int GetCrossServerId() const;
	void SetCrossServerId(int id, bool flush);

	// The hero played last.
	int GetLastHeroProfession() const; // tolua_export
	void SetLastHeroProfession(int profession, bool flush); // tolua_export
	int GetLastHeroSex() const; // tolua_export
	void SetLastHeroSex(int sex, bool flush); // tolua_export
	std::string GetLastHeroName() const; // tolua_export
	void SetLastHeroName(const std::string& name, bool flush); // tolua_export
	int GetLastHeroLevel() const; // tolua_export
	void SetLastHeroLevel(int level, bool flush); // tolua_export
	int64_t getCreateTime() const; // seconds since 1970; asked before it was set, it is set to now
	void setCreateTime(int64_t seconds);

	// Account. The password lies on the device protected.
	std::string GetUserAccount() const; // tolua_export
	void SetUserAccount(const std::string& account, bool flush); // tolua_export
	std::string GetUserPassword() const; // tolua_export
	void SetUserPassword(const std::string& password, bool flush); // tolua_export
	std::string GetIsFirstLogin() const; // tolua_export // empty before the first login, then "false"
	void SetIsFirstLogin(const std::string& first, bool flush); // tolua_export
	std::string GetIsFirstFastLogin() const; // tolua_export // the same for guest accounts
	void SetIsFirstFastLogin(const std::string& first, bool flush); // tolua_export
	bool GetIsThirdLogin() const; // through an account of another service
	void SetIsThirdLogin(bool third);
	std::string GetBraskIosFirstUin() const; // tolua_export
	void SetBraskIosFirstUin(const std::string& id); // tolua_export
	bool IsBraskIosLoginedSucces() const; // tolua_export
	void SetBraskIosLogined(bool succeeded); // tolua_export
	int64_t getFindPWTime() const; // when a code to recover the password was last asked for
	void setFindPWTime(int64_t seconds);

	// A purchase that the store hasn't confirmed yet.
	int GetPresentPayType() const; // tolua_export
	void SetPresentPayType(int type, bool flush); // tolua_export
	std::string GetIosPayCheckInfo() const; // tolua_export
	void SetIosPayCheckInfo(const std::string& receipt, bool flush); // tolua_export
	int GetIosPayMoney() const; // tolua_export
	void SetIosPayMoney(int money, bool flush); // tolua_export
	std::string GetIosPayProductId() const; // tolua_export
	void SetIosPayProductId(const std::string& id, bool flush); // tolua_export

	// Things done once.
	std::string GetCopyResoureFlag() const; // tolua_export // empty until the packaged resources were copied
	void SetCopyResoureFlag(const std::string& flag); // tolua_export
	std::string GetActiveApp() const; // tolua_export
	void setActiveApp(const std::string& flag); // tolua_export

	// What other players' looks and requests the player wants to see.
	int getShieldChengHao() const; // titles
	void setShieldChengHao(int shield);
	int getShieldQieChuo() const; // duel requests
	void setShieldQieChuo(int shield);
	int getShieldXianHuaPar() const; // effects of flower gifts
	void setShieldXianHuaPar(int shield);
	int getShieldZhiZunBiaoShi() const; // the mark of supreme members
	void setShieldZhiZunBiaoShi(int shield);

	// Texts under a key that the caller builds. An empty one leaves no key behind.
	std::string GetSocialMail(const std::string& key) const; // tolua_export
	void SetSocialMail(const std::string& key, const std::string& value, bool flush); // tolua_export
	std::string GetWarReport(const std::string& key) const; // tolua_export
	void SetWarReport(const std::string& key, const std::string& value, bool flush); // tolua_export

private:
	bool m_isMusicClosed = false, m_isEffectClosed = false;
}; // tolua_export
