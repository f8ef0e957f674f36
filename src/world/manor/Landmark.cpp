/*
 * Builds what manor landmarks share: a body picture standing on its bottom edge, a picture for
 * selection, and a stroked name label whose height and layer each landmark chooses itself.
 */
#include "world/manor/Landmark.h"
#include "control/kit/Place.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Texts.h"

using namespace engine;

Node* Landmark::AddBody(const std::string& picture) {
	Node* body = AddPicture(this, picture, {0, 0, Anchor::kBottom, 0, 0});
	AddSelection("UI/faction_plant/plant_land_closed.qelp");
	return body;
}

void Landmark::ShowName(const std::string& name, float y, int z) {
	constexpr Color kNameColor = Style::kCyan;
	Put(this, CEffectStrokeLabel::create(name, GetGlobalFontName(), Style::kTitleSize, 0.5f, kNameColor, Style::kBlack), {0, y, Anchor::kBottom, z, kNameTag});
}
