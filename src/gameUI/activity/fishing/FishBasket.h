#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <string>
#include <vector>

// A basket of four fish, one of which is chosen, with one button. One basket is open at a time, above the rod's panel.
class FishBasket : public LayerEx {
public:
	static constexpr int kListTag = 111;
	static void OpenOwn();
	static void OpenOf(int playerId, const std::string& name); // the own one too
	static FishBasket* Find(int ownerId); // null unless his is open

	void ShowFish(std::vector<int> fish); // item ids

protected:
	bool InitBasket(const std::string& layout, int textNoFish);
	virtual void Take(int slot) = 0;

	int m_owner = 0;

private:
	void Choose(int slot) { m_slot = slot; }
	void Act();
	bool touchBegan(const engine::Touch& touch) override;

	std::vector<int> m_fish;
	int m_slot = 0, m_textNoFish = 0;
};

// Its two uses, which have their own places and layouts.

class FishSelfBasketLayer : public FishBasket {
public:
	static constexpr WindowPlace kPlace{18, 10};
	static FishSelfBasketLayer* create();
	bool init() override;

private:
	void Take(int slot) override;
	WIDGET(Label, text_mybasket);
};

class FishOtherBasketLayer : public FishBasket {
public:
	static constexpr WindowPlace kPlace{19, 10};
	static FishOtherBasketLayer* create();
	bool init() override;
	void setHeroID(int id, const std::string& name);

private:
	void Take(int slot) override;
	WIDGET(Label, m_mingchengLabel);
};
