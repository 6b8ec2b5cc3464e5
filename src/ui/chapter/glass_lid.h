#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/sound/source.h"
#include "ui/chapter/boss_fight.h"

namespace pellorin {

// A glass lid over a boss who loses only a little health by each hit. Each hit that wears the lid makes it
// light up, ring at a higher pitch than before and lose splinters. It cracks until it shatters. BossDisplay
// drives it. Part of the battle's scene.
class GlassLid : public Component {
public:
    Ref<Object> Lid;
    Ref<Sprite> Glass, Cracks;               // parts of the lid
    std::vector<const Picture*> CrackLooks;  // the later ones have more cracks
    Ref<Particles> Splinters, Shards;        // burst from the lid at a hit, and when it shatters
    Ref<SoundSource> Sound;

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    void SplinterAt(Vec2 place);
    static void WearQuietly();  // damage over time, such as poison, hits the boss: the lid doesn't answer it
    void Cover(const BossFight& fight, float left, float dt);  // `left`: the lid's health, 0 to 1

private:
    void Answer(float left, bool cracks);  // `cracks`: whether the hit has made a new crack
    void Burst();
    void StandOver(const BossFight& fight);

    static inline bool _wearsQuietly = false;
    float _left = 0;   // the lid's health a frame ago, 0 to 1
    float _scale = 1;  // the lid's scale, at which the boss fits under it
    float _lit = 0;    // how bright the glass is from the last hit, 0 to 1
    int _struck = 0;   // how often the hero has hit the boss
    size_t _worn = 0;  // 0: no cracks; otherwise 1 + the index in `CrackLooks`
};

}  // namespace pellorin
