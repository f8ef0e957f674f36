/*
 * Turns a side and a stage into a picture's file name or a stage's name, and finds an apprentice
 * in the store by id. Both lookups pass through IsKnown, so an unknown stage gives an empty
 * string.
 */
#include "gameUI/social/master/Stages.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CSocial.h"

static const char* const tudiLvstr[kApprenticeStages] = {"cao", "hua", "dai", "ling"};
constexpr int kTextFirstMasterStage = 27251, kTextFirstApprenticeStage = 26481;

static bool IsKnown(Side side, int stage) { return stage >= 0 && stage < (side == Side::Master ? kMasterStages : kApprenticeStages); }

std::string StagePicture(Side side, int stage) {
	if (!IsKnown(side, stage)) return "";
	return side == Side::Master ? Format("shitu_GY%d_Sel.qelp", stage + 1) : Format("shitu_gong%sSel.qelp", tudiLvstr[stage]);
}

std::string StageName(Side side, int stage) {
	if (!IsKnown(side, stage)) return "";
	// The texts of a side have consecutive ids: apprentice stage 2 is 26483.
	return Str((side == Side::Master ? kTextFirstMasterStage : kTextFirstApprenticeStage) + stage);
}

FriendsData* FindApprentice(int playerId) { return FindPtrBy(&FriendsData::id, playerId, Social().m_TeachAndStuData); }
