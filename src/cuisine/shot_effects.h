#pragma once

#include <vector>

#include "cuisine/dish_parts.h"

// Effects of dishes on the hero's arrows and shots.
namespace pellorin {

class BulletRigidBody;

// If a bow was held fully drawn for a moment, its arrow flies straight through enemies, and from wall to
// wall. There is only one such effect. The bow calls it while it is drawn, and passes it each arrow.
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
    void Release() { _charging = 0; }  // called when the bow has shot
    bool IsReady() const;
    float AddingPercent() const;  // added damage if the effect is ready, otherwise 0
    // Turns an arrow that was just shot into an overdrawn one if the effect is ready, otherwise into a usual
    // one.
    void Tune(BulletRigidBody& arrow);

private:
    std::vector<Ref<Object>> _decorations;  // the ripples around arrows, which are used in turn
    int _index = 0;
    float _charging = 0;  // seconds for which the bow has been fully drawn
};

// The more shots of a gun with a magazine hit, the faster the gun shoots. The dish's charges count these
// hits, and are lost soon after the last one.
class FrenzyEffect : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    static int IncreaseShootingSpeedPercent();  // returns the current bonus

    void Equip(CuisineData& dish) override { _dish = &dish; }
    void Update(float dt, CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _dish = nullptr;
    float _delay = 0;  // seconds until the next charge is lost
};

// An arrow or a swing that hits several enemies hurts each of them more than the one before.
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
    CuisineData* _dish = nullptr;  // null until the dish is eaten for the first time
};

// The dish SplitBullet adds bullets to each shot, but weakens each by this percentage.
float SplitBulletCost();
// Called at every hit, see PassDishes.
quastel::DamageTypes WeakenSplitBullets(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                        quastel::Defensive& defensive);

// Marks the enemy nearest to the hero while he holds a bow. An arrow that flies through the mark does more
// damage until the bow shoots it again.
class WeaknessSpotEffect : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    // The node that an arrow gets when it flies through the mark.
    static const std::shared_ptr<quastel::IOffensivePipeNode> WeaknessSpotOffensive;

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
    void Struck();  // called when an arrow has hit the mark; after a cooldown the next target is marked

private:
    Ref<Object> _mark;
    Ref<quastel::Defensive> _target;
    float _cooldownCounter = 0;  // seconds until the effect looks for a new target
};

}  // namespace pellorin
