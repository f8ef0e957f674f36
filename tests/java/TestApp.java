package qov.test;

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
		Thread speaker = new Thread(() -> {
			for (int i = 0; i < count; ++i) heard("第" + i);
			heard(null);
		});
		speaker.start();
		try {
			speaker.join();
		} catch (InterruptedException e) {
			heard("interrupted");
		}
	}
}
