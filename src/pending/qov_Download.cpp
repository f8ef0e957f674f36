/*
 * Answers questions about the edition with constants: channel 1, the Brelm official one, and no to
 * every other edition and SDK question.
 */
#include "boot/qov_Download.h"
#include "data/tables/DataConsts.h"
#include "engine/Pending.h"

PENDING int qov_Download::GetClientADCode() { return 1; }
PENDING bool qov_Download::IsDrovaneSDK() { return false; }
PENDING bool qov_Download::IsTaiWanSdk() { return false; }
PENDING bool qov_Download::IsKoreaSdk() { return false; }
PENDING bool qov_Download::IsBrelmOfficial() { return true; }
PENDING bool qov_Download::IsCeldraSDK() { return false; }
PENDING bool qov_Download::IsSDKExit() { return false; }
PENDING bool qov_Download::IsSDKLogin() { return false; }
// The version is the plain decimal text of G_VERSION_CODE, so it changes only with that constant.
PENDING std::string qov_Download::GetClientVerion() { return std::to_string(G_VERSION_CODE); }
PENDING bool qov_Download::IsDrovaneKP() { return false; }
PENDING bool qov_Download::IsDrovaneIos() { return false; }
