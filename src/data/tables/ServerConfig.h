#pragma once

// Runs "config_ip_version.lua" again, of which an update may have brought a new copy, and takes its two version numbers.
void ReadUpdatedVersion();
