/*
 * Consumes nothing from the three streams it is given, so their read positions stay where the
 * caller left them; create returns null.
 */
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "engine/Pending.h"

PENDING KunLunMainLayer* KunLunMainLayer::create() { return nullptr; }
PENDING void KunLunMainLayer::ReadKunLunShanPaiHang(qov_Stream&) {}
PENDING void KunLunMainLayer::ReadKunLunShanInfo(qov_Stream&) {}
PENDING void KunLunMainLayer::UpdateKunLunShanData(qov_Stream&) {}
