#pragma once

// Pictures that the sample content lacks: boxes with their names on them, so that every window can be looked at.
// Sizes that matter stand in pictures.txt.
namespace SamplePictures {

void Install(); // as the engine's picture provider
void Remove();

}
