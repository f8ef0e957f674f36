#pragma once
#include "control/Window.h"

// Opens a window after asking for what it will show. Like what a window asks for itself, that is asked again after a lost connection.
//   OpenAsking<KunLunRankLayer>(MsgDealMgr::QueryKunLunShanPaiHang);
template <class T, class Ask> T* OpenAsking(const Ask& ask) {
	PageRequests requests;
	ask();
	T* window = OpenWindow<T>();
	if (window) requests.BelongTo(window);
	return window;
}
