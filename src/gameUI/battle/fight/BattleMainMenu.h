#pragma once
#include "control/kit/Place.h"
#include "shell/helpers/Deadline.h"
#include <map>

class BattleLayer;
namespace engine {
class Progress;
}

// The command bar of a battle: the hero's skills with his anger and the countdown, and the switches for automatic fighting and speed.
class BattleMainMenu : public engine::Node {
public:
	enum Button { // a skill's and its mask have the same tag
		kNone = -1,
		kAuto = 1,
		kSpeed = 2,
		kSingleSkill = 10001,
		kGroupSkill,
		kSpecialSkill,
		kHead, // the anger skill
		kRunAwayEntry = 10009, // a skill's button that runs away without asking
		kRunAway = 100011
	};

	static BattleMainMenu* create(BattleLayer* battle);
	BattleMainMenu();
	~BattleMainMenu() override;
	using Node::init;
	bool init(BattleLayer* battle);

	engine::Node* GetMainNode() const { return m_main; }
	engine::Menu* GetSkillMenu() const { return m_skills; }
	engine::Menu* GetSkillMaskMenu() const { return m_masks; }
	engine::MenuItem* GetAutoModeBtn() const { return m_options->item(kAuto); }

	// ---- Skills (BattleMainMenuSkills.cpp)
	static int GetMySkillByType(int kind); // 0: the hero has none
	void UpdateSkillMenu();
	bool SelectSkill(int button); // and marks its targets; not the anger skill before the anger is full
	void SetSelectTAG(int button);
	int GetSelectTAG() const { return m_selectTag; }
	int GetSelectValue() const; // its skill; -1
	void ShowSkillMask(bool masked, int chosenSkill = -1); // that one stays bright
	bool IsMasked() const { return m_masked; }
	void SetSkillFraze(int skill); // it has been used, and cools down
	bool IsSkillFraze(int skill) const;
	int GetSkillFrazeRoundMax(int skill) const; // the first round in which it may be used again; -1
	static bool isNeedCreateRunAwayBtn();
	void showRunAwayDialog();

	// ---- Turns and modes (BattleMainMenu.cpp)
	void SendBattleAction(int command, int skill, int target); // once a turn
	bool IsTurn() const { return m_isTurn; }
	bool AwaitsChoice() const { return isScheduled(&BattleMainMenu::OnSelectSkillUpdate); } // no command of this turn is out
	void BeginTurn() { m_isTurn = true; }
	void EndTurn();
	void GotoNextTurn(); // shows it
	void OfferChoiceAgain(); // the server has refused it
	void StartSelectSkillTimer(float delay); // in his turn. It counts on from the number that it shows.
	void ResetSelectSkillTime(int seconds);
	void ChangeAutoMode(bool on);
	void UpdateSpeedUpMenuItem(int step);
	void UpdateAnger(int anger, int maxAnger);
	void GiveMiniChatBack(); // the battle goes

private:
	void AddSkillButtons();
	engine::MenuItem* AddSkillButton(int tag, engine::Point at);
	void FillButton(engine::MenuItem* button, int skill);
	void OnSkillMenuCallBack(engine::Node* button);
	void OnSkillMenuMaskCallBack();
	void runAwayConfirmBtn();

	void AddAngerBar();
	void AddCountdown();
	void AddOptions();
	void OnSelectSkillUpdate();
	void ShowSeconds(int seconds);
	void OpenAutoMode();
	void DelayAutoFight();
	void OnAutoButton();
	void OnSpeedButton();
	void FollowMode();
	void ShowMainNode(bool shown, bool isAnimated);
	void ShowMiniChatLayer(bool shown);
	void OnAngerAniUpdate();
	void SetHeroAngerFullEffect(bool isFull);

	engine::WeakPtr<BattleLayer> m_battle;
	engine::RefPtr<engine::Node> m_main, m_countdown;
	engine::RefPtr<engine::Menu> m_skills, m_masks, m_options;
	engine::RefPtr<engine::DigitLabel> m_seconds;
	engine::RefPtr<engine::Progress> m_angerBar;
	engine::WeakPtr<engine::Node> m_runAwayDialog; // it has the same tag as the options

	int m_selectTag = kNone;
	bool m_masked = false;
	std::map<int, int> m_buttonSkills;
	std::map<int, int> m_frozenUntil; // by skill
	float m_angerTarget = 0; // percent
	bool m_isTurn = true; // the player's, and its command isn't out
	int m_secondsLeft = 0; // as shown
	Deadline m_choiceEnd;
	int64_t m_nextToggle = 0; // steady milliseconds
};

// A skill's icon in its frame, as it is dragged.
engine::Sprite* AddSkillIcon(engine::Node* parent, engine::Texture* icon, const Spot& spot);
