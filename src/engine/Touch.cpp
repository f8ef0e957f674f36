#include "engine/Touch.h"
#include "engine/Director.h"
#include "engine/Node.h"
#include <algorithm>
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

// What a tap at a point is for.
struct Sight {
	const TouchHandler* handler = nullptr;
	WeakPtr<const Node> part;
	size_t meaning = 0;
	uint32_t age = UINT32_MAX;
	bool rests = false;
};

struct LastTap {
	int finger = 0;
	bool counts = false; // it wasn't a drag
	Point location;
	Sight sight;
	size_t before = 0; // what else was tapped there just before it: who taps in turns (a step, its notice) knows both
	size_t seen = 0; // the meaning of what lies there now
	uint32_t time = 0; // of its end, or since when something else lies there
};

constexpr float kSamePlace = 40; // how far apart the taps of a double tap may be
constexpr float kDrag = 30;
}

struct TouchDispatcher::State {
	std::vector<Entry> entries; // in the order in which they are asked
	std::vector<Finger> fingers;
	LastTap last;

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
	std::vector<Candidate> candidates(Point location, bool isHeld);
	bool rests(Point location, const Sight& sight);
	void noteEnd();
	void ask(const std::vector<Candidate>& asked, int id);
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
}

void TouchDispatcher::remove(TouchHandler* handler) {
	auto entry = m_state->find(handler);
	if (entry == m_state->entries.end()) return;
	m_state->entries.erase(entry);
	if (handler == m_state->last.sight.handler && m_state->last.seen == m_state->last.sight.meaning) m_state->last.time = director().time(); // something else lies there only now
	for (Finger& finger : m_state->fingers)
		finger.claimers.erase(std::remove(finger.claimers.begin(), finger.claimers.end(), handler), finger.claimers.end());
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

// Who is asked about a touch that begins there, in that order.
std::vector<Candidate> TouchDispatcher::State::candidates(Point location, bool isHeld) {
	std::vector<Candidate> asked;
	std::vector<Node*> covers;
	for (const Entry& entry : entries)
		if (Node* node = entry.handler->asNode(); node && node->coversBelow() && node->isShown()) covers.push_back(node);
	for (const Entry& entry : entries) {
		Node* node = entry.handler->asNode();
		// While a finger is down, another one reaches only its claimer, if that takes several.
		if (isHeld && !(node && node->takesSeveralFingers() && std::any_of(fingers.begin(), fingers.end(), [&](const Finger& finger) { return isClaimedBy(finger.touch.id, node); }))) continue;
		if (canBeAsked(node, location)) asked.push_back({entry.handler, entry.swallows, countAbove(node, covers)});
	}
	std::stable_sort(asked.begin(), asked.end(), [](const Candidate& one, const Candidate& other) { return one.coversAbove < other.coversAbove; });
	return asked;
}

static Sight look(const std::vector<Candidate>& asked, Point location) {
	Sight sight;
	for (const Candidate& each : asked) {
		const Node* node = each.handler->asNode();
		sight.part = node ? node->partAt(location) : nullptr;
		if (!sight.part) continue;
		sight.handler = node;
		for (node = sight.part; node; node = node->parent()) {
			sight.meaning = Node::mix(sight.meaning, node->meaning());
			sight.age = std::min(sight.age, node->age());
			sight.rests = sight.rests || node->isResting();
		}
		break;
	}
	return sight;
}

bool TouchDispatcher::State::rests(Point location, const Sight& sight) {
	if (sight.rests) return true;
	if (!last.counts || last.location.distanceTo(location) > kSamePlace) return false;
	const Sight there = last.location == location ? sight : look(candidates(last.location, false), last.location);
	const uint32_t now = director().time();
	if (std::exchange(last.seen, there.meaning) != there.meaning) last.time = now - std::min(now - last.time, there.age);
	return last.seen != last.sight.meaning && last.seen != last.before && now - last.time < kRest;
}

// What a button shows at once is its answer: the next step of a switch, a tick. Another tap may follow as fast.
void TouchDispatcher::State::noteEnd() {
	last.time = director().time();
	const Sight now = look(candidates(last.location, false), last.location);
	if (now.part && now.part == last.sight.part) last.sight.meaning = last.seen = now.meaning;
}

bool TouchDispatcher::rests(Point location) { return m_state->rests(location, look(m_state->candidates(location, false), location)); }

void TouchDispatcher::began(int id, Point location) {
	cancel(id); // the host has lost its end
	const bool isHeld = m_state->isHeld();
	const std::vector<Candidate> asked = m_state->candidates(location, isHeld);
	m_state->fingers.push_back({{id, location, location, location}, {}});
	if (!isHeld) {
		const Sight sight = look(asked, location);
		if (m_state->rests(location, sight)) {
			m_state->fingers.back().rests = true;
			return;
		}
		const LastTap& last = m_state->last;
		const bool isSeries = last.counts && last.sight.part != sight.part && last.location.distanceTo(location) <= kSamePlace && director().time() - last.time < 2 * kRest;
		m_state->last = {id, true, location, sight, isSeries ? last.sight.meaning : sight.meaning, sight.meaning, director().time()};
	}
	m_state->ask(asked, id);
}

void TouchDispatcher::State::ask(const std::vector<Candidate>& asked, int id) {
	const Touch touch = finger(id)->touch;
	for (const auto& [handler, swallows, coversAbove] : asked) {
		if (find(handler) == entries.end()) continue; // removed by one that was asked before
		bool claimed = handler->touchBegan(touch);
		Finger* held = finger(id);
		if (!held) return; // cancelled meanwhile
		if (!claimed) continue;
		if (find(handler) != entries.end()) held->claimers.push_back(handler);
		if (swallows) break;
	}
}

void TouchDispatcher::moved(int id, Point location) {
	Finger* finger = m_state->finger(id);
	if (!finger) return;
	const bool isDrag = finger->touch.start.distanceTo(location) > kDrag;
	if (isDrag && m_state->last.finger == id) m_state->last.counts = false;
	if (finger->rests) {
		if (!isDrag) return;
		finger->rests = false;
		m_state->ask(m_state->candidates(finger->touch.start, m_state->isHeld()), id);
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
	const bool isTap = m_state->last.counts && m_state->last.finger == id && !finger->rests;
	m_state->forEachClaimer(*finger, [&](TouchHandler* claimer) { claimer->touchEnded(touch); });
	m_state->forget(id);
	if (isTap) m_state->noteEnd();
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
	m_state->last = {};
	while (!m_state->fingers.empty()) cancel(m_state->fingers.front().touch.id);
}

}
