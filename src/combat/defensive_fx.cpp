/*
 * Shows hits on a target. DefensiveFxModule sits among the damage modules only to watch: it hands
 * each attack to DefensiveFx::Hurt, which aims the spark, shakes the figure, and starts the flash
 * and the freeze. RuntimeUpdate counts both down and undoes them, so it must keep running after a
 * hit. DefaultHitFx works separately and places pooled effects by the kind of damage. The small
 * components at the end react to death, to being enabled or to an owned item.
 */
#include "combat/defensive_fx.h"

#include <fmt/format.h>

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "components/flash.h"
#include "host/base/log.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

constexpr float kHitStopCooldown = 3;  // seconds until a hit by the same attack can stop a figure again
constexpr float kFlashTime = 0.05f;    // seconds
// In seconds. The counter of a flash is 0 when the flash ends, and goes on falling. The next flash can only
// begin when the counter is below this value.
constexpr float kFlashRepeatThreshold = -1;
// In percent of a hit's damage. If a target takes more than this, it is weak against the hit, and an
// additional effect is shown.
constexpr int kSuperEffectiveThreshold = 149;
constexpr float kMinShownDamage = 4;

}  // namespace

// --- DefensiveFx ---

void DefensiveFx::Fields(FieldList& fields) {
    fields.Add("Rigidbody", Rigidbody)
        .Add("HitEffect", HitEffect)
        .Add("Shaker", Shaker)
        .Add("Animator", Animator)
        .Add("Figure", Figure);
}

void DefensiveFx::OnEnable() {
    // If the object was disabled during a flash, for example at the figure's death, the figure would
    // otherwise still be white now.
    WhiteOverlay(false);
    // WhiteOverlay(false) leaves the counter alone. A value below -1 lets the first hit after
    // enabling flash at once.
    _whiteOverlayCounter = -3;
}

void DefensiveFx::Hurt(const DamageTypes& damage, Vec3 positionFrom, bool hitstuck, float hitstucktime) {
    Vec3 away = (Position() - positionFrom).Normalized();
    if (HitEffect) {
        Object& spark = HitEffect->Owner();
        // Adding the up vector tilts the spark upwards: with the attacker directly to the left,
        // away is (1, 0), the sum is (1, 1) and the angle is 45 degrees.
        Vec3 direction = away + Vec3{0, 1, 0};
        spark.SetPosition(Position());
        spark.SetAngles({0, 0, std::atan2(direction.y, direction.x) * kRadToDeg});
    }
    if (Shaker) {
        Shaker->play();
    }
    // A hit without damage still shakes the figure, but starts no spark, flash or freeze.
    if (damage.Sum() <= 0) {
        return;
    }
    if (HitEffect) {
        HitEffect->Play();
    }
    // The counter starts at 0.05 and must fall below -1, so flashes begin more than 1.05 seconds
    // apart, however fast the hits come, unless OnEnable resets it.
    if (_whiteOverlayCounter < kFlashRepeatThreshold) {
        WhiteOverlay(true);
    }
    if (hitstuck && hitstucktime > 0) {
        HitStuck(hitstucktime);
    }
}

void DefensiveFx::Hurt(const AttackResult& result, float hitstucktime) {
    // Without an attack or its data, the hit counts as one that may stop the figure.
    std::shared_ptr<AttackData> record = result.Offensive ? result.Offensive->AttackData() : nullptr;
    Hurt(result.Damage, result.PositionFrom(), !record || record->HitStuck, hitstucktime);
}

void DefensiveFx::WhiteOverlay(bool toggle) {
    if (Figure) {
        Flash(*Figure, toggle);
    }
    if (toggle) {
        _whiteOverlayCounter = kFlashTime;
    }
}

// The duration must be above 0, as Hurt checks. Otherwise the figure would freeze while IsStuck()
// is false, and RuntimeUpdate would not release it.
void DefensiveFx::HitStuck(float duration) {
    if (!IsStuck()) {
        _hitStuckCounter = duration;
        SetFrozen(true);
    }
}

void DefensiveFx::HitStuckEnd() {
    _hitStuckCounter = 0;
    SetFrozen(false);
}

void DefensiveFx::SetFrozen(bool frozen) {
    float speed = frozen ? 0.0f : 1.0f;
    if (Animator) {
        Animator->Speed = speed;
    }
    if (Rigidbody) {
        Rigidbody->Simulated = !frozen;
    }
    if (HeroAnimationGraph) {
        HeroAnimationGraph->SetSpeed(speed);
    }
}

void DefensiveFx::RuntimeUpdate(float dt) {
    if (IsStuck()) {
        _hitStuckCounter -= dt;
        if (!IsStuck()) {
            HitStuckEnd();
        }
    }
    // Read before the subtraction, so that the overlay is removed once, in the frame in which the
    // counter reaches 0.
    bool flashing = _whiteOverlayCounter > 0;
    _whiteOverlayCounter -= dt;
    if (flashing && _whiteOverlayCounter <= 0) {
        WhiteOverlay(false);
    }
}

// --- DefensiveFxModule ---

DamageTypes DefensiveFxModule::Calculate(DamageTypes input) {
    Offensive* attacker = PipelineOffensive();
    if (attacker && DefensiveFx) {
        bool stops = attacker->HitStuck();
        DefensiveFx->Hurt(input, attacker->PositionFrom(), stops, quastel::DefensiveFx::kHitStop);
        if (stops) {
            // The cooldown is stored in the attack, not in the target, so it is shared by all
            // targets of that attack.
            attacker->HitStuckCoolDownCounter = kHitStopCooldown;
        }
    }
    return input;
}

// --- DefaultHitFx ---

void DefaultHitFx::Fields(FieldList& fields) {
    fields.Add("PoolHitCritical", PoolHitCritical)
        .Add("Mass", Mass)
        .Add("Sharpness", Sharpness)
        .Add("Spike", Spike)
        .Add("Poison", Poison)
        .Add("Electricity", Electricity)
        .Add("DebugLog", DebugLog);
}

void DefaultHitFx::Fx(const DamageTypes& damage, Vec3 position, int effectiveness) {
    if (effectiveness > kSuperEffectiveThreshold) {
        DoHitEffect(position, PoolHitCritical.Get());
    }
    if (damage.Sum() > kMinShownDamage) {
        float highest = damage.Highest();
        const std::pair<float, const Ref<FxPool>&> kinds[] = {
            {damage.Mass, Mass},     {damage.Sharpness, Sharpness},     {damage.Spike, Spike},
            {damage.Poison, Poison}, {damage.Electricity, Electricity},
        };
        // On a tie the earlier entry wins: if Mass and Spike are both highest at 6, only the Mass
        // effect appears.
        for (const auto& [amount, pool] : kinds) {
            if (amount == highest) {
                DoHitEffect(position, pool.Get());
                break;
            }
        }
    }
    if (DebugLog) {
        LogMessage("Fx", Owner().Path());
    }
}

void DefaultHitFx::DoHitEffect(Vec3 position, FxPool* pool) {
    if (FxManager* effect = pool ? pool->FifoSpawn() : nullptr) {
        effect->SetPosition(position);
        effect->Toggle(true);
        if (DebugLog) {
            LogMessage(fmt::format("({}, {}, {})", position.x, position.y, position.z), Owner().Path());
        }
    }
}

// --- Small components ---

void FxDead::Update(float) {
    // An empty _shown differs from both true and false, so the first Update always sets the
    // effects.
    if (_shown != Defensive->IsDead()) {
        _shown = Defensive->IsDead();
        DeadFx->Toggle(*_shown);
    }
}

void OnEnableToRevive::OnEnable() {
    if (!Defensive) {
        Defensive = Owner().Get<quastel::Defensive>();
    }
    Defensive->Heal();
}

void HasAchievementToShowFxWhenStart::Fields(FieldList& fields) {
    fields.Add("AchievementKey", AchievementKey).Add("fxManager", fxManager);
}

// The item is looked up once, so gaining it later changes nothing here.
void HasAchievementToShowFxWhenStart::Start() {
    fxManager->Toggle(QSManager::Instance->UserData.ImportantItems().Contains(AchievementKey));
}

}  // namespace redev::quastel
