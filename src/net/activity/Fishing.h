#pragma once

// A FishingOp (Activity.h) with its room or player, where it has one.
void AskFishing(int op, int id = -1);
