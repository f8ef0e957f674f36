#pragma once
#include "control/LayerEx.h"
#include "data/records/Item.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "gameUI/hero/bag/ItemRules.h"
#include "shell/helpers/Deadline.h"
#include <vector>

class ObjGridScrollView;

// The items, in the bag window: a grid, the selected one's description and what can be done with it (HeroBagPageActions.cpp).
class HeroBagPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in the bag window, as the other pages
	static constexpr int kExtensionItem = 2928; // opens slots
	enum ButtonTag {
		kSort = 915,
		kDiscard,
		kLock,
		kUse,
		kComposeFrom,
		kComposeTo,
		kCompose,
		kExchange,
		kStore
	};

	static HeroBagPage* create();
	static HeroBagPage* Find(); // null unless the bag window shows it
	bool init() override;

	void ReLoadData(const std::vector<PItem>& items); // the grid fills over the next frames
	void UpdateSlot(int slot); // from the store
	void ShowOpenedSlots(); // those that have opened since it looked last

	static engine::Node* CreateItemCell(const PItem& item, int slot); // the chat shows such cells too

private:
	void AddCells();
	void BagScrollCallBack(int slot);
	void Select(int slot);
	void Unselect();
	void ShowSelection();
	void ShowName(const PItem& item);
	void ShowRecipe(const PItem* item);
	void ShowButtons(const PItem* item);

	void Press(int tag);
	void Sort();
	void Discard(const PItem& item);
	void Compose();
	void Use(const PItem& item);
	void Lock(const PItem& item);
	void Store();
	void OfferExtension();
	void AskCount(int most, int start, const engine::Callback<int, int>& entered);
	void AskText(int mode, const engine::Callback<int, const std::string&>& entered);

	// Answers. They are about m_asked.
	void UseCount(int purpose, int count);
	void AskDiscard(int purpose, int count);
	void SendDiscard();
	void SendPassword(int mode, const std::string& password);
	void SendName(int mode, const std::string& name);
	void SendSexChange();
	void Extend();

	WIDGET(Menu, m_roundButtonMenu);
	WIDGET(Label, m_tbaoLabel); // ingots
	WIDGET(Label, m_tbaoLabel2); // bound ones
	WIDGET(Label, m_moneyLabel);
	WIDGET(Label, m_moneyLabel2);
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, m_nameLabel2); // the kind
	WIDGET(Label, m_nameLabel3); // fight power
	WIDGET(Label, m_nameLabel4); // while nothing is selected
	WIDGET(Label, m_canUseLabel);
	WIDGET(Label, m_canAbandonLabel);
	WIDGET(Label, m_cangKuLabel);
	engine::RefPtr<ObjGridScrollView> m_grid;

	std::vector<PItem> m_items; // what the grid shows, or is about to
	SeenItem m_selected, m_asked;
	int m_discardCount = 0;
	int m_openSlots = 0; // as the grid shows them
	Deadline m_sortPause;
};
