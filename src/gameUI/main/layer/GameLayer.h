#pragma once
#include "control/LayerEx.h"
#include <string>
#include <vector>

class qov_Stream;
struct HeroData;
struct PItem;
namespace engine {
class Texture;
namespace http {
struct Response;
}
}

// The layer that the game is played on: the map, the menu, the trackers and every window hang on it (control/Window.h).
class GameLayer : public LayerEx { // tolua_export
public:
	static GameLayer* create(); // tolua_export
	static GameLayer* Current(); // null before the game is entered and after it was left

	bool init() override;
	void cleanup() override;
	bool keyBackClicked() override; // asks whether to leave the game

	// ---- Loading: a step a tick, behind the loading screen
	void ChangeScene(const HeroData& hero); // loads the map that the hero is on now; nearly all windows close
	void DealFirstLoadRqest(); // asks for what the client keeps about the player: most of it once, some for every map
	bool m_firstLoadSent = false;
	bool m_loading = false; // a map: messages wait
	bool m_showWebLayer = false; // the web page has something to say, after the first load
	bool IsLoadingPList() const { return m_loading; } // tolua_export

	// ---- Automatic fighting. The player's wish stands in CWorld::isHook; this follows it.
	void CheckHook(bool unused); // tolua_export
	void SetHook(bool on); // tolua_export
	bool CheckCanHook() const; // not in towns // tolua_export
	bool IsHooking() const { return m_hooking; } // tolua_export

	// ---- Modes (GameLayerModes.cpp)
	void SetBattleMode(bool on); // a battle covers the map // tolua_export
	void SetPlotMode(bool on); // a cutscene runs on the map, above the interface // tolua_export
	void SetFuncMode(...); // on or off, it closes the NPC talk and the item notice // tolua_export
	bool m_battleMode = false;
	bool m_plotMode = false;
	bool IsBattle() const { return m_battleMode; } // tolua_export
	void showHomeBuZhi(); // the player furnishes his home: neither he nor the interface is seen // tolua_export
	void closeHomeBuZhi(); // tolua_export
	void setPendantVisible(bool visible); // menu, chat strip and trackers // tolua_export
	void RockerCallBack(engine::Point direction); // the joystick has moved // tolua_export

	// ---- Checks (GameLayerChecks.cpp, notices/Notices.cpp)
	void StartPopInfoQueueCheck(float interval = 0.1f); // shows the queued notices (CPopInfoQueue) when nothing is in the way // tolua_export
	void StartAutoUseItemCheck(); // suggests items to use and to wear // tolua_export
	void StartGetItemOrMoneyCheck(); // what was gained flies to the bag // tolua_export
	void CheckCanImprove(); // tolua_export
	void AutoUseFood(); // for the fighting pet, if the player wants that // tolua_export

	// ---- Guides, and features that open (GameLayerGuides.cpp)
	void CreateFuncOrPush(int index); // below 100 a guide, else a feature // tolua_export
	void CreateGuideByIndex(int guide); // tolua_export
	void CreateFuncPushByIndex(int index); // tolua_export
	void CallGuideNextStep(bool advance); // the next step of a running tutorial; false or none running: nothing // tolua_export
	void ChooseLayerWidthNpcChat(int guide); // closes the feature windows but the guide's own; -1 spares none // tolua_export
	void ChooseLayer(int guide); // and the NPC talk and the item notice // tolua_export
	int m_pendingBattleGuide = -1; // runs in the next battle
	int GetGuideNum() const { return m_pendingBattleGuide; } // tolua_export

	// ---- Effects (GameLayerEffects.cpp)
	void PlayBattleStartAni(); // tolua_export
	void ShowLevelUpEffect(); // tolua_export
	void AddCollectBar(bool create, float fraction, const std::string& caption = ""); // false: the bar that is there shows the fraction // tolua_export
	void RemoveCollectBar(); // tolua_export
	// A world boss's life on top of the screen; the offset moves it up. Its buffs are shown by the second function only.
	void ShowMsBossHpBar(bool shown, int picture, const std::string& name, int hp, int hpMax, int z, int offset, const std::vector<int>& buffs); // tolua_export
	void ShowMsBossBuffIcon(bool shown, const std::vector<int>& buffs); // tolua_export
	void ShowVoiceMac(bool shown); // a microphone, while the player speaks // tolua_export
	void PlayPetShowAnimate(int displayType, bool share); // reveals the drawn pets // tolua_export
	void reStarScroll(int colorKind, int style); // a message of all servers waits in CChat; its record says the same // tolua_export
	void EffectPlayEnd(engine::Node* effect); // removes it // tolua_export

	// ---- Questions, and what their dialogs call (GameLayerQuestions.cpp)
	void TipsYuanBao(); // too few ingots: offers to recharge // tolua_export
	void ChallengeBaZhu(const std::string& name); // the tower's lord // tolua_export
	void ChallengeSender();
	void onDeathDialogClosed(engine::Node* dialog, int choice);
	void OnConfirmRevive(); // in a dungeon
	void OnCancelRevive(engine::Node* dialog);
	void OnReBornCallBack(); // at the world boss
	void OnCancelReBornCallBack();
	void ShituConfirmCallBack(); // master and apprentice
	void ShituCancelCallBack();
	void MarriageOkCallBack();
	void MarriageCancelCallBack();
	void DivorceOkCallBack();
	void DivorceCancelCallBack();
	void StartMarriageOkCallBack();
	void StartMarriageCancelCallBack() {}
	void GiveMarriageCardOkCallBack(); // to the market
	void TakeGongziCallBack(); // the wages
	void TakeHorseCallBack(); // the gift of a mount: its first operation
	void TakeHorseCallBack1(); // and its second
	void TakeLibaoCallBack(); // the gift for the time online
	// Duels: the answers to a challenger, and to a scene where everybody may fight
	void AgreePKPlayer(engine::Node* dialog);
	void RefusePKPlayer(engine::Node* dialog);
	void AgreeMatchPlayer(engine::Node* dialog);
	void RefuseMatchPlayer(engine::Node* dialog);
	void OnConfirmForcePK(engine::Node* dialog); // stays
	void OnCancelForcePK(engine::Node* dialog); // leaves the scene
	// Guests who may not trade yet (boot/account/YouKeSMBDControl.h)
	void ShowShiMingOrBinDing(); // asks for what is still missing: the real name, then the phone
	void CloseModule(); // the window that they can't use, and the questions

	// ---- Other players (GameLayerPlayers.cpp)
	enum NearPlayerAction {
		kLookAt,
		kTeamUp,
		kInviteToGuild,
		kAddFriend,
		kSpar,
		kWriteMail,
		kChat,
		kVisitHome
	};
	void SelNearPlayerCallBack(int action, const HeroData& player); // tolua_export
	void BagEquipScrollCallBack(const PItem& item, engine::Point moved, int slot); // shows what he wears, unless the finger has moved // tolua_export
	void UpdateSocialList(int list); // a SocialMainLayer::List // tolua_export
	void SocialMainLayer_IsFirstEnter(bool isFirst); // tolua_export
	void setTopic(int topic); // of the loudspeaker's message // tolua_export
	bool GetOnLineChatConfig2() const; // tolua_export

	// ---- The web (GameLayerWeb.cpp)
	void goWeb(const std::string& address, int mode); // tolua_export
	void exitWebView(const std::string& unused = ""); // tolua_export
	void requestHttpData(const std::string& address); // whether the web page has something to say // tolua_export
	void requestPicHttp(); // stores this server's picture for the scripts

	// ---- Windows that scripts build, and what those hear of the server (GameLayerScripts.cpp)
	void ShowCailiaoFubenLayer(); // dungeons of materials // tolua_export
	void showVipLayerFunc(); // tolua_export
	engine::Node* ShowZhiZunLayerFunc(); // privileges and recharge // tolua_export
	void ShowZhizunLayer(engine::Node* sender = nullptr); // tolua_export
	void showPayViewFunc(); // tolua_export
	void setPayViewZOrder(int z); // tolua_export
	engine::Node* ShowHorseMainLayerFunc(); // tolua_export
	void showHorsePageByIndex(int page); // tolua_export
	void UpdateHorseInfo(); // tolua_export
	void HorseStatePageUpdate(); // tolua_export
	engine::Node* ShowShengQiMainLayerFunc(); // artifacts // tolua_export
	void SelShenqiByIdx(int index); // tolua_export
	void HandleShenQiServerMsg(int event, int a, int b); // events 1, 6 and 7 // tolua_export
	engine::Node* ShowStageGoalLayerFunc(); // tolua_export
	void HandleStageGoalServerMsg(qov_Stream& body); // stands at the operation // tolua_export
	void HandleStageGoalError(int op, int code); // an award was refused // tolua_export
	void ShowChiBangLuaLayer(); // wings // tolua_export
	void UpdateChiBangLayer(); // tolua_export
	void ChiBangInfoUpdate(); // tolua_export
	engine::Node* ShowDailyTaskLayerFunc(int page); // tolua_export
	void HandleDailyTaskLayerMsg(qov_Stream& body); // tolua_export
	void GetSkillAni(int) {} // a new skill has no animation // tolua_export

	// ---- Forging (net/hero/Forge.cpp)
	engine::Node* ShowDuanZaoLayerFunc(); // tolua_export
	void showDuanZaoLayerByIndex(int page); // tolua_export
	void LoadDuanZaoLayerWithItemPos(int bagKind, int position); // with that item chosen // tolua_export
	void UpdateDuanZaoStoneAndItemNum(); // tolua_export
	void UpdateDuanZaoEnforceInfo(qov_Stream& body); // tolua_export
	void DuanZaoProEquipEnforce(qov_Stream& body); // tolua_export
	void DuanZaoProEquipHengCheng(qov_Stream& body); // tolua_export
	// The scripts read these replies by themselves.
	void DuanZaoProEquipShengHua(qov_Stream&) {} // tolua_export
	void DuanZaoProEquipGreend(qov_Stream&) {} // tolua_export
	void DuanZaoProEquipXiangQian(qov_Stream&) {} // tolua_export
	void DuanZaoBlueCrystalIdentify(qov_Stream&) {} // tolua_export

	// ---- What stands on the map, as the server tells it (net/world/MapObjects.cpp)
	void MSG_DEAL_INITNPCINFO(qov_Stream& body); // tolua_export
	void MSG_DEAL_ADDNPCINFO(qov_Stream& body); // tolua_export
	void MSG_DEAL_DELNPCINFO(qov_Stream& body); // tolua_export
	void MSG_DEAL_MONSTER_MOVE(qov_Stream& body); // tolua_export
	void MSG_DEAL_MONSTER_UPDATE(qov_Stream& body); // tolua_export
	void MSG_DEAL_NIANSHOU_MOVE(qov_Stream& body); // the new-year beast (net/activity/NianShou.cpp) // tolua_export

	// ---- Windows (GameLayerWindows.cpp)
	bool IsExistExtraLayer() const; // one of them covers the map // tolua_export
	void HandleChangGuan(); // asks for the dice board // tolua_export

	// The rest is for scripts: the game itself opens and finds windows by class (control/Window.h), and closes one that
	// scripts may have made by its tag.
	engine::Node* ShowPlayerInfoLayer(const HeroData& player); // tolua_export
	engine::Node* ShowMainMenuLayerFunc(); // tolua_export
	engine::Node* ShowMiniChatLayer(); // tolua_export
	engine::Node* GetGameMapFunc(); // tolua_export
	engine::Node* ShowTaskTrackLayer(); // tolua_export
	engine::Node* ShowHeroMainLayer(); // tolua_export
	engine::Node* ShowPetMainLayer(); // tolua_export
	engine::Node* showPetLayerFunc(); // tolua_export
	engine::Node* showQunXianZBPetLayerFunc(); // tolua_export
	engine::Node* ShowWindsInfoDialogFunc(); // tolua_export
	engine::Node* ShowFirstWingsPopLayerFunc(); // tolua_export
	engine::Node* ShowSocialMainLayerFunc(); // tolua_export
	engine::Node* ShowSerchPlayerPageFunc(); // tolua_export
	engine::Node* ShowSocialSystemLayerFunc(); // tolua_export
	engine::Node* showTeamLayerFunc(); // tolua_export
	engine::Node* showRankListLayerFunc(); // tolua_export
	engine::Node* ShowBangPaiLayer(); // tolua_export
	engine::Node* ShowBangPaiLayerLua(); // tolua_export
	engine::Node* ShowPlantOprLayer(); // tolua_export
	engine::Node* ShowCopyMainLayer(); // tolua_export
	engine::Node* ShowCopySweepLayer(); // tolua_export
	engine::Node* ShowMarketMainLayerFunc(); // tolua_export
	engine::Node* ShowDiscountShopLayerLuaFunc(); // tolua_export
	engine::Node* showZhiZunLayerFunc(); // tolua_export
	engine::Node* ShowOffLineExpLayerLua(); // tolua_export
	engine::Node* ShowPrivilegeCardLayerLua(); // tolua_export
	engine::Node* showDailySignInLayerFunc(); // tolua_export
	engine::Node* ShowAnimaDonateLayerLua(); // tolua_export
	engine::Node* ShowXiuXianLayerLua(); // tolua_export
	engine::Node* ShowGuessFistLayerLua(); // tolua_export
	engine::Node* ShowKunLunShanRoomLayer(); // tolua_export
	engine::Node* ShowQunXianZBRewardLayerLua(); // tolua_export
	engine::Node* ShowLittleHelperLayerFunc(); // tolua_export
	engine::Node* ShowLoginNotifyLayerFunc(); // tolua_export
	engine::Node* ShowRegisterRealNameLayer(); // tolua_export
	engine::Node* GetGameMap() const; // tolua_export
	engine::Node* GetMainMenuLayer() const; // tolua_export
	engine::Node* GetMiniChatLayer() const; // tolua_export
	engine::Node* GetTaskTrackLayer() const; // tolua_export
	engine::Node* GetBattleLayer() const; // tolua_export
	engine::Node* GetHeroMainLayer() const; // tolua_export
	engine::Node* GetPetMainLayer() const; // tolua_export
	engine::Node* GetDuanZaoLayer() const; // tolua_export
	engine::Node* GetTeamLayer() const; // tolua_export
	engine::Node* GetSocialMainLayer() const; // tolua_export
	engine::Node* GetChallengeMainLayer() const; // tolua_export
	engine::Node* GetBangPaiLayer() const; // tolua_export
	engine::Node* GetSysSetLayer() const; // tolua_export
	engine::Node* GetMarketMainLayer() const; // tolua_export
	engine::Node* GetLevelUpNotifyLayer() const; // tolua_export
	engine::Node* GetConvoyLayer() const; // tolua_export
	engine::Node* GetCopySweepLayer() const; // tolua_export
	engine::Node* GetWelfareKaiFuLayer() const; // tolua_export
	engine::Node* GetBattleBossStarLayer() const; // tolua_export
	engine::Node* GetXiuXianLayer() const; // tolua_export
	engine::Node* GetBagLayer() const; // tolua_export
	engine::Node* GetFactionGuardLayer() const; // tolua_export
	engine::Node* GetPetStanceMainLayer() const; // tolua_export
	engine::Node* GetSingleImmortalLayer() const; // tolua_export
	engine::Node* GetMarriageMenu() const; // tolua_export
	engine::Node* GetExchangeMainLayer() const; // tolua_export
	engine::Node* GetIndependDialog() const; // tolua_export
	engine::Node* GetMainMenuLayerFunc() const; // tolua_export
	engine::Node* GetDuanZaoLayerFunc() const; // tolua_export
	engine::Node* GetSocialMainLayerFunc() const; // tolua_export
	engine::Node* GetPlayerInfoLayer() const; // tolua_export
	engine::Node* GetDailyTaskLayerFunc() const; // tolua_export
	engine::Node* GetVipLayerFunc() const; // tolua_export
	engine::Node* GetZhiZunLayerFunc() const; // tolua_export
	engine::Node* GetWelFareKaiFuLayerFunc() const; // tolua_export
	engine::Node* GetSerchPlayerPageFunc() const; // tolua_export
	engine::Node* GetSocialSystemLayerFunc() const; // tolua_export
	engine::Node* GetBagLayerLua() const; // tolua_export
	engine::Node* GetWindsInfoDialogFunc() const; // tolua_export
	engine::Node* getQunXianZBPetLayerFunc() const; // tolua_export
	void RemoveNPCChatDialog(); // tolua_export
	void RemoveIndependDialog(); // tolua_export
	void RemoveFishingSelfBasket(); // tolua_export
	void RemoveFishingOtherBasket(); // tolua_export
	void RemoveItemSkillRecvNotify(); // tolua_export
	void RemoveBattleLayer(); // tolua_export
	void RemovePlotChatLayer(); // tolua_export
	void RemoveCopyMainLayer(); // tolua_export
	void RemoveSocialMainLayer(); // tolua_export
	void RemoveSocialMainLayerFunc(); // tolua_export
	void RemovePlayerinfoLayer(); // tolua_export
	void RemoveInputMsgDialog(); // tolua_export
	void RemoveDailyTaskLayer(); // tolua_export
	void RemoveCanImproveLayer(); // tolua_export
	void RemoveLevelUpNotifyLayer(); // tolua_export
	void RemovewelfareOnLineAwardLayer(); // tolua_export
	void RemovePlantOprLayer(); // tolua_export
	void RemoveDialogOKCancel(); // tolua_export
	void RemoveRegisterRealNameLayer(); // tolua_export

private:
	void StartLoading();
	void LoadingUpdate();
	void LoadNextSheet();
	void OnImageSyncLoad(engine::Texture* picture);
	void ShowMenu();
	void ShowTracker();
	void FinishLoading();
	void CheckHookUpdate();
	void OnPopInfoQueueUpdate();
	void OnGetItemUpdate();
	void OnAutoUseItemUpdate();
	void CheckImprovements();
	void requestCallBack(const engine::http::Response& answer);
	void requestPicCallBack(const engine::http::Response& answer);

	int m_loadStep = 0;
	std::vector<std::string> m_pendingSheets; // the next one last
	bool m_isSheetComing = false;
	bool m_hooking = false;
}; // tolua_export
