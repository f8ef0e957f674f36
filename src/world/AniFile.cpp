/*
 * Turns the bytes of an animation file into modules, frames and actions, and cuts a picture into
 * one sprite frame for each module. Load looks the pair of names up in a shared table first and
 * reads only when nobody holds that pair. The table keeps plain pointers and no share of the
 * ownership: the last RefPtr to go destroys the Animation, whose destructor takes it out of the
 * table.
 */
#include "world/AniFile.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "shell/link/qov_Stream.h"
#include <unordered_map>

using namespace engine;

AniFile AniFile::Read(const std::string& bytes) {
	qov_Stream stream;
	stream.CreateReadStreamFromBuf(bytes.data(), uint32_t(bytes.size()), false);
	AniFile file;
	file.modules.resize(stream.ReadByte());
	for (Rect& module : file.modules) {
		module.x = stream.ReadShort();
		module.y = stream.ReadShort();
		module.width = stream.ReadShort();
		module.height = stream.ReadShort();
	}
	file.frames.resize(stream.ReadByte());
	for (Frame& frame : file.frames) {
		const int count = stream.ReadByte();
		for (int i = 0; i < count; ++i) {
			Piece piece;
			piece.dx = stream.ReadShort();
			piece.dy = stream.ReadShort();
			piece.module = stream.ReadByte();
			piece.flags = stream.ReadByte();
			// Pieces beyond the second are read all the same, or the next frame would begin at the
			// wrong byte.
			if (i < Frame::kMostPieces) frame.pieces[frame.count++] = piece;
		}
	}
	file.actions.resize(stream.ReadByte());
	for (Action& action : file.actions) {
		action.resize(stream.ReadByte());
		for (uint8_t& frame : action) {
			frame = stream.ReadByte();
			stream.ReadByte();
		}
	}
	return file;
}

// ---- Sharing

static std::unordered_map<std::string, Animation*>& Loaded() {
	static auto* all = new std::unordered_map<std::string, Animation*>; // nodes may go after everything else
	return *all;
}

RefPtr<Animation> Animation::Load(const std::string& picture, const std::string& file) {
	std::string key = picture + '\n' + file;
	if (auto found = Loaded().find(key); found != Loaded().end()) return found->second;

	std::string bytes;
	const SpriteFrame* whole = findPictureSoon(picture);
	const std::string& missing = whole ? file : picture;
	if (!whole || !files::readText(file, bytes)) {
		LogInfo("file name =%s", files::fullPath(missing).c_str());
		return nullptr;
	}
	auto loaded = RefPtr<Animation>::adopt(new Animation);
	loaded->file = AniFile::Read(bytes);
	// Modules count from the picture's corner, which may lie inside a larger texture: with the
	// picture at (200, 100), a module at (10, 4) is cut at (210, 104).
	for (const Rect& module : loaded->file.modules) loaded->modules.emplace_back(SpriteFrame::create(whole->texture(), {whole->rect().origin() + module.origin(), module.size()}));
	loaded->m_texture = whole->texture();
	loaded->m_key = std::move(key);
	Loaded()[loaded->m_key] = loaded;
	return loaded;
}

Animation::~Animation() { Loaded().erase(m_key); }
