/*
 * Opens nothing when called, so the caller simply carries on.
 */
#include "control/kit/Money.h"
#include "engine/Pending.h"

PENDING void OfferRecharge() {}
