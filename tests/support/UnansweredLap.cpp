#include "control/dialogs/DialogOKCancel.h"
#include "control/effects/WaitAniMgr.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "net/Common.h"
#include "shell/GameScene.h"
#include "tests/support/Body.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Tour.h"
#include "world/map/GameMap.h"
#include <ctime>
#include <map>
#include <set>

using namespace engine;

namespace {

constexpr int kOKButton = 101, kLostDialog = 8866;
constexpr int kPopupZ = 3000; // ShowPopup
constexpr int kMostPresses = 40;
constexpr float kToAsk = 2, kToRest = 2, kLongestWait = 10; // seconds; some buttons play an animation before they ask

// The messages and operations that a button has asked for. What else they say may follow what the player has chosen meanwhile.
using Requests = std::set<std::string>;

class Lap {
public:
	void Walk(const TourRow& row);

private:
	enum Server {
		kAnswers,
		kIsDeaf,
		kRefuses
	};
	struct Place { // of a button
		int tag, x, y;
		bool operator<(const Place& other) const { return std::tie(tag, x, y) < std::tie(other.tag, other.x, other.y); }
		bool operator==(const Place& other) const { return std::tie(tag, x, y) == std::tie(other.tag, other.x, other.y); }
	};
	static Place PlaceOf(const MenuItem* button) {
		const Point at = finger::middle(button);
		return {button->tag(), int(at.x), int(at.y)};
	}

	void Begin();
	bool TryToOpen();
	bool Open();
	Node* Top() const;
	void Close();
	void CloseOthers();
	void Be(Server server);
	bool Take(const qov_NetMsg& request, Server server);
	MenuItem* ButtonAt(const Place& place);
	std::optional<Requests> Press(MenuItem* button, Server server, float pause);
	void PressFirst();
	void PressAgain(const char* when, Server server);
	bool ComeBack();

	const TourRow* m_row = nullptr;
	TourRow::Act m_start = nullptr;
	std::optional<GameTest> m_game;
	WeakPtr<Node> m_window;
	std::set<Node*> m_standing;
	Requests m_asked, m_unasked; // the second without a press, as time passes
	std::map<Place, Requests> m_first;
};

std::string OperationOf(const qov_NetMsg& request) { return std::to_string(IdOf(request)) + (request.bytes.size() > 4 ? ' ' + std::to_string(uint8_t(request.bytes[4])) : ""); }

// ---- The game

void Lap::Begin() {
	m_game.reset();
	m_game.emplace();
	m_start = m_row->start;
	m_start(*m_game);
}

bool Lap::TryToOpen() {
	if (!m_game || m_start != m_row->start || !m_game->IsPlaying()) Begin();
	if (!m_game->IsPlaying()) return false;
	Be(kAnswers);
	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
	m_game->Settle();
	m_window = m_row->open(*m_game);
	m_game->Settle();
	if (!m_window || !m_window->isRunning()) return false;
	m_game->Leap(0.6f); // what slides comes to rest
	m_game->Settle();
	m_standing.clear();
	for (Node* node : StandingWindows()) ForEachNode(node, [&](Node* each) { m_standing.insert(each); });
	return true;
}

bool Lap::Open() {
	if (TryToOpen()) return true;
	if (m_game->IsPlaying()) m_game.reset();
	return TryToOpen();
}

Node* Lap::Top() const {
	Node* top = m_window;
	while (top && top->parent() && top->parent() != InGameLayer()) top = top->parent();
	return top;
}

void Lap::Close() {
	if (m_row->close) m_row->close(*m_game);
	Node* top = m_row->close ? nullptr : Top();
	if (top) top->removeFromParent();
	CloseOthers();
	m_window = nullptr;
}

void Lap::CloseOthers() {
	for (Node* node : StandingWindows())
		if (!m_standing.count(node)) node->removeFromParent();
	const std::vector<Node*> children = Top() ? Top()->children() : std::vector<Node*>{};
	for (Node* child : children)
		if (child->z() == kPopupZ && !m_standing.count(child)) child->removeFromParent();
	WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
}

void Lap::Be(Server server) {
	m_game->Link().m_requests = [=](const qov_NetMsg& request) { return Take(request, server); };
}

bool Lap::Take(const qov_NetMsg& request, Server server) {
	const int id = IdOf(request);
	if (IsOfTheWorld(id) || id == Msg::kServerTime || id == Msg::kEncounter) return true;
	m_asked.insert(OperationOf(request));
	if (server == kRefuses) NetMsgMgr::addRecvMsg(Frame(id, request.bytes.substr(4, 1) + Body().Byte(Result::kFailed).Text("No.").Bytes()));
	return server == kAnswers;
}

bool Lap::ComeBack() {
	m_game->Settle();
	m_game->Link().Cut();
	const auto dialog = [] { return GameScene::Current()->childByTag(kLostDialog); };
	for (int step = 0; step < 40 && !dialog(); ++step) m_game->Leap(0.1f);
	if (!dialog()) { std::printf("    %s: no dialog\n", m_row->name); return false; }
	finger::tap(dialog(), kOKButton);
	m_game->Settle();
	CloseOthers();
	return m_window && m_window->isRunning();
}

// ---- Its buttons

MenuItem* Lap::ButtonAt(const Place& place) {
	MenuItem* found = nullptr;
	ForEachNode(m_window, [&](Node* node) {
		auto* button = dynamic_cast<MenuItem*>(node);
		if (button && button->isShown() && PlaceOf(button) == place) found = button;
	});
	return found;
}

// Nothing when something covers it.
std::optional<Requests> Lap::Press(MenuItem* pressed, Server server, float pause) {
	const RefPtr<MenuItem> button = pressed;
	m_asked.clear();
	Be(server);
	m_game->Press(finger::middle(button));
	if (!button->isPressed() && button->isEnabled()) {
		touches().cancelAll();
		return {};
	}
	m_game->Release();
	m_game->Step();
	for (Node* node : StandingWindows()) {
		if (m_standing.count(node) || !dynamic_cast<DialogOKCancel*>(node)) continue;
		finger::tap(node, kOKButton);
		break;
	}
	m_game->Leap(kToAsk);
	const Requests asked = std::exchange(m_asked, {});
	CloseOthers();
	Be(kAnswers);
	m_game->Leap(pause);
	m_game->Settle();
	m_unasked.insert(m_asked.begin(), m_asked.end());
	CloseOthers();
	if (m_window && !m_window->isRunning()) m_window = nullptr;
	return asked;
}

void Lap::PressFirst() {
	m_first.clear();
	std::set<Place> done;
	for (int presses = 0; presses < kMostPresses; ++presses) {
		if (!m_window && !Open()) return;
		MenuItem* next = nullptr;
		for (MenuItem* each : ButtonsOf(m_window))
			if (!next && !done.count(PlaceOf(each))) next = each;
		if (!next) break;
		const Place place = PlaceOf(next);
		done.insert(place);
		const std::optional<Requests> asked = Press(next, kIsDeaf, kLongestWait - kToAsk);
		if (asked && !asked->empty() && m_window) m_first[place] = *asked;
	}
}

void Lap::PressAgain(const char* when, Server server) {
	const auto text = [&](const Requests& requests) {
		std::string all;
		for (const std::string& request : requests) if (!m_unasked.count(request)) all += request + "; ";
		return all;
	};
	for (const auto& [place, first] : m_first) {
		if (text(first).empty()) continue;
		MenuItem* button = m_window ? ButtonAt(place) : nullptr;
		if (button && server == kRefuses) {
			Press(button, server, kToRest);
			button = m_window ? ButtonAt(place) : nullptr;
		}
		if (!button) continue; // the window shows something else
		const bool isEnabled = button->isEnabled();
		const auto now = Press(button, kIsDeaf, kLongestWait - kToAsk);
		if (now && text(*now) != text(first)) std::printf("    %s, button %d at %d,%d, %s%s: <%s> then <%s>\n", m_row->name, place.tag, place.x, place.y, when, isEnabled ? "" : " (disabled)", text(first).c_str(), text(*now).c_str());
	}
}

void Lap::Walk(const TourRow& row) {
	m_row = &row;
	if (!Open()) { if (m_game->IsPlaying()) std::printf("    %s doesn't open\n", row.name); return; }
	PressFirst();
	if (!m_first.empty()) {
		PressAgain("ignored", kIsDeaf);
		if (m_window && ComeBack()) PressAgain("after the cut", kIsDeaf);
		PressAgain("refused", kRefuses);
	}
	Close();
}

}

void WalkUnanswered(const std::vector<TourRow>& rows) {
	Lap lap;
	for (const TourRow& row : rows) {
		const std::clock_t began = std::clock();
		lap.Walk(row);
		std::printf("unanswered %s: %.2f s\n", row.name, double(std::clock() - began) / CLOCKS_PER_SEC);
		std::fflush(stdout);
	}
}
