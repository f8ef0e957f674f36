/*
 * Puts each registered window through rounds of rough handling and reports what goes wrong. Tour
 * objects add their rows to one shared list; the test case makes a Round for each row and seed,
 * and the Round drives a Visit, which opens, watches and closes the window. Replies kept while the
 * window opens and its buttons are pressed are the material for the later phases, so the order in
 * Walk matters: collect first, then delay and repeat, and damage last. A round draws its choices
 * from one generator, seeded with the round's number.
 */
#include "tests/support/Tour.h"
#include "control/effects/WaitAniMgr.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "shell/GameScene.h"
#include "tests/support/Body.h"
#include "tests/support/Environment.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Visit.h"
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <random>
#include <set>

using namespace engine;

// The list lives inside the function because Tour objects are static in other files: it is made at
// the first call, in whatever order those files are initialised.
static std::vector<TourRow>& All() {
	static std::vector<TourRow> rows;
	return rows;
}

Tour::Tour(std::initializer_list<TourRow> rows, const char* file) {
	const char* onlyFile = std::getenv("TOUR_FILE");
	const char* onlyName = std::getenv("TOUR");
	// TOUR_FILE must equal the file's name without its folders, while TOUR may be any part of a
	// row's name.
	if (onlyFile && std::filesystem::path(file).filename() != onlyFile) return;
	for (const TourRow& row : rows)
		if (!onlyName || std::string_view(row.name).find(onlyName) != std::string_view::npos) All().push_back(row);
}

std::vector<TourRow> Tour::Rows() { return All(); }

// What one round spends on a row.
static const int kMostPresses = 60;
static const int kTouches = 24;
static const size_t kMostDamaged = 80;

static const int kOtherScene = 2;
static const int kOKButton = 101; // of a question

namespace {

class Round {
public:
	Round(const TourRow& row, unsigned seed) : m_visit(row), m_random(seed) {}

	void Walk() {
		// Keep has to listen before the window opens, because what arrives during OpenFirst() is
		// what fills it. The size taken after that marks where those replies end in the list.
		m_visit.Listen([this](const qov_NetMsg& message) { return Keep(message); });
		if (!m_visit.OpenFirst()) return;
		m_fillingReplies = m_replies.size();
		CheckQuestions();
		m_visit.Close(true);
		m_visit.OpenWithoutEachWidget();
		PressEachButton();
		m_visit.m_wantsContent = false; // from here on the server is no example
		TouchOverBadNetwork();
		m_visit.m_allowsErrors = true; // a line in the log is how the game refuses nonsense
		FeedDamagedReplies();
	}

	std::string Summary() const { return std::to_string(m_presses) + " buttons, " + std::to_string(m_replies.size()) + " replies, " + std::to_string(m_visit.Games()) + " games"; }

private:
	GameTest& Game() { return m_visit.Game(); }
	// count must not be 0, as it is the divisor.
	size_t Below(size_t count) { return m_random() % count; }

	// One of each message and operation.
	bool Keep(const qov_NetMsg& message) {
		// Bytes 0 and 1 are the length, 2 and 3 the id, and 4 is the body's first byte, the
		// operation. So a second reply 15 with operation 6 is dropped, while one with operation 7
		// is kept.
		const auto isAlike = [&](const qov_NetMsg& kept) { return kept.bytes.compare(2, 3, message.bytes, 2, 3) == 0; };
		if (!IsOfTheWorld(IdOf(message)) && std::none_of(m_replies.begin(), m_replies.end(), isAlike)) m_replies.push_back(message);
		return true;
	}

	// What it asks while it opens must be known as a question: else a repeated login leaves it as empty as its lost answer did.
	void CheckQuestions() {
		// The space at the end keeps "request 15 6 " from matching a line about request 15 60.
		static const char* const kDeeds[] = {"request 15 6 ", "request 145 ", "request 64 "}; // the bag is tidied up, a setting saved; the forge asks anew by itself
		const auto holds = [](const std::string& line, const char* text) { return line.find(text) != std::string::npos; };
		for (const std::string& line : Game().LogLines())
			if (holds(line, "isn't repeated") && std::none_of(std::begin(kDeeds), std::end(kDeeds), [&](const char* deed) { return holds(line, deed); })) m_visit.Fail(line + " (net/RepeatableRequests.cpp)");
	}

	// ---- Every button

	static std::string NameOf(const MenuItem* button) {
		// Tag and place rather than the address, since a window that opens anew has new nodes. A
		// button that has moved counts as another one.
		const Point at = finger::middle(button);
		return "button " + std::to_string(button->tag()) + " at " + std::to_string(int(at.x)) + ',' + std::to_string(int(at.y));
	}

	// What a press brings to light is pressed too. What it hides or covers gets its turn when the window has opened anew.
	void PressEachButton() {
		// What is in done isn't tried again. What is in covered couldn't be reached after an
		// earlier press had changed the window, and waits for a fresh one. A button that can't be
		// reached even in a fresh window goes to done, or the loop would pick it for ever.
		std::set<std::string> done, covered;
		bool isFresh = true;
		while (m_presses < kMostPresses && m_visit.Open()) {
			std::vector<MenuItem*> buttons = ButtonsOf(m_visit.Window());
			const auto next = std::find_if(buttons.begin(), buttons.end(), [&](const MenuItem* each) { return !done.count(NameOf(each)) && (isFresh || !covered.count(NameOf(each))); });
			if (next == buttons.end()) {
				m_visit.Close(false);
				// When a used window has nothing left to press, it is opened once more; when a
				// fresh one has nothing left, the walk is over.
				if (std::exchange(isFresh, true)) return;
				continue;
			}
			const std::string name = NameOf(*next);
			const bool isPressed = Press(*next, name);
			(isPressed || isFresh ? done : covered).insert(name);
			// If the press closed the window, the next Open() gives a fresh one. After any other
			// press it may look different.
			if (isPressed) isFresh = !m_visit.Window();
		}
	}

	bool Press(RefPtr<MenuItem> button, const std::string& name) {
		m_visit.Begin("pressing " + name);
		Game().Press(finger::middle(button));
		const bool isReached = button->isPressed();
		// The reference was needed to ask the button for its state. Kept any longer, it would make
		// Close() below report the button as still alive.
		button = nullptr;
		if (!isReached) {
			touches().cancelAll();
			return false;
		}
		++m_presses;
		// Noted while the finger is still down, since the release may take nodes out of the
		// window, and those have to be freed as well.
		m_visit.NoteNodes();
		Game().Release();
		Game().Settle();
		if (const Node* question = m_visit.Question()) {
			m_visit.Begin("answering OK after " + name);
			Game().Tap(question, kOKButton);
			Game().Settle();
		}
		director().draw();
		// When the press has closed the window, the map must take touches again, unless other
		// windows stand open now.
		if (m_visit.Window())
			m_visit.CloseOthers();
		else
			m_visit.Close(!m_visit.AreOthersOpen());
		return true;
	}

	// ---- Taps and drags, while replies come late, twice or never

	Point Anywhere() {
		const Size window = director().windowSize();
		return {float(Below(size_t(window.width))), float(Below(size_t(window.height)))};
	}

	Point OnSomeButton() {
		const std::vector<MenuItem*> buttons = ButtonsOf(m_visit.Window());
		return buttons.empty() ? Anywhere() : finger::middle(buttons[Below(buttons.size())]);
	}

	bool Disturb(const qov_NetMsg& message) {
		if (IsOfTheWorld(IdOf(message))) return true;
		// Fate 0 is held back, 1 is held back and let through as well, 2 is lost, and 3 just
		// passes. Returning true lets the message through now.
		const size_t fate = Below(4);
		if (fate < 2) m_late.push_back(message);
		return fate % 2; // late, twice, never, as it should
	}

	void DeliverLate() {
		for (qov_NetMsg& message : std::exchange(m_late, {})) NetMsgMgr::addRecvMsg(std::move(message));
	}

	// The finger stays down for a frame, in which a reply may take away what it holds.
	void Touch(int number) {
		const Point from = Below(2) ? OnSomeButton() : Anywhere();
		const bool isDrag = Below(3) == 0;
		m_visit.Begin(std::string(isDrag ? "a drag from " : "a tap at ") + std::to_string(int(from.x)) + ',' + std::to_string(int(from.y)) + ", touch " + std::to_string(number) + " over a bad network");
		Game().Press(from);
		if (Below(3) == 0) DeliverLate();
		if (isDrag) Game().Drag(Anywhere());
		Game().Step();
		if (isDrag) Game().Drag(Anywhere());
		Game().Release();
		Game().Leap(Below(6) ? 0.025f : 1.5f);
		WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation(); // as if its time were over
	}

	void ChangeMap() {
		m_visit.Begin("a change of the map, with replies under way");
		sample::Hero& hero = Game().Play();
		sample::MoveToScene(hero, hero.scene == kOtherScene ? 1 : kOtherScene);
		Game().Settle();
		DeliverLate();
		Game().Settle();
	}

	void TouchOverBadNetwork() {
		for (int touch = 1; touch <= kTouches; ++touch) {
			m_visit.Listen({}); // it opens filled
			if (!m_visit.Open()) return;
			m_visit.Listen([this](const qov_NetMsg& message) { return Disturb(message); });
			// What filled the window comes a second time, when it is already filled.
			if (touch == 1) m_late.assign(m_replies.begin(), m_replies.begin() + long(m_fillingReplies));
			// With 24 touches, the map changes before the 18th.
			if (touch == kTouches * 3 / 4 && Game().IsPlaying()) ChangeMap();
			Touch(touch);
			if (touch % 4 == 0) m_visit.CloseOthers();
		}
		m_visit.Listen({});
		m_visit.Close(false);
		m_visit.Begin("replies that come after it has closed");
		DeliverLate();
		// Each kept reply comes once more, now that there is no window to take it.
		for (const qov_NetMsg& reply : m_replies) NetMsgMgr::addRecvMsg(reply);
		Game().Settle();
		m_visit.Close(false);
	}

	// ---- Its replies again, cut off and with bytes changed

	// All places but the letters of what looks like a text.
	static std::vector<size_t> PlacesOfNumbers(const std::string& body) {
		std::vector<size_t> places;
		for (size_t at = 0; at < body.size(); ++at) {
			places.push_back(at);
			// A text is taken to be a 16-bit length in bytes, low byte first, then letters with a
			// zero byte after each. In 04 00 48 00 69 00 07 two letters fit the length 4, so at
			// moves on by 5, the loop adds 1, and the places are 0 and 6. The length's high byte
			// is passed over too.
			size_t letters = 0;
			while (at + 3 + 2 * letters < body.size() && body[at + 2 + 2 * letters] >= '\n' && body[at + 3 + 2 * letters] == 0) ++letters;
			if (letters < 2) continue;
			const size_t length = uint8_t(body[at]) | size_t(uint8_t(body[at + 1])) << 8;
			if (length >= 4 && length <= 2 * letters && length % 2 == 0) at += 1 + length;
		}
		return places;
	}

	std::string Damage(std::string body, size_t turn) {
		static const char kBytes[] = {0, 1, 9, 0x7F, char(0x80), char(0xFF)};
		// The cut is always shorter than the body and may leave nothing of it.
		if (turn % 4 == 3) return body.substr(0, Below(body.size()));
		const std::vector<size_t> places = PlacesOfNumbers(body);
		// Turns 0, 2 and 4 change the first, second and third place. When the places are used up,
		// even turns do as turn 1 does: one to three random changes, which may hit the same place
		// twice.
		if (turn % 2 == 0 && turn / 2 < places.size()) { // each in turn becomes a count or an index that is too large
			body[places[turn / 2]] = Below(2) ? char(0xFF) : char(12 + Below(100));
			return body;
		}
		for (size_t changes = 1 + Below(3); changes > 0; --changes) body[places[Below(places.size())]] = kBytes[Below(std::size(kBytes))];
		return body;
	}

	void Feed(int id, const std::string& body) {
		static const size_t kMostMemory = 64 << 20;
		m_visit.Begin("the damaged message " + std::to_string(id) + " and a tap after it", body);
		// Dispatched directly instead of being queued, so that the memory it takes can be measured
		// right after.
		GameScene::Current()->DispatchNetMsg(Frame(id, body));
		if (m_visit.Allocated() > kMostMemory) m_visit.Fail("it takes " + std::to_string(m_visit.Allocated() >> 20) + " MB");
		Game().Step();
		if (Below(4) == 0) {
			Game().Tap(OnSomeButton());
			Game().Step();
			director().draw();
		}
		m_visit.CloseOthers();
	}

	void FeedDamagedReplies() {
		const size_t shares = m_replies.size() + 2 * m_fillingReplies; // what filled it counts three times
		for (size_t i = 0; i < m_replies.size(); ++i) {
			// The first four bytes are the length and the id, which aren't damaged.
			const std::string body = m_replies[i].bytes.substr(4);
			// With 5 replies, 2 of them filling ones, there are 9 shares: 80 * 3 / 9 gives a
			// filling one 26 turns, 80 / 9 gives another 8. The minimum of 4 lets turn 3, the cut,
			// come up. The limit of four turns a byte gives an empty body none, which Damage()
			// relies on.
			const size_t turns = std::min(4 * body.size(), std::max<size_t>(4, kMostDamaged * (i < m_fillingReplies ? 3 : 1) / shares));
			for (size_t turn = 0; turn < turns; ++turn) {
				if (!m_visit.Open()) return;
				Feed(IdOf(m_replies[i]), Damage(body, turn));
			}
		}
		m_visit.Close(false);
	}

	Visit m_visit;
	std::mt19937 m_random;
	std::vector<qov_NetMsg> m_replies, m_late;
	size_t m_fillingReplies = 0; // the first ones; the others answered its buttons
	int m_presses = 0;
};

}

static void Shoot(const TourRow& row, float width) {
	director().setFrameSize({width, 640});
	Visit visit(row);
	// The inner brackets are needed: row.name is a char pointer, and adding '_' to it directly
	// would move the pointer instead of joining texts.
	if (visit.OpenFirst()) visit.Game().Shot(row.name + ('_' + std::to_string(int(width))));
}

TEST_CASE("tour") {
	const int rounds = FromEnvironment("ROUNDS", 1);
	for (const TourRow& row : Tour::Rows()) {
		if (std::getenv("SHOTS"))
			for (float width : {1136.f, 960.f}) Shoot(row, width);
		for (int seed = 1; seed <= rounds; ++seed) {
			// This measures processor time, so waiting doesn't count.
			const std::clock_t began = std::clock();
			Round round(row, unsigned(seed));
			round.Walk();
			std::printf("%s, round %d: %s, %.1f s\n", row.name, seed, round.Summary().c_str(), double(std::clock() - began) / CLOCKS_PER_SEC);
			// Flushed at once, so that the line isn't lost if the next round crashes.
			std::fflush(stdout);
		}
	}
}

TEST_CASE("tour: unanswered") { WalkUnanswered(Tour::Rows()); }
TEST_CASE("tour: following") { WalkFollowing(Tour::Rows()); }
TEST_CASE("tour: asleep") { WalkAsleep(Tour::Rows()); }
TEST_CASE("tour: emptied") { WalkEmptied(Tour::Rows()); }
TEST_CASE("tour: hasty") { WalkHasty(Tour::Rows()); }
