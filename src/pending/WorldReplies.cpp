/*
 * Five message numbers share one Replies object, built at static initialisation.
 */
#include "pending/PendingReplies.h"

static const Replies kWorld = PendingReplies<10, 58, 127, 153, 201>();
