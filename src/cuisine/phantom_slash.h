#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "host/animation/clip.h"

namespace redev::quastel {
class HeroManager;
}

namespace pellorin {

// If the hero has kept his sword still, and then strikes an enemy with a dash slash and another blow at once,
// he vanishes: cuts fall on all enemies around, one after the other. The effect of the dish FiolaR, which
// listens to the hero's hits.
class FiolRHit : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    static inline float DontAttackCounter = 0;  // seconds for which the sword has to rest yet

    static bool IsSlashing();
    static void CutNext();
    // True while the hero is gone: he does nothing else in this frame.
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
    static void Refresh();  // finds the enemies that are near

    // The cuts that fall now.
    static inline const host::Clip* Clip = nullptr;
    static inline std::vector<Ref<quastel::Defensive>> List;
    static inline size_t Index = 0;
    static inline float Damage = 0;
    static inline Ref<quastel::Offensive> Blade;
    static inline std::shared_ptr<Fx> SlashFx;
    static inline bool IsGone = false;

    CuisineData* _dish = nullptr;
    std::vector<LastHit> _last;  // one for each target, until the moment for a second one is over
    float _counter = 0;          // seconds that are left of it
};

class FiolaRReady : public ICuisineCondition {
public:
    bool Okay(CuisineData&) override { return FiolRHit::DontAttackCounter <= 0; }
    bool HitOkay(const DishHit&, CuisineData&) override { return false; }
};

// On a part of the hero: each time that it is switched on, a cut falls on the next enemy.
class FiolaRCallback : public Component {
public:
    void OnEnable() override;
};

}  // namespace pellorin
