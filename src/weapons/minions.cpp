/*
 * Raises minions from corpses or bursts and reuses a limited set of bodies for them. A hit passes
 * through KillToSummon2::Callback, which lets Gather complete the bodies, picks the next one and
 * has Feed revive it or make it grow. Each Minion record keeps health, size and whether it lives
 * apart from its body, so Gather can rebuild a minion whose body was destroyed. Update keeps the
 * living flag current, and equipping or putting away the weapon gathers or kills the whole group.
 * ReleasingMonsters runs a simpler pool of its own.
 */
#include "weapons/minions.h"

#include <algorithm>
#include <cmath>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "components/game/gizmos.h"
#include "components/game/sfx.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/physics/physics.h"
#include "monsters/defensive_modules.h"
#include "monsters/monster.h"
#include "monsters/targets.h"
#include "progress/debug_switches.h"
#include "progress/growing_status.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/tuning.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/minion_dishes.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

// A corpse with a maximum health of 60 feeds a minion with 30.
constexpr float kCorpseHealthShare = 0.5f;

// Returns a value of the dish SkeletonMastery. `value` 0: how many more minions there are; 1: how much more
// health they have, in percent. Returns 0 if the hero hasn't eaten the dish.
float Mastery(int value) {
    auto& dish = CuisineData2List_c2::SkeletonMastery;
    return dish.IsEquipt() ? dish.GetValueByLevel(value) : 0;
}

Vec2 BesideHero() {
    return quastel::HeroManager::Instance ? quastel::HeroManager::Instance->WorldPosition() : Vec2{};
}

}  // namespace

// --- KillToSummon2 ---

int KillToSummon2::Count() const {
    return Max.AsInt() + static_cast<int>(Mastery(0));
}

float KillToSummon2::Cap() const {
    // The bonus is cut to a whole number: with MaxHealth 55 and 25 percent, 13.75 becomes 13 and
    // the cap is 68.
    return static_cast<float>(MaxHealth +
                              static_cast<int>(Mastery(1) * static_cast<float>(MaxHealth) * 0.01f));
}

void KillToSummon2::Make(Minion& minion, WeaponData2Base& weapon) {
    minion.Body = Monster::MakeParked(_monster, true);
    minion.Body->Weapon = &weapon;
    weapon.Monsters.emplace_back(*minion.Body);
    // These nodes belong to the attacks of one body, so each newly made body needs them again.
    for (const Ref<quastel::Offensive>& spike : minion.Body->Offensives) {
        spike->AddOffensivePipeLineNode(std::make_shared<PeoplesHammer>());
        spike->AddOffensivePipeLineNode(std::make_shared<GlassCannon>());
    }
}

// Can be called repeatedly: valid bodies are only listed again in the weapon, and missing ones are
// made. A new body stays parked unless its record says that the minion was alive.
void KillToSummon2::Gather(WeaponData2Base& weapon) {
    _minions.resize(static_cast<size_t>(Count()));  // a dish may have increased the number of minions
    weapon.Monsters.clear();
    for (Minion& minion : _minions) {
        if (minion.Body && minion.Body->IsValid()) {
            weapon.Monsters.emplace_back(*minion.Body);
            continue;
        }
        Make(minion, weapon);
        // The minion lived when its old body was lost, so the new one gets its health and size
        // back and appears beside the hero.
        if (minion.Lives && minion.Body->IsValid()) {
            minion.Body->Defensive->CurrentHealth.SetMax(minion.MaxHealth);
            minion.Body->Revive(BesideHero());
            minion.Body->SetSizeScalar(minion.Size);
            if (minion.MaxHealth >= static_cast<float>(MaxHealth)) {
                SkeletonSpikeEffect::AppendTo(*minion.Body);
            }
        }
    }
}

void KillToSummon2::KillAll(WeaponData2Base& weapon) {
    for (Minion& minion : _minions) {
        if (minion.Body && minion.Body->IsValid()) {
            minion.Body->Kill();
        }
        // Without this, the next Gather would bring the killed minions back.
        minion.Lives = false;
    }
    weapon.Monsters.clear();
}

void KillToSummon2::Update(float, WeaponData2Base&) {
    for (Minion& minion : _minions) {
        // A destroyed body must not change Lives: the last value tells Gather whether to revive
        // the minion in a new body.
        if (!minion.Body || !minion.Body->IsValid()) {
            continue;
        }
        minion.Lives = !minion.Body->IsDead();
        if (minion.Lives && !minion.Body->IsInRange()) {
            minion.Body->SetWorldPosition(BesideHero());
        }
    }
}

void KillToSummon2::Callback(WeaponData2Base& weapon, const quastel::AttackFormulaBelt& belt) {
    const quastel::Defensive* dead = belt.defensive.Get();
    Gather(weapon);  // creates missing minions, because a dish may have raised their number
    if (!dead || !dead->IsCorpse || _minions.empty()) {
        return;
    }
    if (!_growth.IsValid() && weapon.Asset() && weapon.Asset()->Prefab) {
        _growth.Path = std::make_shared<RelativeToPrefab>("HealingFx");
        _growth.Install(*weapon.Asset()->Prefab, false);
    }
    // Corpses are dealt out in turn: with three minions, index 1 is followed by 2 and then 0. A
    // minion gets its turn whether it is dead or alive.
    _index = (_index + 1) % _minions.size();
    Minion& minion = _minions[_index];
    if (minion.Body->IsValid()) {
        Feed(minion, dead->CurrentHealth.max * kCorpseHealthShare, dead->WolrdPosition());
        CorpseExplode::Instance->Explode(dead->WolrdPosition(), dead->CurrentHealth.max);
        Sfx::PlayOneShot(SfxSummon, dead->WolrdPosition());
    }
}

void KillToSummon2::Feed(Minion& minion, float health, Vec2 place) {
    Monster& body = *minion.Body;
    auto& gauge = body.Defensive->CurrentHealth;
    const float cap = Cap(), least = static_cast<float>(BasicHealth);
    if (body.IsDead()) {
        // A dead minion starts anew: with BasicHealth 20, a corpse's 30 gives a maximum of 50, or
        // the cap if that is lower.
        gauge.SetMax(std::min(health + least, cap));
        body.Revive(place);
    } else {
        gauge.value += health;
        // Healing comes first and only the surplus raises the maximum. At 40 of 50, 30 more gives
        // 70; with a cap of 60, the maximum becomes 60 and the minion gets its spike.
        const float grown = std::max(gauge.max, gauge.value);
        gauge.SetMax(std::min(grown, cap));
        if (grown > cap) {
            SkeletonSpikeEffect::AppendTo(body);
        }
        _growth.Launch(body.WorldPosition());
    }
    // The share of growth between least and cap: with 20, 60 and a maximum of 50 it is 0.75. If
    // both limits are equal, the check avoids a division by zero.
    const float grown = cap != least ? std::clamp((gauge.max - least) / (cap - least), 0.0f, 1.0f) : 0;
    // The whole record is rewritten, so Gather could restore the minion in this state even before
    // the next Update.
    minion = {minion.Body, gauge.max, std::lerp(MinScale, MaxScale, grown), true};
    body.SetSizeScalar(minion.Size);
}

// --- When the weapon is equipped or put away ---

namespace {

// The pointers belong to the weapon's HitCallbacks and are valid only while these stay unchanged.
std::vector<KillToSummon2*> GroupsOf(const WeaponData2Base& weapon) {
    std::vector<KillToSummon2*> groups;
    for (const auto& callback : weapon.HitCallbacks) {
        if (auto* group = dynamic_cast<KillToSummon2*>(callback.get())) {
            groups.push_back(group);
        }
    }
    return groups;
}

}  // namespace

void ReInstantiatedMinions::Equipped(WeaponData2Base& weapon) {
    for (KillToSummon2* group : GroupsOf(weapon)) {
        group->Gather(weapon);
    }
}

void KillAllMinions::UnEquipping(WeaponData2Base& weapon) {
    for (KillToSummon2* group : GroupsOf(weapon)) {
        group->KillAll(weapon);
    }
}

// --- ReleasingMonsters ---

void ReleasingMonsters::Callback(Fx&, FxItem&, Object& part) {
    const auto size = static_cast<size_t>(MaxCount + static_cast<int>(Mastery(0)));
    // Removes minions that were destroyed together with the previous stage.
    std::erase_if(_monsters, [](const auto& monster) { return !monster->IsValid(); });
    // The limit falls when the hero loses SkeletonMastery; the minions at the end of the list are
    // then removed.
    while (_monsters.size() > size) {
        _monsters.back()->Destroy();
        _monsters.pop_back();
    }
    while (_monsters.size() < size) {
        _monsters.push_back(Monster::MakeParked(*MonsterData, true));
    }
    for (int i = 0; i < Count; ++i) {
        _index = (_index + 1) % _monsters.size();
        Monster& monster = *_monsters[_index];
        if (!monster.IsValid()) {
            continue;
        }
        // If a wall or a door is in the way, the minion appears exactly at the place of the burst.
        const Vec2 burst = part.Position().XY(), aside = host::RandomInDisc() * PositionNoise;
        const Vec2 place = CastRay(burst, aside, aside.Length(), GroundFilter) ? burst : burst + aside;
        if (monster.IsDead()) {
            // Health 40 with a bonus of 25 percent gives 50. If Health is 0, the monster keeps the
            // maximum it already has.
            const float health = static_cast<float>(Health) * (1 + Mastery(1) * 0.01f);
            if (health > 0) {
                monster.Defensive->CurrentHealth.SetMax(health);
            }
            monster.Revive(place);
        } else if (Fifo || !monster.IsInRange()) {
            // A living minion is moved only if Fifo is set or it has strayed out of range.
            // Otherwise this turn passes without a new minion. It is detached before the move so
            // that it doesn't stay tied to what it stuck to.
            if (monster.StickingStatus) {
                monster.StickingStatus->Detach();
            }
            PlaceOnFeet(monster, place);
        }
    }
    GizmosPipi::DrawText(_textMesh, "here", part.Position().XY(), quastel::DebugSwitches::ShowsMarks());
}

// --- PeoplesHammer ---

quastel::DamageTypes PeoplesHammer::Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                              quastel::Defensive&) {
    // The bonus counts only while StunMace is the hero's second weapon, checked at each hit. With
    // 30 percent, damage of 10 becomes 13.
    const bool drivesThem = UserStatus::Current().SubWeapon() == &WeaponDataChapter2::StunMace;
    return drivesThem ? damage * (1 + StunMaceEffect::IncreaseMinionDamagePercent * 0.01f) : damage;
}

}  // namespace pellorin
