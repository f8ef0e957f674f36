package qov;

import static qov.test.TestApp.note;

// How the app runs the game (docs/app.md).
public class NativeHost {
	// On the thread that has the GL context.
	public static native void start(String packagePath, String storagePath);
	public static native void surfaceCreated();
	public static native void surfaceChanged(int width, int height);
	public static native boolean frame(float seconds);
	public static native float frameInterval();
	public static native void pause();
	public static native void resume();
	public static native void end();

	// On any thread.
	public static native void touchBegan(int finger, float x, float y);
	public static native void touchMoved(int finger, float x, float y);
	public static native void touchEnded(int finger, float x, float y);
	public static native void touchesCancelled();
	public static native void backKey();
	public static native void insertText(int entry, String text);
	public static native void eraseLast(int entry);
	public static native void replaceText(int entry, String text);
	public static native void typingDone(int entry);
	public static native void keyboardShown(int height);

	// What the game calls.
	public static int entry; // that is open
	static void showKeyboard(int number, String text, int maxLength, int inputMode, int inputFlag, int returnType, int isMasked) {
		entry = number;
		note("showKeyboard", text, isMasked);
	}
	static void hideKeyboard() { note("hideKeyboard"); }
	static void showMessageBox(String title, String text) { note("showMessageBox", title, text); }
	static void reportEvent(String event, String values) { note("reportEvent", event, values); }
}
