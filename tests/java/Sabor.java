package qov.sabor;

import static qov.test.TestApp.note;

// What the aggregator's channel has of its own.
class SdkApi {
	static void goSABORLogout() { note("goSABORLogout"); }
	static void goSABORExit() { note("goSABORExit"); }
}
