/*
 * Cuts textures into frames, reads sheets of named frames and finds a picture for a name. Each
 * loaded sheet owns its frames and counts its loads; one flat map of plain pointers over all
 * sheets serves the lookups and must be rebuilt whenever a sheet goes. Pictures from the provider
 * have a memory of their own, which also notes the names it had nothing for. findPicture joins
 * these sources, and the order in which it tries them decides which picture wins.
 */
#include "engine/SpriteFrame.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <iterator>

namespace engine {

SpriteFrame* SpriteFrame::create(Texture* texture) { return texture ? create(texture, Rect({}, texture->size())) : nullptr; }

SpriteFrame* SpriteFrame::create(Texture* texture, const Rect& rect) {
	if (!texture) return nullptr;
	auto frame = new SpriteFrame;
	frame->m_texture = texture;
	frame->m_rect = rect;
	frame->m_wholeSize = rect.size();
	// Gives up the reference that new came with: a caller that wants the frame for longer must
	// hold it.
	releaseAtFrameEnd(frame);
	return frame;
}

static const int kTurned[] = {2, 0, 3, 1}; // which corner of its place in the sheet each of the picture's corners is

Quad SpriteFrame::quad(const Transform& world, const Rect& place, const Rect& part, Color color, int opacity) const {
	Rect lies = part;
	// A rotated picture lies in the sheet turned clockwise, so its left edge is on top there. With
	// m_rect {100, 50, 40, 20} the part {110, 50, 10, 20} lies at {100, 60, 20, 10}: 10 columns
	// from the left became 10 rows down.
	if (m_rotated) lies = {m_rect.x + m_rect.top() - part.top(), m_rect.y + part.x - m_rect.x, part.height, part.width};
	const float perPixelX = 1.f / float(m_texture->width()), perPixelY = 1.f / float(m_texture->height());
	Quad quad(world, place, {lies.x * perPixelX, lies.y * perPixelY, lies.width * perPixelX, lies.height * perPixelY}, color, opacity);
	if (!m_rotated) return quad;
	Quad turned = quad;
	for (int corner = 0; corner < 4; ++corner) {
		// Only u and v change corners, the positions stay. They are read from the untouched quad,
		// as turned is being overwritten: corner 0 takes those of 2, corner 1 those of 0.
		const Vertex& from = quad.corners[kTurned[corner]];
		turned.corners[corner].u = from.u;
		turned.corners[corner].v = from.v;
	}
	return turned;
}

// ---- Sheets

// "{1,2}" and "{{1,2},{3,4}}"; what is damaged stays 0.
static Point readPoint(const PropertyList& value) {
	Point point;
	std::sscanf(value.text().c_str(), " { %f , %f", &point.x, &point.y);
	return point;
}

static Rect readRect(const PropertyList& value) {
	Rect rect;
	std::sscanf(value.text().c_str(), " { { %f , %f } , { %f , %f", &rect.x, &rect.y, &rect.width, &rect.height);
	return rect;
}

// Sheets come in four formats, which differ in the names of their entries.
RefPtr<SpriteFrame> FrameCache::readFrame(Texture* texture, const PropertyList& entry) {
	auto number = [&](const char* key) { return float(entry[key].number()); };
	// The format is told by the entry itself. The two formats in between share the names used
	// here.
	bool isOldest = bool(entry["width"]), isNewest = bool(entry["textureRect"]);
	Rect rect = isOldest ? Rect(number("x"), number("y"), number("width"), number("height")) : readRect(entry[isNewest ? "textureRect" : "frame"]);
	Point offset = isOldest ? Point{number("offsetX"), number("offsetY")} : readPoint(entry[isNewest ? "spriteOffset" : "offset"]);
	Point whole = isOldest ? Point{number("originalWidth"), number("originalHeight")} : readPoint(entry[isNewest ? "spriteSourceSize" : "sourceSize"]);
	// One sum tests them all: a single NaN or infinity, which sscanf does accept as text, makes it
	// not finite.
	if (!std::isfinite(rect.right() + rect.top() + offset.x + offset.y)) return nullptr;

	RefPtr<SpriteFrame> frame = SpriteFrame::create(texture, rect);
	frame->m_rotated = entry[isNewest ? "textureRotated" : "rotated"].boolean();
	// Otherwise nothing was trimmed or the size is missing, and the whole size stays that of the
	// rectangle. For example, 60 x 40 out of 100 x 80 with offset {5, 10} lost 20 + 5 = 25 on the
	// left and 20 - 10 = 10 at the top.
	if (whole.x > rect.width || whole.y > rect.height) {
		frame->m_wholeSize = {whole.x, whole.y};
		// The list counts between the middles, and upwards.
		frame->m_trimmed = {(whole.x - rect.width) / 2 + offset.x, (whole.y - rect.height) / 2 - offset.y};
	}
	return frame;
}

static std::string withoutExtension(const std::string& name) {
	size_t dot = name.rfind('.');
	// Other endings belong to the name: "icon_1.5" stays whole, and "icon_1.5.png" becomes
	// "icon_1.5".
	bool isOurs = dot != std::string::npos && (name.compare(dot, 5, ".qelp") == 0 || name.compare(dot, 4, ".png") == 0 || name.compare(dot, 6, ".plist") == 0);
	return isOurs ? name.substr(0, dot) : name;
}

FrameCache& frames() {
	static FrameCache* one = new FrameCache; // frames hold textures, which outlive everything else
	return *one;
}

bool FrameCache::addSheet(const std::string& plist) {
	if (countAgain(plist)) return true;
	const PropertyList list = PropertyList::load(plist);
	if (!list) return false;
	const std::string beside = withoutExtension(plist) + ".qelp";
	if (Texture* texture = textures().loadFile(beside)) return add(plist, beside, list, texture);
	// The named picture is sought in the list's folder: "ui/shop.plist" naming "a.png" gives
	// "ui/a.png". Without a slash, npos + 1 wraps to 0 and the folder is empty.
	const std::string named = plist.substr(0, plist.rfind('/') + 1) + list["metadata"]["textureFileName"].text();
	return add(plist, named, list, textures().load(named));
}

bool FrameCache::addSheet(const std::string& plist, const std::string& picture) {
	// A sheet that is loaded already keeps its first picture, whatever is passed now; only its
	// count grows.
	if (countAgain(plist)) return true;
	const PropertyList list = PropertyList::load(plist);
	return list && add(plist, picture, list, textures().load(picture));
}

bool FrameCache::addSheet(const std::string& plist, Texture* texture) { return countAgain(plist) || add(plist, plist, PropertyList::load(plist), texture); }

bool FrameCache::countAgain(const std::string& plist) {
	const std::string name = withoutExtension(plist);
	for (Sheet& sheet : m_sheets)
		if (sheet.name == name) {
			++sheet.loads;
			return true;
		}
	return false;
}

bool FrameCache::add(const std::string& plist, const std::string& picture, const PropertyList& list, Texture* texture) {
	if (!list || !texture) return false;
	Sheet sheet{withoutExtension(plist), withoutExtension(picture), 1, {}};
	for (const auto& [name, entry] : list["frames"].entries()) {
		RefPtr<SpriteFrame> frame = readFrame(texture, entry);
		if (!frame) continue;
		sheet.frames[withoutExtension(name)] = frame;
		// Aliases share the frame object. Within one sheet the later entry of a name wins, unlike
		// between sheets.
		for (const PropertyList& alias : entry["aliases"].items()) sheet.frames[withoutExtension(alias.text())] = frame;
	}
	// emplace leaves a name alone that an earlier sheet has taken. The pointers stay valid because
	// the sheet's own map holds the frames.
	for (const auto& [name, frame] : sheet.frames) m_frames.emplace(name, frame);
	m_sheets.push_back(std::move(sheet));
	return true;
}

void FrameCache::removeSheet(const std::string& plistOrPicture) {
	std::string name = withoutExtension(plistOrPicture);
	auto sheet = std::find_if(m_sheets.begin(), m_sheets.end(), [&](const Sheet& each) { return each.name == name || each.picture == name; });
	// Each load needs its own removal; only the last one goes on.
	if (sheet == m_sheets.end() || --sheet->loads > 0) return;
	m_sheets.erase(sheet);
	// The map still points to frames that may just have been freed, so it is refilled from the
	// sheets left, in load order. If two sheets had "star", the second one's shows up once the
	// first is gone.
	m_frames.clear(); // another sheet may have some of the same names
	for (const Sheet& left : m_sheets)
		for (const auto& [each, frame] : left.frames) m_frames.emplace(each, frame);
}

SpriteFrame* FrameCache::loaded(const std::string& name) const {
	auto found = m_frames.find(withoutExtension(name));
	return found == m_frames.end() ? nullptr : found->second;
}

SpriteFrame* FrameCache::find(const std::string& name) const {
	SpriteFrame* frame = loaded(name);
	return frame ? frame : providedPicture(name);
}

void FrameCache::clear() {
	// Ignores the load counts. A later removeSheet for one of these sheets finds nothing and does
	// nothing.
	m_frames.clear();
	m_sheets.clear();
}

// ---- Names

static std::unordered_map<std::string, RefPtr<SpriteFrame>>& providedPictures() {
	static auto* all = new std::unordered_map<std::string, RefPtr<SpriteFrame>>; // frames hold textures, like those above
	return *all;
}

SpriteFrame* providedPicture(const std::string& name) {
	const auto& provide = files::pictureProvider().picture;
	// Nothing is noted without a provider, so one that is set later is still asked.
	if (!provide) return nullptr;
	const auto [entry, isNew] = providedPictures().try_emplace(name);
	RefPtr<SpriteFrame>& frame = entry->second; // stays in its place, should the provider ask for others
	// The entry exists before the question, so a provider that asks for the same name again gets
	// null instead of recursing without end. A null answer is kept as well.
	if (isNew) frame = provide(name);
	return frame;
}

static SpriteFrame* providedBefore(const std::string& name) {
	const auto found = providedPictures().find(name);
	// Asks nobody. Null means either never asked or nothing provided, and in both cases
	// findPicture goes on to the file.
	return found == providedPictures().end() ? nullptr : found->second.get();
}

void forgetProvidedPictures() { providedPictures().clear(); }

void dropUnusedProvidedPictures() {
	auto& all = providedPictures();
	for (auto i = all.begin(); i != all.end();) {
		const SpriteFrame* frame = i->second;
		// One reference to the frame is this memory's, and one to the texture is the frame's; more
		// means that someone else uses it. Null answers go too, so those names are asked again.
		i = frame && (frame->refCount() > 1 || frame->texture()->refCount() > 1) ? std::next(i) : all.erase(i);
	}
}

SpriteFrame* findPicture(const std::string& name, Texture* (TextureCache::*load)(const std::string&)) {
	SpriteFrame* frame = name.find('/') == std::string::npos ? frames().loaded(name) : nullptr;
	if (!frame) frame = providedBefore(name); // so it has no file
	// The member pointer decides how the file is loaded. A missing one gives a null texture and so
	// a null frame, which leads on to the provider.
	if (!frame) frame = SpriteFrame::create((textures().*load)(name));
	return frame ? frame : providedPicture(name);
}

SpriteFrame* findPicture(const std::string& name) { return findPicture(name, &TextureCache::loadFile); }
SpriteFrame* findPictureSoon(const std::string& name) { return findPicture(name, &TextureCache::loadSoon); }

bool pictureExists(const std::string& name) {
	// The same split as in findPicture: a name with a folder skips the frames.
	return (name.find('/') == std::string::npos && frames().loaded(name)) || files::exists(name);
}

}
