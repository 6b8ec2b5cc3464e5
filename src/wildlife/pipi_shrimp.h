#pragma once

#include "wildlife/hero_base.h"

namespace redev::quastel {

// A shrimp. It swims and jumps, and strikes back with its claw. Adults can mate, which hides both for ten
// seconds. It drops a shell, a claw or its meat.
class PipiShrimp : public HeroBase {
public:
    Ref<host::Collider> ClawRange;
    Ref<redev::Fx> HitSlashFx;  // the effect where the claw hits
    int ClawDamage = 10;
    Ref<PipiShrimp> Mate;
    Ref<redev::Fx> MatingFx;
    std::vector<pellorin::Ingredient3*> ToDrop;  // items in addition to its shell, claw or meat

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Revive() override;

    DamageTypes Scaler() const override;
    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void SetStick(Vec2 direction) override;
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int) override { Strike(_claw); }
    void RealJump() override;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override;

    bool IsMating() const { return _matingCounter > 0; }
    bool IsMature() const { return _age > kMatureAge; }

private:
    static constexpr float kMatureAge = 60;  // seconds until a shrimp is an adult

    void TryMate();
    void StartMating(bool asks);
    void StopMating();
    void Hide(bool hides);
    void GrowOlder(float dt);

    class Claw : public Meal {
    public:
        explicit Claw(PipiShrimp& owner) : Meal(owner), _owner(owner) {}
        void HitCallback(const AttackResult& result) override;

    private:
        PipiShrimp& _owner;
    };

    Claw _claw{*this};
    std::array<IBehaviour*, 1> _behaviours{&_claw};
    float _matingCounter = 0, _age = kMatureAge;  // seconds until the mating ends; age in seconds
};

}  // namespace redev::quastel
