#include "last_fight.h"

#include <algorithm>
#include <vector>

#include "combat/defensive.h"
#include "combat/faction.h"
#include "dialogue/talking_ui_manager.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/input/devices.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/key_items.h"
#include "progress/user_status.h"
#include "script.h"
#include "stages/final_boss/final_stage.h"
#include "state.h"

namespace player {
namespace {

using host::Vec2;
using pellorin::SceneDataFinalStage;
using redev::quastel::Defensive;
using redev::quastel::HeroManager;

struct Record {
    float Seconds = 0;
    int Hits = 0;
    float Damage = 0;
} record;

void Press(std::string_view input, bool down) {
    host::Devices().Key(KeyOf(input), down);
}

// A frame. What people say is skipped, and what hurts is noted.
void Step() {
    constexpr int kBetweenTaps = 6;  // frames
    static int frame = 0;
    const auto* talks = redev::quastel::TalkingUIManager::Instance.Get();
    const bool isTalk = talks && talks->Owner().ActiveSelf();
    host::Devices().Key(host::KeyCode::Return, isTalk && ++frame % kBetweenTaps == 0);
    StepFrame();
    record.Seconds += host::kFrameSeconds;
    if (!HeroManager::Instance) {
        return;  // he is on his way elsewhere
    }
    redev::RedevRadioData& health = HeroManager::Instance->Defender()->CurrentHealth;
    if (health.value < health.max && SceneDataFinalStage::PutridStage < 2) {
        ++record.Hits;
        record.Damage += health.max - health.value;
    }
    health.SetRate(1);
}

void LearnAllMoves() {
    for (const char* key : {"ImportantItem_DoubleJump", "ImportantItem_Dash", "ImportantItem_AirDash",
                            "TripleJump", "DoubleAirDash", "ImportantItem_WallClimb"}) {
        if (pellorin::ImportantItem2* move = pellorin::ImportantItem2::FindByKey(key)) {
            pellorin::UserStatus::Current().ImportantItems.Add(move);
        }
    }
}

// His friends' tins before himself, the weaker one first. In a card it is he who counts.
const Defensive* Target() {
    const auto* stage = dynamic_cast<const SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    const Defensive* best = nullptr;
    if (!stage) {
        return best;
    }
    float least = 1e9f;
    for (const host::Ref<Defensive>& foe : Defensive::GetFaction(false)) {
        if (!foe || !foe->Active || foe->CurrentHealth.max < 1000) {
            continue;
        }
        const bool isBoss = foe->Owner().Name() == "Putrid";
        const float rank =
            foe->CurrentHealth.rate() + (isBoss == stage->Shaft().SpellCardRuns() ? 0.0f : 2.0f);
        if (rank < least) {
            least = rank;
            best = foe.Get();
        }
    }
    return best;
}

// The arms that have shown themselves: each strikes along a line.
struct Arm {
    Vec2 From, To;
};
std::vector<Arm> VisibleArms() {
    static std::vector<host::BoxCollider*> boxes;
    boxes.clear();
    host::CollectAll(boxes);
    std::vector<Arm> arms;
    for (const host::BoxCollider* box : boxes) {
        const host::Object* tear = box->Owner().Find("Tear");
        if (tear && tear->IsActive()) {
            const host::Object& arm = box->Owner();
            arms.push_back({arm.Position().XY(), arm.ToWorld({box->Offset.x * 2, 0}).XY()});
        }
    }
    return arms;
}

float DistanceTo(const Arm& arm, Vec2 place) {
    const Vec2 way = arm.To - arm.From;
    const float along = host::Clamp01(Dot(place - arm.From, way) / std::max(way.LengthSquared(), 0.01f));
    return Distance(place, arm.From + way * along);
}

// What he would suffer if he went this way: the sooner a bullet meets him, the worse.
float Danger(Vec2 speed, const std::vector<Arm>& arms) {
    constexpr float kHits = 0.1f, kNear = 0.2f, kFar = 2;  // units
    constexpr float kLooksAhead = 0.7f, kStep = 0.05f;     // seconds
    constexpr float kArmsStrike = 0.3f;
    const auto* bullets = pellorin::final_boss::BulletsToHero::OfHero();
    const Vec2 here = HeroManager::Instance->WorldPosition();
    float danger = 0;
    for (const Arm& arm : arms) {
        danger += host::Clamp01(1.5f - 2 * DistanceTo(arm, here + speed * kArmsStrike));
    }
    for (const auto& pool : bullets ? bullets->Bullets : pellorin::final_boss::BulletList()) {
        for (const pellorin::final_boss::Bullet& bullet : pool->Bullets()) {
            if (!bullet.active || Distance(bullet.position, here) > kFar) {
                continue;
            }
            // They start slowly, and he knows it.
            const Vec2 flies = bullet.velocity.LengthSquared() < 1
                                   ? (bullet.velocity + bullet.velocity.Normalized()) / 2
                                   : bullet.velocity;
            float worst = 0;
            for (float ahead = 0; ahead < kLooksAhead; ahead += kStep) {
                const float away = Distance(bullet.position + flies * ahead, here + speed * ahead);
                worst = std::max(worst, host::Clamp01((kNear - away) / (kNear - kHits)) * (1 - ahead));
            }
            danger += worst;
        }
    }
    return danger;
}

struct Choice {
    float Way = 0;
    bool Jumps = false, Dashes = false;
};

Choice Choose(Vec2 aim) {
    constexpr float kRuns = 2.3f, kRises = 2.5f, kErrs = 0.05f, kWantsThere = 0.15f;
    const Vec2 here = HeroManager::Instance->WorldPosition();
    const bool isBelow = aim.y > here.y + 0.4f;
    const std::vector<Arm> arms = VisibleArms();
    Choice best;
    float least = 1e9f;
    for (float way : {-1.0f, 0.0f, 1.0f}) {
        for (bool jumps : {false, true}) {
            const Vec2 speed{way * kRuns, jumps ? kRises : HeroManager::Instance->Velocity().y};
            const float miss = std::abs(aim.x - (here.x + way * 0.3f)) + (jumps != isBelow ? 0.6f : 0.0f);
            const float cost =
                Danger(speed, arms) + kWantsThere * miss + (host::RandomValue() < kErrs ? 1.0f : 0.0f);
            if (cost < least) {
                least = cost;
                best = {way, jumps};
            }
        }
    }
    best.Dashes = least > 1.2f;
    return best;
}

}  // namespace

void LastFight(float seconds) {
    constexpr float kThinks = 0.1f, kReach = 0.9f;
    LearnAllMoves();
    const int stage = SceneDataFinalStage::PutridStage;
    float next = 0;
    bool strikes = false;
    for (const float end = record.Seconds + seconds;
         record.Seconds < end && SceneDataFinalStage::PutridStage == stage && HeroManager::Instance;) {
        const Defensive* target = Target();
        if (record.Seconds >= next && target) {
            next = record.Seconds + kThinks;
            const Vec2 aim = target->Bounds().Center(), here = HeroManager::Instance->WorldPosition();
            const Choice choice = Choose(aim);
            Press("Left", choice.Way < 0);
            Press("Right", choice.Way > 0);
            Press("Jump", choice.Jumps);
            Press("Dodge", choice.Dashes);
            strikes = !strikes && Distance(aim, here) < kReach + target->Bounds().Size().x / 2;
            Press("MainAttack", strikes);
        }
        Step();
    }
    for (const char* key : {"Left", "Right", "Jump", "Dodge", "MainAttack"}) {
        Press(key, false);
    }
}

const StateSection kLastFight("last_fight", [] {
    host::Json state;
    state.Add("seconds", record.Seconds);
    state.Add("hits", record.Hits);
    state.Add("damage", record.Damage);
    return state;
});

}  // namespace player
