/*
 * Builds a package in memory record by record, sound or deliberately broken, within a single
 * chained expression.
 */
#pragma once
#include <string>

// An update package's bytes:  Package().Folder("lua").File("main.lua", "…").bytes
struct Package {
	std::string bytes = "\x06\xC0\x1F\xAEQEL";

	Package& Record(char tag, int width, const std::string& content) {
		bytes += tag;
		// The length goes lowest byte first: 300 in two bytes is 2C 01.
		for (int i = 0; i < width; ++i) bytes += char(content.size() >> 8 * i);
		bytes += content;
		return *this;
	}
	Package& Folder(const std::string& name) { return Record(1, 2, name); }
	Package& File(const std::string& name, const std::string& content) { return Record(2, 2, name).Record(3, 4, content); }
};
