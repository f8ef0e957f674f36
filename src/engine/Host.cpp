#include "engine/Host.h"
#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Layer.h"
#include "engine/Log.h"
#include "engine/Touch.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/platform/Java.h"
#include "engine/platform/Platform.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "engine/script/Script.h"
#include <algorithm>
#include <filesystem>
#include <functional>
#include <set>
#include <system_error>

namespace engine::host {

namespace {

Size s_surface, s_shape; // in pixels; the shape is the game's

// The host's keyboard, as edit boxes ask for it.
class Keyboard : public Target {
public:
	Keyboard() {
		textInput().onOpen = {this, &Keyboard::show};
		textInput().onClose = {this, &Keyboard::hide};
	}

	void cover(int pixels) {
		m_height = pixels;
		liftScene();
	}

	void putSceneBack() {
		if (isCovering() || !m_pushed) return;
		m_pushed->setPosition({});
		m_pushed = nullptr;
	}

	bool isFor(int entry) const { return entry == 0 || entry == m_entry; }

	void liftScene() {
		if (!isCovering() || !(m_pushed = director().scene())) return;
		const float top = director().toWindow({0, s_surface.height - float(m_height)}).y;
		m_pushed->setPosition(0, std::max(0.f, m_pushed->position().y + top - textInput().box()->windowBox().y));
	}

private:
	bool isCovering() const { return m_height > 0 && textInput().box(); }

	void show(EditBox* box) {
		java::callVoid(kJavaClass, "showKeyboard", {m_entry, box->text(), box->maxLength(), box->inputMode(), box->inputFlag(), box->returnType(), int(box->isMasked())});
		liftScene(); // a keyboard that stays up for the next box doesn't tell its height again
	}

	void hide(EditBox*) {
		++m_entry;
		java::callVoid(kJavaClass, "hideKeyboard");
	}

	WeakPtr<Scene> m_pushed;
	int m_height = 0; // of the keyboard, in pixels
	int m_entry = 1;
};

struct Game {
	Keyboard keyboard;
	std::unique_ptr<Application> application;
	bool isLaunched = false, isPaused = false;
	std::set<int> fingers; // on the screen
};
Game* s_game; // left alone when the process just ends: the main thread may be in the middle of a frame then

void showMessageBox(const std::string& title, const std::string& text) {
	if (!java::callVoid(kJavaClass, "showMessageBox", {title, text})) LogError("%s: %s", title.c_str(), text.c_str());
}

void reportEvent(const char* event, const std::vector<std::string>& values) {
	std::string lines;
	for (const std::string& value : values) lines += value + '\n';
	java::callVoid(kJavaClass, "reportEvent", {std::string(event), lines});
}

void postTouch(void (TouchDispatcher::*event)(int, Point), int finger, Point pixel) {
	director().post([=] {
		const Point point = director().toWindow(pixel);
		if (event == &TouchDispatcher::began && !Rect({}, director().windowSize()).contains(point)) return; // beside the game
		if (s_game && event == &TouchDispatcher::began) s_game->fingers.insert(finger);
		if (s_game && event == &TouchDispatcher::ended) s_game->fingers.erase(finger);
		(touches().*event)(finger, point);
	});
}

}

// ---- The game's life

void start(std::unique_ptr<Application> application, const std::string& package, const std::string& storage) {
	if (!Check(!s_game)) return;
	std::error_code none;
	files::setPackage(package, std::filesystem::is_directory(package, none) ? "" : "assets");
	files::setWritablePath(storage);
	settings::open(files::writablePath() + "settings");
	platform::install({showMessageBox, reportEvent});
	s_game = new Game;
	s_game->application = std::move(application);
}

bool isStarted() { return s_game; }

void surfaceCreated() {
	renderer().contextCreated();
	director().setDrawing(true);
}

// What is on the screen was laid out for the shape that the surface had at the launch. The game keeps it, as large as there is room,
// between bars. A surface that is still upright then was about to be turned, and says nothing.
void surfaceChanged(Size pixels) {
	if (pixels.width < 1 || pixels.height < 1) return;
	s_surface = pixels;
	const bool isLaunched = s_game && s_game->isLaunched, isNewShape = !isLaunched || s_shape.width < s_shape.height;
	if (isNewShape) s_shape = pixels;
	const float scale = std::min(pixels.width / s_shape.width, pixels.height / s_shape.height);
	const Size game{s_shape.width * scale, s_shape.height * scale};
	director().setFrameSize(game, {(pixels.width - game.width) / 2, (pixels.height - game.height) / 2});
	if (isLaunched && isNewShape) s_game->application->applicationDidChangeFrame();
	if (isLaunched) s_game->keyboard.liftScene(); // the keyboard covers another part of the game now
}

bool frame(float seconds) {
	if (!s_game || director().hasEnded()) return false;
	if (s_game->isPaused) return true;
	if (!std::exchange(s_game->isLaunched, true) && !s_game->application->applicationDidFinishLaunching()) {
		director().end();
		return false;
	}
	if (s_game->fingers.empty()) s_game->keyboard.putSceneBack(); // not from under the finger that has ended the entry
	director().step(std::max(0.f, seconds));
	return !director().hasEnded();
}

// Phones say these two also before the game is launched, and twice in a row.
void pause() {
	if (!s_game) return;
	touchesCancelled(); // also a press that waits for the next frame; one that comes from now on is new, even before resume()
	if (std::exchange(s_game->isPaused, true) || !s_game->isLaunched) return;
	s_game->application->applicationDidEnterBackground();
	settings::flush();
	renderer().contextWillGo();
}

void resume() {
	if (s_game && std::exchange(s_game->isPaused, false) && s_game->isLaunched) s_game->application->applicationWillEnterForeground();
}

void end() {
	if (!s_game) return;
	director().setDrawing(false);
	renderer().contextGone(); // it takes along what it holds, and may be gone already
	director().clear();
	delete std::exchange(s_game, nullptr);
	settings::flush();
	platform::install({});
	http::shutDown();
	sound::shutDown();
	ScriptEngine::shutDown();
}

// ---- The player's hands

void touchBegan(int finger, Point at) { postTouch(&TouchDispatcher::began, finger, at); }
void touchMoved(int finger, Point at) { postTouch(&TouchDispatcher::moved, finger, at); }
void touchEnded(int finger, Point at) { postTouch(&TouchDispatcher::ended, finger, at); }

void touchesCancelled() {
	director().post([] {
		if (s_game) s_game->fingers.clear();
		touches().cancelAll();
	});
}

void backKey() {
	director().post([] { textInput().box() ? textInput().done() : director().backKey(); });
}

static void postTyping(int entry, std::function<void()> type) {
	director().post([entry, type = std::move(type)] {
		if (s_game && s_game->keyboard.isFor(entry)) type();
	});
}

void insertText(int entry, const std::string& text) {
	postTyping(entry, [text] { textInput().insert(text); });
}

void eraseLast(int entry) {
	postTyping(entry, [] { textInput().eraseLast(); });
}

void replaceText(int entry, const std::string& text) {
	postTyping(entry, [text] { textInput().replace(text); });
}

void typingDone(int entry) {
	postTyping(entry, [] { textInput().done(); });
}

void keyboardShown(int height) {
	director().post([height] {
		if (s_game) s_game->keyboard.cover(height);
	});
}

}
