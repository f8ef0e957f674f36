#pragma once
#include <cstddef>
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

	void Init(int mapId, int columns, int rows, float cellSize); // a new map; all its cells are free
	void SetCanWalk(bool canWalk, int x, int y);
	bool CanWalk(int x, int y) const { return IsInside(x, y) && !m_cells[IndexOf(x, y)].isBlocked; } // false outside the grid

	// From cell to cell. The way, without the start, then lies in `path`; false and empty when there is none, or no step to go.
	// It is a quick way, not always the shortest, and always the same one.
	bool FindPath(int startX, int startY, int targetX, int targetY);
	std::vector<SPoint> path;

private:
	struct Cell {
		int cost = 0; // from the start
		int parent = 0;
		int place = 0; // in m_open
		uint16_t mark = 0; // of the last search that came here
		bool isBlocked = false;
	};
	struct Open {
		int total; // the way there and what is left at least
		int cell;
	};
	static constexpr int kLastMark = 50000;

	bool IsInside(int x, int y) const { return x >= 0 && x < m_columns && y >= 0 && y < m_rows; }
	size_t IndexOf(int x, int y) const { return size_t(y + 1) * size_t(m_stride) + size_t(x + 1); }
	void NextMarks();
	void Rise(size_t place, const Open& entry, bool passesEqual);
	int TakeFirst();
	void MakePath(int startCell, int targetCell);

	int m_columns = 0, m_rows = 0;
	int m_stride = 0; // of m_cells, which have a blocked rim around them
	float m_cellSize = 0;
	std::vector<Cell> m_cells;
	std::vector<Open> m_open; // a heap, the least total first
	uint16_t m_openMark = 0, m_closedMark = 0;
};
