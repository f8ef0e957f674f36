#pragma once
#include <string>

// Texts that lie on the device unreadable: encrypted and signed with a key that each installation makes for itself.
// Main thread only.

std::string Protect(const std::string& text); // empty when there is no key to be had, never the text itself
// A text that was never protected comes back as it is; one from another installation, or damaged, as an empty one.
std::string Unprotect(const std::string& stored);
