#include "cuisine/guavas.h"

#include "cuisine/cuisine_data.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/physics/body.h"
#include "host/physics/physics.h"

namespace pellorin {
namespace {

constexpr float kCooldown = 3;        // seconds
constexpr float kAside = 2, kUp = 3;  // units a second

}  // namespace

void GuavaTreeHeadGuava::Fields(FieldList& fields) {
    fields.Add("HealthToAdd", HealthToAdd).Add("DelayToAvailable", DelayToAvailable);
}

void GuavaTreeHeadGuava::Update(float dt) {
    _counter -= dt;
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    const auto* shape = Owner().Get<Collider>();
    if (_counter > 0 || !shape || !hero || hero->IsDead()) {
        return;
    }
    _touched.clear();
    Overlap(*shape, _touched);
    if (Contains(_touched, hero->Trigger())) {
        hero->Health().value += HealthToAdd;
        hero->Health().clamp();
        host::Destroy(&Owner());
    }
}

void DropingGuava::Callback(const quastel::AttackFormulaBelt&, CuisineData& dish) {
    Object* asset = dish.GetAsset();
    const Object* guava = asset ? asset->Find("Guava") : nullptr;
    const int most = static_cast<int>(dish.GetValueByLevel(0));
    if (_counter > 0 || !guava || most < 1 || !dish.IsConditionOkay()) {
        return;
    }
    _counter = kCooldown;
    std::erase_if(_items, [](const Ref<Object>& item) { return !item; });
    if (CountOf(_items) >= most) {
        host::Destroy(_items.front().Get());
        _items.erase(_items.begin());
    }
    Object& dropped = Copy(*guava);
    dropped.SetPosition(quastel::HeroManager::Instance->WorldPosition());
    dropped.Get<Body>()->SetVelocity({RandomRange(-kAside, kAside), kUp});
    _items.emplace_back(dropped);
}

}  // namespace pellorin
