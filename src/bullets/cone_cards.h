#pragma once

#include <vector>

#include "bullets/spell_card.h"
#include "host/physics/body.h"

namespace pellorin {

// Throws saws that bounce through the room, the next one each time its clip switches the part on.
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

// The card of the saws. While the boss stands idle it walks after the hero.
class SpellCardDataSaw : public SpellCardData {
public:
    std::shared_ptr<SawEmit> Saw;  // one of its callbacks

    using SpellCardData::SpellCardData;
    void Update(float dt) override;

protected:
    void Leave() override;
};

}  // namespace pellorin
