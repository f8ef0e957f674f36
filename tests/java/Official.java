package qov.official;

import static qov.test.TestApp.note;

import qov.test.TestApp;

// The two classes that the game calls in the official editions.
class Qel2Activity {
	static String GetStorageDirectory() { return TestApp.storage; }
	static int GetNetConnectType() { return 1; }
	static int GetStorageAvailaleSize() { return 500; }
	static String GetPhoneVersion() { return ""; }
	static String GetPhoneMacAddress() { return "secret mac"; }
	static String GetAPKFullPath() { return TestApp.installed; }
	static String GetPhonePanelRatio() { return "960*640"; }
	static int getTimeZone() { return 1; }
	static int getAvailMemory() { return 300; }
	static int getTotalMemory() { return 1024; }
	static String onGetVideoPath() { return TestApp.storage + "/upVoice.wav"; }
	static int GetAdCode() { return 327; }

	static void onStartListening() { note("onStartListening"); }
	static void onStopListening() { note("onStopListening"); }
	static void onClearData() { note("onClearData"); }
	static void StartInstall() { note("StartInstall"); }
	static void goWebview(String address, int mode) { note("goWebview", address, mode); }
	static void openWebview(int page) { note("openWebview", page); }
	static void goRemoveWebView() { note("goRemoveWebView"); }
}

class SdkApi {
	static String getIMIE() { return ""; }
	static String getNetworkInfo() { return "WIFI"; }
	static String getDrovaneMid() { return "secret mid"; }
	static String getSid() { return "secret id"; }
	static String getToken() { return "secret token"; }
	static int getLoginType() { return 2; }

	static void shareToZeph(int target, int type) { note("shareToZeph", target, type); }
	static void shareTextToTavlo(int target, int type) { note("shareTextToTavlo", target, type); }
	static void showBitmapToTavlo(int target, int type) { note("showBitmapToTavlo", target, type); }
	static void keshLogin() { note("keshLogin"); }
	static void zephLogin() { note("zephLogin"); }
	static void goDunsaPay(int account, int zone, int price, String currency, String product) { note("goDunsaPay", account, zone, price, currency, product); }
	static void goKeshPay(int account, int zone, int price, String currency, String product) { note("goKeshPay", account, zone, price, currency, product); }
	static void goSDKInit() { note("goSDKInit"); }
	static void goSDKLogin() { note("goSDKLogin"); }
	static void goSDKExit() { note("goSDKExit"); }
	static void goSDKPay(int account, int zone, int channel, int price) { note("goSDKPay", account, zone, channel, price); }
}
