#pragma once
#include "engine/Node.h"
#include <string>

struct CopyAwardData;
namespace engine {
class Sprite;
}

// Prizes in a circle, and an arrow that the player sets off. The server has decided where it stops.
// Whatever pictures or prizes are missing, it turns once and then says that it has stopped.
class PrizeWheel : public engine::Node {
public:
	static std::string EggPicture(int quality);
	using Node::init;
	bool init(const CopyAwardData& award, const std::string& title, const engine::Callback<>& stopped);
	void setPriority(int priority) override;

	engine::Sprite* PrizePicture() const { return m_prize; } // null when no cell holds it

private:
	void AddCells(const CopyAwardData& award);
	void Turn();
	void ShowPrize();
	void Report() { m_stopped(); }

	engine::RefPtr<engine::Node> m_disc, m_arrow, m_menu;
	engine::RefPtr<engine::Sprite> m_prize;
	engine::Callback<> m_stopped;
	float m_prizeAngle = 0;
	bool m_enlargesPrize = false, m_hasTurned = false;
};
