/*
 * Loads the mounts and builds the file names of pictures and animations for heroes, mounts, wings
 * and lights. LoadHorses fills the table once, and the naming methods join fixed pieces with
 * fields of a mount row. A name has to match a resource exactly, so each underscore and the order
 * of the pieces matter.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"
#include "shell/Format.h"

void LoadHorses(Tables& tables) {
	if (!tables.horses.IsEmpty()) return;
	DataFile file("mount.dat");
	file.Rows(file.Word(), [&] {
		HorseResInfo horse;
		horse.id = file.Word();
		horse.Type = file.Word();
		horse.rideFlag = file.Word();
		horse.Name = file.Text();
		horse.Png = file.Text();
		horse.Ani = file.Text();
		horse.wingFlag = file.Word();
		tables.horses.Add(horse.id, std::move(horse));
	});
}

int DataConsts::IsFindHorse(int horseId) const { return m_tables->horses.Place(horseId); }
const HorseResInfo& DataConsts::GetHorseResInfo(int horseId) const { return m_tables->horses.Get(horseId); }
int DataConsts::GetHorseNum() const { return int(m_tables->horses.Rows().size()); }
std::string DataConsts::GetHorseName(int horseId) const { return m_tables->horses.Get(horseId).Name; }
bool DataConsts::IsSoldHorse(int horseId) const { return m_tables->horses.Get(horseId).Type > 0; }

// The highest id among mounts of Type 0, those that IsSoldHorse denies; 0 if there are none.
int DataConsts::GetTopAdvanceId() const {
	int top = 0;
	for (const HorseResInfo& horse : m_tables->horses.Rows())
		if (horse.Type == 0) top = std::max(top, horse.id);
	return top;
}

// The names of models end in "zd" while they stand, in "pb" while they run.
std::string DataConsts::GetRidePbAffix(int horseId) const {
	const HorseResInfo* horse = m_tables->horses.Find(horseId);
	// A mount that isn't in the table counts as standing, as does one with a rideFlag other than
	// 0.
	return horse && horse->rideFlag == 0 ? "pb" : "zd";
}

void DataConsts::GetWingAffix(bool riding, int horseId, std::string& picture, std::string& animation, int) const {
	if (!riding) {
		picture = animation = "zd";
		return;
	}
	const HorseResInfo* horse = m_tables->horses.Find(horseId);
	// Both outputs keep what the caller had in them, so fill them beforehand if the mount may be
	// unknown.
	if (!horse) return;
	picture = horse->wingFlag ? "zl_qczd" : "qczd";
	animation = horse->Ani + "zd";
}

// Figures are named by sex and profession; 0 to 5 in the order of the professions 5, 1 and 2, male first. -1 for others.
static int FigureIndex(int profession, int sex) {
	// Profession 5 wraps to 0, which puts it first: 5 with sex 1 gives 1, and 1 with sex 1 gives 1
	// * 2 + 1 = 3. Profession 3 gives 6 and is refused. The sum is made in 64 bits so that a wild
	// sex can't overflow it.
	int64_t index = int64_t(profession % 5) * 2 + sex;
	return index >= 0 && index <= 5 ? int(index) : -1;
}

int DataConsts::GetHipcIdx(int profession, int sex) const { return std::max(FigureIndex(profession, sex), 0); }

// Profession 1, sex 0 and kind 2 give "UI/heroImage/fashi_nan_touxiang.qelp"; a figure or kind out
// of range gives the error picture.
std::string DataConsts::GetHeroPicFileName(int profession, int sex, int kind) const {
	static const char* const kFigures[] = {"zhanshi_nan_", "zhanshi_nv_", "fashi_nan_", "fashi_nv_", "cike_nan_", "cike_nv_"};
	static const char* const kKinds[] = {"quanshen", "banshen", "touxiang", "tou"};
	int figure = FigureIndex(profession, sex);
	if (figure < 0 || kind < 0 || kind > 3) return "UI/error.qelp";
	return std::string("UI/heroImage/") + kFigures[figure] + kKinds[kind] + ".qelp";
}

HeroEffectData DataConsts::GetEffectDataByInf(int kind, int id, int profession, int sex, int horseId, bool ascended, int level) const {
	enum {
		kBody,
		kWings,
		kMount,
		kLights
	};
	std::string figure = sex == 0 ? "M_" : "F_";
	switch (profession) {
	case 5: figure += "z_"; break;
	case 1: figure += "f_"; break;
	case 2: figure += "c_"; break;
	default: figure.clear();
	}
	// Without a known profession the whole prefix vanishes, folder included, and just the part
	// that the caller appends is left.
	auto named = [&](const char* folder, const char* rest = "") { return figure.empty() ? figure : folder + figure + rest; };

	HeroEffectData effect;
	// Keeps the two lists in step, one animation for each picture. It also sets the type, so wings
	// or lights with id 0 return an effect as it was constructed.
	auto add = [&](const std::string& picture, const std::string& animation) {
		effect.type = kind;
		effect.pngFileNameVec.push_back(picture);
		effect.aniFileNameVec.push_back(animation);
	};
	if (kind == kBody) {
		bool grown = ascended && level > 120;
		// For a male of profession 5, body 12 on foot is "hero/M_z_12_d_". Once ascended and from
		// level 121 the id no longer counts and it is "hero/M_z_1_fs_d_". On a mount the folder is
		// "Ride/" and the mount's own Png or Ani follows.
		std::string body = Format("%s%d_%sd_", named(horseId ? "Ride/" : "hero/"), grown ? 1 : id, grown ? "fs_" : "");
		const HorseResInfo& horse = m_tables->horses.Get(horseId);
		add(horseId ? body + horse.Png : body, horseId ? body + horse.Ani : body);
	} else if (kind == kMount) {
		std::string name = "Ride/R_" + m_tables->horses.Get(id).Ani;
		add(name, name);
	} else if (kind == kWings && id != 0) {
		// The picture is shared by all figures, while the animation is made for one: wings 7 use
		// "Wings/W_7_" and, for that same male, "Wings/M_z_W_7_".
		add(Format("Wings/W_%d_", id), Format("%s%d_", named("Wings/", "W_"), id));
		effect.zOrders = {0, 0, 0, 2, 2, 2, 2, 0};
	} else if (kind == kLights && id != 0) {
		add(Format("Lights/W_%d_", id), Format("%s%d_", named("Lights/", "W_"), id));
		// Lies one below the wings' order in every entry, so lights stay under wings whether both
		// are behind or in front.
		effect.zOrders = {-1, -1, -1, 1, 1, 1, 1, -1};
	}
	return effect;
}
