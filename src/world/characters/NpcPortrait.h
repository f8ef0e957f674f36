#pragma once

namespace engine {
class SpriteFrame;
}

// The large picture of an NPC, by NPCData's kind and model. One that has none gets the usual one; null without that too.
engine::SpriteFrame* NpcPortrait(int kind, int model);
