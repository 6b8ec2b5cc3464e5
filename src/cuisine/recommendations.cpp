/*
 * Checks the hero's current weapons and dishes anew at each call, so a recommendation changes as
 * soon as his equipment does.
 */
#include "cuisine/recommendations.h"

#include "progress/user_status.h"
#include "tables/weapons/weapon_tables.h"
#include "tables/weapons/weapons_in_progress.h"

namespace pellorin {

bool IfRecommands::IsRecommended() const {
    return std::ranges::all_of(List, [](const auto& one) { return one->IsRecommended(); });
}

bool HadCuisine::IsRecommended() const {
    return _dish.IsEquipt();
}

bool EquipingChain::IsRecommended() const {
    const UserStatus& user = UserStatus::Current();
    // Compares addresses of table entries. Each of the two slots has its own chain hook, and one
    // match is enough.
    return user.MainWeapon() == &WeaponDataWorkInProgress::ChainHook_main ||
           user.SubWeapon() == &WeaponDataChapter2::ChainHook;
}

bool CanCharge::IsRecommended() const {
    // The list of weapons can contain null, which counts as a weapon without charged attacks.
    return std::ranges::any_of(UserStatus::Current().Weapons(), [](const WeaponData2Base* weapon) {
        return weapon && !weapon->Charges.empty();
    });
}

}  // namespace pellorin
