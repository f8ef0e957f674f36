#pragma once
#include "control/kit/Place.h"
#include "control/lists/ObjScrollCell.h"
#include <string>

constexpr engine::Color kMedalColors[] = {Style::kRed, Style::kBlue, Style::kDarkGreen}; // the first three of a ranking

// A player's head in its frame, which is given back.
engine::Sprite* AddPortrait(engine::Node* parent, int profession, int sex, const Spot& spot);
// The ornament that he has chosen for it. With a tag it replaces the one before, also when there is none.
void AddHeadFrame(engine::Node* parent, int frame, const Spot& spot);

// A row for lists of players who ask or are asked: head, name, level with profession, fight power, and buttons at its end.
//   PlayerRow* row = PlayerRow::create({player.id, player.name, player.level, player.profession, player.sex, player.power});
//   row->AddButton(kTextAccept, priority() - 2, {this, &BangPaiApplyToJoinLayer::Accept});
//   m_list->addCell(row);
class PlayerRow : public ObjScrollCell {
public:
	struct Player {
		int id = 0;
		std::string name;
		int level = 0, profession = 0, sex = 0;
		int64_t power = -1; // negative: not shown
	};
	static PlayerRow* create(const Player& player, float width = 630);
	using ObjScrollCell::init;
	bool init(const Player& player, float width);

	int PlayerId() const { return m_playerId; }
	// From the right to the left. It reports the player's id, so it stays right when rows come and go.
	engine::MenuItem* AddButton(int caption, int priority, const engine::Callback<int>& tapped, const std::string& picture = "uis_btn_ysmall_sel.qelp");

private:
	int m_playerId = 0;
	float m_nextButtonX = 0;
};
