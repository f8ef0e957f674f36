/*
 * Creates a real dialog object but ignores its text, colour, priority and callback.
 */
#include "control/NoteDialog1.h"
#include "engine/Pending.h"

// Unlike a null result, this lets callers go on to the setters below.
PENDING NoteDialog1* NoteDialog1::create() { return engine::Create<NoteDialog1>(); }
PENDING void NoteDialog1::SetText(const std::string&, const std::string&, int, engine::Color) {}
PENDING void NoteDialog1::SetPriority(int) {}
PENDING void NoteDialog1::HideCloseButton() {}
PENDING void NoteDialog1::SetCallBack(const engine::Callback<engine::Node*>&) {}
