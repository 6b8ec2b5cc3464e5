#pragma once

#include <vector>

#include "cuisine/dish_parts.h"

// Effects of dishes on the hero's arrows and shots.
namespace pellorin {

class BulletRigidBody;

// If the hero holds a bow fully drawn for a moment, the arrow flies straight through enemies, and from wall
// to wall. There is only one object of this class. The bow calls it while the hero draws the bow, and passes
// each arrow to it.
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
    void Release() { _charging = 0; }  // call this when the bow has shot
    bool IsReady() const;
    // returns the percentage by which the damage rises; 0 if the bow wasn't drawn long enough
    float AddingPercent() const;
    // Call this for each arrow that was just shot. If the bow was drawn long enough, the arrow flies through
    // enemies. Otherwise it becomes a usual arrow again, because arrows are reused.
    void Tune(BulletRigidBody& arrow);

private:
    std::vector<Ref<Object>> _decorations;  // ripples around arrows; they are used in turn
    int _index = 0;
    float _charging = 0;  // seconds for which the bow has been fully drawn
};

// Each hit with a gun that has a magazine adds a stack to the dish. The more stacks, the faster the gun
// shoots. Soon after the last hit the stacks are lost, one after the other.
class FrenzyEffect : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    // returns by how many percent the gun shoots faster at the moment
    static int IncreaseShootingSpeedPercent();

    void Equip(CuisineData& dish) override { _dish = &dish; }
    void Update(float dt, CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _dish = nullptr;
    float _delay = 0;  // seconds until the next stack is lost
};

// If an arrow or a swing hits several enemies, it does more damage to each of them than to the one before.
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
    CuisineData* _dish = nullptr;  // null until the hero eats the dish for the first time
};

// With the dish SplitBullet the hero shoots more bullets. Returns the percentage by which each bullet does
// less damage.
float SplitBulletCost();
// Reduces the damage of the hero's bullets if he has eaten SplitBullet. ApplyDishes calls this at each hit.
quastel::DamageTypes WeakenSplitBullets(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                        quastel::Defensive& defensive);

// While the hero holds a bow, there is a mark at the nearest enemy. An arrow that flies through the mark does
// more damage.
class WeaknessSpotEffect : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    // Raises the damage of an arrow. Added to the arrow when it flies through the mark.
    static const std::shared_ptr<quastel::IOffensivePipeNode> WeaknessSpotOffensive;

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
    // Call this when an arrow has hit the mark. After a cooldown the next target gets a mark.
    void OnMarkHit();

private:
    Ref<Object> _mark;
    Ref<quastel::Defensive> _target;
    float _cooldownCounter = 0;  // seconds until another target can get the mark
};

}  // namespace pellorin
