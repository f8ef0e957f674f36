#pragma once
#include "engine/Singleton.h"
#include <map>
#include <string>

class qov_Stream;

class LuaMgr : public Singleton<LuaMgr> {
public:
	void recvmsg(int id, qov_Stream& stream); // the scripts read a copy; nothing before they are ready
	void executeGlobalFunction(const char* name); // nothing before the scripts are ready
	void executeScriptFile(const char* path);
	std::string executeReadString(const char* name);
	int executeReadInt(const char* name);
	bool executeReadBoolean(const char* name);
	// Texts by name, and the names in the order of their ids ("NAME" or "NAME=number").
	void executeReadLuaTable(const char* texts, const char* names, std::map<int, std::string>& out);
};
