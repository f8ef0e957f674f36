#pragma once
#include "control/LayerEx.h"
#include "data/records/Item.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "engine/script/Handler.h"
#include "gameUI/hero/bag/ItemRules.h"

// One item, with what can be done with it there. A touch beside it closes it.
class ItemInfoDialog : public LayerEx, public ItemContext { // tolua_export
public:
	static constexpr int kMarketSlot = -100; // goods that are in no list
	static constexpr int kClose = 911, kFirstOption = 912;

	static ItemInfoDialog* create(); // tolua_export
	bool init() override;

	// The slot is -1 when there is none. x and y go into requests: the market's goods and its shop, or a gift's number.
	void reLoadData(const PItem& item, int slot, int context, int x, int y); // tolua_export
	void LoadBuff(int buffId); // in place of an item // tolua_export
	void SetItemOption(const PItem& item); // those of the bag // tolua_export
	void SetOptionImage(int button, int option); // from 0; an ItemOption // tolua_export
	void setEnabled(bool enabled); // tolua_export
	const PItem& GetItem() const { return m_item; } // tolua_export

	// They get the popup; a sale tells slot, count and price.
	void setPutInCallBack(const engine::Callback<engine::Node*>& callback) { m_putIn = callback; }
	void setSaveTradeCallBack(const engine::Callback<engine::Node*>& callback) { m_saveTrade = callback; }
	void setSellCallBack(const engine::Callback<int, int, int>& callback) { m_sell = callback; }
	void setPutInCallBack(engine::Node* owner, const engine::ScriptHandler& handler); // tolua_export
	void setSaveTradeCallBack(engine::Node* owner, const engine::ScriptHandler& handler); // tolua_export
	void setSellCallBack(engine::Node* owner, const engine::ScriptHandler& handler); // tolua_export
	void setScriptPutInCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // nothing unless it is one // tolua_export
	void registerScriptPutInHandler(const engine::ScriptHandler& handler) { m_putIn = handler; } // tolua_export
	void unregisterScriptPutInHandler() { m_putIn = engine::ScriptHandler(); } // tolua_export
	void executePutInScript(engine::Node* node) { m_putIn.script(node); } // tolua_export

	// ---- Answers to its questions (ItemInfoDialogActions.cpp). They send nothing once the slot holds another item.
	void SendUseItem(int count); // tolua_export
	void SendUseItemToPet(int count); // tolua_export
	void GetItemNum(int purpose, int count); // tolua_export
	void GetItemNumToPet(int purpose, int count); // tolua_export
	void CheckUseItem(engine::Node* sender); // tolua_export
	void GetDiscardItemNum(int purpose, int count); // tolua_export
	void CheckDiscardItem(engine::Node* sender); // tolua_export
	void SellItemNum(int purpose, int count); // tolua_export
	void DosellItem(engine::Node* sender); // tolua_export
	void GetBuyItemNum(int purpose, int count); // tolua_export
	void DoBuyItem(engine::Node* sender); // tolua_export
	void ShopSellItemNum(int purpose, int count); // tolua_export
	void SellItemPrice(int purpose, int price); // tolua_export
	void GetAffixItemNum(int purpose, int count); // tolua_export
	void onGetPassword(int mode, const std::string& password); // tolua_export

private:
	void Clear();
	void ShowName();
	void ShowOptions(const ItemOptions& options);
	bool touchBegan(const engine::Touch& touch) override;

	void PressOption(int tag);
	void DoInBag(int option, const PItem& item);
	void Use(const PItem& item);
	void Buy();
	void Claim();
	void AskPassword();
	void AskCount(int purpose, int most, int start, const engine::Callback<int, int>& entered);
	void ShowQuestion(engine::Node* dialog, engine::Point at);
	void SendUse(int count, int target);
	SeenItem Seen() const { return {m_slot, m_item.m_id}; }
	const PItem* InBag() const { return Seen().InBag(); }

	WIDGET(Menu, m_wupinPopupMenu);
	WIDGETS(Sprite, m_Sprite, 3); // captions of the last three buttons
	WIDGETS(Label, m_nameLabel, 4); // name, name of what is strengthened, kind, fight power
	WIDGET(Sprite, m_wupinSprite);

	PItem m_item;
	int m_slot = -1, m_context = kBag;
	int m_x = 0, m_y = 0;
	ItemOptions m_options{};
	int m_count = 0, m_discardCount = 0;
	int m_price = 0;
	bool m_asksPrice = false;
	engine::Handler<engine::Node*> m_putIn, m_saveTrade;
	engine::Handler<int, int, int> m_sell;
}; // tolua_export
