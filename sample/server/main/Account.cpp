// Accounts, the list of game servers, and the heroes on them.
#include "net/account/Account.h"
#include "engine/platform/Clock.h"
#include "net/Common.h"
#include "net/account/CreateHero.h"
#include "net/account/Security.h"
#include "sample/server/Server.h"
#include "sample/server/World.h"
#include <algorithm>
#include <random>

namespace sample {

namespace {

// Keeps accounts by name and answers the messages that take a player from login to a hero in the
// world. Login, registration and guest login, once accepted, end in Open, which issues a ticket
// and sends the server list. EnterServer checks that ticket and notes the chosen game server on
// the peer. CreateHero and StartGame then find their account and hero through the peer's loginId
// and gameServer, so they need EnterServer to have succeeded first. The accounts and the counters
// for new numbers live in the Registry state of the Server.
struct Account {
	uint32_t loginId; // by which the account server and the game logins know it
	uint32_t gameId; // by which the game servers call it
	std::string password;
	std::string ticket; // of its last login; opens the game servers
	// The key is GameServer::id, not its number, so an account holds at most one hero per server.
	// A std::map leaves its elements in place, so a reference to a hero survives the adding of
	// others.
	std::map<int, Hero> heroes; // by game server
};

// No two kinds of things share a number here, so that a game that mixes them up shows it.
struct Registry {
	std::map<std::string, Account> accounts; // by name
	uint32_t nextLogin = 3001, nextAccount = 5001;
	// Devices keep a hero's mails by its number, so those of the last run don't come again.
	uint32_t nextHero = 1000000001 + uint32_t(engine::wallSeconds() % 1000000) * 1000;
};

struct GameServer {
	// The id is what EnterServer reads from the request and what keys Account::heroes; the number
	// is what the lists sent to the player carry. The first server has id 101 and number 1.
	int id, number;
	const char* name;
	int state; // 2: recommended to newcomers
	int load; // 0 to 2
	const char* closed; // why nobody gets in; null: open
};

}

// Ids must be unique, as FindServer stops at the first match. AddPlayer puts its hero on the first
// entry, and a closed server there would make EnterServer turn that player away.
static const GameServer kServers[] = {
	{101, 1, "Jade River", 2, 0, nullptr},
	{102, 2, "Old Pines", 1, 1, nullptr},
	{103, 3, "Moon Gate", 1, 2, "The gate opens at the next full moon."},
};

static constexpr size_t kLongestName = 64; // bytes; what a player can type is shorter
// The values have gaps, so CreateHero searches this list instead of checking a range.
static constexpr int kProfessions[] = {1, 2, 5};
// The row is the sex, 0 or 1, as OfferNames sends it.
static const char* const kNames[][6] = {
	{"Baiyun", "Chenmo", "Hanbo", "Linyu", "Shilei", "Weimin"},
	{"Anning", "Hongye", "Lanxin", "Meili", "Qinger", "Xueer"},
};

static std::map<std::string, Account>& Accounts(Server& server) { return server.State<Registry>().accounts; }

static Account& MakeAccount(Server& server, const std::string& name, const std::string& password) { // unless it is there
	Registry& registry = server.State<Registry>();
	// For a name that exists, emplace changes nothing and returns the old account with its old
	// password, so callers compare passwords beforehand. The new Account is built in either case
	// and uses up a number from both counters: numbers are unique but may have gaps.
	return registry.accounts.emplace(name, Account{registry.nextLogin++, registry.nextAccount++, password, "", {}}).first->second;
}

// The map is sorted by name, so a login id takes a walk through it. Ids start at 3001; any id that
// was not handed out gives null, which callers must check.
static Account* FindAccount(Server& server, uint32_t loginId) {
	for (auto& [name, account] : Accounts(server))
		if (account.loginId == loginId) return &account;
	return nullptr;
}

static const GameServer* FindServer(int id) {
	for (const GameServer& each : kServers)
		if (each.id == id) return &each;
	return nullptr;
}

// The size counts bytes, so a character that takes several of them in UTF-8 uses up more of the
// 64.
static bool IsName(const std::string& text) { return !text.empty() && text.size() <= kLongestName; }

// Gives 32 hexadecimal digits. LoginAsGuest also cuts its names and passwords from such strings.
static std::string NewTicket() {
	static const char kDigits[] = "0123456789abcdef";
	std::random_device random;
	std::string ticket;
	for (int i = 0; i < 32; ++i) ticket += kDigits[random() % 16];
	return ticket;
}

// Writes the count and then the fields of each server by position, without names, so the order and
// widths are part of the protocol. The entries share one address and port; just the id tells them
// apart when the player comes back through EnterServer.
static void AddServers(Server& server, Body& body) {
	body.UInt(int64_t(std::size(kServers)));
	for (const GameServer& each : kServers) {
		body.Word(each.number).Word(1).Text(each.name); // the page of the list
		body.Text("127.0.0.1").UInt(server.port).UInt(each.id);
		// An open server still sends the empty reason after its 0, so that the entries keep the
		// same layout.
		body.Byte(each.state).Byte(each.load).Byte(each.closed ? 1 : 0).Word(0).Text(each.closed ? each.closed : "");
		body.Byte(0).Text("").UInt(0); // no queue
	}
}

static void SendHeroes(Peer& peer, const Account& account) {
	Body body;
	body.Word(int(account.heroes.size()));
	// The keys are turned into the numbers the player's list uses, 101 into 1. FindServer's result
	// needs no null check because heroes are stored here only under ids taken from kServers.
	for (const auto& [server, hero] : account.heroes) body.Word(FindServer(server)->number).Text(hero.name).Byte(hero.sex).Byte(hero.profession).Byte(hero.level);
	peer.Send(Msg::kServerHeroes, body);
}

// The shared end of the three ways to log in. The caller's body already holds the result, and for
// a guest the name and password; the rest is appended to this copy. The new ticket replaces the
// last one, so EnterServer no longer accepts a ticket from an earlier login. The heroes follow as
// a message of their own.
static void Open(Peer& peer, Account& account, int id, Body body) {
	account.ticket = NewTicket();
	peer.loginId = account.loginId;
	body.UInt(account.loginId).Text(account.ticket);
	AddServers(peer.server, body);
	// The guest reply has no such fields, so adding them there would shift what its reader
	// expects.
	if (id != Msg::kGuestLogin) body.Byte(0).Text("").Byte(0).Text("").Byte(0); // no phone, no real name
	peer.Send(id, body);
	SendHeroes(peer, account);
}

// An unknown name with a password creates an account, while a known name must come with its own
// password. Both checks come before MakeAccount, which would return an existing account whatever
// the password.
static void LogIn(Peer& peer, qov_Stream& request) {
	const std::string name = request.ReadString();
	const std::string password = request.ReadString();
	const auto known = Accounts(peer.server).find(name);
	if (!IsName(name) || password.empty()) return peer.Send(Msg::kAccountLogin, Body().Byte(Result::kFailed).Text("Enter a name and a password."));
	if (known != Accounts(peer.server).end() && known->second.password != password) return peer.Send(Msg::kAccountLogin, Body().Byte(Result::kFailed).Text("This name has another password."));
	Open(peer, MakeAccount(peer.server, name, password), Msg::kAccountLogin, Body().Byte(Result::kDone)); // any new name will do
}

static void Register(Peer& peer, qov_Stream& request) {
	const int action = request.ReadByte();
	const std::string name = request.ReadString();
	// A name that is empty or too long also counts as not free, so one of 65 bytes gets the same
	// answer as a taken one.
	const bool isFree = IsName(name) && !Accounts(peer.server).count(name);
	if (action == RegisterOp::kCheckName) return peer.Send(Msg::kRegister, Body().Byte(RegisterOp::kCheckName).Text(name).Byte(isFree));
	if (action != RegisterOp::kRegister) return;
	// Read only now, because a request that just checks a name ends after the name.
	const std::string password = request.ReadString();
	if (!isFree || password.empty()) return peer.Send(Msg::kRegister, Body().Byte(RegisterOp::kRegister).Byte(Result::kFailed).Text("This name is taken."));
	Open(peer, MakeAccount(peer.server, name, password), Msg::kRegister, Body().Byte(RegisterOp::kRegister).Byte(Result::kDone));
}

static void LoginAsGuest(Peer& peer, qov_Stream&) {
	const std::string name = "guest" + NewTicket().substr(0, 6);
	Account& account = MakeAccount(peer.server, name, NewTicket().substr(0, 8));
	// The server made up both name and password, so the reply has to carry them; with them the
	// guest can come back through LogIn.
	Open(peer, account, Msg::kGuestLogin, Body().Byte(Result::kDone).Text(name).Text(account.password));
}

// Whoever may not enter has no business here.
static void TurnAway(Peer& peer, const char* reason) {
	peer.Send(Msg::kGameLogin, Body().Byte(Result::kFailed).Text(reason));
	// Set after the reason has been sent, so that the player still gets to see it.
	peer.isGone = true;
}

// This peer need not be the one that logged in: the login id and the ticket in the request prove
// who it is, and loginId is set on the peer again. The request's fields are read in full before
// the first check, in the order they were sent. Nothing is noted on the peer until both checks
// have passed.
static void EnterServer(Peer& peer, qov_Stream& request) {
	Account* account = FindAccount(peer.server, request.ReadUInt());
	const std::string ticket = request.ReadString();
	request.ReadString(); // version
	const GameServer* server = FindServer(int(request.ReadUInt()));
	if (!account || ticket != account->ticket) return TurnAway(peer, "Please log in again.");
	if (!server || server->closed) return TurnAway(peer, "This server is closed.");
	peer.loginId = account->loginId;
	peer.gameServer = server->id;
	const auto hero = account->heroes.find(server->id);
	Body body;
	body.Byte(Result::kDone).Byte(0).UInt(account->gameId);
	// A hero id of 0 means that there is none on this server yet, and the message ends there.
	// CreateHero is the next step then, otherwise StartGame.
	if (hero == account->heroes.end())
		body.UInt(0);
	else
		body.UInt(hero->second.id).Text(hero->second.name).Byte(hero->second.sex).Byte(hero->second.profession).Byte(hero->second.level).Byte(0);
	peer.Send(Msg::kGameLogin, body);
}

static void OfferNames(Peer& peer, qov_Stream& request) {
	if (request.ReadByte() != HeroNameOp::kSuggest) return;
	// Anything but 0 becomes 1, which keeps the index within the two rows of kNames.
	const int sex = request.ReadByte() ? 1 : 0;
	Body body;
	body.Byte(HeroNameOp::kSuggest).Byte(sex).Byte(int(std::size(kNames[sex])));
	for (const char* name : kNames[sex]) body.Text(name);
	peer.Send(Msg::kHeroName, body);
}

// Looks through the heroes of all accounts on all game servers, so a name used on one server is
// taken on the others too. The comparison is exact, upper and lower case included.
static bool IsTaken(Server& server, const std::string& name) {
	for (const auto& [accountName, account] : Accounts(server))
		for (const auto& [gameServer, hero] : account.heroes)
			if (hero.name == name) return true;
	return false;
}

// Gives a hero what the world needs before it can enter: its server, a number of its own and a
// starting place.
static void Welcome(Server& server, Hero& hero) {
	hero.server = &server;
	hero.id = server.State<Registry>().nextHero++;
	PlaceNewcomer(hero);
}

// Makes a login without any messages: the returned login id, ticket and server id are what
// EnterServer asks for. The name serves as password, and the checks of CreateHero are not made, so
// the caller must pass a valid sex and profession. A second call with the same name reuses account
// and hero, but issues a new ticket and a new hero id.
Login AddPlayer(Server& server, const std::string& name, int sex, int profession) {
	Account& account = MakeAccount(server, name, name);
	account.ticket = NewTicket();
	Hero& hero = account.heroes[kServers[0].id];
	hero.name = name;
	hero.sex = sex;
	hero.profession = profession;
	Welcome(server, hero);
	return {account.loginId, account.ticket, kServers[0].id, hero};
}

static void CreateHero(Peer& peer, qov_Stream& request) {
	Account* account = FindAccount(peer.server, peer.loginId);
	if (!account || !peer.gameServer) return peer.Send(Msg::kCreateHero, Body().Byte(Result::kFailed).Text("Please log in again."));
	if (account->heroes.count(peer.gameServer)) return peer.Send(Msg::kCreateHero, Body().Byte(Result::kFailed).Text("You have a hero here."));
	// The hero is built apart and joins the account only after the checks, so a refused request
	// leaves no half-made hero behind.
	Hero hero;
	hero.name = request.ReadString();
	// This byte isn't used, but it has to be read to get at the sex behind it.
	request.ReadByte();
	hero.sex = request.ReadByte();
	hero.profession = request.ReadByte();
	const bool isProfession = std::count(std::begin(kProfessions), std::end(kProfessions), hero.profession);
	if (hero.sex > 1 || !isProfession) return peer.Send(Msg::kCreateHero, Body().Byte(Result::kFailed).Text("There is no such hero."));
	if (!IsName(hero.name) || IsTaken(peer.server, hero.name)) return peer.Send(Msg::kCreateHero, Body().Byte(Result::kFailed).Text("This name is taken."));
	// Must come before the copy into the account, or the stored hero would lack its server, id and
	// place.
	Welcome(peer.server, hero);
	account->heroes[peer.gameServer] = hero;
	peer.Send(Msg::kCreateHero, Body().Byte(Result::kDone).UInt(hero.id).Text(hero.name).Byte(hero.sex).Byte(hero.profession).Byte(hero.level));
}

static void StartGame(Peer& peer, qov_Stream& request) {
	Account* account = FindAccount(peer.server, peer.loginId);
	const uint32_t id = request.ReadUInt();
	// Without an account the iterator is an empty one that must not be compared or followed; the
	// test below asks for the account first and stops there.
	const auto hero = account ? account->heroes.find(peer.gameServer) : std::map<int, Hero>::iterator();
	if (!account || hero == account->heroes.end() || hero->second.id != id) return peer.Send(Msg::kStartGame, Body().Byte(Result::kFailed).Text("This hero isn't yours."));
	EnterWorld(peer, hero->second);
}

// A lost password, another one, a phone: all that asks who somebody is.
static void Refuse(Peer& peer, int id, Body repeated) { peer.Send(id, repeated.Byte(Result::kFailed).Text("This server knows no phones and no real names.")); }

static void ChangeSecurity(Peer& peer, qov_Stream& request) {
	const int action = request.ReadByte();
	Body body;
	body.Byte(action);
	// Replies from kRealName on carry two more texts before the result, so they are filled with
	// empty ones to keep the result in its place.
	if (action >= SecurityOp::kRealName) body.Text("").Text(""); // a name, an identity
	Refuse(peer, Msg::kAccountSecurity, body);
}

// These handlers take the Peer and not a Hero, because they answer before a hero has entered the
// world.
static const Answers kAccount{
	{Msg::kGameLogin, EnterServer},
	{Msg::kHeroName, OfferNames},
	{Msg::kCreateHero, CreateHero},
	{Msg::kStartGame, StartGame},
	{Msg::kAccountLogin, LogIn},
	{Msg::kRegister, Register},
	{Msg::kAccountSecurity, ChangeSecurity},
	{Msg::kGuestLogin, LoginAsGuest},
	{Msg::kSendPhoneCode, [](Peer& peer, qov_Stream&) { Refuse(peer, Msg::kSendPhoneCode, Body().Text("").UInt(0)); }},
	{Msg::kVerifyPhoneCode, [](Peer& peer, qov_Stream&) { Refuse(peer, Msg::kVerifyPhoneCode, Body().Text("").Text("")); }},
	{Msg::kRecoverPassword, [](Peer& peer, qov_Stream&) { Refuse(peer, Msg::kRecoverPassword, Body().Byte(RecoverOp::kAccount).Text("")); }},
};

}
