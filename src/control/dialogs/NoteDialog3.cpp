/*
 * Shows a tip as a plain text or as scrolling lines, and can add an animated mount. The state that
 * joins its methods is m_mode: setText, setMessage and setMode each write it, and OnOK reads it to
 * decide whether the server gets an answer. The last of these calls before the press therefore
 * counts.
 */
#include "control/dialogs/NoteDialog3.h"
#include "control/Page.h"
#include "control/kit/ScrollText.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/RichText.h"
#include "data/records/Figure.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "engine/Menu.h"
#include "net/main/NpcTalk.h"
#include "world/UrvaAnim.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kOK = 101
};
constexpr int kLinesTag = 222, kMountTag = 112;
constexpr int kNpcRead = 0; // the option that answers an NPC's lines
constexpr int kRides = 4; // action of the mounts
constexpr int kMountEffect = 2;

}

NoteDialog3* NoteDialog3::create() { return Create<NoteDialog3>(); }

bool NoteDialog3::init() {
	static const Button<NoteDialog3> kButtons[] = {
		{kClose, &NoteDialog3::CloseWindow},
		{kOK, &NoteDialog3::OnOK},
	};
	SetButtons("touchGaimingMenu", kButtons);
	return InitWindow("ccb/tishiScreen4.ccbi", {-140});
}

void NoteDialog3::setText(const std::string& text, Align align) {
	m_mode = kText;
	m_Label1->setText(text);
	m_Label1->setFontSize(Style::kSmallSize);
	m_Label1->setAlign(align);
}

void NoteDialog3::SetTextPositionY(float up) { m_Label1->setPosition(m_Label1->position() + Point{0, up}); }

void NoteDialog3::setMessage(const std::vector<std::string>& lines) {
	// With no lines the box keeps its former text and mode, so OK sends nothing on their account.
	if (lines.empty()) return;
	m_mode = kLines;
	m_Label1->setText("");
	FollowPriority(AddScrollText(this, lines, {380, 160}, {calPosToUIByOffset({285, 412}), Anchor::kTopLeft, 2, kLinesTag}, {360}));
}

// This does more than swap the two captions of OK. Mode 1 also makes OK answer the NPC, whereas
// another value such as 2 shows the second caption but sends nothing. setText and setMessage leave
// the captions as they are.
void NoteDialog3::setMode(int mode) {
	m_mode = mode;
	m_fontLabel1->setVisible(mode == kText);
	m_fontLabel2->setVisible(mode != kText);
}

void NoteDialog3::AddMovePicture(int mountId) {
	const DataConsts& tables = *DataConsts::GetInstance();
	const HeroData& hero = MyHero();
	const HeroEffectData mount = tables.GetEffectDataByInf(kMountEffect, mountId, hero.professional, hero.sex, mountId, false, hero.level);
	const std::string affix = tables.GetRidePbAffix(mountId);
	// A part needs both a picture and an animation, so the shorter list sets the number of parts.
	for (size_t i = 0; i < mount.pngFileNameVec.size() && i < mount.aniFileNameVec.size(); ++i) {
		UrvaAnim* part = UrvaAnim::create();
		part->initAnimWithName(mount.pngFileNameVec[i] + affix + ".qelp", mount.aniFileNameVec[i] + affix + ".ani");
		part->PlayActionRepeat(kRides, 0.1f, true);
		adaptPosToUIByOffset(part, {390, 190});
		// The first part gets z 2 and tag 112, the second z 4 and tag 113. Each part has its own
		// tag, so that it replaces its forerunner and not its neighbour.
		ReplaceChild(this, part, 2 * (int(i) + 1), kMountTag + int(i));
	}
}

void NoteDialog3::OnOK() {
	if (m_mode == kLines) MsgDealMgr::QueryNpcChatOption(kNpcRead);
	m_ok(Item(kOK));
	removeFromParent();
}
