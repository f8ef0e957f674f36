/*
 * Lets scripts call message handlers with plain bytes: an overload wraps them in a stream and
 * passes it to the handler of the same name that takes one. The wrapper is a temporary that lives
 * until the call returns, so a handler must not keep the stream. Results are passed through, and
 * nodes that a handler doesn't need are dropped.
 */
#include "net/RawBodies.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/hero/HeroValues.h"
#include "net/hero/Skills.h"
#include "net/hero/Wings.h"
#include "net/main/Help.h"
#include "net/main/Settings.h"
#include "net/pet/PetOperations.h"
#include "net/pet/Pets.h"
#include "net/social/Friends.h"
#include "net/social/Mail.h"
#include "net/social/Relations.h"
#include "shell/link/qov_Stream.h"
#include <algorithm>

namespace {
// A stream over a script's text, for the length of one call. It ends with the text, whatever length is claimed.
class Over {
public:
	// The smaller length wins: ten bytes with a claimed length of 50 give a stream of 10, with a
	// claimed length of 4 one of 4.
	Over(std::string_view bytes, uint32_t length) { m_body.CreateReadStreamFromBuf(bytes.data(), std::min(length, uint32_t(bytes.size())), false); }
	// Handlers take a non-const reference, which a temporary stream couldn't bind to. This
	// conversion lets an Over be written straight into the call.
	operator qov_Stream&() { return m_body; }

private:
	qov_Stream m_body;
};
}

namespace MsgDealMgr {

using engine::Node;
using std::string_view;

void DealMsgSetttingInfo(string_view bytes, uint32_t length) { DealMsgSetttingInfo(Over(bytes, length)); }
void DealMsgHelpInfo(Node*, string_view bytes, uint32_t length) { DealMsgHelpInfo(Over(bytes, length)); }

// The cast gives null for a node of another kind, and the handler is called all the same.
int DealMsgUpdateHeroData(Node* gameLayer, string_view bytes, uint32_t length) { return DealMsgUpdateHeroData(dynamic_cast<GameLayer*>(gameLayer), Over(bytes, length)); }
void DealMsgLearnSkill(string_view bytes, uint32_t length) { DealMsgLearnSkill(Over(bytes, length)); }
// The body is a stream already, so this overload only takes the node away.
void DealMsgChiBangInfo(Node*, qov_Stream& body) { DealMsgChiBangInfo(body); }

void DealMsgPetInfo(string_view bytes, uint32_t length) { DealMsgPetInfo(Over(bytes, length)); }
int DealMsgUpdatePetInfo(Node*, string_view bytes, uint32_t length) { return DealMsgUpdatePetInfo(Over(bytes, length)); }

int DealMsgUpdatePetStateInfo(string_view bytes, uint32_t length) {
	// The stream handler returns nothing, so the 0 that scripts get is added here.
	DealMsgUpdatePetStateInfo(Over(bytes, length));
	return 0;
}

void DealMsgFriendsList(string_view bytes, uint32_t length) { DealMsgFriendsList(Over(bytes, length)); }
void DealMsgAddFriends(Node*, string_view bytes, uint32_t length) { DealMsgAddFriends(Over(bytes, length)); }
bool DealMsgBlackList(string_view bytes, uint32_t length) { return DealMsgBlackList(Over(bytes, length)); }
void DealMsgAddBlack(Node*, string_view bytes, uint32_t length) { DealMsgAddBlack(Over(bytes, length)); }
bool DealMsgCoupleInfo(string_view bytes, uint32_t length) { return DealMsgCoupleInfo(Over(bytes, length)); }
int DealMsgFriendEquip(string_view bytes, uint32_t length) { return DealMsgFriendEquip(Over(bytes, length)); }
void DealMsgMailList(Node* gameLayer, string_view bytes, uint32_t length) { DealMsgMailList(gameLayer, Over(bytes, length)); }
int DealMsgShituInfo(string_view bytes, uint32_t length) { return DealMsgShituInfo(Over(bytes, length)); }

}
