#pragma once
#include "control/kit/Place.h"
#include "data/records/Reward.h"
#include <climits>
#include <string>
#include <vector>

// How a window shows rewards. The default is what most do; a window states once what it does otherwise:
//   static const RewardLook kLook{{{Reward::kBoundIngots, 3012, 26921}, {Reward::kExperience, RewardLook::kNone}}};
struct RewardLook {
	static constexpr int kNone = -1, kUsual = 0;
	static constexpr int kNoCount = INT_MAX; // as leastCount
	struct Currency {
		int id;
		int picture; // the number of an item picture
		int name = kUsual; // a text id
		float scale = 1;
	};
	enum Tap {
		kOpensAll, // an item's popup, a pet's details
		kOpensItems,
		kTipsPets // items of the table open; a pet tells its name
	};

	static std::vector<Currency> WithoutNumbered(); // for a window that has no picture for titles, wings and mounts

	std::vector<Currency> currencies = {}; // those that differ
	int leastCount = 0; // a smaller one isn't written
	Tap tap = kOpensAll;
	engine::Point popupPlace{290, 115};
	float petScale = 0.9f;
	const char* frame = "wupingkuang.qelp"; // of AddReward
	float petWidth = 0; // in place of petScale, whatever size the head has
	engine::Point petPopupPlace{320, 80};
	bool countsAll = false; // what has no picture, too
};

// Empty for what is unknown.
std::string RewardName(const Reward& reward, const RewardLook& look = {});
std::string RewardPicture(const Reward& reward, const RewardLook& look = {});

// A reward's picture and count. It keeps its reward, so no id has to travel as a tag.
class RewardIcon : public engine::Node {
public:
	using Node::init;
	bool init(const Reward& reward, const RewardLook& look, engine::Size slot);

	const Reward& reward() const { return m_reward; }
	const std::string& name() const { return m_name; }
	void Open(); // what a tap does

private:
	Reward m_reward;
	std::string m_name;
	RewardLook::Tap m_tap = RewardLook::kOpensAll;
	engine::Point m_popupPlace, m_petPopupPlace;
};

// In a slot of a layout, in place of the reward before. A slot that is a button opens it from now on, whatever its tag.
//   m_nameLabel->setText(ShowReward(Item(kFirstSlot + i), rewards[i])->name());
RewardIcon* ShowReward(engine::Node* slot, const Reward& reward, const RewardLook& look = {});
// With a frame and a button of its own, for rows and cells.
RewardIcon* AddReward(engine::Node* parent, const Reward& reward, const Spot& spot, int priority, const RewardLook& look = {});
