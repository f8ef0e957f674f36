#pragma once
#include "engine/Node.h"

// Whenever the server's day begins while the window is open, it asks again for what the day renews. It does so after a repeated login,
// too: some of that may be used up, and the answer lost.
//   AskEachDay(this, {this, &DailySignInLayer::AskForCalendar});
void AskEachDay(engine::Node* window, const engine::Callback<>& ask);
