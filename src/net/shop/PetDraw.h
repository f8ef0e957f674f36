#pragma once

// Msg::kPetDraw
namespace PetDrawOp {
enum {
	kState = 1,
	kDrawOne = 2, // of a kind from 1 to 3; the pet comes with Msg::kPetShow
	kDrawTen = 3,
	kDot = 4, // on the market's button
	kRules = 5,
};
}

namespace PetDrawKind {
constexpr int kTen = 4;
}

namespace MsgDealMgr {
void QueryPetDraw(int op, int kind = 0); // only kDrawOne sends the kind
}
