package jorv.sdk;

import static qov.test.TestApp.note;
import static qov.test.TestApp.onOwnThread;

// The aggregator SDK: a player who logs in at once, and reports from threads of its own.
interface JorvInitCallback {
	void onInitSuccess();
	void onInitFailure(String reason);
}

interface JorvUserListener {
	void onLoginSuccess(JorvUser user, String customText);
	void onLoginFailed(String reason, String customText);
	void onLogout(String customText);
}

interface PayCallBack {
	void onSuccess(String text);
	void onFail(String text);
}

interface JorvExitCallBack {
	void onExit();
	void onNo3rd();
}

interface QUIBExitCallBack {
	void onGameExit();
	void onChannelExit();
}

class JorvUser {
	public String getUserID() { return GameProxyNativeStub.player; }
	public String getUsername() { return "李"; }
	public String getToken() { return "secret token"; }
	public String getChannelID() { return "c1"; }
	public String getProdcutCode() { return "p1"; }
	public String getChannelUserId() { return "secret channel id"; }
	public String getChannelLabel() { return null; }
}

class GameProxyNativeStub {
	private static final GameProxyNativeStub instance = new GameProxyNativeStub();
	private static JorvUserListener user;
	private static int answers; // to so many questions
	static String player = "secret id";
	private boolean asksBeforeExit;

	static GameProxyNativeStub getInstance() { return instance; }

	void init(JorvInitCallback callback) {
		note("init");
		if (answers-- < 1) return;
		onOwnThread(() -> {
			SdkProxy.prepared();
			if (user == null) callback.onInitFailure("no network"); // at first
			callback.onInitSuccess();
		});
	}
	void setUserListener(JorvUserListener listener) { user = listener; }
	void login(String customText) {
		note("login", customText);
		if (answers-- < 1) return;
		onOwnThread(() -> user.onLoginFailed("wrong", customText));
		succeed();
	}
	static void answer(int count) { answers = count; }
	static void succeed() { onOwnThread(() -> user.onLoginSuccess(new JorvUser(), "login")); }
	static void succeed(String name) {
		player = name;
		succeed();
	}
	void pay(int unitPrice, String unitName, int count, String order, String address, PayCallBack callback) {
		note("pay", unitPrice, unitName, count, order, address);
		callback.onFail("no money");
		callback.onSuccess("paid");
	}
	void logout(String customText) { note("logout", customText); }
	void charge(int unitPrice, String unitName, int count, String order, String address, PayCallBack callback) {
		note("charge", unitPrice, unitName, count, order, address);
		callback.onSuccess("charged");
	}
	void exit(QUIBExitCallBack callback) {
		callback.onChannelExit();
		callback.onGameExit();
	}
	void exit(JorvExitCallBack callback) {
		if (asksBeforeExit)
			callback.onExit();
		else
			callback.onNo3rd();
		asksBeforeExit = true;
	}
	void setExtData(String json) { note("setExtData", json); }
	String getAndroidManifestMeta(String key) { return key + " 35"; }

	static void logOut() { onOwnThread(() -> user.onLogout(null)); }
}

class JorvNativeApplicationDestroy {
	void releaseResource() { note("releaseResource"); }
}

// ---- What hands the reports on to the game

class SdkProxy {
	static native void prepared();
	static native void onInitSuccess();
	static native void onInitFailure(String reason);
	static native void onLoginSuccess(JorvUser user, String customText);
	static native void onLoginFailed(String reason, String customText);
	static native void onLogout(String customText);
	static native void payCallBackSuccess(String text);
	static native void payCallBackFail(String text);
	static native void exitCallBackOnExit();
	static native void exitCallBackNo3rd();
	static native void onGameExit();
	static native void onChannelExit();
}

class JorvInitCallbackNativeImpl implements JorvInitCallback {
	public void onInitSuccess() { SdkProxy.onInitSuccess(); }
	public void onInitFailure(String reason) { SdkProxy.onInitFailure(reason); }
}

class JorvUserListenerNativeImpl implements JorvUserListener {
	public void onLoginSuccess(JorvUser user, String customText) { SdkProxy.onLoginSuccess(user, customText); }
	public void onLoginFailed(String reason, String customText) { SdkProxy.onLoginFailed(reason, customText); }
	public void onLogout(String customText) { SdkProxy.onLogout(customText); }
}

class PayCallBackNativeImpl implements PayCallBack {
	public void onSuccess(String text) { SdkProxy.payCallBackSuccess(text); }
	public void onFail(String text) { SdkProxy.payCallBackFail(text); }
}

class JorvExitCallBackNativeImpl implements JorvExitCallBack {
	public void onExit() { SdkProxy.exitCallBackOnExit(); }
	public void onNo3rd() { SdkProxy.exitCallBackNo3rd(); }
}

class QUIBExitCallBackNativeImpl implements QUIBExitCallBack {
	public void onGameExit() { SdkProxy.onGameExit(); }
	public void onChannelExit() { SdkProxy.onChannelExit(); }
}
