/*
 * Changes the hero's arrows, bullets and swings through the dishes that he has eaten. Some effects
 * run once per frame in `Update` and keep timers, and others run at a hit, where `Calculate`
 * changes the damage and `Callback` counts. The bow drives SunlightYellowOverdraw itself: `Charge`
 * adds up the time, `Tune` prepares the arrow, and `Release` starts again from 0. Numbers for
 * balancing come from the dish through `GetValueByLevel`, where index 0 is mostly the strength and
 * index 1 a limit or a cost.
 */
#include "cuisine/shot_effects.h"

#include "bullets/rigid_bullets.h"
#include "combat/attack_data.h"
#include "combat/nearest_monsters.h"
#include "combat/own_blows.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "progress/user_status.h"
#include "scene/battle_area.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/bows.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

using quastel::DamageTypes;
using Dishes = CuisineData2List_c2;

constexpr int kMaxArrows = 10;     // greatest number of arrows that have the effect at the same time
constexpr int kOverdrawnHits = 6;  // hits after which an arrow of SunlightYellowOverdraw ends

// Seconds from a hit until the first stack is lost, and seconds between the losses of two stacks.
constexpr float kFrenzyDelay = 1, kFrenzyInterval = 0.1f;

constexpr float kMarkDistance = 0.25f;  // in units, from the middle of the target towards the hero
constexpr float kSpotTurnSpeed = 45;    // degrees per second
// seconds after a hit on the mark, or after the target was lost, until there is a new mark
constexpr float kSpotCooldown = 2;

}  // namespace

// --- SunlightYellowOverdraw ---

const std::shared_ptr<SunlightYellowOverdraw> SunlightYellowOverdraw::Instance =
    std::make_shared<SunlightYellowOverdraw>();

bool SunlightYellowOverdraw::Okay(CuisineData& dish) {
    // For this dish `MaxStacks` is a time: the seconds for which the bow must be fully drawn.
    return _charging > dish.MaxStacks;
}

bool SunlightYellowOverdraw::IsReady() const {
    // Goes through `Instance` because `Okay` isn't const and can't be called on this object here.
    return Dishes::SunlightYellowOverdraw.IsEquipt() && Instance->Okay(Dishes::SunlightYellowOverdraw);
}

float SunlightYellowOverdraw::AddingPercent() const {
    return IsReady() ? Dishes::SunlightYellowOverdraw.GetValueByLevel(0) : 0;
}

void SunlightYellowOverdraw::Charge(float dt) {
    _charging += Dishes::SunlightYellowOverdraw.IsEquipt() ? dt : 0;
}

void SunlightYellowOverdraw::Equip(CuisineData& dish) {
    const Object* decoration = dish.GetAsset()->Find("MantisBow_ArrowPowerUp/Decoration");
    _decorations.resize(kMaxArrows);
    for (Ref<Object>& copy : _decorations) {
        // Copies from an earlier meal are kept, and only empty slots are filled. If the asset has
        // no decoration, the slots stay null, and arrows fly without ripples.
        if (!copy && decoration) {
            copy = CopyAt(*decoration, BattleArea::OuterSpace());
        }
    }
}

// Call this before `Release`, which sets the charging time to 0 and so makes `IsReady` false.
// First the traces of an earlier shot are removed from the arrow, and then the effect is added if
// the bow is ready.
void SunlightYellowOverdraw::Tune(BulletRigidBody& arrow) {
    for (const Ref<Object>& decoration : _decorations) {
        if (decoration && decoration->Parent() == &arrow.Owner()) {
            decoration->SetParent(nullptr);
            decoration->SetPosition(BattleArea::OuterSpace());
        }
    }
    arrow.ColldingDelegate = nullptr;
    if (!IsReady()) {
        return;
    }
    arrow.Rigidbody->GravityScale = 0;
    arrow.Health = kOverdrawnHits;
    arrow.ColldingDelegate = std::make_shared<BouncingArrow>();
    // After the last slot the first one follows, so an eleventh arrow takes the decoration away
    // from the oldest one.
    _index = (_index + 1) % kMaxArrows;
    if (Object* decoration = _decorations[static_cast<size_t>(_index)].Get()) {
        decoration->SetParent(&arrow.Owner(), false);
        decoration->SetLocalPosition({});
        // The decoration turns together with its parent, so the arrow's own angle is subtracted.
        // If the arrow flies at 30 degrees and its object is turned by 10, the local angle is 20.
        const float way = redev::Degree(arrow.Rigidbody->Velocity());
        decoration->SetLocalAngles({0, 0, way - arrow.Owner().LocalAngles().z});
    }
}

// --- FrenzyEffect ---

int FrenzyEffect::IncreaseShootingSpeedPercent() {
    CuisineData& dish = Dishes::Frenzy;
    // The first value is the gain per stack, and the second one the limit. With 4 and 30, five
    // stacks give 20 percent.
    return dish.IsEquipt()
               ? static_cast<int>(std::min(static_cast<float>(dish.Stacks) * dish.GetValueByLevel(0),
                                           dish.GetValueByLevel(1)))
               : 0;
}

void FrenzyEffect::Callback(const quastel::AttackFormulaBelt& belt) {
    const quastel::Offensive* attacker = belt.offensive.Get();
    const WeaponData2Base* gun = attacker ? attacker->Weapon : nullptr;
    // Only direct hits by a gun with a magazine count. Damage over time would otherwise keep the
    // stacks alive without any shooting.
    if (!_dish || !_dish->IsEquipt() || !gun || !dynamic_cast<const WeaponEnergy::Clip*>(gun->Energy.get()) ||
        attacker->IsDot || (attacker->AttackData && attacker->AttackData->CanTriggerMeleeWeaponEffort)) {
        return;
    }
    // Calculated at each hit, because the values depend on the dish's level. With 4 and 30 this is
    // 7 stacks, thus 28 percent at most.
    _dish->MaxStacks = std::trunc(_dish->GetValueByLevel(1) / _dish->GetValueByLevel(0));
    _dish->Stacks = std::min(_dish->Stacks + 1, static_cast<int>(_dish->MaxStacks));
    _delay = kFrenzyDelay;
}

void FrenzyEffect::Update(float dt, CuisineData& dish) {
    _delay -= dt;
    // Takes at most one stack per frame. Five stacks are gone about 1.4 seconds after the last
    // hit: one second for the first, and 0.1 for each of the others.
    if (_delay <= 0 && dish.Stacks > 0) {
        --dish.Stacks;
        _delay = kFrenzyInterval;
    }
}

// --- ImpalerEffect ---

DamageTypes ImpalerEffect::Calculate(DamageTypes damage, quastel::Offensive& offensive, quastel::Defensive&) {
    if (!_dish || !_dish->IsEquipt()) {
        return damage;
    }
    // `ImpalerCounter` belongs to the attack, so each arrow or swing has its own count. With the
    // values 20 and 50, the counts 0, 1, 2 and 3 give 0, 20, 40 and 50 percent.
    const float percent = _dish->GetValueByLevel(0) * static_cast<float>(offensive.ImpalerCounter);
    return damage * (1 + std::min(percent, _dish->GetValueByLevel(1)) / 100);
}

void ImpalerEffect::Callback(const quastel::AttackFormulaBelt& belt) {
    if (!_dish || !_dish->IsEquipt() || !belt.offensive || !quastel::IsOwnAttack(*belt.offensive)) {
        return;
    }
    int& pierced = belt.offensive->ImpalerCounter;
    const float most = _dish->GetValueByLevel(1) / _dish->GetValueByLevel(0);
    // Adds 1 until the limit is reached. With 20 and 50, `most` is 2.5, so the counter still rises
    // from 2 to 3, and `Calculate` cuts the 60 percent to 50.
    pierced += static_cast<float>(pierced) < most;
}

// --- SplitBullet ---

float SplitBulletCost() {
    return Dishes::SplitBullet.IsEquipt() ? Dishes::SplitBullet.GetValueByLevel(1) : 0;
}

DamageTypes WeakenSplitBullets(DamageTypes damage, quastel::Offensive& offensive, quastel::Defensive&) {
    // A cost of 30 leaves 70 percent of the damage. Without the dish the cost is 0, and the damage
    // stays as it is.
    return offensive.IsHeroBullet() ? damage * (1 - SplitBulletCost() * 0.01f) : damage;
}

// --- WeaknessSpotEffect ---

namespace {

class StrikesHarder : public quastel::IOffensivePipeNode {
public:
    DamageTypes Calculate(DamageTypes damage, quastel::Offensive&, quastel::Defensive&) override {
        return damage * (1 + Dishes::WeaknessSpot.GetValueByLevel(0) / 100);
    }
};

class WeaknessSpotDefensiveModule : public quastel::DefensiveModule {
public:
    explicit WeaknessSpotDefensiveModule(WeaknessSpotEffect& effect) : _effect(effect) {}
    DamageTypes Calculate(DamageTypes, quastel::Offensive& offensive, quastel::Defensive&) override {
        // Other attacks neither get the bonus nor use up the mark.
        if (offensive.AttackData && offensive.AttackData->IsArrow) {
            offensive.AddOffensivePipeLineNode(WeaknessSpotEffect::WeaknessSpotOffensive);
            _effect.OnMarkHit();
        }
        return {};
    }

private:
    WeaknessSpotEffect& _effect;
};

bool IsSeen(Vec2 place) {
    const host::Camera* camera = host::Camera::Main();
    return camera && camera->VisibleArea().Contains(place);
}

}  // namespace

const std::shared_ptr<quastel::IOffensivePipeNode> WeaknessSpotEffect::WeaknessSpotOffensive =
    std::make_shared<StrikesHarder>();

void WeaknessSpotEffect::Equip(CuisineData& dish) {
    // The mark is made once and kept for later meals. It stays hidden until `Update` has found a
    // target.
    if (_mark) {
        return;
    }
    _mark = Copy(*dish.GetAsset()->Find("Mark"));
    auto& shape = *_mark->GetBelow<Collider>(true);
    auto& defensive = quastel::Defensive::Append(shape, false, shape);
    defensive.Initialize();
    defensive.IsWeaknessSpot = true;
    defensive.HitStuck = defensive.ShowingNumber = defensive.UsingKindnessHealthComsumer = false;
    defensive.BulletHellTrigger = nullptr;  // otherwise the mark would also stop bullets that aren't arrows
    // The mark itself takes no damage, because all hits on it are cancelled. Before a hit is cancelled,
    // `WeaknessSpotDefensiveModule` makes the arrow stronger.
    defensive.DelayApplyingDuration = 1;
    defensive.ApplyingAborted = true;
    defensive.AddModuleDistinctly(std::make_shared<WeaknessSpotDefensiveModule>(*this));
    _mark->SetActive(false);
}

// Also serves for a target that died or left the view. Without a target, `Update` hides the mark
// until the cooldown is over.
void WeaknessSpotEffect::OnMarkHit() {
    _target = nullptr;
    _cooldownCounter = kSpotCooldown;
}

void WeaknessSpotEffect::Update(float dt, CuisineData& dish) {
    const WeaponData2Base* weapon = UserStatus::Current().MainWeapon();
    // Returns before the timer runs, so the cooldown stands still while the hero holds another
    // weapon.
    if (!weapon || !IsBow(*weapon)) {
        Unequip(dish);
        return;
    }
    const Vec2 hero = IHero::Instance->WorldPosition();
    if (_cooldownCounter > 0) {
        _cooldownCounter -= dt;
    } else if (!_target) {
        // Only the nearest monster is considered. If it is out of view, there is no mark, even if
        // another monster is visible.
        quastel::Defensive* nearest = quastel::FindNearestMonster::First(hero);
        _target = nearest && IsSeen(nearest->WolrdPosition()) ? nearest : nullptr;
    } else if (_target->IsDead() || !IsSeen(_target->WolrdPosition())) {
        OnMarkHit();
    }
    if (!_mark || !_target) {
        Unequip(dish);
        return;
    }
    const Vec2 place = _target->WolrdPosition();
    // Puts the mark on the hero's side of the target, where his arrow passes first. With the hero
    // at (0, 0) and the target at (4, 0), it is at (3.75, 0).
    _mark->SetPosition(place - (place - hero).Normalized() * kMarkDistance);
    _mark->SetLocalAngles({0, 0, _mark->LocalAngles().z + kSpotTurnSpeed * dt});
    _mark->SetActive(true);
}

// Only hides the mark. `Update` also uses this when there is nothing to mark, so the target and
// the cooldown must survive it.
void WeaknessSpotEffect::Unequip(CuisineData&) {
    if (_mark) {
        _mark->SetActive(false);
    }
}

}  // namespace pellorin
