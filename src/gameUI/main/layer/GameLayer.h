#pragma once
#include "control/LayerEx.h"
#include <string>
#include <vector>

class GameMenu;
class ResourceLoadLayer;
class qov_Stream;
struct HeroData;
namespace engine {
class Texture;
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

	// ---- Modes
	void SetPlotMode(bool on); // a cutscene runs on the map, above the interface
	bool m_battleMode = false; // a battle covers the map
	bool m_plotMode = false;
	int m_pendingBattleGuide = -1; // runs in the next battle
	bool IsBattle() const { return m_battleMode; } // tolua_export
	int GetGuideNum() const { return m_pendingBattleGuide; } // tolua_export

	// ---- Checks
	void StartPopInfoQueueCheck(float interval = 0.1f); // shows the queued notices (CPopInfoQueue) when nothing is in the way
	void StartAutoUseItemCheck(); // suggests items to use and to wear
	void StartGetItemOrMoneyCheck(); // what was gained flies to the bag
	void CheckCanImprove();

	// ---- Guides
	void CreateFuncOrPush(int index); // below 100 a guide, else a feature
	void CallGuideNextStep(bool advance); // the next step of a running tutorial; false or none running: nothing // tolua_export
	void ChooseLayerWidthNpcChat(int guide); // closes the feature windows; -1 spares none
	void ChooseLayer(int guide); // and the NPC talk and the item notice

	// ---- Questions, windows and effects
	void ShowDailyTaskLayerFunc(int page);
	// Guests who may not trade yet (boot/account/YouKeSMBDControl.h)
	void ShowShiMingOrBinDing(); // asks for what is still missing: the real name, then the phone
	void CloseModule(); // the window that they can't use, and the questions
	void ChallengeBaZhu(const std::string& name); // the tower's lord
	// A world boss's life on top of the screen.
	void ShowMsBossHpBar(bool shown, int picture, const std::string& name, int hp, int hpMax, int z, int offset, const std::vector<int>& buffs);
	void ShowLevelUpEffect();
	void requestPicHttp(); // a picture from the web
	void ShowAllServerMsg(); // makes the band in which news of all servers run
	static constexpr int kBannerTag = 20000; // the band

	// ---- What the scripts' windows hear of the server
	void HandleShenQiServerMsg(int event, int a, int b); // artifacts: events 1, 6 and 7
	void HandleStageGoalServerMsg(qov_Stream& body); // stands at the operation
	void HandleStageGoalError(int op, int code); // an award was refused

	// ---- Duels: the answers to the player who has challenged last, and to a scene where everybody may fight
	void AgreePKPlayer(engine::Node* dialog);
	void RefusePKPlayer(engine::Node* dialog);
	void AgreeMatchPlayer(engine::Node* dialog);
	void RefuseMatchPlayer(engine::Node* dialog);
	void OnConfirmForcePK(engine::Node* dialog); // stays
	void OnCancelForcePK(engine::Node* dialog); // leaves the scene
	int m_pkRequester = 0, m_matchRequester = 0; // their ids

	// ---- What stands on the map, as the server tells it (net/MapObjects.cpp)
	void MSG_DEAL_INITNPCINFO(qov_Stream& body); // tolua_export
	void MSG_DEAL_ADDNPCINFO(qov_Stream& body); // tolua_export
	void MSG_DEAL_DELNPCINFO(qov_Stream& body); // tolua_export
	void MSG_DEAL_MONSTER_MOVE(qov_Stream& body); // tolua_export
	void MSG_DEAL_MONSTER_UPDATE(qov_Stream& body); // tolua_export
	void MSG_DEAL_NIANSHOU_MOVE(qov_Stream& body); // tolua_export

	// ---- Windows, for scripts. The game itself finds them by class (control/Window.h).
	engine::Node* GetGameMap() const { return childByTag(11); } // tolua_export
	engine::Node* GetMainMenuLayer() const { return childByTag(12); } // tolua_export
	engine::Node* GetMiniChatLayer() const { return childByTag(13); } // tolua_export
	engine::Node* GetTaskTrackLayer() const { return childByTag(14); } // tolua_export
	engine::Node* GetBattleLayer() const { return childByTag(31); } // tolua_export
	engine::Node* GetHeroMainLayer() const { return childByTag(33); } // tolua_export
	engine::Node* GetPetMainLayer() const { return childByTag(35); } // tolua_export
	engine::Node* GetDuanZaoLayer() const { return childByTag(39); } // tolua_export
	engine::Node* GetTeamLayer() const { return childByTag(44); } // tolua_export
	engine::Node* GetSocialMainLayer() const { return childByTag(47); } // tolua_export
	engine::Node* GetChallengeMainLayer() const { return childByTag(48); } // tolua_export
	engine::Node* GetBangPaiLayer() const { return childByTag(49); } // tolua_export
	engine::Node* GetSysSetLayer() const { return childByTag(55); } // tolua_export
	engine::Node* GetMarketMainLayer() const { return childByTag(69); } // tolua_export
	engine::Node* GetLevelUpNotifyLayer() const { return childByTag(76); } // tolua_export
	engine::Node* GetConvoyLayer() const { return childByTag(79); } // tolua_export
	engine::Node* GetCopySweepLayer() const { return childByTag(82); } // tolua_export
	engine::Node* GetWelfareKaiFuLayer() const { return childByTag(88); } // tolua_export
	engine::Node* GetBattleBossStarLayer() const { return childByTag(92); } // tolua_export
	engine::Node* GetXiuXianLayer() const { return childByTag(104); } // tolua_export
	engine::Node* GetBagLayer() const { return childByTag(105); } // tolua_export
	engine::Node* GetFactionGuardLayer() const { return childByTag(202); } // tolua_export
	engine::Node* GetPetStanceMainLayer() const { return childByTag(210); } // tolua_export
	engine::Node* GetSingleImmortalLayer() const { return childByTag(214); } // tolua_export
	engine::Node* GetMarriageMenu() const { return childByTag(5004); } // tolua_export
	engine::Node* GetExchangeMainLayer() const { return childByTag(5005); } // tolua_export
	engine::Node* ShowTaskTrackLayer(); // tolua_export
	void RemoveNPCChatDialog() { removeChildByTag(9); } // tolua_export
	void RemoveIndependDialog() { removeChildByTag(10); } // tolua_export
	void RemoveFishingSelfBasket() { removeChildByTag(18); } // tolua_export
	void RemoveFishingOtherBasket() { removeChildByTag(19); } // tolua_export
	void RemoveItemSkillRecvNotify() { removeChildByTag(25); } // tolua_export
	void RemoveBattleLayer() { removeChildByTag(31); } // tolua_export
	void RemovePlotChatLayer() { removeChildByTag(37); } // tolua_export
	void RemoveCopyMainLayer() { removeChildByTag(42); } // tolua_export
	void RemoveSocialMainLayer() { removeChildByTag(47); } // tolua_export
	void RemovePlayerinfoLayer() { removeChildByTag(52); } // tolua_export
	void RemoveInputMsgDialog() { removeChildByTag(54); } // tolua_export
	void RemoveDailyTaskLayer() { removeChildByTag(61); } // tolua_export
	void RemoveCanImproveLayer() { removeChildByTag(72); } // tolua_export
	void RemoveLevelUpNotifyLayer() { removeChildByTag(76); } // tolua_export
	void RemovewelfareOnLineAwardLayer() { removeChildByTag(103); } // tolua_export
	void RemovePlantOprLayer() { removeChildByTag(200); } // tolua_export
	void RemoveDialogOKCancel() { removeChildByTag(5007); } // tolua_export
	void RemoveRegisterRealNameLayer() { removeChildByTag(5008); } // tolua_export

private:
	void StartLoading();
	void LoadingUpdate();
	void LoadNextSheet();
	void OnImageSyncLoad(engine::Texture* picture);
	void ShowMenu();
	void ShowTracker();
	void FinishLoading();
	void CheckHookUpdate();

	int m_loadStep = 0;
	std::vector<std::string> m_pendingSheets; // the next one last
	bool m_isSheetComing = false;
	bool m_hooking = false;
}; // tolua_export
