#include "net/pet/PetAssist.h"
#include "data/MyPets.h"
#include "data/stores/CHero.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include <algorithm>

namespace MsgDealMgr {

static void DealPetAssist(qov_Stream& body) {
	if (body.ReadByte() != AssistOp::kList) return;
	std::vector<int>& positions = MyHero().VecZhuZhanPet;
	positions.clear();
	ReadList(body, body.ReadUInt(), [&](int) { positions.push_back(int(body.ReadUInt())); });
	for (PetData& pet : MyPets())
		pet.isZhuZhan = pet.pos != FormationInfo::kEmptySlot && std::count(positions.begin(), positions.end(), pet.pos) > 0;
	CallScript("PetAssistLayer_ReLoadPetList");
}

static const Replies kPetAssist{{Msg::kPetAssist, DealPetAssist}};

}
