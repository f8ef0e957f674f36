#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/kit/QuantityPicker.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/MyPets.h"
#include "data/records/Shop.h"
#include "shell/helpers/AwaitedAnswer.h"

// Pets and items are given for other items (CWelfare::petExchange).
class PetExchangeLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{99, 10};
	static constexpr int kGridTag = 111;
	static PetExchangeLayer* create();
	bool init() override;

	void ReLoadData(); // sorts and shows a new list, and selects its first offer
	void updateCellByIndex(int index); // after an exchange, also a refused one
	void DisableCell(int index); // it turns grey
	static const char* getPetType(int index); // a picture; empty beyond the five types

private:
	void touchEnded(const engine::Touch& touch) override;
	void DrawCell(size_t index);
	void ShowItemDetailInfo(int index);
	void updateSelectItemCell(int exchanges);

	void ShowHelp();
	void Less();
	void More();
	void Type();
	void GetExchangeItemNum(int purpose, int count);
	void AskToExchange();
	void ExchangeOkCallBack();

	WIDGET(Menu, m_Menu);
	WIDGET(Label, itemName); // of the reward
	WIDGET(Label, lsNum); // its amount
	WIDGET(Label, changeNum); // the quantity
	engine::RefPtr<ObjGridScrollView> m_grid;
	QuantityPicker m_picker;
	std::vector<Pet_Exchange> m_offers; // as the cells show them
	Pet_Exchange m_selected;
	// What the player is being asked or is typing is about the selected offer, and goes with it.
	engine::WeakPtr<engine::Node> m_dialog;
	PetRef m_askedPet;
	AwaitedAnswer m_answer;
};
