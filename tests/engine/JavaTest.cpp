/*
 * Calls Java methods by class, name and arguments while a table of C++ functions stands in for the
 * app. A call without a match, or without a back end, gives an empty result instead of failing.
 */
#include "engine/platform/Java.h"
#include "tests/support/GameTest.h"

using namespace engine;

TEST_CASE_FIXTURE(GameTest, "java: a table of functions answers in place of the app") {
	CHECK_FALSE(java::callInt("app/Activity", "GetNetConnectType")); // no back end

	JavaTable table;
	java::setBackEnd(&table);
	java::Arguments got;
	// The comma keeps the arguments and still returns a value, although the method itself is void.
	table.set("goWebview", "(Ljava/lang/String;I)V", [&](const java::Arguments& arguments) { return got = arguments, 0; });
	table.set("GetNetConnectType", "()I", [](auto&) { return 1; });
	table.set(
		"GetNetConnectType", "()I", [](auto&) { return 2; }, "app/Other");
	table.set("GetPhoneVersion", "()Ljava/lang/String;", [](auto&) { return 13; });

	CHECK(java::callVoid("app/Activity", "goWebview", {std::string("http://a"), 3}));
	CHECK(got == java::Arguments{std::string("http://a"), 3});
	CHECK(java::callInt("app/Activity", "GetNetConnectType") == 1);
	CHECK(java::callInt("app/Other", "GetNetConnectType") == 2);
	// The wanted result is part of the signature, so the int method doesn't match.
	CHECK_FALSE(java::callText("app/Activity", "GetNetConnectType"));
	CHECK(java::callInt("app/Activity", "getTimeZone").value_or(8) == 8);

	CHECK_FALSE(java::callVoid("app/Activity", "goWebview", {3, std::string("http://a")})); // another method
	ExpectError("Java.cpp"); // the table's answer is no text
	CHECK_FALSE(java::callText("app/Activity", "GetPhoneVersion"));
	// The table is a local, so it must be taken out before it goes.
	java::setBackEnd(nullptr);
}
