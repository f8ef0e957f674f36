/*
 * Loads the pets together with what their illusions take. Each row of pet_monsters.dat goes
 * through ReadPet, and the rest of the row becomes two parallel lists, stored under the pet's id
 * in tables of their own. The getters hand out pointers and references into these tables instead
 * of copies.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"
#include "shell/helpers/StringHelper.h"

// The numbers of "12|3|4|".
static std::vector<int> ReadNumbers(const std::string& text) {
	std::vector<std::string> fields;
	StringHelper::splitStr(fields, text, '|');
	std::vector<int> numbers;
	for (const std::string& field : fields) numbers.push_back(StringHelper::StrToInt(field));
	return numbers;
}

static PetData ReadPet(DataFile& file) {
	PetData pet;
	pet.id = pet.picId = file.Word();
	pet.name = file.Text();
	pet.isExhibit = file.Byte() == 1;
	pet.nextPetId = file.Word();
	pet.fourthXueMai = file.Byte() != 0;
	petProperty& property = pet.Property;
	property.zizhi = file.Word();
	property.TransId = file.Word();
	pet.petType = file.Byte();
	property.qualityStar = file.Byte();
	// The order of this list is the order of the ten numbers in the file; swapping two entries
	// would swap their values without any error.
	for (double* ratio : {&property.hpmaxRatio, &property.hpmaxStepRatio, &property.defRatio, &property.defStepRatio, &property.adRatio, &property.adStepRatio,
			 &property.apRatio, &property.apStepRatio, &property.speedRatio, &property.speedStepRatio}) *ratio = file.Double();
	for (int skillId : ReadNumbers(file.Text()))
		if (skillId > 0) pet.skillIds.push_back(skillId);
	return pet;
}

void LoadPets(Tables& tables) {
	if (!tables.pets.IsEmpty()) return;
	DataFile file("pet_monsters.dat");
	file.Rows(file.Word(), [&] {
		PetData pet = ReadPet(file);
		// What the pet's illusion takes: kind and quality of up to three others.
		std::vector<int> needs = ReadNumbers(file.Text()), types{pet.id}, qualities{pet.id};
		// Makes the count even, so that each kind has a quality, and at least 6, for three pairs.
		// "12|3|4|" is filled up with zeros and gives the kinds 12, 4, 0 and the qualities 3, 0,
		// 0, each behind the pet's own id at index 0.
		needs.resize(std::max<size_t>(needs.size() + needs.size() % 2, 6));
		for (size_t i = 0; i < needs.size(); i += 2) {
			types.push_back(needs[i]);
			qualities.push_back(needs[i + 1]);
		}
		tables.illusionTypes.Add(pet.id, std::move(types));
		tables.illusionQualities.Add(pet.id, std::move(qualities));
		// Comes last because it moves the pet away, after the lists have used its id.
		tables.pets.AddOver(pet.id, std::move(pet));
	});
}

const PetData* DataConsts::GetPetTemplate(int petId) const { return m_tables->pets.Find(petId); }

std::map<int, const PetData*> DataConsts::GetPetDataList() const {
	std::map<int, const PetData*> byId;
	// The pointers lead into the table's rows and last as long as those stay in place. If rows
	// share an id, the last one wins.
	for (const PetData& pet : m_tables->pets.Rows()) byId[pet.id] = &pet;
	return byId;
}

const std::vector<PetData>& DataConsts::GetVecPetDataList() const { return m_tables->pets.Rows(); }
const std::vector<int>& DataConsts::GetHuanHuaPetType(int petId) const { return m_tables->illusionTypes.Get(petId); }
const std::vector<int>& DataConsts::GetHuanHuaPetQuality(int petId) const { return m_tables->illusionQualities.Get(petId); }
