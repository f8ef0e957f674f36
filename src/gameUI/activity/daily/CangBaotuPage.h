#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct CangBaotuData;

// The treasure map: offers a search, or shows the site that was found. The digging is the map's matter.
class CangBaotuPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{98, 10};
	static CangBaotuPage* create();
	bool init() override;

	void UpdateCangbaoLayer(); // shows the store's state

private:
	void ShowSite(const CangBaotuData& map);
	void ShowSearch(const CangBaotuData& map);
	void ShowSpringSearch(const CangBaotuData& map);
	void Search();
	void SearchSpring();
	void Travel();

	WIDGET(Menu, m_xunBaoMenu);
	WIDGET(Sprite, m_goSpr); // these three are the buttons' captions
	WIDGET(Sprite, m_getSpr);
	WIDGET(Sprite, m_getSpringSpr);
	WIDGET(Sprite, m_yuanbaoSpr);
	WIDGET(Label, m_label1); // digs left
	WIDGET(Label, m_label2); // the site's scene
	WIDGET(Label, m_label3); // spring digs left
	WIDGET(Label, m_label4); // what the next one costs
	WIDGET(Label, m_label5);
};
