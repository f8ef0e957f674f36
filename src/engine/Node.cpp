/*
 * Keeps the tree of nodes, takes them on and off stage, and works out where they stand. A parent
 * holds one reference to each child, taken in insertChild and given back in detach or the
 * destructor. Adding to a running parent calls enter; removing calls exit, then cleanup if asked,
 * while the parent is still set. Hooks may change the tree as it is walked, so the walks check
 * again whether a child still belongs. Touch settings are stored at any time but registered only
 * on stage.
 */
#include "engine/Node.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/draw/FrameWork.h"
#include "engine/draw/Renderer.h"
#include <algorithm>
#include <cmath>

namespace engine {

Node* Node::create() { return Create<Node>(); }

Node::Node() = default;

Node::~Node() {
	if (m_touchEnabled) touches().remove(this);
	if (m_work) {
		frameWork().leave(this);
		delete m_work;
	}
	for (Node* child : m_children) {
		// A child that others still hold outlives its parent and must not point to it.
		child->m_parent = nullptr;
		child->release();
	}
}

// ---- Tree

static uint32_t nextOrder() {
	static uint32_t order = 0;
	return ++order;
}

void Node::insertChild(Node* child, int z, int tag) {
	// A node can't go into itself or its own subtree; that would close a ring, and walks up the
	// parents would never end.
	if (!Check(child) || !Check(!isInside(child))) return;
	// Leaving the old parent must not free the child before this one retains it.
	RefPtr<Node> held(child);
	if (child->m_parent) child->removeFromParent(false);
	if (!Check(!child->m_parent)) return; // its own exit hook tries to add it elsewhere
	child->retain();
	child->m_parent = this;
	child->m_tag = tag;
	child->m_z = z;
	child->m_order = nextOrder();
	// Appending breaks the order only if the last child has a higher z: after 0 and 5, another 5
	// fits and a 3 doesn't. With equal z the newest order number belongs last anyway.
	m_unsorted = m_unsorted || (!m_children.empty() && m_children.back()->m_z > z);
	m_children.push_back(child);
	// Last, so that the enter hook finds the child fully in place.
	if (m_running) child->enter();
}

void Node::removeFromParent(bool cleanup) {
	if (m_parent) m_parent->detach(this, cleanup);
}

void Node::removeChild(Node* child, bool cleanup) {
	if (child && child->m_parent == this) detach(child, cleanup);
}

void Node::removeChildByTag(int tag) {
	if (Node* child = childByTag(tag)) detach(child, true);
}

void Node::removeAllChildren() {
	// An exit hook may remove or add others; what is added meanwhile stays.
	std::vector<RefPtr<Node>> leaving(m_children.begin(), m_children.end());
	for (const RefPtr<Node>& child : leaving) removeChild(child);
}

void Node::detach(Node* child, bool cleanup) {
	if (child->m_leaving) return; // its own exit hook asks for what is happening already
	child->m_leaving = true;
	if (child->m_running) child->exit();
	if (cleanup) child->cleanup();
	child->m_leaving = false;
	child->m_parent = nullptr;
	// Searched for only now, as the hooks above may have changed the list.
	m_children.erase(std::find(m_children.begin(), m_children.end(), child));
	releaseAtFrameEnd(child); // whoever removed it may be running inside it
}

void Node::sortChildren() const {
	if (!m_unsorted) return;
	m_unsorted = false;
	// std::sort doesn't keep equal elements in order, so the order of adding decides between equal
	// z.
	std::sort(m_children.begin(), m_children.end(), [](const Node* a, const Node* b) { return a->m_z != b->m_z ? a->m_z < b->m_z : a->m_order < b->m_order; });
}

const std::vector<Node*>& Node::children() const {
	sortChildren();
	return m_children;
}

Node* Node::childByTag(int tag) const {
	if (tag == kNoTag) return nullptr;
	for (Node* child : children())
		if (child->m_tag == tag) return child;
	return nullptr;
}

Node* Node::childAt(int index) const { return index >= 0 && index < childCount() ? children()[size_t(index)] : nullptr; }

bool Node::isInside(const Node* ancestor) const {
	for (const Node* node = this; node; node = node->m_parent)
		if (node == ancestor) return true;
	return false;
}

bool Node::isDrawnBelow(const Node* other) const {
	if (isInside(other)) return false;
	// Down from `other` to the branch in which the two part.
	const Node* branch = other;
	while (branch->m_parent && !isInside(branch->m_parent)) branch = branch->m_parent;
	// The nearest ancestor the two share; `branch` is its child on the side of `other`.
	const Node* common = branch->m_parent;
	if (!common) return false;
	if (common == this) return branch->m_z >= 0; // children with negative z are drawn before their parent's picture
	const Node* mine = this;
	while (mine->m_parent != common) mine = mine->m_parent;
	// The same comparison as in sortChildren, so both must change together.
	return mine->m_z != branch->m_z ? mine->m_z < branch->m_z : mine->m_order < branch->m_order;
}

void Node::setZ(int z) {
	if (m_z == z) return;
	m_z = z;
	if (m_parent) m_parent->m_unsorted = true;
}

// ---- Stage

// Hooks of a child may add, remove and move its siblings, and come here again. The list keeps its memory: characters
// change their models at every turn.
template <class Visit> static void forEachChild(const std::vector<Node*>& children, Visit visit) {
	static auto* all = new std::vector<RefPtr<Node>>; // nodes may go after everything else
	// One list serves nested walks as a stack: each call works on its own range at the end. It
	// uses indices because a nested call may make the list grow and move.
	const size_t begin = all->size(), end = begin + children.size();
	all->insert(all->end(), children.begin(), children.end());
	for (size_t i = begin; i < end; ++i) visit((*all)[i].get());
	while (all->size() > begin) {
		// Taken out before the reference goes: freeing a node may lead back here, and the list
		// must be in order by then.
		RefPtr<Node> last = std::move(all->back());
		all->pop_back();
	}
}

void Node::enter() {
	// Set first, so that children added by a hook from here on enter through insertChild; the
	// check in the loop keeps them from entering twice.
	m_running = true;
	if (m_touchEnabled) touches().add(this, m_priority, m_swallows);
	frameWork().enter(this);
	forEachChild(children(), [this](Node* child) {
		if (m_running && child->m_parent == this && !child->m_running) child->enter();
	});
}

void Node::exit() {
	m_running = false;
	if (m_touchEnabled) touches().remove(this);
	frameWork().leave(this);
	forEachChild(children(), [this](Node* child) {
		// Skips children that a sibling's hook has removed, and stops taking them off if a hook
		// brought this node back on stage.
		if (!m_running && child->m_parent == this && child->m_running) child->exit();
	});
}

void Node::cleanup() {
	unscheduleAll();
	stopAllActions();
	forEachChild(children(), [this](Node* child) {
		if (child->m_parent == this) child->cleanup();
	});
}

void Node::visit(Renderer& renderer, const Transform& parent) {
	if (!m_visible) return;
	Transform world = parent * toParent();
	const std::vector<Node*>& all = children();
	size_t i = 0;
	// Children with negative z lie behind this node's own picture. The list is walked directly, so
	// drawing must not add or remove children here.
	for (; i < all.size() && all[i]->m_z < 0; ++i) all[i]->visit(renderer, world);
	draw(renderer, world);
	for (; i < all.size(); ++i) all[i]->visit(renderer, world);
}

// ---- Place

void Node::setPosition(Point position) { m_position = position; }
void Node::setAnchor(Point anchor) { m_anchor = anchor; }
void Node::setAnchorCounts(bool counts) { m_anchorCounts = counts; }
void Node::setContentSize(Size size) { m_size = size; }

void Node::setScale(float x, float y) {
	m_scaleX = x;
	m_scaleY = y;
}

void Node::setRotation(float degrees) {
	if (m_rotation == degrees) return;
	m_rotation = degrees;
	double radians = double(degrees) * 3.14159265358979323846 / 180;
	// Kept here so that toParent needs no trigonometry.
	m_sine = float(std::sin(radians));
	m_cosine = float(std::cos(radians));
}

Transform Node::toParent() const {
	float anchorX = m_anchor.x * m_size.width, anchorY = m_anchor.y * m_size.height;
	Transform t{m_cosine * m_scaleX, -m_sine * m_scaleX, m_sine * m_scaleY, m_cosine * m_scaleY, m_position.x, m_position.y};
	if (!m_anchorCounts) {
		t.x += anchorX;
		t.y += anchorY;
	}
	// Moves the anchor point onto the position. With size 100 x 50, anchor 0.5, scale 2 and
	// position (200, 100), the lower left corner lands at (100, 50). If the anchor doesn't count,
	// it lands at (150, 75): at scale 1 the corner stands on the position, but scale and rotation
	// still work about the anchor.
	t.x -= t.a * anchorX + t.c * anchorY;
	t.y -= t.b * anchorX + t.d * anchorY;
	return t;
}

Transform Node::toWindow() const {
	Transform t = toParent();
	// Each ancestor is applied after what lies below it, so it goes on the left.
	for (const Node* node = m_parent; node; node = node->m_parent) t = node->toParent() * t;
	return t;
}

// ---- Look

void Node::setVisible(bool visible) {
	if (m_visible == visible) return;
	m_visible = visible;
	if (m_running && m_touchEnabled && coversBelow()) touches().noteWindows();
}

bool Node::isShown() const {
	for (const Node* node = this; node; node = node->m_parent)
		if (!node->m_visible) return false;
	return true;
}

// Clamped before narrowing: 300 would otherwise wrap to 44.
void Node::setOpacity(int opacity) { m_opacity = uint8_t(std::clamp(opacity, 0, 255)); }
void Node::setColor(Color color) { m_color = color; }

// ---- Touches

void Node::setTouchEnabled(bool enabled) {
	if (m_touchEnabled == enabled) return;
	m_touchEnabled = enabled;
	// Off stage the flag is enough; enter registers the node.
	if (!m_running) return;
	if (enabled)
		touches().add(this, m_priority, m_swallows);
	else
		touches().remove(this);
}

void Node::setPriority(int priority) {
	if (m_priority == priority) return;
	m_priority = priority;
	if (m_running && m_touchEnabled) touches().setPriority(this, priority);
}

void Node::setSwallowsTouches(bool swallows) {
	m_swallows = swallows;
	if (m_running && m_touchEnabled) touches().setSwallows(this, swallows);
}

}
