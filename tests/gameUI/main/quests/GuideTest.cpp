#include "control/kit/Place.h"
#include "data/stores/CGuide.h"
#include "data/stores/CPet.h"
#include "data/stores/CWorld.h"
#include "engine/Director.h"
#include "engine/draw/Texture.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/guide/PushShow.h"
#include "gameUI/main/guide/Spotlight.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "net/NpcTalk.h"
#include "sample/pictures/Pictures.h"
#include "shell/GameScene.h"
#include "tests/gameUI/main/quests/Quests.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"

using namespace engine;
using namespace GuideCatalogue;

namespace {

// Stands for every window: it takes all touches, and answers the guide if it is told to.
class AnyWindow : public Layer {
public:
	bool init() override {
		setPriority(-148);
		setTouchEnabled(true);
		return Layer::init();
	}
	bool touchBegan(const Touch&) override {
		++touches;
		if (answers) GuideStep();
		return true;
	}
	int touches = 0;
	bool answers = true;
};

struct GuideTest : GameTest {
	GuideTest() {
		Game()->addChild(m_window = Create<AnyWindow>());
		// Counted before a guide runs, so that GuideNodes gives just what guides have added to the
		// scene.
		m_sceneChildren = GameScene::Current()->childCount();
	}
	static GuideMgr& Guides() { return *GuideMgr::GetInstance(); }
	static FuncPushMgr& Pushes() { return *FuncPushMgr::GetInstance(); }
	static bool IsGuiding() { return DataMgr::GetInstance()->GetGuide().isGuiding; }
	static int Setting(int key) { return DataMgr::GetInstance()->GetWorld().settings[size_t(key)]; }
	int GuideNodes() const { return GameScene::Current()->childCount() - m_sceneChildren; }
	// Ten points in from the area's origin. It needs a guide whose step has already set its area.
	void TapHole() { Tap(Guides().Area().origin() + Point{10, 10}); }

	// Looks twelve times, a second apart, because a forgotten timer would start something only
	// later; a push left to itself needs a little over ten seconds. At the end a server's message
	// must open its window as usual.
	void CheckNothingIsLeft() {
		for (int second = 0; second <= 11; ++second) {
			REQUIRE(!IsGuiding());
			REQUIRE(!touches().has(&Guides()));
			REQUIRE(!LastChild<Spotlight>(GameScene::Current()));
			REQUIRE(!Pushes().IsPlaying());
			REQUIRE(!LastChild<PushShow>(InGameLayer()));
			Leap(1);
		}
		Reply(13, Body().Byte(NpcOp::kSay).Text("Song").Text("Hello").Byte(0).Byte(0).Word(1));
		CHECK(FindWindow<NPCChatDialog>());
		RemoveWindow<NPCChatDialog>();
	}

	RefPtr<AnyWindow> m_window;
	int m_sceneChildren = 0;
};

}

TEST_CASE("guide: the catalogue's areas follow the window's width") {
	const struct {
		int guide;
		size_t step;
		Rect narrow;
		// The x at a width of 1136, which is 176 more than 960. What hangs on the left edge stays,
		// what hangs on the right moves by 176 (880 to 1056), and what is centred moves by half of
		// it, 88 (717 to 805).
		float wideX;
	} cases[] = {
		{0, 1, {180, 390, 70, 90}, 180}, // the window's own
		{5, 0, {2, 560, 75, 75}, 2}, // left edge
		{6, 0, {880, 190, 75, 75}, 1056}, // right edge
		{39, 0, {562, 555, 70, 75}, 738},
		{16, 3, {717, 38, 172, 62}, 805}, // centred
		{35, 1, {160, 330, 92, 81}, 248},
		{5, 2, {51, 210, 215, 96}, 139}, // the third pet
		{34, 0, {65, 175, 70, 55}, 65}, // the menu's buttons
		{30, 0, {265, 175, 70, 55}, 265},
		{32, 0, {467, 175, 70, 55}, 467},
	};
	for (const auto& one : cases) {
		CAPTURE(one.guide);
		// The 2 picks the third pet. The rectangles are the menu's buttons, from which guides 34,
		// 30 and 32 take their areas: 100, 300 and 500 become 65, 265 and 467. They don't follow
		// the width, since the test leaves them where they are.
		Screen screen{960, 2, {{{100, 200}, {80, 60}}, {{300, 200}, {80, 60}}, {{500, 200}, {80, 60}}}};
		const Step step = StepsOf(one.guide).at(one.step);
		CHECK(step.guide == one.guide);
		CHECK(AreaOf(step, screen) == one.narrow);
		screen.width = 1136;
		CHECK(AreaOf(step, screen) == Rect({one.wideX, one.narrow.y}, one.narrow.size()));
	}
	std::string known;
	// Starts below zero and runs past the last guide, since a number that isn't in the catalogue
	// must give an empty list.
	for (int guide = -1; guide < 50; ++guide)
		if (!StepsOf(guide).empty()) known += std::to_string(guide) + ' ';
	CHECK(known == "0 5 6 7 15 16 17 22 23 25 26 27 28 29 30 31 32 33 34 35 36 37 38 39 40 41 ");
}

TEST_CASE_FIXTURE(GuideTest, "guide: only one touch a second, in the hole, reaches the window; the last one ends it") {
	Game()->CreateGuideByIndex(17);
	Step(0.6f);
	TapHole(); // not yet armed
	Step(0.3f);
	CHECK(Shows(GameScene::Current(), "Choose your mount."));
	Shot("guide");
	// Beside the hole, which spans x 61 to 279. A miss locks touches for a second just as a hit
	// does.
	Tap({700, 100});
	Step(0.6f);
	TapHole(); // too soon after the miss
	GuideStep(); // whoever calls: the last touch that counted was beside the hole
	CHECK(m_window->touches == 0);
	CHECK(Guides().Area() == Rect(61, 400, 218, 98));

	// Makes 1.1 seconds since the miss, so the next touch counts.
	Step(0.5f);
	TapHole();
	CHECK(m_window->touches == 1);
	GuideStep(); // the same touch doesn't count twice
	CHECK(Guides().Area() == Rect(750, 60, 130, 50));
	CHECK(Setting(47) == 17);
	Step(1.5f);
	MyHero().level = 20;
	TapHole();
	CHECK(Setting(47) == 0);
	CHECK(FindWindow<TaskTrackLayer>()->childByTag(TaskTrackLayer::kFingerTag));
	CHECK(GuideNodes() == 0);
	Sent();
	// A late call after the end must not start a step or send anything.
	Guides().RunNextStep();
	CHECK(Sent() == "");
	CheckNothingIsLeft();
}

TEST_CASE_FIXTURE(GuideTest, "guide: a touch that leads nowhere ends it, and the server isn't told") {
	m_window->answers = false;
	Game()->CreateGuideByIndex(15);
	Step(1);
	TapHole();
	// The window has taken the touch without answering. The guide still waits after 1.1 seconds
	// and has given up by 1.3.
	Step(1.1f);
	CHECK(IsGuiding());
	Step(0.2f);
	// A guide that gives up leaves its number here; one that is played to its end sets it to 0.
	CHECK(Setting(47) == 15);
	CheckNothingIsLeft();
}

TEST_CASE_FIXTURE(GuideTest, "guide: a new one takes the old one's place; an unknown one changes nothing") {
	Game()->CreateGuideByIndex(15);
	Step(1);
	// Measured and not written as a number: every later step must have as many nodes, or something
	// of the step before has stayed.
	const int ofOneStep = GuideNodes();
	// 24 isn't in the catalogue, so the running guide goes on.
	Guides().CreateGuideWithIndex(24);
	CHECK(GuideNodes() == ofOneStep);
	Game()->CreateGuideByIndex(25);
	// The old guide's nodes go at once, while the new one's come only after its delay.
	CHECK(GuideNodes() == 0);
	for (int step = 0; step < 3; ++step) {
		Step(1.1f);
		CHECK(GuideNodes() == ofOneStep);
		Sent();
		TapHole();
	}
	CHECK(Sent(190) != ""); // this one ends by leaving the dungeon
}

TEST_CASE_FIXTURE(GuideTest, "guide: evolution points at the pet that is nearest to its next star") {
	for (int exp : {10, 50, 50}) {
		PetData& pet = DataMgr::GetInstance()->GetPet().pets.emplace_back();
		pet.Property.zhandouli = 1000 - int(DataMgr::GetInstance()->GetPet().pets.size());
		pet.Property.avoluteExp = exp;
	}
	Game()->CreateGuideByIndex(5);
	for (int step = 0; step < 2; ++step) {
		Step(1.1f);
		TapHole();
	}
	// The second and third pets tie at 50, and the first of them wins. Its row lies one height of
	// 96 from the third's, which is at 210 in the catalogue's test.
	CHECK(Guides().Area() == Rect(51, 306, 215, 96));
}

TEST_CASE_FIXTURE(GuideTest, "guide: scripts run their own") {
	CHECK(Script("local guides = GuideMgr:GetInstance() guides:setLayerTarget(GameScene:sharedGameScene()) guides:CreateGuideWithIndex(0)") == "");
	Step(0.5f);
	TapHole();
	CHECK(Script("GuideMgr:GetInstance():RunNextStep()") == "");
	// 180 is the x of the guide's second step, so the script's call hasn't led past it.
	CHECK(Guides().Area().x == 180);
	CHECK(Script("GuideMgr:GetInstance():CloseCurrGuide() GuideMgr:GetInstance():RunYellowArrow()") == "");
	CheckNothingIsLeft();
}

TEST_CASE_FIXTURE(GuideTest, "guide and push: cut off at any moment, they leave nothing behind") {
	const std::function<void()> cuts[] = {
		[this] {
			Game()->ChangeScene(MyHero());
			FinishLoading();
		},
		[this] { // and somebody else begins to play
			GameScene::Current()->LeaveAccount();
			Game();
		},
	};
	// The push waits, shows, flies, has landed; its guide waits, shows, is armed, waits for an answer.
	for (const auto& cut : cuts)
		for (int tenths : {1, 6, 9, 13, 16, 21, 27, 32}) {
			CAPTURE(tenths);
			Pushes().createPushEffectByIndex(1);
			for (int now = 0; now < tenths; ++now) {
				// The tap at 0.7 seconds sends the push on its flight early, and the one at 3.0
				// falls into the guide's hole. A shorter run is cut before them: 6 tenths has
				// neither, 27 only the first.
				if (now == 7) Tap({480, 100});
				if (now == 30) TapHole();
				Step(0.1f);
			}
			cut();
			CheckNothingIsLeft();
		}
}

TEST_CASE_FIXTURE(GuideTest, "guide: it goes with the in-game layer") {
	Game()->CreateGuideByIndex(15);
	Step(1);
	// The spotlight hangs in the scene and not in this layer, so it doesn't vanish with the layer
	// by itself.
	Game()->removeFromParent();
	CHECK(!IsGuiding());
	CHECK(!touches().has(&Guides()));
	CHECK(!LastChild<Spotlight>(GameScene::Current()));
}

TEST_CASE_FIXTURE(GuideTest, "push: it takes all touches, flies home, switches its button on and starts its guide") {
	MyHero().level = 1;
	GameMenu* menu = FindWindow<GameMenu>();
	// Without the button the push has to bring it back itself.
	menu->RemoveMenuItemByTag(MenuButton::kPetDungeons);
	Pushes().createPushEffectByIndex(9);
	Tap({480, 100}); // before anything is shown
	// doctest runs the whole test once for each subcase. A tap starts the flight at once,
	// otherwise it starts after ten seconds; the landing comes between 0.4 and 0.6 seconds later.
	float untilFlight = 0;
	SUBCASE("after a tap") {
		Step(1);
		Tap({480, 100});
	}
	SUBCASE("by itself") { untilFlight = 10; }
	Step(untilFlight + 0.4f);
	CHECK(Pushes().IsPlaying());
	CHECK(Setting(57) == 0);
	Step(0.2f);
	CHECK(!Pushes().IsPlaying());
	CHECK(m_window->touches == 0);
	// Hex 39 is 57: push n is recorded in setting 48 + n, here 48 + 9, and only once it has
	// landed.
	CHECK(Sent(145) == "145: 39 01 00 00 00");
	const Node* button = menu->FindButton(MenuButton::kPetDungeons);
	REQUIRE(button);
	Step(0.2f);
	CHECK(CGuide::GetCurGuideIndex() == 30);
	CHECK(Guides().Area().contains(button->toWindow(Middle(button))));
}

TEST_CASE_FIXTURE(GuideTest, "push: a second one finishes the first, without its guide; in a battle the last one waits") {
	Pushes().createPushEffectByIndex(6);
	Step(1);
	Pushes().createPushEffectByIndex(4);
	CHECK(Setting(54) == 1);
	Step(11);
	CHECK(Setting(52) == 1);
	CHECK(!IsGuiding());

	Game()->m_battleMode = true;
	// 5 takes the place of 3, while 13 and -1 leave it waiting. So what is sent below is setting
	// 48 + 5 = 53, hex 35.
	for (int feature : {3, 5, 13, -1}) Pushes().createPushEffectByIndex(feature);
	CHECK(!Pushes().IsPlaying());
	Game()->m_battleMode = false;
	Sent();
	// The second round shows that a push once played no longer waits: its setting is sent a single
	// time.
	for (int time = 0; time < 2; ++time) {
		Pushes().PlayDeferred();
		Step(11);
	}
	Pushes().createPushEffectByIndex(12); // has nothing to show or to save
	CHECK(Sent(145) == "145: 35 01 00 00 00");
	CheckNothingIsLeft();
}

TEST_CASE_FIXTURE(GuideTest, "push: without its icon it ends at the tap, and its guide works without pictures") {
	ExpectError("setHighLightRect");
	SamplePictures::Remove();
	// Drops textures still in memory, which could otherwise stand in for the removed pictures.
	textures().dropUnused();
	Pushes().createPushEffectByIndex(0);
	Step(1);
	Tap({480, 100});
	CHECK(!Pushes().IsPlaying());
	CHECK(Setting(48) == 1);
	for (int step = 0; step < 5; ++step) {
		Step(1.3f);
		CHECK(IsGuiding());
		TapHole();
	}
	CHECK(m_window->touches == 5);
	// The pictures are shared, so later tests need them back.
	SamplePictures::Install();
	CheckNothingIsLeft();
}
