#pragma once
#include "engine/draw/Bitmap.h"
#include <string>

// Pictures that the sample content lacks. Each is drawn when it is first asked for, and kept: pictures.txt tells its size
// and look.
namespace SamplePictures {

void Install(bool draws = true); // as the engine's picture provider; else they are transparent, for who doesn't look
void Remove();
engine::Bitmap Draw(const std::string& name); // empty for one that is missing in earnest

}
