#pragma once
#include "control/LayerEx.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include <algorithm>

// Records in a list whose rows have a layout of their own. A row is made when it is first seen, and keeps a copy of its record.
// Row is a page with kSize and setData(record, isChosen).
template <class Record, class Row> class WeddingList : public engine::Target {
public:
	// Fills the area. Its owner gives the list its priority, and hears the taps.
	ObjScrollView* Attach(engine::Node* area) {
		m_list = Put(area, ObjScrollView::spriteWithSize(area->size()), {0, area->size().height, Anchor::kTopLeft});
		m_list->setFlashSelEffect(false);
		m_list->setDelayCreator({this, &WeddingList::FillRow});
		return m_list;
	}

	void Show(std::vector<Record> records, int chosen = -1) {
		m_records = std::move(records);
		Choose(chosen);
	}
	void Choose(int row) {
		m_chosen = row;
		ResetLazyRows(m_list, m_records.size(), Row::kSize);
	}

	// These two act on the first record that fits, if there is one.
	template <class Fits> void Remove(Fits fits) {
		const auto found = std::find_if(m_records.begin(), m_records.end(), fits);
		if (found == m_records.end()) return;
		m_records.erase(found);
		Choose(-1);
		engine::touches().noteChange();
	}
	template <class Fits, class Value> void Set(Fits fits, Value Record::*field, Value value) {
		const auto found = std::find_if(m_records.begin(), m_records.end(), fits);
		if (found == m_records.end()) return;
		(*found).*field = value;
		Choose(m_chosen);
	}

	const Record* At(int row) const { return size_t(row) < m_records.size() ? &m_records[size_t(row)] : nullptr; }
	const Record* Chosen() const { return At(m_chosen); }

private:
	void FillRow(ObjScrollCell* cell, int index) {
		cell->SetDelay(false);
		Row* row = At(index) ? engine::Create<Row>() : nullptr;
		if (!row) return;
		row->setData(*At(index), index == m_chosen);
		row->setPriority(m_list->priority());
		row->setPosition(0, -Row::kSize.height);
		cell->addChild(row);
	}

	engine::RefPtr<ObjScrollView> m_list;
	std::vector<Record> m_records;
	int m_chosen = -1;
};
