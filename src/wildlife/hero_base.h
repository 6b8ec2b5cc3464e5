#pragma once

#include "components/animation_event_listener.h"
#include "wildlife/brain.h"
#include "wildlife/creature_utility.h"

namespace pellorin {
class Drops;
}

namespace redev::quastel {

// The base class of most creatures of the early stages. It connects three things on one object: the kind of
// creature (the subclass), which says what it can do; the body (`CreatureUtility`); and the brain, which
// steers it.
class HeroBase : public RedevBehaviour,
                 public IDefensive,
                 public IUpdate,
                 public IAnimationEventCallback,
                 public IDropper,
                 public ISensor,
                 public IMotorNerve,
                 public IMountable,
                 public IMarkable,
                 public IReproducible {
public:
    const quastel::Faction* Side = nullptr;
    quastel::Sight Eyes;
    Ref<host::Collider> SightRange;
    std::vector<std::shared_ptr<FoodData>> _canEat;
    std::shared_ptr<FoodData> Nutrition;  // the food that the creature gets from each bite

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    CreatureUtility& Motor() const { return *_motor; }
    virtual void Revive();
    virtual void TakeSide(const quastel::Faction& side);
    IDropper& WhoDrops();               // the `Dropper` on its object, or the creature itself
    bool CanEat(FoodData& food) const;  // whether it eats this food, and its stomach has space for it
    virtual void Comsumed(FoodData&) {}
    void Feed() { _motor->Stomach.Add(Nutrition); }

    // --- For attacks and other creatures ---
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return _motor ? _motor->DamageReciever.Get() : nullptr; }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return _motor->Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { _motor->Rigidbody->SetVelocity(velocity.XY()); }
    const RedevRadioData* HealthGauge() const override { return &_motor->Health; }
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override { return {}; }
    bool CanBreed() const override { return Owner().IsActive() && !_motor->Dead; }

    // --- For its rider ---
    bool IsAvailible() const override;
    Vec3 Position() const override { return Owner().Position(); }

    // --- For its brain ---
    bool IsVital() const override { return Owner().IsActive() && !_motor->Dead; }
    const ICaster& NearSight() override;
    const AttackResult& Result() const override { return _result; }
    host::Collider* MovingCollider() const override { return _motor->MovingCollider.Get(); }
    // For ten seconds after a hit, returns anger, or fear if the creature has lost half its health. Otherwise
    // returns hunger or none.
    redev::Feeling Feeling() const override;
    void Jump() override;
    void SetPassThrough(bool passes) override;

    // --- Called by its clips ---
    void RealJump() override;
    void SendAttack(int) override {}
    void Stop() override {}
    void ReleaseStuck() override;
    void Roll() override {}
    void Dash() override {}
    void Attacking() override { _motor->IsAttacking = true; }

protected:
    // An attack whose victim feeds the creature.
    class Meal : public SerializedBehaviour {
    public:
        explicit Meal(HeroBase& owner, int index = 0) : SerializedBehaviour(index), _owner(owner) {}
        void HitCallback(const AttackResult& result) override {
            SerializedBehaviour::HitCallback(result);
            _owner.Feed();
        }

    private:
        HeroBase& _owner;
    };

    float AngryCooldown() const { return _angryCooldown; }
    // Makes the creature angry about a hit, on itself or on another creature.
    void Resent(const AttackResult& hit);
    // Turns to the side where the position is.
    void FaceTo(Vec2 position) { _motor->SetFaceRight(position.x > Owner().Position().x); }
    // Hits everybody in the behaviour's reach, and starts its cooldown.
    void Strike(SerializedBehaviour& behaviour);
    void Touch(SerializedBehaviour& behaviour);  // like `Strike`, but without the sound of a blow
    void Equip(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach);
    void LeaveOneOf(const pellorin::Drops& remains);  // drops one, only after its death and once per life

    AttackResult _result;
    Ref<CreatureUtility> _motor;

private:
    float _angryCooldown = 0, _hungerCounter = kHungerSeconds;  // seconds
    bool _hasRemains = true;
    static constexpr float kHungerSeconds = 2;
};

}  // namespace redev::quastel
