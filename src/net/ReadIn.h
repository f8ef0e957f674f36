#pragma once
#include "control/Window.h"

class qov_Stream;

// The handler of a reply that a window reads itself, and nobody while it is closed.
template <class Window, void (Window::*Read)(qov_Stream&)> void ReadIn(qov_Stream& body) {
	if (Window* window = FindWindow<Window>()) (window->*Read)(body);
}

// The same for one that the in-game layer reads.
template <class Layer, void (Layer::*Read)(qov_Stream&)> void ReadInLayer(qov_Stream& body) {
	if (Layer* layer = Layer::Current()) (layer->*Read)(body);
}
