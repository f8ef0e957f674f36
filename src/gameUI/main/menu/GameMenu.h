#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <array>

struct ButtonPlace;
struct EventTime;
struct HeroData;
struct MenuState;
struct YuRenJie;

// The main menu: the hero's header, the experience bar and every button over the map. Each map has a new one, filled from the stores.
// Buttons are known by their tags (MenuButtons.h); what is said of a button that isn't there does nothing.
class GameMenu : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{12, 3};
	static GameMenu* create(); // tolua_export
	bool init() override;
	void ShowStoredButtons(); // those of the hero's level and of all that is running

	// ---- Buttons by hand. One that is there takes the new picture, place and visibility; the pressed picture isn't used.
	void AddHrMenuItem(const std::string& normal, const std::string& pressed, engine::Point at, int tag, bool shown); // tolua_export
	void AddStaticMenuItem(const std::string& normal, const std::string& pressed, engine::Point at, int tag, bool shown); // tolua_export
	void RemoveMenuItemByTag(int tag); // tolua_export
	void SetButtonVisibleByTag(int tag); // tolua_export
	engine::Menu* getMenuByType(int type) const; // 0 horizontal, 1 vertical, 2 static; else null // tolua_export
	engine::MenuItem* FindButton(int tag) const; // in any of the three, or null

	// ---- Taps. The sender's tag says which button it is, so that others' buttons can stand in.
	void HorMenuCallBack(engine::Node* sender); // tolua_export
	void VerMenuCallBack(engine::Node* sender); // tolua_export
	void StaticMenuCallBack(engine::Node* sender); // tolua_export
	void Tap(int tag); // as if the player had tapped that button, also one that isn't there
	void ExitCopyCallBack(engine::Node* sender); // out of a special scene // tolua_export
	void BaiHuaXianZiCallBack(engine::Node* sender); // this and the next six: the player wants to go there // tolua_export
	void ChanlengeLingmoCallBack(engine::Node* sender); // tolua_export
	void FlyFaryFieldCallBack(engine::Node* sender); // tolua_export
	void GoFishingCallBack(engine::Node* sender); // tolua_export
	void GoLeiTaiCallBack(engine::Node* sender); // tolua_export
	void GoToConvoyCallBack(engine::Node* sender); // tolua_export
	void KunLunShanCallBack(engine::Node* sender); // tolua_export
	void StartHookCallBack(engine::Node* sender); // automatic fighting begins // tolua_export
	void CanImproveSchedule(float unused = 0); // looks for all that could be improved // tolua_export

	// ---- Where the buttons stand
	void ReSetMenuPosition(); // the bottom row, the column above it, the top row and the activities // tolua_export
	void ResetActiveMenuItem(); // the activities; without any, the next reward or the festival // tolua_export
	void RearrangeStaticMenu(); // the events on the right // tolua_export
	void RearrangeThirdRowMenu(); // tolua_export
	void ResetTishiIcon(); // the notices // tolua_export
	void SetBottomMenuHide(bool folded); // tolua_export
	bool IsBottomFolded() const { return m_bottomFolded; }
	void SetTopMenuHide(); // folds or unfolds // tolua_export
	void HideTopMenu(); // folded at once // tolua_export
	void OpenFuLiButton(bool open, int unused = 853); // the welfare panel // tolua_export
	void UpdateWelfarePanel(); // the open one: what there is to get has changed
	void HideMenuMenuExceptChatMenu(bool hidden); // tolua_export

	// ---- Buttons that come and go. They ask themselves whether the player may have them here and now.
	void TurnOnButtonByLevel(int level); // all that level and scene decide // tolua_export
	void PushFuncButton(int tag); // makes room for a feature that has just been unlocked // tolua_export
	void ShowConvoyButton(bool on); // tolua_export
	void TuenOnBtnJiaYuanZx(bool on); // tolua_export
	void TurnOnAnimaButton(bool on, bool shown); // tolua_export
	void TurnOnAskJieYiButton(bool on, int unusedId = 0, const char* unusedName = "", int unusedLevel = 0, const char* unusedText = "", int unusedCount = 0); // tolua_export
	void TurnOnAutoYunshouButton(bool on); // tolua_export
	void TurnOnAwardStarButton(bool unused = false); // tolua_export
	void TurnOnBaiHuaButton(bool on); // tolua_export
	void TurnOnBangDingShouJi(bool unused = true); // tolua_export
	void TurnOnBossButton(bool unused = false); // tolua_export
	void TurnOnBtnJiaYuan(); // tolua_export
	void TurnOnBtnJiaYuanDecorate(); // tolua_export
	void TurnOnBtnJiaYuanXianLv(bool on); // tolua_export
	void TurnOnCangbaotuButton(bool on); // tolua_export
	void TurnOnChengzhangJiHua(bool on); // tolua_export
	void TurnOnChuangGuanBtn(bool on); // tolua_export
	void TurnOnClimbTowerButton(bool unused = false, bool unusedToo = false); // tolua_export
	void TurnOnCombatButton(bool on, bool unused = false); // tolua_export
	void TurnOnConvoyButton(bool on); // tolua_export
	void TurnOnCopyButton(bool on, bool shown); // tolua_export
	void TurnOnDailyQuestionButton(bool on); // tolua_export
	void TurnOnDiscountButton(bool on); // tolua_export
	void TurnOnEmailButton(); // tolua_export
	void TurnOnFactionBattleBtn(bool on); // tolua_export
	void TurnOnFactionWarBtn(bool on); // tolua_export
	void TurnOnFahongbaoButton(bool on); // tolua_export
	void TurnOnFanpaiButton(bool on); // tolua_export
	void TurnOnFeiShengButton(bool unused = true); // tolua_export
	void TurnOnFeiShengXiuLianButton(bool unused = true); // tolua_export
	void TurnOnFirstPayButton(bool on); // tolua_export
	void TurnOnFishingButton(bool on); // tolua_export
	void TurnOnFlyFaryButton(bool on); // tolua_export
	void TurnOnFuliButton(bool unused = true); // tolua_export
	void TurnOnHookButton(bool shown); // tolua_export
	void TurnOnInviteBangPaiButton(bool on); // tolua_export
	void TurnOnInviteTeamButton(bool on); // tolua_export
	void TurnOnKaifuButton(bool on); // tolua_export
	void TurnOnKuaFuDuoBao(bool on); // tolua_export
	void TurnOnKunLunShanButton(bool on); // tolua_export
	void TurnOnLeiTaiButton(bool on); // tolua_export
	void TurnOnLingMoButton(bool on); // tolua_export
	void TurnOnLingShuButton(bool shown, int seconds); // tolua_export
	void TurnOnLundaoBtn(bool on, int state); // tolua_export
	void TurnOnMagicFireButton(bool on); // tolua_export
	void TurnOnMarriageCardBtn(bool on); // tolua_export
	void TurnOnMarriageCardOtherBtn(bool on); // tolua_export
	void TurnOnMarriageStartBtn(bool on, int seconds); // tolua_export
	void TurnOnPromoteButton(bool on); // tolua_export
	void TurnOnRenShenGuo(bool on); // tolua_export
	void TurnOnRobButton(bool on); // tolua_export
	void TurnOnSecondPayButton(bool on); // tolua_export
	void TurnOnShuQiHuoDongButton(bool on); // tolua_export
	void TurnOnTangBaoCiFu(bool on); // tolua_export
	void TurnOnWanfaButton(bool shown); // tolua_export
	void TurnOnXinFuKaiFuButton(bool on); // tolua_export
	void TurnOnXingFuDaiButton(bool on); // tolua_export
	void TurnOnYaoShiDuoBao(bool on); // tolua_export
	void TurnOnZhiGouButton(bool on); // tolua_export
	void TurnOnZhongZhiYuan(bool on); // tolua_export

	// ---- Previews: the next reward of a young hero, by a state that follows from his level, and the festival
	void OpenWingsIconButton(bool on); // tolua_export
	void onClickWingBtn(); // shows the reward // tolua_export
	int getCurrentMainMenuGuideState() const; // from 1; -1 for none // tolua_export
	int getDataByGuideState(int state) const; // the id of the pet, mount or item // tolua_export
	bool isItemTypeByState(int state) const; // tolua_export
	std::string getPicFileNameByState(int state) const; // its caption // tolua_export
	void OpenChristmasIconButton(bool on); // from the store // tolua_export
	void ResetChristmasIconButton(); // its count and time // tolua_export

	// ---- Switches
	void ChangeConvoyBtnState(engine::Node* button); // an escort between walking by itself and by hand; null finds the button // tolua_export
	void ChangeYunShouBtn(); // the same for a divine beast's // tolua_export
	void SetHookMenuState(bool on); // the button of automatic fighting // tolua_export

	// ---- The header
	void UpDataShow(); // the hero's portrait, level, experience and power // tolua_export
	void UpDataPetShow(); // the fighting pet's head // tolua_export
	void UpdateVipState(int vip); // tolua_export
	void OnDelayExpProgress(float unused = 0); // the experience bar begins to fill // tolua_export
	void OnSysTimeUpdate(float dt); // every second: the clock, and events that run by it // tolua_export
	void UpdateYuRenJieLeft(const YuRenJie& event); // how often the April fools still give something // tolua_export
	void CreateNearPlayerShow(const HeroData& player); // his card, with what can be done with him // tolua_export

	// ---- Dots and counters
	void addEffectToMenuItem(int tag, bool on, int style); // MenuButton::Effect // tolua_export
	void UpdateRedDot(int tag, bool on); // tolua_export
	void SetGamePlayButtonNum(int tag); // how often it can still be played, from the store // tolua_export
	void CheckCanGetWard(); // the welfare's awards // tolua_export
	void SetAwardFlag(); // a stage goal's // tolua_export
	void CheckEmailButton(); // tolua_export
	void CheckHomeDot(); // the hero may found a home, and hasn't looked
	void ChectZuoQiRed(); // a mount can be got // tolua_export
	void ChectLingShouRed(); // a spirit beast // tolua_export
	void CheckShenQiRed(); // an artifact // tolua_export
	void CheckShuYeRed(); // any of the three, on the folded row // tolua_export
	void CheckPetRedDot(float unused = 0); // tolua_export
	void UpdateJingJieDot(); // the hero can rise to the next realm // tolua_export
	void ShowHongbaoRedPoint(bool on); // tolua_export
	void ShowXingFuBaoDaiRedPoint(bool on); // tolua_export
	void ShowAskJieYiRedPoint(bool unused); // tolua_export

	// ---- Countdowns
	void setManyTimesExp(bool on, float seconds); // multiplied experience // tolua_export
	void setLockTime(bool on, float seconds); // nobody may attack the hero for that long // tolua_export
	void setOnlineTiming(bool on, int seconds); // until the next online gift // tolua_export
	void RemoveOnlineTimeLabel(); // tolua_export
	void setKuaFuDuoBaoTiming(bool unused, int seconds); // until the treasure of all servers is opened // tolua_export
	void CheckKuaFuDuoBaoTimer(float unused = 0); // tolua_export
	void setAdvaceTiming(bool on, int seconds); // until the dice board's button is back // tolua_export
	void UpdateFactionWarTimer(int seconds); // until the guild battle // tolua_export
	void UpdateFactionWarVal(int value); // tolua_export
	void ShowXJDHTimer(int unused, const std::string& text, int seconds); // the contest's banner // tolua_export
	void ShowWWDXTimer(int unused, const std::string& text, int seconds); // the tournament's // tolua_export
	void ShowMsBossTimer(int seconds); // that of the boss of all servers // tolua_export
	void StartTrialCountdown(int seconds); // at its end the hero leaves the trial
	void TimerCallBack(int displayType, int tag); // a countdown is over; its display type tells which // tolua_export
	void ZhigouButtonCallBack(int unused = 0, int unusedToo = 0); // tolua_export

private:
	// Buttons by their rows (MenuTable.h)
	engine::MenuItem* AddMainMenuItem(engine::Menu* menu, const std::string& picture, engine::Point at, int tag, bool shown);
	engine::MenuItem* Add(int tag, bool shown = true); // whatever its gates say
	engine::MenuItem* Switch(int tag, bool on, bool shown = true); // the button, when it has been turned on
	void SwitchByClock(int tag, bool on, const EventTime& time);
	void ShowPicture(engine::Node* button, const char* picture);
	void AddEverydayButtons();
	void AddFeatureButtons(int level);
	void AddTownButtons(int level);
	void AddSceneButtons();

	void TapHorizontal(int tag);
	void TapVertical(int tag);
	void TapStatic(int tag);
	void BeginTap();
	void RunTap(int tag, int menu);

	MenuState State() const;
	void Place(const std::vector<ButtonPlace>& places);
	void Arrange(int arrangement);
	void ShowWelfarePanel();
	void HideWelfarePanel();
	bool BeginFold(float seconds); // false while the last one blocks it
	void ResetClickFrazeCallBack() { m_clickReady = true; }
	void ShowFoldMark();

	void InitHeader();
	void ShowBanner(int tag, const std::string& text, float y, int seconds, int displayType, float gap);
	engine::Node* GuildBattleBoard();
	void AwaitDiceBoard();
	void EndTrial();
	void RemoveKuaFuDuoBaoTiming();
	void StartMarriageCallBack();
	void ChristmasIconButtonCallBack();
	void RemoveFromButton(int tag, int child);

	WIDGET(Menu, m_horMenu);
	WIDGET(Menu, m_newanjianMenu);
	WIDGET(Sprite, heroheadspr);
	WIDGET(Sprite, petheadspr);
	WIDGET(Sprite, img_headquan);
	WIDGET(Sprite, img_petheadquan);
	WIDGET(Sprite, headbakSpr);
	WIDGET(Sprite, zhandouliSpr);
	WIDGET(Sprite, numbackSpr);
	WIDGET(Sprite, mapbackSpr);
	WIDGET(Sprite, m_jiaohaoSprite); // a plus on the fold button
	WIDGET(Sprite, m_chenghaoSprite); // a cross
	WIDGET(Label, m_zhandouliLabel); // these three only give places
	WIDGET(Label, m_herolevellabel);
	WIDGET(Label, petlevelLabel);
	WIDGET(Label, yurenjie_left);
	engine::RefPtr<engine::Menu> m_staticMenu;
	std::array<engine::Menu*, 3> Menus() const { return {m_horMenu, m_newanjianMenu, m_staticMenu}; }

	bool m_bottomFolded = true, m_topFolded = false;
	bool m_clickReady = true; // a row may fold or unfold
	bool m_zuoQiRed = false, m_shenQiRed = false, m_lingShouRed = false;
	int m_guideState = -1; // of the reward that is shown
	float m_sinceTimeAsked = 0;
	std::vector<int> m_kuaFuDuoBaoTimes; // when the treasure of all servers is opened
}; // tolua_export
