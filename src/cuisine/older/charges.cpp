/*
 * These dishes build up a charge or change how the hero shoots. In the charge dishes, Update lets
 * time act on the charge or on the hero and drives the visible effect, Calculate turns the charge
 * into damage, and hit callbacks or static calls from elsewhere change its amount. The static
 * calls reach the component through Instance and do nothing while it is null. AddingProjectile and
 * DamageModuleOfAddingBulletsCount belong together: the first adds bullets to the weapons'
 * emitters, and the second reads the same number to weaken each bullet. WaterShield stands apart
 * and runs on its own timer.
 */
#include "cuisine/older/charges.h"

#include "bullets/older/bullet_emitter.h"
#include "combat/attack_formula.h"
#include "hero/hero_manager.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::dishes {
namespace {

// The effect is optional, so a null one is skipped. The rate is passed on unbounded, unlike the
// one used for damage.
void ShowRate(const Ref<FxRate>& effect, float rate) {
    if (effect) {
        effect->SetRate(rate);
    }
}

// Keeps a stack count outside its range from leaking into the damage: 12 of 10 stacks count as 1,
// and a count slightly below 0 counts as 0.
float Bounded(float rate) {
    return std::clamp(rate, 0.0f, 1.0f);
}

}  // namespace

// --- ShootingFeeling ---

void ShootingFeeling::Fields(FieldList& fields) {
    fields.Add("StacksMax", StacksMax)
        .Add("HitToAdd", HitToAdd)
        .Add("ShootToConsume", ShootToConsume)
        .Add("IncreaseDamageScaler", IncreaseDamageScaler)
        .Add("LifeRegenerationPercentPerStack", LifeRegenerationPercentPerStack)
        .Add("FxRate", FxRate);
}

void ShootingFeeling::Update(float dt) {
    ShowRate(FxRate, Fullness());
    HeroManager* hero = HeroManager::Instance.Get();
    // With a health of 1 or less nothing is regained, so the stacks can't bring back a hero who
    // has no health left.
    if (hero && hero->Health().value > 1) {
        // Turns percent into a share of the full health per second. With the defaults and 10
        // stacks this is 0.1 / 100 * 10 = 0.01, or 1% each second, which dt then cuts down to this
        // frame.
        const float share = LifeRegenerationPercentPerStack / 100 * static_cast<float>(Stacks);
        hero->Health().SetRate(hero->Health().rate() + dt * share);
    }
}

DamageTypes ShootingFeeling::Calculate(DamageTypes input) {
    // IncreaseDamageScaler is the factor at full stacks, and fewer stacks give a part of its gain:
    // 5 of 10 stacks with 1.5 give 1 + 0.5 * 0.5 = 1.25. Attacks that aren't arrows pass
    // unchanged.
    return Is(&AttackData::IsArrow) ? input * (1 + (IncreaseDamageScaler - 1) * Bounded(Fullness())) : input;
}

void ShootingFeeling::HitCallback(const AttackFormulaBelt& belt) {
    const Offensive* attacker = belt.offensive.Get();
    if (attacker && attacker->AttackData && attacker->AttackData->IsArrow) {
        Stacks = Stacks < StacksMax ? Stacks + HitToAdd : StacksMax + 2;
    }
}

void ShootingFeeling::ComsumeStacks() {
    if (Instance) {
        Instance->Stacks = Instance->Stacks < 2 ? 0 : Instance->Stacks - Instance->ShootToConsume;
    }
}

void ShootingFeeling::Describe(std::string& text) const {
    // The fourth value is the gain of one stack, not of all: with the defaults, (1.5 * 100 - 100)
    // / 10 = 5.
    text += TranslateWith(
        "以弓箭射出時消耗 {0}層 充能、擊中後獲得 {1}層 充能，最大 {2}層 ；每層充能增加弓箭傷害 {3}% "
        "，且每層充能提供每秒生命回復 {4}% ",
        {std::to_string(ShootToConsume), std::to_string(HitToAdd), std::to_string(StacksMax),
         RoundedText((IncreaseDamageScaler * 100 - 100) / static_cast<float>(StacksMax)),
         Plain(LifeRegenerationPercentPerStack)});
}

// --- LikeAMonkey ---

void LikeAMonkey::Fields(FieldList& fields) {
    fields.Add("MaxStacks", MaxStacks)
        .Add("IncreaseAttackPercent", IncreaseAttackPercent)
        .Add("SecondsToComsume1Stack", SecondsToComsume1Stack)
        .Add("FxRate", FxRate);
}

void LikeAMonkey::Update(float dt) {
    // The last step may take Stacks a little below 0, after which the draining stops. Bounded
    // treats such a rest as 0 in the damage.
    if (Stacks > 0) {
        Stacks -= dt / static_cast<float>(SecondsToComsume1Stack);
    }
    ShowRate(FxRate, Fullness());
}

DamageTypes LikeAMonkey::Calculate(DamageTypes input) {
    // The percentage is for full stacks: 5 of 10 stacks with 30% give 1 + 0.3 * 0.5 = 1.15. The
    // stacks are only read here. HitCallback clears them, so a calculation alone costs no charge.
    return input * (1 + static_cast<float>(IncreaseAttackPercent) / 100 * Bounded(Fullness()));
}

void LikeAMonkey::AddStack(int count) {
    if (Instance) {
        // Fill relies on this cap, because it adds MaxStacks on top of what is there: with 4 of 10
        // stacks, 14 is cut to 10.
        Instance->Stacks =
            std::min(Instance->Stacks + static_cast<float>(count), static_cast<float>(Instance->MaxStacks));
    }
}

void LikeAMonkey::Describe(std::string& text) const {
    // The gain per stack is a whole number, 30 / 10 = 3 with the defaults, and a remainder is
    // dropped. The test for 0 prevents a division by zero.
    text += TranslateWith(
        "每次進行跳躍、快速下墜、衝刺、翻滾，獲得一層充能，最大 {0}層；每 {1}秒 "
        "損失一層充能。下次擊中時，每層充能提升所有傷害 {2}% "
        "，並損失所有充能。若成功發動完美閃避、完美格擋，則瞬間法喜全滿。",
        {std::to_string(MaxStacks), std::to_string(SecondsToComsume1Stack),
         std::to_string(MaxStacks == 0 ? 0 : IncreaseAttackPercent / MaxStacks)});
}

// --- ShieldRevenge ---

void ShieldRevenge::Fields(FieldList& fields) {
    fields.Add("DamageRecievedMax", DamageRecievedMax)
        .Add("ConvertPercent", ConvertPercent)
        .Add("ConsumingSpeed", ConsumingSpeed)
        .Add("Active", Active);
}

void ShieldRevenge::Update(float dt) {
    // The store drains evenly and stops at 0, so a pause between blocks can't build up a debt that
    // later blocks would have to pay off.
    DamageRecieved = std::max(0.0f, DamageRecieved - dt * ConsumingSpeed);
    // Toggles just when the state changes, not in each frame.
    if (const bool isCharged = DamageRecieved > 0; Active && Active->OnOff != isCharged) {
        Active->Toggle(isCharged);
    }
}

DamageTypes ShieldRevenge::Calculate(DamageTypes input) {
    // Calculating a melee blow also empties the store: with 40 stored, the blow gets 40 more and
    // the next one gets nothing. Call this once per real blow, and use CalculateForUI for a
    // preview. Other attacks leave the store as it is.
    return Is(&AttackData::CanTriggerMeleeWeaponEffort)
               ? input + DamageTypes::OfMass(std::exchange(DamageRecieved, 0.0f))
               : input;
}

DamageTypes ShieldRevenge::CalculateForUI(DamageTypes input) {
    // Shows the bonus of a full store, whatever is stored now, and leaves DamageRecieved alone.
    return Is(&AttackData::CanTriggerMeleeWeaponEffort)
               ? input + DamageTypes::OfMass(static_cast<float>(DamageRecievedMax))
               : input;
}

void ShieldRevenge::OnDamageAbsorbed(float damage) {
    if (Instance) {
        // With the default of 60%, 50 absorbed damage adds 30. The cap has to follow at once,
        // because Update limits the store only at the lower end.
        Instance->DamageRecieved += damage * static_cast<float>(Instance->ConvertPercent) / 100;
        Instance->Clamp();
    }
}

void ShieldRevenge::Fill() {
    if (Instance) {
        Instance->DamageRecieved = static_cast<float>(Instance->DamageRecievedMax);
    }
}

void ShieldRevenge::Describe(std::string& text) const {
    text += TranslateWith(
        "使用盾牌格檔時， 將所吸收的傷害的 {0}% 貯存為充能，最大累積至 "
        "{1}充能；若以盾牌發動完美格檔，則瞬間充能至最大值； 下次以近戰攻擊擊中時， "
        "附加與充能等值的打擊傷害， 並失去所有充能。 充能每秒損失 {2}點。",
        {std::to_string(ConvertPercent), std::to_string(DamageRecievedMax), Plain(ConsumingSpeed)});
}

// --- More shots ---

void AddingProjectile::Fields(FieldList& fields) {
    fields.Add("Pipeline2BeltFloatAddCount", Pipeline2BeltFloatAddCount)
        .Add("Pipeline2BeltFloatAddAngle", Pipeline2BeltFloatAddAngle)
        .Add("Description", Description);
}

// Puts the two steps into the emitters of the weapons held at this moment, or takes them out. Both
// steps must be set, since they are dereferenced without a test.
void AddingProjectile::Change(bool joins) {
    const auto* weapons = arms::HandheldComponentManager::Instance();
    if (!weapons) {
        return;
    }
    const auto change = [joins](bullethell2d::NoiseValue& number, Pipeline2BeltFloatAdd& step) {
        // Removing the step first, even when joining, keeps it in the belt at most once, so a
        // repeated call doesn't add its bullets twice.
        std::erase(number.AfterConstantBelt, Ref<Pipeline2BeltFloat>(step));
        if (joins) {
            number.AfterConstantBelt.emplace_back(step);
        }
    };
    for (const Ref<arms::HandheldComponent>& held : weapons->Currents) {
        if (!held) {
            continue;
        }
        for (const Ref<bullethell2d::BulletEmitter>& emitter : held->BulletEmitters()) {
            if (emitter) {
                change(emitter->Count, *Pipeline2BeltFloatAddCount);
                change(emitter->Angle, *Pipeline2BeltFloatAddAngle);
            }
        }
    }
}

void AddingProjectile::Describe(std::string& text) const {
    text += TranslateWith(Description, {std::to_string(Pipeline2BeltFloatAddCount->ToAdd),
                                        std::to_string(Pipeline2BeltFloatAddAngle->ToAdd)});
}

void DamageModuleOfAddingBulletsCount::Fields(FieldList& fields) {
    fields.Add("AddingBulletsCount", AddingBulletsCount)
        .Add("TargetDps", TargetDps)
        .Add("Description", Description);
}

float DamageModuleOfAddingBulletsCount::FactorPerBullet() const {
    // Shares TargetDps out among one original bullet and the added ones. If ToAdd is 2, each
    // bullet does 1.2 / 3 = 0.4 of the damage, and all three together do 1.2. Describe then shows
    // 60% less.
    return TargetDps / static_cast<float>(AddingBulletsCount->Pipeline2BeltFloatAddCount->ToAdd + 1);
}

void DamageModuleOfAddingBulletsCount::Describe(std::string& text) const {
    text += TranslateWith(Description, {RoundedText((1 - FactorPerBullet()) * 100)});
}

// --- WaterShield ---

void WaterShield::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("fxActive", fxActive).Add("ReviveingDuration", ReviveingDuration);
}

void WaterShield::Start() {
    Defensive->IsWaterShield = true;
}

void WaterShield::Update(float dt) {
    // The counter starts at 0, so the first Update already fills the shield. After that the timer
    // runs on whether or not the shield is broken: if it breaks 3 seconds after a refill, it is
    // back 7 seconds later with the default duration.
    _revivingCounter -= dt;
    if (_revivingCounter <= 0) {
        Defensive->CurrentHealth.SetRate(1);
        _revivingCounter = ReviveingDuration;
    }
    const bool holds = Defensive->IsAlive();
    if (fxActive && fxActive->OnOff != holds) {
        fxActive->Toggle(holds);
    }
    // The receivers follow the shield's state, so that a broken shield no longer takes bullets
    // until it is refilled.
    for (const auto& receiver : GetComponentsInChildren(Owner(), _receivers)) {
        if (receiver) {
            receiver->SetEnabled(holds);
        }
    }
}

void WaterShield::Describe(std::string& text) const {
    text += TranslateWith("獲得一個小水盾，吸收自身前方最多 {0}點 彈幕傷害，水盾每 {1}秒 再生。",
                          {Plain(Defensive->CurrentHealth.max), Plain(ReviveingDuration)});
}

}  // namespace redev::quastel::dishes
