// The values in the descriptions of weapons. They are read from the data that the weapons use in fights.

#include "cuisine/poisons.h"
#include "monsters/monster_data2.h"
#include "weapons/bows.h"
#include "weapons/launching.h"
#include "weapons/minions.h"
#include "weapons/summoned_fx.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

using Values = std::vector<DescribedValue>;

// Returns the first part in the list, or null if it isn't a Kind.
template <class Kind, class Part>
const Kind* First(const std::vector<std::shared_ptr<Part>>& parts) {
    // Only the front part is examined. A matching part further back isn't found, so the order in
    // the weapon's tables matters.
    return parts.empty() ? nullptr : dynamic_cast<const Kind*>(parts.front().get());
}

// Returns the attack of the weapon's bullets, or null if the weapon has no bullets.
const AttackData2* BulletsOf(const WeaponData2Base& weapon) {
    // The launch must be the first callback of the weapon.
    const auto* launch = First<WeaponBulletLaunch>(weapon.OnEnableToCallbacks);
    return launch ? launch->BulletEmitter->AttackData().get() : nullptr;
}

Values PoisonOf(const AttackData2* attack) {
    // A missing attack, a missing debuff and a debuff of another kind all lead to an empty list.
    const auto* poison = attack ? dynamic_cast<const Poison*>(attack->DeBuff.get()) : nullptr;
    return poison ? Values{poison->Duration(), poison->TotalDamage()} : Values{};
}

const IncreasingHurting* HurtingOf(const AttackData2* attack) {
    return attack ? dynamic_cast<const IncreasingHurting*>(attack->DeBuff.get()) : nullptr;
}

}  // namespace

// The returned function owns its values and gives the same ones for every weapon.
DescribingValueGiver ValueGiver(std::vector<DescribedValue> values) {
    return [values = std::move(values)](const WeaponData2Base&) { return values; };
}

DescribingValueGiver MinionDot(const MonsterData2& minion) {
    // Keeps a reference to the minion, which must therefore outlive the returned function. The
    // spikes are read at each call, so later changes to them show up in the description.
    return [&minion](const WeaponData2Base&) {
        return minion.Spikes.empty() ? Values{} : PoisonOf(minion.Spikes.front().AttackData.get());
    };
}

Values FirstCombo(const WeaponData2Base& weapon) {
    const AttackData2* attack = weapon.FirstAttackData();
    return attack ? Values{attack->Damage.AsInt()} : Values{};
}

Values ClipAndDamge(const WeaponData2Base& weapon) {
    Values values;
    // Other kinds of energy, such as mana, add no number here. The damage is then the first value
    // instead of the second.
    if (dynamic_cast<const WeaponEnergy::Clip*>(weapon.Energy.get())) {
        values.emplace_back(weapon.Energy->Max());
    }
    const AttackData2* bullets = BulletsOf(weapon);
    // The bullets' attack takes precedence over the weapon's own, which is used only if there are
    // no bullets or they have no attack.
    if (const AttackData2* attack = bullets ? bullets : weapon.AttackData_Any.get()) {
        values.emplace_back(attack->Damage.AsInt());
    }
    return values;
}

Values DurationAndDamage(const WeaponData2Base& weapon) {
    const AttackData2* bullets = BulletsOf(weapon);
    // The order is the duration, then the total damage of the poison, as PoisonOf returns them.
    return PoisonOf(bullets ? bullets : weapon.AttackData_Any.get());
}

Values ScytheMinionCount(const WeaponData2Base& weapon) {
    // The maximum is read from the summoning callback itself, which must be the first hit
    // callback.
    const auto* group = First<KillToSummon2>(weapon.HitCallbacks);
    return group ? Values{group->Max.AsInt()} : Values{};
}

Values BloodLetterDurationDamageChargedDurationDamage(const WeaponData2Base& weapon) {
    Values values = PoisonOf(weapon.AttackData_Any.get());
    // Index 1 is the second charging step, so at least two steps are needed. With poison on both
    // attacks the list has four values: duration and damage of the normal attack, then the same
    // for the charged one.
    if (weapon.Charges.size() > 1) {
        const Values charged = PoisonOf(weapon.Charges[1].AttackData_Any.get());
        values.insert(values.end(), charged.begin(), charged.end());
    }
    return values;
}

Values FireAxe(const WeaponData2Base& weapon) {
    // The percentage comes from the weapon's own attack, whereas IncreaseHurtingPercentDuration
    // reads the attack of the bullets.
    const IncreasingHurting* hurting = HurtingOf(weapon.AttackData_Any.get());
    return hurting ? Values{hurting->Percent()} : Values{};
}

Values IncreaseHurtingPercentDuration(const WeaponData2Base& weapon) {
    const IncreasingHurting* hurting = HurtingOf(BulletsOf(weapon));
    return hurting ? Values{hurting->Percent(), hurting->Duration()} : Values{};
}

Values BowDurationAndMaxDamage(const WeaponData2Base& weapon) {
    Values values = {weapon.MaxDuration};
    if (const auto* release = First<BowReleasing>(weapon.OnKeyUp)) {
        // The damage of a bow is a range; its upper limit is the value described here.
        values.emplace_back(release->Damage.To);
    }
    return values;
}

Values StaffDamageManaRecover(const WeaponData2Base& weapon) {
    Values values;
    if (const auto* spell = First<SummonFxAtHeroTarget>(weapon.OnKeyUp)) {
        values = {static_cast<float>(spell->HeroSummonFx.AttackData->Damage), spell->HeroSummonFx.Consume};
    }
    // The spell and the chant are looked up separately, so a staff with only one of them still
    // gets its values. The mana per second comes last.
    if (const auto* chant = First<GainMana>(weapon.OnKeyPress)) {
        values.emplace_back(chant->PerSeconds());
    }
    return values;
}

}  // namespace pellorin
