#pragma once
#include <string>

class qov_Stream;

// What many replies have in common. Lists are read with ReadList (net/Replies.h), records by id kept with data/Lists.h.

std::string DeviceId(); // what the server knows this device by

void TipText(qov_Stream& body); // a text from the server, in the middle of the screen
// One byte: 0 is a failure, behind which the server says why. That text is shown.
bool ReadResult(qov_Stream& body);
