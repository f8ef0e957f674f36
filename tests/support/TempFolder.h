#pragma once
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>

// A folder of a test's own, gone when the test ends.
class TempFolder {
public:
	TempFolder() {
		std::string name = (std::filesystem::temp_directory_path() / "qovXXXXXX").string();
		m_path = std::string(mkdtemp(name.data())) + '/';
	}
	~TempFolder() { std::filesystem::remove_all(m_path); }
	TempFolder(const TempFolder&) = delete;

	const std::string& path() const { return m_path; } // ends with a separator
	std::string operator/(const std::string& name) const { return m_path + name; }

	// Makes the file's folder, too. Answers its full path.
	std::string write(const std::string& name, const std::string& bytes) const {
		std::filesystem::create_directories(std::filesystem::path(m_path + name).parent_path());
		std::ofstream(m_path + name, std::ios::binary) << bytes;
		return m_path + name;
	}
	std::string read(const std::string& name) const {
		std::ifstream file(m_path + name, std::ios::binary);
		return {std::istreambuf_iterator<char>(file), {}};
	}

private:
	std::string m_path;
};
