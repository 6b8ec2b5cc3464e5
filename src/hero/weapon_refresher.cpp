/*
 * Keeps the weapons in the hero's two hands shown and running, with a fist standing in for an
 * empty hand. The player's status is the source of the choice: Refresh stores it and shows those
 * weapons, IsDirty compares it with the stored pair, and Update reads it anew without calling
 * Refresh. HeroManager's instance must exist before an object is constructed, because the
 * constructor already refreshes.
 */
#include "hero/weapon_refresher.h"

#include "combat/trigger_attack.h"
#include "hero/hero_manager.h"
#include "progress/user_status.h"
#include "weapons/older/handheld.h"

namespace redev::quastel {

using pellorin::UserStatus;
using pellorin::WeaponData2Base;

namespace {

// Returns whether the fist reacts to the attack key. If the hand holds an older weapon, the fist only plays
// the clip that swings this weapon, and has no hit boxes of its own. Some older weapons read the key
// themselves; then the fist does nothing.
bool FistPlaysClip(const WeaponData2Base& fist, const arms::HandheldComponent* older) {
    if (&fist != &WeaponData2Base::BareHand_main() && &fist != &WeaponData2Base::BareHandSub()) {
        return true;
    }
    for (const Ref<Offensive>& blow : fist.OffensivesMelees) {
        if (blow && blow->TriggerAttack()) {
            // Set again on each call, so the fist's own blows come back once the hand no longer
            // holds an older weapon.
            blow->TriggerAttack()->SetEnabled(!older);
        }
    }
    return !older || older->Swings;
}

}  // namespace

HeroWeaponComponentRefresher::HeroWeaponComponentRefresher() {
    Instance = this;
    Refresh();
}

HeroWeaponComponentRefresher::~HeroWeaponComponentRefresher() {
    // A newer object may have taken over Instance, and must stay registered.
    if (Instance == this) {
        Instance = nullptr;
    }
}

HeroWeaponComponentRefresher::Hands HeroWeaponComponentRefresher::Carried() {
    const UserStatus& status = UserStatus::Current();
    return {status.MainWeapon() ? status.MainWeapon() : &WeaponData2Base::BareHand_main(),
            status.SubWeapon() ? status.SubWeapon() : &WeaponData2Base::BareHandSub()};
}

bool HeroWeaponComponentRefresher::IsDirty() const {
    // The order counts: if A and B swap hands, {A, B} differs from {B, A}.
    return Carried() != _lasts;
}

void HeroWeaponComponentRefresher::Refresh() {
    WeaponData2Base::BareHand_main().SetShowing(false);
    WeaponData2Base::BareHandSub().SetShowing(false);
    // Hides everything before showing the carried pair, so a weapon that stays in hand ends up
    // shown.
    for (WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        weapon->SetShowing(false);
    }
    _lasts = Carried();
    for (WeaponData2Base* weapon : _lasts) {
        weapon->SetShowing(true);
    }
    HeroManager::Instance->HeroAnimationGraph->Clear();
}

void HeroWeaponComponentRefresher::Update(float dt, pellorin::MainEngine& engine) {
    const Hands hands = Carried();
    for (WeaponData2Base* weapon : hands) {
        weapon->UpdateLoading();
    }
    // Without control, the weapons still load and render, but don't act.
    if (HeroManager::CanControlled()) {
        const auto* older = arms::HandheldComponentManager::Instance();
        for (size_t hand = 0; hand < hands.size(); ++hand) {
            WeaponData2Base* weapon = hands[hand];
            if (weapon->IsInited() &&
                (!older || FistPlaysClip(*weapon, older->Held(static_cast<int>(hand))))) {
                weapon->UpdateWith(dt, engine);
                weapon->UpdateAfterInited(dt, engine);
            }
        }
    }
    for (WeaponData2Base* weapon : hands) {
        weapon->Render(dt, engine);
    }
}

}  // namespace redev::quastel
