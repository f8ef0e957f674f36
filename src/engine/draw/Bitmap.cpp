#include "engine/draw/Bitmap.h"
#include "engine/Log.h"
#include <memory>
#include <png.h>
#include <turbojpeg.h>

namespace engine {

// Checked before a byte is allocated: a small file can claim to be huge.
static bool allocate(Bitmap& bitmap, int64_t width, int64_t height, bool withPixels) {
	if (width < 1 || height < 1 || width > kMaxPictureSide || height > kMaxPictureSide) return false;
	if (withPixels) bitmap.pixels.resize(size_t(width * height * 4));
	bitmap.width = int(width);
	bitmap.height = int(height);
	return true;
}

static bool decodePng(const std::string& bytes, Bitmap& bitmap, bool withPixels) {
	png_image image{};
	image.version = PNG_IMAGE_VERSION;
	if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return false;
	image.format = PNG_FORMAT_RGBA;
	bool read = allocate(bitmap, image.width, image.height, withPixels) && (!withPixels || png_image_finish_read(&image, nullptr, bitmap.pixels.data(), 0, nullptr));
	png_image_free(&image);
	return read;
}

static bool decodeJpeg(const std::string& bytes, Bitmap& bitmap, bool withPixels) {
	std::unique_ptr<void, int (*)(void*)> decoder(tjInitDecompress(), tjDestroy);
	auto data = reinterpret_cast<const unsigned char*>(bytes.data());
	int width = 0, height = 0, subsampling = 0, colors = 0;
	if (tjDecompressHeader3(decoder.get(), data, bytes.size(), &width, &height, &subsampling, &colors) != 0) return false;
	if (!allocate(bitmap, width, height, withPixels)) return false;
	// A cut-off file is only a warning to the decoder, and endless scans are none at all.
	return !withPixels ||
		tjDecompress2(decoder.get(), data, bytes.size(), reinterpret_cast<unsigned char*>(bitmap.pixels.data()), width, 0, height, TJPF_RGBA, TJFLAG_STOPONWARNING | TJFLAG_LIMITSCANS) == 0;
}

Bitmap decodePicture(const std::string& bytes, bool withPixels) {
	Bitmap bitmap;
	bool decoded = false;
	if (bytes.compare(0, 4, "\x89PNG") == 0)
		decoded = decodePng(bytes, bitmap, withPixels);
	else if (bytes.compare(0, 2, "\xff\xd8") == 0)
		decoded = decodeJpeg(bytes, bitmap, withPixels);
	return decoded ? std::move(bitmap) : Bitmap{};
}

bool savePng(const std::string& path, const Bitmap& bitmap) {
	png_image image{};
	image.version = PNG_IMAGE_VERSION;
	image.width = png_uint_32(bitmap.width);
	image.height = png_uint_32(bitmap.height);
	image.format = PNG_FORMAT_RGBA;
	if (bitmap && png_image_write_to_file(&image, path.c_str(), 0, bitmap.pixels.data(), 0, nullptr)) return true;
	LogError("can't write the picture %s: %s", path.c_str(), image.message);
	return false;
}

}
