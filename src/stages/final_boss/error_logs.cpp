/*
 * Opens windows in a cascade and reuses them from a pool of ten. `Enter` picks the starting place
 * and shows the first window, `UpdateActive` counts down to the next, and `PopUp` takes the next
 * slot, heals its window and puts it in place. A hit moves a window away without destroying it, so
 * that its slot stays usable. The pool is static, so `Destroy` removes the windows of other
 * `ErrorLogs` objects too.
 */
#include "stages/final_boss/error_logs.h"

#include <algorithm>
#include <stdexcept>

#include "combat/defensive.h"
#include "host/scene/scene.h"
#include "stages/final_boss/final_stage.h"

namespace pellorin::final_boss {
namespace {

constexpr std::string_view kCore = "Stage03Core";
constexpr float kMinHeightAboveCore = 1;  // least height in units at which a window appears above the clock
constexpr Vec2 kHidingPlace{-3434, -3434};

}  // namespace

// Hides a window when it is hit for the first time.
class ErrorLogs::Hit : public DefensiveModule {
public:
    explicit Hit(Object& window) : _window(window) {}

    void HitCallback(const AttackFormulaBelt& belt) override {
        DefensiveModule::HitCallback(belt);
        if (_window) {
            _window->SetPosition(kHidingPlace);
        }
        SceneDataFinalStage::CloseErrorLogs = true;
    }

private:
    Ref<Object> _window;
};

void ErrorLogs::Enter(SceneDataFinalStage& stage) {
    const float lowest = stage.FindOrCache(kCore).Position().y + kMinHeightAboveCore;
    const Vec2 hero = stage.HeroPosition();
    // With the hero at height 2, an offset of 3 and a lowest height of 6, the window opens at 6
    // and not at 5.
    _position = {hero.x, std::max(hero.y + _data.startingUpOffset, lowest)};
    PopUp(stage);
    // Must follow `PopUp`, which sets the counter to `rate`. The second window waits for `delay`
    // instead.
    _counter = _data.delay;
}

void ErrorLogs::UpdateActive(float dt, SceneDataFinalStage& stage, float) {
    _counter -= dt;
    if (_counter <= 0) {
        PopUp(stage);
    }
}

void ErrorLogs::PopUp(SceneDataFinalStage& stage) {
    // The slots are filled together and destroyed together, so the first one stands for the whole
    // pool.
    if (!_pool.front()) {
        const Object& prefab = stage.FindOrCache(_data.prefab);
        std::ranges::generate(_pool, [&] { return Ref<Object>(CreateDia(prefab)); });
    }
    _counter = _data.rate;
    Object& window = *_pool[_poolIndex];
    // After the tenth slot comes the first again, even if its window is still open; that window
    // then moves to the new place.
    _poolIndex = (_poolIndex + 1) % _pool.size();
    window.GetBelow<host::Sprite>(true)->Order = _order++;
    // Heals the window, because a hit may have destroyed it.
    window.GetBelow<quastel::Defensive>(true)->Heal();
    window.SetPosition(_position);
    _position += {_data.offset, -_data.offset};
}

Object& ErrorLogs::CreateDia(const Object& prefab) {
    Object& window = Copy(prefab);
    const Object* reciever = window.Find(_data.damageRecieverName);
    auto* collider = reciever ? reciever->Get<host::Collider>() : nullptr;
    if (!collider) {
        throw std::invalid_argument("the window can't be struck: " + prefab.Path());
    }
    auto& defensive = quastel::Defensive::CreateDefensiveStructure(
        window, window.GetBelow<host::Sprite>(true), *collider, 1, false);
    defensive.AddModuleDistinctly(std::make_shared<Hit>(window));
    return window;
}

void ErrorLogs::Destroy() {
    for (const Ref<Object>& window : _pool) {
        if (window) {
            host::Destroy(window.Get());
        }
    }
}

std::unique_ptr<Pattern> Data::ErrorLog::CreateController(SceneDataFinalStage&) const {
    return active ? std::make_unique<ErrorLogs>(*this) : nullptr;
}

void Data::ErrorLog::AddNeeds(StageNeeds& needs) const {
    // The same condition as in `CreateController`, so inactive settings demand nothing of the
    // stage.
    if (active) {
        needs.Add(Use::Object, prefab);
        needs.Add(Use::Object, prefab + "/" + damageRecieverName);
    }
}

}  // namespace pellorin::final_boss
