#pragma once

// Msg::kTransform
namespace TransformOp {
enum {
	kInfo = 2, // which shape, and for how long
	kRemove = 4,
	kChanged = 5,
	kShow = 10,
	kHide = 11,
};
}

// Shapes that the hero takes for a while.
namespace MsgDealMgr { // tolua_export
void QueryTransform(int op); // tolua_export
} // tolua_export
