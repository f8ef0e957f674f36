#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <vector>

class DungeonCard;
class ObjGridScrollView;
struct CopyInfo;
struct MineInfo;

// The dungeons of heroes or of pets as cards, and the chosen one's details. It stays hidden until the server has sent its list.
class CopyLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{42, 10};
	static CopyLayer* create();
	CopyLayer();
	~CopyLayer() override;
	bool init() override;

	void SetCopyLayerType(int type); // 0: those of heroes, else of pets. It asks for the list.
	void SelectWhenListed(int dungeon) { m_preferred = dungeon; }
	void LoadCopyList(const std::vector<CopyInfo>& list);
	void LoadMineList(const std::vector<MineInfo>& list, int value); // pet dungeons or mines

private:
	void BeginList();
	DungeonCard* AddCard(int kind);
	void SelectPreferred();
	void OnClickCopyCard(int card);
	void Describe(engine::Node* panel, int place, int tag, const std::string& text);
	void ShowDetailTexts(const engine::Node* panel, const std::string& first, const std::string& second, engine::Color color);
	void RemoveXunChongLayer() { removeFromParent(); }
	void Close();

	// ---- Dungeons of heroes
	const CopyInfo* Dungeon() const; // the selected one; null
	void ShowDungeon();
	void ShowAwards(std::vector<int> ids);
	void Enter();
	void Sweep();

	// ---- Of pets
	const MineInfo* PetDungeon() const;
	void ShowPetDungeon();
	void EnterPetDungeon();
	bool CanPayFor(const MineInfo& dungeon);
	void SweepPetDungeon();

	WIDGET(Node, m_copyNode1); // the details of a hero's dungeon
	WIDGET(Node, m_copyNode2); // of a pet's
	WIDGET(Menu, m_Menu);
	WIDGET(Menu, m_Menu1);
	WIDGET(Menu, m_MainMenu);
	WIDGET(Menu, m_itemMenu);
	engine::RefPtr<ObjGridScrollView> m_grid;
	int m_card = 0;
	int m_preferred = -1; // a dungeon's id
	bool m_isForPets = false;
	bool m_anyHasRounds = false; // of the pet dungeons, to sweep
};
