#include "boot/qov_Download.h"
#include "engine/Pending.h"

PENDING int qov_Download::GetClientADCode() { return 1; }
PENDING bool qov_Download::IsDrovaneSDK() { return false; }
PENDING bool qov_Download::IsTaiWanSdk() { return false; }
PENDING bool qov_Download::IsKoreaSdk() { return false; }
