/*
 * Steps the parts of a model through one action on a shared timer. Each part stores the frame to
 * show next: StartParts stores the first, and OnAnimateUpdate shows the stored one, runs callbacks
 * and then stores the one after it. Parts must be added before an action is played, since the
 * count of actions comes from them. A reset only marks the sprites stale; the next step replaces
 * them. While the new body's pixels are still coming, the old sprites live on under a tag of their
 * own until visit drops them.
 */
#include "world/UrvaAnim.h"
#include "control/Style.h"
#include "engine/Action.h"
#include "engine/Log.h"
#include "engine/Sprite.h"
#include "world/AniFile.h"
#include <algorithm>
#include <cmath>
#include <utility>

using namespace engine;

constexpr Color kGhostColor{155, 155, 155};
constexpr float kUsualGhostTime = 100;
constexpr int kUsualHeight = 100;
// Outside 111 to 115, so neither a step nor RemoveSprites takes such a sprite for one of a part.
constexpr int kLastTag = -UrvaAnim::kPartTag; // of what stays

UrvaAnim* UrvaAnim::create() { return Create<UrvaAnim>(); }

UrvaAnim* UrvaAnim::Loop(const std::string& base, float interval) {
	UrvaAnim* anim = create();
	anim->initAnimWithName(base, ".qelp", ".ani");
	anim->PlayActionRepeat(0, interval, false);
	return anim;
}

// ---- Parts

int UrvaAnim::addAnimWithName(const std::string& picture, const std::string& animation, int z, Color tint) {
	if (m_count == kMostParts) {
		LogError("addAnimWithName:over size");
		return -1;
	}
	const RefPtr<Animation> loaded = Animation::Load(picture, animation);
	if (!loaded) return -1;
	const Part& first = m_parts[0];
	Part part{animation, loaded, tint, z};
	part.action = first.action;
	// Range checks go by this count alone; a part with fewer actions is caught by ActionOf and
	// stands still.
	m_actionCount = int(loaded->file.actions.size());

	// In the middle of what the others play; the last frame of an ended action stays, though its steps begin again.
	int shown = 0;
	if (const AniFile::Action* playing = m_count > 0 ? ActionOf(first) : nullptr) {
		part.step = first.step;
		const auto at = std::find(playing->begin(), playing->end(), first.frame);
		if (at == playing->end())
			LogError("addAnimWithName:error");
		else
			shown = int(at - playing->begin());
		// A frame can occur twice, and find stops at the first: in {3, 4, 3} at step 2 it gives 0,
		// and this line makes it 2. After {3, 4, 5} has ended, step is 0 and frame is 5, so the 2
		// that was found stays. During a frame callback step may already equal the size, hence the
		// range check.
		if (size_t(first.step) < playing->size() && (*playing)[size_t(first.step)] == first.frame) shown = first.step;
	}
	if (const AniFile::Action* own = ActionOf(part)) {
		part.step %= int(own->size());
		part.frame = (*own)[size_t(shown) % own->size()];
	}
	m_parts[m_count] = std::move(part);
	return m_count++;
}

void UrvaAnim::initAnimWithName(const std::string& picture, const std::string& animation) {
	resetAniData();
	addAnimWithName(picture, animation, 1, Style::kWhite);
}

int UrvaAnim::AddForScripts(const std::string& picture, const std::string& animation) { return addAnimWithName(picture, animation, 1, Style::kWhite); }

void UrvaAnim::initAnimWithName(const std::string& base, const std::string& pictureSuffix, const std::string& animationSuffix) {
	initAnimWithName(base + pictureSuffix, base + animationSuffix);
}

void UrvaAnim::resetAniData() {
	unscheduleAll();
	for (Part& part : m_parts) part = {};
	m_count = m_actionCount = 0;
	m_height = kUsualHeight;
	m_ghostTime = kUsualGhostTime;
	m_isPlaying = m_repeats = m_flipX = m_flipY = m_ghost = false;
	m_isStale = true;
	++m_changes;
}

void UrvaAnim::removeAnim(int index) {
	if (index < 0 || index >= m_count) return;
	std::move(m_parts + index + 1, m_parts + m_count, m_parts + index);
	m_parts[--m_count] = {};
	// Tags follow the index: with part 1 of 4 gone, parts 2 and 3 become 1 and 2, so the sprites
	// from tag 112 on no longer match their parts.
	RemoveSprites(index); // the next step shows those that have moved up
	++m_changes;
}

void UrvaAnim::removeAnim(const std::string& animation) { removeAnim(IndexOf(animation)); }

int UrvaAnim::IndexOf(const std::string& animation) const {
	for (int i = 0; i < m_count; ++i)
		if (m_parts[i].name == animation) return i;
	return -1;
}

const std::vector<uint8_t>* UrvaAnim::ActionOf(const Part& part) const {
	const auto& actions = part.animation->file.actions;
	return size_t(part.action) < actions.size() && !actions[size_t(part.action)].empty() ? &actions[size_t(part.action)] : nullptr;
}

// ---- Playing

// The shortest part ends it for all.
int UrvaAnim::StepCount(int action) const {
	if (action < 0 || action >= m_actionCount) return 0;
	int shortest = 0;
	for (int i = 0; i < m_count; ++i) {
		const auto& actions = m_parts[i].animation->file.actions;
		const int steps = size_t(action) < actions.size() ? int(actions[size_t(action)].size()) : 0;
		// Parts without steps stand still and don't count: 6, 4 and 0 steps give 4.
		if (steps > 0 && (shortest == 0 || steps < shortest)) shortest = steps;
	}
	return shortest;
}

void UrvaAnim::StartParts(int action) {
	for (int i = 0; i < m_count; ++i) {
		Part& part = m_parts[i];
		part.action = action;
		part.step = 0;
		if (const AniFile::Action* steps = ActionOf(part)) part.frame = steps->front();
	}
	++m_changes;
}

void UrvaAnim::PlayAction(int action, float interval, bool ghost, float ghostTime) {
	// Ghost settings change even when the action is turned down; what was playing then goes on.
	m_ghost = ghost;
	m_ghostTime = ghostTime;
	if (action < 0 || action >= m_actionCount) return;
	StartParts(action);
	m_repeats = false;
	m_isPlaying = true;
	m_interval = interval;
	resume();
}

void UrvaAnim::PlayActionRepeat(int action, float interval, bool runNow) {
	m_ghost = false;
	m_ghostTime = kUsualGhostTime;
	if (action < 0 || action >= m_actionCount) return;
	m_repeats = true;
	m_isPlaying = true;
	m_interval = interval;
	// Scheduled before the first step, so that a callback in that step can still stop the timer.
	resume();
	SetCurrentAction(action);
	// SetCurrentAction has shown the first frame already; this shows the second, so {3, 4, 5}
	// stands at 4 before the first interval has passed.
	if (runNow) OnAnimateUpdate();
}

void UrvaAnim::SetCurrentAction(int action) {
	if (action < 0 || action >= m_actionCount) return;
	StartParts(action);
	OnAnimateUpdate();
}

void UrvaAnim::resume() {
	m_interval = std::max(m_interval, 0.f);
	schedule(&UrvaAnim::OnAnimateUpdate, m_interval);
}

void UrvaAnim::stop() { unscheduleAll(); }

// A callback may do anything: play something else, change the parts, remove this node.
void UrvaAnim::OnAnimateUpdate() {
	if (!m_isPlaying) return;
	if (m_isStale) RemoveSprites();
	// StartParts, resetAniData and removeAnim raise the count. After that, part and action may
	// refer to something else or to nothing, so the loop must not touch them again.
	const int changes = m_changes;
	for (int i = 0; i < m_count; ++i) {
		Part& part = m_parts[i];
		ShowFrame(i, part.frame);
		const AniFile::Action* action = ActionOf(part);
		if (!action) continue; // it stands still
		// Emptied before the call, so that the callback can set a new one. The first part to reach
		// the step uses it up; step 0 means that the first frame is on show.
		if (part.step++ == frameCallbackStep && frameCallback) std::exchange(frameCallback, {})(this);
		if (m_scriptFrame) m_scriptFrame();
		if (changes != m_changes) return;

		if (size_t(part.step) < action->size()) {
			part.frame = (*action)[size_t(part.step)];
			continue;
		}
		// Each part wraps by its own length: repeated parts of 4 and 6 steps begin together again
		// after 12.
		part.step = 0;
		if (m_repeats) {
			part.frame = action->front();
			continue;
		}
		// Over. The last frame stays.
		unschedule(&UrvaAnim::OnAnimateUpdate);
		// Cleared before the callbacks, or a ghost that one of them turns on would be lost.
		if (endCallback || m_scriptEnd) m_ghost = false;
		endCallback(this);
		m_scriptEnd();
		if (changes != m_changes) return;
	}
}

void UrvaAnim::playFirstFrameIndex(int action) {
	if (action < 0 || action >= m_actionCount) return;
	m_repeats = false;
	m_isPlaying = true;
	StartParts(action);
	// With kAllPieces each piece gets a new sprite, so old ones would pile up.
	RemoveSprites();
	for (int i = 0; i < m_count; ++i) ShowFrame(i, m_parts[i].frame, kAllPieces);
	m_isStale = true; // steps use one sprite a part
}

void UrvaAnim::stopCurrentAni() {
	unscheduleAll();
	if (m_isStale) RemoveSprites();
	for (int i = 0; i < m_count; ++i) ShowFrame(i, 0, kStopped);
	for (int i = 0; i < m_count; ++i) {
		Part& part = m_parts[i];
		const auto& actions = part.animation->file.actions;
		if (actions.empty() || actions[0].empty()) continue;
		const int steps = int(actions[0].size());
		if (++part.step >= steps) part.step = m_repeats ? 0 : steps - 1;
		part.frame = actions[0][size_t(part.step)];
	}
}

// ---- Showing

// The middle of a piece. The shifts by flags aren't mirrored.
static Point PlaceOf(const AniFile::Piece& piece, Size size, bool flipX, bool flipY, bool isWhole) {
	const auto half = [=](float length) { return isWhole ? std::trunc(length / 2) : length / 2; };
	// Pieces count downwards and nodes upwards: a piece of 20 x 40 at (-10, -40) has its middle at
	// (0, 20).
	const Point middle{piece.dx + half(size.width), -piece.dy - half(size.height)};
	return {(flipX ? -middle.x : middle.x) - (piece.flags & AniFile::Piece::kLeft ? size.width : 0), (flipY ? -middle.y : middle.y) - (piece.flags & AniFile::Piece::kDown ? size.height : 0)};
}

// A part has one sprite, which shows the last piece of its frame; only what stands still shows all pieces.
void UrvaAnim::ShowFrame(int index, int number, Showing how) {
	const bool allPieces = how == kAllPieces, flipX = m_flipX && how != kStopped, flipY = m_flipY && how != kStopped;
	const Part& part = m_parts[index];
	const AniFile& file = part.animation->file;
	if (size_t(number) >= file.frames.size()) return;
	const AniFile::Frame& frame = file.frames[size_t(number)];
	for (int i = 0; i < frame.count; ++i) {
		const AniFile::Piece& piece = frame.pieces[i];
		if (piece.module >= part.animation->modules.size()) continue;
		SpriteFrame* picture = part.animation->modules[piece.module];
		Sprite* sprite = allPieces ? nullptr : childByTag<Sprite>(kPartTag + index);
		if (!sprite) {
			sprite = Sprite::create(picture);
			sprite->setOpacity(opacity());
			sprite->setColor(part.tint);
			addChild(sprite, allPieces ? 0 : part.z, kPartTag + index);
		}
		sprite->setPicture(picture);
		sprite->setZ(allPieces ? 0 : part.z);
		sprite->setVisible(true);
		sprite->setFlip(flipX, flipY);
		sprite->setPosition(PlaceOf(piece, sprite->size(), flipX, flipY, how == kStopped));
		m_height = std::max(m_height, int(sprite->size().height));
	}
}

void UrvaAnim::RemoveSprites(int firstPart) {
	if (firstPart == 0) m_isStale = false;
	// Worked out once, so that the sprites of all parts are kept and not just the first. When some
	// are kept already, newer ones go: theirs may have no pixels yet.
	const bool stay = IsComing() && !m_hasLast;
	for (int tag = kPartTag + firstPart; tag < kPartTag + kMostParts; ++tag)
		while (Node* sprite = childByTag(tag)) {
			if (!stay) {
				removeChildByTag(tag);
				continue;
			}
			sprite->setTag(kLastTag);
			m_hasLast = true;
		}
}

// Only the first part counts; the pictures of the others may still be on their way.
bool UrvaAnim::IsComing() const { return m_count > 0 && m_parts[0].animation->IsComing(); }

void UrvaAnim::TakeOver(UrvaAnim& shown) {
	// The parts must have been added before, since nothing is coming without them.
	if (!IsComing() || m_hasLast) return;
	for (int tag = kPartTag; tag < kPartTag + kMostParts; ++tag)
		if (const RefPtr<Node> sprite = shown.childByTag(tag)) {
			// The RefPtr keeps the sprite alive while it has no parent.
			sprite->removeFromParent();
			addChild(sprite, sprite->z(), kLastTag);
			m_hasLast = true;
		}
}

void UrvaAnim::visit(Renderer& renderer, const Transform& parent) {
	// Checked right before drawing, so the old sprites go in the same pass that first finds the
	// new pixels there.
	if (m_hasLast && !IsComing()) {
		while (childByTag(kLastTag)) removeChildByTag(kLastTag);
		m_hasLast = false;
	}
	Node::visit(renderer, parent);
}

void UrvaAnim::setOpacity(int opacity) {
	m_opacityValue = opacity;
	Node::setOpacity(opacity);
	for (Node* child : children())
		if (dynamic_cast<Sprite*>(child)) child->setOpacity(opacity);
}

void UrvaAnim::setColor(Color color) {
	Node::setColor(color);
	for (Part& part : m_parts) part.tint = color;
}

void UrvaAnim::ChangeZorderByIndex(int index, int z) {
	if (index >= 0 && index < kMostParts) m_parts[index].z = z;
}

void UrvaAnim::ChangeZorderByIndex(const std::string& animation, int z) { ChangeZorderByIndex(IndexOf(animation), z); }

void UrvaAnim::printAnimZorder() const { LogInfo("_ActionZorders:_%d_%d_%d_%d_%d", m_parts[0].z, m_parts[1].z, m_parts[2].z, m_parts[3].z, m_parts[4].z); }

void UrvaAnim::registerScriptFrameCBHandler(int step, const ScriptHandler& handler) {
	frameCallbackStep = step;
	m_scriptFrame = handler;
}

// ---- Ghosts

void UrvaAnim::setGhost(bool on, float time) {
	if (on == m_ghost) return;
	m_ghost = on;
	m_ghostTime = time;
	if (on) schedule(&UrvaAnim::OnGhostUpdate);
	OnGhostUpdate();
}

void UrvaAnim::OnGhostUpdate() {
	// Ghosts go to the parent's parent, so they stay behind when the parent moves on. The node
	// must hang there before setGhost, or the ghosting ends at once.
	Node* stage = parent() ? parent()->parent() : nullptr;
	if (!m_ghost || !stage) {
		m_ghost = false;
		return unschedule(&UrvaAnim::OnGhostUpdate);
	}
	for (int i = 0; i < m_count; ++i) {
		const auto* part = childByTag<Sprite>(kPartTag + i);
		if (!part || !part->hasPicture()) continue;
		Sprite* ghost = Sprite::create(part->texture(), part->textureRect());
		ghost->setColor(kGhostColor);
		ghost->setFlip(m_flipX, m_flipY);
		ghost->setScale(scaleX(), scaleY());
		// With the parent at (300, 200) and the part at (0, 20), the ghost stands at (300, 220).
		ghost->setPosition(parent()->position() + part->position());
		stage->addChild(ghost, z() - 1);
		ghost->runAction(action::sequence({action::fadeOut(m_ghostTime), action::removeSelf()}));
	}
}
