/*
 * Takes the list of assisting pets, notes the time if it differs from the previous one, flags the
 * owned pets that are on it and then calls the script to reload its view, which by then finds the
 * flags set.
 */
#include "net/pet/PetAssist.h"
#include "data/MyPets.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "shell/helpers/Deadline.h"
#include <utility>

namespace MsgDealMgr {

void MarkAssistants() {
	for (PetData& pet : MyPets()) pet.isZhuZhan = SlotOf(pet.pos, MyHero().VecZhuZhanPet) >= 0;
}

static void DealPetAssist(qov_Stream& body) {
	if (body.ReadByte() != AssistOp::kList) return;
	std::vector<PetRef>& assisting = MyHero().VecZhuZhanPet;
	// Empties the list for refilling and keeps the old one for comparison.
	const std::vector<PetRef> before = std::exchange(assisting, {});
	ReadList(body, body.ReadUInt(), [&](int) { assisting.emplace_back(int(body.ReadUInt())); });
	if (assisting != before) PetStore().assistantsTold = Deadline::Now();
	MarkAssistants();
	CallScript("PetAssistLayer_ReLoadPetList");
}

static const Replies kPetAssist{{Msg::kPetAssist, DealPetAssist}};

}
