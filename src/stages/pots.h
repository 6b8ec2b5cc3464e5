#pragma once

#include <limits>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/physics/collider.h"
#include "host/ui/graphics.h"

// The pots of the tower defence, and the dishes that the hero carries.
namespace redev::quastel {
class Defensive;
}

namespace pellorin {

// The elements of the display that show a pot's state.
struct PotUi {
    Ref<Object> Root;  // the root of the pot's bars
    Ref<Image> BarRed, BarGreen;
    Ref<Rect> WarnMark;  // at the edge of the screen, in the direction of the attacked pot

    PotUi() = default;
    PotUi(Object& bars, Rect& warnMark);
};

// A pot that the hero defends. It cooks a dish, waits until he takes it, and begins the next. The stage
// creates the pots anew for each visit, and updates them.
struct PotToDefence {
    static constexpr int kHealth = 650;

    // --- Set by the stage ---
    std::string_view Path, SpawningParent, WarnIcon, ProductionName, ReadySymbolPath;
    float CookingDuration = 0;  // seconds until the dish is ready

    // --- Found by Bind ---
    Ref<pellorin::Animator> Animator;
    Ref<quastel::Defensive> Defensive;
    Ref<Object> Root;
    std::vector<Ref<Object>> Points;  // where monsters appear
    Ref<Collider> Prouction;          // the dish
    Ref<Rect> ReadySymbol;            // at the edge of the screen; shown while the dish is ready
    PotUi Ui;

    bool IsVisible = false;  // whether its sprite is in view
    float RedRate = 0;       // length of the red bar, which shrinks later than the health
    float DelayRed = 0;      // seconds until `RedRate` follows
    int LastHealth = std::numeric_limits<int>::max();

    void Bind();
    float HealthRate() const;
    void SetHealthRate(float rate) const;
    bool IsLost() const;
    void Cook(float dt);
    void UpdateBars(float dt);
};

// A spark that flies from the hero to a pot and heals it.
struct HealingFx {
    Ref<Object> Root;
    Vec3 Velocity;
    const PotToDefence* Pot = nullptr;  // null while the spark isn't used
    float Delay = 0;                    // seconds before it may heal

    void Launch(Vec2 from, const PotToDefence& pot);
    void Update(float dt);
};

// Belongs on a pot's dish: the hero takes the dish by touching it, if his hands are free.
class TriggerProduction : public Component {
public:
    PotToDefence* Pot = nullptr;

    void Start() override;
    void OnTriggerEnter(Collider& other) override;
};

// Belongs on the hero's own pot. When the hero touches it, he delivers the dish that he carries.
class MyPotTrigger : public Component {
public:
    void OnTriggerEnter(Collider& other) override;
};

bool HeroCarriesDish();
void TakeDishFromHero();

}  // namespace pellorin
