#pragma once
#include "control/lists/ListRow.h"
#include "control/lists/Scroller.h"
#include "engine/script/Handler.h"

// The list of the pet and hero windows. Its rows are whole layouts (ListRow.h) with the tags 1, 2, …; taps and selections
// count from 0. Rows that are added lazily are filled by the list's owner when they are first seen.
//   m_list = ScrollViewCell::createCellList({250, 470}, ListRow::kPet, ScrollViewCell::kPick);
class ScrollViewCell : public Scroller { // tolua_export
public:
	// What a tap does. Adding rows changes it to what suits them.
	enum Mode {
		kPick = 0, // selects the row, or reports its pet when only that is asked for
		kItems = 1, // likewise; the selected row looks so
		kLearn = 2, // only the row's button counts; reported with the row's z
		kAwards = 4, // one of two buttons, reported with its tag
		kNodes = 5
	};

	static ScrollViewCell* createCellList(engine::Size size, int kind, int mode); // tolua_export
	using Scroller::init;
	bool init(engine::Size size, int kind, int mode);

	void SetCallBack(const engine::Callback<int, int>& tapped) { m_tapped = tapped; } // the row, then 1 or what the mode says
	void SetCallBack(const engine::Callback<int, PetData&>& petTapped) { m_petTapped = petTapped; } // -1 and the pet
	void setDelayCreator(const engine::Callback<ListRow*, int>& creator) { m_creator = creator; }
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_tapped = handler; } // tolua_export
	void unregisterScriptTapHandler() { m_tapped = engine::ScriptHandler(); } // tolua_export
	void registerScriptTapHandlerI(const engine::ScriptHandler& handler) { m_petTapped = handler; } // tolua_export
	void unregisterScriptTapHandlerI() { m_petTapped = engine::ScriptHandler(); } // tolua_export
	void registerScriptDelayCreatorHandler(const engine::ScriptHandler& handler) { m_scriptCreator = handler; } // gets the row, its index and 0 // tolua_export
	void unregisterScriptDelayCreatorHandler() { m_scriptCreator = {}; } // tolua_export
	void setScriptCallback(engine::Node* list, const engine::ScriptHandler& handler); // these do nothing unless it is such a list // tolua_export
	void setScriptCallbackI(engine::Node* list, const engine::ScriptHandler& handler); // tolua_export
	void setScriptDelayCreator(engine::Node* list, const engine::ScriptHandler& handler); // tolua_export

	void SetPriority(int priority) { setPriority(priority); } // tolua_export
	void SetMaxHeight(int height) { setMaxHeight(height); } // tolua_export
	void SetTagSize(int rows); // drops those behind // tolua_export
	void RemoveAllCell(); // tolua_export
	void pop_backcell(); // tolua_export

	// ---- Rows of pets and heroes. Those that are filled by tag must be there.
	void LoadPetCell(int count, bool hidesStars); // so many rows in place of the old ones // tolua_export
	void reLoadHorseCell(int count, bool hidesStars, bool hidesType); // tolua_export
	void AddPetCellDelay(int index, const PetData& pet); // behind the last one // tolua_export
	void AddPetCell(int tag, const PetData& pet, bool showsForm, bool showsStars, bool isRecommended); // tolua_export
	void AddHeroCell(int tag, const HeroData& hero, bool canMove); // tolua_export
	void LockPetCell(int tag, const std::string& text, bool isLocked); // tolua_export

	// ---- Rows of items
	void LoadDzCell(int count, int unused, bool nameShadow); // keeps the rows that are there // tolua_export
	void AddDzCell(int kind, int pos, int index, int mode, bool nameShadow); // tolua_export
	void UpdateDZCell(int index, int kind, int pos); // tolua_export
	void AddHeChengListCell(ListRow* row); // tolua_export
	void AddShenQiCell(); // tolua_export
	void AddPetLearnSkillCell(ListRow* row, int z); // tolua_export
	void AddDailyJiangLiCell(ListRow* row, int z); // tolua_export
	void AddNodeCell(engine::Node* node, engine::Size size); // anything; all of one size // tolua_export

	ListRow* RowTagged(int tag) const { return dynamic_cast<ListRow*>(Tagged(tag)); } // null
	void ShowSelectEffect(int index, int unused, bool notifies); // selects a row, -1 none // tolua_export
	void SetTopShow(int index, int unused); // selects it and scrolls there // tolua_export
	void SetGuideShow(int index); // a tutorial is about to point at it // tolua_export

	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;

protected:
	engine::Rect Area(const engine::Node* row) const override;
	void FillRow(int row) override;
	bool TakesTaps() const override { return true; }
	bool IsStillTap(engine::Point point, engine::Point start) const override;
	void Tapped(int row, engine::Point point) override;

private:
	// By its tag, which may be another than its place when the owner left some out.
	engine::Node* Tagged(int tag) const;
	engine::Size RowSize(const engine::Node* row) const;
	float RowHeight() const { return GetCellNum() > 0 ? RowSize(Row(0)).height : 0; }
	bool Append(engine::Node* row, int z = 1, int tag = 0); // by default the next tag; false without a row
	void LoadRows(int count, bool hidesStars, bool hidesType, bool onlyOwned);

	engine::Handler<int, int> m_tapped;
	engine::Handler<int, PetData&> m_petTapped;
	engine::Callback<ListRow*, int> m_creator;
	engine::ScriptHandler m_scriptCreator;
	engine::Size m_nodeSize; // with kNodes
	int64_t m_lastRelease = 0; // in ms
	int m_kind = 0, m_mode = kPick;
	int m_selected = -1;
}; // tolua_export
