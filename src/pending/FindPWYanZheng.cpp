/*
 * Yields a null screen, and loadData keeps none of its arguments.
 */
#include "boot/FindPWYanZheng.h"
#include "engine/Pending.h"

PENDING FindPWYanZheng* FindPWYanZheng::create() { return nullptr; }
PENDING void FindPWYanZheng::loadData(int, const std::string&, int) {}
PENDING void FindPWYanZheng::DealYanZhengMa() {}
