/*
 * Puts the ranking window on the tour, with its charm category switched on before it is shown.
 */
#include "gameUI/social/rank/RankListLayer.h"
#include "tests/support/Tour.h"

static const Tour kRankings{
	TourRow{"RankListLayer", [](GameTest& game) {
				if (RankListLayer* window = OpenWindow<RankListLayer>()) window->SetIsShowMeiliRank(true);
				return Opens<RankListLayer>(game);
			}}
		.Keeps("", "the server ranks the heroes when it is asked"),
};
