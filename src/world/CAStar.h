#pragma once
#include <cstdint>
#include <vector>

// Finds ways over a map's walk grid. Cells count from the map's top left corner.
class CAStar {
public:
	// The middle of a cell, in points from the map's top left corner.
	struct SPoint {
		int x, y;
		bool operator==(const SPoint& other) const { return x == other.x && y == other.y; }
	};

	void Init(int mapId, int columns, int rows, float cellSize); // all cells are free
	void SetCanWalk(bool canWalk, int x, int y);
	bool CanWalk(int x, int y) const { return IsInside(x, y) && !m_isBlocked[y * m_columns + x]; } // false outside the grid

	// Between cells. The way, without the start, is then in path; empty when there is none, or no step to go.
	bool FindPath(int startX, int startY, int targetX, int targetY);
	std::vector<SPoint> path;

private:
	bool IsInside(int x, int y) const { return x >= 0 && x < m_columns && y >= 0 && y < m_rows; }

	int m_columns = 0, m_rows = 0;
	float m_cellSize = 0;
	std::vector<uint8_t> m_isBlocked;
};
