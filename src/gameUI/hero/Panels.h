#pragma once
#include "control/kit/Place.h"
#include "engine/Callback.h"
#include <array>
#include <string>

class LayerEx;

// The small dark panels over a hero's figure, the player's own or another's.

constexpr int kPanelTag = 451;

// In place of the page's panel with that tag. Null without its layout.
LayerEx* ShowPanel(LayerEx* page, engine::Point at, int tag = kPanelTag);
engine::Label* AddPanelText(LayerEx* panel, const std::string& text, engine::Point left, engine::Color color);
void AddPanelLine(LayerEx* panel, engine::Point at);
void AddPanelButton(LayerEx* panel, int tag, int caption, int captionSize, const engine::Callback<int>& tapped);

struct WeddingRing {
	std::string picture;
	int quality;
	std::array<int, 3> values;
};
// Its button reports that tag; the page then calls OpenMarriage and leaves.
void ShowRingPanel(LayerEx* page, engine::Point at, const WeddingRing& ring, int tag, const engine::Callback<int>& tapped);
void OpenMarriage(); // unless the social window is open already
