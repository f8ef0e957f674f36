/*
 * Shows a cut-out of a scene's map, built once in init() from only those slices that overlap it.
 * The mark's place is kept for setBaoXiang(), which must therefore come after init().
 */
#include "world/views/ViewSectMapClip.h"
#include "control/kit/Place.h"
#include "data/tables/DataConsts.h"
#include "shell/Format.h"
#include "world/views/MapOverview.h"

using namespace engine;

ViewSectMapClip* ViewSectMapClip::create(int scene, Point gridPoint, Size window, float scale) { return Create<ViewSectMapClip>(scene, gridPoint, window, scale); }

bool ViewSectMapClip::init(int scene, Point gridPoint, Size window, float scale) {
	// A window of 300 at scale 0.5 covers 600 map points; scaling the node brings it back to 300.
	// The check for zero must precede the division.
	if (scale <= 0 || !ClipBox::init({window.width / scale, window.height / scale})) return false;
	setScale(scale);
	const int picture = DataConsts::GetInstance()->GetMapPicIdBySid(scene);
	const Size map = DataConsts::GetInstance()->GetMapSizeById(picture);
	const Point centre{gridPoint.x, map.height - gridPoint.y};
	const Rect section = SectionAround(centre, size(), map);
	// Near an edge the section can't centre on the point, so the mark isn't simply the middle.
	m_mark = centre - section.origin();
	for (const MapTile& tile : TilesOf(section, map))
		if (!Put(this, Sprite::create(Format("map/map_image/map%d_%d.qelj", picture, tile.index)), {tile.at - section.origin(), Anchor::kBottomLeft})) break;
	return true;
}

void ViewSectMapClip::setBaoXiang() { AddPicture(this, "UI/copy_box/copy_box.qelp", {m_mark, Anchor::kCentre, 1}); }
