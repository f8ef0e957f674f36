#pragma once
#include "boot/login/LoginMainLayer.h"
#include "boot/update/qov_Download.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/tables/DataConsts.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/platform/Files.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"

// The answer to an account login, with three servers: a preferred one with a queue, one that is closed, and a quiet one.
struct LoginInfo {
	std::string extra = "extra";
	bool isKorean = false;
	int deletionTime = 0, deletionState = 0;
	bool hasPhone = true;

	static void AddServer(Body& body, int number, int page, int state, int closed, int queue) {
		body.Word(number).Word(page).Text("Server" + std::to_string(number)).Text("10.0.0." + std::to_string(number)).UInt(8000).UInt(100 + number);
		body.Byte(state).Byte(number % 3).Byte(closed).Word(1).Text(closed ? "3" : "").Byte(queue).Text("10.1.0." + std::to_string(number)).UInt(9000);
	}
	static void AddServers(Body& body) {
		body.UInt(3);
		AddServer(body, 1, 1, 2, 0, 1);
		AddServer(body, 2, 1, 1, 1, 0);
		AddServer(body, 3, 2, 1, 0, 0);
	}
	operator Body() const {
		Body body = Body().Byte(1).UInt(77).Text("ticket");
		if (isKorean) body.UInt(deletionTime).Byte(deletionState);
		AddServers(body);
		return body.Byte(0).Text(extra).Byte(hasPhone).Text("555").Byte(0);
	}
};

// The game at its login console, on the official edition unless the test says otherwise.
struct LoginTest : GameTest {
	LoginTest() {
		SERVER_HOST = "account";
		SERVER_PORT = 7300;
		engine::files::setWritablePath(m_folder.path()); // the password's key lies there
	}
	~LoginTest() {
		engine::files::setWritablePath("");
		engine::director().setFrameSize({960, 640});
		AD_CODE = 1;
		onlineChatFlag = 0;
		qov_Download::regShowReal = qov_Download::regShowBindPhone = 0;
	}

	static LoginMainLayer* Console() { return LoginMainLayer::Current(); }
	static engine::Node* Screen() { return Console()->Screen<engine::Node>(); }
	void Type(int line, const std::string& text) {
		auto* box = finger::find<engine::EditBox>(Screen(), line);
		REQUIRE(box);
		finger::type(box, text);
	}
	void TapRow(int list, int row) { Tap(finger::find<ObjScrollView>(Screen(), list)->getCellByIndex(row)->toWindow({100, -40})); }

	void LogIn(const std::string& account, const std::string& password, const LoginInfo& answer = {}) {
		Type(0, account);
		Type(1, password);
		Tap(Screen(), 102);
		Reply(501, answer);
		Connections();
		Sent();
	}
	static engine::Node* LostDialog() { return GameScene::Current()->childByTag(8866); }
	void LoseConnection() {
		GameScene::Current()->m_heartSilence = 100; // without a socket, this is how the game learns of it
		Step(2.1f);
	}
	void ConfirmLoss() {
		REQUIRE(LostDialog());
		Tap(LostDialog(), 101);
	}

	// Whether a text stands anywhere on the screen.
	static bool Shows(const std::string& text) { return Says(engine::director().scene(), text); }
	static bool Shows(int textId) { return Shows(Str(textId)); }

	TempFolder m_folder;
};
