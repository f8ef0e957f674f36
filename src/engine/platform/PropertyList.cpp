/*
 * Turns XML property lists into a tree of PropertyList values. load() reads a file and parse() has
 * pugixml build a document, which PropertyListParser copies level by level, so the result doesn't
 * need the document afterwards. Numbers stay text until number() or boolean() converts them.
 * Failures give an empty list.
 */
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include <cstdlib>
#include <cstring>
#include <pugixml.hpp>

namespace engine {

// Real lists have a few levels and some hundred kilobytes. A parsed one takes up to thirty times its text.
static const int kDeepest = 32;
static const size_t kLongestText = 8 << 20;

struct PropertyListParser {
	// The top has depth 0, so 32 containers may nest. One at depth 32 gives the default value and
	// its children aren't visited, which bounds the recursion.
	static PropertyList value(const pugi::xml_node& node, int depth) {
		PropertyList result;
		const char* name = node.name();
		auto is = [&](const char* wanted) { return std::strcmp(name, wanted) == 0; };
		if (is("string") || is("date") || is("data")) {
			result.m_kind = PropertyList::Kind::Text;
			result.m_text = node.child_value();
		} else if (is("integer") || is("real")) {
			result.m_kind = PropertyList::Kind::Number;
			result.m_text = node.child_value();
		} else if (is("true") || is("false")) {
			result.m_kind = PropertyList::Kind::Bool;
			result.m_text = name;
		} else if (is("array") && depth < kDeepest) {
			result.m_kind = PropertyList::Kind::Array;
			for (pugi::xml_node item : node.children())
				if (item.type() == pugi::node_element) result.m_items.push_back(value(item, depth + 1));
		} else if (is("dict") && depth < kDeepest) {
			result.m_kind = PropertyList::Kind::Dictionary;
			std::string key;
			for (pugi::xml_node item : node.children()) {
				if (item.type() != pugi::node_element) continue;
				if (std::strcmp(item.name(), "key") == 0)
					key = item.child_value();
				else
					result.m_entries[key] = value(item, depth + 1);
			}
		}
		return result;
	}
};

PropertyList PropertyList::parse(const std::string& bytes) {
	pugi::xml_document document;
	// The extra flag keeps blanks that are an element's only content, as in a string of one space.
	if (bytes.size() > kLongestText || !document.load_buffer(bytes.data(), bytes.size(), pugi::parse_default | pugi::parse_ws_pcdata_single)) return {};
	pugi::xml_node top = document.child("plist").first_child();
	return PropertyListParser::value(top, 0);
}

PropertyList PropertyList::load(const std::string& name) {
	std::string bytes;
	if (!files::readText(name, bytes)) return {};
	PropertyList list = parse(bytes);
	if (!list) LogError("property list %s is damaged", name.c_str());
	return list;
}

double PropertyList::number() const { return std::strtod(m_text.c_str(), nullptr); }

bool PropertyList::boolean() const { return m_text == "true" || number() != 0; }

const PropertyList& PropertyList::operator[](const std::string& key) const {
	// A reference to this one outlives the call, so list["a"]["b"] works even when "a" is missing.
	static const PropertyList none;
	auto found = m_entries.find(key);
	return found == m_entries.end() ? none : found->second;
}

}
