/*
 * Gives no input dialog: create returns null, and mode and titles are dropped.
 */
#include "control/InputMsgDialog.h"
#include "engine/Pending.h"

PENDING InputMsgDialog* InputMsgDialog::create() { return nullptr; }
PENDING void InputMsgDialog::setMode(int) {}
PENDING void InputMsgDialog::setTitle(const std::string&, const std::string&) {}
