#pragma once
#include "engine/Types.h"
#include "shell/helpers/Deadline.h"
#include <algorithm>
#include <string>
#include <vector>

class qov_Stream;

// How it went, as most replies say it.
namespace Result {
enum {
	kFailed = 0, // mostly a text follows
	kDone = 1,
};
}

// The player's answer to another player.
namespace Consent {
enum {
	kRefuse = 0,
	kAccept = 1,
};
}

// What many replies have in common. Lists are read with ReadList (net/Replies.h), records by id kept with data/Lists.h.

std::string DeviceId(); // what the server knows this device by

int ReadNumber(qov_Stream& body); // four bytes, as the int that a record keeps
engine::Point ReadPoint(qov_Stream& body); // on the map, counted from its top

// Every number of seconds that are left. It is the end minus now, and negative when that has passed.
Deadline ReadDeadline(qov_Stream& body); // four bytes
Deadline ReadShortDeadline(qov_Stream& body); // two

void TipText(qov_Stream& body); // a text from the server, in the middle of the screen

// One byte says how it went; behind a failure the server says why, and that text is shown. The messages differ in what
// a byte means that is neither Result::kFailed nor kDone:
bool ReadResult(qov_Stream& body); // done
bool ReadSuccess(qov_Stream& body); // a failure
bool ReadDone(qov_Stream& body); // not done, and no text follows
int ReadResultAndTip(qov_Stream& body); // here a text follows whatever the byte says

// How many, then an id and a count each. They are added to the lists.
void ReadItemIdCountList(qov_Stream& body, std::vector<int>& ids, std::vector<int>& counts);

// A list that doesn't fit one frame goes out in several: send(first, last) for each. An empty list sends one too.
template <class T, class Send> void InFrames(const std::vector<T>& list, size_t most, Send send) {
	auto first = list.begin();
	do {
		auto last = first + std::ptrdiff_t(std::min(most, size_t(list.end() - first)));
		send(first, last);
		first = last;
	} while (first != list.end());
}
