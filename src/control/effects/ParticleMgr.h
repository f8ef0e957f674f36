#pragma once
#include "engine/Ref.h"
#include "engine/Singleton.h"

namespace engine {
class Node;
}

// The one burst of stars of the interface.
class ParticleMgr : public Singleton<ParticleMgr> {
public:
	void setLayerParent(engine::Node* layer) { m_layer = layer; }
	// Stars in the middle of the screen that fly to x on its lower edge, as for gained experience.
	void InitParticle(float x);

private:
	engine::WeakPtr<engine::Node> m_layer;
};
