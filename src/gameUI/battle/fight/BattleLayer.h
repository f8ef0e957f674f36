#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/BattleRound.h"
#include "gameUI/battle/fight/BattleRules.h"
#include <deque>

class BattleActionPlay;
class BattleMainMenu;
class BattleUnitNode;
class RoundDisplay;
class qov_Stream;

// A battle. It covers the map while it lasts. The server decides all: it sends the line-up, then for each choice of the
// player a round, which is played record by record (BattleActionPlay), and at last the end.
class BattleLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{31, 9000};
	enum Child { // fighters have their slots as tags
		kMenu = 111,
		kJoiners = 500, // and the slot
		kAutoMark = 1124,
		kManualMark = 1125,
		kTitle = 1128,
		kSlotMarkers = 2100,
		kBeasts = 3000 // and the slot
	};
	static constexpr int kBossSlot = 3;

	static BattleLayer* create();
	BattleLayer();
	~BattleLayer() override;
	bool init() override;
	void exit() override;

	// ---- What outlives a battle
	static BattleParams& Params(); // the hero's, in the stores
	inline static bool _IsPositionFlip = false; // the player has one of the slots 1 to 6, and the halves are swapped
	static void SetSpeedUpRate(int rate);
	static float GetSpeedUpRatePercent() { return BattleRules::SpeedFactor(Params().m_speedUpRate); }
	// By the slot less 1. What is beyond the field counts as the first.
	static engine::Point GetUnitPos(int index);
	static engine::Point GetHolyBeastPos(int index);
	static int GetUnitZorder(int index);
	static void ShowBossHp(const BattleUnitData& boss, const std::vector<int>& buffs); // in a battle against a world boss

	// ---- The field (BattleLayer.cpp)
	void setData(qov_Stream& body); // the line-up
	BattleUnitNode* Fighter(int slot) const; // null for an empty slot, or none
	BattleUnitNode* HolyBeast(int slot) const;
	BattleUnitNode* OwnHero() const { return Fighter(m_ownSlot); } // null for who only watches, or has fled
	bool IsSelfHeroAlive() const;
	void createMonsterWithUnitData(const BattleUnitData& unit); // in place of who stands on its slot
	void LetGo(const BattleUnitNode& fighter); // he has fled; he is still seen running
	BattleMainMenu* GetBattleMainMenu() const { return m_menu; }
	void updateMenuHeroSkills();
	void ShowMode(); // automatic or by hand
	int SpeedLimit() const { return m_speedLimit; }
	bool HasFixedSpeed() const { return m_fixedSpeed >= 1 && m_fixedSpeed <= 4; }
	bool IsBusy() const { return m_entranceShows > 0; }

	// ---- Rounds and the end (BattleLayerRounds.cpp)
	void MSG_DEAL_BATTLE(qov_Stream& body);
	void Deal_BattleAction(BattleRound round);
	void closeBattleLayer(qov_Stream& body);
	void EndSoon(); // as soon as nothing is being shown
	void MakeWayForNext(); // it goes at once, and the game stays in battle mode
	// After a repeated login the server begins the battle anew, which replaces this one, or plays its next round. When it doesn't even
	// answer the next command it has ended it meanwhile, and the map is played again.
	void AwaitRestart(bool on = true);
	void OnChoiceMade(bool isReported); // by him or another; else it is only sent
	bool AwaitsRestart() const { return isScheduled(&BattleLayer::EndUnheard); }
	void EndNow(); // what waited for the end follows
	int Round() const { return m_round; }
	bool IsPlaying() const { return m_playing; }
	bool IsActive() const { return m_active; } // until the end begins
	bool IsEnded() const { return m_endPending; } // the server has ended it; its last round may still play

	// ---- The player's choice (BattleLayerTargets.cpp)
	bool CheckActionTarget(int command, int slot, int skill) const { return BattleRules::CanTarget(command, m_ownSlot, slot, skill); }
	void SetCanSelectEffectBySkillId(int skill);
	void ClearCanSelectEffect();
	void ClearUnitSelectedEffect();
	void TouchUnitCallBack(int slot);
	void OnDragSkillBeginCallback(engine::Node* button);
	void OnGuideSelectUnit(engine::Point slotPoint, bool shown);
	bool isTeamLeader() const { return BattleRules::LeadsTeam(m_ownSlot, Occupants()); }
	bool CheckRunAwayBtnState() const { return BattleRules::CanRunAway(m_ownSlot, Occupants()); }
	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch&) override { RemoveDragIcon(); }

private:
	using Fighters = std::array<engine::WeakPtr<BattleUnitNode>, BattleRules::kSlots>;

	void AddBackground();
	void AddSlotMarkers();
	BattleUnitNode* Dress(BattleUnitNode* fighter);
	BattleUnitNode* MakeFighter(const BattleUnitData& unit);
	void SetOnSlot(BattleUnitNode* fighter);
	void AddHolyBeast(const BattleUnitData& unit);
	void ShowWorldBoss(const std::vector<int>& buffs);
	void SpecialShowUnit(BattleUnitNode* fighter);
	void OnEntranceShown();
	void SetOtherHeroPreparing(bool shown);
	void ShowOwnAnger();
	bool IsOwn(const BattleUnitData& unit) const;

	void OnChoice(const BattleChoice& choice);
	void AddJoiner(const BattleUnitData& unit);
	bool HasRecords() const { return !m_beastActions.empty() || !m_actions.empty(); }
	BattleActionPlay* TakeRecord();
	void FinishRound();
	void DelayToPlayAni();
	void AnimateActionEndCallBack();
	void GoOn();
	float StartRoundEndEvent();
	bool LetJoinersIn();
	void EndRound();
	void AwaitTurn();
	void LeaveChoiceToServer(); // the hero has fallen
	void GotoNextTurn();
	void ApplyBuffs();
	void ApplyAngers();
	void StartEndAnimate();
	void EndUnheard();
	void LeaveBattleMode();

	BattleRules::Occupants Occupants() const;
	BattleUnitNode* UnitForTouch(const engine::Touch& touch) const;
	void RemoveSkilldrag(float seconds);
	void RemoveDragIcon();

	Fighters m_fighters, m_joiners; // by the slot less 1
	std::array<engine::WeakPtr<BattleUnitNode>, BattleRules::kBeastSlots> m_beasts;
	engine::RefPtr<BattleMainMenu> m_menu;
	engine::RefPtr<RoundDisplay> m_display;
	int m_ownSlot = -1;
	int m_speedLimit = 0, m_fixedSpeed = 0;
	int m_entranceShows = 0;
	bool m_holdsBattleMode = true;
	bool m_isCommandOut = false; // while a restart is awaited: he has chosen, and nothing was heard since

	int m_round = 0;
	std::deque<BattleActionData> m_beastActions, m_actions;
	engine::WeakPtr<BattleActionPlay> m_play; // the record that is being played
	std::vector<BattleRound::Anger> m_angers; // for the next turn
	std::vector<BattleRound::Buffs> m_buffs; // for the next round
	std::deque<BattleRound::Speech> m_speeches;
	std::vector<BattleChoice> m_choices; // for the next turn
	bool m_playing = false; // a round, with what follows its records
	bool m_endPending = false, m_active = true;

	int m_selectedSlot = 0; // the target of this turn; 0: none yet
	engine::RefPtr<engine::Node> m_dragIcon;
	engine::WeakPtr<BattleUnitNode> m_underFinger;
	engine::Point m_dragPoint; // where the touch began; after it, where the icon flies to
	float m_dragAlpha = 0;
};
