#pragma once

// Answers for the phone that isn't there: folders, settings, message boxes and the app's Java part.
class Device {
public:
	explicit Device(bool hasScreen);
	~Device();
};
