#pragma once
#include "engine/Label.h"
#include "engine/Sprite.h"
#include <vector>

// The round's number at the top of a battle, and the stars or logos that some battles lose as the rounds go by.
// Its pictures are children of the field.
class RoundDisplay : public engine::Ref {
public:
	enum Child {
		kCaption = 234,
		kNumberBack = 235,
		kNumber = 1111,
		kStars = 1121, // three
		kLogos = 1126 // two
	};
	static RoundDisplay* create(engine::Node* field);
	bool init(engine::Node* field);

	void Show(int round);
	void PlayBattleStartAnimate();

	struct Rating;

private:
	void ShowBadges(int round);

	engine::WeakPtr<engine::Node> m_field;
	const Rating* m_rating = nullptr;
	engine::RefPtr<engine::DigitLabel> m_number;
	std::vector<engine::RefPtr<engine::Sprite>> m_badges;
};
