#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "host/animation/clip.h"

namespace redev::quastel {
class HeroManager;
}

namespace pellorin {

// The effect of the dish FiolaR. It needs a dash slash and another blow that hit the same enemy at almost the
// same time, after the hero hasn't used his sword for a while. Then the hero disappears, and cuts hit all
// enemies around him, one after the other.
class FiolRHit : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    // Seconds for which the hero must not use his sword, before the next series of cuts is possible.
    static inline float DontAttackCounter = 0;

    static bool IsSlashing();
    static void SlashNextTarget();
    // Call this in each frame. During the cuts, makes the hero untouchable and returns true. Then the caller
    // must skip the rest of the hero's update.
    static bool Slash(quastel::HeroManager& hero);

    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    struct LastHit {
        Ref<quastel::Defensive> Target;
        Ref<quastel::Offensive> Attacker;
        float Damage = 0;
    };
    void BeginSlashes(float damage);
    static void Refresh();  // finds the enemies near the hero

    // State of the current series of cuts.
    static inline const host::Clip* Clip = nullptr;
    static inline std::vector<Ref<quastel::Defensive>> List;
    static inline size_t Index = 0;
    static inline float Damage = 0;
    static inline Ref<quastel::Offensive> Blade;
    static inline std::shared_ptr<Fx> SlashFx;
    static inline bool IsGone = false;

    CuisineData* _dish = nullptr;
    // the last hit on each target; removed when it is too late for the second blow
    std::vector<LastHit> _last;
    float _counter = 0;  // seconds that are left for the second blow
};

class FiolaRReady : public ICuisineCondition {
public:
    bool Okay(CuisineData&) override { return FiolRHit::DontAttackCounter <= 0; }
    bool HitOkay(const DishHit&, CuisineData&) override { return false; }
};

// A component on a part of the hero. Each time that a clip switches the part on, a cut hits one of the
// enemies near the hero, and the next time another one.
class FiolaRCallback : public Component {
public:
    void OnEnable() override;
};

}  // namespace pellorin
