#pragma once

#include <array>

#include "bullets/spell_card.h"
#include "host/sound/sound.h"

namespace pellorin {

// The spell card in which poison fills the room and hurts everybody who stands in it. Four platforms float on
// the poison, and so does the boss in his tin. They are moved by a copy of the object "PlatformAnimator" from
// the boss's template.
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
    Ref<Object> _rootTransform, _waterTransform, _tin;
    Vec2 _ground;  // where the boss stands
    SoundInstance _positionWaterSfx;
};

}  // namespace pellorin
