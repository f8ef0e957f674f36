/*
 * Keeps the pointer behind current(), which is null before construction and after destruction.
 */
#include "engine/Application.h"

namespace engine {

static Application* s_application = nullptr;

Application::Application() { s_application = this; }
Application::~Application() { s_application = nullptr; }
Application* Application::current() { return s_application; }

}
