#include "ui/chapter/glass_lid.h"

#include <fmt/format.h>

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

// Returns the brightness of the lid, from 0 to 1, while it flickers because a single hit would break it.
float Beat() {
    constexpr double kBeatsPerSecond = 3;
    return static_cast<float>(0.5 + 0.5 * std::sin(2 * host::kPi * kBeatsPerSecond * host::Time().Now));
}

// Extends the boss's hit box down to the ground, because it doesn't include his feet. Floors through which
// the hero can drop don't count as ground, because the boss may hover in front of them.
Area OnGround(Area body) {
    constexpr float kAnkleHeight = 0.15f;
    const Vec2 ankles{body.Center().x, body.min.y + kAnkleHeight};
    const auto ground = host::CastRay(ankles, {0, -1}, 2 * kAnkleHeight, GroundFilter);
    body.min.y = ground ? ground.Point.y : body.min.y;
    return body;
}

// Returns how far a lid of this size must move, so that it isn't inside walls or ceilings. Its top always
// stays above the boss's head, even under a low ceiling.
Vec2 OutOfRock(const Area& boss, Vec2 foot, Vec2 size) {
    const Vec2 middle = boss.Center();
    const auto free = [middle](Vec2 side, float way) { return redev::FreeDistance(middle, side, way); };
    const float right = free({1, 0}, size.x / 2) - free({-1, 0}, size.x / 2);
    const float above = foot.y + size.y - middle.y, below = middle.y - foot.y;
    const float sunk = std::min(above - free({0, 1}, above), foot.y + size.y - boss.max.y);
    return {right, below - free({0, -1}, below + sunk)};
}

}  // namespace

void GlassLid::Fields(FieldList& fields) {
    fields.Add("Lid", Lid).Add("Glass", Glass).Add("Pane", Pane).Add("Cracks", Cracks).Add("Shell", Shell);
    fields.Add("Splinters", Splinters).Add("Shards", Shards).Add("Trail", Trail).Add("Stars", Stars);
    fields.Add("Sound", Sound);
}

void GlassLid::OnDisable() {
    quastel::DamageNumberManagers::SetOverGlass(false);
}

void GlassLid::SetPictures(std::string_view lid, std::string_view cracks) {
    const auto find = [](std::string_view name, std::string_view end) {
        return host::FindPicture(fmt::format("boss/lid/{}{}", name, end));
    };
    Glass->Image = find(lid, "");
    Pane->Image = find(lid, "_pane");
    const Area glass = Glass->Image->WorldArea();
    auto& shape = *Shell->Owner().Get<BoxCollider>();
    shape.Size = glass.Size();
    shape.Offset = glass.Center();
    for (size_t i = 0; i < _crackLooks.size(); ++i) {
        _crackLooks[i] = find(cracks, fmt::format("_{}", i + 1));
    }
}

void GlassLid::SkipHitEffects() {
    _skipsHitEffects = true;
}

void GlassLid::ReactToHit(float left, bool cracks, std::optional<Vec2> flownAt) {
    constexpr float kMaxPitch = 1.9f;      // pitch of the last hit before the lid breaks
    constexpr Vec2 kHandOffset{0, 0.45f};  // position of the hero's hand relative to his feet
    constexpr int kHitSplinters = 2, kCrackSplinters = 6;
    const Vec2 place = Glass->Bounds().Nearest(flownAt.value_or(HeroPlace() + kHandOffset));
    Splinters->EmitAt(place, cracks || flownAt ? kCrackSplinters : kHitSplinters);
    if (flownAt) {
        Stars->EmitAt(place, 1);
    }
    Sound->Pitch = Lerp(kMaxPitch, 1, left);
    Sound->PlayOnce("Glass lid rings");
}

void GlassLid::Burst() {
    constexpr int kShardCount = 40;
    Shards->EmitAt(Glass->Bounds().Center(), kShardCount);
    Sound->Pitch = 1;
    Sound->PlayOnce("Glass lid breaks");
}

void GlassLid::ShowHealth(const BossFight& fight, float left, float dt) {
    constexpr float kFadePerSecond = 4;  // brightness that the lid loses in each second
    // Fraction of the lid's health. Time also wears the lid down, so a smaller loss in one frame isn't a hit.
    constexpr float kMinHit = 0.002f;
    constexpr float kMinOpacity = 0.55f;   // opacity of the glass while it doesn't shine
    constexpr float kSwellFactor = 0.05f;  // fraction by which the lid gets wider for a moment after a hit
    const float before = std::exchange(_left, left);
    // Also counts the hits, because the lid must react to a hit that costs it no health. This happens while
    // somebody else protects the boss.
    const bool isStruck = fight.HeroHits > std::exchange(_struck, fight.HeroHits);
    const std::optional<Vec2> flownAt = std::exchange(_hitAt, {});
    quastel::DamageNumberManagers::SetOverGlass(left > 0);
    if (left <= 0 && before > 0) {
        Burst();
    }
    Lid->SetActive(left > 0 && !fight.IsAway);
    if (left <= 0) {
        return;
    }
    const auto worn = static_cast<size_t>((1 - left) * static_cast<float>(_crackLooks.size() + 1));
    const bool wearsQuietly = std::exchange(_skipsHitEffects, false);
    const bool isHit = isStruck || flownAt || (!wearsQuietly && before - left > kMinHit),
               cracks = worn > std::exchange(_worn, worn);
    Shell->Inside = fight.HitBox;
    Cracks->Image = worn > 0 ? _crackLooks[std::min(worn, _crackLooks.size()) - 1] : nullptr;
    if (isHit) {
        ReactToHit(left, cracks, flownAt);
    }
    _lit = isHit ? 1 : std::max(_lit - kFadePerSecond * dt, fight.NeedsOneBlow() ? Beat() : 0);
    // A hit that stops the boss also switches off his hit box for a moment, and its size is 0 then. Meanwhile
    // the lid stays where it is.
    if (fight.Body.Size() != Vec2{}) {
        PlaceOverBoss(fight);
    }
    Lid->SetLocalScale({_scale * (1 + kSwellFactor * _lit), _scale * (1 - kSwellFactor * _lit), 1});
    Glass->Tint.a = Lerp(kMinOpacity, 1, _lit);
}

void GlassLid::PlaceOverBoss(const BossFight& fight) {
    constexpr float kSizeFactor = 1.25f;  // size of the lid relative to the boss
    const Area whole =
        OnGround({fight.Body.min + fight.BodyMargin.min, fight.Body.max + fight.BodyMargin.max});
    const Vec2 size = Glass->Image->WorldArea().Size();
    _scale = kSizeFactor * std::max(whole.Size().x / size.x, whole.Size().y / size.y);
    const Vec2 foot{whole.Center().x, whole.min.y};
    Lid->SetPosition(foot + OutOfRock(whole, foot, size * _scale));
}

}  // namespace pellorin
