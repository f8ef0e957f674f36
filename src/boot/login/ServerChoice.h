#pragma once
#include "data/records/Account.h"
#include <vector>

constexpr int kPreferredServer = 2; // a server's state

// The server to offer: the one played last, else the first that is preferred, else the newest, of those that are open if any is.
// Its number is -1 when there is none.
ServerInfo ChooseServer(const std::vector<ServerInfo>& servers, int lastId);

// The server played last, as the device keeps it.
void SaveLastServer(const ServerInfo& server);
void ForgetLastServer();
