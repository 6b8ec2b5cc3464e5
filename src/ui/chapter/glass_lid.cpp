#include "ui/chapter/glass_lid.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "combat/damage_numbers.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

// How brightly the lid flickers, 0 to 1, while one more hit is enough to break it.
float Beat() {
    constexpr double kBeats = 3;  // per second
    return static_cast<float>(0.5 + 0.5 * std::sin(2 * host::kPi * kBeats * host::Time().Now));
}

// The boss's hit box, extended down to the ground by his feet, which can't be hit. A floor that the hero can
// drop through doesn't count as ground, because the boss may hover in front of it.
Area OnGround(Area body) {
    constexpr float kFeet = 0.15f;
    const Vec2 ankles{body.Center().x, body.min.y + kFeet};
    const auto ground = host::CastRay(ankles, {0, -1}, 2 * kFeet, GroundFilter);
    body.min.y = ground ? ground.Point.y : body.min.y;
    return body;
}

// How far a lid of this size has to move out of walls and ceilings. The boss's head stays below it, whatever
// hangs there.
Vec2 OutOfRock(const Area& boss, Vec2 foot, Vec2 size) {
    const Vec2 middle = boss.Center();
    const auto free = [middle](Vec2 side, float way) { return redev::FreeWay(middle, side, way); };
    const float right = free({1, 0}, size.x / 2) - free({-1, 0}, size.x / 2);
    const float above = foot.y + size.y - middle.y, below = middle.y - foot.y;
    const float sunk = std::min(above - free({0, 1}, above), foot.y + size.y - boss.max.y);
    return {right, below - free({0, -1}, below + sunk)};
}

}  // namespace

void GlassLid::Fields(FieldList& fields) {
    fields.Add("Lid", Lid).Add("Glass", Glass).Add("Cracks", Cracks);
    fields.Add("Splinters", Splinters).Add("Shards", Shards).Add("Sound", Sound);
}

void GlassLid::OnDisable() {
    quastel::DamageNumberManagers::SetOverGlass(false);
}

void GlassLid::Answer(float left, bool cracks) {
    constexpr float kHighest = 1.9f;          // the sound's pitch when the lid is about to break
    constexpr Vec2 kHand{0, 0.45f};           // the hero's hand, relative to his feet
    constexpr int kUsual = 2, kAtACrack = 6;  // number of splinters
    Splinters->EmitAt(Glass->Bounds().Nearest(HeroPlace() + kHand), cracks ? kAtACrack : kUsual);
    Sound->Pitch = Lerp(kHighest, 1, left);
    Sound->PlayOnce("Glass lid rings");
}

void GlassLid::Burst() {
    constexpr int kShards = 40;
    Shards->EmitAt(Glass->Bounds().Center(), kShards);
    Sound->Pitch = 1;
    Sound->PlayOnce("Glass lid breaks");
}

void GlassLid::Cover(const BossFight& fight, float left, float dt) {
    constexpr float kDims = 4;        // how much of the light fades per second
    constexpr float kHit = 0.002f;    // of the lid's health; a smaller loss is a spell card running out
    constexpr float kPale = 0.55f;    // opacity of the glass before it lights up
    constexpr float kSwells = 0.05f;  // fraction by which the lid swells at a hit
    const float before = std::exchange(_left, left);
    quastel::DamageNumberManagers::SetOverGlass(left > 0);
    if (left <= 0 && before > 0) {
        Burst();
    }
    Lid->SetActive(left > 0 && !fight.IsAway);
    if (left <= 0) {
        return;
    }
    const auto worn = static_cast<size_t>((1 - left) * static_cast<float>(CrackLooks.size() + 1));
    const bool isHit = before - left > kHit, cracks = worn > std::exchange(_worn, worn);
    Cracks->Image = worn > 0 ? CrackLooks[std::min(worn, CrackLooks.size()) - 1] : nullptr;
    if (isHit) {
        Answer(left, cracks);
    }
    _lit = isHit ? 1 : std::max(_lit - kDims * dt, fight.NeedsOneBlow() ? Beat() : 0);
    if (fight.Body.Size() != Vec2{}) {  // if empty, a hit has just stopped the boss, and he hasn't moved
        StandOver(fight);
    }
    Lid->SetLocalScale({_scale * (1 + kSwells * _lit), _scale * (1 - kSwells * _lit), 1});
    Glass->Tint.a = Lerp(kPale, 1, _lit);
}

void GlassLid::StandOver(const BossFight& fight) {
    constexpr float kRoom = 1.25f;  // times the boss's own size
    const Area whole = OnGround({fight.Body.min + fight.Beyond.min, fight.Body.max + fight.Beyond.max});
    const Vec2 size = Glass->Image->WorldArea().Size();
    _scale = kRoom * std::max(whole.Size().x / size.x, whole.Size().y / size.y);
    const Vec2 foot{whole.Center().x, whole.min.y};
    Lid->SetPosition(foot + OutOfRock(whole, foot, size * _scale));
}

}  // namespace pellorin
