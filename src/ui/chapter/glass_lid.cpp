#include "ui/chapter/glass_lid.h"

#include <algorithm>
#include <cmath>

#include "framework/geometry.h"
#include "framework/hierarchy.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"
#include "monsters/targets.h"
#include "progress/game_begins.h"
#include "ui/chapter/boss_advice.h"

namespace pellorin {
namespace {

constexpr float kSeemsNew = 0.6f;              // until then the player is told what to do
constexpr int kTaught = 3;                     // lids with which the player is told
constexpr int kOutlives = 3;                   // frames: one step of the boss may end before the next begins
constexpr float kDims = 4;                     // a second
constexpr float kHit = 0.5f;                   // health: some cards wear the boss down by less
constexpr float kPale = 0.55f, kRoom = 1.25f;  // of the glass; times the boss's own size
constexpr float kSwells = 0.05f;               // at a hit
constexpr int kShards = 18;

int seen = 0;  // lids that fall by blows
const AtGamesBegin teachAnew([] { seen = 0; });

// How brightly it flickers while one more blow is enough.
float Beat() {
    constexpr double kBeats = 3;  // a second
    return static_cast<float>(0.5 + 0.5 * std::sin(2 * host::kPi * kBeats * host::Time().Now));
}

// With his feet, which can't be hit. A plank in front of which he hovers is no ground for him.
Area OnGround(Area body) {
    constexpr float kFeet = 0.15f;
    constexpr host::QueryFilter kGround{.Layers = 1, .Triggers = false};
    const Vec2 ankles{body.Center().x, body.min.y + kFeet};
    const auto ground = host::CastRay(ankles, {0, -1}, 2 * kFeet, kGround);
    body.min.y = ground ? ground.Point.y : body.min.y;
    return body;
}

}  // namespace

void GlassLid::Fields(FieldList& fields) {
    fields.Add("Lid", Lid).Add("Glass", Glass).Add("Cracks", Cracks);
    fields.Add("Shards", Shards);
}

void GlassLid::Cover(Area body, float health, float left, Area beyond, Falls falls) {
    if (GlassLid* lid = redev::FindOnce<GlassLid>().Get()) {
        lid->Show(body, health, left, beyond, falls);
    }
}

float GlassLid::Left() {
    const GlassLid* lid = redev::FindOnce<GlassLid>().Get();
    return lid && lid->_stays > 0 ? lid->_left : 0;
}

void GlassLid::AwaitReturn() {
    GlassLid* lid = redev::FindOnce<GlassLid>().Get();
    if (lid && lid->_stays > 0) {
        lid->_stays = kOutlives;
        lid->Lid->SetActive(false);
    }
}

void GlassLid::Show(Area body, float health, float left, Area beyond, Falls falls) {
    if (_stays == 0) {
        seen += falls == Falls::ByBlows ? 1 : 0;
        _health = health;
    }
    if (falls == Falls::ByBlows && left > kSeemsNew && seen <= kTaught) {
        BossAdvice::Say(BossAdvice::kBreakLid);
    }
    _stays = kOutlives;
    _left = std::max(left, kRest);
    Lid->SetActive(true);
    if (health < _health - kHit) {
        _lit = 1;
    }
    _health = health;
    if (falls == Falls::AtNextBlow) {
        _lit = std::max(_lit, Beat());
    }

    if (body.Size() != Vec2{}) {  // else a hit has just stopped the boss, and he stands where he stood
        const Area whole = OnGround({body.min + beyond.min, body.max + beyond.max});
        const Vec2 size = Glass->Image->WorldArea().Size();
        _scale = kRoom * std::max(whole.Size().x / size.x, whole.Size().y / size.y);
        Lid->SetPosition(Vec2{whole.Center().x, whole.min.y});
    }
    if (falls == Falls::AtNextBlow) {
        constexpr float kReach = 0.5f;  // units above the hero: no blow from where he stands gets there
        const bool hangs = Lid->Position().y > HeroPlace().y + kReach;
        BossAdvice::Say(hangs ? "就是現在，跳起來打！" : BossAdvice::OfWornCard(true));
    }
    Lid->SetLocalScale({_scale * (1 + kSwells * _lit), _scale * (1 - kSwells * _lit), 1});
    Glass->Tint.a = Lerp(kPale, 1, _lit);
    const auto worn = static_cast<size_t>((1 - left) * static_cast<float>(CrackLooks.size() + 1));
    Cracks->Image = worn > 0 ? CrackLooks[std::min(worn, CrackLooks.size()) - 1] : nullptr;
}

void GlassLid::LateUpdate(float dt) {
    _lit = std::max(0.0f, _lit - kDims * dt);
    if (dt > 0 && _stays > 0 && --_stays == 0) {
        Shatter();
    }
}

void GlassLid::Shatter() {
    Shards->EmitAt(Glass->Bounds().Center(), kShards);
    Lid->SetActive(false);
}

}  // namespace pellorin
