package qov;

public class NativeBridge {
	public static native void GoExitGame();
	public static native void GoPayFinish();
	public static native void GoBackToShare(int shareType);
	public static native void talkAysText(String text);
	public static native void GoBackToLogin();
}
