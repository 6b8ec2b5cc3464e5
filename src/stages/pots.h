#pragma once

#include <limits>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/physics/collider.h"
#include "host/ui/graphics.h"

// The cooking pots that the hero defends in SceneDataTowerDefence, and the dishes that he carries.
namespace redev::quastel {
class Defensive;
}

namespace pellorin {

// The elements of the display that show a pot's state.
struct PotUi {
    Ref<Object> Root;  // parent object of the pot's bars
    Ref<Image> BarRed, BarGreen;
    Ref<Rect> WarnMark;  // at the edge of the screen; points to the pot that is attacked

    PotUi() = default;
    PotUi(Object& bars, Rect& warnMark);
};

// A pot that the hero defends. It cooks a dish, waits until the hero takes the dish, and then cooks the next
// one. The stage creates the pots each time the hero enters, and updates them.
struct PotToDefence {
    static constexpr int kHealth = 650;
    static constexpr float kNearlyLost =
        0.3f;  // a pot with at most this fraction of its health will soon break

    // --- Set by the stage ---
    std::string_view Path, SpawningParent, WarnIcon, ProductionName, ReadySymbolPath;
    float CookingDuration = 0;  // seconds until the dish is ready

    // --- Found by Bind ---
    Ref<pellorin::Animator> Animator;
    Ref<quastel::Defensive> Defensive;
    Ref<Object> Root;
    std::vector<Ref<Object>> Points;  // places where monsters appear
    Ref<Collider> Prouction;          // the dish that the pot has cooked
    Ref<Rect> ReadySymbol;            // at the edge of the screen; visible while the dish is ready
    PotUi Ui;

    bool IsVisible = false;  // whether the pot is in view
    float RedRate = 0;       // length of the red bar, from 0 to 1; shrinks a moment after a loss of health
    float DelayRed = 0;      // seconds until the red bar begins to shrink
    int LastHealth = std::numeric_limits<int>::max();

    void Bind();
    float HealthRate() const;
    void SetHealthRate(float rate) const;
    bool IsLost() const;
    bool IsNearlyLost() const { return HealthRate() <= kNearlyLost && !IsLost(); }
    void Cook(float dt);
    void UpdateBars(float dt);
};

// A spark that flies from the hero to a pot and heals it.
struct HealingFx {
    Ref<Object> Root;
    Vec3 Velocity;
    const PotToDefence* Pot = nullptr;  // the pot that the spark heals; null: the spark isn't used
    float Delay = 0;                    // seconds until the spark can heal

    void Launch(Vec2 from, const PotToDefence& pot);
    void Update(float dt);
};

// A component on a pot's dish. When the hero touches the dish and doesn't carry another dish, he takes it.
class TriggerProduction : public Component {
public:
    PotToDefence* Pot = nullptr;

    void Start() override;
    void OnTriggerEnter(Collider& other) override;
};

// A component on the hero's own pot. When the hero touches the pot, he puts the dish that he carries into it.
class MyPotTrigger : public Component {
public:
    void OnTriggerEnter(Collider& other) override;
};

bool HeroCarriesDish();
void TakeDishFromHero();

}  // namespace pellorin
