#pragma once

#include <vector>

#include "bullets/spell_card.h"
#include "host/physics/body.h"

namespace pellorin {

// Throws a saw each time that a clip switches on the object at `Path`. The saw disappears when it bounces off
// a wall.
class SawEmit : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void Clear();
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    void MakeSaws();

    std::vector<Ref<Body>> _saws;
    size_t _index = 0;
};

// The spell card with the saws. While the boss's idle clip plays, he follows the hero.
class SpellCardDataSaw : public SpellCardData {
public:
    std::shared_ptr<SawEmit> Saw;  // the same object as in the spell card's list of callbacks

    using SpellCardData::SpellCardData;
    void Update(float dt) override;

protected:
    void Leave() override;
};

}  // namespace pellorin
