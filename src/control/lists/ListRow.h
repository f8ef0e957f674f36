#pragma once
#include "control/LayerEx.h"
#include "data/records/Pet.h"

struct HeroData;

// A row of a ScrollViewCell: a pet, a hero, an item. A class of rows overrides what it can show and says how one is made:
//   static const ListRow::Maker kBefore = ListRow::SetMaker(ListRow::kPet, [](bool isLazy) -> ListRow* { return PetInfoCell::create(isLazy); });
class ListRow : public LayerEx { // tolua_export
public:
	enum Kind {
		kPet = 1,
		kFormation = 2,
		kItem,
		kArtifact,
		kKinds
	};
	using Maker = ListRow* (*)(bool isLazy); // a lazy row has no content until it is first seen
	static Maker SetMaker(Kind kind, Maker maker); // the one before
	static ListRow* Make(Kind kind, bool isLazy = false); // null for a kind that nobody makes

	virtual bool IsAlreadyInit() const { return true; } // false: its list's owner is asked to fill it once it is seen // tolua_export
	virtual void SetItemSelected(bool /*isSelected*/) {} // tolua_export

	virtual PetData getPetData() const { return {}; } // id 0 when it shows none // tolua_export
	virtual void ReloadData(const PetData&, bool /*showsForm*/, bool /*showsStars*/, bool /*isRecommended*/, bool /*showsMarks*/) {} // tolua_export
	virtual void ReloadData(const HeroData&, bool /*canMove*/) {} // tolua_export
	virtual void LockCell(const std::string& /*text*/, bool /*isLocked*/) {} // tolua_export
	virtual void hideStar() {} // tolua_export
	virtual void hidePetType() {} // tolua_export

	// Worn items are of kind 1, those in the bag of kind 2.
	virtual void LoadData(int /*kind*/, int /*pos*/, int /*mode*/) {} // tolua_export
	virtual void ResetItemInfo(int /*kind*/, int /*pos*/) {} // after it was strengthened // tolua_export
	virtual void ClearItemData() {} // tolua_export
	virtual void SetNameShadow(bool /*hasShadow*/) {}

	// For its list: whether the point is on the row's button with that tag.
	bool IsOnButton(int tag, engine::Point windowPoint) const { return Item(tag)->windowBox().contains(windowPoint); }
}; // tolua_export
