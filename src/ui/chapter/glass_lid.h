#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "ui/chapter/boss_fight.h"

namespace pellorin {

// Stands over a boss while most of each hit is lost on him. It lights up when one wears it, and cracks until
// it flies to pieces. The display of his fight (boss_display.h) drives it. Lies in the battle's scene.
class GlassLid : public Component {
public:
    Ref<Object> Lid;
    Ref<Sprite> Glass, Cracks;               // its parts
    std::vector<const Picture*> CrackLooks;  // the more, the later
    Ref<Particles> Shards;

    void Fields(FieldList& fields) override;
    void Cover(const BossFight& fight, float left, float dt);  // so much of it, 0 to 1

private:
    void StandOver(const BossFight& fight);

    float _left = 0;   // of the lid, a frame ago
    float _scale = 1;  // at which he fits under it
    float _lit = 0;    // how bright the glass is from the last hit, 0 to 1
};

}  // namespace pellorin
