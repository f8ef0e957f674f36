/*
 * Gives C++ code typed calls to static Java methods. Each callVoid, callInt or callText builds a
 * JNI signature from its arguments and passes it to the current back end. JavaTable is a back end
 * that looks up plain functions instead.
 */
#include "engine/platform/Java.h"
#include "engine/Log.h"
#include <utility>

namespace engine {

namespace java {

static BackEnd* s_backEnd;

void setBackEnd(BackEnd* backEnd) { s_backEnd = backEnd; }

static bool call(const std::string& classPath, const std::string& method, const Arguments& arguments, const char* resultType, Argument& result) {
	if (!s_backEnd) return false;
	// An int and a text with an int result give "(ILjava/lang/String;)I".
	std::string signature = "(";
	for (const Argument& argument : arguments) signature += std::holds_alternative<int>(argument) ? "I" : "Ljava/lang/String;";
	return s_backEnd->call(classPath, method, signature + ')' + resultType, arguments, result);
}

bool callVoid(const std::string& classPath, const std::string& method, const Arguments& arguments) {
	Argument none;
	return call(classPath, method, arguments, "V", none);
}

std::optional<int> callInt(const std::string& classPath, const std::string& method, const Arguments& arguments) {
	Argument result = 0;
	// A back end may put the other type into the result. That counts as no answer, since std::get
	// would throw on it.
	if (!call(classPath, method, arguments, "I", result) || !Check(std::holds_alternative<int>(result))) return {};
	return std::get<int>(result);
}

std::optional<std::string> callText(const std::string& classPath, const std::string& method, const Arguments& arguments) {
	Argument result = std::string();
	if (!call(classPath, method, arguments, "Ljava/lang/String;", result) || !Check(std::holds_alternative<std::string>(result))) return {};
	return std::get<std::string>(std::move(result));
}

}

bool JavaTable::call(const std::string& classPath, const std::string& method, const std::string& signature, const java::Arguments& arguments, java::Argument& result) {
	const std::string name = '.' + method + signature;
	// A function set for this class wins over one for every class: "a/B.show(I)V" is tried before
	// ".show(I)V". The signature is part of the key, so overloads stay apart.
	auto found = m_functions.find(classPath + name);
	if (found == m_functions.end()) found = m_functions.find(name);
	if (found == m_functions.end()) return false;
	result = found->second(arguments);
	return true;
}

}
