#pragma once

#include "combat/hurt_modules.h"
#include "combat/offensive.h"
#include "components/fx_items.h"
#include "content/dishes/dish_scenes.h"
#include "cuisine/older/fx_rate.h"
#include "cuisine/older/hero_modules.h"
#include "host/base/colors.h"
#include "host/scene/scene.h"

// The parts of which the older dishes consist: first small parts, then whole effects. The list of the dishes
// is in older_dishes.cpp.
namespace content::older_dishes {

using host::Color;
using host::Object;
using host::Vec2;
using redev::DotData;
using redev::FxManager;
using redev::quastel::AttackData;
using redev::quastel::DamageTypes;
using namespace dish_looks;
using namespace redev::quastel::dishes;
namespace arms = redev::quastel::arms;

// Adds an effect that starts from its beginning each time that it is toggled on.
FxManager& Group(Object& object);
FxManager& Flash(Object& dish, Color tint, float size = 1);

// Adds an effect that is either on or off, for example an icon that shows that something is ready.
FxManager& Switch(Object& object);

// Makes the collider an attack. It hits all enemies of the hero that touch it.
redev::quastel::Offensive& MakeAttack(host::Collider& shape, DamageTypes damage, float cooldown = 1);
FxManager& Blast(Object& dish, Color tint, float size, float reach, DamageTypes damage);

// Adds a part that the hero wears while the dish has its effect.
Object& AddWornPart(Object& dish, Vec2 place);
Object& AddWornPicture(Object& dish, const char* picture, Vec2 place, float size = 1,
                       Color tint = host::kWhite);
FxRate& Rate(Object& worn, std::string_view name, bool grows = true);
std::shared_ptr<DotData> Dot(std::string_view name, DamageTypes each, int seconds);
DamageTypes DamageOf(float DamageTypes::* kind, float amount);

// Adds a module that changes the hero's blows.
template <class Module>
Module& AddBlowModule(Object& dish) {
    dish.GetOrAdd<EnableToAddDamageModulesToHero>();
    return dish.Add<Module>();
}

// Adds a module that shows a flash where the hero's blows hit.
template <class Module>
Module& AddModuleWithFlash(Object& dish, Color tint, float size = 1) {
    auto& module = AddBlowModule<Module>(dish);
    module.fxManager = Flash(dish, tint, size);
    return module;
}

// Adds an icon over the hero's head, next to the icons of other dishes.
Object& WearSign(Object& dish, const char* picture);

// Like `AddModuleWithFlash`, but for a module that only changes some of the hero's blows. An icon over the
// hero shows when his next blow will be one of them.
template <class Module>
Module& AddModuleWithSign(Object& dish, const char* picture, FxManager& effect) {
    auto& module = AddBlowModule<Module>(dish);
    module.fxManager = effect;
    module.Cooled = Switch(*WearSign(dish, picture).Find("Picture"));
    return module;
}

// Shows the effect for some seconds each time that the hero is hit.
void ShowAfterHits(Object& dish, FxManager& effect, float seconds = 2);

// --- What the dishes do to the hero ---

void Explodes(Object& dish);

// After the hero was hurt, an electric field around him hurts enemies for some seconds.
void CountersElectrically(Object& dish);
void SurroundsWithWater(Object& dish);
void LeavesLightning(Object& dish);
void ShootsWater(Object& dish);
void StrikesTwice(Object& dish);
void StrikesTwiceHarder(Object& dish);
void StrikesFaster(Object& dish);
void GrowsAngry(Object& dish);

// Adds a module that has its effect after nothing has hit the hero for `seconds`.
template <class Module>
Module& AddCalmModule(Object& dish, float seconds) {
    Object& calm = host::CreateObject("Calm", &dish);
    auto& module = AddBlowModule<Module>(calm);
    auto& hit = dish.Add<redev::quastel::ActiveWhenHeroHitCallback>();
    hit.Cooldown = seconds;
    auto& gone = dish.Add<redev::FxGameObject>();
    gone.TheGameObject = calm;
    gone.Reverse = true;
    hit.ActiveFx = dish.Add<FxManager>();
    return module;
}

void ShieldsWithWater(Object& dish);

// When a weapon of one kind hits, water splashes and hurts enemies, too. `weapon` is the flag of this kind,
// for example `&AttackData::IsAxe`.
void Splashes(Object& dish, bool AttackData::* weapon);

// After the hero was hurt, a cloud around him hurts enemies for some seconds.
void AddPoisonCloud(Object& dish);

// A mushroom grows on the hero's head. It leaves poisonous clouds behind him.
void GrowsMushroom(Object& dish);
void StrikesInDashes(Object& dish);
void StrengthensFullBow(Object& dish);
void BearsGuavas(Object& dish);

// The hero shoots more bullets, but each of them is weaker.
void SplitsShots(Object& dish);

}  // namespace content::older_dishes
