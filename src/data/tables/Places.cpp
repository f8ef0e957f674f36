/*
 * Holds fixed positions on maps and screens: plant cells with their labels and guards, chapter
 * points and the places of displayed heroes. Every getter goes through At, which gives a default
 * Point for an index outside its list, so callers can't tell a missing place from the returned
 * value alone. Most numbers count from 0, but the rank in GetMobaiHeroPosition counts from 1.
 */
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"

using Points = std::vector<engine::Point>;

static engine::Point At(const Points& points, int64_t index) { return index >= 0 && size_t(index) < points.size() ? points[size_t(index)] : engine::Point{}; }
// Checks the row here and leaves the index to the other At, so rows may differ in length: area 0
// has 18 cells and area 1 has 6.
static engine::Point At(const std::vector<Points>& rows, int row, int index) { return row >= 0 && size_t(row) < rows.size() ? At(rows[size_t(row)], index) : engine::Point{}; }

engine::Point DataConsts::GetPlantCellPosition(int area, int index) const {
	static const std::vector<Points> cells{
		{{1122, 946}, {1206, 994}, {1293, 1040}, {1380, 1086}, {1203, 895}, {1289, 944}, {1374, 991}, {1463, 1036}, {1290, 847}, {1375, 893}, {1458, 941}, {1544, 985}, {1629, 1032}, {1378, 798}, {1464, 844}, {1551, 890}, {1641, 937}, {1725, 984}},
		{{1970, 594}, {2044, 641}, {2128, 686}, {2050, 545}, {2126, 593}, {2209, 638}},
		{{825, 440}, {912, 487}, {996, 534}, {1085, 580}, {914, 390}, {997, 437}, {1080, 483}, {1168, 530}},
		{{1475, 568}, {1558, 615}, {1640, 663}, {1723, 709}, {1805, 753}, {1885, 799}, {1967, 844}, {1723, 611}, {1807, 658}, {1888, 703}, {1968, 749}, {2053, 793}},
		{{435, 845}, {522, 890}, {519, 793}, {603, 839}, {687, 883}, {770, 929}, {497, 684}, {581, 730}, {671, 774}, {760, 820}, {840, 865}, {583, 633}, {672, 679}, {757, 724}, {846, 770}, {928, 817}},
		{{522, 692}, {616, 646}, {710, 600}, {428, 644}, {522, 598}, {616, 552}, {334, 596}, {428, 550}, {522, 504}, {240, 548}, {334, 502}, {428, 456}},
		{{360, 390}, {522, 890}, {519, 793}, {603, 839}, {687, 883}, {770, 929}},
		{{600, 900}, {522, 890}, {519, 793}, {603, 839}, {687, 883}, {770, 929}},
	};
	static const int kHomeArea = 5;
	// Both homes have 12 cells but are laid out differently: the small one runs in rows of three,
	// this one in rows of four. Index 3 thus begins the second row there, at 428, 644, and ends
	// the first row here, at 1252, 642.
	static const Points cellsOfLargeHome{{970, 780}, {1064, 734}, {1158, 688}, {1252, 642}, {876, 732}, {970, 686}, {1064, 640}, {1158, 594}, {782, 684}, {876, 638}, {970, 592}, {1064, 546}};
	// Read at each call, so the same area and index can give another point once the hero has
	// changed scene.
	int scene = MyHero().sid;
	return area == kHomeArea && (scene == 206 || scene == 207) ? At(cellsOfLargeHome, index) : At(cells, area, index);
}

// Ten chapters of five points, both counted from 0; chapter 10 already gives the default Point.
engine::Point DataConsts::GetXiuxianPos(int chapter, int index) const {
	static const std::vector<Points> chapters{
		{{205, 325}, {200, 82}, {492, 111}, {713, 225}, {593, 352}},
		{{188, 256}, {265, 75}, {406, 264}, {534, 369}, {696, 183}},
		{{160, 325}, {190, 87}, {444, 166}, {736, 81}, {699, 316}},
		{{166, 335}, {378, 194}, {110, 82}, {678, 105}, {712, 336}},
		{{613, 110}, {409, 238}, {592, 351}, {168, 163}, {156, 381}},
		{{111, 321}, {252, 105}, {317, 319}, {501, 205}, {705, 293}},
		{{121, 360}, {368, 250}, {123, 88}, {651, 92}, {621, 314}},
		{{659, 101}, {367, 257}, {134, 130}, {594, 356}, {219, 346}},
		{{128, 360}, {407, 265}, {152, 83}, {648, 77}, {689, 322}},
		{{176, 314}, {226, 128}, {446, 146}, {700, 163}, {539, 333}},
	};
	return At(chapters, chapter, index);
}

// Labels exist for areas 0 to 4. The home area and those after it have cells but no label here.
engine::Point DataConsts::GetPlantCellLabelPos(int area) const {
	static const Points points{{1494, 910}, {2112, 625}, {1009, 491}, {1864, 681}, {690, 820}};
	return At(points, area);
}

engine::Point DataConsts::GetPlantGuardPosition(int index) const {
	static const Points points{{1065, 997}, {2372, 630}, {1320, 459}, {2144, 850}, {345, 777}};
	return At(points, index);
}

engine::Point DataConsts::GetJiaYuanPlantGuardPosition(int index, int homeLevel) const {
	// Up to level 5 there are two guards. From level 6 a single one is left, standing where index
	// 1 stood before, so index 0 moves from 560, 346 to 710, 500 and index 1 has no place any
	// more.
	static const Points small{{560, 346}, {710, 500}}, large{{710, 500}};
	return At(homeLevel <= 5 ? small : large, index);
}

engine::Point DataConsts::GetMobaiHeroPosition(int rank) const {
	static const Points points{{1497, 1242}, {1408, 1121}, {1563, 1083}};
	// Rank 1 takes the first point, and rank 0 becomes -1 and gets the default. Widening comes
	// before the subtraction so that the lowest int can't overflow.
	return At(points, int64_t(rank) - 1);
}

engine::Point DataConsts::GetXJDHHeroPosition(int index) const {
	static const Points points{{1165, 859}, {1026, 871}, {1275, 744}};
	return At(points, index);
}
