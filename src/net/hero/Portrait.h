/*
 * Numbers the two portrait operations, as the message's first byte gives them.
 */
#pragma once

// Msg::kPortrait
namespace PortraitOp {
enum {
	kFrame = 2,
	kPicture = 3,
};
}
