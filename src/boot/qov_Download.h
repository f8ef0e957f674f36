#pragma once

class qov_Download {
public:
	static bool IsTaiWanSdk(); // regional editions
	static bool IsKoreaSdk();
};
