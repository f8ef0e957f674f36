#pragma once
#include "engine/Node.h"

// Whenever the server's day begins while the window is open, it asks again for what the day renews.
//   AskEachDay(this, {this, &DailySignInLayer::AskForCalendar});
void AskEachDay(engine::Node* window, const engine::Callback<>& ask);
