// The sheet "monsters": each kind beside the hero, on both sides of him, at all that it does and suffers.
// Thin lines frame what hurts him.

#include "monster_sheets.h"

#include <fmt/format.h>

#include <algorithm>

#include "bullets/bullet_pool.h"
#include "bullets/spell_card.h"
#include "combat/trigger_attack.h"
#include "cuisine/poisons.h"
#include "hero/hero_manager.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/action_council.h"
#include "monsters/figure_events.h"
#include "monsters/gliding_methods.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"
#include "monsters/targets.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"

namespace player {
namespace {

using host::Area;
using host::Clip;
using host::Vec2;
using pellorin::Monster;
using pellorin::MonsterData2;
using redev::quastel::HeroManager;
using redev::quastel::TriggerAttack_2;

// Fliers fall slowly, too.
bool Hovers(const Monster& monster) {
    constexpr float kFalls = 0.5f;
    return monster.rigid2D->GravityScale < kFalls;
}

// Keeps a monster where it was put, except where an attack carries it.
class Stays : public pellorin::MovingMethodBase {
public:
    void FixedUpdate(Monster& monster, Vec2, float) override {
        const bool hovers = Hovers(monster);
        if (hovers || monster.CanAct()) {
            monster.SetVelocity({0, hovers ? 0 : monster.Velocity().y});
        }
    }
};

// When a clip strikes, shoots or leaps: as it switches on a part that tells the monster so.
std::vector<float> BlowsOf(const Monster& monster, const Clip& clip) {
    constexpr float kApart = 0.15f;  // seconds; what is closer is one blow
    constexpr size_t kMost = 3;
    std::vector<float> blows;
    for (const host::ClipTrack& track : clip.Tracks()) {
        const host::Object* part = monster.FindPart(track.Path);
        if (track.What != host::ClipTrack::Target::Active || !part ||
            !(part->Get<pellorin::OnEnableCallback>() || part->Get<pellorin::OnEnableToCallbackCollider>() ||
              part->Get<TriggerAttack_2>())) {
            continue;
        }
        bool was = false;
        for (float time = 0; time < clip.Length(); time += host::kFrameSeconds) {
            const bool is = track.At(time).Numbers[0] > 0.5f;
            if (is && !std::exchange(was, is)) {
                blows.push_back(time);
            }
            was = is;
        }
    }
    std::vector<const host::ClipEvent*> events;
    clip.CollectEvents(0, clip.Length(), true, events);
    for (const host::ClipEvent* event : events) {
        if (event->Method == "Shoot") {
            blows.push_back(event->Time);
        }
    }
    std::ranges::sort(blows);
    const auto rest = std::ranges::unique(blows, [](float a, float b) { return b - a < kApart; });
    blows.erase(rest.begin(), rest.end());
    blows.resize(std::min(blows.size(), kMost));
    return blows;
}

void Frame(const host::Collider& shape, pellorin::GizmosList& lines) {
    const host::Color red = host::Color::Hex(0xff2030);
    const host::Object& place = shape.Owner();
    if (const auto* circle = dynamic_cast<const host::CircleCollider*>(&shape)) {
        lines.DrawCircle(place.ToWorld(circle->Offset).XY(), shape.Bounds().Size().x / 2, red);
        return;
    }
    std::vector<Vec2> corners;
    if (const auto* box = dynamic_cast<const host::BoxCollider*>(&shape)) {
        const Vec2 half = box->Size * 0.5f;
        corners = {-half, {half.x, -half.y}, half, {-half.x, half.y}};
    } else if (const auto* polygon = dynamic_cast<const host::PolygonCollider*>(&shape)) {
        corners = polygon->Points;
    }
    for (size_t i = 0; i < corners.size(); ++i) {
        const Vec2 next = corners[(i + 1) % corners.size()];
        lines.DrawLine(place.ToWorld(corners[i] + shape.Offset).XY(), place.ToWorld(next + shape.Offset).XY(),
                       red);
    }
}

void FrameWhatHurts(pellorin::GizmosList& lines) {
    std::vector<TriggerAttack_2*> attacks;
    host::CollectAll(attacks);
    lines.Begin();
    for (const TriggerAttack_2* attack : attacks) {
        if (attack->ToHero && attack->Enabled() && attack->Collider && attack->Collider->Enabled()) {
            Frame(*attack->Collider, lines);
        }
    }
}

bool Swims(const MonsterData2& kind) {
    return dynamic_cast<pellorin::FloatingInWater*>(kind.MovingMethodData.get());
}

// Its damage is a dish's.
struct Infection : pellorin::DotStack {
    void Execute(redev::quastel::Defensive&) override {}
};

// Each of these has a sign: one burns, is poisoned, bleeds, is infected and weak.
void WoundAll(redev::quastel::Defensive& body) {
    constexpr int kSeconds = 5;
    body.AddDeBuff(std::make_shared<pellorin::Burn>());
    body.AddDeBuff(std::make_shared<pellorin::MozzyPoison>());
    body.AddDeBuff(std::make_shared<pellorin::DaggerDot>(kSeconds, 1));
    body.AddDeBuff(std::make_shared<Infection>());
    body.AddDeBuff(std::make_shared<pellorin::IncreasingHurting>(1, kSeconds));
}

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        if (!kind->SpellCards) {
            keys.push_back(kind->Key());
        }
    }
    return keys;
}

const Sheet kMonsters("monsters", Keys, [](const std::string& key) {
    Sitters sitters(key);
    sitters.Stand();
    sitters.Attack();
    sitters.Suffer();
});

}  // namespace

Sitters::Sitters(const std::string& key) {
    constexpr float kSettle = 2;  // seconds, in which they take their height
    constexpr Vec2 kFloor{8, 1.7f}, kDeep{10, 2.5f};
    Do("until 5 scene == _title");  // by then the tables are filled
    MonsterData2& kind = MonsterData2::FindByString(key);
    Do(fmt::format("load {}_0_{}", Swims(kind) ? "Pool" : "Pit", key));
    Do("until 20 hero.can_move == true");
    HeroManager::Instance->Defender()->isSandBag = true;
    _hero = Swims(kind) ? kDeep : kFloor;
    HeroManager::Instance->SetWorldPosition(_hero);
    Do("wait 1");
    _hero = HeroManager::Instance->WorldPosition();
    for (int side = 0; side < 2; ++side) {
        _pair[side] = std::make_shared<Monster>(key, kind);
        if (!_pair[side]->IsValid()) {
            throw std::runtime_error("it can't be made");
        }
        pellorin::ActionCouncil3::Remove(_pair[side]->AllActions);
        _pair[side]->SetWorldPosition(_hero + Vec2{side == 0 ? -1.2f : 1.2f, 0.4f});
    }
    _size = _pair[0]->DamageReciever->Bounds().Size();
    Wait(kSettle);
    _height = _pair[0]->WorldPosition().y - _hero.y;
}

void Sitters::Wait(float seconds) {
    for (float time = 0; time < seconds; time += host::kFrameSeconds) {
        if (Swims(_pair[0]->MonsterData)) {
            HeroManager::Instance->SetWorldPosition(_hero);  // he would sink
        }
        for (pellorin::Action* act : _acts) {
            if (act) {
                act->ActiveUpdateWith(host::kFrameSeconds);
            }
        }
        StepFrame();
    }
}

// Beside him, and where an attack needs it, so that he is in its range.
void Sitters::PutBack(const pellorin::Action* act, float least) {
    constexpr float kTouches = 0.15f, kClose = 0.4f, kFar = 1.6f;  // between their bodies and his middle
    constexpr Vec2 kInside{0.15f, 0.15f};
    const float half = _size.x / 2;
    _away = std::max(half + kClose, least);
    float height = _height;
    const auto* attack = dynamic_cast<const pellorin::CustomeAction2*>(act);
    if (attack && attack->Range) {
        const Vec2 middle = attack->RangeCenterOffset, reach = attack->Range->Bounds().Size() / 2 - kInside;
        _away = std::clamp(middle.x, half + kTouches, half + kFar);
        if (Hovers(*_pair[0]) && reach.y > 0) {
            height = std::clamp(height, -middle.y - reach.y, -middle.y + reach.y);
        }
    }
    HeroManager::Instance->SetWorldPosition(_hero);
    for (int side = 0; side < 2; ++side) {
        Monster& monster = *_pair[side];
        const Vec2 place = _hero + Vec2{side == 0 ? -_away : _away, height},
                   way = place - monster.WorldPosition();
        for (const auto& link : monster.ChainNodes) {
            link->SetPosition(link->Position() + host::Vec3{way.x, way.y, 0});
        }
        monster.SetWorldPosition(place);
        if (!Hovers(monster)) {
            pellorin::StandAt(monster, {place.x, pellorin::GroundBelow(place)->y});
        }
        monster.Defensive->ClearStun();
        monster.SetVelocity({});
        monster.FaceToTarget(0);
    }
}

// All cells have one shape, so that they lie in rows.
void Sitters::Look(const std::string& name) {
    constexpr float kShape = 0.62f;                                 // its height, as a part of its width
    constexpr float kBelow = 0.5f, kAround = 0.3f, kStrays = 1.2f;  // units
    const float below = Swims(_pair[0]->MonsterData) ? 1 : kBelow;
    const float top = std::max(_pair[0]->WorldPosition().y - _hero.y, _height) + _size.y * 0.6f + kAround;
    float away = _away;
    for (const auto& monster : _pair) {  // who has moved since is still seen, if he isn't far off
        const float moved = std::abs(monster->WorldPosition().x - _hero.x);
        away = moved < _away + kStrays ? std::max(away, moved) : away;
    }
    const float wide = std::max(2 * (away + _size.x * 0.8f + kAround), (top + below) / kShape);
    FrameWhatHurts(_lines);
    Cell(name, Area{_hero - Vec2{wide / 2, below}, _hero + Vec2{wide / 2, wide * kShape - below}});
    _lines.Begin();
}

void Sitters::Stand() {
    constexpr float kPose = 0.3f;  // seconds
    for (const auto& monster : _pair) {
        if (!dynamic_cast<pellorin::DontMoveInstance*>(monster->MovingMethod2.get())) {
            monster->MovingMethod2 = std::make_shared<Stays>();
        }
    }
    for (const auto& [name, clip] :
         {std::pair{"stands", &pellorin::MonsterAsset::Idle}, {"moves", &pellorin::MonsterAsset::Move}}) {
        if (!(_pair[0]->Asset.*clip)) {
            continue;
        }
        std::ranges::for_each(_pair, [clip](const auto& monster) { monster->Play(monster->Asset.*clip); });
        PutBack();
        Wait(kPose);
        Look(name);
        for (float hurts : BlowsOf(*_pair[0], *(_pair[0]->Asset.*clip))) {  // some do without attacking
            if (hurts > kPose) {
                Wait(hurts);
                Look(fmt::format("{} and hurts", name));
            }
        }
    }
    std::ranges::for_each(_pair, [](const auto& monster) { monster->Play(monster->Asset.Idle); });
}

void Sitters::Attack() {
    for (size_t i = 0; i < _pair[0]->AllActions.size(); ++i) {
        Attack(i);
    }
}

void Sitters::Attack(size_t action) {
    constexpr float kSign = 0.7f;                              // of the time until the first blow
    constexpr float kBlow = 0.07f;                             // seconds after it has begun
    constexpr float kWithout = 1, kLongest = 6, kRest = 0.4f;  // seconds
    PutBack(_pair[0]->AllActions[action].get());
    for (int side = 0; side < 2; ++side) {
        Monster& monster = *_pair[side];
        monster.CurrentAction = _acts[side] = monster.AllActions[action].get();
        _acts[side]->Execute();
    }
    const Clip* clip = _pair[0]->Graph->Playable().Current(0).Played();
    const std::string name = clip ? clip->Name() : _acts[0]->Name;
    std::vector<float> blows = clip ? BlowsOf(*_pair[0], *clip) : std::vector<float>{};
    const bool strikes = !blows.empty();
    if (!strikes) {
        blows = {kWithout};
    }
    Moment(name + " sign", 0);
    float time = blows.front() * kSign;
    Wait(time);
    Look(name + " sign");
    for (size_t i = 0; i < blows.size(); ++i) {
        Wait(blows[i] - time);
        if (strikes) {
            Moment(fmt::format("{} blow {}", name, i + 1));
        }
        Wait(kBlow);
        time = std::max(time, blows[i] + kBlow);
        Look(fmt::format("{} blow {}", name, i + 1));
    }
    for (; time < kLongest && !(_acts[0]->IsDone() && _acts[1]->IsDone()); time += host::kFrameSeconds) {
        Wait(host::kFrameSeconds);
    }
    Look(name + " end");
    _acts[0] = _acts[1] = nullptr;
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        for (int i = 0; pool && i < pool->Count(); ++i) {
            if (pool->IsActive(i)) {
                pool->Disable(i);
            }
        }
    }
    Wait(1);
    for (const host::Ref<Monster>& monster : Monster::monsters) {  // whom they have called, or shot
        if (monster && monster.Get() != _pair[0].get() && monster.Get() != _pair[1].get()) {
            monster->Kill();
        }
    }
    Wait(kRest);
}

void Sitters::Suffer() {
    constexpr float kSigns = 1.8f;  // that lie side by side
    PutBack(nullptr, kSigns);
    const auto all = {_pair[0]->Defensive, _pair[1]->Defensive,
                      host::Ref<redev::quastel::Defensive>(*HeroManager::Instance->Defender())};
    for (const auto& body : all) {
        body->isSandBag = true;  // or a boss would cast a card
        WoundAll(*body);
    }
    Wait(0.3f);
    Look("wounded");
    std::ranges::for_each(all, [](const auto& body) { body->ClearDeBuffs(); });
    for (const auto& monster : _pair) {  // from now on they fall as they do
        monster->Defensive->isSandBag = false;
        monster->MovingMethod2 = monster->MonsterData.MovingMethodData
                                     ? monster->MonsterData.MovingMethodData->CreateMovingMethod()
                                     : monster->MovingMethod2;
    }
    PutBack();
    std::ranges::for_each(_pair, [](const auto& monster) { monster->Defensive->TryStun(1); });
    Wait(0.5f);
    Look("stunned");
    for (const auto& monster : _pair) {
        monster->Kill();
        if (monster->SpellCard) {
            monster->SpellCard->durationCounter = 0;  // or he would live until its end
        }
    }
    Wait(0.4f);
    Look("dies");
    Wait(1);
    Look("a second later");
}

}  // namespace player
