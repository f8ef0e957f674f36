#pragma once

namespace sample {

// Of the server's states. The game opens the board over the map at every login that is answered, so it is posted only for people.
struct NoticeBoard {
	bool isPosted = false;
};

}
