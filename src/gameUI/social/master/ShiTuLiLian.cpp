/*
 * Writes a reply's list of trials into four fixed lines, coloured by whether each is done, and
 * marks the button of the apprentice's present stage. The apprentice must be in the store, or the
 * reply is left unread.
 */
#include "gameUI/social/master/ShiTuLiLian.h"
#include "control/Style.h"
#include "data/records/Friends.h"
#include "engine/Label.h"
#include "gameUI/social/master/ShituTaskCell.h"
#include "gameUI/social/master/Stages.h"
#include "net/Replies.h"
#include "shell/link/qov_Stream.h"

enum {
	kOK = 98,
	kClose = 99,
	kFirstStage = 100
};
constexpr engine::Color kUndoneColor = Style::kDarkGrey;

ShiTuLiLian* ShiTuLiLian::create() { return engine::Create<ShiTuLiLian>(); }

bool ShiTuLiLian::init() {
	static const Button<ShiTuLiLian> kButtons[] = {{kOK, kClose, &ShiTuLiLian::CloseWindow}};
	SetButtons("touchshituMenu", kButtons);
	return InitWindow("ccb/shitu_txll.ccbi", {-140, false});
}

void ShiTuLiLian::onReloadData(qov_Stream& body, int playerId) {
	const FriendsData* pupil = FindApprentice(playerId);
	if (!pupil) return;
	ReadList(body, body.ReadByte(), [&](int stage) {
		const std::string text = body.ReadString();
		const bool isDone = body.ReadByte() != 0;
		// Tested after both reads, so that a fifth entry is still taken from the stream but never
		// reaches m_lines.
		if (stage >= kApprenticeStages) return;
		m_lines[stage]->setText(text);
		m_lines[stage]->setColor(isDone ? Style::kText : kUndoneColor);
		if (stage == pupil->optVal) SetButtonPicture(Item(kFirstStage + stage), StagePicture(Side::Apprentice, stage));
	});
}
