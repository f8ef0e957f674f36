/*
 * Starts and stops the socket and moves frames between it and the queues. Its thread reports
 * through the atomic m_state and m_isRefused, where a loss or a refusal stays until it is taken or
 * the next Connect or Stop changes it.
 */
#include "shell/link/ServerLink.h"
#include "engine/Log.h"
#include "shell/link/NetMsgMgr.h"
#include <utility>

static ServerLink::Peer& ReplacedNetwork() {
	static ServerLink::Peer peer;
	return peer;
}

void ServerLink::SetPeer(Peer peer) { ReplacedNetwork() = std::move(peer); }

void ServerLink::Connect(const std::string& ip, int port) {
	// The old thread has to end before the queues are cleared, or it could still add a frame that
	// the new connection would then find.
	Stop();
	NetMsgMgr::ClearAllMsg();
	m_ip = ip;
	m_port = port;
	m_isRefused = false;
	m_state = kConnecting;
	if (const Peer& peer = ReplacedNetwork()) {
		if (peer(ip, port))
			m_state = kConnected;
		else
			m_isRefused = true;
		return;
	}
	m_socket.SetServerIP(ip, port);
	m_socket.SetListener(this);
	if (m_socket.Start() != 0) m_isRefused = true;
}

void ServerLink::Stop() {
	m_socket.SetListener(nullptr);
	m_socket.Stop();
	// Set after the thread has ended, so that it wins over whatever a last callback wrote.
	m_state = kNone;
}

void ServerLink::Lose() {
	Stop();
	m_state = kLost;
}

bool ServerLink::TakeLoss() {
	State lost = kLost;
	// Compared and changed in one step: a state that the socket's thread sets meanwhile isn't
	// overwritten.
	return m_state.compare_exchange_strong(lost, kNone);
}

bool ServerLink::TakeRefusal() {
	if (!m_isRefused.exchange(false)) return false;
	m_state = kNone;
	return true;
}

void ServerLink::OnData(ClientSocket* socket, const char* frame, int size) {
	if (NetMsgMgr::addRecvMsg({std::string(frame, size_t(size))})) return;
	LogInfo("the server says more than the game can take");
	socket->Stop(); // one message missing, and the rest would make no sense
	// Stop is heard as a close from this side, which changes no state, so the loss is noted here.
	m_state = kLost;
}

// What still waits when the connection ends is left for Connect to drop.
void ServerLink::OnRunExData(ClientSocket* socket) {
	while (socket->IsConnected()) {
		const std::optional<qov_NetMsg> message = NetMsgMgr::extractSendMsg();
		if (!message) return;
		const int size = int(message->bytes.size());
		const int sent = socket->Send(message->bytes.data(), size);
		if (sent != size) LogInfo("ClientSocket::send Error sentSize=%d, msgSize=%d", sent, size); // it ended meanwhile
	}
}
