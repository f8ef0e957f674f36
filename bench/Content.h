#pragma once
#include <string>

// What the game's real content has and the sample lacks: Chinese texts, and a file for each picture.
namespace Content {

void Translate(); // the texts, and the layouts that are read from now on
std::string MakeFile(const std::string& picture); // once; answers where it lies, or nothing for one that is missing in earnest

}
