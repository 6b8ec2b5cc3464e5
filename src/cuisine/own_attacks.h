#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "weapons/attack_data2.h"

// Attacks that a dish makes by itself. None of them counts as a hit for the same dish.
namespace pellorin {

// More than a base, by something else: a share of the main weapon's damage, for one.
class RangeScalar : public RangeReading {
public:
    float Scalar;

    explicit RangeScalar(float scalar) : Scalar(scalar) {}
    float GetValueBy(const Range& range, float time) override;
    static Range Of(std::shared_ptr<const By> source, float scalar);
    // That share of the main weapon's first attack.
    static Range OfMainWeapon(float base, float scalar);
};

// Whatever has a shape among what the dish hangs on the hero strikes whom it touches, as long as it is shown.
class TriggerAttack : public IEffect, public ICuisineUpdater {
public:
    static constexpr int kOwn = -1;

    std::shared_ptr<pellorin::AttackData2> AttackData2;
    std::string Path;       // on the hero, of the only part that it takes; none: all of them
    int Index = 0;          // of the dish's number that is its damage; kOwn: the record has its own
    int ShareIndex = kOwn;  // of the one that says how many percent of the main weapon's damage it adds

    explicit TriggerAttack(std::shared_ptr<pellorin::AttackData2> attack) : AttackData2(std::move(attack)) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

protected:
    Ref<quastel::Offensive> _last;  // of those it has made
};

// An explosion where a hit lands.
class ExplodingHit : public IHitCallbackWhenConditionOkay, public ICuisineUpdater {
public:
    explicit ExplodingHit(std::string path, std::shared_ptr<pellorin::AttackData2> attack = nullptr);
    void Equip(CuisineData& dish) override;
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;

private:
    Fx _fx;
};

// Menus recommend it to whoever hits often.
class AppendingFxWhenHit : public ExplodingHit, public IRecommendingScore {
public:
    using ExplodingHit::ExplodingHit;
    int RecommendingScore(CuisineData& dish) const override;
};

// A hit by such a record shakes the camera; now and then the hero stops for a moment, too.
class HitToShakeCamera : public AttackDataHitCallback {
public:
    void Hit(pellorin::AttackData2& data, const quastel::AttackFormulaBelt& belt) override;
    void Initialize(Object&, bool) override {}

private:
    double _lastHit = 0;  // when
};

// The lightning of thunder arrows has struck.
class ThunderArrowHitConsume : public IHitCallbackWhenConditionOkay {
public:
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};

// Shows a part of the hero only while he strikes, by whatever he holds or by a shield, or while he dashes.
class ShownWhile : public Component {
public:
    enum class Moment { Striking, Bashing, Dashing };
    Moment When = Moment::Striking;
    Ref<Object> Part;

    void Fields(FieldList& fields) override { fields.Add("When", When).Add("Part", Part); }
    void Update(float) override;
};

}  // namespace pellorin
