#pragma once
#include "engine/platform/Java.h"
#include <string>

// A Java side that has every method, and tells what it was asked: "goSDKPay 77 9 4 6;". It hears once java::setBackEnd(this)
// was called, and no longer than it lives.
struct JavaCalls : engine::java::BackEnd {
	~JavaCalls() { engine::java::setBackEnd(nullptr); }
	bool call(const std::string&, const std::string& method, const std::string&, const engine::java::Arguments& arguments, engine::java::Argument&) override {
		if (method.find(m_only) == std::string::npos) return true;
		m_calls += method;
		for (const engine::java::Argument& one : arguments) m_calls += " " + (one.index() == 0 ? std::to_string(std::get<int>(one)) : std::get<std::string>(one));
		m_calls += ";";
		return true;
	}
	std::string m_calls, m_only; // a part of the names of those that count
};
