#pragma once
#include "control/NodeSingleton.h"
#include "control/Window.h"
#include "data/records/Plot.h"
#include <optional>

class GameMap;
class qov_hero;
namespace engine {
class NineSlice;
}

// Plays the cutscene that the server has sent: on a second map, between black bars, and no touch gets past it. While one runs,
// this node stands in the in-game layer and holds its veil, bars and actors. Effects stand in that layer itself: they may outlast it.
class CGPlotMgr : public NodeSingleton<CGPlotMgr> {
public:
	static constexpr WindowPlace kPlotMapPlace{32, 198};

	void Init(); // takes the steps out of the store and sets the stage, in place of a cutscene that still runs
	void PlayCGEffect(); // the next step
	void EndAtOnce(); // before the map changes

	bool touchBegan(const engine::Touch& touch) override;

private:
	struct Effect {
		engine::WeakPtr<engine::Node> node;
		std::optional<int> id; // by which the script knows a loop
		bool isLeft = false; // by an earlier cutscene
	};

	void ShowPlotMap();
	void ShowBars();
	void Close(); // the bars slide out
	void OnPlotModeEnd();
	void ClearStage();
	void GiveGameBack();

	// The kinds of steps. They answer how many seconds pass until the next one.
	static constexpr float kAtOnce = 0, kUntilTold = -1;
	float Speak(const CGData& step);
	float PlayOneEffect(const CGData& step);
	float MoveView(const CGData& step);
	float ShowActor(const CGData& step);
	float ShowLoop(const CGData& step);
	float Walk(const CGData& step);
	float AwaitTap(const CGData& step);
	float MoveLoop(const CGData& step);
	float Fly(const CGData& step);
	void OnCGEffectEnd(); // tells that a step is over

	qov_hero* ShowHero(engine::Point at, int z, int face);
	bool ShowNpc(int id, engine::Point at);
	bool ShowMonster(int picture, engine::Point at);
	engine::Node* FindLoop(int id) const;

	int m_plotId = 0;
	std::vector<CGData> m_steps;
	size_t m_next = 0;
	int m_kind = 0; // of the step that began last
	int m_npcId = 0; // of the NPC among the actors
	std::optional<engine::Rect> m_tapArea; // in the window, while a step waits for a tap there
	std::vector<Effect> m_effects;
};
