package qov.test;

import static qov.test.TestApp.onOwnThread;

import java.io.BufferedOutputStream;
import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.stream.Stream;
import java.util.zip.Deflater;
import java.util.zip.ZipEntry;
import java.util.zip.ZipOutputStream;
import qov.NativeHost;

// The app's view with a player before it. As on a phone, his hands come on another thread than the frames.
class TestView {
	// Installs a package with the content of that folder and more lines in its configuration, and opens it.
	static void open(String content, String moreConfig, String storage, int width, int height) throws IOException {
		Path installed = Path.of(storage, "app.apk");
		pack(Path.of(content), moreConfig, installed);
		TestApp.install(installed.toString(), storage);
		NativeHost.resume(); // an activity says so before it has a surface
		NativeHost.start(installed.toString(), storage);
		NativeHost.surfaceCreated();
		NativeHost.surfaceChanged(width, height);
	}

	private static void pack(Path content, String moreConfig, Path target) throws IOException {
		try (ZipOutputStream archive = new ZipOutputStream(new BufferedOutputStream(Files.newOutputStream(target))); Stream<Path> paths = Files.walk(content)) {
			archive.setLevel(Deflater.NO_COMPRESSION);
			for (Path file : paths.filter(Files::isRegularFile).toList()) {
				archive.putNextEntry(new ZipEntry("assets/" + content.relativize(file)));
				Files.copy(file, archive);
				if (file.endsWith("config_ip_version.lua")) archive.write(moreConfig.getBytes());
			}
		}
	}

	// 0 once the game has ended.
	static int frame(int milliseconds) {
		if (NativeHost.frame(Math.max(milliseconds / 1000f, NativeHost.frameInterval()))) return 1;
		NativeHost.end();
		return 0;
	}

	static void resize(int width, int height) { NativeHost.surfaceChanged(width, height); }
	static void leave() { NativeHost.pause(); }
	static void comeBack() {
		NativeHost.start(TestApp.installed, TestApp.storage); // to a new activity
		NativeHost.surfaceCreated();
		NativeHost.resume();
	}

	static void press(int x, int y) { onOwnThread(() -> NativeHost.touchBegan(0, x, y)); }
	static void pressSecond(int x, int y) { onOwnThread(() -> NativeHost.touchBegan(1, x, y)); }
	static void release(int x, int y) {
		onOwnThread(() -> {
			NativeHost.touchMoved(0, x, y);
			NativeHost.touchEnded(0, x, y);
		});
	}
	static void cancel() { onOwnThread(NativeHost::touchesCancelled); }
	static void back() { onOwnThread(NativeHost::backKey); }

	static void keyboard(int height) { onOwnThread(() -> NativeHost.keyboardShown(height)); }
	static void type(String text) {
		onOwnThread(() -> {
			NativeHost.insertText(NativeHost.entry, text + "错");
			NativeHost.eraseLast(NativeHost.entry);
			NativeHost.typingDone(NativeHost.entry);
		});
	}
	static void fill(String text) { onOwnThread(() -> NativeHost.replaceText(NativeHost.entry, text)); }
	static void fillLate(String text) { // for the box before the open one
		onOwnThread(() -> {
			NativeHost.replaceText(NativeHost.entry - 1, text);
			NativeHost.typingDone(NativeHost.entry - 1);
		});
	}
}
