#pragma once
#include "engine/Callback.h"
#include "engine/Node.h"
#include <string>
#include <string_view>

namespace engine {

// What a layout's owner answers while the layout is built. The base layer and the table cell do it once for all pages.
class LayoutOwner {
public:
	virtual Callback<Node*> buttonHandler(const std::string& /*selector*/) { return {}; } // nothing: the button does nothing
	virtual bool assignMember(const std::string& /*name*/, Node* /*node*/) { return false; } // false: unknown here, which is no error
	virtual void layoutLoaded(Node* /*root*/) {}

protected:
	~LayoutOwner() = default;
};

// Builds nodes from a layout (docs/layouts.md). A layer keeps its reader until it first exits.
class LayoutReader : public Ref { // tolua_export
public:
	static LayoutReader* create(); // tolua_export
	bool init() { return true; }
	// The root, not yet added; null for empty or bad bytes, and then nothing was built and nobody called.
	// Percentages resolve against parentSize.
	Node* read(std::string_view bytes, LayoutOwner* owner, Size parentSize); // tolua_export
}; // tolua_export

}
