#include "gameUI/social/rank/RankListLayer.h"
#include "tests/support/Tour.h"

static const Tour kRankings{
	{"RankListLayer", [](GameTest& game) {
		 if (RankListLayer* window = OpenWindow<RankListLayer>()) window->SetIsShowMeiliRank(true);
		 return Opens<RankListLayer>(game);
	 }},
};
