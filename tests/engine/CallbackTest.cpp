/*
 * Checks that a Callback calls its target, compares by target and method, does nothing when empty,
 * and copes with a target that dies before or during the call.
 */
#include "engine/Callback.h"
#include "tests/support/GameTest.h"
#include <memory>

using engine::Callback;
using engine::RefPtr;

namespace {
struct Page : engine::Ref {
	void OnTap(int tag) { log += std::to_string(tag); }
	void OnClose() { log += "c"; }
	void DropSelf(int) {
		*owner = nullptr;
		// This touches a member after the last reference is gone, so it works only while the
		// running call keeps the page alive.
		log += "still here";
	}
	std::string log;
	RefPtr<Page>* owner = nullptr;
};
struct Padding {
	virtual ~Padding() = default;
	int bytes[4] = {};
};
// Padding comes first, so the Target base lies at an offset inside the object and a mixed-up
// pointer would show in got.
struct Delegate : Padding, engine::Target {
	[[gnu::noinline]] ~Delegate() override = default; // else gcc warns of a call that never comes
	void Call(int value) { got = value; }
	int got = 0;
};
}

TEST_CASE_FIXTURE(GameTest, "callback: holds its target weakly and stays set") {
	auto page = RefPtr<Page>::adopt(new Page);
	Callback<int> tap(page.get(), &Page::OnTap), close(page.get(), &Page::OnClose), none;
	tap(7);
	close(1);
	CHECK(page->log == "7c");
	CHECK(tap != close);
	CHECK(tap == Callback<int>(page.get(), &Page::OnTap));
	CHECK_FALSE(none);
	none(1);
	page = nullptr;
	CHECK(tap);
	CHECK_FALSE(tap.isAlive());
	tap(8);

	auto delegate = std::make_unique<Delegate>();
	Callback<int> call(delegate.get(), &Delegate::Call);
	call(5);
	CHECK(delegate->got == 5);
	delegate.reset();
	call(6);
}

TEST_CASE_FIXTURE(GameTest, "callback: the target outlives its own removal until the call returns") {
	auto page = RefPtr<Page>::adopt(new Page);
	page->owner = &page;
	Callback<int>* tap = new Callback<int>(page.get(), &Page::DropSelf);
	(*tap)(0);
	CHECK(page.get() == nullptr);
	delete tap;
}
