#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

// Calls into the app's Java part: static methods by class path (with slashes) and name; the signature follows from the
// arguments and the result. Arguments are ints and UTF-8 texts, results void, int or text; a null text is empty.
// Calls from Java come on any thread: its native methods hand them on with director().post(), which keeps their order.
namespace engine::java {

using Argument = std::variant<int, std::string>;
using Arguments = std::vector<Argument>;

// What really makes the calls: JNI on the device (Jni.h), a table of functions on the desktop and in tests.
class BackEnd {
public:
	virtual ~BackEnd() = default;
	// False for an unknown class or method, and when the method threw. The result must fit the signature, as the arguments do.
	virtual bool call(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments, Argument& result) = 0;
};
void setBackEnd(BackEnd* backEnd); // not owned; null: no method is known

// False or nothing when the call could not be made; the caller has its own fall-back: callInt(…).value_or(3).
bool callVoid(const std::string& classPath, const std::string& method, const Arguments& arguments = {});
std::optional<int> callInt(const std::string& classPath, const std::string& method, const Arguments& arguments = {});
std::optional<std::string> callText(const std::string& classPath, const std::string& method, const Arguments& arguments = {});

}

namespace engine {

// A Java part made of functions.
class JavaTable : public java::BackEnd {
public:
	using Function = std::function<java::Argument(const java::Arguments& arguments)>; // for a void method the result doesn't matter
	// In every class, unless one is named.
	void set(const std::string& method, const std::string& signature, Function function, const std::string& classPath = "") { m_functions[classPath + '.' + method + signature] = std::move(function); }
	bool call(const std::string& classPath, const std::string& method, const std::string& signature, const java::Arguments& arguments, java::Argument& result) override;

private:
	std::map<std::string, Function> m_functions;
};

}
