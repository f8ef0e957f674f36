#pragma once
#include <map>
#include <memory>

namespace sample {

// One object of each type that is asked for, made on first use. So a feature keeps what is its own in its own file:
//   namespace { struct Mailbox { std::vector<Mail> mails; }; }
//   hero.State<Mailbox>().mails.push_back(mail);
// Never in a static variable: each test has a server of its own.
class States {
public:
	template <class T> T& State() {
		static char key;
		std::shared_ptr<void>& state = m_states[&key];
		if (!state) state = std::make_shared<T>();
		return *static_cast<T*>(state.get());
	}

private:
	std::map<const void*, std::shared_ptr<void>> m_states;
};

}
