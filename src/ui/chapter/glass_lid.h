#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/sound/source.h"
#include "ui/chapter/boss_fight.h"

namespace pellorin {

// Stands over a boss while most of each hit is lost on him. Each blow that wears the lid makes it light up,
// ring higher than before and lose splinters. It cracks until it flies to pieces. The display of the boss's
// fight (boss_display.h) drives it. Lies in the battle's scene.
class GlassLid : public Component {
public:
    Ref<Object> Lid;
    Ref<Sprite> Glass, Cracks;               // parts of the lid
    std::vector<const Picture*> CrackLooks;  // the later ones have more cracks
    Ref<Particles> Splinters, Shards;        // fly at a blow, and as the lid breaks
    Ref<SoundSource> Sound;

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    void Cover(const BossFight& fight, float left, float dt);  // `left` is the share of the lid that is left

private:
    void Answer(float left, bool cracks);  // a blow
    void Burst();
    void StandOver(const BossFight& fight);

    float _left = 0;   // the share of the lid that was left a frame ago
    float _scale = 1;  // the lid's scale, at which the boss fits under it
    float _lit = 0;    // how bright the glass is from the last hit, 0 to 1
    size_t _worn = 0;  // how many steps of cracks it has
};

}  // namespace pellorin
