/*
 * Decodes PNG and JPEG bytes to RGBA, with a border if wanted, and writes PNG files. decodePicture
 * chooses the decoder by the first bytes; the decoder reads the size from the header, has allocate
 * accept it, and writes straight into the inner area that Rows points at. Only then is the border
 * filled, because it copies finished pixels.
 */
#include "engine/draw/Bitmap.h"
#include "engine/Log.h"
#include <cstdint>
#include <cstring>
#include <memory>
#include <png.h>
#include <turbojpeg.h>

namespace engine {

namespace {

// The rows of a picture inside its border.
struct Rows {
	// The stride must stay declared before first, which is computed from it. For a width of 10 and
	// a border of 1 the stride is 48 and first is byte 52: one row down, one pixel in. The pointer
	// goes stale when the string is resized.
	Rows(std::string& pixels, int width, int height, int border) : stride(size_t(width + 2 * border) * 4), first(&pixels[size_t(border) * (stride + 4)]), width(width), height(height), border(border) {}
	void repeatEdge() const {
		if (!border) return;
		const size_t row = size_t(width) * 4;
		// The sides come before the top and bottom rows, which are copied with their ends and so
		// fill the corners too.
		for (int i = 0; i < height; ++i) {
			char* at = first + size_t(i) * stride;
			std::memcpy(at - 4, at, 4);
			std::memcpy(at + row, at + row - 4, 4);
		}
		char *top = first - 4, *bottom = top + size_t(height - 1) * stride;
		std::memcpy(top - stride, top, stride);
		std::memcpy(bottom + stride, bottom, stride);
	}
	size_t stride;
	char* first;
	int width, height, border;
};

}

// Multiplied in 64 bits, since addBorder's sizes haven't been through the limit in allocate.
static size_t byteCount(int64_t width, int64_t height, int border) { return size_t((width + 2 * border) * (height + 2 * border) * 4); }

std::string addBorder(const char* rgba, int width, int height, int border) {
	std::string pixels(byteCount(width, height, border), '\0');
	const Rows rows(pixels, width, height, border);
	for (int i = 0; i < height; ++i) std::memcpy(rows.first + size_t(i) * rows.stride, rgba + size_t(i) * size_t(width) * 4, size_t(width) * 4);
	rows.repeatEdge();
	return pixels;
}

// Checked before a byte is allocated: a small file can claim to be huge.
static bool allocate(Bitmap& bitmap, int64_t width, int64_t height, bool withPixels, int border) {
	if (width < 1 || height < 1 || width > kMaxPictureSide || height > kMaxPictureSide) return false;
	if (withPixels) bitmap.pixels.resize(byteCount(width, height, border));
	bitmap.width = int(width);
	bitmap.height = int(height);
	return true;
}

static bool decodePng(const std::string& bytes, Bitmap& bitmap, bool withPixels, int border) {
	png_image image{};
	image.version = PNG_IMAGE_VERSION;
	if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return false;
	image.format = PNG_FORMAT_RGBA;
	bool read = allocate(bitmap, image.width, image.height, withPixels, border);
	if (read && withPixels) {
		// Made after allocate, whose resize may move the pixels.
		const Rows rows(bitmap.pixels, bitmap.width, bitmap.height, border);
		read = png_image_finish_read(&image, nullptr, rows.first, png_int_32(rows.stride), nullptr);
	}
	// Needed when reading stopped after the header; a finished read has already freed its state.
	png_image_free(&image);
	return read;
}

static bool decodeJpeg(const std::string& bytes, Bitmap& bitmap, bool withPixels, int border) {
	std::unique_ptr<void, int (*)(void*)> decoder(tjInitDecompress(), tjDestroy);
	auto data = reinterpret_cast<const unsigned char*>(bytes.data());
	int width = 0, height = 0, subsampling = 0, colors = 0;
	if (tjDecompressHeader3(decoder.get(), data, bytes.size(), &width, &height, &subsampling, &colors) != 0) return false;
	if (!allocate(bitmap, width, height, withPixels, border)) return false;
	if (!withPixels) return true;
	const Rows rows(bitmap.pixels, width, height, border);
	// A cut-off file is only a warning to the decoder, and endless scans are none at all.
	return tjDecompress2(decoder.get(), data, bytes.size(), reinterpret_cast<unsigned char*>(rows.first), width, int(rows.stride), height, TJPF_RGBA, TJFLAG_STOPONWARNING | TJFLAG_LIMITSCANS) == 0;
}

Bitmap decodePicture(const std::string& bytes, bool withPixels, int border) {
	Bitmap bitmap;
	bool decoded = false;
	// Input shorter than a signature just compares as unequal, so empty input ends as an empty
	// bitmap.
	if (bytes.compare(0, 4, "\x89PNG") == 0)
		decoded = decodePng(bytes, bitmap, withPixels, border);
	else if (bytes.compare(0, 2, "\xff\xd8") == 0)
		decoded = decodeJpeg(bytes, bitmap, withPixels, border);
	// A decoder that fails late leaves a size and some rows behind, so a fresh bitmap is returned
	// instead.
	if (!decoded) return {};
	if (withPixels) Rows(bitmap.pixels, bitmap.width, bitmap.height, border).repeatEdge();
	return bitmap;
}

bool savePng(const std::string& path, const Bitmap& bitmap) {
	png_image image{};
	image.version = PNG_IMAGE_VERSION;
	image.width = png_uint_32(bitmap.width);
	image.height = png_uint_32(bitmap.height);
	image.format = PNG_FORMAT_RGBA;
	// The stride of 0 means rows without gaps, so the bitmap must have been made without a border.
	// An empty one counts as a failure.
	if (bitmap && png_image_write_to_file(&image, path.c_str(), 0, bitmap.pixels.data(), 0, nullptr)) return true;
	LogError("can't write the picture %s: %s", path.c_str(), image.message);
	return false;
}

}
