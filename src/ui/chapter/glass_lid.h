#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "ui/chapter/boss_fight.h"

namespace pellorin {

// Stands over a boss while most of each hit is lost on him. It lights up at each hit, and cracks until it
// flies to pieces. The display of his fight (boss_display.h) drives it. Lies in the battle's scene.
class GlassLid : public Component {
public:
    Ref<Object> Lid;
    Ref<Sprite> Glass, Cracks;               // parts of the lid
    std::vector<const Picture*> CrackLooks;  // the later ones have more cracks
    Ref<Particles> Shards;

    void Fields(FieldList& fields) override;
    void Cover(const BossFight& fight, float left, float dt);  // `left` is the share of the lid that is left

private:
    void StandOver(const BossFight& fight);

    float _left = 0;   // the share of the lid that was left a frame ago
    float _scale = 1;  // the lid's scale, at which the boss fits under it
    float _lit = 0;    // how bright the glass is from the last hit, 0 to 1
};

}  // namespace pellorin
