/*
 * Builds a scene without a stage of its own: it holds the objects for the older weapons, the bag
 * and the effects of the older dishes.
 */
#include "content/older/older_arms.h"

#include "content/older/older_dishes.h"
#include "content/older/older_weapons.h"
#include "host/scene/scene.h"
#include "progress/held_buffs.h"
#include "weapons/older/handheld.h"

namespace content {
namespace {

void BuildOlderArms(std::string_view) {
    namespace arms = redev::quastel::arms;
    host::Object& weapons = host::CreateObject("HandheldComponentManager");
    weapons.Add<arms::HandheldComponentManager>();
    // Without a list of weapons the shelf is left out, but the rest is still built.
    if (auto* list = redev::WeaponDataList::Instance()) {
        MakeOlderWeapons(host::CreateObject("Shelf"), *list);
    }
    host::CreateObject("HandheldAutoCreate").Add<arms::HandheldAutoCreate>();
    AddGarbageBag(host::CreateObject("Worn"));
    host::Object& dishes = host::CreateObject("Dishes");
    // The right side runs first, so the dishes are added before the component that needs their
    // refresher.
    dishes.Add<redev::quastel::dishes::DpsHitCallbackAdder>().BuffRefresher = AddOlderDishes(dishes);
    dishes.Add<redev::quastel::dishes::BuffesUpdator>();
}

}  // namespace

void RegisterOlderArms() {
    host::RegisterScene("OlderArms", BuildOlderArms);
}

}  // namespace content
