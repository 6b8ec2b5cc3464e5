#pragma once

#include "combat/hurt_modules.h"
#include "combat/offensive.h"
#include "components/fx_items.h"
#include "content/dishes/dish_scenes.h"
#include "cuisine/older/fx_rate.h"
#include "cuisine/older/hero_modules.h"
#include "host/base/colors.h"
#include "host/scene/scene.h"

// The parts from which the older dishes are put together: first small pieces, then whole effects. The dishes
// themselves are listed in older_dishes.cpp.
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

// An effect below the dish that starts anew each time it is toggled on.
FxManager& Group(Object& object);
FxManager& Flash(Object& dish, Color tint, float size = 1);

// An effect that is on or off, such as an icon that shows that something is ready.
FxManager& Switch(Object& object);

// Makes the collider strike all enemies of the hero that touch it.
redev::quastel::Offensive& Strike(host::Collider& shape, DamageTypes damage, float cooldown = 1);
FxManager& Blast(Object& dish, Color tint, float size, float reach, DamageTypes damage);

// A piece that hangs on the hero while the dish works.
Object& Hang(Object& dish, Vec2 place);
Object& Wear(Object& dish, const char* picture, Vec2 place, float size = 1, Color tint = host::kWhite);
FxRate& Rate(Object& worn, std::string_view name, bool grows = true);
std::shared_ptr<DotData> Dot(std::string_view name, DamageTypes each, int seconds);
DamageTypes Of(float DamageTypes::* kind, float amount);

// Adds a module that changes the hero's blows.
template <class Module>
Module& Changes(Object& dish) {
    dish.GetOrAdd<EnableToAddDamageModulesToHero>();
    return dish.Add<Module>();
}

// Adds a module that shows a flash where the hero's blows land.
template <class Module>
Module& Hits(Object& dish, Color tint, float size = 1) {
    auto& module = Changes<Module>(dish);
    module.fxManager = Flash(dish, tint, size);
    return module;
}

// An icon over the hero's head, beside those of other dishes.
Object& WearSign(Object& dish, const char* picture);

// Like `Hits`, but for a module that changes only some blows: an icon shows that the next blow will be one of
// them.
template <class Module>
Module& Waits(Object& dish, const char* picture, FxManager& effect) {
    auto& module = Changes<Module>(dish);
    module.fxManager = effect;
    module.Cooled = Switch(*WearSign(dish, picture).Find("Picture"));
    return module;
}

// Shows the effect for a while whenever the hero is hit.
void AfterHits(Object& dish, FxManager& effect, float seconds = 2);

// --- What the dishes do to the hero ---

void Explodes(Object& dish);

// Strikes back for a while after the hero was hurt.
void CountersElectrically(Object& dish);
void SurroundsWithWater(Object& dish);
void LeavesLightning(Object& dish);
void ShootsWater(Object& dish);
void StrikesTwice(Object& dish);
void StrikesTwiceHarder(Object& dish);
void StrikesFaster(Object& dish);
void GrowsAngry(Object& dish);

// Adds a module that works while nothing has hit the hero for that many seconds.
template <class Module>
Module& WhileUnhurt(Object& dish, float seconds) {
    Object& calm = host::CreateObject("Calm", &dish);
    auto& module = Changes<Module>(calm);
    auto& hit = dish.Add<redev::quastel::ActiveWhenHeroHitCallback>();
    hit.Cooldown = seconds;
    auto& gone = dish.Add<redev::FxGameObject>();
    gone.TheGameObject = calm;
    gone.Reverse = true;
    hit.ActiveFx = dish.Add<FxManager>();
    return module;
}

void ShieldsWithWater(Object& dish);

// Water bursts out of the hero or off his blade where a weapon of that kind hits.
void Splashes(Object& dish, bool AttackData::* weapon);

// For a while after the hero was hurt, a cloud around him strikes enemies.
void Stinks(Object& dish);

// A mushroom's cap grows on the hero's head and leaves clouds behind.
void GrowsMushroom(Object& dish);
void StrikesInDashes(Object& dish);
void StrengthensFullBow(Object& dish);
void BearsGuavas(Object& dish);

// More shots, each of them weaker.
void SplitsShots(Object& dish);

}  // namespace content::older_dishes
