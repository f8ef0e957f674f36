/*
 * Reads both fields, then shows the text as a tip or a question; while no GameLayer is current,
 * the question is dropped.
 */
#include "net/Refusal.h"
#include "control/Page.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/link/qov_Stream.h"

void ReadRefusal(qov_Stream& body) {
	constexpr int kQuestionZ = 99;
	const bool needsPrivilege = body.ReadByte() != 0;
	const std::string text = body.ReadString();
	if (!needsPrivilege) return Tip(text);
	if (GameLayer* layer = GameLayer::Current()) AskToo(text, kQuestionZ, {layer, &GameLayer::ShowZhizunLayer}, {});
}
