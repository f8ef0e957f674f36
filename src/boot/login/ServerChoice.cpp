/*
 * Picks the server to offer from a list and keeps the last one played in the device's settings.
 */
#include "boot/login/ServerChoice.h"
#include "shell/UserConfig.h"

ServerInfo ChooseServer(const std::vector<ServerInfo>& servers, int lastId) {
	// An id of 0 means that no server is remembered, so it never matches, even if a server in the
	// list has it.
	for (const ServerInfo& server : servers)
		if (lastId != 0 && server.serverId == lastId) return server;
	for (const ServerInfo& server : servers)
		if (server.state == kPreferredServer) return server;
	ServerInfo newest, newestOpen;
	for (const ServerInfo& server : servers) {
		// The highest number counts as newest. Of number 9 with state 0 and number 7 with state 1,
		// 7 is returned; were both at state 0, it would be 9.
		if (server.serverNum > 0 && server.serverNum > newest.serverNum) newest = server;
		if (server.serverNum > 0 && server.state > 0 && server.serverNum > newestOpen.serverNum) newestOpen = server;
	}
	return newestOpen.serverNum > 0 ? newestOpen : newest;
}

void SaveLastServer(const ServerInfo& server) {
	UserConfig& config = *UserConfig::GetInstance();
	config.SetLastSelServerNum(server.serverNum, false);
	config.SetLastSelServerName(server.name, false);
	config.SetLastSelServerIp(server.ip, false);
	config.SetLastSelServerPort(server.port, false);
	config.SetLastSelServerId(server.serverId, false);
	config.SetLastSelServerPage(server.page, false);
	config.SetLastOnLineState(server.onlineState, false);
	config.SetLastServerState(server.state, false);
	config.SetLastServerPicId(server.picId, false);
	config.SetIsNeedLineUp(server.needLineUp, false);
	config.SetLineUpServerIp(server.lineUpIp, false);
	config.SetLineUpServerPort(server.lineUpPort, true);
}

// A default record overwrites the same settings, so no address or name of the former server
// remains.
void ForgetLastServer() { SaveLastServer({}); }
