#pragma once
#include "engine/Label.h"
#include "world/UrvaAnim.h"

// A wedding procession on the map. The character that leads it carries it along.
class MarriageNode : public engine::Node {
public:
	static MarriageNode* create(int type, bool isSecondKind); // asks for the couple's happiness
	using Node::init;
	bool init(int type, bool isSecondKind);

	void updateFace(int facing); // from 0 to 7; with another it stays as it is
	void setOpacity(int opacity) override;
	void showLoveValue(int happiness, bool isOfSecondKind);
	void showMarriageLoveFlag(); // for a while, in place of the happiness

private:
	void EndFlag(engine::Node* flag);
	void ShowHappiness();

	std::vector<engine::RefPtr<UrvaAnim>> m_parts; // their tags are their slots
	engine::RefPtr<engine::Label> m_happiness; // once it is known
	int m_facing = -1;
	int m_flags = 0; // that are shown
	bool m_isSecondKind = false;
};
