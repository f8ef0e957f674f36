#pragma once
#include "engine/script/Handler.h"
#include <memory>
#include <string>

namespace engine {

// A connection that a script opens to a service of its own: ws:// or wss://. It lives until one side closes it, also when
// nobody holds it.
class WebSocket : public Ref { // tolua_export
public:
	// The handler gets an event and a text: "open", "message" with what came, and last "close" with the reason.
	// Nothing comes after close(), nor once the script state has been replaced.
	static WebSocket* create(const std::string& url, const ScriptHandler& handler); // tolua_export
	bool init(const std::string& url, const ScriptHandler& handler);
	void send(const std::string& text); // before it is open, the text waits // tolua_export
	void close(); // tolua_export
	static void closeAll();

private:
	class Line;
	static void report(int number, const char* event, const std::string& text);

	int m_number = 0; // under which the line's thread knows it
	ScriptHandler m_handler;
	std::shared_ptr<Line> m_line;
}; // tolua_export

}
