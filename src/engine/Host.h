#pragma once
#include "engine/Types.h"
#include <memory>
#include <string>

namespace engine {
class Application;
}

// The one way in, for whoever owns the window, the input and the GL surface: the app's Java part (docs/app.md) or the desktop
// program. What the game needs of them in turn goes to static methods of kJavaClass, through Java.h.
namespace engine::host {

constexpr char kJavaClass[] = "qov/NativeHost";

// ---- On the thread that has the GL context, which is the game's main thread

// The package is the installed app, or a folder with its assets. The application is launched by the first frame.
void start(std::unique_ptr<Application> application, const std::string& package, const std::string& storage);
bool isStarted();
void surfaceCreated(); // a new GL context is current; without one nothing is drawn
void surfaceChanged(Size pixels); // the game keeps the shape that it was launched with
bool frame(float seconds); // since the last one; false: the game has ended, end() is due
void pause(); // all is saved then: the process may be killed without another word
void resume();
void end();

// ---- From any thread. It happens at the start of the next frame, in this order.

// Pixels, from the surface's top left corner.
void touchBegan(int finger, Point at);
void touchMoved(int finger, Point at);
void touchEnded(int finger, Point at);
void touchesCancelled();
void backKey(); // while the player types, it only ends that

// Between showKeyboard and hideKeyboard. The entry is the number that showKeyboard gave, so that what comes late doesn't go into the
// next edit box; 0 is whichever is open.
void insertText(int entry, const std::string& text);
void eraseLast(int entry);
void replaceText(int entry, const std::string& text); // for a host with a text field of its own
void typingDone(int entry);
void keyboardShown(int height); // the pixels that it covers: the scene moves up until the edit box is seen; 0: it has gone

}
