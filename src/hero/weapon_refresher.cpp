#include "hero/weapon_refresher.h"

#include "hero/hero_manager.h"
#include "progress/user_status.h"

namespace redev::quastel {

using pellorin::UserStatus;
using pellorin::WeaponData2Base;

HeroWeaponComponentRefresher::HeroWeaponComponentRefresher() {
    Instance = this;
    Refresh();
}

HeroWeaponComponentRefresher::~HeroWeaponComponentRefresher() {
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
    return Carried() != _lasts;
}

void HeroWeaponComponentRefresher::Refresh() {
    WeaponData2Base::BareHand_main().SetShowing(false);
    WeaponData2Base::BareHandSub().SetShowing(false);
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
    if (HeroManager::CanControlled()) {
        for (WeaponData2Base* weapon : hands) {
            if (weapon->IsInited()) {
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
