#pragma once

#include "wildlife/hero_base.h"

namespace redev::quastel {

// A small, shy animal that grows for five minutes. It jumps away for some time after each hit, and also when
// somebody gets near while it is hurt. It lives on sunlight. An adult drops its leaves and the items that it
// carries.
class TeaElf : public HeroBase {
public:
    static constexpr float kMatureAge = 300;

    float Age = kMatureAge;  // seconds since its birth; an elf that is revived keeps its age
    float MatureSize = 1;
    std::vector<pellorin::Ingredient3*> NormalDrops;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Revive() override;
    void Hurt(const AttackResult& result) override;

    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override;
    void SetStick(Vec2 direction) override;
    void Jump() override;
    void Act(const redev::ActionArgs& action) override;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override;

private:
    float Growth() const { return Clamp01(Age / kMatureAge); }
    void Breed();
    void FleeFrom(Vec2 position);
    void Run(float direction);

    SerializedBehaviour _flee;  // the elf stops fleeing when this cooldown ends
    SerializedBehaviour _breed{1};
    std::array<IBehaviour*, 2> _behaviours{&_flee, &_breed};
    Vec2 _threat;
    bool _flees = false;
};

}  // namespace redev::quastel
