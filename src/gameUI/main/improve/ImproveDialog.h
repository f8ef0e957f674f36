#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "engine/NineSlice.h"
#include "gameUI/main/improve/Improvements.h"
#include <vector>

class ObjScrollView;

// Lists what the player could improve right now, and leads there. Its opener places it.
class ImproveDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{72, 10};
	static constexpr int kListTag = 111;
	static ImproveDialog* create();
	bool init() override;

	void LoadImproveDialog(); // with nothing to list it closes

private:
	void onClickImproveItem(int row);
	bool touchBegan(const engine::Touch& touch) override;
	ObjScrollView* List() const;

	WIDGET(Menu, m_anjianMenu);
	WIDGET(NineSlice, m_bgSprite);
	WIDGET(Label, text_title);
	struct Entry {
		Improvement::Kind kind;
		int found;
	};
	std::vector<Entry> m_entries;
};
