#pragma once

#include "wildlife/hero_base.h"

namespace redev::quastel {

// A small shy one that grows for five minutes. Whoever comes near while it is hurt, and every hit, makes it
// bound away for a while. Grown up, it leaves its leaves.
// PENDING: it feeds on sunlight and breeds, once creatures have a stomach
class TeaElf : public HeroBase {
public:
    static constexpr float kMatureAge = 300;

    float Age = kMatureAge;  // seconds; it stays when it is revived
    float MatureSize = 1;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Hurt(const AttackResult& result) override;

    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void SetStick(Vec2 direction) override;
    void Jump() override;
    void Act(const redev::ActionArgs& action) override;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override;

private:
    float Growth() const { return Clamp01(Age / kMatureAge); }
    void FleeFrom(Vec2 position);

    SerializedBehaviour _flee;  // runs as long as it flees
    std::array<IBehaviour*, 1> _behaviours{&_flee};
    Vec2 _threat;
    bool _flees = false;
};

}  // namespace redev::quastel
