#pragma once
#include "tests/support/Screen.h"
#include "tests/support/Tour.h"
#include "tests/support/Watch.h"
#include <map>
#include <optional>
#include <set>
#include <typeindex>

// A game in which one row of the tour is opened and closed again and again. It tells what goes wrong with the row's name and
// with what was being done, a crash too.
class Visit {
public:
	explicit Visit(const TourRow& row) : m_row(&row) {}
	~Visit();

	GameTest& Game() { return *m_game; }
	int Games() const { return m_games; } // so far: it begins anew when the row no longer opens
	void Listen(std::function<bool(const qov_NetMsg&)> network); // GameTest::m_network, of each game once it has started

	bool OpenFirst(); // and lets it stand for a moment
	bool Open(); // unless it is open; false is a failure
	// Once for each name that its layouts give: those of the real content may lack any of them.
	void OpenWithoutEachWidget();
	void Start() { StartGame(); } // Open can follow
	void Next(const TourRow& row); // in the same game, after Close
	bool IsAlwaysThere() const { return m_window && !m_top; }
	engine::Node* Window(); // null when it has closed
	void NoteNodes(); // what it holds now must be gone once it has closed
	// With all else that has opened. Where it alone can be the cause, the map must take touches afterwards.
	void Close(bool checksMap);

	bool AreOthersOpen() { return !Others().empty(); }
	const engine::Node* Question(); // one that waits for OK; null
	void CloseOthers(); // windows and dialogs that have opened beside it

	void Begin(const std::string& deed, const std::string& bytes = ""); // the deed before is over: its log is looked at
	size_t Allocated() const { return m_watch->Allocated(); } // in this deed
	void Fail(const std::string& cause);
	bool m_wantsContent = true; // texts and pictures that the sample lacks are failures
	bool m_allowsErrors = false;

private:
	using Kind = std::pair<std::type_index, int>; // class and tag

	void StartGame();
	bool TryToOpen(const std::string& how = "");
	void Adopt(engine::Node* window);
	bool WasThere(const engine::Node* node) const;
	std::vector<engine::RefPtr<engine::Node>> Others();
	void ReadLog();
	void CheckNothingIsAlive();

	const TourRow* m_row;
	std::optional<GameTest> m_game;
	std::function<bool(const qov_NetMsg&)> m_network;
	int m_games = 0;
	std::set<Kind> m_fixtures; // what stands on the screen when a game has started
	std::map<const engine::Node*, engine::WeakPtr<engine::Node>> m_before, m_nodes; // all before it opened; its own
	engine::WeakPtr<engine::Node> m_window, m_top; // the top is what came with it; null for what is always there
	std::optional<Kind> m_kind; // while it should be open

	std::optional<Watch> m_watch;
	size_t m_linesRead = 0;
	std::set<std::string> m_failures;
	std::set<std::string> m_layouts; // that it needs to open
	std::string m_layoutFolder; // with damaged ones; empty: none
	bool m_isAlwaysThere = false; // it comes with the game
};
