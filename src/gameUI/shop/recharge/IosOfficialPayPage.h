#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjGridScrollView.h"

// The ingots that real money buys, in the privileges' window. A tap starts the payment.
class IosOfficialPayPage : public LayerEx { // tolua_export
public:
	static constexpr int kTag = 113; // in that window
	static constexpr int kGridTag = 60;
	struct Product {
		int ingots = 0, bonus = 0;
		int giftItem = 0, giftCount = 0; // the price list has none
	};
	static IosOfficialPayPage* create(); // tolua_export
	bool init() override;
	~IosOfficialPayPage() override;

	void ShowProducts(const std::vector<Product>& products);
	void reLoadLayerInfo(const std::vector<int>& ingots, const std::vector<int>& bonuses); // tolua_export
	void UpdateShouChongLogo(const std::vector<int>& flags); // by product; 1: it pays double // tolua_export

private:
	void OnClickItemList(int index);

	engine::RefPtr<ObjGridScrollView> m_grid;
	std::vector<int> m_prices; // by cell
}; // tolua_export
