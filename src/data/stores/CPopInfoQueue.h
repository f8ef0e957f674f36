#pragma once
#include <deque>
#include <string>

// A notice that must not interrupt the player.
struct QueueData { // tolua_export
	QueueData() = default; // tolua_export

	enum Kind {
		kBossStars,
		kDailyBoss,
		kLevelUp,
		kConvoy, // title, question
		kConvoyMine, // title, question
		kNpcTask, // the message's body in hexadecimal
		kTrackerGuide, // a: which
		kDeath, // text, numbers each followed by "|"
		kCopyAward, // a CopyAwardData as text
		kRevive, // question
		kMsBossRevive,
		kKinds
	};

	int kind = 0; // tolua_export
	int a = 0, b = 0; // tolua_export
	std::string text1, text2; // tolua_export
}; // tolua_export

// The in-game layer shows them one after another, when it can.
class CPopInfoQueue { // tolua_export
public:
	using QueueData = ::QueueData; // tolua_export

	void Add(int kind, int a, int b, const std::string& text1, const std::string& text2); // tolua_export
	bool GetHead(QueueData& out) const; // tolua_export
	void RemoveHead(); // tolua_export
	bool Has(int kind) const;

private:
	std::deque<QueueData> m_queue;
}; // tolua_export

CPopInfoQueue& NoticeStore();
