#pragma once
#include "gameUI/activity/games/DailyGame.h"
#include "gameUI/activity/games/GameRules.h"
#include <cstdint>

struct AnimaInfo {
	struct Level {
		int token = 0; // the item that it costs
		int64_t reward = 0;
	};
	int spirit = 0; // what all have donated
	int donationsLeft = 0;
	Level levels[DonationRing::kBalls];
};

// Donations of spirit energy. The ball at the front of a ring is the level at which the player donates; a flask fills with it.
class AnimaDonateLayer : public DailyGame {
public:
	static constexpr WindowPlace kPlace{68, 10};
	static AnimaDonateLayer* create();
	bool init() override;

	void ReLoadAnimaInfo(const AnimaInfo& info);
	void SetAnimaVal(int spirit); // a donation was accepted

private:
	// Of the ring, as the layout has them.
	struct Place {
		engine::Point ball, reward, cost;
	};
	engine::Sprite* Ball(int ball) const;
	int Front() const { return DonationRing::FrontAfter(m_turns); }
	void ShowNumbers();
	void ShowTokenNum();
	void ShowWater();
	void ShowTexts(bool areShown);
	void ShowRing(float fireInterval); // at rest
	void Turn(int button);
	void TurnOnce();
	void Donate();
	void TellNoneLeft();

	WIDGET(Menu, m_datiMenu);
	WIDGET(Sprite, m_ziseqiuSprite);
	WIDGET(Sprite, m_lanseqiuSprite);
	WIDGET(Sprite, m_lvseqiuSprite);
	WIDGET(Sprite, m_baiseqiuSprite);
	WIDGET(Sprite, m_heiseqiuSprite);
	WIDGETS(Label, m_jiangliLabel, 5); // by ball: its reward
	WIDGETS(Label, m_xiaohaoLabel, 5); // and cost
	WIDGETS(Sprite, m_jiangliSpr, 5); // their captions stay in their places
	WIDGETS(Sprite, m_xiaohaoSpr, 5);
	WIDGET(Label, m_lingqijuanxianLabel); // donations left
	WIDGET(Label, m_shuziLabel); // the spirit
	WIDGET(Label, m_shijianLabel);
	engine::RefPtr<engine::Label> m_spiritOnFlask;
	engine::RefPtr<engine::Node> m_waterLevel;
	Place m_places[DonationRing::kBalls];
	AnimaInfo m_info;
	int m_turns = 0; // since the layout's order
	int m_stepsLeft = 0;
	float m_stepSeconds = 0;
	bool m_isTurning = false, m_isFilled = false;
};
