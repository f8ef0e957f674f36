#pragma once
#include "data/records/Hero.h"
#include "engine/Node.h"
#include "world/characters/Walking.h"
#include <string>
#include <vector>

class GameMap;
class MarriageNode;
class MonsterNode;
class UrvaAnim;
struct HeroEffectData;
namespace engine {
class Label;
class Sprite;
}

// A character: the player's own, another player, a member behind his leader, or a model in a window.
// On the map its place is the point between its feet. Points that the server or the path finder gives count from the map's top.
class qov_hero : public engine::Node { // tolua_export
public:
	static constexpr int kFairyShape = 300; // of the flying fairies' field

	static qov_hero* create(const HeroData& data); // tolua_export
	qov_hero();
	~qov_hero() override;
	using Node::init;
	bool init(const HeroData& data);
	void enter() override;
	void exit() override;
	bool touchBegan(const engine::Touch& touch) override;

	HeroData& GetHeroData() { return m_data; } // its own copy // tolua_export
	bool IsMapHero() const { return Map(); } // stands on the map
	bool IsHidden() const { return m_isHidden; } // not shown and not animated; all but the player's own begin so
	UrvaAnim* GetHeroNode() const; // the body
	engine::Point GetLogicPoint() const; // in cells, not rounded // tolua_export
	int GetSpeed() const { return m_speed; } // points a second
	void SetSpeed(int speed) { m_speed = speed; }
	void saveSpeed();
	void recoverSpeed();
	bool IsInParade() const { return m_savedSpeed != 0; } // which sets its pace, and whose car stands for it

	// ---- Showing. The map decides who is seen.
	void StartNow(); // tolua_export
	void Stop(); // never the player's own // tolua_export

	// ---- Walking
	void SetDirection(engine::Point direction); // of the joystick: -1, 0 or 1 each // tolua_export
	void SetMoveState(int directionIndex); // turns without walking
	void StopMove(); // tolua_export
	void ResetToNormalState(); // stands
	void SetPause(bool pause) { m_isPaused = pause; } // stays where it is, whatever it is told
	void StartAutoMove(const std::vector<engine::Point>& path); // CAStar's
	void AddMovePath(engine::Point to, bool unused = false); // where the server has seen it
	void ResetCertainPath(const std::vector<engine::Point>& path); // in map points
	void MoveAlongCertainPath();
	bool IsCertainPathMoving() const { return m_walk == kPreset; }
	bool IsPathMoving() const { return m_walk == kRoute || m_walk == kReports; } // along the path finder's way or the server's points
	// The end of a path: true on arrival, false when the joystick cut it short. Called once.
	void SetPathEndCallback(const engine::Callback<bool, engine::Node*>& callback) { m_pathEnd = callback; }
	void SetMoveCallback(const engine::Callback<engine::Point>& callback) { m_moved = callback; } // tells the new cell, not rounded
	void SetTapCallback(const engine::Callback<engine::Node*>& callback) { m_tapped = callback; } // of other players
	void PlaceAt(engine::Point place); // at once, on the map; those who walk behind it go with it
	void SetFishingMode(bool on);

	// ---- Team. The map tells its characters what their players' records say.
	void SetLeader(qov_hero* leader); // walks behind it from now on; null: by itself
	qov_hero* getLeader() const { return m_leader; }
	void SetTeam(int id, bool isAway);
	void SetTeamId(int id); // of the player, for whom it stands on the map // tolua_export
	bool IsFollowed() const; // by anyone, also by a pet or a cart
	std::vector<qov_hero*> GetFollowHero() const { return {m_followers.begin(), m_followers.end()}; }
	void setFollowVisible(bool visible);

	// ---- Looks
	void UpdateGender(int sex);
	void UpdateFsModel(const HeroData& data); // ascension
	void UpdateFishModel(const HeroData& data);
	void UpdateHeroUrva(); // the body with all its layers
	void UpdateHorseUrva(); // the mount, then the body
	void SetRideHorse(const std::vector<HorseData>& horses, int index);
	void HideRideHorse();
	std::vector<UrvaAnim*> GetHorseNodes() const;
	void SetHorseNodesOpacity(int opacity);
	void SetHorseNodesVisible(bool visible);
	void UpdateLights(int id); // tolua_export
	void UpdateWings(int id); // tolua_export
	void SetWeaponEffect(int weaponId, int glowId); // tolua_export
	void SetShenqiType(int artifactId); // tolua_export
	void SetTransformShape(bool on, int monsterId, const std::string& label); // tolua_export
	void UpdateShapeState(int state); // 1 hides the shape
	void AddDoubleRide(const HeroData& partner);
	void CancellDoubleRide();
	void HideHeroShadow(bool hide); // tolua_export

	// ---- Labels and marks
	void UpdateHeroName(const std::string& name);
	void HideHeroName(bool hide); // tolua_export
	void SetHeroNameColor(engine::Color color);
	void UpdateTitleShow(const HeroData& data); // tolua_export
	void RemoveTitleByType(int type);
	void UpdateFactionName(const std::string& name, int rankType, int heroId, int factionId);
	void UpdateJieYiName(const std::string& name, int heroId, int jieYiId);
	void SetVipLevel(int level); // tolua_export
	void SetMedalType(int medalId); // tolua_export
	void SetBattleState(int state);
	void UpdateState(int state);
	void SetHookState(bool on);
	void SetAutoPathState(bool on);
	void SetIsChoose(bool chosen); // tolua_export
	void SetLightRing(bool on, int opacity, engine::Color color);
	void AddGuangHuan(int auraId);
	float AdjustHeadPos() const; // of the player's own head, 0 for others

	// ---- Companions
	void AddPetFllow(int petId, const std::string& name, int quality); // 0: none
	void ShowPet(); // or take it away: it only walks where nobody else does
	void UpdateConvoy(const ConvoyData& data, int state);
	void DelConvoy(const ConvoyData& data);
	void BreakConvoyCheck(); // asks how the escort of a mine goes on, when something has interrupted it
	void setFootId(int id);
	void setMarriageNode(MarriageNode* car);
	void setMarriageData(const HeroData& data);
	void setMarriageStartPos(int x, int y);
	void setBaseIndex(int index) { m_paradeStep = index; }
	void showMarriageLoveFlag();

private:
	enum Child {
		kConvoySign = -2,
		kMedal = -3,
		kArtifact = -4,
		kVipMark = -5,
		kLeaderMark = -6,
		kName = -7,
		kBody = -8,
		kBattleMark = -9,
		kHookMark = -10,
		kAutoPathMark = -11,
		kLightRing = -12,
		kShapeMark = -13,
		kFactionTitle = -14,
		kShadow = -15,
		kShapeLabel = -16,
		kMasterTitle = -17,
		kSpouseTitle = -18,
		kRealmTitle = -19,
		kServerPrefix = -20,
		kJieYiTitle = -21,
		kShieldRing = -22,
		kAura = -23,
		kMount = 112, // and the eight behind it
		kChosen = 223
	};
	static constexpr size_t kMountLayers = 9;
	static constexpr int kTitles[] = {kFactionTitle, kMasterTitle, kSpouseTitle, kRealmTitle, kJieYiTitle}; // it wears one of them

	GameMap* Map() const; // null elsewhere
	bool IsMine() const; // the player's own
	bool IsHeld() const; // stays where it is
	bool IsTransformed() const { return m_shapeId > 0; }
	bool HasSceneShape() const { return IsTransformed() && m_shapeId != m_data.TransformMonsterId; } // everybody looks like that there
	bool IsRiding() const { return m_data.GetHorseId() != 0; }
	void Rest();
	void Unlink();

	// ---- Walking (qov_heroWalk.cpp). Points on the way count like nodes on the map.
	enum Walk {
		kStands,
		kJoystick,
		kRoute, // the path finder's
		kReports, // places where the server has seen it
		kPreset
	};
	void SetWalk(Walk walk);
	void OnWalk(float seconds);
	void StepByJoystick(float seconds);
	bool StartLeg(); // false at the end of the way
	void EndWalk();
	void Halt();
	void CallPathEnd(bool arrived, engine::Node* node);
	void SetMoving(int facing);
	void StandHere(int z); // after a step: depth, translucency
	void Put(engine::Point place);
	void TellPlace(engine::Point grid) const; // the server
	void Remember(engine::Point place, size_t most);
	bool HasTrail(size_t steps) const { return m_trail.size() > steps; }
	engine::Point Behind(size_t steps) const { return m_trail[m_trail.size() - steps]; }
	void PlaceHidden(engine::Point to);
	void PlaceCompanions();
	void LeadFollowers();
	void LeadCompanion(engine::Point to);
	void SetUpdateMove(engine::Point to);
	void WalkTo(engine::Point to);
	void SaveParadeStep();
	void syncMarriageHeroPosition();

	// ---- Looks (qov_heroLook.cpp)
	struct Layer {
		std::string picture, animation;
		std::vector<int> zOrders; // by facing
		bool isLoaded = false;
		bool operator==(const Layer& other) const { return picture == other.picture && animation == other.animation; }
	};
	struct Model {
		engine::RefPtr<UrvaAnim> node;
		std::vector<Layer> layers;
	};
	struct MountLayer {
		engine::RefPtr<UrvaAnim> node;
		std::string name;
		engine::RefPtr<engine::Ref> loaded[2]; // standing and running: kept, so that a change reads no files
	};
	std::string BodyName() const;
	std::vector<HeroEffectData> Effects() const;
	std::vector<Layer> LayersOf(bool runs) const;
	bool FitModel(Model& model, bool runs); // false when it was so already
	void MakeModel(Model& model, bool runs);
	void PrepareToRun(); // so that the first step finds its pictures
	void ShowBody();
	void PlayBody();
	void MakeMount();
	void ShowMount();
	std::string LoadMount(MountLayer& layer, bool runs) const; // the name of its files
	void CreateShenqi();
	void ShenQiMoveUpdate();
	void ShowShapeMarks(const std::string& label);
	void ChangePosByDir();

	// ---- Labels (qov_heroLabels.cpp)
	struct Title {
		int tag = 0; // none
		std::string text;
		engine::Color color;
	};
	void CreateNames();
	engine::Color NameColor() const;
	engine::Label* Write(int tag, int z, const std::string& text, engine::Color color);
	engine::Node* TitleNode() const;
	Title ChooseTitle() const;
	void ShowTitle(const Title& title);
	void LayOutNames();
	void CreateVipLevel();
	void CreateMedal();
	void UpdateMedalTeamPos();
	void UpdateLeaderMark();
	float HeadHeight() const;
	UrvaAnim* AddRing(int tag, int z, const std::string& name, float interval, int opacity, engine::Color color);
	void UpdateZhaoZi();

	// ---- Companions (qov_heroCompanions.cpp)
	MonsterNode* AddCompanion(int monsterId, engine::Color nameColor);
	void RemoveCompanion(engine::RefPtr<MonsterNode>& companion);
	engine::Point PlaceBehind() const;
	void ShowConvoy();
	void HideConvoy();
	void AddLevelTo(engine::Sprite* sign) const;
	void BreakConvoyCallBack();
	void updateFootPrint();
	void cleanFootPrint();

	HeroData m_data;
	bool m_isHidden = true, m_isResting = false, m_isPaused = false, m_isFishing = false;
	int m_speed = 0, m_savedSpeed = 0; // saved while a parade sets the pace

	Walk m_walk = kStands;
	int m_moveState = Facing::kNone; // where it walks to
	int m_facing = 0;
	Leg m_leg;
	std::vector<engine::Point> m_route, m_preset;
	std::vector<engine::Point> m_trail; // its last places, for those who walk behind it
	engine::Point m_companionMark; // the joystick's steps are too short for those who walk by themselves
	float m_sinceMoved = 0; // the last time that the owner was told
	int m_pace = 0; // of the next leg, when a leader sets it
	engine::Callback<bool, engine::Node*> m_pathEnd;
	engine::Callback<engine::Point> m_moved;
	engine::Callback<engine::Node*> m_tapped;
	engine::WeakPtr<qov_hero> m_leader;
	std::vector<engine::RefPtr<qov_hero>> m_followers; // this one leads them all

	Model m_stand, m_run; // one of them is shown
	std::vector<MountLayer> m_mount;
	int m_mountId = 0;
	int m_shapeId = 0; // of the monster that it looks like
	bool m_isTranslucent = false;
	engine::RefPtr<qov_hero> m_partner; // the second rider
	bool m_isPartner = false;

	struct {
		int id = 0;
		std::string name;
		int quality = 0;
	} m_pet;
	engine::RefPtr<MonsterNode> m_followPet, m_convoyCart; // children of the map
	std::vector<engine::RefPtr<engine::Node>> m_footPrints; // also
	engine::Point m_lastFootPrint;
	engine::WeakPtr<MarriageNode> m_car;
	engine::Point m_paradeStart;
	int m_paradeStep = 0;
}; // tolua_export
