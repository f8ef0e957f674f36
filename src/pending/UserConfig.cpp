/*
 * Stores social mail and war reports as texts in the engine's settings, where a missing key reads
 * as an empty text.
 */
#include "shell/UserConfig.h"
#include "engine/Pending.h"
#include "engine/Settings.h"

// Keys are passed on without a prefix, so mail and reports with the same key share one entry.
// Without flush, the value waits for a later one.
static void SetText(const std::string& key, const std::string& value, bool flush) {
	engine::settings::setText(key, value);
	if (flush) engine::settings::flush();
}

PENDING std::string UserConfig::GetSocialMail(const std::string& key) { return engine::settings::getText(key, ""); }
PENDING void UserConfig::SetSocialMail(const std::string& key, const std::string& value, bool flush) { SetText(key, value, flush); }
PENDING std::string UserConfig::GetWarReport(const std::string& key) { return engine::settings::getText(key, ""); }
PENDING void UserConfig::SetWarReport(const std::string& key, const std::string& value, bool flush) { SetText(key, value, flush); }
PENDING void UserConfig::Flush() { engine::settings::flush(); }
