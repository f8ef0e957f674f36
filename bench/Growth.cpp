// What one more quest, line or mail costs when there are already many: the time with 4n of them over the time with n.
// Only ratios count, each the median of many rounds. "sum" rows are about all of them together, where 4 is the best there is;
// the others about one more, which should cost the same.
#include "bench/Allocations.h"
#include "bench/Measure.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/CTask.h"
#include "data/stores/DataMgr.h"
#include "engine/Director.h"
#include "engine/platform/Settings.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "shell/GameScene.h"
#include "shell/link/Messages.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include <cstdio>

using namespace engine;

static const int kRounds = 5, kMore = 10;
static const int kFriend = 7;

// Hands the message straight to the scene, past the receiving queue, so that its handling falls
// within Time().
static void Take(int id, const Body& body) { GameScene::Current()->DispatchNetMsg(Frame(id, body.Bytes())); }
static DataMgr& Data() { return *DataMgr::GetInstance(); }

template <class Work> static double Time(Work work) {
	const double began = Microseconds();
	work();
	return Microseconds() - began;
}

// ---- Each answers what it took, with so many

static double TrackQuests(int count) {
	// Starts each count from an empty tracker, outside the timed part; otherwise the quests of the
	// last round would already be there.
	Data().GetTask().trackList.clear();
	FindWindow<TaskTrackLayer>()->ReloadTaskList();
	return Time([=] {
		for (int id = 1; id <= count; ++id)
			Take(Msg::kTaskInfo, Body().Word(id).Byte(0).Byte(2).Text("Quest " + std::to_string(id) + "|Speak with the elder|0").Word(1).UInt(50).UInt(60).Byte(0).Byte(1).Word(301).UInt(1000 + id));
	});
}

static Body Line(int index) {
	// The hero's id is read at each call, since CollectMails() changes it; the line is addressed
	// to whoever plays now.
	return Body().Byte(7).UInt(kFriend).Text("Ann").Byte(0).Byte(1).Byte(0).Byte(30).UInt(0).UInt(0).UInt(MyHero().id).UInt(1600000000 + index).Text("line " + std::to_string(index));
}

static void TalkWithFriend(int lines) {
	CSocial& social = Data().GetSocial();
	social.m_friendData.clear();
	social.m_tmpChatFriend.clear();
	FriendsData one;
	one.id = kFriend;
	one.name = "Ann";
	social.UpdateFriendList(kFriend, one);
	PcChatMsg line;
	line.sendId = kFriend;
	line.msg = "Shall we meet at the lake, where the old road ends?";
	for (int i = 0; i < lines; ++i) social.AddPcChatMsg(kFriend, 0, line);
}

static double HearFriend(int lines) {
	return Time([=] {
		// Ten more lines whatever came before, numbered on from the history: after 1000 lines come
		// 1000 to 1009.
		for (int i = 0; i < kMore; ++i) Take(Msg::kChat, Line(lines + i));
	});
}

static double HearUnseen(int lines) {
	TalkWithFriend(lines);
	return HearFriend(lines);
}

static FriendChatPage* OpenFriends() {
	OpenWindow<SocialMainLayer>()->SelPageByIndex(SocialMainLayer::kFriendsPage);
	return FindWindow<SocialMainLayer>()->OpenPage<FriendChatPage>();
}

static double HearOnPage(int lines) {
	TalkWithFriend(lines);
	// Chosen before the clock starts, so that the timed lines arrive in a talk that is on show.
	OpenFriends()->SelFrirendById(kFriend);
	const double time = HearFriend(lines);
	RemoveWindow<SocialMainLayer>();
	return time;
}

static double OpenTalk(int lines) {
	TalkWithFriend(lines);
	FriendChatPage* page = OpenFriends();
	const double time = Time([=] { page->SelFrirendById(kFriend); });
	RemoveWindow<SocialMainLayer>();
	return time;
}

static MailData Letter(int id) {
	MailData mail;
	mail.id = id;
	mail.from_name = "Ann";
	mail.message = "Thank you for the flowers, and for the road.";
	return mail;
}

static double CollectMails(int kept) {
	CSocial& social = Data().GetSocial();
	const int key = ++MyHero().id; // who has none yet
	// The kept mails have ids 1 to `kept` and the ten to collect follow on, so with 100 kept they
	// are 101 to 110 and none collides.
	for (int id = 1; id <= kept; ++id) social.SaveMail(0, key, id, Letter(id));
	social.ReadMail(key);
	social.m_nrMailData.clear();
	for (int i = 1; i <= kMore; ++i) social.m_nrMailData.push_back(Letter(kept + i));
	return Time([=] {
		for (int i = 1; i <= kMore; ++i) Take(Msg::kMail, Body().Byte(3).UInt(kept + i).Byte(0).Byte(1).Text(""));
	});
}

static double CollectOnPage(int kept) {
	OpenWindow<SocialMainLayer>();
	// The window is open while the messages come, but opening and closing it isn't timed.
	const double time = CollectMails(kept);
	RemoveWindow<SocialMainLayer>();
	return time;
}

// `few` is n. In the sum row, work that goes through all earlier quests for each new one would
// tend to 16, as 100 * 100 is 16 times 25 * 25; in the others it would tend to 4.
static const struct {
	const char* name;
	int few;
	double (*time)(int count);
} kRows[] = {
	{"quests tracked, sum", 25, TrackQuests},
	{"a friend's line", 1000, HearUnseen},
	{"the same, page open", 250, HearOnPage},
	{"his talk opened", 250, OpenTalk},
	{"a mail collected", 100, CollectMails},
	{"the same, page open", 100, CollectOnPage},
};

TEST_CASE_FIXTURE(GameTest, "measure") {
	Game();
	MyHero().id = 1001;
	const TempFolder folder;
	settings::open(folder.path() + "/settings");
	OpenWindow<TaskTrackLayer>();
	std::printf("%-24s %6s %10s %10s %6s\n", "", "n", "n us", "4n us", "ratio");
	for (const auto& row : kRows) {
		std::vector<double> few, many, ratios;
		for (int round = 0; round < kRounds; ++round) {
			few.push_back(row.time(row.few));
			// Lets a frame pass outside the clock, so that work left for the next frame doesn't
			// burden the other count.
			Step();
			many.push_back(row.time(4 * row.few));
			Step();
			// Both counts of a round run close together, so a slow spell of the machine touches
			// both. The median is that of the five ratios, the third in order, not the ratio of
			// the medians.
			ratios.push_back(many.back() / few.back());
		}
		std::printf("%-24s %6d %10.0f %10.0f %6.1f\n", row.name, row.few, Median(few), Median(many), Median(ratios));
	}
	// Leaves the settings in the folder before `folder` goes out of scope.
	settings::open("");
}
