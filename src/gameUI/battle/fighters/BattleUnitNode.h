#pragma once
#include "control/kit/Place.h"
#include "data/records/BattleRound.h"
#include "gameUI/battle/fighters/FighterModel.h"
#include "gameUI/battle/fighters/FighterSounds.h"
#include <deque>

// One fighter on the field: how it looks, what it has left, and what happens to it. What it does is told by a BattleActionPlay.
// Numbers, texts and balloons that rise from it go to its parent, the field.
class BattleUnitNode : public engine::Node {
public:
	using Facing = FighterModel::Facing;
	enum Child {
		kLightRingOfHero = 101,
		kModel = 111,
		kQuality = 112,
		kHpFill = 345,
		kHpFrame = 346,
		kName = 347, // and in it the level
		kClickMark = 348,
		kPreparingHint = 390,
		kSelectedMark = 400,
		kCanSelectMark = 401,
		kAngerBurning = 600,
		kAngerBoom = 601,
		kLightRing = 602
	};

	const BattleUnitData& getBattleUnitData() const { return m_data; }
	int Slot() const { return m_data.m_slot; }
	bool IsHero() const { return m_data.m_kind == BattleUnitData::kHero; }
	bool IsAlive() const { return m_alive; } // a dead hero stays on the field; the others leave it
	bool IsLeftSide() const { return m_model->look().isLeftSide; }
	template <class T> T BySide(T left, T right) const { return IsLeftSide() ? left : right; }
	engine::Point HomePos() const { return m_homePos; }
	engine::Point HitPoint(int index) const { return m_hitData.points[index]; } // 0 the head, 1 to 3 on the body
	engine::Point OverHead(float height) const { return {0, (HitPoint(0).y + height) * m_modelScale}; }
	engine::Point OnField(engine::Point own) const { return toParent().apply(own); }
	FighterModel* GetUnitModel() const { return m_model; }

	// ---- Look (BattleUnitNode.cpp)
	void AddEffect(const HeroEffectData& effect) { m_model->AddEffect(effect); }
	void SetQualityEffect(int quality);
	void ShowHpAndName(bool bar, bool name);
	void ShowLv(bool shown);
	void ShowSelfAniModel(bool shown); // with its buffs
	void HideSelfUrva(); // the same, and it stands again
	void ShowAll(bool shown); // model, bar and name
	void DelayShowSelf() { ShowAll(true); }
	void ShowPreparingHint(bool shown);
	void SetSelectedEffect(bool on);
	void SetCanSelectEffect(bool on);
	void CreateClickEffect();
	void DelClickEffect();
	void SetAngerBurningEffect(bool on);
	void SetAngerBoomEffect(bool on);
	void ShowAnger(bool on); // both
	void SetLightRing(bool on, int opacity, engine::Color color);

	// ---- Movements. What is played once ends in standing, or lying.
	StepTimes PlayAnimateByState(int state, const Facing& facing = {});
	void StartAnimate() { PlayAnimateByState(FighterModel::kStand); }
	void SetStandDelay(float seconds) { m_standDelay = seconds; } // before it stands the next time
	void SetSkill(int skill) { m_skill = skill; } // whose sound its attacks make; 0: none
	void PlaySkillSound(const FighterSounds::Cry& otherwise) const;
	void Move(engine::Action* way); // in place of the way it is on
	void StandAt(engine::Point place);
	void ReturnToPoint(); // and is seen there
	float BeginEntrance(const char* animation, float interval); // it takes so many seconds
	void EndEntrance();

	// ---- Touches
	void SetTouchCallBack(const engine::Callback<int>& touched) { m_touched = touched; } // it gets the slot
	void DoClickOption();
	bool IsUnder(engine::Point windowPoint) const;
	bool touchBegan(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch&) override { DelClickEffect(); }
	void touchCancelled(const engine::Touch&) override { DelClickEffect(); }

	// ---- What happens to it (BattleUnitHits.cpp)
	static constexpr int kNoSpark = -1;
	static bool HasSpark(int skill); // that strikes all at once; single blows always have one
	void BeAttacked(const BattleHit& hit, int sparkOfSkill = kNoSpark);
	void TakeDamage(int damage, int reviveHp = 0); // a negative one heals
	void GainHp(int hp);
	void BeUseItem(int hp, int anger);
	void UpdateCurrentAnger(int anger);
	void SkipNumbers(); // that wait to be shown; its bar follows at once
	void ShowBossLife() const; // in the big bar, if it is a world boss
	void Escape(); // its bar and name fade, then it runs away

	// ---- Buffs (BattleUnitBuffs.cpp)
	void AssignBuff(uint64_t mask);
	uint64_t BuffMask() const { return m_buffMask; }

	// ---- What rises from it (BattleUnitTexts.cpp)
	void ShowBeAttackActionExText(const char* picture); // one at a time; of those that wait, the newest
	float SpeakMsg(const std::string& text); // for so many seconds

protected:
	// All in which heroes and monsters differ.
	struct Setup {
		std::string modelName;
		const UnitHitData* hitData = nullptr;
		engine::Color nameColor;
		float nameY = 0;
		bool hasLevel = true;
		const char *angerBurning = "", *angerBoom = "";
	};
	bool Init(const BattleUnitData& data, const Setup& setup);
	engine::Node* HpFrame() const { return m_hpFrame; }
	UrvaAnim* AddRing(const Spot& spot, int opacity, engine::Color color);

private:
	struct BuffUnitData {
		int id;
		engine::RefPtr<engine::Node> effect;
	};
	struct BuffLook;

	void AddHpBar(engine::Point at);
	void AddName(const Setup& setup);
	void AnimateStateCallBack();
	void PrepareStates();

	void ShowSpark(int skill);
	void UnitDeath();
	void FlyOff();
	void StartSpin();
	void Spin();
	void Flee();
	void RunOn(float seconds);

	void AddBuff(const BuffLook& buff);
	void DeleteBuff(int id);
	void ShowBuffEffects();

	void HpChangeEffect(int64_t change, bool isBig);
	void ResetIsPlayDamage();
	void HpEffectUpdate();
	void ShowHpRatio(float ratio);
	void CreateText(const char* picture);
	void OnNextActionText(engine::Node* text);

	BattleUnitData m_data;
	UnitHitData m_hitData;
	bool m_alive = true, m_isEscaping = false;
	float m_modelScale = 1;
	engine::Point m_homePos;
	const char *m_angerBurning = "", *m_angerBoom = "";
	engine::RefPtr<FighterModel> m_model;
	engine::RefPtr<engine::Sprite> m_hpFill, m_hpFrame;
	engine::RefPtr<engine::Node> m_name;
	engine::Callback<int> m_touched;

	Facing m_facing; // of the last state
	float m_standDelay = 0;
	int m_skill = 0;
	int m_spinStep = 0;
	int m_fadeOpacity = 0;

	uint64_t m_buffMask = 0;
	std::vector<BuffUnitData> m_buffs;

	float m_hpRatio = 0, m_shownHpRatio = 0;
	bool m_playingDamage = false;
	std::deque<int> m_pendingDamages; // while a number is shown
	bool m_textShowing = false;
	const char* m_pendingText = nullptr;
	std::vector<engine::WeakPtr<engine::Node>> m_texts; // that have settled
};
