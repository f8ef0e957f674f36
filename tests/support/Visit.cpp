/*
 * Opens a row's window in a running game, notes the nodes that came with it, closes it, and
 * reports what was logged or is left over. Each step starts with Begin(), which charges the log so
 * far to the deed before. TryToOpen() records the nodes that are there beforehand, Adopt() tells
 * by them what is new, and Close() removes that and checks that it is gone. m_kind has a value
 * from the first opening until Close(), even if the window vanishes meanwhile.
 */
#include "tests/support/Visit.h"
#include "boot/login/LoginMainLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/effects/WaitAniMgr.h"
#include "engine/Director.h"
#include "engine/platform/Files.h"
#include "shell/GameScene.h"
#include "shell/helpers/FileCacheMgr.h"
#include "tests/support/TempFolder.h"
#include "world/map/GameMap.h"

using namespace engine;

static std::pair<std::type_index, int> KindOf(const Node* node) { return {typeid(*node), node->tag()}; }

// ---- What goes wrong

Visit::~Visit() {
	// The game is ended here, while the watch can still name the deed.
	if (m_game) Begin("the end of the game");
	m_game.reset();
}

void Visit::Fail(const std::string& cause) {
	// A cause is told once for a row, with the first deed that led to it.
	if (m_failures.insert(cause).second) FAIL_CHECK(m_watch->What(), "\n  ", cause);
}

void Visit::ReadLog() {
	// Errors are taken out even when they are allowed, so that they aren't charged to a later
	// deed.
	for (const std::string& line : m_game->TakeErrors())
		if (!m_allowsErrors) Fail("an error in the log: " + line);
	const std::vector<std::string>& lines = m_game->LogLines();
	for (; m_linesRead < lines.size(); ++m_linesRead) {
		const std::string& line = lines[m_linesRead];
		if (m_wantsContent && line.rfind("no text ", 0) == 0) Fail(line + " in sample/text/ (a line with the id alone, if it is meant to be empty)");
		if (m_wantsContent && line.rfind("no look for ", 0) == 0) Fail(line + " in sample/pictures.txt: it is only a labelled box");
	}
}

void Visit::Begin(const std::string& deed, const std::string& bytes) {
	// The log is read before the watch changes, or its lines would be blamed on the deed that is
	// only beginning.
	if (m_game) ReadLog();
	m_watch.emplace("the tour of " + std::string(m_row->name) + ", " + deed, bytes);
}

// ---- Opening

void Visit::Listen(std::function<bool(const qov_NetMsg&)> network) {
	m_network = std::move(network);
	if (m_game) m_game->m_network = m_network;
}

void Visit::StartGame() {
	Begin("the start of the game");
	m_game.emplace();
	if (!m_layoutFolder.empty()) files::addSearchPath(m_layoutFolder);
	++m_games;
	m_row->start(*m_game);
	m_game->Step();
	m_linesRead = m_game->LogLines().size(); // what the sample lacked so far isn't this window's
	// Set after the start, so what arrives during it doesn't pass the listener. m_network keeps
	// the listener for further games.
	m_game->m_network = m_network;
	m_fixtures.clear();
	for (const Node* window : StandingWindows()) m_fixtures.insert(KindOf(window));
}

bool Visit::WasThere(const Node* node) const {
	const auto found = m_before.find(node);
	// The address alone proves nothing, as a new node may get that of a freed one; the pointer
	// kept with it must still hold.
	return found != m_before.end() && found->second;
}

void Visit::Adopt(Node* window) {
	m_window = window;
	m_kind = KindOf(window);
	m_top = nullptr;
	// Climbs to the outermost node that came with the window: for a new page in a new dialog, the
	// dialog. If the window itself was there before, m_top stays null and Close() removes nothing
	// by itself.
	for (Node* node = window; node && node != InGameLayer() && !WasThere(node); node = node->parent()) m_top = node;
	if (m_top && m_fixtures.count(KindOf(m_top))) m_top = nullptr; // it has come anew with a map
	NoteNodes();
}

void Visit::NoteNodes() {
	// Nodes noted earlier stay in the list, so those that have left the window since are checked
	// too.
	ForEachNode(m_top, [&](Node* node) { m_nodes[node] = node; });
}

bool Visit::TryToOpen(const std::string& how) {
	Begin("opening it" + how);
	INFO(m_watch->What());
	m_before.clear();
	ForEachNode(director().scene(), [&](Node* node) { m_before[node] = node; });
	const WeakPtr<Node> window = m_row->open(*m_game);
	m_game->Settle();
	if (!window || !window->isRunning()) return false;
	if (m_wantsContent && WaitAniMgr::GetInstance()->IsShown()) Fail("it waits for a reply that doesn't come");
	Adopt(window);
	return true;
}

bool Visit::OpenFirst() {
	static const std::string kLoading = "ccbiFile------------------>";
	StartGame();
	if (!TryToOpen()) {
		Fail("the row gives no open window");
		return false;
	}
	m_isAlwaysThere = !m_top;
	// Its lines were logged during the start, which StartGame() has skipped.
	if (m_isAlwaysThere) m_linesRead = 0;
	// Begin() hasn't run since the opening, so the lines from m_linesRead on include all that it
	// logged.
	for (size_t i = m_linesRead; i < m_game->LogLines().size(); ++i)
		if (const std::string& line = m_game->LogLines()[i]; line.rfind(kLoading, 0) == 0) m_layouts.insert(line.substr(kLoading.size()));
	for (int moment = 0; moment < 4; ++moment) m_game->Leap(0.15f); // lists fill, and what slides comes to rest
	director().draw();
	NoteNodes();
	return true;
}

void Visit::Next(const TourRow& row) {
	m_row = &row;
	m_failures.clear();
	m_layouts.clear();
}

bool Visit::Open() {
	if (Window()) return true;
	// The window has gone without Close(), which still has to look for what it left behind.
	if (m_kind) Close(false);
	if (GameMap* map = FindWindow<GameMap>()) { // a tap beside the window may have sent the hero to a gate
		map->StopHeroMove();
		m_game->Settle();
	}
	const bool isAtStart = m_game->IsPlaying() ? DoesMapTakeTouches() : LoginMainLayer::Current() != nullptr;
	// If the game isn't in a state to open from, or the row fails in it, a new game gets the
	// second try; only a failure there is reported.
	if (isAtStart && !director().hasEnded() && !GameScene::Current()->HoldsMessages() && TryToOpen()) return true;
	StartGame(); // what it shows is used up, or a button has led far away
	if (TryToOpen()) return true;
	Fail("the row gives no open window in a second game: does something outlive the first?");
	return false;
}

void Visit::OpenWithoutEachWidget() {
	static std::set<std::string> s_done; // the first window that loads a layout stands for all
	static const std::string kName = "\"name\": \"";
	const int games = m_games;
	m_allowsErrors = true; // it tells what is missing
	for (const std::string& layout : m_layouts) {
		if (!s_done.insert(layout).second) continue;
		const TempFolder folder;
		m_layoutFolder = folder.path();
		std::string text;
		files::readText(layout, text);
		for (size_t at = 0; (at = text.find(kName, at)) != std::string::npos;) {
			at += kName.size();
			// The name "title" becomes "no title", so a search for "title" doesn't find that
			// widget. Each turn begins with the whole text again, so one name is missing at a
			// time.
			std::string lacking = text;
			lacking.insert(at, "no ");
			// This loop ends with at at npos, which also ends the outer one after this turn.
			if (m_isAlwaysThere) // each needs a game of its own: all names at once
				while ((at = lacking.find(kName, at)) != std::string::npos) lacking.insert(at += kName.size(), "no ");
			folder.write(layout, lacking);
			if (m_kind) Close(false);
			FileCacheMgr::FreeInstance();
			files::addSearchPath(m_layoutFolder);
			if (m_isAlwaysThere || !DoesMapTakeTouches()) StartGame();
			const std::string name = at == std::string::npos ? "names" : text.substr(at, text.find('"', at) - at);
			if (TryToOpen(" without " + name + " in " + layout)) m_game->Leap(0.15f);
			director().draw();
		}
		// The folder is deleted at the end of this turn, so the sample's files are set again
		// first.
		files::setPackage(GameTest::SamplePackage());
	}
	// Emptied before the last StartGame(), which would otherwise add the folder again. The closing
	// Begin() reads the log while errors are still allowed.
	m_layoutFolder.clear();
	FileCacheMgr::FreeInstance();
	if (m_kind) Close(false);
	if (m_games > games) StartGame();
	Begin("the next deed");
	m_allowsErrors = false;
}

Node* Visit::Window() {
	if (!m_kind) return nullptr;
	if (m_window && m_window->isRunning()) return m_window;
	Node* successor = nullptr; // a reply may have put a new one in its place
	// A successor has the same class and tag and wasn't there before the opening.
	ForEachNode(director().scene(), [&](Node* node) {
		if (KindOf(node) == *m_kind && !WasThere(node)) successor = node;
	});
	if (successor) Adopt(successor);
	return successor;
}

// ---- Closing

std::vector<RefPtr<Node>> Visit::Others() {
	const Node* own = Window();
	// Held by references, since removing one window may free another in the list.
	std::vector<RefPtr<Node>> others;
	for (Node* window : StandingWindows())
		if (!m_fixtures.count(KindOf(window)) && !(own && own->isInside(window))) others.emplace_back(window);
	return others;
}

const Node* Visit::Question() {
	for (const RefPtr<Node>& other : Others())
		if (dynamic_cast<DialogOKCancel*>(other.get())) return other;
	return nullptr;
}

void Visit::CloseOthers() {
	for (const RefPtr<Node>& other : Others()) other->removeFromParent();
	WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
}

void Visit::CheckNothingIsAlive() {
	for (const auto& [address, node] : std::exchange(m_nodes, {})) {
		// Freed nodes are null here, and those still in a tree are in use. What remains is alive
		// without a parent.
		if (!node || node->isRunning() || node->parent() || m_row->isKept) continue;
		Fail(Describe(node) + " is still alive: something holds it in a RefPtr, or it holds itself");
	}
}

void Visit::Close(bool checksMap) {
	const std::string deed = m_watch->What();
	// Called for its effect: a successor is adopted, so that it is the one noted and removed.
	Window();
	NoteNodes();
	Begin("closing it after " + deed.substr(deed.find(", ") + 2));
	touches().cancelAll();
	const bool isAlwaysThere = m_window && !m_top;
	if (m_row->close) m_row->close(*m_game);
	if (!m_row->close && m_top) m_top->removeFromParent();
	// From here on Window() gives null, so CloseOthers() spares no window for containing this one.
	m_kind.reset();
	if (!isAlwaysThere || m_row->close) m_game->Step();
	CloseOthers();
	// Nodes that only the pool still holds have to go before the check, or they would be reported.
	drainReleasePool();
	CheckNothingIsAlive();
	if (checksMap && m_game->IsPlaying() && InGameLayer() && !director().hasEnded() && !DoesMapTakeTouches()) Fail("the map takes no touches");
}
