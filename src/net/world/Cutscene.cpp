/*
 * Turns a cutscene script into the steps of a CGPlot and starts it. PlayCutscene has DealMsgCGinfo
 * parse the message into WorldStore().plot, then lets CGPlotMgr play it unless a battle is on. The
 * parser is driven by a table: a step's kind picks a row of kFields, and the row's setters take
 * the step's fields one after another. A new kind of step therefore needs a new row at the end,
 * and setters where none fits.
 */
#include "net/world/Cutscene.h"
#include "data/Fields.h"
#include "data/stores/CWorld.h"
#include "net/Replies.h"
#include "shell/GameScene.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/Request.h"
#include "shell/link/qov_Stream.h"
#include "world/cutscene/CGPlotMgr.h"
#include <iterator>

namespace {

using Field = void (*)(CGData& step, const std::string& text);

int Number(const std::string& text) { return StringHelper::StrToInt(text); }

void Actor(CGData& step, const std::string& text) { step.m_actorId = Number(text); }
// Shares m_actorId with Actor, moved up by 1000: "5" gives 1005. The sum is unsigned so that a
// huge number wraps around, where a signed one would overflow.
void EffectId(CGData& step, const std::string& text) { step.m_actorId = int(unsigned(Number(text)) + 1000); }
void Speech(CGData& step, const std::string& text) { step.m_text = text; }
void Name(CGData& step, const std::string& text) { step.m_name = text; }
void X(CGData& step, const std::string& text) { step.m_targetPos.x = float(Number(text)); }
void Y(CGData& step, const std::string& text) { step.m_targetPos.y = float(Number(text)); }
void CameraX(CGData& step, const std::string& text) { step.m_cameraPos.x = float(Number(text)); }
void CameraY(CGData& step, const std::string& text) { step.m_cameraPos.y = float(Number(text)); }
void Width(CGData& step, const std::string& text) { step.m_size.width = float(Number(text)); }
void Height(CGData& step, const std::string& text) { step.m_size.height = float(Number(text)); }
void GoesOnAt(CGData& step, const std::string& text) { step.m_animParam = Number(text); }
void Removes(CGData& step, const std::string& text) { step.m_param = Number(text); }

// By kind, from 1. The last field runs to the step's end.
const Field kFields[][6] = {
	{Actor, Speech},
	{Name, X, Y, GoesOnAt}, // an effect
	{CameraX, CameraY},
	{Actor, X, Y}, // it appears
	{Name, X, Y, EffectId, Removes}, // a loop
	{X, Y}, // the hero walks
	{X, Y, Width, Height}, // the player is to tap there
	{EffectId, X, Y}, // a loop moves
	{}, // the hero flies away
};

// False when it is broken.
bool ParseStep(const std::string& text, std::vector<CGData>& steps) {
	Fields parts(text, ':');
	CGData step;
	if (!parts.Read(step.m_kind)) return false;
	// An unknown kind is no error: the step is skipped and parsing goes on.
	if (step.m_kind < 1 || step.m_kind > int(std::size(kFields))) return true;
	// Unused entries of a row are null and end the loop, so a row may hold five setters at most.
	// The empty row still yields a step, with its kind alone.
	for (const Field* field = kFields[step.m_kind - 1]; *field; ++field) {
		// When the next setter is null this is the last field, and it takes all that is left,
		// colons included: "1:0:Wait: who?" gives actor 0 and the text "Wait: who?".
		std::string value;
		if (!field[1])
			value = parts.Rest();
		else if (!parts.Read(value))
			return false;
		(*field)(step, value);
	}
	steps.push_back(std::move(step));
	return true;
}

}

void ParseCutscene(const std::string& script, CGPlot& plot) {
	plot.m_steps.clear();
	Fields parts(script, '|');
	if (!parts.Read(plot.m_plotId) || !parts.Read(plot.m_stepCount)) return;
	std::string step;
	// m_stepCount stays as the script gives it, while m_steps may end up shorter; go by the size
	// of m_steps when indexing.
	for (int i = 0; i < plot.m_stepCount; ++i)
		if (!parts.Read(step) || !ParseStep(step, plot.m_steps)) return;
}

void MsgDealMgr::QueryCGInfo(int id) { Request(Msg::kCutscene).UInt(id).Send(); }

void MsgDealMgr::DealMsgCGinfo(qov_Stream& body) { ParseCutscene(body.ReadString(), WorldStore().plot); }

static void PlayCutscene(qov_Stream& body) {
	MsgDealMgr::DealMsgCGinfo(body);
	// The plot is in the store by now, so the cutscene isn't lost when it can't start at once.
	if (GameScene::sharedGameScene()->IsInBattle()) return; // its end starts it
	CGPlotMgr::GetInstance()->Init();
	CGPlotMgr::GetInstance()->PlayCGEffect();
}

static const Replies kCutscene{{Msg::kCutscene, PlayCutscene}};
