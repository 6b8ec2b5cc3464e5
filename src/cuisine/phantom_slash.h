#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "host/animation/clip.h"

namespace redev::quastel {
class HeroManager;
}

namespace pellorin {

// When the hero hasn't used his sword for a while, and then hits an enemy with a dash slash and another blow
// at almost the same time, he vanishes, and cuts hit all enemies around, one after the other. This is the
// effect of the dish FiolaR, which also receives the hero's hits.
class FiolRHit : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    // Seconds for which the hero must not use his sword before the next series.
    static inline float DontAttackCounter = 0;

    static bool IsSlashing();
    static void CutNext();
    // Returns true while the hero has vanished: he does nothing else in that frame.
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
    void Vanish(float damage);
    static void Refresh();  // finds the enemies near the hero

    // The state of the current series of cuts.
    static inline const host::Clip* Clip = nullptr;
    static inline std::vector<Ref<quastel::Defensive>> List;
    static inline size_t Index = 0;
    static inline float Damage = 0;
    static inline Ref<quastel::Offensive> Blade;
    static inline std::shared_ptr<Fx> SlashFx;
    static inline bool IsGone = false;

    CuisineData* _dish = nullptr;
    std::vector<LastHit> _last;  // one for each target, until it is too late for a second blow
    float _counter = 0;          // seconds left for the second blow
};

class FiolaRReady : public ICuisineCondition {
public:
    bool Okay(CuisineData&) override { return FiolRHit::DontAttackCounter <= 0; }
    bool HitOkay(const DishHit&, CuisineData&) override { return false; }
};

// A component of a part of the hero: each time that a clip enables it, a cut hits the next enemy.
class FiolaRCallback : public Component {
public:
    void OnEnable() override;
};

}  // namespace pellorin
