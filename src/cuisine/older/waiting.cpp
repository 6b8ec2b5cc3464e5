/*
 * Rewards the hero for a pause between blows. In Waiting and CrabwaterArrowbuff, Calculate reacts
 * to the hit while Update runs the timers, and both share the on/off state of an effect, which
 * decides whether the bonus is ready. SharpnessBlade instead attaches and detaches a whole set of
 * modules and learns of hits from a counter that it polls.
 */
#include "cuisine/older/waiting.h"

#include "combat/defensive.h"
#include "combat/dot_runners.h"
#include "combat/hurt_modules.h"
#include "cuisine/older/hero_modules.h"
#include "framework/geometry.h"

namespace redev::quastel::dishes {
namespace {

void Toggle(const Ref<FxManager>& effect, bool on) {
    // Toggles only on a change, so callers can ask for the same state in each frame. A missing
    // effect is ignored.
    if (effect && effect->OnOff != on) {
        effect->Toggle(on);
    }
}

}  // namespace

// --- Waiting ---

Waiting::Waiting(Mark restarts, Mark gains, float sharpness, float cooldown)
    : Cooldown(cooldown), _restarts(restarts), _gains(gains) {
    DamageToAdd.Sharpness = sharpness;
}

void Waiting::Fields(FieldList& fields) {
    HitModule::Fields(fields);
    fields.Add("DamageToAdd", DamageToAdd).Add("Cooled", Cooled).Add("Cooldown", Cooldown);
}

void Waiting::Update(float dt) {
    if (IsTimesUp(_counter, dt)) {
        Toggle(Cooled, true);
    }
    if (IsTimesUp(_deactivatingCounter, dt)) {
        Toggle(Cooled, false);
    }
}

DamageTypes Waiting::Calculate(DamageTypes input) {
    constexpr float kBlowTime = 0.1f;  // seconds in which further hits also get the additional damage
    if (!Is(_restarts)) {
        return input;
    }
    // Happens even if the blow gets no bonus, so a hero who keeps striking never finishes the
    // wait. A bonus that is already ready isn't lost, because Cooled stays on.
    _counter = Cooldown;
    if (!Is(_gains) || !Cooled->OnOff) {
        return input;
    }
    if (Defensive()) {
        OnBonusHit(*Defensive());
    }
    Show();
    // Only the first hit starts the time. With hits at 0 and 0.06 seconds it still ends about 0.1
    // seconds after the first. If each hit started it again, quick blows could keep the bonus for
    // good.
    if (_deactivatingCounter <= 0) {
        _deactivatingCounter = kBlowTime;
    }
    return input + DamageToAdd;
}

DamageTypes Waiting::CalculateForUI(DamageTypes input) {
    // Shows the full bonus whether or not the wait is over, and leaves the timers alone.
    return Is(_restarts) && Is(_gains) ? input + DamageToAdd : input;
}

TriggerAttack_2* Waiting::Blast() const {
    return Owner().GetBelow<TriggerAttack_2>(true);
}

void SharpnessBlade2::Describe(std::string& text) const {
    text += TranslateWith("不造成傷害 {0}秒 後， 近戰攻擊擊中時額外附加{1}傷害 。",
                          {Plain(Cooldown), DamageToAdd.Describe()});
}

void SharpnessBlade_Arrow::Describe(std::string& text) const {
    text += TranslateWith("若 {0}秒 不攻擊， 下次以箭矢擊中時， 產生大範圍 {1} 的爆炸。",
                          {Plain(Cooldown), Blast() ? Blast()->Describe() : DamageToAdd.Describe()});
}

void SharpnessBlade_Magic::Describe(std::string& text) const {
    text += TranslateWith("若 {0}秒 不攻擊， 下次以魔法傷害攻擊擊中時， 產生大範圍 {1} 的爆炸。",
                          {Plain(Cooldown), Blast() ? Blast()->Describe() : DamageToAdd.Describe()});
}

void SharpnessBlade_Bleed::Fields(FieldList& fields) {
    Waiting::Fields(fields);
    fields.Add("DotData", DotData);
}

void SharpnessBlade_Bleed::OnBonusHit(quastel::Defensive& target) {
    HeroDotUpdaters::ExecuteDot(DotData, target);
}

// --- SharpnessBlade ---

void SharpnessBlade::Fields(FieldList& fields) {
    fields.Add("EnableToAddDamageModulesToHeroDamage", EnableToAddDamageModulesToHeroDamage)
        .Add("DamageModuleCounter", DamageModuleCounter)
        .Add("ActiveHint", ActiveHint);
}

void SharpnessBlade::Activate() {
    EnableToAddDamageModulesToHeroDamage->Attach();
    ActiveHint->Toggle(true);
}

void SharpnessBlade::Deactivate() {
    constexpr float kWaitTime = 4;
    _counter = kWaitTime;
    // OnDisable can come in the middle of this time, which must not go on after the component is
    // enabled again.
    _deactivatingCounter = 0;
    // Otherwise Update would take the old hits for new ones and remove the modules again.
    DamageModuleCounter->Count = 0;
    EnableToAddDamageModulesToHeroDamage->Detach();
    ActiveHint->Toggle(false);
}

void SharpnessBlade::Update(float dt) {
    constexpr float kBlowTime = 0.2f;
    if (_counter > 0) {
        _counter -= dt;
        // After disabling and enabling, the counter can still run although OnEnable has already
        // attached the modules. The check prevents a second activation.
        if (_counter <= 0 && !EnableToAddDamageModulesToHeroDamage->Contains()) {
            Activate();
        }
    }
    // The modules stay for another 0.2 seconds after a hit is noticed, so that other enemies
    // struck by the same blow also feel them.
    if (DamageModuleCounter->Count >= 1 && _deactivatingCounter <= 0) {
        _deactivatingCounter = kBlowTime;
    }
    if (IsTimesUp(_deactivatingCounter, dt)) {
        Deactivate();
    }
}

// --- CrabwaterArrowbuff ---

void CrabwaterArrowbuff::Fields(FieldList& fields) {
    OnHit::Fields(fields);
    fields.Add("Cooldown", Cooldown).Add("FxCooled", FxCooled).Add("FxActive", FxActive);
}

void CrabwaterArrowbuff::Update(float dt) {
    // Uses the counter from before this frame's step, so the effect appears one Update after the
    // time has run out.
    Toggle(FxCooled, Counter <= 0);
    Counter -= dt;
}

void CrabwaterArrowbuff::Act(quastel::Defensive&) {
    if (FxCooled->OnOff) {
        Counter = Cooldown;
        // Switched off at once instead of in the next Update, so that a second hit in the same
        // frame doesn't start another volley.
        Toggle(FxCooled, false);
        FxActive->Toggle(true);
    }
}

Offensive* CrabwaterArrowbuff::OffensiveBullet() const {
    return GetComponentInRoots<Offensive>(Owner());
}

void CrabwaterArrowbuff::Describe(std::string& text) const {
    Offensive* arrows = OffensiveBullet();
    // Without the arrows or their attack data the text stays as it is.
    if (!arrows || !arrows->AttackData) {
        return;
    }
    // The arrows have to be set as the attacker first, because the modules calculate the shown
    // damage for that attacker.
    arrows->DamageModules().offensive = *arrows;
    const DamageTypes damage = arrows->DamageModules().CalculateForUI(arrows->AttackData->Damage);
    text += TranslateWith("每隔 {0}秒 ，成功擊中敵人時發射數發水箭。 每發水箭造成{1}{2}傷害。",
                          {Plain(Cooldown), damage.Describe(), arrows->AttackData->DescribeTags()});
}

}  // namespace redev::quastel::dishes
