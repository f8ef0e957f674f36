#include "engine/draw/Texture.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/SpriteFrame.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <cmath>
#include <condition_variable>
#include <cstring>
#include <deque>
#include <mutex>
#include <thread>
#include <unordered_map>

namespace engine {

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

static Bitmap readPicture(const std::string& path, bool withPixels) {
	std::string bytes;
	if (!files::readText(path, bytes)) return {};
	Bitmap picture = decodePicture(bytes, withPixels);
	if (!picture) LogError("not a picture, or a damaged one: %s", path.c_str());
	premultiply(picture.pixels);
	return picture;
}

Texture* Texture::make(int width, int height, int pixelsWide, int pixelsHigh, bool changes) {
	if (width < 1 || height < 1 || width > kMaxPictureSide || height > kMaxPictureSide) return nullptr;
	auto texture = new Texture;
	texture->m_width = width;
	texture->m_height = height;
	texture->m_place = PagePlace::find(pixelsWide, pixelsHigh, changes);
	releaseAtFrameEnd(texture);
	return texture;
}

Texture* Texture::create(Bitmap premultiplied, const std::string& file) {
	Texture* texture = make(premultiplied.width, premultiplied.height, premultiplied.width, premultiplied.height, false);
	if (!texture) return nullptr;
	texture->m_file = file;
	texture->m_pixels = std::move(premultiplied.pixels);
	if (renderer().context() && !texture->m_pixels.empty()) texture->upload();
	if (!file.empty()) std::string().swap(texture->m_pixels); // an assignment would keep the memory
	return texture;
}

Texture* Texture::create(int width, int height, const void* rgba) {
	Bitmap picture{width, height, {}};
	if (rgba && width > 0 && height > 0) picture.pixels.assign(static_cast<const char*>(rgba), size_t(width) * size_t(height) * 4);
	premultiply(picture.pixels);
	return create(std::move(picture), "");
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

static std::string white(const char* opacity, size_t count) {
	std::string pixels;
	pixels.reserve(count * 4);
	for (size_t i = 0; i < count; ++i) pixels.append(4, opacity[i]);
	return pixels;
}

void Texture::writeMask(int x, int y, int width, int height, const uint8_t* opacity) {
	if (!Check(m_isMask && x >= 0 && y >= 0 && width > 0 && height > 0 && x <= m_width - width && y <= m_height - height)) return;
	const char* part = reinterpret_cast<const char*>(opacity);
	m_pixels.resize(size_t(m_width) * size_t(m_height));
	for (int i = 0; i < height; ++i) std::memcpy(&m_pixels[size_t((y + i) * m_width + x)], part + i * width, size_t(width));
	if (m_context && m_context == renderer().context()) m_place.write(x, y, width, height, white(part, size_t(width) * size_t(height)).data());
}

Texture::~Texture() {
	renderer().forget(this);
	m_place.leave();
}

void Texture::upload() {
	m_context = renderer().context();
	if (m_pixels.empty() && !m_file.empty()) {
		Bitmap picture = readPicture(m_file, true);
		if (picture.width == m_width && picture.height == m_height) m_pixels = std::move(picture.pixels);
	}
	const size_t count = size_t(m_place.width) * size_t(m_place.height);
	m_pixels.resize(m_isMask ? count : count * 4); // transparent where nothing can bring them back
	m_place.write(m_isMask ? white(m_pixels.data(), count) : m_pixels);
	if (!m_file.empty() || m_isTarget) std::string().swap(m_pixels);
}

// ---- Cache

// Runs what it is given on a thread of its own, one after the other.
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
	void run(std::function<void()> job) {
		std::lock_guard<std::mutex> guard(m_lock);
		m_jobs.push_back(std::move(job));
		m_wake.notify_one();
	}

private:
	void work() {
		std::unique_lock<std::mutex> guard(m_lock);
		while (true) {
			m_wake.wait(guard, [this] { return m_ends || !m_jobs.empty(); });
			if (m_ends) return;
			std::function<void()> job = std::move(m_jobs.front());
			m_jobs.pop_front();
			guard.unlock();
			job();
			job = nullptr;
			guard.lock();
		}
	}

	std::mutex m_lock;
	std::condition_variable m_wake;
	std::deque<std::function<void()>> m_jobs;
	bool m_ends = false;
	std::thread m_thread; // the last member: it uses the others
};

TextureCache& textures() {
	static TextureCache* one = new TextureCache; // a load may be under way while the process ends
	return *one;
}

// Without a context the pixels wait in the file: the first one reads them.
static bool isDrawing() { return renderer().context() != 0; }

Texture* TextureCache::find(const std::string& path) const {
	auto found = m_textures.find(path);
	return found == m_textures.end() ? nullptr : found->second.get();
}

Texture* TextureCache::keep(const std::string& path, Bitmap picture) {
	Texture* texture = Texture::create(std::move(picture), path);
	if (texture) m_textures[path] = texture;
	return texture;
}

Texture* TextureCache::loadFile(const std::string& name) {
	std::string path = files::fullPath(name);
	Texture* texture = find(path);
	return texture ? texture : keep(path, readPicture(path, isDrawing()));
}

static Texture* providedTexture(const std::string& name) {
	SpriteFrame* frame = providedPicture(name);
	return frame ? frame->texture() : nullptr;
}

Texture* TextureCache::load(const std::string& name) {
	Texture* texture = loadFile(name);
	return texture ? texture : providedTexture(name);
}

void TextureCache::loadLater(const std::string& name, const Callback<Texture*>& loaded) {
	std::string path = files::fullPath(name);
	if (RefPtr<Texture> texture = find(path)) {
		director().post([texture, loaded] { loaded(texture); });
		return;
	}
	int number = ++m_lastNumber;
	m_waiting[number] = loaded;
	static Worker worker;
	worker.run([this, name, path, number, withPixels = isDrawing()] {
		auto picture = std::make_shared<Bitmap>(readPicture(path, withPixels));
		director().post([this, name, path, number, picture] {
			Texture* texture = find(path); // somebody may have loaded it meanwhile
			if (!texture) texture = keep(path, std::move(*picture));
			if (!texture) texture = providedTexture(name);
			Callback<Texture*> callback = m_waiting[number];
			m_waiting.erase(number);
			callback(texture);
		});
	});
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
