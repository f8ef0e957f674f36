/*
 * Keeps the chapters and their stages in the activity store and redraws the window from there. A
 * chapter list replaces the whole store; a stage result changes single stages in it, and is
 * applied only while the window is open. The ranking isn't stored: the window reads it from the
 * stream itself.
 */
#include "net/battle/XiuXian.h"
#include "data/stores/CActivity.h"
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryXiuXianInfo(int op) { Request(Msg::kXiuXian).Byte(op).Send(); }
void QueryXiuXianFight(int op, int stage) { Request(Msg::kXiuXian).Byte(op).Word(stage).Send(); }

// ---- Replies

static std::vector<XiuXianInfo>& Chapters() { return ActivityStore().m_XiuXianList; }

static xiuXianChapInfo ReadStage(qov_Stream& body) {
	xiuXianChapInfo stage;
	stage.m_stageId = body.ReadWord();
	stage.m_name = body.ReadString();
	stage.m_result = body.ReadByte();
	stage.m_mark = body.ReadByte();
	stage.m_locked = body.ReadByte();
	// Decides what follows: one word for a monster, two bytes for a player, nothing for another
	// kind.
	stage.m_headKind = body.ReadByte();
	if (stage.m_headKind == XiuXianHead::kMonster) stage.m_monsterHeadId = body.ReadWord();
	if (stage.m_headKind == XiuXianHead::kPlayer) {
		stage.m_headProf = body.ReadByte();
		stage.m_headSex = body.ReadByte();
	}
	return stage;
}

static void ReadChapters(qov_Stream& body, XiuXianLayer* window) {
	// A refusal leaves the chapters of the last list in place.
	if (!ReadDone(body)) return;
	int openStages = 0;
	Chapters().clear();
	ReadList(body, body.ReadWord(), [&](int) {
		XiuXianInfo& chapter = Chapters().emplace_back();
		chapter.m_chapterId = body.ReadWord();
		chapter.m_name = body.ReadString();
		chapter.m_stageCount = body.ReadWord();
		// Counts the stages that aren't locked, across all chapters, while it stores them.
		ReadList(body, chapter.m_stageCount, [&](int) { openStages += chapter.m_stages.emplace_back(ReadStage(body)).m_locked == 0; });
	});
	if (!window) return;
	window->loadScrollView();
	// The place of the last open stage, from 0, taking the open ones to come first: 10 open in one
	// chapter and 3 in the next give 12. With none open it is -1.
	window->loadScrollViewWithIdx(openStages - 1);
}

// Null unless it stands where its id says.
static xiuXianChapInfo* StageInPlace(int id) {
	// Ids begin at 1. If a chapter had 10 stages, id 23 would be chapter 2, place 2, both counted
	// from 0.
	const size_t chapter = size_t((id - 1) / XiuXianLayer::kStagesPerChapter), place = size_t((id - 1) % XiuXianLayer::kStagesPerChapter);
	if (id < 1 || chapter >= Chapters().size() || place >= Chapters()[chapter].m_stages.size()) return nullptr;
	xiuXianChapInfo& stage = Chapters()[chapter].m_stages[place];
	return stage.m_stageId == id ? &stage : nullptr;
}

static void ReadStageResult(qov_Stream& body, XiuXianLayer& window) {
	const int id = body.ReadWord();
	const int result = body.ReadByte();
	const int mark = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		xiuXianChapInfo* stage = StageInPlace(body.ReadWord());
		// Read even when the stage wasn't found, so that the next entry starts at the right byte.
		const int locked = body.ReadByte();
		if (stage) stage->m_locked = locked;
	});
	// The fought stage is searched for by its id, so unlike those above it needn't stand in its
	// place.
	for (XiuXianInfo& chapter : Chapters())
		for (xiuXianChapInfo& stage : chapter.m_stages) {
			if (stage.m_stageId != id) continue;
			stage.m_result = result;
			stage.m_mark = mark;
		}
	window.loadScrollView();
}

void DealmsgXiuXianInfo(qov_Stream& body) {
	XiuXianLayer* window = FindWindow<XiuXianLayer>();
	switch (body.ReadByte()) {
	case XiuXianOp::kChapters: return ReadChapters(body, window);
	case XiuXianOp::kFight:
		body.ReadWord(); // the stage
		if (ReadResult(body) && window) window->loadScrollView();
		return;
	case XiuXianOp::kRanking:
		if (window) window->loadRankList(body);
		return;
	case XiuXianOp::kStageResult:
		if (window) ReadStageResult(body, *window);
		return;
	case XiuXianOp::kOpen: OpenWindow<XiuXianLayer>();
	}
}

static const Replies kXiuXian{{Msg::kXiuXian, DealmsgXiuXianInfo}};

}
