/*
 * Creates a real dialog through engine::Create, unlike the create functions that return null, but
 * its texts, priority and colour are ignored.
 */
#include "control/DialogOKCancel.h"
#include "engine/Pending.h"

PENDING DialogOKCancel* DialogOKCancel::create() { return engine::Create<DialogOKCancel>(); }
PENDING void DialogOKCancel::SetText(const std::string&, const std::string&) {}
PENDING void DialogOKCancel::SetPriority(int) {}
PENDING void DialogOKCancel::ChangeButtonColor() {}
// The callback is not stored, so it will not run later.
PENDING void DialogOKCancel::SetOKCallBack(const engine::Callback<engine::Node*>&) {}
