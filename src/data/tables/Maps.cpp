/*
 * Loads three map tables: scenes with their gates, map sizes, and gates grouped by scene for path
 * finding. Each loader returns at once when its table is already filled, and it reads fields
 * strictly in file order, so moving a read shifts everything behind it. The getters below only
 * look up what was loaded.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"

void LoadScenes(Tables& tables) {
	if (!tables.scenes.IsEmpty()) return;
	DataFile file("map_scene.dat");
	file.Rows(file.Byte(), [&] {
		MapInfo scene;
		scene.id = file.Word();
		scene.picId = file.Word();
		scene.name = file.Text();
		// The gate count stands after the name in the file and is read at this call, before the
		// first gate.
		file.Rows(file.Byte(), [&] {
			MapGateData& gate = scene.gates.emplace_back();
			gate.pos = file.WordPoint();
			gate.targetScene = file.Word();
		});
		tables.scenes.Add(scene.id, std::move(scene));
	});
}

void LoadMapSizes(Tables& tables) {
	if (!tables.mapSizes.empty()) return;
	DataFile file("map_size.dat");
	file.Rows(file.Word(), [&] {
		int id = file.Word();
		engine::Point size = file.WordPoint();
		tables.mapSizes.emplace(id, engine::Size{size.x, size.y});
	});
}

void LoadPathScenes(Tables& tables) {
	if (!tables.pathScenes.IsEmpty()) return;
	DataFile file("map_path.dat");
	file.Rows(file.Word(), [&] {
		MapGateData gate;
		gate.flag = file.Byte() != 0;
		int sceneId = file.Word();
		gate.pos = file.WordPoint();
		gate.targetScene = file.Word();
		// Rows hold one gate each and a scene may have many, so the scene is made at its first
		// gate and later rows add to it.
		if (!tables.pathScenes.Find(sceneId)) {
			MapInfo scene;
			scene.id = sceneId;
			tables.pathScenes.Add(sceneId, std::move(scene));
		}
		tables.pathScenes.Find(sceneId)->gates.push_back(gate);
	});
}

// Looks in scenes, which carry name and picture, while the next two methods use pathScenes, whose
// entries have just an id and gates.
const MapInfo* DataConsts::GetMapPathDataById(int sceneId) const { return m_tables->scenes.Find(sceneId); }
const std::vector<MapInfo>& DataConsts::GetMapPathInfoList() const { return m_tables->pathScenes.Rows(); }
int DataConsts::FindMapInfoBySceneID(int sceneId) const { return m_tables->pathScenes.Place(sceneId); }
std::string DataConsts::GetMapNameById(int sceneId) const { return m_tables->scenes.Get(sceneId).name; }

int DataConsts::GetMapPicIdBySid(int sceneId) const {
	const MapInfo* scene = m_tables->scenes.Find(sceneId);
	return scene ? scene->picId : -1;
}

engine::Size DataConsts::GetMapSizeById(int mapId) const {
	auto found = m_tables->mapSizes.find(mapId);
	return found == m_tables->mapSizes.end() ? engine::Size{} : found->second;
}

int DataConsts::GetMapSliceMaxCount(int width, int height) const {
	// Slices of 512, rounded up, and at least one: 512 needs 1, 513 needs 2. A map of 1025 by 600
	// takes 3 * 2 = 6.
	auto slices = [](int length) { return int64_t(length < 1 ? 1 : (length - 1) / 512 + 1); };
	return int(slices(width) * slices(height));
}
