#include "stages/pots.h"

#include <algorithm>
#include <cmath>

#include "combat/defensive.h"
#include "engine/extension.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/scene_utilities.h"
#include "stages/tower_defence.h"

namespace pellorin {
namespace {

constexpr Vec3 kOverHead{0, 0.4f, 0};
constexpr int kMinCookingTime = 20, kMaxCookingTime = 40;  // seconds

// --- The trailing bar ---
constexpr float kRedBarDelay = 2;        // seconds after a hit until the red bar begins to shrink
constexpr float kRedBarFraction = 0.2f;  // fraction of the visible red part that vanishes in each frame

// --- Healing ---
constexpr float kHealthPerSpark = 0.025f;  // how much a spark heals, as a fraction of the pot's health
// The speed of a spark when it is thrown, in units per second, and its acceleration towards the pot, in units
// per second squared.
constexpr float kThrowSpeed = 7, kPullAcceleration = 10;
constexpr float kSpeedKeptPerFrame = 0.95f;
// Seconds for which a spark flies before it can heal; distance in units at which the spark reaches the pot.
constexpr float kSparkDelay = 0.5f, kArrivalDistance = 0.1f;

// After a hit, the pot takes no damage from other hits for a second, because it can't dodge the attacks of a
// crowd or a ring of bullets.
class OneHitPerSecond : public quastel::DefensiveModule {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes input, quastel::Offensive&,
                                   quastel::Defensive&) override {
        constexpr float kSparedTime = 1;  // how long other hits are ignored after a hit, in seconds
        const bool counts = host::Time().Now >= _sparedUntil;
        if (counts) {
            _sparedUntil = host::Time().Now + kSparedTime;
        }
        return counts ? input : quastel::DamageTypes();
    }

private:
    double _sparedUntil = 0;  // hits are ignored until this time (game time)
};

void GiveDishToHero(const Sprite& dish) {
    Ref<Sprite>& carried = HeroManager::Instance->ProductionCarry;
    if (!carried) {
        Object& made = CreateObject("ProductionCarry", HeroManager::Instance->Root.Get());
        made.SetLocalPosition(kOverHead);
        carried = made.Add<Sprite>();
        CopyFields(dish, *carried);
    }
    carried->Image = dish.Image;
    carried->Owner().SetActive(true);
}

}  // namespace

bool HeroCarriesDish() {
    const HeroManager* hero = HeroManager::Instance.Get();
    return hero && hero->ProductionCarry && hero->ProductionCarry->Owner().ActiveSelf();
}

void TakeDishFromHero() {
    if (HeroCarriesDish()) {
        HeroManager::Instance->ProductionCarry->Owner().SetActive(false);
    }
}

// --- The pot ---

PotUi::PotUi(Object& bars, Rect& warnMark) : Root(bars), WarnMark(warnMark) {
    BarRed = bars.Find("Bar/BarRed")->Get<Image>();
    BarGreen = bars.Find("Bar/BarGreen")->Get<Image>();
    BarRed->Filled = 0;
}

void PotToDefence::Bind() {
    Root = host::Find(Path);
    Animator = Root->Get<pellorin::Animator>();
    auto& look = *Root->GetBelow<Sprite>();
    Defensive = quastel::Defensive::CreateDefensiveStructure(*Root, &look, *Root->GetBelow<Collider>(),
                                                             kHealth, true);
    Defensive->AddModuleDistinctly(std::make_shared<OneHitPerSecond>());
    Defensive->CurrentHealth.value = 1;  // almost empty, because the bars fill up when the siege begins
    auto& sight = look.Owner().Add<Visible>();
    sight.Pot = this;
    IsVisible = look.IsVisible();
    for (Object* point : host::Find(SpawningParent)->Children()) {
        Points.emplace_back(point);
    }

    Object& dish = *host::Find(ProductionName);
    Prouction = AreaOf(dish);
    dish.Add<TriggerProduction>().Pot = this;
    dish.SetActive(false);
    ReadySymbol = host::Find(ReadySymbolPath)->Get<Rect>();
    ReadySymbol->SetAnchor({0, 0}).SetPivot({0.5f, 0.5f});
    GetOff(ReadySymbol->Owner());
    Animator->Play("TDTower");
}

float PotToDefence::HealthRate() const {
    return Defensive->CurrentHealth.rate();
}

void PotToDefence::SetHealthRate(float rate) const {
    Defensive->CurrentHealth.SetRate(rate);
}

bool PotToDefence::IsLost() const {
    return Defensive->IsDead();
}

void PotToDefence::Cook(float dt) {
    if (CookingDuration > 0) {
        CookingDuration -= dt;
        if (CookingDuration <= 0) {
            Prouction->Owner().SetActive(true);
        }
    }
}

void PotToDefence::UpdateBars(float dt) {
    DelayRed -= dt;
    if (DelayRed <= 0) {
        RedRate += (HealthRate() - RedRate) * kRedBarFraction;
    }
    const int health = static_cast<int>(std::floor(Defensive->CurrentHealth.value));
    if (health < LastHealth) {
        DelayRed = kRedBarDelay;
    }
    LastHealth = health;
    Ui.BarGreen->Filled = HealthRate();
    Ui.BarRed->Filled = RedRate;
}

// --- Healing sparks ---

void HealingFx::Launch(Vec2 from, const PotToDefence& pot) {
    const Vec3 way = RandomInBall();
    Velocity = way * (kThrowSpeed / std::max(way.Length(), 0.001f));
    Root->SetPosition(from);
    Delay = kSparkDelay;
    Pot = &pot;
}

void HealingFx::Update(float dt) {
    if (!Pot || !Pot->Root) {
        GetOff(*Root);
        return;
    }
    Delay -= dt;
    const Vec3 way = Pot->Root->Position() - Root->Position();
    const float distance = way.Length();
    if (Delay <= 0 && distance < kArrivalDistance) {
        Pot->SetHealthRate(Pot->HealthRate() + kHealthPerSpark);
        Pot = nullptr;
    }
    Velocity = Velocity * kSpeedKeptPerFrame;
    if (distance > 0.00001f) {
        Velocity = Velocity + way * (kPullAcceleration * dt / distance);
    }
    Root->SetPosition(Root->Position() + Velocity * dt);
}

// --- What the hero touches ---

void TriggerProduction::Start() {
    if (Body* body = Owner().Get<Body>()) {
        body->Kind = BodyKind::Kinematic;
    }
}

void TriggerProduction::OnTriggerEnter(Collider& other) {
    if (!IsHero(other) || HeroCarriesDish()) {
        return;
    }
    GiveDishToHero(*Owner().Get<Sprite>());
    Owner().SetActive(false);
    Pot->CookingDuration = static_cast<float>(RandomRange(kMinCookingTime, kMaxCookingTime));
}

void MyPotTrigger::OnTriggerEnter(Collider& other) {
    auto* stage = dynamic_cast<SceneDataTowerDefence*>(SceneEvent::Current);
    if (stage && IsHero(other) && HeroCarriesDish()) {
        stage->Deliver();
    }
}

}  // namespace pellorin
