#pragma once
#include <cstdio>
#include <functional>
#include <string>
#include <vector>

class GameTest;
struct TourRow;

// A copy of this process, which begins with all that this one has. What it does leaves no trace here.
class Copy {
public:
	explicit Copy(const std::function<void(FILE* told)>& live);
	std::string Listen(); // until its end

private:
	int m_process;
	FILE* m_told;
};

// A lap in which each row has a copy of the game for itself, started as the row asks. What a copy tells is a failure.
void WalkInCopies(const std::vector<TourRow>& rows, const std::string& fault, const std::function<void(const TourRow& row, GameTest& game, FILE* told)>& live);
