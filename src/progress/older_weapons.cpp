/*
 * Decides which recipes and weapons older menus reveal and let the player make or equip, and
 * manages the single slot of each hand. The checks read the records of the running game. A
 * RuntimeWeapon holds only a key and an ID, so its data is looked up in the weapon list on each
 * call, and whether a hand counts as occupied in Put depends on that list.
 */
#include "progress/older_weapons.h"

#include "engine/extension.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "weapons/weapon_data2.h"

namespace redev {
namespace {

// Returns whether the older part of the saved game lists the item as a key item. Returns false if no game is
// running.
bool IsKnown(const std::shared_ptr<ItemData>& item) {
    return item && QSManager::Instance &&
           QSManager::Instance->UserData.ImportantItems().Contains(item->Key());
}

}  // namespace

bool UnlockRecipe::InfoUnlocked() const {
    return IsMade || !InfoUnlocker || IsKnown(InfoUnlocker);
}

bool UnlockRecipe::Availible() const {
    // Unlike InfoUnlocked, this ignores IsMade: a product that was made before still needs its key
    // item here. CanEquip lets it through by way of IsPracticed.
    return QSManager::Instance && QSManager::Instance->UserData.Contains(Ingredients) &&
           QSManager::Instance->UserData.Exp > ExpRequired && (!InfoUnlocker || IsKnown(InfoUnlocker));
}

bool UnlockRecipe::CanEquip() const {
    return Availible() || IsPracticed();
}

bool UnlockRecipe::IsPracticed() const {
    return IsMade || IsKnown(Product);
}

void WeaponData::OnEnable() {
    // Keeps the rule that a two-handed weapon is also a main-hand weapon, by correcting the data
    // with a warning instead of rejecting it.
    if (TwoHand && !MainHand) {
        LogWarning("雙手武器永遠是主手武器", AssetName);  // untranslated
        MainHand = true;
    }
    if (ItemData) {
        ItemData->Exp = 0;  // the player gets the experience points for the weapon, not for the item
    }
}

bool WeaponData::InfoUnlocked() const {
    // Here it is enough to own the item, while UnlockRecipe::InfoUnlocked, which IsLocked uses,
    // looks for it among the key items. A forged weapon stays revealed even if the item is gone.
    return !InfoUnlocker ||
           (QSManager::Instance && QSManager::Instance->UserData.Contains(InfoUnlocker.get(), 1)) ||
           IsForged();
}

bool WeaponData::IsForged() const {
    const RecipeRecord* record =
        QSManager::Instance ? QSManager::Instance->UserData.WeaponCrafting().TryFind(AssetName) : nullptr;
    // The newer records are only asked if WeaponData2 is set; without it, the older record alone
    // decides.
    return (record && record->PracticeCount > 0) ||
           (WeaponData2 && pellorin::UserStatus::Current().Crafted.Contains(WeaponData2));
}

std::string WeaponData::UnlockHint() const {
    const std::string name[] = {InfoUnlocker ? InfoUnlocker->Name().Text() : ""};
    return FormatText(pellorin::Translate("需要「{0}」以解鎖資訊"), name);
}

RuntimeWeapon::RuntimeWeapon(const pellorin::WeaponData2Base& weapon)
    : DataKey(NamesOf(weapon.ID)[static_cast<size_t>(weapon.ID)].first), ID(weapon.ID) {}

std::shared_ptr<WeaponData> RuntimeWeapon::Data() const {
    const auto* weapons = AllDataList<WeaponData>::Instance;
    return weapons ? weapons->Find(DataKey) : nullptr;
}

std::shared_ptr<ItemData> RuntimeWeapon::ItemData() const {
    auto data = Data();
    return data ? data->ItemData : nullptr;
}

pellorin::WeaponData2Base* RuntimeWeapon::GetWeaponData2() const {
    return pellorin::WeaponData2Base::FindByKey(DataKey);
}

int RuntimWeaponExtension::ValidCount(std::span<const RuntimeWeapon> weapons) {
    return static_cast<int>(std::ranges::count_if(weapons, &RuntimeWeapon::Exists));
}

int RuntimWeaponExtension::IndexOf(std::span<const RuntimeWeapon> weapons, std::string_view key) {
    auto found = std::ranges::find(weapons, key, &RuntimeWeapon::DataKey);
    // An empty key gives -1, because it would otherwise match the first empty slot.
    return key.empty() || found == weapons.end() ? -1 : static_cast<int>(found - weapons.begin());
}

int RuntimWeaponExtension::IndexOfEquip(std::span<const RuntimeWeapon> weapons, bool isMainHand) {
    // The result is a position in `weapons`, not in the hand. A game must be running, because
    // Instance is dereferenced directly.
    const RuntimeWeapon* current = QSManager::Instance->UserData.GetWeaponList(isMainHand).Current();
    return current ? IndexOf(weapons, current->DataKey) : -1;
}

int RuntimWeaponExtension::IndexOfEquip(std::span<const RuntimeWeapon> weapons) {
    int main = IndexOfEquip(weapons, true);
    return main >= 0 ? main : IndexOfEquip(weapons, false);
}

quastel::DamageTypes RuntimWeaponExtension::WeaponDamageSum(std::span<const RuntimeWeapon> weapons) {
    quastel::DamageTypes sum;
    for (const RuntimeWeapon& weapon : weapons) {
        // Unknown keys and weapons without attacks add nothing; front() needs at least one attack.
        if (auto data = weapon.Data(); data && !data->AttackDatas.empty()) {
            sum = sum + data->AttackDatas.front()->Damage;
        }
    }
    return sum;
}

const RuntimeWeapon* MutableWeaponList::Current() const {
    // Any CurrentEquip other than 0 means that nothing is in hand. The returned pointer refers to
    // the list, so it is only good until the list changes.
    bool inHand = CurrentEquip == 0 && !Weapons.empty() && !Weapons[0].DataKey.empty();
    return inHand ? &Weapons[0] : nullptr;
}

int MutableWeaponList::IndexOf(const WeaponData* data) const {
    auto found =
        std::ranges::find_if(Weapons, [data](const auto& weapon) { return weapon.Data().get() == data; });
    return found == Weapons.end() ? -1 : static_cast<int>(found - Weapons.begin());
}

int MutableWeaponList::GetCount(const ItemData* item) const {
    return !Weapons.empty() && Weapons[0].Exists() && Weapons[0].ItemData().get() == item ? 1 : 0;
}

int MutableWeaponList::Put(RuntimeWeapon weapon) {
    // Gives a list of any other length exactly one slot, so that Weapons[0] exists. This happens
    // even if the call then returns -1.
    Weapons.resize(Size);
    // A key that isn't in the weapon list counts as a free slot and is overwritten.
    if (Weapons[0].Exists()) {
        return -1;
    }
    Weapons[0] = std::move(weapon);
    CurrentEquip = 0;
    return 0;
}

void MutableWeaponList::Substract(const Items& ingredients) {
    if (!Weapons.empty() && Weapons[0].Exists() && ingredients.CountOf(Weapons[0].ItemData().get()) > 0) {
        // The default weapon has an empty key, so Current() returns null afterwards, although
        // CurrentEquip stays the same.
        Weapons[0] = {};
    }
}

}  // namespace redev
