/*
 * An A* search over a grid stored row by row with a blocked rim. Init() sizes the grid and
 * SetCanWalk() blocks cells; both must come before a search. FindPath() takes the cell with the
 * least total from a binary heap, opens or improves its neighbours, and MakePath() follows the
 * parents back from the target. Each cell knows its place in the heap, so every move of an entry
 * has to update it. Marks tell whether a cell is open or closed in the current search.
 */
#include "world/paths/CAStar.h"
#include <algorithm>
#include <cstdlib>

static const int kStraight = 10, kDiagonal = 14;

void CAStar::Init(int, int columns, int rows, float cellSize) {
	m_columns = std::max(columns, 0);
	m_rows = std::max(rows, 0);
	m_stride = m_columns + 2;
	m_cellSize = cellSize;
	Cell rim;
	rim.isBlocked = true;
	m_cells.assign(size_t(m_stride) * size_t(m_rows + 2), rim);
	// Frees only the inner cells. Thanks to the rim, FindPath() can look at the neighbours of any
	// inner cell without a check of bounds.
	for (int y = 0; y < m_rows; ++y) std::fill_n(m_cells.begin() + std::ptrdiff_t(IndexOf(0, y)), m_columns, Cell());
	m_open.clear();
	m_openMark = m_closedMark = 0;
}

void CAStar::SetCanWalk(bool canWalk, int x, int y) {
	if (IsInside(x, y)) m_cells[IndexOf(x, y)].isBlocked = !canWalk;
}

bool CAStar::FindPath(int startX, int startY, int targetX, int targetY) {
	path.clear();
	// The start only has to be inside the grid: it may be blocked, and a way still leads out of
	// it.
	if ((startX == targetX && startY == targetY) || !IsInside(startX, startY) || !CanWalk(targetX, targetY)) return false;
	NextMarks();
	const int start = int(IndexOf(startX, startY)), target = int(IndexOf(targetX, targetY));
	// The order of the neighbours, and who goes first among equals, decide between ways of one length.
	const struct {
		int x, y, cost;
		int sides[2]; // of a diagonal step: it doesn't cut corners
	} kSteps[] = {
		{-1, -1, kDiagonal, {-1, -m_stride}},
		{0, -1, kStraight, {0, 0}},
		{1, -1, kDiagonal, {1, -m_stride}},
		{-1, 0, kStraight, {0, 0}},
		{1, 0, kStraight, {0, 0}},
		{-1, 1, kDiagonal, {-1, m_stride}},
		{0, 1, kStraight, {0, 0}},
		{1, 1, kDiagonal, {1, m_stride}},
	};

	// Cells keep their costs from earlier searches, so this one must be zeroed.
	m_cells[size_t(start)].cost = 0;
	m_open.assign(1, {0, start});
	while (!m_open.empty()) {
		const int current = TakeFirst();
		Cell* const here = &m_cells[size_t(current)];
		here->mark = m_closedMark;
		// Undoes IndexOf(): with 10 columns the stride is 12, and cell 27 is x = 27 % 12 - 1 = 2,
		// y = 27 / 12 - 1 = 1.
		const int x = current % m_stride - 1, y = current / m_stride - 1;
		for (const auto& step : kSteps) {
			const int offset = step.y * m_stride + step.x;
			Cell& next = here[offset];
			if (next.isBlocked || next.mark == m_closedMark) continue;
			if (step.cost == kDiagonal && (here[step.sides[0]].isBlocked || here[step.sides[1]].isBlocked)) continue;
			const int cost = here->cost + step.cost;
			if (next.mark == m_openMark) {
				if (cost >= next.cost) continue;
				// Swaps the old cost for the new and keeps the estimate: total 78 at cost 28
				// becomes 74 at cost 24. A total only shrinks here, so the entry never has to
				// sink.
				const int total = m_open[size_t(next.place)].total - next.cost + cost;
				next.cost = cost;
				next.parent = current;
				Rise(size_t(next.place), {total, current + offset}, false);
				continue;
			}
			next.mark = m_openMark;
			next.cost = cost;
			next.parent = current;
			if (current + offset == target) {
				MakePath(start, target);
				return true;
			}
			m_open.emplace_back();
			// The estimate counts straight steps only. For 3 across and 2 down it is 50, though
			// two diagonals and a straight cost 38; hence the way isn't always the shortest.
			Rise(m_open.size() - 1, {cost + kStraight * (std::abs(x + step.x - targetX) + std::abs(y + step.y - targetY)), current + offset}, true);
		}
	}
	return false;
}

// The marks of earlier searches count as none, so that no search has to clear them.
void CAStar::NextMarks() {
	// Marks grow by 2 a search and reach 50002 at most, which fits 16 bits. Then the cells are
	// cleared, or old marks would pass for new ones.
	if (m_closedMark > kLastMark) {
		for (Cell& cell : m_cells) cell.mark = 0;
		m_closedMark = 0;
	}
	m_openMark = uint16_t(m_closedMark + 1);
	m_closedMark = uint16_t(m_closedMark + 2);
}

// Puts the entry where it belongs, at this place of the heap or nearer to the top.
void CAStar::Rise(size_t place, const Open& entry, bool passesEqual) {
	while (place > 0) {
		const size_t above = (place - 1) / 2;
		const int total = m_open[above].total;
		if (entry.total > total || (entry.total == total && !passesEqual)) break;
		m_open[place] = m_open[above];
		m_cells[size_t(m_open[place].cell)].place = int(place);
		place = above;
	}
	m_open[place] = entry;
	m_cells[size_t(entry.cell)].place = int(place);
}

int CAStar::TakeFirst() {
	const int first = m_open[0].cell;
	const Open last = m_open.back();
	m_open.pop_back();
	const size_t count = m_open.size();
	if (count == 0) return first;
	size_t place = 0;
	for (size_t below = 1; below < count; below = 2 * place + 1) {
		size_t next = place;
		int total = last.total;
		if (m_open[below].total <= total) {
			next = below;
			total = m_open[below].total;
		}
		// Among equal children the right one moves up, and either goes before an equal last entry.
		// Changing a <= to < would change which way is found.
		if (below + 1 < count && m_open[below + 1].total <= total) next = below + 1;
		if (next == place) break;
		m_open[place] = m_open[next];
		m_cells[size_t(m_open[place].cell)].place = int(place);
		place = next;
	}
	m_open[place] = last;
	m_cells[size_t(last.cell)].place = int(place);
	return first;
}

void CAStar::MakePath(int startCell, int targetCell) {
	for (int cell = targetCell; cell != startCell; cell = m_cells[size_t(cell)].parent) {
		const int x = cell % m_stride - 1, y = cell / m_stride - 1;
		// Fractions are cut off: column 3 with cells of 25 gives 75 + 12.5, stored as 87.
		path.push_back({int(float(x) * m_cellSize + m_cellSize * 0.5f), int(float(y) * m_cellSize + m_cellSize * 0.5f)});
	}
	std::reverse(path.begin(), path.end());
}
