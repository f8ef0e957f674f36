#include "engine/Touch.h"
#include "engine/Director.h"
#include "engine/Node.h"
#include <algorithm>
#include <optional>
#include <vector>

namespace engine {

namespace {
struct Entry {
	TouchHandler* handler;
	int priority;
	bool swallows;
};
struct Candidate {
	RefPtr<TouchHandler> handler;
	bool swallows;
	int coversAbove;
};
struct Finger {
	Touch touch;
	std::vector<RefPtr<TouchHandler>> claimers;
	bool rests = false; // nobody has been asked yet
};
struct Tap {
	Point location;
	std::optional<uint32_t> changed{}; // when something else came to lie there
};

constexpr float kSamePlace = 40; // how far apart the taps of a double tap may be
constexpr float kDrag = 30;
}

struct TouchDispatcher::State {
	std::vector<Entry> entries; // in the order in which they are asked
	std::vector<Finger> fingers;
	std::optional<Tap> last; // unless a drag came after it
	WeakPtr<const Node> window; // the one on top
	uint32_t since = 0; // when it came to lie there

	std::vector<Entry>::iterator find(const TouchHandler* handler) {
		return std::find_if(entries.begin(), entries.end(), [=](const Entry& entry) { return entry.handler == handler; });
	}
	Finger* finger(int id) {
		for (Finger& finger : fingers)
			if (finger.touch.id == id) return &finger;
		return nullptr;
	}
	void forget(int id) {
		fingers.erase(std::remove_if(fingers.begin(), fingers.end(), [=](const Finger& one) { return one.touch.id == id; }), fingers.end());
	}
	void insert(const Entry& entry) {
		auto place = std::find_if(entries.begin(), entries.end(), [&](const Entry& other) { return other.priority >= entry.priority; });
		entries.insert(place, entry);
	}
	bool isHeld() const {
		return std::any_of(fingers.begin(), fingers.end(), [](const Finger& finger) { return !finger.claimers.empty(); });
	}
	std::vector<Node*> covers() const;
	std::vector<Candidate> candidates(Point location, bool isHeld);
	void ask(int id);
	bool isClaimedBy(int id, const TouchHandler* handler) {
		Finger* held = finger(id);
		return held && std::find(held->claimers.begin(), held->claimers.end(), handler) != held->claimers.end();
	}
	Finger* follow(int id, Point location) {
		Finger* moved = finger(id);
		if (!moved) return nullptr;
		moved->touch.previous = moved->touch.location;
		moved->touch.location = location;
		return moved;
	}

	// They may do anything to each other meanwhile: who has lost the touch by then isn't told.
	template <class Tell> void forEachClaimer(const Finger& finger, Tell tell) {
		const int id = finger.touch.id;
		std::vector<RefPtr<TouchHandler>> all = std::move(spare);
		all.assign(finger.claimers.begin(), finger.claimers.end());
		for (const RefPtr<TouchHandler>& claimer : all)
			if (isClaimedBy(id, claimer)) tell(claimer.get());
		all.clear();
		spare = std::move(all);
	}
	std::vector<RefPtr<TouchHandler>> spare; // memory for the above, so that a drag allocates nothing

	// A scroll container around the claimer may want the touch for itself. All who had it lose it then.
	bool isTakenOver(TouchHandler* claimer, const Touch& touch) {
		RefPtr<Node> node(claimer->asNode());
		while (node && (node = node->parent())) {
			if (!node->isTouchEnabled() || find(node) == entries.end() || isClaimedBy(touch.id, node) || !node->takesTouchOver(touch)) continue;
			Finger* held = finger(touch.id);
			if (!held) return true; // cancelled meanwhile
			std::vector<RefPtr<TouchHandler>> lost{node.get()};
			lost.swap(held->claimers);
			for (const RefPtr<TouchHandler>& each : lost)
				if (find(each) != entries.end()) each->touchCancelled(touch);
			if (isClaimedBy(touch.id, node)) node->touchMoved(touch);
			return true;
		}
		return false;
	}
};

TouchDispatcher& touches() {
	static TouchDispatcher* dispatcher = new TouchDispatcher;
	return *dispatcher;
}

TouchDispatcher::TouchDispatcher() : m_state(new State) {}
TouchDispatcher::~TouchDispatcher() { delete m_state; }

void TouchDispatcher::add(TouchHandler* handler, int priority, bool swallows) {
	if (has(handler)) return;
	m_state->insert({handler, priority, swallows});
	if (const Node* node = handler->asNode(); node && node->coversBelow()) noteWindows();
}

void TouchDispatcher::remove(TouchHandler* handler) {
	auto entry = m_state->find(handler);
	if (entry == m_state->entries.end()) return;
	m_state->entries.erase(entry);
	for (Finger& finger : m_state->fingers)
		finger.claimers.erase(std::remove(finger.claimers.begin(), finger.claimers.end(), handler), finger.claimers.end());
	if (const Node* node = handler->asNode(); node && node->coversBelow()) noteWindows();
}

bool TouchDispatcher::has(const TouchHandler* handler) const { return m_state->find(handler) != m_state->entries.end(); }

void TouchDispatcher::setPriority(TouchHandler* handler, int priority) {
	auto entry = m_state->find(handler);
	if (entry == m_state->entries.end() || entry->priority == priority) return;
	Entry moved = *entry;
	moved.priority = priority;
	m_state->entries.erase(entry);
	// Handlers below the node that have the number already must stay ahead of it: they follow it in their old order.
	std::vector<Entry> below;
	if (Node* node = handler->asNode())
		for (const Entry& other : m_state->entries) {
			Node* inner = other.handler->asNode();
			if (other.priority == priority && inner && inner->isInside(node)) below.push_back(other);
		}
	m_state->insert(moved);
	for (auto inner = below.rbegin(); inner != below.rend(); ++inner) {
		m_state->entries.erase(m_state->find(inner->handler));
		m_state->insert(*inner);
	}
}

void TouchDispatcher::setSwallows(TouchHandler* handler, bool swallows) {
	auto entry = m_state->find(handler);
	if (entry != m_state->entries.end()) entry->swallows = swallows;
}

// Whether a touch that begins at the point may reach the node at all.
static bool canBeAsked(Node* node, Point location) {
	if (!node) return true; // a manager without a place on the screen
	if (!node->takesTouchesWhileHidden() && !node->isShown()) return false;
	for (Node* ancestor = node->parent(); ancestor; ancestor = ancestor->parent())
		if (const Rect* box = ancestor->clipBox(); box && !box->contains(location)) return false;
	return true;
}

// How many covers come before it. A lock has none.
static int countAbove(const Node* node, const std::vector<Node*>& covers) {
	if (!node) return 0;
	if (node->priority() < TouchDispatcher::kStrongestInWindows && std::none_of(covers.begin(), covers.end(), [=](const Node* cover) { return node->isInside(cover); })) return 0;
	return int(std::count_if(covers.begin(), covers.end(), [=](const Node* cover) { return node->isDrawnBelow(cover); }));
}

std::vector<Node*> TouchDispatcher::State::covers() const {
	std::vector<Node*> covers;
	for (const Entry& entry : entries)
		if (Node* node = entry.handler->asNode(); node && node->coversBelow() && node->isShown()) covers.push_back(node);
	return covers;
}

// Who is asked about a touch that begins there, in that order.
std::vector<Candidate> TouchDispatcher::State::candidates(Point location, bool isHeld) {
	std::vector<Candidate> asked;
	const std::vector<Node*> covers = this->covers();
	for (const Entry& entry : entries) {
		Node* node = entry.handler->asNode();
		// While a finger is down, another one reaches only its claimer, if that takes several.
		if (isHeld && !(node && node->takesSeveralFingers() && std::any_of(fingers.begin(), fingers.end(), [&](const Finger& finger) { return isClaimedBy(finger.touch.id, node); }))) continue;
		if (canBeAsked(node, location)) asked.push_back({entry.handler, entry.swallows, countAbove(node, covers)});
	}
	std::stable_sort(asked.begin(), asked.end(), [](const Candidate& one, const Candidate& other) { return one.coversAbove < other.coversAbove; });
	return asked;
}

void TouchDispatcher::noteWindows() {
	const Node* top = nullptr;
	for (const Node* cover : m_state->covers())
		if (!top || top->isDrawnBelow(cover)) top = cover;
	if (top == m_state->window) return;
	m_state->window = top;
	m_state->since = director().time();
	noteChange();
}

void TouchDispatcher::noteChange() {
	if (m_state->last) m_state->last->changed = director().time();
}

void TouchDispatcher::forgetChange() {
	if (m_state->last && !m_state->window) m_state->last->changed.reset();
}

bool TouchDispatcher::rests(Point location) const {
	const auto isNew = [](uint32_t since) { return director().time() - since < kRest; };
	if (m_state->window && m_state->window->restsAtFirst() && isNew(m_state->since)) return true;
	const std::optional<Tap>& last = m_state->last;
	return last && last->changed && isNew(*last->changed) && last->location.distanceTo(location) <= kSamePlace;
}

void TouchDispatcher::askResting() {
	for (size_t i = 0; i < m_state->fingers.size(); ++i)
		if (const Finger& finger = m_state->fingers[i]; finger.rests && !rests(finger.touch.start)) m_state->ask(finger.touch.id);
}

void TouchDispatcher::began(int id, Point location) {
	cancel(id); // the host has lost its end
	const bool rests = !m_state->isHeld() && this->rests(location);
	m_state->fingers.push_back({{id, location, location, location}, {}, rests});
	if (!rests) m_state->ask(id);
}

void TouchDispatcher::State::ask(int id) {
	const bool isHeld = this->isHeld();
	finger(id)->rests = false;
	const Touch touch = finger(id)->touch;
	for (const auto& [handler, swallows, coversAbove] : candidates(touch.location, isHeld)) {
		if (find(handler) == entries.end()) continue; // removed by one that was asked before
		bool claimed = handler->touchBegan(touch);
		Finger* held = finger(id);
		if (!held) break; // cancelled meanwhile
		if (!claimed) continue;
		if (find(handler) != entries.end()) held->claimers.push_back(handler);
		if (swallows) break;
	}
	if (!isHeld) last = {touch.location}; // only now: who has closed a popup by a tap beside it has seen what it uncovers
}

void TouchDispatcher::moved(int id, Point location) {
	Finger* finger = m_state->finger(id);
	if (!finger) return;
	if (finger->touch.start.distanceTo(location) > kDrag) m_state->last.reset();
	if (finger->rests) {
		if (rests(location)) return;
		m_state->ask(id);
	}
	finger = m_state->follow(id, location);
	if (!finger) return;
	const Touch touch = finger->touch;
	m_state->forEachClaimer(*finger, [&](TouchHandler* claimer) {
		if (!m_state->isTakenOver(claimer, touch)) claimer->touchMoved(touch);
	});
}

void TouchDispatcher::ended(int id, Point location) {
	Finger* finger = m_state->follow(id, location);
	if (!finger) return;
	const Touch touch = finger->touch;
	m_state->forEachClaimer(*finger, [&](TouchHandler* claimer) { claimer->touchEnded(touch); });
	m_state->forget(id);
}

void TouchDispatcher::cancel(int id) {
	const Finger* held = m_state->finger(id);
	if (!held) return;
	const Finger finger = *held;
	m_state->forget(id);
	for (const RefPtr<TouchHandler>& claimer : finger.claimers)
		if (has(claimer)) claimer->touchCancelled(finger.touch);
}

void TouchDispatcher::cancelAll() {
	m_state->last.reset();
	while (!m_state->fingers.empty()) cancel(m_state->fingers.front().touch.id);
}

}
