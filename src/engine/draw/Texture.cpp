#include "engine/draw/Texture.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/SpriteFrame.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <condition_variable>
#include <cstring>
#include <deque>
#include <functional>
#include <iterator>
#include <mutex>
#include <thread>

namespace engine {

// Without a context the pixels wait in the file: the first one reads them.
static bool isDrawing() { return renderer().context() != 0; }

// Colours are kept multiplied by their alpha: only then does a scaled picture have no dark or bright seam along its
// transparent parts, and what is rendered to a texture is of the same kind as what is loaded.
static void premultiply(std::string& pixels) {
	auto* p = reinterpret_cast<uint8_t*>(pixels.data());
	for (size_t i = 0; i < pixels.size(); i += 4) {
		unsigned alpha = p[i + 3];
		if (alpha == 255) continue;
		for (size_t j = i; j < i + 3; ++j) p[j] = uint8_t((p[j] * alpha + 127) / 255);
	}
}

// The way of a picture's pixels from its file. Whoever comes first reads them: the worker, or the main thread when it can't wait.
struct Texture::Reading {
	Reading(std::string file, std::string bytes, int border) : file(std::move(file)), bytes(std::move(bytes)), border(border) {}
	void finish() {
		std::call_once(once, [this] {
			if (!bytes.empty() || files::readText(file, bytes)) {
				picture = decodePicture(bytes, true, border);
				if (!picture) LogError("not a picture, or a damaged one: %s", file.c_str());
				premultiply(picture.pixels);
			}
			std::string().swap(bytes); // an assignment would keep the memory
			isDone = true;
		});
	}

	const std::string file;
	std::string bytes; // empty: it is read first
	const int border;
	Bitmap picture;
	std::atomic<bool> isDone{false};
	bool isAsked = false, isUrgent = false; // of the worker

private:
	std::once_flag once;
};

Texture* Texture::make(int width, int height, int pixelsWide, int pixelsHigh, bool changes) {
	if (width < 1 || height < 1 || width > kMaxPictureSide || height > kMaxPictureSide) return nullptr;
	auto texture = new Texture;
	texture->m_width = width;
	texture->m_height = height;
	texture->m_place = PagePlace::find(pixelsWide, pixelsHigh, changes);
	releaseAtFrameEnd(texture);
	return texture;
}

Texture* Texture::create(int width, int height, const void* rgba) {
	Texture* texture = make(width, height, width, height, false);
	if (!texture || !rgba) return texture;
	texture->m_pixels = addBorder(static_cast<const char*>(rgba), width, height, texture->m_place.border());
	premultiply(texture->m_pixels);
	if (isDrawing()) texture->upload();
	return texture;
}

Texture* Texture::createTarget(int width, int height, float pixelsAcross, float pixelsUp) {
	auto stored = [](int length, float pixels) { return int(std::clamp(float(length) * pixels, 1.f, float(kMaxPictureSide))); };
	Texture* texture = make(width, height, stored(width, pixelsAcross), stored(height, pixelsUp), true);
	if (texture) texture->m_isTarget = true;
	return texture;
}

Texture* Texture::createMask(int width, int height) {
	Texture* texture = make(width, height, width, height, true);
	if (texture) texture->m_isMask = true;
	return texture;
}

// Makes colours of a mask's opacity strip by strip: those of a whole page of letters at once would cost a frame.
// Here and in the mask's pixels the border counts.
static void uploadMask(const PagePlace& place, const std::string& opacity, int x, int y, int width, int height) {
	static const int kStrip = 16384; // pixels
	static std::vector<uint32_t> strip;
	const int border = place.border(), stride = place.width + 2 * border, rows = std::max(kStrip / width, 1);
	for (int top = y, bottom; top < y + height; top = bottom) {
		bottom = std::min(top + rows, y + height);
		strip.resize(size_t(width * (bottom - top)));
		uint32_t* to = strip.data();
		for (int row = top; row < bottom; ++row) {
			const char* from = &opacity[size_t(row * stride + x)];
			for (int i = 0; i < width; ++i) *to++ = uint8_t(from[i]) * 0x01010101u;
		}
		place.write(x - border, top - border, width, bottom - top, strip.data());
	}
}

// A mask has no more rows than were written to, and an empty one below them: a scaled edge shows a little of what is beside it.
void Texture::writeMask(int x, int y, int width, int height, const uint8_t* opacity) {
	if (!Check(m_isMask && x >= 0 && y >= 0 && width > 0 && height > 0 && x <= m_width - width && y <= m_height - height)) return;
	const int border = m_place.border(), stride = m_width + 2 * border, rows = int(m_pixels.size()) / stride;
	const int left = x + border, top = y + border, needed = std::min(top + height + 1, m_height + 2 * border);
	if (needed > rows) {
		m_pixels.reserve(m_place.pixels());
		m_pixels.resize(size_t(needed * stride));
	}
	for (int i = 0; i < height; ++i) std::memcpy(&m_pixels[size_t((top + i) * stride + left)], opacity + i * width, size_t(width));
	if (!m_context || m_context != renderer().context()) return;
	if (needed > rows)
		uploadMask(m_place, m_pixels, 0, std::min(rows, top), stride, needed - std::min(rows, top));
	else
		uploadMask(m_place, m_pixels, left, top, width, height);
}

Texture::~Texture() {
	renderer().forget(this);
	m_place.leave();
}

void Texture::startReading(std::string bytes) { m_reading = std::make_shared<Reading>(m_file, std::move(bytes), m_place.border()); }

bool Texture::isComing() const { return m_canWait && isDrawing() && m_context != renderer().context() && !textures().m_isExact; }

bool Texture::fetch(bool canWait) {
	if (!canWait || !isComing()) return textures().upload(this), true;
	textures().ask(this, true);
	return false;
}

bool Texture::upload() {
	m_context = renderer().context();
	bool isWhole = true;
	if (!m_file.empty()) {
		if (!m_reading) startReading("");
		m_reading->finish();
		Bitmap& picture = m_reading->picture;
		isWhole = picture.width == m_width && picture.height == m_height;
		if (isWhole) m_pixels = std::move(picture.pixels);
		m_reading = nullptr;
	}
	if (m_isMask) {
		const int stride = m_width + 2 * m_place.border();
		uploadMask(m_place, m_pixels, 0, 0, stride, int(m_pixels.size()) / stride);
		return true;
	}
	m_pixels.resize(m_place.pixels() * 4); // transparent where nothing can bring them back
	m_place.write(m_pixels);
	if (!m_file.empty() || m_isTarget) std::string().swap(m_pixels);
	return isWhole;
}

// ---- Cache

// Runs what it is given on a thread of its own, one after the other, and what is urgent before the rest.
class Worker {
public:
	Worker() : m_thread([this] { work(); }) {}
	~Worker() {
		{
			std::lock_guard<std::mutex> guard(m_lock);
			m_ends = true;
		}
		m_wake.notify_one();
		m_thread.join();
	}
	void run(bool isUrgent, std::function<void()> job) {
		std::lock_guard<std::mutex> guard(m_lock);
		(isUrgent ? m_urgent : m_jobs).push_back(std::move(job));
		m_wake.notify_one();
	}

private:
	void work() {
		std::unique_lock<std::mutex> guard(m_lock);
		while (true) {
			m_wake.wait(guard, [this] { return m_ends || !m_urgent.empty() || !m_jobs.empty(); });
			if (m_ends) return;
			std::deque<std::function<void()>>& jobs = m_urgent.empty() ? m_jobs : m_urgent;
			std::function<void()> job = std::move(jobs.front());
			jobs.pop_front();
			guard.unlock();
			job();
			job = nullptr;
			guard.lock();
		}
	}

	std::mutex m_lock;
	std::condition_variable m_wake;
	std::deque<std::function<void()>> m_urgent, m_jobs;
	bool m_ends = false;
	std::thread m_thread; // the last member: it uses the others
};

TextureCache& textures() {
	static TextureCache* one = new TextureCache; // a load may be under way while the process ends
	return *one;
}

// The texture as it is known, or with its size alone.
Texture* TextureCache::open(const std::string& name, bool canWait) {
	const std::string path = files::fullPath(name);
	if (const auto found = m_textures.find(path); found != m_textures.end()) return found->second;
	std::string bytes;
	if (!files::readText(path, bytes)) return nullptr;
	const Bitmap size = decodePicture(bytes, false);
	if (!size) LogError("not a picture, or a damaged one: %s", path.c_str());
	Texture* texture = Texture::make(size.width, size.height, size.width, size.height, false);
	if (!texture) return nullptr;
	texture->m_file = path;
	texture->m_canWait = canWait;
	if (isDrawing()) texture->startReading(std::move(bytes));
	m_textures[path] = texture;
	return texture;
}

bool TextureCache::upload(Texture* texture) {
	const RefPtr<Texture> kept = texture;
	if (kept->upload()) return true;
	const auto found = m_textures.find(kept->m_file);
	if (found != m_textures.end() && found->second == kept) m_textures.erase(found); // else a sound one has taken its place
	return false;
}

Texture* TextureCache::loadFile(const std::string& name) {
	Texture* texture = open(name, false);
	if (!texture) return nullptr;
	texture->m_canWait = false;
	if (texture->m_reading && !upload(texture)) return nullptr;
	if (m_loaded) m_loaded->push_back(texture);
	return texture;
}

std::vector<RefPtr<Texture>> TextureCache::loadedBy(const std::function<void()>& work) {
	std::vector<RefPtr<Texture>> loaded;
	m_loaded = &loaded;
	work();
	m_loaded = nullptr;
	return loaded;
}

static Texture* providedTexture(const std::string& name) {
	SpriteFrame* frame = providedPicture(name);
	return frame ? frame->texture() : nullptr;
}

Texture* TextureCache::load(const std::string& name) {
	Texture* texture = loadFile(name);
	return texture ? texture : providedTexture(name);
}

// ---- The worker

// `isUrgent`: before all that is only asked for in advance.
void TextureCache::ask(Texture* texture, bool isUrgent) {
	if (!texture->m_reading) texture->startReading("");
	Texture::Reading& reading = *texture->m_reading;
	if (reading.isAsked && reading.isUrgent >= isUrgent) return;
	reading.isAsked = true;
	reading.isUrgent = isUrgent;
	m_coming.insert(isUrgent ? m_coming.begin() : m_coming.end(), texture);
	static Worker worker;
	worker.run(isUrgent, [wanted = std::weak_ptr<Texture::Reading>(texture->m_reading)] {
		if (const auto reading = wanted.lock()) reading->finish(); // else the texture has gone, or has its pixels
	});
}

Texture* TextureCache::loadSoon(const std::string& name) {
	Texture* texture = open(name, true);
	if (texture && texture->isComing()) ask(texture, false);
	return texture;
}

void TextureCache::finishReading() {
	for (const WeakPtr<Texture>& texture : m_coming)
		if (texture && texture->m_reading) texture->m_reading->finish();
}

// The app goes to the background, where no frame takes what the worker reads: it would only fill the memory.
void TextureCache::stopReading() {
	for (const WeakPtr<Texture>& texture : m_coming)
		if (texture && texture->m_canWait) texture->m_reading = nullptr;
	m_coming.clear();
	m_context = 0; // the next frame asks for them again
}

// Before a frame is drawn. The GPU takes as many as a frame has time for.
void TextureCache::uploadArrived() {
	using Clock = std::chrono::steady_clock; // not the game's
	static const std::chrono::milliseconds kMostTime{2};
	if (m_context != renderer().context()) {
		m_context = renderer().context();
		for (const auto& [path, texture] : m_textures)
			if (texture->isComing()) ask(texture, false);
	}
	if (m_coming.empty()) return;
	const Clock::time_point began = Clock::now();
	const auto isOver = [&](Texture* texture) {
		if (!texture || !texture->m_reading || !texture->m_canWait) return true;
		if (!texture->m_reading->isDone || Clock::now() - began > kMostTime) return false;
		upload(texture);
		return true;
	};
	m_coming.erase(std::remove_if(m_coming.begin(), m_coming.end(), isOver), m_coming.end());
}

// It is looked at again in each frame, so that a callback needs no other thread.
static void tellOnce(const std::function<bool()>& isThere, const std::function<void()>& tell) {
	director().post([=] { isThere() ? tell() : tellOnce(isThere, tell); });
}

void TextureCache::loadLater(const std::string& name, const Callback<Texture*>& loaded) {
	const RefPtr<Texture> texture = open(name, false);
	if (texture && texture->m_reading) ask(texture, true);
	tellOnce([texture] { return !texture || !texture->m_reading || texture->m_reading->isDone; }, [=] { loaded(texture ? load(name) : providedTexture(name)); });
}

void TextureCache::dropUnused() {
	dropUnusedProvidedPictures();
	for (auto i = m_textures.begin(); i != m_textures.end();) i = i->second->refCount() == 1 ? m_textures.erase(i) : std::next(i);
}

void TextureCache::dropUnusedSoon() {
	director().post([this] { dropUnused(); });
}

void TextureCache::clear() { m_textures.clear(); }
}
