#pragma once
#include "control/LayoutPage.h"
#include "engine/TableView.h"

// A cell of a table view that a layout describes. It has widgets and buttons like a page.
class BaseTableViewCell : public engine::TableCell, public LayoutPage { // tolua_export
public:
	static BaseTableViewCell* create() { return engine::Create<BaseTableViewCell>(); } // tolua_export

	// The same as LayerEx::LoadCCBI.
	engine::Node* LoadCCBI(const std::string& file, engine::Node* parent, const std::string& font, int tag, int z, bool clickAnimation, bool labelMode) { return Load(file, parent, font, tag, z, clickAnimation, labelMode); } // tolua_export

protected:
	engine::Callback<engine::Node*> buttonHandler(const std::string& selector) override { return HandlerOf(this, selector); }
}; // tolua_export
