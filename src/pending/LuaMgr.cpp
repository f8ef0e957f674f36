/*
 * Runs no script: names and files are ignored, and the readers return fixed defaults, such as 0 or
 * false, that look like ordinary results.
 */
#include "shell/LuaMgr.h"
#include "engine/Pending.h"

PENDING void LuaMgr::recvmsg(int, qov_Stream&) {}
PENDING void LuaMgr::executeGlobalFunction(const char*) {}
PENDING void LuaMgr::executeScriptFile(const char*) {}
PENDING std::string LuaMgr::executeReadString(const char*) { return ""; }
PENDING int LuaMgr::executeReadInt(const char*) { return 0; }
PENDING bool LuaMgr::executeReadBoolean(const char*) { return false; }
// The map isn't cleared, so entries the caller had in it remain.
PENDING void LuaMgr::executeReadLuaTable(const char*, const char*, std::map<int, std::string>&) {}
