/*
 * Shows a pair of wings on a figure of their owner, with power, attributes and a picture of the
 * name. Wings in the server's form are first turned into a WindsAdditionData by SetWingsServerInfo
 * and then take the same path through SetWingsInfo.
 */
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "world/characters/qov_hero.h"

using namespace engine;

static const int kTextAttributes = 25059; // the first of ten
static const int kNameTag = 201;
static const Rect kPanel{0, 0, 320, 425};

WindsInfoDialog* WindsInfoDialog::create() { return Create<WindsInfoDialog>(); }

void WindsInfoDialog::SetWingsInfo(const HeroData& owner, const WindsAdditionData& wings) {
	// A copy, so that putting on these wings and clearing the faction fields leaves the caller's
	// record alone.
	HeroData winged = owner;
	winged.WingsId = wings.wingId;
	winged.FactionId = winged.showFactionName = 0;
	ShowOwner(winged, 160)->SetShenqiType(0);
	ShowPower(wings.fightPower);
	ShowAttributes(kTextAttributes, {std::begin(wings.values), std::end(wings.values)});
	AddPicture(Root(), Format("ChiBang/chibang_name_%d.qelp", wings.wingId), {158, 315, Anchor::kCentre, 0, kNameTag});
}

void WindsInfoDialog::SetWingsServerInfo(const HeroData& owner, const ServerChiBang& wings) {
	// The order matters: each value's place picks its caption, from text 25059 to 25068.
	const int values[] = {wings.BasicAttack, wings.BasicRecovery, wings.BasicHP, wings.BasicSpeed, wings.BasicShanBi,
		wings.BasicMimgZhong, wings.BasicBaoJi, wings.BasicRenXing, wings.BasicFanShang, wings.BasicJianShang};
	WindsAdditionData added;
	added.wingId = wings.Id;
	added.fightPower = Heroes().GetBattlePowerByServerChiBang(wings);
	std::copy(std::begin(values), std::end(values), added.values);
	SetWingsInfo(owner, added);
}

bool WindsInfoDialog::touchBegan(const Touch& touch) {
	// The touch is turned into the dialog's own coordinates before the test, as kPanel starts at
	// its origin.
	if (!kPanel.contains(toNode(touch.location))) removeFromParent();
	return true;
}
