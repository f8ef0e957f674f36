/*
 * Names the reply operation that lists the assisting pets and declares their marking.
 */
#pragma once

// Msg::kPetAssist
namespace AssistOp {
enum {
	kList = 2,
};
}

namespace MsgDealMgr {
void MarkAssistants();
}
