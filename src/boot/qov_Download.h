#pragma once

class qov_Download {
public:
	static int GetClientADCode(); // the build's channel code
	static bool IsDrovaneSDK(); // the editions of one publisher
	static bool IsTaiWanSdk(); // regional editions
	static bool IsKoreaSdk();
};
