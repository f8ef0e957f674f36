#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/lists/TableViewEx.h"
#include "world/map/MapObject.h"

// A bar at the bottom of the screen, about one object of the map: buttons, or a shelf of items. A touch beside it closes it
// and goes on to the map.
class OprBar : public LayerEx, public engine::TableSource, public TableViewDelegateEx {
public:
	static constexpr int kPriority = -150;
	static constexpr int kMenuTag = 1, kBackTag = 2;
	static constexpr engine::Color kGrey{166, 166, 166}; // only a look: what is grey still acts

	// What a cell of the shelf shows, and acts with.
	struct Ware {
		int id = 0; // of an item
		int count = 0;
		std::string name, picture;
	};

	bool init() override;

protected:
	static Ware WareOf(int id, int count, const char* pictureFormat = "item/equip%d.qelp");

	void SetObject(MapObject* object) { m_object = object; }
	template <class T = MapObject> T* Object() const { // null once it has left the map
		return m_object && m_object->isRunning() ? dynamic_cast<T*>(m_object.get()) : nullptr;
	}
	void Dismiss(); // the object is no longer selected either

	engine::MenuItem* AddAction(int tag, float x, const std::string& caption, const std::string& picture, const engine::Callback<engine::Node*>& pressed);
	void AddShelf(int tag);
	void ShowWares(std::vector<Ware> wares);
	virtual void Choose(const Ware& ware) = 0;

private:
	bool touchBegan(const engine::Touch& touch) override;
	int cellCount(engine::TableView*) override { return int(m_wares.size()); }
	engine::Size cellSize(engine::TableView*, int) override;
	engine::TableCell* cellAt(engine::TableView* shelf, int index) override;
	void tableCellTouchedEx(TableViewEx*, engine::TableCell* cell, engine::Point) override;
	void tableCellHighlightEx(TableViewEx*, engine::TableCell* cell, engine::Point) override;

	engine::WeakPtr<MapObject> m_object;
	engine::RefPtr<TableViewEx> m_shelf;
	std::vector<Ware> m_wares;
};

// A question about an object of the map, before the bar's buttons.
void AskOverBar(const std::string& text, const engine::Callback<engine::Node*>& ok);
