/*
 * Manages the energy that weapons spend, together with its bar and the effect for too little
 * energy. WeaponEnergy contains the common steps, while Clip and Mana supply their own default bar
 * and effect. Install creates the bar under the hero, and Update afterwards scales its progress
 * object to the current rate. The two updaters at the end drain the energy of an active weapon and
 * switch it off when nothing is left.
 */
#include "weapons/energy.h"

#include <algorithm>

#include "cuisine/event_conditions.h"
#include "engine/asset_manager.h"
#include "hero/hero_manager.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr Vec2 kAboveHero{0, 0.6f};
constexpr const char* kBarInTemplate = "ClipBar";

// Makes the energy bar smaller together with the hand that holds the weapon. While the hero travels, his
// hands are invisible, and so the bar must be invisible, too.
class ShrinksWithHand : public Component {
public:
    Ref<Object> Hand;

    void Fields(FieldList& fields) override { fields.Add("Hand", Hand); }
    void LateUpdate(float) override { Owner().SetLocalScale(Hand->LocalScale()); }
};

}  // namespace

void WeaponEnergy::Clamp() {
    SetValue(std::clamp(Value(), 0.0f, static_cast<float>(Max())));
}

bool WeaponEnergy::IsEnough(float required) const {
    return required <= Value();
}

void WeaponEnergy::PlayNotEnough() {
    if (_fxNotEnough && IHero::Instance) {
        _fxNotEnough->Launch(IHero::Instance->WorldPosition() + kAboveHero);
    }
}

void WeaponEnergy::Install(const WeaponAsset& asset) {
    _fxNotEnough = Fx::TryCreate(DefaultNotEnoughFx());
    // A bar in the weapon's own template takes precedence over the default one. If neither exists,
    // the weapon has no bar, and Show, Hide and Update do nothing to it.
    const Object* bar = asset.Prefab ? asset.Prefab->Find(kBarInTemplate) : nullptr;
    if (!bar) {
        bar = DefaultBar();
    }
    if (!bar) {
        return;
    }
    // Adds the bar to the hero, so that it turns together with him.
    const quastel::HeroManager& hero = *quastel::HeroManager::Instance;
    _bar = Copy(*bar, &hero.FaceManager->Owner());
    // Takes over the template's local position, so the bar has the same offset from its new
    // parent.
    _bar->SetLocalPosition(bar->LocalPosition());
    _bar->Add<ShrinksWithHand>().Hand = hero.Figure()->Find("Hand");
    _barProgress = _bar->Find("Value");
}

void WeaponEnergy::Show() {
    if (_bar) {
        _bar->SetActive(true);
    }
}

void WeaponEnergy::Hide() {
    if (_bar) {
        _bar->SetActive(false);
    }
}

void WeaponEnergy::Update() {
    if (_barProgress && Max() > 0) {
        // Some guns start with one shot more than their maximum, so the bar is limited to its full length.
        _barProgress->SetLocalScale({std::min(Rate(), 1.0f), 1, 0});
    }
}

void WeaponEnergy::Clip::Consume(int value) {
    WeaponEnergy::Consume(value);
    // Less than one whole shot counts as empty, even if a fraction remains; the counter of
    // QuickDraw is then reset.
    if (Value() < 1) {
        QuickDraw::Counter = 0;
    }
}

Object* WeaponEnergy::Clip::DefaultNotEnoughFx() const {
    return AssetManager::Instance->NotEnoughClip.Get();
}
const Object* WeaponEnergy::Clip::DefaultBar() const {
    return AssetManager::Instance->DefaultClipBar.Get();
}

Mana& Mana::Instance() {
    static Mana mana;
    return mana;
}

bool Mana::IsEnough(float required) const {
    // With this dish equipped, any cost is accepted, however little mana is left.
    return WeaponEnergy::IsEnough(required) || CuisineData2List_c3::MagiciansRed.IsEquipt();
}

void Mana::SetValue(float value) {
    // The dish sees each new value first, and what Pay returns is stored as the mana.
    shared = CuisineData2List_c3::MagiciansRed.Pay(value);
}

int Mana::Max() const {
    int max = UserStatus::MaxMana;
    for (CuisineData* dish :
         {&CuisineData2List_c1::MagicMasterRecipe, &CuisineData2List_c1::StaffCastSpeedBuffRecipe,
          &CuisineData2List_c2::ExplodeMagicRecipe}) {
        // Each of the three dishes raises the maximum only while it is equipped, so the result can
        // change between calls.
        max += dish->IsEquipt() ? static_cast<int>(dish->GetValueByLevel(1)) : 0;
    }
    return max;
}

Object* Mana::DefaultNotEnoughFx() const {
    return AssetManager::Instance->NotEnoughMana.Get();
}
const Object* Mana::DefaultBar() const {
    return AssetManager::Instance->ManaClipBar.Get();
}

void ConsumeEnergyIfActive::Update(float dt, WeaponData2Base& weapon) {
    if (weapon.Active && weapon.Energy) {
        // Scaling by the frame time keeps the drain independent of the frame rate: 20 per second
        // takes 1 in a frame of 0.05 seconds.
        weapon.Energy->SetValue(weapon.Energy->Value() - PerSeconds * dt);
    }
}

void DeactivateWhenEnergyEmpty::Update(float, WeaponData2Base& weapon) {
    if (weapon.Energy && weapon.Energy->IsEmpty()) {
        // Clearing Active also stops the drain in ConsumeEnergyIfActive.
        weapon.Active = false;
    }
}

}  // namespace pellorin
