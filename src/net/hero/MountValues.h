#pragma once
#include "net/Common.h"

// What a mount adds, into any of the records that describe one.
template <class Mount> void ReadMountValues(qov_Stream& body, Mount& mount) {
	for (int* value : {&mount.BasicDamage, &mount.BasicRecovery, &mount.BasicHP, &mount.BasicSpeed}) *value = ReadNumber(body);
}
