#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "combat/shell.h"
#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/sound/source.h"
#include "ui/chapter/boss_fight.h"

namespace pellorin {

// A glass lid over a boss who loses only little health with each hit. Each hit that damages the lid makes it
// shine, ring higher than before and lose splinters. It gets more and more cracks until it breaks.
// BossDisplay controls it. Part of the battle's scene.
class GlassLid : public Component {
public:
    Ref<Object> Lid;
    Ref<Sprite> Glass, Pane, Cracks;   // parts of the lid; the pane is behind the boss
    Ref<quastel::Shell> Shell;         // lets each blow on the glass hit the boss
    Ref<Particles> Splinters, Shards;  // particles for a hit, and for the moment when the lid breaks
    // What flies at the lid leaves a trail. A star shows where it was struck, and where it hits the glass.
    Ref<Particles> Trail, Stars;
    Ref<SoundSource> Sound;

    void Fields(FieldList& fields) override;
    void OnDisable() override;
    // Call this when something other than a blow hits the lid. The lid reacts to it in the next frame.
    void HitAt(Vec2 place) { _hitAt = place; }
    // Call this when poison or other damage over time hits the boss. Then the lid doesn't ring or shine as it
    // does after a blow.
    static void SkipHitEffects();
    void SetPictures(std::string_view lid, std::string_view cracks);  // sets the pictures of lid and cracks
    // shows the lid; `left` is its health, from 0 to 1
    void ShowHealth(const BossFight& fight, float left, float dt);

private:
    static constexpr size_t kCrackLooks = 6;

    // Reacts to a hit: `cracks` is true if there is a new crack, `flownAt` the place where something has
    // flown against the glass.
    void ReactToHit(float left, bool cracks, std::optional<Vec2> flownAt);
    void Burst();
    void PlaceOverBoss(const BossFight& fight);

    static inline bool _skipsHitEffects = false;
    float _left = 0;   // health of the lid in the last frame, from 0 to 1
    float _scale = 1;  // scale at which the boss fits under the lid
    float _lit = 0;    // brightness of the glass after the last hit, from 0 to 1
    int _struck = 0;   // how often the hero has hit the boss
    std::optional<Vec2> _hitAt;
    size_t _worn = 0;  // 0: no cracks; otherwise the index in `_crackLooks` plus 1
    std::array<const Picture*, kCrackLooks> _crackLooks{};  // the later ones have more cracks
};

}  // namespace pellorin
