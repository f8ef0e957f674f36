#pragma once
#include "engine/Node.h"
#include "engine/script/Handler.h"
#include <map>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

// What ScriptTest lets scripts use: one of each kind that can be marked.

struct Pet { // tolua_export
	Pet() = default; // tolua_export
	Pet(const std::string& name, int level = 1) : name(name), level(level) { ++alive; } // tolua_export
	Pet(const Pet& other) : name(other.name), level(other.level) { ++alive; }
	~Pet() { --alive; }
	std::string name; // tolua_export
	int level = 1; // tolua_export
	float x = 0, y{}; // tolua_export
	int64_t money = 0; // tolua_export
	uint32_t id = 0; // tolua_export
	int skills[3] = {1, 2, 3}; // tolua_export
	std::vector<int> gems; // tolua_export
	static constexpr int kMost = 6; // tolua_export
	int Power() const { return level * 10; } // tolua_export
	static int alive;
}; // tolua_export

struct BattlePet : Pet { // tolua_export
	enum Stance { // tolua_export
		Calm,
		Wild = 5
	};
	Stance stance = Calm; // tolua_export
}; // tolua_export

struct Stable { // tolua_export
	using Animal = ::Pet; // tolua_export
	Stable() = default; // tolua_export
	Pet first{"First"}; // tolua_export
	std::vector<Pet> others{Pet("Other")};
	std::vector<Pet>& Others() { return others; } // tolua_export also others2
	Pet* Find() { return &first; } // tolua_export
	Pet* Last() { return others.empty() ? nullptr : &others.back(); } // tolua_export copied
	Pet* favourite = nullptr; // tolua_export
	std::optional<std::string> Name(bool has) const { return has ? std::optional(first.name) : std::nullopt; } // tolua_export
	int Ignore(int kept, ...) const { return kept; } // tolua_export
}; // tolua_export

// Declared before its base.
class Shelf; // known elsewhere
class TabbedWindow : public engine::Node { // tolua_export
public:
	static TabbedWindow* create(); // tolua_export
	virtual int Page() const { return m_page; } // tolua_export
	void SetPage(int page, bool quiet = false) { m_page = quiet ? -page : page; } // tolua_export
	void SetTap(const engine::ScriptHandler& tap) { m_tap = tap; } // tolua_export
	void Tap(int tag) { m_tap(this, tag); } // tolua_export
	Stable& GetStable() { return m_stable; } // tolua_export
	engine::Handler<engine::Node*, int> m_tap;

private:
	Stable m_stable;
	int m_page = 0;
}; // tolua_export
class PetWindow : public TabbedWindow { // tolua_export
public:
	static PetWindow* create(); // tolua_export
	int Page() const override { return 100 + TabbedWindow::Page(); }
}; // tolua_export

namespace Requests { // tolua_export
inline int Ask(int value) { return value; } // tolua_export
int Find(const std::string& text, char separator, int& at, std::string& rest); // tolua_export
std::vector<Pet> Copies(); // tolua_export
std::vector<Pet>& Pets(); // tolua_export
inline std::vector<Stable> g_stables;
inline std::vector<Stable>& Stables() { return g_stables; } // tolua_export
std::map<int, std::string> Names(const std::map<std::string, int>& ids); // tolua_export
int Sum(const std::vector<int>& numbers = {}); // tolua_export
std::string Kind(const std::string& text); // tolua_export
std::string Kind(int number); // tolua_export
inline std::string Pair(int, const std::string&) { return "number text"; } // tolua_export
inline std::string Pair(const std::string&, const std::string&) { return "text text"; } // tolua_export
bool Adopt(std::unique_ptr<Pet>&& pet); // unless it is called "Rat" // tolua_export
Shelf* GetShelf(); // tolua_export
bool IsShelf(Shelf* shelf); // tolua_export
inline void Fail() { throw std::runtime_error("the shelf is empty"); } // tolua_export
} // tolua_export

namespace Requests { // tolua_export
int Level(const Pet& pet); // tolua_export
inline void Restart() { engine::ScriptEngine::replace(); } // tolua_export
inline uint32_t Unsigned(uint32_t value) { return value; } // tolua_export
inline int64_t Long(int64_t value) { return value; } // tolua_export
} // tolua_export

enum class Weather { // tolua_export
	Sun,
	Rain
};
constexpr const char* kGreeting = "hello"; // tolua_export
