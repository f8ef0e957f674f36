#pragma once
#include <string>

// Stands for the phone that isn't there and for the app's Java part: starts the game, answers it, and ends it.
class Device {
public:
	// Without a screen nothing is kept: each run is a player's first.
	Device(bool hasScreen, const std::string& content);
	~Device();
	// Where the game finds its server and its updates, as its configuration says. Before the first frame.
	void announce(const std::string& host, int port) const;

private:
	std::string m_forgotten; // a folder to remove; empty: none
};
