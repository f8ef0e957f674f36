/*
 * Turns a reward (a pet, an item or a currency) into a name, a picture file and a node that opens
 * when tapped. The name and picture functions try the pet first, then the item, and only then the
 * currency table, so that order decides what a reward counts as. Whatever a window states in its
 * RewardLook is laid over the usual table. RewardIcon::init copies the reward and the look's tap
 * settings, because Open runs long after the caller's arguments are gone.
 */
#include "control/kit/RewardIcon.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/Popup.h"
#include "control/widgets/ItemQualityBack.h"
#include "data/ItemMgr.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"

using namespace engine;

namespace {

using Currency = RewardLook::Currency;

constexpr Currency kCurrencies[] = {
	{Reward::kCoins, 3006, 25043},
	{Reward::kBoundIngots, 3021, 25044},
	{Reward::kIngots, 3012, 25045},
	{Reward::kExperience, 3007, 25046},
	{Reward::kPotential, 3008, 25047},
};

// Their count is the picture's number.
constexpr struct {
	int id;
	const char* picture;
} kNumbered[] = {
	{Reward::kTitle, "chenghao%d.qelp"},
	{Reward::kWings, "WindsIcon/windsIcon%d.qelp"},
	{Reward::kMount, "HorseHead/zuoqi_head_%d.qelp"},
};

constexpr int kIconTag = -101, kIconZ = 1;
constexpr Point kCountFromCorner{-8, 16};

// Null when the window states a picture of its own for that id, or kNone; CurrencyOf then decides.
// An entry that leaves the picture at kUsual, say to change only the name, keeps the numbered one.
const char* NumberedPicture(int id, const RewardLook& look) {
	for (const Currency& own : look.currencies)
		if (own.id == id && own.picture != RewardLook::kUsual) return nullptr;
	for (const auto& kind : kNumbered)
		if (kind.id == id) return kind.picture;
	return nullptr;
}

// The usual one, with what the window says about it.
Currency CurrencyOf(int id, const RewardLook& look) {
	// An id in neither table keeps kNone for both, which the callers turn into an empty string.
	Currency found{id, RewardLook::kNone, RewardLook::kNone};
	for (const Currency& usual : kCurrencies)
		if (usual.id == id) found = usual;
	for (const Currency& own : look.currencies) {
		if (own.id != id) continue;
		if (own.picture != RewardLook::kUsual) found.picture = own.picture;
		if (own.name != RewardLook::kUsual) found.name = own.name;
		// Taken from every matching entry, so one that changes only the name also sets the scale,
		// to 1 if it states none.
		found.scale = own.scale;
	}
	return found;
}

std::string PetName(const PetData& pet) {
	PetData kind;
	return pet.name.empty() && PetDataMgr::GetInstance()->FindPetDataById(pet.id, &kind) ? kind.name : pet.name;
}

}

std::vector<Currency> RewardLook::WithoutNumbered() { return {{Reward::kTitle, kNone}, {Reward::kWings, kNone}, {Reward::kMount, kNone}}; }

std::string RewardName(const Reward& reward, const RewardLook& look) {
	if (reward.pet) return PetName(*reward.pet);
	if (reward.IsItem()) return ItemName(reward.id);
	const Currency currency = CurrencyOf(reward.id, look);
	return currency.name > 0 ? Str(currency.name) : "";
}

std::string RewardPicture(const Reward& reward, const RewardLook& look) {
	if (reward.pet) return Format("MonsterHead/MonsterHead%d.qelp", reward.pet->id);
	if (reward.IsItem()) return ItemPicture(reward.id);
	// The count goes into the file name: wings with a count of 3 show "WindsIcon/windsIcon3.qelp".
	if (const char* numbered = NumberedPicture(reward.id, look)) return Format(numbered, int(reward.count));
	const Currency currency = CurrencyOf(reward.id, look);
	return currency.picture > 0 ? ItemMgr::PictureFile(currency.picture) : "";
}

bool RewardIcon::init(const Reward& reward, const RewardLook& look, Size slot) {
	if (!Node::init()) return false;
	m_reward = reward;
	m_name = RewardName(reward, look);
	m_tap = look.tap;
	m_popupPlace = look.popupPlace;
	m_petPopupPlace = look.petPopupPlace;
	setContentSize(slot);
	if (reward.item) {
		Put(this, ItemQualityBack::create(*reward.item), Middle(this));
		return true;
	}
	Sprite* picture = AddPicture(this, RewardPicture(reward, look), Middle(this));
	picture->setScale(reward.pet ? look.petScale : CurrencyOf(reward.id, look).scale);
	// A head 120 wide with a petWidth of 60 is scaled to 0.5. Without a picture there is no width
	// to divide by.
	if (reward.pet && look.petWidth > 0 && picture->hasPicture()) picture->setScale(look.petWidth / picture->size().width);
	// A numbered picture already tells its count, which is no amount to write beside it.
	const bool isCounted = (picture->hasPicture() || look.countsAll) && !reward.pet && !NumberedPicture(reward.id, look);
	if (!isCounted || look.leastCount == RewardLook::kNoCount || reward.count < look.leastCount) return true;
	Node* count = ShowDigits(this, reward.count, Digits::kPlain, {Point{slot.width, 0} + kCountFromCorner, Anchor::kRight});
	// The digits end 8 before the slot's right edge. In a slot 80 wide they have 72, so a count 96
	// wide shrinks to 0.75.
	const float room = slot.width + kCountFromCorner.x;
	if (room > 0 && count->size().width > room) count->setScale(room / count->size().width);
	return true;
}

void RewardIcon::Open() {
	PlayClick();
	if (m_reward.item) {
		if (m_tap != RewardLook::kTipsPets) ShowItemPopup(this, *m_reward.item, m_popupPlace);
	} else if (m_reward.IsItem()) {
		ShowItemPopup(this, m_reward.id, m_popupPlace);
	} else if (m_reward.pet && m_tap == RewardLook::kTipsPets) {
		Tip(m_name);
	} else if (ComPetInfoDialog* details = m_reward.pet && m_tap == RewardLook::kOpensAll ? ComPetInfoDialog::create() : nullptr) {
		details->reLoadData(*m_reward.pet);
		ShowPopup(this, details, m_petPopupPlace);
	}
}

RewardIcon* ShowReward(Node* slot, const Reward& reward, const RewardLook& look) {
	auto* icon = Put(slot, Create<RewardIcon>(reward, look, slot->size()), {Middle(slot), Anchor::kCentre, kIconZ, kIconTag});
	// A slot that is no button just shows the picture.
	if (auto* button = dynamic_cast<MenuItem*>(slot)) button->setCallback({icon, &RewardIcon::Open});
	return icon;
}

RewardIcon* AddReward(Node* parent, const Reward& reward, const Spot& spot, int priority, const RewardLook& look) {
	return ShowReward(AddIdButton(parent, look.frame, spot, priority, {}, 0), reward, look);
}
