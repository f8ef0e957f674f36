#pragma once
#include "gameUI/activity/RankPopup.h"

// The ring's ranking.
class qov_LeiTai_PaiHangLayer : public RankPopup {
public:
	bool init() override;

private:
	WIDGET(Sprite, m_mingchengSprite); // the title
	WIDGET(Label, m_Label2); // the last column's heading
};
