#pragma once

#include "combat/older_bullets.h"
#include "wildlife/hero_base.h"

namespace redev::quastel {

// A toad, which only moves by jumping. It spits, catches prey with its tongue, and blows out gas when it is
// angry. A hard hit cuts off the tongue while it is out. The tongue follows other animals. But it only
// strikes at the place where the hero stood when the attack began.
class Toad : public HeroBase {
public:
    Ref<host::Collider> SpitRange, TongueRange, GasRange;
    Ref<host::Collider> CatchRange;  // the area in which the tongue follows the prey
    Ref<Object> TongueRoot;          // is turned into the direction of the tongue
    float TongueLength = 1;          // units
    Ref<Object> Gunpoint;
    PoolBullet Bullets;
    float PullForce = 5;

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Revive() override;
    void Hurt(const AttackResult& result) override;

    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override;
    void SetStick(Vec2 direction) override;
    void SetPassThrough(bool passes) override;
    void Look(Vec2 position) override;
    void Act(const redev::ActionArgs& action) override;
    void Jump() override;
    void SendAttack(int index) override;
    void RealJump() override;

private:
    // The tongue pulls its victim to the toad. Each hit feeds the toad twice: once in `Meal`, and once in the
    // tongue's own HitCallback.
    class Tongue : public Meal {
    public:
        explicit Tongue(Toad& owner) : Meal(owner, kTongue), _owner(owner) {}
        void HitCallback(const AttackResult& result) override;

    private:
        Toad& _owner;
    };

    // the numbers with which the brain chooses the behaviours
    static constexpr int kSpit = 0, kTongue = 2, kGas = 3;

    IDefensive* FindPrey();
    void AimTongue();
    void Lick();
    void Swallow();
    void Spit();

    SerializedBehaviour _spit{kSpit};
    Tongue _tongue{*this};
    Meal _gas{*this, kGas};
    std::vector<IBehaviour*> _offered;
    Sight _catch;
    AttackSender _observer;
    Vec2 _target;
    Ref<IDefensive> _caught;  // the prey on the tongue
    bool _hasTongue = true;
};

}  // namespace redev::quastel
