/*
 * Checks calls to static Java methods and passes them to the installed back end. The three typed
 * functions share one path: each names the result type it expects, call() compares the arguments
 * with the signature and forwards, and the answer comes back in a variant that must hold that
 * type. Until a back end is set, calls just fail. JavaTable answers the same kind of call from a
 * map of functions.
 */
#include "engine/Java.h"
#include "engine/Log.h"

namespace engine {

namespace java {

static BackEnd* s_backEnd;

void setBackEnd(BackEnd* backEnd) { s_backEnd = backEnd; }
BackEnd* backEnd() { return s_backEnd; }

// Java itself would read whatever lies in memory for an argument that is missing or of another type.
static bool fits(const std::string& signature, const Arguments& arguments, const char* result) {
	// Builds the one signature these arguments can have: {5, "a"} with the result "V" gives
	// "(ILjava/lang/String;)V". Only an exact match passes.
	std::string wanted = "(";
	for (const Argument& argument : arguments) wanted += std::holds_alternative<int>(argument) ? "I" : "Ljava/lang/String;";
	return signature == wanted + ')' + result;
}

static bool call(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments, const char* resultType, Argument& result) {
	if (fits(signature, arguments, resultType)) return s_backEnd && s_backEnd->call(classPath, method, signature, arguments, result);
	LogError("Java method %s is called with other arguments than %s", method.c_str(), signature.c_str());
	return false;
}

bool callVoid(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments) {
	Argument none;
	return call(classPath, method, signature, arguments, "V", none);
}

std::optional<int> callInt(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments) {
	// Starts as an int, so a back end that succeeds without setting a result yields 0.
	Argument result = 0;
	if (!call(classPath, method, signature, arguments, "I", result) || !Check(std::holds_alternative<int>(result))) return {};
	return std::get<int>(result);
}

std::optional<std::string> callText(const std::string& classPath, const std::string& method, const std::string& signature, const Arguments& arguments) {
	Argument result = std::string();
	if (!call(classPath, method, signature, arguments, "Ljava/lang/String;", result) || !Check(std::holds_alternative<std::string>(result))) return {};
	return std::get<std::string>(std::move(result));
}

}

bool JavaTable::call(const std::string& classPath, const std::string& method, const std::string& signature, const java::Arguments& arguments, java::Argument& result) {
	// An entry ".run()V" without a class path serves each class that has no "a/B.run()V" of its
	// own.
	const std::string name = '.' + method + signature;
	auto found = m_functions.find(classPath + name);
	if (found == m_functions.end()) found = m_functions.find(name);
	if (found == m_functions.end()) return false;
	result = found->second(arguments);
	return true;
}

}
