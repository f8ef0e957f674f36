#include "data/records/Friends.h"

int FriendsData::GetQinMiChengHao() const {
	static const int kSteps[] = {-5000, -1000, 0, 1000, 5000};
	int title = 1;
	for (int step : kSteps) title += QingMiDu > step;
	return title;
}
