/*
 * Checks the bytes of request 25, whose first byte decides which of the arguments are sent: kind
 * 26 drops the name, kind 9 sends it. With pet 255, learning a skill and the two calls after it
 * send nothing. Kind 21 fills its items up to five with 255.
 */
#include "net/pet/PetOperations.h"
#include "data/stores/DataMgr.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "pets: requests") {
	CheckRequests({
		{[] { QueryPetStateDeal(31); }, "25: 1F"},
		{[] { QueryPetStateDeal(26, 2, "name"); }, "25: 1A 02"},
		{[] { QueryPetStateDeal(9, 2, "a"); }, "25: 09 02 02 00 61 00"},
		{[] { QueryPetStateDeal(24, 2, 1); }, "25: 18 02 01"},
		{[] { QueryPetUseItem(6, 2, 30, 0); }, "25: 06 02 1E 00 00 00 00"},
		{[] { QueryPetLearnSkill(2, 900); }, "25: 0A 02 84 03"},
		{[] { QueryPetLearnSkill(255, 900); }, ""},
		{[] { QueryPetRandSkill(255, 1); }, ""},
		{[] { QueryWeakPetXueMai(255, 1); }, ""},
		{[] { QueryPetEvolution(23, 2, {1001}); }, "25: 17 02"},
		{[] { QueryPetEvolution(21, 2, {1001, 1002}); }, "25: 15 02 E9 03 EA 03 FF 00 FF 00 FF 00"},
		{[] { QueryPetFormation(29, 1); }, "25: 1D 01"},
	});
	DataMgr::FreeInstance();
}
