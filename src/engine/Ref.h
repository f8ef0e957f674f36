#pragma once
#include <cstddef>
#include <type_traits>
#include <utility>

namespace engine {

class Ref;

// What a callback, a delegate pointer or a timer may point to without keeping it alive.
// They see at once when it has gone. A copy is a target of its own.
class Target {
public:
	// Shared by all who watch one target; outlives it.
	struct Life {
		int users = 1;
		Target* target = nullptr;
		Ref* counted = nullptr;
	};

	Target() = default;
	Target(const Target&) noexcept {}
	Target& operator=(const Target&) noexcept { return *this; }

	Life* watch() const;
	static void unwatch(Life* life) {
		if (life && --life->users == 0) end(life);
	}

protected:
	virtual ~Target() { expire(); }
	void expire();
	virtual Ref* counted() const { return nullptr; }

private:
	static void end(Life* life);
	mutable Life* m_life = nullptr;
};

void forgetInScripts(Ref* object); // Script.h

// A counted object. It is born with a count of 1; game code never counts by hand but holds it in a RefPtr.
// Main thread only.
class Ref : public Target {
public:
	Ref() = default;
	Ref(const Ref&) = delete;
	Ref& operator=(const Ref&) = delete;

	void retain() { ++m_count; }
	void release();
	int refCount() const { return m_count; }
	void setKnownToScripts() { m_knownToScripts = true; } // they are told when it goes

protected:
	~Ref() override { leaveScripts(); }

private:
	Ref* counted() const override { return const_cast<Ref*>(this); }
	void leaveScripts() {
		if (std::exchange(m_knownToScripts, false)) forgetInScripts(this);
	}
	int m_count = 1;
	bool m_knownToScripts = false;
};

// Holds a counted object.
template <class T> class RefPtr {
public:
	RefPtr() = default;
	RefPtr(std::nullptr_t) {}
	RefPtr(T* object) : m_object(object) {
		if (m_object) m_object->retain();
	}
	RefPtr(const RefPtr& other) : RefPtr(other.m_object) {}
	template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>> RefPtr(const RefPtr<U>& other) : RefPtr(other.get()) {}
	RefPtr(RefPtr&& other) noexcept : m_object(std::exchange(other.m_object, nullptr)) {}
	RefPtr& operator=(RefPtr other) noexcept {
		std::swap(m_object, other.m_object);
		return *this;
	}
	~RefPtr() {
		if (m_object) m_object->release();
	}

	T* get() const { return m_object; }
	T* operator->() const { return m_object; }
	T& operator*() const { return *m_object; }
	operator T*() const { return m_object; }

	// Takes over the count that a new object is born with.
	static RefPtr adopt(T* object) {
		RefPtr held;
		held.m_object = object;
		return held;
	}

private:
	T* m_object = nullptr;
};

// Looks at an object without keeping it alive; null once it has gone. T may be a plain interface (a delegate,
// a data source) of an object that derives from Target or Ref.
template <class T> class WeakPtr {
public:
	WeakPtr() = default;
	WeakPtr(std::nullptr_t) {}
	template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>> WeakPtr(U* object) : m_life(object ? object->watch() : nullptr), m_object(object) {}
	WeakPtr(const WeakPtr& other) : m_life(other.m_life), m_object(other.m_object) {
		if (m_life) ++m_life->users;
	}
	WeakPtr& operator=(WeakPtr other) noexcept {
		std::swap(m_life, other.m_life);
		std::swap(m_object, other.m_object);
		return *this;
	}
	~WeakPtr() { Target::unwatch(m_life); }

	T* get() const { return m_life && m_life->target ? m_object : nullptr; }
	T* operator->() const { return get(); }
	operator T*() const { return get(); }
	Ref* counted() const { return get() ? m_life->counted : nullptr; } // to keep it alive during a call

private:
	Target::Life* m_life = nullptr;
	T* m_object = nullptr;
};

// Objects that nobody holds yet live to the end of the frame.
void releaseAtFrameEnd(Ref* object);
void drainReleasePool(); // the director's, and that of tests without one

// What every static create() is made of: construct, init, hand to the frame's pool; null when init() fails.
template <class T, class... Arguments> T* Create(Arguments&&... arguments) {
	T* object = new T;
	if (!object->init(std::forward<Arguments>(arguments)...)) {
		object->release();
		return nullptr;
	}
	releaseAtFrameEnd(object);
	return object;
}

}
