#pragma once
#include "engine/Node.h"
#include "engine/script/Handler.h"
#include <string>

class Animation;
namespace engine {
class Sprite;
}

// Plays animations: up to five parts (body, weapon, wings ...) that go through one action together, a step an interval.
// The node's place is the model's foot. Part i shows itself in the child with the tag 111 + i.
class UrvaAnim : public engine::Node { // tolua_export
public:
	static constexpr int kMostParts = 5, kPartTag = 111;

	static UrvaAnim* create(); // tolua_export
	static UrvaAnim* Loop(const std::string& base, float interval); // plays action 0 of base.qelp and base.ani over and over

	// ---- Parts. They share the numbers of their actions. A new one joins the others in the middle of what they play.
	int addAnimWithName(const std::string& picture, const std::string& animation, int z, engine::Color tint); // its index, or -1 // tolua_export
	void initAnimWithName(const std::string& picture, const std::string& animation); // as the only part
	int AddForScripts(const std::string& picture, const std::string& animation); // theirs only adds // tolua_export as initAnimWithName
	void initAnimWithName(const std::string& base, const std::string& pictureSuffix, const std::string& animationSuffix); // tolua_export
	void resetAniData(); // tolua_export
	void removeAnim(int index); // tolua_export
	void removeAnim(const std::string& animation); // tolua_export
	bool IsInitAnimation() const { return m_count != 0; } // tolua_export

	// ---- Playing
	void PlayAction(int action, float interval, bool ghost = false, float ghostTime = 100); // once; the first step after one interval // tolua_export
	void PlayActionRepeat(int action, float interval, bool runNow); // tolua_export
	void SetCurrentAction(int action); // tolua_export
	void playFirstFrameIndex(int action); // stands still // tolua_export
	void stopCurrentAni(); // shows the first frame of all, not flipped // tolua_export
	void stop(); // tolua_export
	void resume(); // tolua_export
	int StepCount(int action) const; // until it is over; 0 when there is nothing to play

	// Called when an action that plays once is over, and once after the given step. They stay the owner's to set.
	engine::Callback<engine::Node*> endCallback, frameCallback;
	int frameCallbackStep = -1;
	void registerScriptEndCBHandler(const engine::ScriptHandler& handler) { m_scriptEnd = handler; } // tolua_export
	void unregisterScriptEndCBHandler() { m_scriptEnd = {}; } // tolua_export
	void registerScriptFrameCBHandler(int step, const engine::ScriptHandler& handler); // tolua_export
	void unregisterScriptFrameCBHandler() { m_scriptFrame = {}; } // tolua_export

	// ---- Look
	void setFlipX(bool flip) { m_flipX = flip; } // from the next step on // tolua_export
	void setFlipY(bool flip) { m_flipY = flip; } // tolua_export
	void setOpacity(int opacity) override; // tolua_export
	int GetOpacityValue() const { return m_opacityValue; } // as it was set, also beyond 255
	void setColor(engine::Color color) override; // of parts that show themselves from now on // tolua_export
	engine::Color GetColor() const { return color(); } // tolua_export
	void ChangeZorderByIndex(int index, int z); // tolua_export
	void ChangeZorderByIndex(const std::string& animation, int z); // tolua_export
	void printAnimZorder() const; // tolua_export
	// Pictures come from a worker. Until those of a new body are there, the last ones stay; this one gets them from the node that it replaces.
	void TakeOver(UrvaAnim& shown);
	void visit(engine::Renderer& renderer, const engine::Transform& parent) override;
	void setGhost(bool on, float time); // leaves grey shadows behind that fade in that time // tolua_export
	int GetHeight() const { return m_height; } // of the tallest piece seen, at least 100 // tolua_export

private:
	struct Part {
		std::string name;
		engine::RefPtr<Animation> animation;
		engine::Color tint;
		int z = 0;
		int action = 0, step = 0, frame = 0; // the frame is what the next step shows
	};
	const std::vector<uint8_t>* ActionOf(const Part& part) const; // null when there is nothing to play
	void StartParts(int action);
	void OnAnimateUpdate();
	enum Showing {
		kStep,
		kAllPieces,
		kStopped // on whole points, and never mirrored
	};
	void ShowFrame(int index, int frame, Showing how = kStep);
	void RemoveSprites(int firstPart = 0);
	bool IsComing() const;
	void OnGhostUpdate();
	int IndexOf(const std::string& animation) const;

	Part m_parts[kMostParts];
	int m_count = 0;
	int m_actionCount = 0; // of the part loaded last
	float m_interval = 0, m_ghostTime = 100;
	int m_height = 100;
	int m_opacityValue = 255;
	int m_changes = 0; // of action or parts; a step notices by it that a callback started something new
	bool m_isPlaying = false, m_repeats = false, m_flipX = false, m_flipY = false, m_ghost = false;
	bool m_isStale = false; // the sprites show parts that have changed
	bool m_hasLast = false; // sprites that stay until the new ones are there
	engine::ScriptHandler m_scriptEnd, m_scriptFrame;
}; // tolua_export
