#include "progress/experience.h"

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "framework/hierarchy.h"
#include "framework/layers.h"
#include "framework/text.h"
#include "host/base/random.h"
#include "host/physics/physics.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "weapons/energy.h"

namespace redev::quastel {
namespace {

// How many seconds an orb scatters before it flies to the hero.
constexpr float kShortestScatter = 0.5f, kLongestScatter = 2.5f;
constexpr float kArrivalDistance = 0.1f;  // in units; an orb has arrived when it is this near to its target
constexpr int kMinRandomExp = 6;  // orbs with a lower value heal by their value, others by a random amount
constexpr int kAchievementExp = 2000;

// Gives the hero a little health and mana for a collected orb.
void Refresh(int value) {
    IHero* hero = BattleManager::Instance().Hero();
    Defensive* body = hero ? hero->Defender() : nullptr;
    if (!body || body->CurrentHealth.value <= 0) {
        return;
    }
    const float refreshment = value >= kMinRandomExp ? 1 + 5 * RandomValue() : static_cast<float>(value);
    body->CurrentHealth.value += 0.5f * refreshment;
    body->CurrentHealth.clamp();
    pellorin::Mana& mana = pellorin::Mana::Instance();
    mana.SetValue(mana.Value() + refreshment);
    mana.Clamp();
}

// While orbs scatter, they bounce off rock, so that the player can see them. On their way to the hero they
// pass through everything.
void BounceOffRock(host::Body& orb, float dt) {
    // Radius of an orb in units, and the fraction of its speed that remains after it has bounced.
    constexpr float kOrbRadius = 0.1f, kBounce = 0.5f;
    const Vec2 speed = orb.Velocity();
    const RayHit rock =
        CastRay(orb.Owner().Position().XY(), speed, speed.Length() * dt + kOrbRadius, GroundFilter);
    const float into = rock ? Dot(speed, rock.Normal) : 0;
    if (into < 0 && !rock.Hit->Owner().Get<OneWayPlatform>()) {
        orb.SetVelocity((speed - rock.Normal * (2 * into)) * kBounce);
    }
}

}  // namespace

void ExpComponent::Fields(FieldList& fields) {
    fields.Add("TimeCounter", TimeCounter).Add("Target", Target).Add("Body", Body);
    fields.Add("AddForce", AddForce).Add("StartVelocity", StartVelocity).Add("Value", Value);
    fields.Add("FxEnd", FxEnd).Add("Picture", Picture);
}

void ExpComponent::OnEnable() {
    TimeCounter = RandomRange(kShortestScatter, kLongestScatter);
    Body->Simulated = true;
    Body->SetVelocity(RandomInDisc() * StartVelocity);
    Picture->SetEnabled(true);
    _worth = pellorin::UserStatus::Current().NewGamePlus ? Value * 2 + 100 : Value;
    UserData::ExpInOrbs += _worth;
}

void ExpComponent::Update(float dt) {
    TimeCounter -= dt;
    if (TimeCounter > 0 || !Target) {
        BounceOffRock(*Body, dt);
        return;
    }
    const Vec2 way = (Target->Position() - Owner().Position()).XY();
    Body->AddForce(way.Normalized() * AddForce);
    if (way.Length() < kArrivalDistance) {
        SetEnabled(false);
    }
}

void ExpComponent::OnDisable() {
    UserData::ExpInOrbs -= _worth;
    if (QSManager::Instance) {
        QSManager::Instance->UserData.Exp += _worth;
    }
    Refresh(_worth);
    Body->Simulated = false;
    Picture->SetEnabled(false);
    FxEnd->Toggle(true);
}

ExpManager* ExpManager::Instance() {
    return FindOnce<ExpManager>().Get();
}

void ExpManager::Fields(FieldList& fields) {
    fields.Add("ExpPoolOne", ExpPoolOne).Add("ExpPoolTen", ExpPoolTen);
    fields.Add("FxGenerated", FxGenerated).Add("Target", Target);
    fields.Method("EditorSetup", &ExpManager::EditorSetup);
}

void ExpManager::Generate(int count, Vec2 position) {
    if (count <= 100) {
        Exp(count, position, count % 10, 1, count / 10, 10, 30);
    } else {
        Exp(count, position, count / 10 % 10, 10, count / 100, 100, 150);
    }
}

void ExpManager::Exp(int count, Vec2 position, int digit1, int digit1Value, int digit2, int digit2Value,
                     int fxThreshold) {
    for (int i = 0; i < digit1; ++i) {
        Exp(*ExpPoolOne, position, digit1Value);
    }
    for (int i = 0; i < digit2; ++i) {
        Exp(*ExpPoolTen, position, digit2Value);
    }
    if (count > fxThreshold) {
        FxGenerated->Cooldown = 1;
        if (!FxGenerated->InCooldown()) {
            FxGenerated->Toggle(true);
        }
    }
}

void ExpManager::Exp(ExpPool& pool, Vec3 position, int value) {
    ExpComponent& orb = *pool.FifoSpawn();
    orb.SetEnabled(false);
    orb.Owner().SetPosition(position);
    orb.Value = value;
    orb.SetEnabled(true);
}

void ExpManager::CollectAll() {
    for (const Ref<ExpPool>& pool : {ExpPoolOne, ExpPoolTen}) {
        for (const Ref<ExpComponent>& orb : pool->Instances) {
            orb->SetEnabled(false);
        }
    }
}

void ExpManager::SetTarget(const std::vector<Ref<ExpComponent>>& exps) {
    for (const Ref<ExpComponent>& exp : exps) {
        exp->Target = Target;
    }
}

void ExpManager::EditorSetup() {
    SetTarget(ExpPoolOne->Instances);
    SetTarget(ExpPoolTen->Instances);
}

void ExpUI::Update(float) {
    const int exp = QSManager::Instance->UserData.Exp;
    if (Number) {
        Number->Words = IntToStringNonAllocUnder1000(exp);
    }
    if (exp > kAchievementExp && !over2000) {
        over2000 = true;
        pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_ExpMax);
    }
}

}  // namespace redev::quastel
