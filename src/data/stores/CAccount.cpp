/*
 * Finds and stores the account's heroes by server number, and gives other code a short way to the
 * account's store.
 */
#include "data/stores/CAccount.h"
#include "data/Lists.h"
#include "data/stores/DataMgr.h"

int CAccount::IsFindHero(int serverNum) const { return FindBy(&ServerHeroInfo::serverNum, serverNum, heroes); }
void CAccount::UpdateServerHeroList(const ServerHeroInfo& info) { ReplaceOrAppend(&ServerHeroInfo::serverNum, info.serverNum, heroes, info); }

CAccount& MyAccount() { return DataMgr::GetInstance()->GetAccount(); }
bool IsCrossServer() { return MyAccount().multiServerFlag == 1; }
