/*
 * Gives layers and scenes the window's size and keeps a layer registered for the back key only
 * while it is on stage. enter() and exit() mirror each other; setBackKeyEnabled() registers
 * directly only if the layer is already running.
 */
#include "engine/Layer.h"
#include "engine/Director.h"

namespace engine {

Layer* Layer::create() { return Create<Layer>(); }

static void fillWindow(Node* node) {
	node->setAnchor({0.5f, 0.5f});
	node->setAnchorCounts(false);
	node->setContentSize(director().windowSize());
}

bool Layer::init() {
	fillWindow(this);
	return Node::init();
}

void Layer::enter() {
	if (m_backKey) director().listenToBackKey(this, true);
	Node::enter();
}

void Layer::exit() {
	if (m_backKey) director().listenToBackKey(this, false);
	Node::exit();
}

void Layer::setBackKeyEnabled(bool enabled) {
	if (m_backKey == enabled) return;
	m_backKey = enabled;
	if (isRunning()) director().listenToBackKey(this, enabled);
}

Scene* Scene::create() { return Create<Scene>(); }

bool Scene::init() {
	fillWindow(this);
	return Node::init();
}

}
