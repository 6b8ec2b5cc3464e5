#pragma once

#include <array>

#include "bullets/spell_card.h"
#include "host/sound/sound.h"

namespace pellorin {

// The card in which poison fills the room. Whoever stands on the floor is hurt; four things float on it. What
// moves them is a copy of the template's "PlatformAnimator".
class SpellCardDataMeatTurret2 : public SpellCardData {
public:
    using SpellCardData::SpellCardData;
    void Enter(pellorin::Monster& monster) override;
    void Update(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

protected:
    void Leave() override;

private:
    struct PlatformData {
        Ref<Object> Transform, FollowingTarget;
    };

    void Follow();

    std::array<PlatformData, 4> _platforms;
    Ref<Object> _rootTransform, _waterTransform;
    SoundInstance _positionWaterSfx;
};

}  // namespace pellorin
