#pragma once
#include "control/Window.h"
#include "data/records/Chat.h"

class AysLabel;

// The banner near the screen's top, through which the loudspeaker's messages of all servers run. They wait in CChat.
class AllServerBanner : public engine::Node {
public:
	static constexpr WindowPlace kPlace{20000, 20000};
	static AllServerBanner* create();
	bool init() override;

	void Wake(); // a message has come; it waits if another is being shown
	const AllSerMsgInfo* Shown() const { return m_isBusy ? &m_message : nullptr; }

private:
	bool TakeNext();
	void MakePlainStrip(bool unrolls);
	void MakeTopicBar();
	void Scroll();
	void update(float dt) override;
	void FadeOut();
	void Clear();

	AllSerMsgInfo m_message;
	engine::WeakPtr<AysLabel> m_text;
	bool m_isBusy = false; // opens or scrolls
};
