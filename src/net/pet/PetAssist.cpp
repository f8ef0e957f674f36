#include "net/pet/PetAssist.h"
#include "data/MyPets.h"
#include "data/stores/CHero.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"

namespace MsgDealMgr {

static void DealPetAssist(qov_Stream& body) {
	if (body.ReadByte() != AssistOp::kList) return;
	std::vector<PetRef>& assisting = MyHero().VecZhuZhanPet;
	assisting.clear();
	ReadList(body, body.ReadUInt(), [&](int) { assisting.emplace_back(int(body.ReadUInt())); });
	for (PetData& pet : MyPets()) pet.isZhuZhan = SlotOf(pet.pos, assisting) >= 0;
	CallScript("PetAssistLayer_ReLoadPetList");
}

static const Replies kPetAssist{{Msg::kPetAssist, DealPetAssist}};

}
