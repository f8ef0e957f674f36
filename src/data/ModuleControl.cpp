/*
 * Reads numbered on/off switches from a configuration file while the object is constructed, and
 * answers from script globals whether one of eight modules is shown. The two sources stay apart:
 * the switches read here play no part in that answer.
 */
#include "data/ModuleControl.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/StringHelper.h"
#include <fstream>

void ModuleControl::loadConfigFromFile() {
	std::ifstream file(engine::files::fullPath("ConfigData/module_control.dat"), std::ios::binary);
	if (!file) return;
	std::string text;
	std::getline(file, text); // its lines end with a carriage return alone
	LogInfo("====================loadConfigFromFile==================");
	LogInfo("%s", text.c_str());
	std::vector<std::string> lines;
	StringHelper::splitStr(lines, text, '\r');
	// The key is the piece's place in the split, so an empty piece stores nothing but still uses
	// up its number.
	for (size_t i = 0; i < lines.size(); ++i) {
		size_t equals = lines[i].find('=');
		if (!lines[i].empty()) m_switches[int(i)] = equals != std::string::npos && lines[i].substr(equals + 1) == "true";
	}
}

bool ModuleControl::GetIsBtModuleOpen(int module) const {
	static const char* const kShields[] = {"BT_IS_SHIELD_YAOLING", "BT_IS_SHIELD_JINGJIE", "BT_IS_SHIELD_CHONGWUJICHENGT", "BT_IS_SHIELD_ZHANWEIBAOSHI",
		"BT_IS_SHIELD_ZHUZHAN", "BT_IS_SHIELD_TEGONGSHANGPING", "BT_IS_SHIELD_ZHUJI", "BT_IS_SHIELD_JIAOYIHANG"};
	LuaMgr* script = LuaMgr::GetInstance();
	// Outside this edition even a number beyond 1 to 8 counts as open.
	if (script->executeReadInt("BT_IS_BT") != 1) return true;
	return module >= 1 && module <= 8 && script->executeReadInt(kShields[module - 1]) != 1;
}
