#pragma once
#include "gameUI/activity/HeldSheet.h"
#include "gameUI/activity/games/DailyGame.h"
#include "shell/helpers/Deadline.h"
#include <map>
#include <vector>

class FingerGuessLayer;
class ObjScrollView;
class qov_hero;
struct HeroData;

// The dice board. The server rolls; everybody who has joined walks over its squares, and meets duels, chests and thieves.
class AdvancePathLayer : public DailyGame {
public:
	static constexpr WindowPlace kPlace{64, 10};
	enum ChildTag { // of the layout's root
		kPlayersTag = -2,
		kReportsTag = -3,
		kRollTag = -4,
		kClockTag = -5
	};
	static AdvancePathLayer* create();
	bool init() override;

	void ReLoadPlayerData(const std::vector<HeroData>& players); // `sid` is a player's square
	void SetPlayerMove(int playerId, int square, int multiplier, Deadline cooldown);
	void ResetTime(Deadline cooldown); // the next roll is free then
	void ReLoadWarCast(int kind, const std::string& text);

	// What the server offers on a square.
	void OfferFingerGuess();
	void OfferBox();
	void OfferThief();
	FingerGuessLayer* Duel() const; // null while none is played
	qov_hero* CharacterOf(int playerId) const; // null for one who isn't listed

private:
	struct Player {
		engine::RefPtr<qov_hero> character;
		int square = 0; // as the last list said
	};
	struct Move {
		int from = 0, to = 0, multiplier = 1;
		Deadline cooldown;
	};
	ObjScrollView* AddList(int tag);
	ObjScrollView* List(int tag) const;
	void ShowList(int button);
	void ShowRules();
	void Stand(const HeroData& player);
	void ViewPlayer(int row);

	bool touchBegan(const engine::Touch& touch) override;
	void TapDie();
	void FreeDie() { m_isDieFree = true; }
	bool IsRolling() const { return Root()->childByTag(kRollTag); }
	void EndRoll();
	void Arrive();
	void CloseWindow() override;

	int PriceOfRoll() const;
	void AskToPayForRoll();
	void PayForRoll();
	void ShowVip();
	void StartDuel();
	template <int Op, int Choice> void Answer();

	HeldSheet m_sheet{"ccb_res/huodong_chuangguan01"};
	WIDGET(Menu, m_chuangguanMenu);
	WIDGET(Label, m_timeLabel);
	engine::RefPtr<engine::Sprite> m_die;
	std::map<int, Player> m_players; // by id
	std::vector<int> m_rows; // their ids, as listed
	Move m_move; // the own last one
	Deadline m_cooldown;
	int m_askedPrice = 0; // of the open question
	bool m_isDieFree = true;
};
