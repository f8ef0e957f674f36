#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Reward.h"

class ObjScrollCell;
class qov_Stream;

// Exchanges what an event drops for rewards. The exchanges fill a bar with three chests on it.
class WelFareExchangeLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{89, 10};
	static constexpr int kListTag = 111;
	static WelFareExchangeLayer* create();
	bool init() override;

	void UpdateLayerInfo(qov_Stream& body);

private:
	struct Offer {
		int id = 0;
		std::vector<Reward> icons; // the materials, then what they give
		int used = 0, allowed = 0; // times
	};
	struct Milestone {
		int needed = 0;
		int item = 0;
		bool isClaimed = false;
	};
	static Offer ReadOffer(qov_Stream& body);
	void FillRow(ObjScrollCell* row, int index);
	void ShowProgress(int most);
	void Exchange(int id);
	void OpenChest(int tag);
	void ShowHelp();

	WIDGET(Menu, m_libaoMenu);
	WIDGET(Label, lasttimeLabel);
	WIDGET(Sprite, bar);
	WIDGET(Label, dath);
	WIDGET(Label, rateLabel);

	std::vector<Offer> m_offers;
	std::vector<Milestone> m_milestones;
	int m_progress = 0;
};
