#pragma once
#include "engine/Callback.h"
#include "engine/Node.h"
#include <string>

namespace engine {
class Label;
}

// A text that can be tapped; it reports its id. Its top left corner is its place.
class LabelButton : public engine::Node {
public:
	static LabelButton* create(int id, const std::string& text, int fontSize);
	using Node::init;
	bool init(int id, const std::string& text, int fontSize);

	void setCallBack(const engine::Callback<int>& callback) { m_callback = callback; }
	void setPriority(int priority) override; // from then on, what lies below gets no touch of it
	void setColor(engine::Color color) override;
	void setOpacity(int opacity) override;
	engine::Label* label() const { return m_label; }

	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch& touch) override;

private:
	bool IsHit(engine::Point windowPoint) const;

	engine::RefPtr<engine::Label> m_label;
	engine::Callback<int> m_callback;
	int m_id = 0;
};
