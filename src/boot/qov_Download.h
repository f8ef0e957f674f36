#pragma once
#include <string>

class qov_Download {
public:
	static int GetClientADCode(); // the build's channel code
	static bool IsDrovaneSDK(); // the editions of one publisher
	static bool IsDrovaneKP(); // some of them
	static bool IsDrovaneIos();
	static bool IsTaiWanSdk(); // regional editions
	static bool IsKoreaSdk();
	static bool IsBrelmOfficial(); // the official editions
	static bool IsCeldraSDK();
	static bool IsSDKLogin(); // players log in through the channel's SDK
	static bool IsSDKExit(); // and leave through it
	static std::string GetClientVerion(); // G_VERSION_CODE in decimal
};
