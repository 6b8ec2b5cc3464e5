/*
 * Connects an older shield to the key for the sub weapon. `_guard` holds the state: each update
 * passes it the time and the key, and then the effects follow its `IsUp`. `Start` must run before
 * the first update, because it gives the guard its shield, bar, falling time and clips. `IsActive`
 * doesn't ask the guard, and also answers for a newer shield.
 */
#include "weapons/older/held_shield.h"

#include "cuisine/older/hit_modules.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/status_bars.h"
#include "weapons/older/handheld.h"
#include "weapons/shield_weapon.h"

namespace redev::quastel::arms {

void InputToUseShield::Fields(FieldList& fields) {
    fields.Add("Shield", Shield)
        .Add("Handheld", Handheld)
        .Add("Bar", Bar)
        .Add("FxActive", FxActive)
        .Add("FxDeacative", FxDeacative)
        .Add("FallingTime", FallingTime)
        .Add("RegenrateDuration", RegenrateDuration);
}

// Makes all hits of this weapon count as hits with a shield.
void InputToUseShield::Start() {
    for (const HeroMelee2* blade : GetChildrenWithParentPair<HeroMelee2>(Owner())) {
        if (blade->Offensive && blade->Offensive->AttackData) {
            blade->Offensive->AttackData->IsShield = true;
        }
    }
    _guard.Shield = Shield;
    _guard.Bar = Bar;
    _guard.FallingTime = FallingTime;
    _guard.Holding = QSManager::Instance->HeroAnimations->ShieldDefence;
    _guard.Punch = QSManager::Instance->HeroAnimations->ShieldPunch;
}

void InputToUseShield::Update(float dt) {
    HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !hero->IsInitialized() || !HeroManager::CanControlled()) {
        return;
    }
    // Depends on the difficulty, so it is set again in each frame. `FallingTime` is copied only
    // once, in `Start`.
    _guard.RegenrateDuration = GetRegenrateDuration();
    if (_guard.Update(dt, keys::Press(InputName::SubAttack), keys::Up(InputName::SubAttack))) {
        hero->HeroAnimationDelegate->Handhelds[HandheldComponentManager::Sub] = Handheld;
    }
    Show();
}

void InputToUseShield::OnDisable() {
    // The effects are switched here, because no update follows that would do it.
    _guard.Lower();
    Show();
}

void InputToUseShield::Show() {
    // `exchange` stores the new state and returns the old one, so the effects change only when the
    // shield goes up or down. `_shown` starts as false, so `FxDeacative` isn't switched on here
    // until the shield has been lowered once.
    if (std::exchange(_shown, _guard.IsUp()) != _guard.IsUp()) {
        for (const auto& [group, on] : {std::pair(FxActive, _shown), std::pair(FxDeacative, !_shown)}) {
            if (group) {
                group->Toggle(on);
            }
        }
    }
}

float InputToUseShield::GetRegenrateDuration() const {
    constexpr float kDurationPerDifficulty = 0.5f;
    const int difficulty = ISavedGame::Instance ? ISavedGame::Instance->Difficulty() : 0;
    // With the default of 1.5 seconds, difficulty 3 gives 1.5 + 0.5 * 3 = 3 seconds.
    return RegenrateDuration + kDurationPerDifficulty * static_cast<float>(difficulty);
}

bool InputToUseShield::IsActive() const {
    const auto* newer =
        dynamic_cast<const pellorin::WeaponData2Shield*>(pellorin::UserStatus::Current().SubWeapon());
    // If a newer shield is equipped, it alone decides, and the older one isn't looked at.
    return newer ? keys::Scheme() && newer->HasPoints()
                 : Component::IsActive() && keys::Press(InputName::SubAttack) &&
                       Shield->AbsorbDamageCurrent > 0;
}

void InputToUseShield::Describe(std::string& text) const {
    using dishes::Plain;
    text += dishes::TranslateWith(
        "可維持舉起 {0}秒 ，吸收最多 {1} 傷害；放下後費時 {2}秒 恢復。",
        {Plain(FallingTime), Plain(Shield->GetAbsorbDamageMax()), Plain(GetRegenrateDuration())});
}

}  // namespace redev::quastel::arms
