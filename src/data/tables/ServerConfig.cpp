/*
 * Decides which server the game connects to and which version it reports. ReadIpAndClientVersion
 * runs the config script, picks a server name from the script's flags or the channel, and reads
 * host and port under that name into the globals. ReadUpdatedVersion can also be called alone to
 * take over a newer version.
 */
#include "data/tables/ServerConfig.h"
#include "boot/update/qov_Download.h"
#include "data/Rules.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"
#include "engine/Log.h"
#include "shell/LuaMgr.h"

std::string SERVER_HOST;
int SERVER_PORT = 0;
int G_VERSION_CODE = 0;
int G_SHOW_VERSION_CODE = 0;

// Which server of the script each channel uses. What isn't listed uses the inner one.
static const struct {
	// Both ends are included: 3 to 6 covers channel 6, while 7 is in no row and gets the inner
	// server.
	int first, last;
	const char* server;
} kChannels[] = {
	{-1, -1, "drovane_ios"},
	{1, 1, "drovane_ios"},
	{2, 2, "drovane_android"},
	{3, 6, "drovane_ios"},
	{8, 11, "drovane_ios"},
	{18, 18, "drovane_ios"},
	{23, 23, "drovane_ios"},
	{26, 26, "drovane_ios"},
	{28, 29, "drovane_ios"},
	{31, 32, "drovane_ios"},
	{34, 34, "drovane_ios"},
	{38, 39, "drovane_android"},
	{81, 86, "drovane_android"},
	{87, 87, "pemo_android"},
	{89, 97, "drovane_android"},
	{98, 99, "drovane_ios"},
	{200, 200, "official_ol"},
	{205, 205, "drovane_ios"},
	{207, 207, "drovane_ios"},
	{211, 211, "wuld_apple"},
	{213, 213, "drovane_ios"},
	{216, 218, "drovane_ios"},
	{233, 233, "drovane_ios"},
	{238, 238, "drovane_ios"},
	{301, 302, "drovane_ios"},
	{304, 305, "drovane_android"},
	{306, 307, "drovane_ios"},
	{308, 308, "wuld_version"},
	{309, 343, "drovane_ios"},
	{601, 601, "velt"},
	{700, 700, "tw"},
	{703, 704, "tw"},
	{705, 707, "kr"},
	{709, 709, "vietnam"},
	{712, 712, "drovane_ios"},
	{800, INT32_MAX, "drovane_ios"},
};

std::string ServerOfChannel(int channelCode) {
	const auto* channel = FindRange(kChannels, channelCode);
	return channel ? channel->server : "inner";
}

void ReadUpdatedVersion() {
	LuaMgr* script = LuaMgr::GetInstance();
	script->executeScriptFile("config_ip_version.lua");
	const int version = script->executeReadInt("g_version_code");
	// An equal version passes and is read again. After this return both version globals keep their
	// old values.
	if (version < G_VERSION_CODE) return; // a copy that is left from before this app was installed
	G_VERSION_CODE = version;
	G_SHOW_VERSION_CODE = script->executeReadInt("g_show_version_code");
}

void DataConsts::ReadIpAndClientVersion() {
	// Has to come before the script is read: the old version would otherwise act as a lower bound
	// and could keep the script's version out.
	G_VERSION_CODE = G_SHOW_VERSION_CODE = 0;
	// Also runs the script whose flags, hosts and ports are read below, so it has to stay ahead of
	// them.
	ReadUpdatedVersion();
	const LuaMgr* script = LuaMgr::GetInstance();
	std::string server;
	// The inner flag wins over the test flag, and the channel matters only if neither is set.
	if (script->executeReadBoolean("is_inner_server_ip"))
		server = "inner";
	else if (script->executeReadBoolean("is_drovanetest_server_ip"))
		server = "drovane_test";
	else
		server = ServerOfChannel(qov_Download::GetClientADCode());
	// Channel 700 gives "tw", so the script is asked for "tw_server_host" and "tw_server_port".
	// Each server name in the table needs both of these in the script.
	SERVER_HOST = script->executeReadString((server + "_server_host").c_str());
	SERVER_PORT = script->executeReadInt((server + "_server_port").c_str());
	LogInfo("SERVER_HOST%s ====8888888=======SERVER_PORT%d", SERVER_HOST.c_str(), SERVER_PORT);
}
