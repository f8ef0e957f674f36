#pragma once
#include "control/LayerEx.h"
#include "engine/EditBox.h"
#include "shell/helpers/AwaitedAnswer.h"

class qov_Stream;

// The screen to create a hero: one of three sects, man or woman, and a name that the server suggests or the player types.
class LoginCreateHeroLayer : public LayerEx, public engine::EditBoxDelegate {
public:
	static LoginCreateHeroLayer* create();
	bool init() override;
	void enter() override;
	void exit() override;

	void DealMsgCheckHeroName(qov_Stream& body);
	void DealMsgRefused() { m_answer.Came(); } // the player may try another one

private:
	void SpreadLayout();
	void OnHero(int tag);
	void UpdateINF(int hero);
	void OnRandomName();
	void SuggestName();
	void CreateHero();
	void CloseScreen();
	void editReturned(engine::EditBox* box) override;
	void SetName(const std::string& name, int reason); // text id of why it won't do; 0: it will
	int Sex() const { return m_heroIndex % 2; }

	WIDGET(Sprite, m_cike_nameSprite); // the sect's name
	WIDGET(Sprite, m_cike_shuomingSprite); // and what is said of it
	engine::RefPtr<engine::EditBox> m_box;
	engine::RefPtr<engine::Sprite> m_mark, m_heroPicture;
	std::vector<std::string> m_names[2]; // suggested for men and for women
	std::string m_name;
	int m_nameError = 0;
	int m_heroIndex = -1;
	AwaitedAnswer m_answer; // to "create"; when it succeeds, this screen goes with the console
	float m_savedMusicVolume = 0;
};
