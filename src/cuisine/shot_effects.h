#pragma once

#include <vector>

#include "cuisine/dish_parts.h"

// Effects of dishes on the hero's arrows and shots.
namespace pellorin {

class BulletRigidBody;

// A bow that was held fully drawn for a moment shoots straight through enemies, and from wall to wall. There
// is only one of these: the bow tells it for how long it was drawn, and shows it each arrow.
class SunlightYellowOverdraw : public IEffect,
                               public ICuisineCondition,
                               public ICuisineUpdater,
                               public ICuisineUnequiper {
public:
    static const std::shared_ptr<SunlightYellowOverdraw> Instance;

    bool Okay(CuisineData& dish) override;
    void Equip(CuisineData& dish) override;
    void Unequip(CuisineData&) override { Release(); }
    void Charge(float dt);
    void Release() { _charging = 0; }  // the bow has shot
    bool IsReady() const;
    float AddingPercent() const;  // of damage, if it is ready
    // Makes an arrow that has just left the string fly in its way, or as usual.
    void Tune(BulletRigidBody& arrow);

private:
    std::vector<Ref<Object>> _decorations;  // the ripples around arrows, in turn
    int _index = 0;
    float _charging = 0;  // seconds
};

// The more shots of a gun with a clip hit, the faster the gun shoots. The dish's charges count such hits;
// they go soon after the last one.
class FrenzyEffect : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    static int IncreaseShootingSpeedPercent();  // just now

    void Equip(CuisineData& dish) override { _dish = &dish; }
    void Update(float dt, CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _dish = nullptr;
    float _delay = 0;  // seconds until the next charge goes
};

// An arrow that goes through one enemy hurts the next one more, and so does a swing.
class ImpalerEffect : public IEffect,
                      public ICuisineUpdater,
                      public quastel::IOffensivePipeNode,
                      public quastel::IHitCallback2 {
public:
    void Equip(CuisineData& dish) override { _dish = &dish; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _dish = nullptr;  // set when the dish first lies in the stomach
};

// The dish SplitBullet gives more bullets at once, but each hurts less by so many percent.
float SplitBulletCost();
// On every hit, see PassDishes.
quastel::DamageTypes WeakenSplitBullets(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                        quastel::Defensive& defensive);

// Marks the enemy that is nearest to a hero with a bow. An arrow that goes through the mark hurts more from
// then on, until the bow shoots it again.
class WeaknessSpotEffect : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    static const std::shared_ptr<quastel::IOffensivePipeNode> WeaknessSpotOffensive;  // of such arrows

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
    void Struck();  // the mark needs a while to find another target

private:
    Ref<Object> _mark;
    Ref<quastel::Defensive> _target;
    float _cooldownCounter = 0;  // seconds until it looks for a target
};

}  // namespace pellorin
