/*
 * Shows the manor's tree at half size with its guild's name and level, which UpdateData can renew
 * without touching the picture, and sends the request to rob it.
 */
#include "world/manor/PlantGodTreeNode.h"
#include "data/Texts.h"
#include "engine/Action.h"
#include "net/social/Manor.h"
#include "world/manor/PlantRules.h"

using namespace engine::action;

static const int kTextTreeName = 27703;
static const float kBreath = 4; // seconds

PlantGodTreeNode* PlantGodTreeNode::create() { return engine::Create<PlantGodTreeNode>(); }

void PlantGodTreeNode::InitData(const std::string& guildName, int level) {
	Node* tree = AddBody("UI/faction_plant/plant_model_godtree_bg.qelp");
	tree->setScale(0.5f);
	// The tree fades to opacity 180 in 4 seconds and back to 255 in 4 more, and repeats this
	// 8-second breath for as long as it stands.
	tree->runAction(repeatForever(sequence({fadeTo(kBreath, 180), fadeTo(kBreath, 255)})));
	UpdateData(guildName, level);
}

void PlantGodTreeNode::UpdateData(const std::string& guildName, int level) { ShowName(Str(kTextTreeName, guildName, level), 30, 1); }

void PlantGodTreeNode::Rob() { MsgDealMgr::QueryFactionGodGreeRob(ManorGuildId()); }
