#pragma once
#include <string>
#include <variant>
#include <vector>

// Calls into the app's Java part: static methods by class path (with slashes), name and signature.
namespace engine::java {

using Argument = std::variant<int, std::string>;
using Arguments = std::vector<Argument>;

// What really makes the calls: JNI on the device, a table of functions on the desktop and in tests.
class BackEnd {
public:
	virtual ~BackEnd() = default;
	// False for an unknown class or method; no exception stays pending. `result` is what the signature returns, if anything.
	virtual bool call(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments, Argument& result) = 0;
};
void setBackEnd(BackEnd* backEnd); // not owned; null: no method is known
BackEnd* backEnd();

bool callVoid(const std::string& classPath, const std::string& method, const std::string& signature = "()V", const Arguments& arguments = {});
// The fall-back when the method is unknown.
int callInt(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments, int fallBack);
std::string callText(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments, const std::string& fallBack = "");

}
