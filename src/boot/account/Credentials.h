#pragma once

// How long an account's name and its password may be, in characters. A page that sets a password must take no more than the
// login screen does, or the player is locked out.
namespace Credentials {
constexpr int kShortest = 6, kLongestAccount = 11, kLongestPassword = 13;
}
