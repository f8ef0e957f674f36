/*
 * Measures reading numbers, reading a player, writing a request and passing the queues, where each
 * iteration rewinds its stream or empties the queue it filled, so that all start alike.
 */
#include "shell/link/NetMsgMgr.h"
#include "shell/link/Request.h"
#include <benchmark/benchmark.h>

// What a message costs on its way.

static void ReadIntegers(benchmark::State& state) {
	const std::string body(4000, '\x07');
	qov_Stream stream;
	stream.CreateReadStreamFromBuf(body.data(), uint32_t(body.size()), false);
	for (auto _ : state) {
		// Each integer is 0x07070707, so the sum soon passes 32 bits and wraps, which unsigned
		// numbers may do.
		uint32_t sum = 0;
		stream.Seek(0);
		for (int i = 0; i < 1000; ++i) sum += stream.ReadUInt();
		benchmark::DoNotOptimize(sum);
	}
	state.SetItemsProcessed(state.iterations() * 1000);
}
BENCHMARK(ReadIntegers);

// A player on the map: some numbers and two names.
static void ReadPlayer(benchmark::State& state) {
	char body[256];
	qov_Stream stream;
	stream.CreateWriteStream(body, sizeof(body), false);
	// The same stream is written once and then read from its start; 48 bytes of numbers and two
	// short names fit into 256.
	for (int i = 0; i < 12; ++i) stream.WriteUInt(uint32_t(i));
	stream.WriteString("天下无双的剑士");
	stream.WriteString("Guild");
	for (auto _ : state) {
		uint32_t sum = 0;
		stream.Seek(0);
		for (int i = 0; i < 12; ++i) sum += stream.ReadUInt();
		std::string name = stream.ReadString(), guild = stream.ReadString();
		benchmark::DoNotOptimize(sum);
		benchmark::DoNotOptimize(name);
		benchmark::DoNotOptimize(guild);
	}
}
BENCHMARK(ReadPlayer);

static void WriteAndQueueRequest(benchmark::State& state) {
	for (auto _ : state) {
		Request(Msg::kBag).Byte(1).Word(7).UInt(100200).Text("剑士").Send();
		benchmark::DoNotOptimize(NetMsgMgr::extractSendMsg());
	}
}
BENCHMARK(WriteAndQueueRequest);

static void PassBothQueues(benchmark::State& state) {
	const std::string frame(40, 'x');
	for (auto _ : state) {
		NetMsgMgr::addSendMsg({frame});
		// There is a message to take, as one was added just above.
		NetMsgMgr::addRecvMsg(*NetMsgMgr::extractSendMsg());
		benchmark::DoNotOptimize(NetMsgMgr::extractRecvMsg());
	}
}
BENCHMARK(PassBothQueues);
