#pragma once
#include "engine/Ref.h"
#include <cstring>
#include <type_traits>

namespace engine {

// A target and one of its member functions: Callback<Node*>(this, &PetPage::OnTouchMenu).
// The function may also take nothing. The target is held weakly: when it has gone, the callback still counts as set
// and calling it does nothing. During the call the target stays alive, and the callback itself may be replaced or destroyed.
template <class... Arguments> class Callback {
public:
	Callback() = default;
	Callback(std::nullptr_t) {}
	template <class T, class U> Callback(T* target, void (U::*function)(Arguments...)) {
		set(target, function, [](void* object, const unsigned char* bytes, Arguments... arguments) {
			void (U::*call)(Arguments...);
			std::memcpy(&call, bytes, sizeof(call));
			(static_cast<U*>(object)->*call)(static_cast<Arguments>(arguments)...);
		});
	}
	template <class T, class U, class = std::enable_if_t<(sizeof...(Arguments) > 0) && std::is_class_v<U>>> Callback(T* target, void (U::*function)()) {
		set(target, function, [](void* object, const unsigned char* bytes, Arguments...) {
			void (U::*call)();
			std::memcpy(&call, bytes, sizeof(call));
			(static_cast<U*>(object)->*call)();
		});
	}
	Callback(const Callback& other) noexcept { *this = other; }
	Callback& operator=(const Callback& other) noexcept {
		if (other.m_life) ++other.m_life->users;
		Target::unwatch(m_life);
		m_life = other.m_life;
		m_object = other.m_object;
		m_call = other.m_call;
		std::memcpy(m_function, other.m_function, sizeof(m_function));
		return *this;
	}
	~Callback() { Target::unwatch(m_life); }

	explicit operator bool() const { return m_life; }
	bool isAlive() const { return m_life && m_life->target; }
	// Same target object and same function.
	bool operator==(const Callback& other) const { return m_life == other.m_life && std::memcmp(m_function, other.m_function, sizeof(m_function)) == 0; }
	bool operator!=(const Callback& other) const { return !(*this == other); }
	// Null when nothing is set or the target has gone.
	Target* target() const { return m_life ? m_life->target : nullptr; }

	void operator()(Arguments... arguments) const {
		if (!isAlive()) return;
		Callback self(*this); // this callback may be gone when the function returns
		RefPtr<Ref> held(m_life->counted);
		self.m_call(self.m_object, self.m_function, static_cast<Arguments>(arguments)...);
	}

private:
	using Call = void (*)(void* object, const unsigned char* function, Arguments... arguments);

	template <class T, class Function> void set(T* target, Function function, Call call) {
		static_assert(std::is_base_of_v<Target, T>, "a callback's target derives from engine::Target or engine::Ref");
		static_assert(sizeof(function) <= sizeof(m_function));
		if (!target || !function) return;
		m_life = target->watch();
		m_object = baseOf(target, function);
		m_call = call;
		std::memcpy(m_function, &function, sizeof(function));
	}
	template <class T, class U, class... Any> static void* baseOf(T* target, void (U::*)(Any...)) { return static_cast<U*>(target); }

	Target::Life* m_life = nullptr;
	void* m_object = nullptr;
	Call m_call = nullptr;
	unsigned char m_function[16] = {};
};

}
