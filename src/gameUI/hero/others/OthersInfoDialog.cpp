/*
 * Fills the possession popup with a player's mount, artifact or medal. The public fillers share
 * one path: build the model, show the fight power, then hand captions and values to the base
 * class, which writes the rows. A mount is put together from animated parts, while an artifact or
 * medal is shown on a figure of its owner. A medal comes either as a record of numbers or as text
 * cells.
 */
#include "gameUI/hero/others/OthersInfoDialog.h"
#include "control/kit/Once.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/records/Figure.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/character/HeroRules.h"
#include "shell/helpers/StringHelper.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"

namespace {
enum {
	kTextMedalAttributes = 25050, // each is the first of its rows
	kTextMount = 26704,
	kTextMountRows = 26705,
	kTextArtifact = 26711,
	kTextArtifactAttributes = 26752,
};
constexpr int kMountEffect = 2, kFirstPartTag = 112;
constexpr size_t kPowerCell = 10;
}

OthersInfoDialog* OthersInfoDialog::create() { return engine::Create<OthersInfoDialog>(); }

void OthersInfoDialog::SetHorseInfo(const HeroData& owner, int mount) {
	const DataConsts& consts = *DataConsts::GetInstance();
	// The level is the owner's even when the mount asked for is not the one he rides.
	const int id = mount == -1 ? owner.GetHorseId() : mount, level = owner.HorseExInfo.qhLevel;

	engine::Node* model = NewModel();
	const HeroEffectData look = consts.GetEffectDataByInf(kMountEffect, id, owner.professional, owner.sex, 0, true, 0);
	const std::string pace = consts.GetRidePbAffix(id);
	// Pictures and animations pair up by index, so the shorter list sets the number of parts. The
	// first three get z 2, 4, 6 and tags 112, 113, 114.
	for (size_t i = 0; i < std::min(look.pngFileNameVec.size(), look.aniFileNameVec.size()); ++i) {
		UrvaAnim* part = UrvaAnim::create();
		part->initAnimWithName(look.pngFileNameVec[i] + pace + ".qelp", look.aniFileNameVec[i] + pace + ".ani");
		part->PlayActionRepeat(0, 0.1f, false);
		model->addChild(part, 2 * int(i + 1), kFirstPartTag + int(i));
	}

	ShowPower(Heroes().GetHorsePower(id, level, 0));
	const std::string name = consts.GetHorseName(id);
	std::vector<Row> rows;
	// The row count before each push picks the caption, so the six values take texts 26705 to
	// 26710 in turn. Their order here has to match those texts.
	for (const std::string& value : {std::to_string(level), name, std::to_string(consts.GetHorseDefenseAdd(level)), std::to_string(consts.GetHorseHurtAdd(level)),
			 std::to_string(consts.GetHorseHpAdd(level)), Format("%d%%", consts.GetHorseSpeedAdd(id - 1))})
		rows.push_back({Str(kTextMountRows + int(rows.size())), value});
	ShowRows(rows, {Str(kTextMount), name});
}

void OthersInfoDialog::ShowOwnerWith(const HeroData& owner, int medalId, int artifactId) {
	qov_hero* figure = ShowOwner(owner);
	figure->SetMedalType(medalId);
	figure->SetShenqiType(artifactId);
}

void OthersInfoDialog::SetShenqiInfo(const HeroData& owner, const AdditionInfo& artifact) {
	const int* more = artifact.addValues;
	ShowOwnerWith(owner, 0, artifact.id);
	ShowPower(artifact.zhandouli);
	// A value's place in this list picks its caption: more[0] is the fifth and goes with text
	// 26756.
	ShowAttributes(kTextArtifactAttributes, {artifact.addHurt, artifact.addRecovery, artifact.addHp, artifact.addSpeed, more[0], more[1], more[2], more[3]},
		{Str(kTextArtifact), artifact.name});
}

void OthersInfoDialog::SetMedalInfo(const HeroData& owner, const AdditionInfo& medal) {
	ShowOwnerWith(owner, medal.id, 0);
	ShowPower(medal.zhandouli);
	ShowAttributes(kTextMedalAttributes, {medal.addHurt, medal.addRecovery, medal.addHp, medal.addSpeed, medal.addPetHurt, medal.addPetRecovery, medal.addPetHp, medal.addPetSpeed});
}

void OthersInfoDialog::SetMedalInfo(const HeroData& owner, int medalId, const std::vector<std::string>& cells) {
	ShowOwnerWith(owner, medalId, 0);
	// A row too short to hold cell 10 shows power 0. Otherwise the cell counts one and a half
	// times: 100 gives 150.
	ShowPower(kPowerCell < cells.size() ? Truncate(1.5 * StringHelper::StrToInt(cells[kPowerCell])) : 0);
	std::vector<Row> rows;
	// These cells hold finished text, so each goes whole into the caption and the value stays
	// empty.
	for (size_t cell = kFirstMedalAttribute; cell < std::min(cells.size(), kPowerCell); ++cell)
		if (!cells[cell].empty()) rows.push_back({cells[cell], ""});
	ShowRows(rows);
}
