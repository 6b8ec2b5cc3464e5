#pragma once

#include "combat/older_bullets.h"
#include "wildlife/hero_base.h"

namespace redev::quastel {

// Moves only by hopping. It spits, licks its prey in with its tongue, and puffs a cloud of gas when it is
// angry; a hard hit while it licks costs it the tongue. The tongue follows small prey that flits about; at
// bigger prey it strikes only where that stood.
class Toad : public HeroBase {
public:
    Ref<host::Collider> SpitRange, TongueRange, GasRange;
    Ref<host::Collider> CatchRange;  // in which its tongue follows its prey
    Ref<Object> TongueRoot;          // points along the tongue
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
    // The tongue draws its victim to the toad, and feeds the toad twice.
    class Tongue : public Meal {
    public:
        explicit Tongue(Toad& owner) : Meal(owner, kTongue), _owner(owner) {}
        void HitCallback(const AttackResult& result) override;

    private:
        Toad& _owner;
    };

    static constexpr int kSpit = 0, kTongue = 2, kGas = 3;  // the numbers by which its brain chooses them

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
    Ref<IDefensive> _caught;  // the prey on its tongue
    bool _hasTongue = true;
};

}  // namespace redev::quastel
