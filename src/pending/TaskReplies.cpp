/*
 * Four task message numbers share one Replies object, built at static initialisation.
 */
#include "pending/PendingReplies.h"

static const Replies kTask = PendingReplies<Msg::kTaskList, Msg::kTaskTrack, Msg::kOpenTasks, Msg::kTaskInfo>();
