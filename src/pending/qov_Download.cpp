#include "boot/qov_Download.h"
#include "engine/Pending.h"

PENDING bool qov_Download::IsTaiWanSdk() { return false; }
PENDING bool qov_Download::IsKoreaSdk() { return false; }
