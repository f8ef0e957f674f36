package qov.test;

import static qov.test.TestApp.onOwnThread;

import java.io.IOException;
import java.nio.file.FileSystem;
import java.nio.file.FileSystems;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.StandardOpenOption;
import qov.NativeHost;

// The app's view with a player before it. As on a phone, his hands come on another thread than the frames.
class TestView {
	// Installs the package, with more lines in its configuration, and opens it.
	static void open(String original, String moreConfig, String storage, int width, int height) throws IOException {
		Path installed = Files.copy(Path.of(original), Path.of(storage, "app.apk"));
		try (FileSystem archive = FileSystems.newFileSystem(installed)) {
			Files.writeString(archive.getPath("assets/config_ip_version.lua"), moreConfig, StandardOpenOption.APPEND);
		}
		TestApp.install(installed.toString(), storage);
		NativeHost.resume(); // an activity says so before it has a surface
		NativeHost.start(installed.toString(), storage);
		NativeHost.surfaceCreated();
		NativeHost.surfaceChanged(width, height);
	}

	// 0 once the game has ended.
	static int frame(int milliseconds) {
		if (NativeHost.frame(Math.max(milliseconds / 1000f, NativeHost.frameInterval()))) return 1;
		NativeHost.end();
		return 0;
	}

	static void resize(int width, int height) { NativeHost.surfaceChanged(width, height); }
	static void leave() {
		onOwnThread(NativeHost::touchesCancelled);
		NativeHost.pause();
	}
	static void comeBack() {
		NativeHost.start(TestApp.installed, TestApp.storage); // to a new activity
		NativeHost.surfaceCreated();
		NativeHost.resume();
	}

	static void press(int x, int y) { onOwnThread(() -> NativeHost.touchBegan(0, x, y)); }
	static void release(int x, int y) {
		onOwnThread(() -> {
			NativeHost.touchMoved(0, x, y);
			NativeHost.touchEnded(0, x, y);
		});
	}
	static void back() { onOwnThread(NativeHost::backKey); }

	static void keyboard(int height) { onOwnThread(() -> NativeHost.keyboardShown(height)); }
	static void type(String text) {
		onOwnThread(() -> {
			NativeHost.insertText(text + "错");
			NativeHost.eraseLast();
			NativeHost.typingDone();
		});
	}
	static void fill(String text) { onOwnThread(() -> NativeHost.replaceText(text)); }
}
