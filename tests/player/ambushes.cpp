/*
 * Keeps a rolling record of the pictures on screen and uses it to judge hits. WatchForAmbushes
 * appends a snapshot of the visible renderers and their bounds to `looks`. JudgeHit later searches
 * these snapshots for pictures that belong to the attack or its monster. It needs the frames
 * before the hit, so watching has to go on all the time and not start at a blow.
 */
#include "ambushes.h"

#include <fmt/format.h>

#include <algorithm>
#include <deque>
#include <set>
#include <string>
#include <vector>

#include "bullets/rigid_bullets.h"
#include "hero/hero_manager.h"
#include "host/drawing/renderer.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"

namespace player {
namespace {

using host::Area, host::Object, host::Renderer, host::Vec2;
using redev::quastel::Offensive;

constexpr int kLookInterval = 3;  // frames
// At one look in 3 frames, 20 looks span 60 frames, which is a second at 60 frames per second. The
// 6 looks to notice are then 18 frames.
constexpr size_t kLooksPerSecond = 20;
constexpr size_t kLooksToNotice = 6;

struct Shown {
    // Tested before use, since the renderer may be gone by the time of the hit. `Where` keeps the
    // bounds as they were at the look.
    host::Ref<const Renderer> Picture;
    Area Where;
};
std::deque<std::vector<Shown>> looks;

// Shots don't count, because they are drawn in front of everything. Nor do burns and poison, because the hero
// has an icon over him then.
bool IsBlow(const Offensive& attack) {
    return attack.Owner().Get<host::Collider>() && !attack.BulletResult.IsValid() &&
           !attack.Owner().GetAbove<pellorin::BulletRigidBody>();
}

}  // namespace

void WatchForAmbushes() {
    constexpr float kMinOpacity = 0.3f;
    if (host::Time().Frame % kLookInterval != 0) {
        return;
    }
    static std::vector<Renderer*> all;
    all.clear();
    host::CollectAll(all);
    std::vector<Shown>& now = looks.emplace_back();
    for (const Renderer* each : all) {
        if (each->IsVisible() && each->Tint.a > kMinOpacity) {
            now.push_back({*each, each->Bounds()});
        }
    }
    if (looks.size() > kLooksPerSecond) {
        looks.pop_front();
    }
}

void JudgeHit(const Offensive& attack) {
    constexpr float kMaxDistance = 1;  // units
    if (!IsBlow(attack)) {
        return;
    }
    const Object& whole = attack.Owner().Root();
    const Object* striker = attack.Monster ? attack.Monster->Root.Get() : nullptr;
    const Vec2 hero = redev::quastel::HeroManager::Instance->WorldPosition();
    size_t seen = 0;
    // Starts beyond the limit, so an attack that was never seen also fails the test of distance.
    float nearest = 2 * kMaxDistance;
    for (const std::vector<Shown>& look : looks) {
        bool isSeen = false;
        for (const Shown& shown : look) {
            const Object* owner = shown.Picture ? &shown.Picture->Owner() : nullptr;
            if (owner && (owner->IsBelow(whole) || (striker && owner->IsBelow(*striker)))) {
                isSeen = true;
                nearest = std::min(nearest, Distance(hero, shown.Where.Nearest(hero)));
            }
        }
        // Counts looks, not pictures: an attacker made of ten sprites still adds one for each
        // look.
        seen += isSeen;
    }
    static std::set<std::string> told;
    const std::string who =
        fmt::format("{} in {}", attack.Monster ? attack.Monster->MonsterData.Key() : whole.Name(),
                    host::ActiveScene().Name());
    // The name is inserted only when the blow has failed the test, so a fair blow doesn't silence
    // a later unfair one.
    if ((seen < kLooksToNotice || nearest > kMaxDistance) && told.insert(who).second) {
        fmt::print("a blow out of nowhere: {}, with '{}', at {:.1f} s\n", who, attack.Owner().Name(),
                   host::Time().UnscaledNow);
    }
}

}  // namespace player
