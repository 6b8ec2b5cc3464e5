#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "weapons/attack_data2.h"

// Attacks that come from a dish itself, not from the hero's weapons. Their hits never meet the conditions of
// the same dish, so that a dish can't trigger itself.
namespace pellorin {

// Adds a fraction of another value to a base value. The other value is, for example, the damage of the main
// weapon.
class RangeScalar : public RangeReading {
public:
    float Scalar;

    explicit RangeScalar(float scalar) : Scalar(scalar) {}
    float GetValueBy(const Range& range, float time) override;
    static Range Of(std::shared_ptr<const By> source, float scalar);
    // Returns the base value plus a fraction of the damage of the main weapon's first attack.
    static Range OfMainWeapon(float base, float scalar);
};

// Parts of the dish on the hero attack. Each part with a collider hits everything that it touches while the
// part is visible.
class TriggerAttack : public IEffect, public ICuisineUpdater {
public:
    static constexpr int kOwn = -1;

    std::shared_ptr<pellorin::AttackData2> AttackData2;
    std::string Path;  // path of the only part that attacks; if it is empty, all parts attack
    // index of the damage in the dish's list of numbers; kOwn: the damage comes from AttackData2
    int Index = 0;
    // Index, in the dish's list of numbers, of the percentage of the main weapon's damage that is added.
    // kOwn: the percentage comes from AttackData2.
    int ShareIndex = kOwn;

    explicit TriggerAttack(std::shared_ptr<pellorin::AttackData2> attack) : AttackData2(std::move(attack)) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

protected:
    Ref<quastel::Offensive> _last;  // the last attack that this part has created
};

// Starts an explosion where the hero hits something.
class ExplodingHit : public IHitCallbackWhenConditionOkay, public ICuisineUpdater {
public:
    explicit ExplodingHit(std::string path, std::shared_ptr<pellorin::AttackData2> attack = nullptr);
    void Equip(CuisineData& dish) override;
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;

private:
    Fx _fx;
};

// Like ExplodingHit, but menus recommend the dish if the hero's weapons hit often.
class AppendingFxWhenHit : public ExplodingHit, public IRecommendingScore {
public:
    using ExplodingHit::ExplodingHit;
    int RecommendingScore(CuisineData& dish) const override;
};

// Shakes the camera at each hit by the attack that has this callback. If the last hit was at least a second
// ago, also stops the hero for a moment.
class HitToShakeCamera : public AttackDataHitCallback {
public:
    void Hit(pellorin::AttackData2& data, const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object&, bool) override {}

private:
    double _lastHit = 0;  // game time of the last hit
};

// Removes all stacks of the dish ThunderArrowRecipe when an arrow has hit and caused lightning.
class ThunderArrowHitConsume : public IHitCallbackWhenConditionOkay {
public:
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};

// Shows a part of the hero only while he strikes with a weapon, strikes with a shield, or dashes.
class ShownWhile : public Component {
public:
    enum class Moment { Striking, Bashing, Dashing };
    Moment When = Moment::Striking;
    Ref<Object> Part;

    void Fields(FieldList& fields) override { fields.Add("When", When).Add("Part", Part); }
    void Update(float) override;
};

}  // namespace pellorin
