/*
 * Turns a hit on the hero into a guava copied from the dish's asset, and keeps a list of the
 * dropped ones to limit their number.
 */
#include "cuisine/guavas.h"

#include <algorithm>

#include "cuisine/cuisine_data.h"
#include "hero/hero_manager.h"
#include "host/physics/body.h"

namespace pellorin {
namespace {

constexpr float kCooldown = 3;  // seconds until the hero can drop the next guava

}  // namespace

void DropingGuava::Callback(const quastel::AttackFormulaBelt&, CuisineData& dish) {
    Object* asset = dish.GetAsset();
    const Object* guava = asset ? asset->Find("Guava") : nullptr;
    const int most = static_cast<int>(dish.GetValueByLevel(0));
    // A limit below 1 must end here: with an empty list, 0 >= 0 would be true below, and front()
    // would have no element. The cooldown only starts when a guava is really dropped.
    if (_counter > 0 || !guava || most < 1 || !dish.IsConditionOkay()) {
        return;
    }
    _counter = kCooldown;
    const auto isEaten = [](const Ref<Object>& item) { return !item || !item->ActiveSelf(); };
    for (const Ref<Object>& item : _items) {
        host::Destroy(isEaten(item) ? item.Get() : nullptr);
    }
    std::erase_if(_items, isEaten);
    if (CountOf(_items) >= most) {
        host::Destroy(_items.front().Get());
        _items.erase(_items.begin());
    }
    Object& dropped = Copy(*guava);
    dropped.SetPosition(quastel::HeroManager::Instance->WorldPosition());
    dropped.Get<Body>()->SetVelocity(quastel::GuavaLeap());
    _items.emplace_back(dropped);
}

}  // namespace pellorin
