/*
 * Builds the clip names of combo steps, checks charging steps and picks the attack for the
 * collider that hits.
 */
#include "weapons/combos.h"

#include <stdexcept>

namespace pellorin {

std::string WeaponCombo::GetAnimationName(int index) const {
    const std::string number = std::to_string(index);
    return FormatText(animation, {&number, 1});
}

WeaponCharge::WeaponCharge(float durationToNext) : Duration(durationToNext) {
    // Written as a negation so that NaN is rejected, too.
    if (!(durationToNext > 0)) {
        throw std::out_of_range("durationToNext:" + DescribedValue(durationToNext).Text + "<= 0");
    }
    AttackData_Any->HitStuck = true;
}

void WeaponCharge::KeyUp() {
    for (const auto& action : OnKeyUp) {
        action->KeyUp(*this);
    }
}

std::shared_ptr<AttackData2> WeaponCharge::GetOrNull(const Collider& collider) {
    // Colliders are told apart by their object's name; an unlisted name gives null.
    auto found = AttackDatas.find(collider.Owner().Name());
    return found != AttackDatas.end() ? found->second : nullptr;
}

}  // namespace pellorin
