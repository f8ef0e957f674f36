#include "bench/Content.h"
#include "data/tables/DataConsts.h"
#include "engine/Utf8.h"
#include "engine/platform/Files.h"
#include "sample/pictures/Pictures.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include <regex>

using namespace engine;

static constexpr char32_t kFirstCharacter = 0x4E00;
static constexpr size_t kCharacters = 1100; // different ones

// The first place where the game looks for files.
static const TempFolder& Folder() {
	static const TempFolder folder;
	[[maybe_unused]] static const bool isKnown = (files::addSearchPath(folder.path()), true);
	return folder;
}

template <class Make> static std::string Replaced(const std::string& text, const std::regex& part, Make make) {
	std::string made;
	auto end = text.begin();
	for (std::sregex_iterator match(text.begin(), text.end(), part), none; match != none; ++match) {
		made.append(end, (*match)[0].first).append(make(*match));
		end = (*match)[0].second;
	}
	return made.append(end, text.end());
}

// Each word has a character for three letters. What is filled in stays, as do numbers and line breaks.
static std::string InChinese(const std::string& text) {
	static const std::regex kWord(R"(%[-.\d]*l*[a-z]|\\.|([A-Za-z']+) ?)");
	return Replaced(text, kWord, [](const std::smatch& match) {
		if (!match[1].matched) return match.str();
		std::string characters;
		const size_t hash = std::hash<std::string>()(match[1]);
		for (size_t i = 0; i < size_t(match.length(1)); i += 3) utf8::append(characters, char32_t(kFirstCharacter + (hash + i * i) % kCharacters));
		return characters;
	});
}

// `text`: what stands in front of one, and the text itself.
static void TranslateFile(const std::string& name, const std::regex& text, const std::string& to) {
	std::string file;
	files::readText(name, file);
	Folder().write(to, Replaced(file, text, [](const std::smatch& match) { return match.str(1) + InChinese(match[2]); }));
}

void Content::Translate() {
	static const std::regex kText(R"re((=")((?:[^"\\]|\\.)*))re"), kCaption(R"re(("label": ")((?:[^"\\]|\\.)*))re");
	for (const auto& file : std::filesystem::directory_iterator(std::string(GameTest::SamplePackage()) + "/ccb")) {
		const std::string layout = "ccb/" + file.path().filename().string();
		TranslateFile(layout, kCaption, layout);
	}
	files::addSearchPath(Folder().path()); // forgets where these were found
	TranslateFile("lua/str/CppString.lua", kText, "chinese.lua"); // not in a folder "lua": the first is taken for that of all scripts
	DataConsts::GetInstance()->LoadResourceStr("chinese.lua");
}

std::string Content::MakeFile(const std::string& picture) {
	const std::string path = Folder() / picture;
	if (std::filesystem::exists(path)) return path;
	const Bitmap drawn = SamplePictures::Draw(picture);
	return drawn && savePng(Folder().write(picture, ""), drawn) ? path : "";
}
