/*
 * Keeps the last lineup from the scripts and hands it to the formation page, both when new lists
 * arrive and when a page is shown.
 */
#include "gameUI/pet/window/QunXianZBPetLayer.h"

QunXianZBPetLayer* QunXianZBPetLayer::create() { return engine::Create<QunXianZBPetLayer>(); }

bool QunXianZBPetLayer::init() {
	static const Tab kTabs[] = {Tab{kTextFormation, PageOf<QunXianZBPetFormationPage>}.Under(QunXianZBPetFormationPage::kTag)};
	return InitFrame(kTabs, -133);
}

void QunXianZBPetLayer::setPetList(const std::vector<int>& offered, const std::vector<int>& blocked, const std::vector<int>& slots, const std::vector<int>& fighters) {
	m_lineup = {offered, blocked, slots, fighters};
	PageShown(GetSelectedPage());
}

void QunXianZBPetLayer::PageShown(int) {
	// Without an open formation page nothing happens, and the lineup waits in m_lineup.
	if (auto* page = OpenPage<QunXianZBPetFormationPage>()) page->setPetList(m_lineup);
}
