/*
 * Checks the store of named settings: how texts convert, what reaches the file and what survives
 * when that file is cut off or damaged. The store is shared by the whole process, so each case
 * opens its own first. Changes live in memory until flush(), and opening a file again is how the
 * cases see what was really saved. The damage cases cut or alter the saved bytes directly and then
 * compare what is left.
 */
#include "engine/platform/Settings.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"

using namespace engine;

TEST_CASE_FIXTURE(GameTest, "settings: a value converts to the type that is asked for") {
	settings::open("");
	// Every getter is given a default, which counts only for a missing key: "mail" read as an int
	// gives 0, not 5. Fractions are cut towards zero, a leading number is enough ("12|34" is 12),
	// and a number too big for an int stops at its limit.
	struct {
		const char* text;
		int number;
		float real;
		bool truth;
	} cases[] = {
		{"7", 7, 7, true},
		{"0", 0, 0, false},
		{"-2.75", -2, -2.75f, true},
		{"true", 1, 1, true},
		{"false", 0, 0, false},
		{"", 0, 0, false},
		{"mail", 0, 0, false},
		{"12|34", 12, 12, true},
		{"99999999999", INT32_MAX, 99999999999.f, true},
		{"nan", 0, 0, false},
	};
	for (auto& one : cases) {
		CAPTURE(one.text);
		settings::setText("key", one.text);
		CHECK(settings::getInt("key", 5) == one.number);
		CHECK(settings::getFloat("key", 5) == one.real);
		// The default is the opposite of what is expected, so a getter that merely returned it
		// would fail.
		CHECK(settings::getBool("key", !one.truth) == one.truth);
	}
	settings::setFloat("volume", 0.1f);
	// Compared exactly: a float must come back as the same value, not just a near one.
	CHECK(settings::getFloat("volume", 1) == 0.1f);
	settings::setInt("level", -12);
	CHECK(settings::getText("level", "") == "-12");
	settings::setBool("closed", true);
	CHECK(settings::getBool("closed", false));
	settings::remove("closed");
	CHECK_FALSE(settings::getBool("closed", false));
	CHECK(settings::getInt("never set", 3) == 3);
}

TEST_CASE_FIXTURE(GameTest, "settings: any text is a key and a value, and lasts") {
	TempFolder folder;
	// Neither of the two folders exists yet, so saving has to create them.
	const std::string file = folder / "new/folder/settings";
	// The length 11 is given because the text holds a zero, at which the literal would otherwise
	// end.
	const std::string texts[] = {"1001_mail", "a|b", "<x/>&amp;", "第一行\n第二行\r\n", std::string("zero\0inside", 11), "", " "};
	settings::open(file);
	for (const std::string& text : texts) settings::setText(text, "value of " + text);
	for (const std::string& text : texts) settings::setText("key of " + text, text);
	settings::setText("mail", std::string(300000, 'm'));
	settings::setText("gone", "x");
	settings::flush();
	// The key is already in the file by now, so its removal has to be saved as well or it would
	// return on opening.
	settings::remove("gone");
	settings::flush();
	settings::setText("not flushed", "x");

	settings::open(file);
	for (const std::string& text : texts) {
		CHECK(settings::getText(text, "none") == "value of " + text);
		CHECK(settings::getText("key of " + text, "none") == text);
	}
	CHECK(settings::getText("mail", "").size() == 300000);
	CHECK(settings::getText("gone", "none") == "none");
	CHECK(settings::getText("not flushed", "none") == "none");
	settings::open("");
}

TEST_CASE_FIXTURE(GameTest, "settings: keys with a beginning") {
	settings::open("");
	// Near misses for "mail_7_": a longer number, a shorter key and a capital letter. They are set
	// out of order, while the result is expected sorted.
	for (const char* key : {"mail_7_2", "mail_70_1", "mail_7_1", "mail_6_9", "Mail_7_3", "mail_7"}) settings::setInt(key, 1);
	CHECK(settings::keysWithPrefix("mail_7_") == std::vector<std::string>{"mail_7_1", "mail_7_2"});
	CHECK(settings::keysWithPrefix("").size() == 6);
	CHECK(settings::keysWithPrefix("n").empty());
}

TEST_CASE_FIXTURE(GameTest, "settings: a file that was cut off keeps all earlier changes") {
	TempFolder folder;
	settings::open(folder / "settings");
	settings::setText("account", "old");
	settings::flush();
	// Cuts begin at this length, so the first account always stays whole and only the second flush
	// is damaged.
	const size_t before = folder.read("settings").size();
	settings::setText("account", "new");
	settings::setText("server", "3");
	settings::flush();
	const std::string whole = folder.read("settings");

	for (size_t size = before; size < whole.size(); ++size) {
		CAPTURE(size);
		std::string bytes = whole.substr(0, size);
		if (size % 2) bytes.resize(whole.size()); // a power failure can leave zeros
		settings::open(folder.write("settings", bytes));
		std::string account = settings::getText("account", "none");
		// Which one it is depends on whether the cut falls before or after the end of the new
		// account. The server was set last, so no cut leaves it whole.
		CHECK((account == "old" || account == "new"));
		CHECK(settings::getText("server", "none") == "none");
		// What is saved from now on stands behind the sound part.
		settings::setText("server", "4");
		settings::flush();
		settings::open(folder / "settings");
		CHECK(settings::getText("account", "none") == account);
		CHECK(settings::getText("server", "none") == "4");
	}
	settings::open("");
}

TEST_CASE_FIXTURE(GameTest, "settings: a damaged byte costs one change, and none of the later ones") {
	TempFolder folder;
	settings::open(folder / "settings");
	settings::setText("volume", "1");
	settings::flush();
	const size_t first = folder.read("settings").size();
	settings::setText("account", "guest17");
	settings::flush();
	const std::string whole = folder.read("settings");

	std::vector<std::string> files;
	// One file for each byte of the first change, with a single bit flipped there.
	for (size_t at = 0; at < first; ++at) files.emplace_back(whole)[at] ^= 0x10;
	files.push_back(std::string("....\xF4\xFF\xFF\xFF\2\0\0\0", 12) + whole.substr(first)); // its size is 2 when summed in 32 bits
	for (const std::string& bytes : files) {
		folder.write("settings", bytes);
		for (int start = 0; start < 2; ++start) { // the first one writes the file anew
			settings::open(folder / "settings");
			// Only the volume may be lost: the account behind it has to be found although the
			// damage comes first.
			CHECK(settings::keysWithPrefix("").size() == 1);
			CHECK(settings::getText("account", "none") == "guest17");
		}
	}
	settings::open("");
}

TEST_CASE_FIXTURE(GameTest, "settings: outdated values don't pile up, and a failure to save is made good") {
	TempFolder folder;
	settings::open(folder / "settings");
	std::string reports;
	for (int i = 0; i < 1000; ++i) {
		settings::setText("reports", reports += "A wolf took " + std::to_string(i) + " coins from the manor's field while you slept.|");
		settings::flush();
	}
	// Kept in full, a thousand growing versions would take about 500 times the last one, so old
	// values must be cleared out along the way.
	CHECK(folder.read("settings").size() < 4 * reports.size());
	settings::open(folder / "settings");
	CHECK(settings::getText("reports", "") == reports);

	settings::setText("account", "7");
	// With the folder gone the flush must fail but keep the change pending, so that the next
	// flush, with the folder back, still saves it.
	std::filesystem::remove_all(folder.path());
	ExpectError("settings can't be saved");
	settings::flush();
	std::filesystem::create_directories(folder.path());
	settings::flush();
	settings::open(folder / "settings");
	CHECK(settings::getText("account", "") == "7");
	settings::open("");
}
