/*
 * Checks what the user's settings return on a fresh device, after a change and after the single
 * instance has been thrown away. Each test gets its own empty settings and a temporary writable
 * folder, so nothing carries over from one to the next. Values are set through the instance and
 * then read either from it or straight from the stored settings, which tells what it remembers
 * from what it has written down. The password also depends on a key that belongs to the writable
 * folder.
 */
#include "shell/UserConfig.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"

namespace settings = engine::settings;

namespace {
// The instance is freed after settings and folder are set up, so the next call of Config creates
// one that knows only these. The destructor frees it while the folder still exists, as members go
// after the destructor's body.
struct ConfigTest : GameTest {
	ConfigTest() {
		settings::open("");
		engine::files::setWritablePath(folder.path());
		UserConfig::FreeInstance();
	}
	~ConfigTest() { UserConfig::FreeInstance(); }
	// Asks anew each time: a reference kept over FreeInstance would dangle.
	UserConfig& Config() { return *UserConfig::GetInstance(); }
	TempFolder folder;
};
}

TEST_CASE_FIXTURE(ConfigTest, "settings: a fresh device, and what was set") {
	CHECK_FALSE(Config().GetIsMusicClosed(true));
	CHECK(Config().GetMusicVolume() == 1);
	CHECK(Config().GetLastSelServerName().empty());
	CHECK(Config().GetLastSelServerId() == 0);
	CHECK_FALSE(Config().IsNeedLineUp());
	CHECK(Config().GetUserPassword().empty());

	Config().SetLastSelServerName("天|下<&\n", false);
	Config().SetLineUpServerIp("10.0.0.1", true);
	Config().SetIsNeedLineUp(true, false);
	Config().setShieldQieChuo(1);
	CHECK(Config().GetLastSelServerName() == "天|下<&\n");
	CHECK(settings::getText("LastLineUpServerId", "") == "10.0.0.1"); // under the key that earlier versions used
	CHECK(Config().IsNeedLineUp());
	CHECK(Config().getShieldQieChuo() == 1);
	Config().SetWarReport("WarCast7", "report", true);
	CHECK(Config().GetWarReport("WarCast7") == "report");
	CHECK(Config().GetWarReport("WarCast8").empty());
}

TEST_CASE_FIXTURE(ConfigTest, "settings: sound switches are remembered, volumes stay in range") {
	Config().SetIsMusicClosed(true);
	// Changes the stored value behind the instance's back. With false the getter still gives what
	// it remembers, with true it reads the settings again.
	settings::setBool("IsMusicClosed", false); // another writer
	CHECK(Config().GetIsMusicClosed(false));
	CHECK_FALSE(Config().GetIsMusicClosed(true));
	UserConfig::FreeInstance();
	CHECK_FALSE(Config().GetIsMusicClosed(false));

	// Both 0 and 1 are valid. A value outside that range reads as full volume, even a negative
	// one, rather than as the nearest limit.
	for (auto [stored, read] : {std::pair{0.f, 0.f}, {0.5f, 0.5f}, {1.5f, 1.f}, {-0.2f, 1.f}}) {
		Config().SetEffectsVolume(stored);
		CHECK(Config().GetEffectVolume() == read);
	}
}

TEST_CASE_FIXTURE(ConfigTest, "settings: the time of creation is fixed when it is first asked for") {
	int64_t now = 1700000000;
	// The clock gives microseconds, the time of creation is in seconds. The lambda holds a
	// reference to now, so it has to be taken out again before the test ends.
	engine::setWallClock([&] { return now * 1000000; });
	CHECK(Config().getCreateTime() == 1700000000);
	now += 5;
	CHECK(Config().getCreateTime() == 1700000000);
	// Too large for a signed 32-bit number, so it must stay 64 bits wide on the way to the
	// settings and back.
	Config().setCreateTime(4000000000); // in 2096
	CHECK(Config().getCreateTime() == 4000000000);
	CHECK(settings::getText("creat_role_time", "") == "4000000000");
	engine::setWallClock({});
}

TEST_CASE_FIXTURE(ConfigTest, "settings: the password lies protected") {
	settings::setText("UserPassword", "clear123"); // from an earlier version
	CHECK(Config().GetUserPassword() == "clear123");

	Config().SetUserPassword("secret99", true);
	const std::string stored = settings::getText("UserPassword", "");
	CHECK(stored.find("secret99") == std::string::npos);
	CHECK(Config().GetUserPassword() == "secret99");
	Config().SetUserPassword("secret99", true);
	CHECK(settings::getText("UserPassword", "") != stored); // the same password never looks the same

	// Swaps the last character for one that surely differs. A changed or shortened text must read
	// as no password, not as a wrong one.
	std::string changed = stored;
	changed.back() = changed.back() == '0' ? '1' : '0';
	for (const std::string& broken : {changed, stored.substr(0, 20), stored.substr(0, 9)}) {
		settings::setText("UserPassword", broken);
		CHECK(Config().GetUserPassword().empty());
	}
	// The failed reads before destroyed nothing: the intact text still opens in the same folder.
	settings::setText("UserPassword", stored);
	CHECK(Config().GetUserPassword() == "secret99");
	TempFolder another; // installation, with a key of its own
	engine::files::setWritablePath(another.path());
	CHECK(Config().GetUserPassword().empty());

	// Nothing can be created below /proc, so no key can be stored. The two errors are announced
	// before the call that logs them.
	engine::files::setWritablePath("/proc/none/");
	ExpectError("can't be written");
	ExpectError("a secret can't be protected");
	Config().SetUserPassword("secret77", true);
	CHECK(settings::getText("UserPassword", "") == stored); // the disk may only be full
	// Clearing needs no key and therefore works even where the folder can't be written.
	Config().SetUserPassword("", true);
	CHECK(settings::getText("UserPassword", "").empty());
	for (const std::string& line : LogLines()) CHECK((line.find("secret99") == std::string::npos && line.find("secret77") == std::string::npos));
}
