// Each button's request is ignored; then the connection breaks, and the game logs in again; then the request is refused. After each
// the button asks for the same again: nothing waits for ever. All rows that begin alike share a game.
#include "control/dialogs/DialogOKCancel.h"
#include "control/effects/WaitAniMgr.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "net/Common.h"
#include "shell/GameScene.h"
#include "shell/helpers/AwaitedAnswer.h"
#include "tests/support/Body.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Tour.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <ctime>
#include <map>
#include <optional>
#include <set>
#include <typeindex>

using namespace engine;

namespace {

constexpr int kOKButton = 101, kLostDialog = 8866, kPopupZ = 3000;
constexpr int kMostPresses = 40;
constexpr float kToAsk = 2; // seconds: some buttons play an animation before they ask
constexpr float kToSee = 0.6f; // what the last answer has changed

constexpr int kOtherForms[] = {Msg::kMarriage, Msg::kJingJie, Msg::kWorship}; // their refusals don't begin with the result

// Messages with their operations: what else they say may follow what the player has chosen meanwhile.
using Requests = std::set<std::string>;

class UnansweredLap {
public:
	void Walk(const TourRow& row);

private:
	enum Server {
		kAnswers,
		kIgnores,
		kRefuses
	};
	using Kind = std::pair<std::type_index, int>; // class and tag
	using Button = std::tuple<int, int, int>; // tag and place

	// ---- The game
	void Begin();
	bool TryToOpen();
	bool Open();
	void Close();
	void CloseOthers();
	Node* Top() const;
	void Be(Server server);
	bool Take(const qov_NetMsg& request, Server server);
	void ComeBack();

	// ---- The buttons
	static Button NameOf(const MenuItem* item);
	MenuItem* Find(const Button& button) const;
	std::optional<Requests> Press(MenuItem* pressed, Server server);
	void PressEach();
	void PressAgain(const char* when, Server before);

	const TourRow* m_row = nullptr;
	std::optional<GameTest> m_game;
	TourRow::Act m_start = nullptr;
	bool m_isConfused = false; // by refusals in a form that isn't the message's own: the next row needs a new game

	WeakPtr<Node> m_window;
	bool m_isAlwaysThere = false;
	std::set<Kind> m_standing; // windows, when it has just opened
	std::set<const Node*> m_popups; // in it, likewise
	std::map<Button, Requests> m_buttons; // those that ask for something
	Requests m_asked, m_unasked; // the latter come by themselves, as time passes
};

std::pair<std::type_index, int> KindOf(const Node* node) { return {typeid(*node), node->tag()}; }

// ---- The game

void UnansweredLap::Begin() {
	if (m_game) m_game->TakeErrors();
	m_game.reset();
	m_game.emplace();
	m_isConfused = false;
	m_start = m_row->start;
	m_start(*m_game);
}

bool UnansweredLap::TryToOpen() {
	if (!m_game || m_isConfused || m_start != m_row->start) Begin();
	if (!m_game->IsPlaying()) return false;
	Be(kAnswers);
	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
	m_game->Settle();
	std::set<const Node*> before;
	ForEachNode(InGameLayer(), [&](const Node* node) { before.insert(node); });
	m_window = m_row->open(*m_game);
	m_game->Leap(0.6f); // what slides comes to rest
	m_game->Settle();
	if (!m_window || !m_window->isRunning()) return false;
	m_isAlwaysThere = before.count(Top());
	m_standing.clear();
	for (const Node* node : StandingWindows()) m_standing.insert(KindOf(node));
	m_popups.clear();
	for (const Node* child : Top()->children()) m_popups.insert(child);
	return true;
}

bool UnansweredLap::Open() {
	if (TryToOpen()) return true;
	if (!m_game->IsPlaying()) return false; // at the login there are no such windows
	m_isConfused = true;
	if (TryToOpen()) return true;
	FAIL_CHECK(std::string(m_row->name), " doesn't open");
	return false;
}

Node* UnansweredLap::Top() const {
	Node* top = m_window;
	while (top && top->parent() && top->parent() != InGameLayer() && top->parent() != director().scene()) top = top->parent();
	return top;
}

void UnansweredLap::Close() {
	if (m_row->close)
		m_row->close(*m_game);
	else if (Node* top = m_isAlwaysThere ? nullptr : Top())
		top->removeFromParent();
	CloseOthers();
	m_window = nullptr;
}

void UnansweredLap::CloseOthers() {
	for (Node* node : StandingWindows())
		if (!m_standing.count(KindOf(node))) node->removeFromParent();
	const std::vector<Node*> children = Top() ? Top()->children() : std::vector<Node*>();
	for (Node* child : children)
		if (child->z() == kPopupZ && !m_popups.count(child)) child->removeFromParent();
	WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
}

void UnansweredLap::Be(Server server) {
	m_game->Link().m_requests = [=](const qov_NetMsg& request) { return Take(request, server); };
}

bool UnansweredLap::Take(const qov_NetMsg& request, Server server) {
	const int id = IdOf(request);
	if (IsOfTheWorld(id) || id == Msg::kServerTime || id == Msg::kEncounter) return true;
	const std::string operation = request.bytes.substr(4, 1);
	m_asked.insert(std::to_string(id) + (operation.empty() ? "" : ' ' + std::to_string(uint8_t(operation[0]))));
	if (server == kRefuses && !std::count(std::begin(kOtherForms), std::end(kOtherForms), id)) {
		m_isConfused = true;
		NetMsgMgr::addRecvMsg(Frame(id, operation + Body().Byte(Result::kFailed).Text("No.").Bytes()));
	}
	return server == kAnswers;
}

void UnansweredLap::ComeBack() {
	m_game->Link().Cut();
	const auto dialog = [] { return GameScene::Current()->childByTag(kLostDialog); };
	for (int wait = 0; wait < 40 && !dialog(); ++wait) m_game->Leap(0.1f);
	REQUIRE_MESSAGE(dialog(), std::string(m_row->name), ": the game doesn't notice the lost connection");
	m_game->Tap(dialog(), kOKButton);
	m_game->Settle();
	m_game->Step(kToSee);
	CloseOthers();
}

// ---- The buttons

UnansweredLap::Button UnansweredLap::NameOf(const MenuItem* item) {
	const Point at = finger::middle(item);
	return {item->tag(), int(at.x), int(at.y)};
}

MenuItem* UnansweredLap::Find(const Button& button) const {
	MenuItem* found = nullptr;
	ForEachNode(m_window, [&](Node* node) {
		auto* item = dynamic_cast<MenuItem*>(node);
		if (item && item->isShown() && NameOf(item) == button) found = item;
	});
	return found;
}

// What it asks for; no answer when something covers it. Afterwards the server listens again, and all that still waits has an end.
std::optional<Requests> UnansweredLap::Press(MenuItem* pressed, Server server) {
	const RefPtr<MenuItem> item = pressed;
	m_asked.clear();
	Be(server);
	m_game->Press(finger::middle(item));
	if (item->isEnabled() && !item->isPressed()) {
		touches().cancelAll();
		return {};
	}
	m_game->Release();
	m_game->Step();
	const std::vector<Node*> windows = StandingWindows();
	const auto question = std::find_if(windows.begin(), windows.end(), [&](Node* node) { return dynamic_cast<DialogOKCancel*>(node) && !m_standing.count(KindOf(node)); });
	if (question != windows.end()) m_game->Tap(*question, kOKButton);
	m_game->Leap(kToAsk);
	m_game->Step(); // the server hears of it
	const Requests asked = std::exchange(m_asked, {});

	CloseOthers();
	Be(kAnswers);
	m_game->Leap(AwaitedAnswer::kLongest);
	m_game->Settle();
	m_game->Step(kToSee);
	while (GameScene::Current()->m_heartSilence > 0) m_game->Step(); // while a heartbeat is on its way, waits that are over count again
	m_unasked.insert(m_asked.begin(), m_asked.end());
	CloseOthers();
	if (m_window && !m_window->isRunning()) m_window = nullptr;
	return asked;
}

void UnansweredLap::PressEach() {
	m_buttons.clear();
	std::set<Button> done;
	for (int presses = 0; presses < kMostPresses && (m_window || Open()); ++presses) {
		const std::vector<MenuItem*> items = ButtonsOf(m_window);
		const auto next = std::find_if(items.begin(), items.end(), [&](const MenuItem* item) { return !done.count(NameOf(item)); });
		if (next == items.end()) return;
		const Button button = NameOf(*next);
		done.insert(button);
		const std::optional<Requests> asked = Press(*next, kIgnores);
		const bool mayChange = std::count(m_row->changing.begin(), m_row->changing.end(), std::get<0>(button));
		if (asked && !asked->empty() && m_window && !mayChange) m_buttons[button] = *asked;
	}
}

void UnansweredLap::PressAgain(const char* when, Server before) {
	const auto text = [&](const Requests& requests) {
		std::string all;
		for (const std::string& request : requests)
			if (!m_unasked.count(request)) all += '<' + request + '>';
		return all;
	};
	for (const auto& [button, first] : m_buttons) {
		MenuItem* item = Find(button);
		if (item && before == kRefuses) {
			Press(item, kRefuses);
			item = Find(button);
		}
		const std::optional<Requests> asked = item ? Press(item, kIgnores) : std::nullopt; // the window may show something else by now
		if (!asked || text(*asked) == text(first)) continue;
		const auto [tag, x, y] = button;
		const std::string name = m_row->name + (", button " + std::to_string(tag)) + " at " + std::to_string(x) + ',' + std::to_string(y);
		FAIL_CHECK(name, " asks for ", text(*asked), " after ", std::string(when), ", at first for ", text(first));
	}
}

void UnansweredLap::Walk(const TourRow& row) {
	m_row = &row;
	if (!Open()) return;
	PressEach();
	if (!m_buttons.empty()) {
		PressAgain("it was ignored", kIgnores);
		ComeBack();
		PressAgain("the connection was lost", kIgnores);
		PressAgain("it was refused", kRefuses);
	}
	Close();
}

}

void WalkUnanswered(const std::vector<TourRow>& rows) {
	UnansweredLap lap;
	for (const TourRow& row : rows) {
		const std::clock_t began = std::clock();
		lap.Walk(row);
		std::printf("%s, unanswered: %.1f s\n", row.name, double(std::clock() - began) / CLOCKS_PER_SEC);
		std::fflush(stdout);
	}
}
