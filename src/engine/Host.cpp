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

namespace engine::host {

namespace {

// The host's keyboard, as edit boxes ask for it.
class Keyboard : public Target {
public:
	Keyboard() {
		textInput().onOpen = {this, &Keyboard::show};
		textInput().onClose = {this, &Keyboard::hide};
	}

	void cover(int pixels) {
		const EditBox* box = textInput().box();
		m_isCovering = box && pixels > 0;
		if (!m_isCovering || !(m_pushed = director().scene())) return;
		const float top = director().toWindow({0, director().frameSize().height - float(pixels)}).y;
		m_pushed->setPosition(0, std::max(0.f, m_pushed->position().y + top - box->windowBox().y));
	}

	void putSceneBack() {
		if (m_isCovering || !m_pushed) return;
		m_pushed->setPosition({});
		m_pushed = nullptr;
	}

private:
	void show(EditBox* box) {
		java::callVoid(kJavaClass, "showKeyboard", {box->text(), box->maxLength(), box->inputMode(), box->inputFlag(), box->returnType(), int(box->isMasked())});
	}

	void hide(EditBox*) {
		m_isCovering = false;
		java::callVoid(kJavaClass, "hideKeyboard");
	}

	WeakPtr<Scene> m_pushed;
	bool m_isCovering = false;
};

struct Game {
	Keyboard keyboard;
	std::unique_ptr<Application> application;
	bool isLaunched = false, isPaused = false, isTouched = false;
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
		if (s_game) s_game->isTouched = event != &TouchDispatcher::ended;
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

void surfaceChanged(Size pixels, Point corner) {
	if (pixels.width < 1 || pixels.height < 1) return;
	director().setFrameSize(pixels, corner);
	if (s_game && s_game->isLaunched) s_game->application->applicationDidChangeFrame();
}

bool frame(float seconds) {
	if (!s_game || director().hasEnded()) return false;
	if (s_game->isPaused) return true;
	if (!std::exchange(s_game->isLaunched, true) && !s_game->application->applicationDidFinishLaunching()) {
		director().end();
		return false;
	}
	if (!s_game->isTouched) s_game->keyboard.putSceneBack(); // not from under the finger that has ended the entry
	director().step(std::max(0.f, seconds));
	return !director().hasEnded();
}

// Phones say these two also before the game is launched, and twice in a row.
void pause() {
	if (!s_game || std::exchange(s_game->isPaused, true) || !s_game->isLaunched) return;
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
		if (s_game) s_game->isTouched = false;
		touches().cancelAll();
	});
}

void backKey() {
	director().post([] { textInput().box() ? textInput().done() : director().backKey(); });
}

void insertText(const std::string& text) {
	director().post([text] { textInput().insert(text); });
}

void eraseLast() {
	director().post([] { textInput().eraseLast(); });
}

void replaceText(const std::string& text) {
	director().post([text] { textInput().replace(text); });
}

void typingDone() {
	director().post([] { textInput().done(); });
}

void keyboardShown(int height) {
	director().post([height] {
		if (s_game) s_game->keyboard.cover(height);
	});
}

}
