/*
 * Mirrors the hero's stomach with physical sprites. Twice a second `Update` hands the stomach to
 * `Refresh`, which hides the sprites of food that is gone and drops a pooled one at the mouth for
 * each new number.
 */
#include "ui/chapter/older/stomach_display.h"

#include <cmath>

#include "combat/battle_manager.h"
#include "host/base/random.h"

namespace redev::quastel::StomachUI {

void Food::Initialize(const FoodInStomach& food, Vec2 mouth) {
    constexpr float kScatterRadius = 0.05f;
    Owner().SetActive(true);
    Renderer->Image = food.Data->Sprite;
    // The area stands for the space: food with `Space` 4 is drawn twice as wide as food with 1.
    const float size = std::sqrt(static_cast<float>(food.Space));
    Owner().SetLocalScale({size, size, size});
    Owner().SetPosition(mouth + RandomInDisc() * kScatterRadius);
    // A reused body may still have the speed of its last fall.
    Owner().Get<Body>()->SetVelocity({});
}

void StomachManager::Fields(FieldList& fields) {
    fields.Add("FoodPool", FoodPool).Add("MouthPosition", MouthPosition);
}

void StomachManager::Start() {
    for (const Ref<Food>& food : FoodPool.Instances) {
        food->Owner().SetActive(false);
    }
}

void StomachManager::Update(float dt) {
    constexpr float kRefreshInterval = 0.5f;  // seconds between two updates of the image
    _counter -= dt;
    const IHero* hero = BattleManager::Instance().Hero();
    // Without a hero or stomach the counter keeps falling, so the image is updated as soon as both
    // exist.
    if (_counter < 0 && hero && hero->Stomach()) {
        _counter = kRefreshInterval;
        Refresh(*hero->Stomach());
    }
}

void StomachManager::Refresh(const Stomach& stomach) {
    std::erase_if(_shown, [&](const auto& shown) {
        for (int i = 0; i < stomach.Count(); ++i) {
            if (stomach[i].Number == shown.first) {
                return false;
            }
        }
        shown.second->Owner().SetActive(false);
        return true;
    });
    for (int i = 0; i < stomach.Count(); ++i) {
        if (!_shown.contains(stomach[i].Number)) {
            // If the pool has none to give, the number stays out of `_shown` and is tried again at
            // the next update.
            if (Food* food = FoodPool.Spawn()) {
                food->Initialize(stomach[i], MouthPosition->Position().XY());
                _shown.emplace(stomach[i].Number, *food);
            }
        }
    }
}

}  // namespace redev::quastel::StomachUI
