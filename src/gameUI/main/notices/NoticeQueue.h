#pragma once
#include "data/stores/CPopInfoQueue.h"

// What must not interrupt the player. It is shown in its turn, as soon as nothing is in its way; the kind says what the texts mean.
//   QueueNotice(QueueData::kLevelUp);
void QueueNotice(QueueData::Kind kind, const std::string& text1 = "", const std::string& text2 = "", int value = 0);
