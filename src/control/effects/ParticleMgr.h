#pragma once
#include "engine/Callback.h"
#include "engine/Singleton.h"
#include "engine/Types.h"

namespace engine {
class Node;
}

// The one burst of stars of the interface.
class ParticleMgr : public Singleton<ParticleMgr>, public engine::Target {
public:
	void setLayerParent(engine::Node* layer) { m_layer = layer; }
	// Stars in the middle of the screen that fly to x on its lower edge, as for gained experience.
	void InitParticle(float x);
	// The same in a pet dungeon, to its counter at the top, which then counts them.
	void InitParticlePetFB();

private:
	void Fly(engine::Point from, engine::Point to, const engine::Callback<>& arrived = {});
	void CountStars();

	engine::WeakPtr<engine::Node> m_layer;
};
