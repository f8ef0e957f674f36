#pragma once
#include <string>

// The requests that only ask, so that a repeated login may repeat them (PageRequests). None that takes, pays, starts, sorts or
// saves anything belongs here.
constexpr int kNotRepeatable = -1;
int KindOfRepeatable(const std::string& frame); // two of a kind differ in what they ask about
