#pragma once

// One object of a class for the whole process, made on first use:
//   class UserConfig : public Singleton<UserConfig> { … };
// Whoever frees it may use it again afterwards: a new one is made.
template <class T> class Singleton {
public:
	static T* GetInstance() {
		if (!s_instance) new T; // the constructor below registers it, so that T's own constructor may ask for the instance
		return static_cast<T*>(s_instance);
	}
	static bool HasInstance() { return s_instance; }
	static void FreeInstance() { delete static_cast<T*>(s_instance); }
	Singleton(const Singleton&) = delete;
	Singleton& operator=(const Singleton&) = delete;

protected:
	// Scripts may make further objects of some classes: those come and go without touching the one.
	Singleton() {
		if (!s_instance) s_instance = this;
	}
	~Singleton() {
		if (s_instance == this) s_instance = nullptr;
	}

private:
	inline static Singleton* s_instance = nullptr; // not a T*: it isn't a T yet when it registers
};
