/*
 * Builds flames, and pools of them for monsters that leave fire behind. One clip times a flame's
 * warning, picture and hit area, and finds these children by their names. A pool holds ten such
 * flames without a warning mark, each wrapped in a place with its own effect manager, and a
 * spawner draws on that pool.
 */
#include "content/older/bosses/fires.h"

#include <algorithm>

#include "components/fx_items.h"
#include "content/older/bosses/parts.h"

namespace content::elders {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using namespace redev::quastel;

Object& MakeFlame(Object& parent, float sign, float stays) {
    constexpr Vec2 kHitSize{0.35f, 0.5f};
    constexpr float kMinWarningTime = 0.3f;  // seconds
    Object& fire = Child(parent, "Flame");
    if (sign > 0) {
        AddAttackMark(fire, "boss/mark_up", kHitSize.x);
    }
    Object& flame = PlaceProp("fx/fire_pillar_2", {}, kFireOrder, 0, &fire);
    flame.SetName("Fire");
    flame.SetLocalPosition({});
    AddTouch(fire, "Hits", kHitSize, {0, kHitSize.y / 2}, 6);
    const float end = sign + stays;
    // The fire hurts later than it appears, and stops hurting before it vanishes. With `sign` 0
    // and `stays` 1 it is visible from 0 to 1, but hurts only from 0.3 to 0.85. `stays` must be
    // more than 0.3, or the keys of the scale would be out of order.
    fire.Add<host::Animator>().Plan =
        host::PlanOf(*KeepClip(Clip(sign > 0 ? "Fire answers" : "Fire in his steps")
                                   .Switch("Mark", 0, sign)
                                   .Switch("Fire", sign, end)
                                   .Switch("Hits", std::max(sign + 0.05f, kMinWarningTime), end - 0.15f)
                                   .Scale("Fire", {{sign, {0.4f, 0.05f}},
                                                   {sign + 0.1f, {0.45f, 0.5f}},
                                                   {end - 0.2f, {0.4f, 0.42f}},
                                                   {end, {0.1f, 0.02f}}})
                                   .Lasts(end)));
    fire.SetActive(false);
    return fire;
}

FxManagerPool& AddFires(Object& parent) {
    constexpr int kFires = 10;
    auto& pool = parent.Add<FxManagerPool>();
    for (int i = 0; i < kFires; ++i) {
        Object& place = Child(parent, "Place");
        // Far below the room, so that unused flames are out of sight.
        place.SetPosition(Vec2{0, -1000});
        place.Add<redev::FxAnimatorReset>();
        place.Add<redev::FxGameObject>().TheGameObject = MakeFlame(place, 0, 1);
        pool.Instances.emplace_back(place.Add<redev::FxManager>());
    }
    return pool;
}

void AddGroundFires(Object& carried) {
    auto& burns = carried.Add<GroundSpawner>();
    burns._groundFirePool = AddFires(Child(carried, "Fires"));
    // Both components get the same pool. Flames that remained children of `carried` would move
    // along with it.
    carried.Add<redev::UnparentInstancesWhenStart>().Pool = burns._groundFirePool;
}

}  // namespace content::elders
