package qov.test;

import qov.NativeBridge;

// The app's Java part, as far as the tests of the bridge need one.
public class TestApp {
	static String remembered;

	static void remember(String text, int number, String more) { remembered = text + "|" + number + "|" + more; }
	static String remembered() { return remembered; }
	static int length(String text) { return text.length(); }
	static String nothing() { return null; }
	static int fail(int value) { throw new IllegalStateException("a secret"); }

	static native void heard(String text);
	static void talk(int count) {
		onOwnThread(() -> {
			for (int i = 0; i < count; ++i) heard("第" + i);
			heard(null);
		});
	}

	public static void onOwnThread(Runnable work) {
		Thread thread = new Thread(work);
		thread.start();
		try {
			thread.join();
		} catch (InterruptedException e) {
			throw new IllegalStateException(e);
		}
	}

	// ---- The game's library, and what it has called since the last question

	public static String installed, storage;
	static void install(String packagePath, String storagePath) {
		installed = packagePath;
		storage = storagePath;
	}
	static void load(String library) { System.load(library); }

	private static final StringBuilder calls = new StringBuilder();
	public static synchronized void note(String method, Object... arguments) {
		calls.append(method);
		for (Object argument : arguments) calls.append(' ').append(argument);
		calls.append('\n');
	}
	static synchronized String calls() {
		String all = calls.toString();
		calls.setLength(0);
		return all;
	}

	// ---- What the app reports to the game

	static void pay() { onOwnThread(NativeBridge::GoPayFinish); }
	static void share(int kind) { onOwnThread(() -> NativeBridge.GoBackToShare(kind)); }
	static void say(String text) { onOwnThread(() -> NativeBridge.talkAysText(text)); }
	static void logOut() { onOwnThread(NativeBridge::GoBackToLogin); }
	static void exit() { onOwnThread(NativeBridge::GoExitGame); }
}
