/*
 * Builds small panels over a hero page from a dialog layer, texts, lines and buttons. ShowPanel
 * comes first and returns the layer that the other helpers add to, as ShowRingPanel does for a
 * wedding ring. OpenMarriage stands apart and opens the social window at one of its tabs.
 */
#include "gameUI/hero/Panels.h"
#include "control/Window.h"
#include "control/dialogs/BasicDialogLayer.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "engine/Menu.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/marriage/MarriagePage.h"

using namespace engine;

namespace {
enum {
	kTextRing = 27021,
	kTextQuality = 27022,
	kTextImprove = 27023,
	kTextFirstValue = 26749,
};
constexpr int kPanelZ = 100, kPanelAhead = 2;
constexpr int kMarriageTab = 4;
constexpr Color kRingText{231, 227, 211};
}

LayerEx* ShowPanel(LayerEx* page, Point at, int tag) {
	BasicDialogLayer* panel = BasicDialogLayer::create();
	if (!panel) return nullptr;
	panel->SetTitleVisible(false);
	// Lower numbers get touches first. On a page at -130 the panel gets -132, and AddPanelButton
	// puts its button at -134, ahead of both.
	panel->setPriority(page->priority() - kPanelAhead);
	return Put(page, panel, {at, panel->anchor(), kPanelZ, tag});
}

Label* AddPanelText(LayerEx* panel, const std::string& text, Point left, Color color) { return AddLabel(panel, text, {left, Anchor::kLeft}, {Style::kTextSize, color}); }

void AddPanelLine(LayerEx* panel, Point at) { AddPicture(panel, "UI/wuping_line.qelp", {at, Anchor::kBottomLeft}); }

void AddPanelButton(LayerEx* panel, int tag, int caption, int captionSize, const Callback<int>& tapped) {
	MenuItem* button = AddIdButton(panel, "uis_btn_ysmall_sel.qelp", {154, 40}, panel->priority() - 2, tapped, tag);
	button->setTag(tag);
	AddCaption(button, Str(caption), {captionSize});
}

void ShowRingPanel(LayerEx* page, Point at, const WeddingRing& ring, int tag, const Callback<int>& tapped) {
	LayerEx* panel = ShowPanel(page, at);
	if (!panel) return;
	const DataConsts& consts = *DataConsts::GetInstance();
	AddPicture(panel, "wupingkuang.qelp", {70, 360});
	AddPicture(panel, ring.picture, {70, 360});
	AddPanelText(panel, Str(kTextRing), {140, 375}, kRingText);
	AddPanelText(panel, Str(kTextQuality), {140, 345}, kRingText);
	AddPanelText(panel, consts.GetColorNameByIndex(ring.quality), {200, 345}, consts.GetDuanzaoQualityFontColor(ring.quality));
	// The three rows stand at heights 300, 250 and 200 and use texts 26749 to 26751, so those ids
	// have to stay in a row.
	for (int row = 0; row < int(ring.values.size()); ++row)
		AddPanelText(panel, Str(kTextFirstValue + row, ring.values[size_t(row)]), {35, 300 - 50 * float(row)}, kRingText);
	AddPanelButton(panel, tag, kTextImprove, Style::kTextSize, tapped);
}

void OpenMarriage() {
	// A window that is open already and one that fails to open both give null, so one check covers
	// them.
	SocialMainLayer* window = IsWindowOpen<SocialMainLayer>() ? nullptr : OpenWindow<SocialMainLayer>();
	if (!window) return;
	window->SelPageByIndex(kMarriageTab);
	// The page is looked up after its tab has been chosen, and is left alone if it isn't there.
	if (auto* page = FindChild<MarriagePage>(window, MarriagePage::kTag)) page->UpdateLayerInfo();
}
