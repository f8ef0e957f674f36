/*
 * Decides whether a question is still open: by time at first, then by the heartbeats answered
 * since it was sent. A new connection number closes it and starts the counts from zero.
 */
#include "shell/link/PatientQuestion.h"
#include "net/main/Clock.h"
#include "shell/link/OpenQuestions.h"

Heartbeats& Beats() {
	static Heartbeats beats;
	if (beats.connection != OpenQuestions::Connection()) beats = {OpenQuestions::Connection()};
	return beats;
}

void PatientQuestion::Sent() {
	constexpr int kPatience = 3; // seconds
	m_patience = Deadline::In(kPatience);
	m_connection = OpenQuestions::Connection();
	m_beat = Beats().sent;
	m_isOpen = true;
}

bool PatientQuestion::IsOpen() {
	if (!m_isOpen || m_connection != OpenQuestions::Connection()) return false;
	if (!m_patience.IsOver()) return true;
	if (Beats().sent == m_beat) MsgDealMgr::QueryHeartJump();
	// Sent when 5 heartbeats had gone out, the question stays open until the sixth is answered.
	return Beats().answered <= m_beat;
}
