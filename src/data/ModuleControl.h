#pragma once
#include "engine/Singleton.h"
#include <map>

// Which features this build shows.
class ModuleControl : public Singleton<ModuleControl> {
public:
	static ModuleControl* getInstance() { return GetInstance(); }
	ModuleControl() { loadConfigFromFile(); }

	bool isOpenModule(int /*module*/) const { return true; } // the switch file decides nothing
	// Editions can hide the modules 1 to 8 through globals of the scripts.
	bool GetIsBtModuleOpen(int module) const;

	const std::map<int, bool>& Switches() const { return m_switches; } // by line of the switch file, from 0

private:
	void loadConfigFromFile();
	std::map<int, bool> m_switches;
};
