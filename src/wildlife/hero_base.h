#pragma once

#include "components/animation_event_listener.h"
#include "wildlife/brain.h"
#include "wildlife/creature_utility.h"

namespace pellorin {
class Drops;
}

namespace redev::quastel {

// Base class of most animals and plants in the early stages. It connects three things on one object: the kind
// (the derived class), which defines what the animal can do, the body (`CreatureUtility`), and the brain,
// which controls the animal.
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
    std::shared_ptr<FoodData> Nutrition;  // the food that `Feed` adds to the animal's stomach

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    CreatureUtility& Motor() const { return *_motor; }
    virtual void Revive();
    virtual void JoinFaction(const quastel::Faction& side);
    IDropper& FindDropper();  // returns the `Dropper` on the object, or else the animal itself
    // returns true if the animal eats this food and has enough space in its stomach
    bool CanEat(FoodData& food) const;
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
    // Returns the present feeling. For ten seconds after a hit this is anger, or fear if the animal has lost
    // half of its health. Otherwise it is hunger or none.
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
    // An attack that feeds the animal if it hits.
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
    // Makes the animal angry about a hit. The hit may have been on another animal.
    void BecomeAngry(const AttackResult& hit);
    // Turns the animal to the side of this position.
    void FaceTo(Vec2 position) { _motor->SetFaceRight(position.x > Owner().Position().x); }
    // Hits everybody within reach of the behaviour, and starts its cooldown.
    void Strike(SerializedBehaviour& behaviour);
    void Touch(SerializedBehaviour& behaviour);  // like `Strike`, but without the sound of a blow
    void Equip(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach);
    // drops one of these items; only works after the animal's death, and once for each life
    void DropOneOf(const pellorin::Drops& remains);

    AttackResult _result;
    Ref<CreatureUtility> _motor;

private:
    // seconds until the animal is no longer angry, and until it is hungry
    float _angryCooldown = 0, _hungerCounter = kHungerSeconds;
    bool _hasRemains = true;
    static constexpr float kHungerSeconds = 2;
};

}  // namespace redev::quastel
