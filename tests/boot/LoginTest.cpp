#include "boot/LoginMainLayer.h"
#include "boot/LoginSelectServerLayer.h"
#include "boot/qov_Download.h"
#include "control/ObjScrollView.h"
#include "data/stores/CAccount.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Files.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"

using namespace engine;

namespace {

Body Server(Body body, int number, int page, int state, int closed = 0, bool queue = false) {
	const std::string name = "Server" + std::to_string(number);
	body.Word(number).Word(page).Text(name).Text("10.0.0." + std::to_string(number)).UInt(8000).UInt(100 + number).Byte(state).Byte(number % 3).Byte(closed).Word(1);
	return body.Text(closed ? "3" : "").Byte(queue).Text("10.1.0." + std::to_string(number)).UInt(9000);
}

// Three servers: a full one with a queue, one that is closed, and a quiet one.
Body LoginInfo() {
	Body body = Body().Byte(1).UInt(77).Text("ticket").UInt(3);
	body = Server(body, 1, 1, 2, 0, true);
	body = Server(body, 2, 1, 1, 1);
	body = Server(body, 3, 2, 1);
	return body.Byte(0).Text("extra").Byte(1).Text("555").Byte(0);
}

struct LoginTest : GameTest {
	LoginTest() {
		SERVER_HOST = "account";
		SERVER_PORT = 7300;
		files::setWritablePath(m_folder.path()); // the password's key lies there
	}
	~LoginTest() {
		files::setWritablePath("");
		AD_CODE = 1;
		qov_Download::regShowReal = qov_Download::regShowBindPhone = 0;
	}

	LoginMainLayer* Console() { return GameScene::Current()->GetLoginConsole(); }
	Node* Screen() { return Console()->Screen<Node>(); }
	template <class T> static T* Find(Node* below, int index = 0) {
		for (Node* child : below->children()) {
			if (auto* found = dynamic_cast<T*>(child); found && index-- == 0) return found;
		}
		return nullptr;
	}
	void Type(int box, const std::string& text) {
		EditBox* line = Find<EditBox>(Screen(), box);
		REQUIRE(line);
		line->setText("");
		Tap(line->toWindow({10, 10}));
		REQUIRE(line->isOpen());
		textInput().insert(text);
		textInput().done();
	}
	void TapRow(int list, int row) { Tap(Find<ObjScrollView>(Screen(), list)->getCellByIndex(row)->toWindow({100, -40})); }
	TempFolder m_folder;
	static CAccount& Account() { return DataMgr::GetInstance()->GetAccount(); }
};

}

TEST_CASE_FIXTURE(LoginTest, "login: from the account to the hero's first step, by taps") {
	director().setFrameSize({1136, 640}); // a wide phone
	Start();
	Step();
	Shot("login_input");
	Tap(Screen(), 102);
	CHECK(Sent() == "");
	Type(0, "player1");
	Type(1, "secret1");
	Tap(Screen(), 102);
	CHECK(Connections() == "account:7300; ");
	CHECK(Sent().substr(0, 8) == "501: 0E ");
	Reply(506, Body().Word(1).Word(3).Text("Li").Byte(1).Byte(2).Byte(35));
	Reply(501, LoginInfo());
	CHECK(UserConfig::GetInstance()->GetUserAccount() == "player1");
	CHECK(UserConfig::GetInstance()->GetUserPassword() == "secret1");
	Step();
	Shot("login_start");

	Tap(Screen(), 107);
	REQUIRE(Console()->getLoginSelectServerLayer());
	Step();
	Shot("login_servers");
	TapRow(0, 1); // the newest area
	TapRow(1, 0);
	CHECK(Connections() == "");
	Step();
	Shot("login_servers2");
	TapRow(1, 0);
	CHECK(Connections() == "10.0.0.3:8000; ");
	CHECK(Sent().substr(0, 15) == "1: 4D 00 00 00 ");
	CHECK(UserConfig::GetInstance()->GetLastSelServerId() == 103);

	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(0));
	CHECK(Sent() == "2: 02 00");
	Reply(2, Body().Byte(2).Byte(0).Byte(2).Text("Wang").Text("Zhao"));
	Step();
	Shot("login_hero");
	Tap(Screen(), 106);
	Tap(Screen(), 101);
	CHECK(Sent() == "3: 08 00 5A 00 68 00 61 00 6F 00 01 00 05 01 01");
	Reply(3, Body().Byte(1).UInt(9).Text("Zhao").Zeros(3).UInt(0));
	CHECK(Sent() == "4: 09 00 00 00");
	director().setFrameSize({960, 640});
}
