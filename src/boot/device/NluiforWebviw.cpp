/*
 * Builds a window whose one button leads to CloseWindow, which has the Java side leave the web
 * view before the base class closes the window.
 */
#include "boot/device/NluiforWebviw.h"
#include "boot/device/CallJava.h"

static const int kClose = 834;

NluiforWebviw* NluiforWebviw::create() { return engine::Create<NluiforWebviw>(); }

bool NluiforWebviw::init() {
	static const Button<NluiforWebviw> kButtons[] = {{kClose, &NluiforWebviw::CloseWindow}};
	SetButtons("touchLayerMenu", kButtons);
	return InitWindow("ccb/basicLayer.ccbi", {-150, false});
}

void NluiforWebviw::CloseWindow() {
	CallJava_exitWebView();
	LayerEx::CloseWindow();
}
