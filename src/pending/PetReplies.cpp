#include "pending/PendingReplies.h"

static const Replies kPet = PendingReplies<Msg::kPetAssist>();
