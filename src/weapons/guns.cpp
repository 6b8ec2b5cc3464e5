/*
 * Fires shots whose muzzle flashes carry the attack. Initialize() ties the flashes and the
 * consumption of 1 to the same animated object, so one activation by the clip triggers both.
 * OnEnable() then spreads one flash per bullet in a fan. BulletWave2 is independent of this and
 * moves only through Update().
 */
#include "weapons/guns.h"

#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "scene/battle_area.h"
#include "weapons/launching.h"

namespace pellorin {
namespace {

constexpr int kMaxFlashes = 10;

}  // namespace

void OnEnableToLaunchSmgEffect::OnEnable() {
    Object& prefab = *WeaponData->Asset()->Prefab;
    if (!_flashes || !_flashes->IsValid()) {
        WeaponData->AttackData_Any->IsHeroBullet = true;
        _flashes = std::make_unique<Fx>();
        _flashes->AttackData = WeaponData->AttackData_Any;
        _flashes->Path = std::make_shared<RelativeToPrefab>(FlashPath);
        _flashes->Max = kMaxFlashes;
        _flashes->Install(prefab, true);
    }
    const Vec2 gunPoint = GunPoint.GetChild(prefab)->Position().XY();
    const Vec2 muzzle = Transform->Position().XY();
    _pattern.Target = IHero::Instance->LookingTarget()->Position().XY();
    _pattern.CountResult = WeaponData->GetExtraBulletCount(1);
    _pattern.GunPoint = gunPoint;
    for (int i = 0; i < _pattern.CountResult; ++i) {
        const Vec2 way = _pattern.GetVelocity(i).Normalized();
        const std::shared_ptr<FxItem> flash = _flashes->Launch(muzzle);
        // Without a flash the shot ends here, so its remaining bullets are dropped as well.
        if (!flash || !flash->Transform) {
            return;
        }
        flash->Transform->SetLocalAngles({0, 0, redev::Degree(way)});
        // An attack that already belongs to this weapon isn't added a second time.
        if (flash->Offensive && flash->Offensive->Weapon != WeaponData) {
            WeaponData->Add(*flash->Offensive);
        }
    }
}

void BulletWave2::Update(float dt) {
    if (!Transform || Velocity == Vec2{}) {
        return;  // the effect has ended
    }
    const Vec2 place = Transform->Position().XY() + Velocity * dt;
    Transform->SetPosition(place);
    // Checked after the move, so the wave can pass the limit by part of a step: with distance 1
    // and steps of 0.6 it ends at 1.2.
    if (host::Distance(place, StartPosition) > static_cast<float>(distance)) {
        Destroy();
    }
}

void BulletWave2::Destroy() {
    if (FxEnd) {
        FxEnd->Launch(Transform->Position().XY());
    }
    // Comes after FxEnd, which needs the old place. The zero velocity keeps Update() from ending
    // the wave again.
    Transform->SetPosition(BattleArea::OuterSpace());
    Velocity = {};
}

void WeaponData2Gun::Initialize() {
    if (OnEnableToCallbacks.empty()) {
        auto shot = std::make_shared<OnEnableToLaunchSmgEffect>("Hand/" + GunShotFxParent + "/" + GunShotFx);
        shot->GunPoint = Gunpoint;
        shot->FlashPath = GunShotFx;
        OnEnableToCallbacks = {shot, std::make_shared<Consume>(shot->PathRelativeToAnimator, 1)};
    }
    WeaponData2::Initialize();
}

}  // namespace pellorin
