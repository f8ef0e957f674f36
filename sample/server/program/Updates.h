#pragma once

namespace sample {

struct Peer;

// The game looks for updates before it logs in, over HTTP and at the same address. False when the peer plays.
bool AnswerHttp(Peer& peer);

}
