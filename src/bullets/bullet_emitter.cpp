/*
 * Shoots volleys of bullets from a pool, for weapons, dishes, monsters and the ends of other
 * bullets. Each of these users first installs the templates, then sets a faction, a place and a
 * target. Launch shoots one volley at once and records its faction and place; Update repeats
 * volleys from these records at the current rate. The pattern's time drives the rate, the number
 * of bullets and other values that change over time.
 */
#include "bullets/bullet_emitter.h"

#include "components/game/sfx.h"
#include "cuisine/cuisine_data.h"
#include "cuisine/poisons.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "progress/user_status.h"
#include "weapons/launching.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

BulletHellFaction& SideOf(bool isHero) {
    return isHero ? BulletHellFaction::Hero : BulletHellFaction::Monster;
}

}  // namespace

std::shared_ptr<BulletEmitter2> BulletEmitter2::Copy() const {
    auto copy = std::make_shared<BulletEmitter2>(*this);
    // The member-wise copy shares the pool, but a shared pattern would mix up the time and target
    // of both shooters.
    copy->EmitPattern = EmitPattern->Copy();
    return copy;
}

// --- Shooting ---

void BulletEmitter2::Launch(BulletHellFaction& faction, Vec2 position, BulletEmitPattern& pattern) {
    pellorin::BulletHellManager& pool = *BulletHellManager;
    _recordedFaction = &faction;
    // The noise is applied here to the volley and below to each bullet. With a noise of 0.5, a
    // bullet can start up to 1 unit from `position`.
    RecordGunpoint = position + host::RandomInDisc() * PosiitonNoize;
    if (!pool.Initialized()) {
        Object* prefab = _bulletPrefab ? _bulletPrefab.Get() : AssetManager::Instance->DefaultBullet.Get();
        pool.Init(pool.MaxCount, *prefab, faction);
    }
    pool.LaunchFxStart(position);
    const int count = RefreshPattern(faction, RecordGunpoint, pattern);
    // Taken from EmitPattern even if another pattern is passed in, because Update advances only
    // EmitPattern's time.
    const float time = EmitPattern->Time;
    for (int i = 0; i < count; ++i) {
        const Vec2 velocity = pattern.GetVelocity(i);
        const float degree = pool.Rotating == Rotating::Constant ? redev::Degree(velocity) : 0;
        // The acceleration points along the flight: a velocity of (3, 4) with an acceleration of 2
        // gives (1.2, 1.6).
        BulletData& bullet = pool.Emit(RecordGunpoint + host::RandomInDisc() * PosiitonNoize, velocity,
                                       velocity.Normalized() * pattern.Acceleration, degree);
        // The wobble is evaluated once at launch, and a bullet that already has an acceleration
        // keeps it.
        if (pattern.Acceleration2 && !bullet.Acceleration) {
            const SinOvertimeData& wobble = *pattern.Acceleration2;
            bullet.Acceleration = {.Scaler = {wobble.X.GetValueBy(time), wobble.Y.GetValueBy(time)}};
        }
        bullet.Time = pattern.TimeOffset.GetValueBy(time);
    }
    if (!pattern.Sfx.empty()) {
        Sfx::PlayOneShot(pattern.Sfx, RecordGunpoint);
    }
}

int BulletEmitter2::RefreshPattern(const BulletHellFaction& faction, Vec2 gunPoint,
                                   BulletEmitPattern& pattern) {
    // The fraction is dropped, so a count of 3.9 gives 3 bullets before the weapon adds its own.
    pattern.CountResult = TruncateToInt(pattern.Count.GetValueBy(EmitPattern->Time));
    if (Weapon && &faction == &BulletHellFaction::Hero) {
        pattern.CountResult = Weapon->GetExtraBulletCount(static_cast<float>(pattern.CountResult));
    }
    pattern.GunPoint = gunPoint;
    // Hero bullets get their target from AimWithHero instead. Without a hero, the pattern keeps
    // its last target.
    if (&faction == &BulletHellFaction::Monster && pattern.IsAwlaysAimingHero && IHero::Instance) {
        pattern.Target = IHero::Instance->WorldPosition();
    }
    return pattern.CountResult;
}

void BulletEmitter2::Update(float dt) {
    Update(dt, *EmitPattern, EmissionRateCountPerSeconds.GetValueBy(EmitPattern->Time));
}

void BulletEmitter2::Update(float dt, BulletEmitPattern& pattern, float rate) {
    // The time runs on even at a rate of 0, so that a rate that changes over time can rise again.
    EmitPattern->Time += dt;
    if (rate <= 0) {
        return;
    }
    _counter -= dt;
    // The counter starts at 0, so the first call with a faction and a positive dt shoots at once.
    // It also runs on while no waves are left, so a refill shoots without delay.
    if (_counter >= 0 || _waveCounter <= 0 || !_recordedFaction) {
        return;
    }
    // Sets the wait anew instead of adding to it: a rate of 4 waits 0.25 seconds, and a long step
    // still shoots only one volley.
    _counter = 1 / rate;
    Launch(*_recordedFaction, RecordGunpoint, pattern);
    // The count matters for dishes, which load it from TotalWave. For other users it starts at
    // kEndless.
    if (TotalWave > 0) {
        --_waveCounter;
    }
}

// --- Installing ---

void BulletEmitter2::Install(Object& root, bool isHero) {
    pellorin::BulletHellManager& pool = *BulletHellManager;
    _bulletPrefab =
        pool.BulletPrefabPath.empty() ? nullptr : RelativeToPrefab(pool.BulletPrefabPath).GetChild(root);
    auto effect = std::dynamic_pointer_cast<Fx>(pool.FxBulletEnd);
    if (effect && effect->Path && !effect->Path->Path.empty()) {
        effect->Install(root, isHero);
    }
    if (!pool.BulletEndPrefabPath.empty()) {
        Object* end = RelativeToPrefab(pool.BulletEndPrefabPath).GetChild(root);
        // This template is only a fallback: it is used if there is no end effect, or if the effect
        // is an Fx that is still invalid after its own installation. End effects of other types
        // are kept.
        if (end && (!pool.FxBulletEnd || (effect && !effect->IsValid()))) {
            pool.FxBulletEnd = std::make_shared<Fx>(*end, Fx::kSmallCount, isHero, false, true);
        }
    }
    if (!isHero) {
        _recordedFaction = &BulletHellFaction::Monster;  // Update shoots nothing without a faction
    }
    pool.PrefabRoot = root;
    // Copies of an emitter share the pool, so another one may have initialized it already.
    if (!pool.Initialized()) {
        Object* prefab = _bulletPrefab ? _bulletPrefab.Get() : AssetManager::Instance->DefaultBullet.Get();
        pool.Init(pool.MaxCount, *prefab, SideOf(isHero));
    }
    if (pool.BulletEnding) {
        // The ending can be an emitter that installs an ending of its own, so such a chain must
        // not lead back to itself.
        pool.BulletEnding->Install(root, isHero);
    }
}

void BulletEmitter2::Install(WeaponData2Base& weapon) {
    Weapon = &weapon;
    if (weapon.Asset() && weapon.Asset()->Prefab) {
        Install(*weapon.Asset()->Prefab, true);
    }
    for (const Ref<quastel::Offensive>& attacker : Offensives()) {
        if (attacker) {
            weapon.Add(*attacker);
        }
    }
}

std::vector<Ref<quastel::Offensive>> BulletEmitter2::Offensives() const {
    std::vector<Ref<quastel::Offensive>> attackers{BulletHellManager->Offensive};
    auto addPoison = [&](const std::shared_ptr<DeBuff>& debuff) {
        // The cast gives null for a missing debuff as well as for one that isn't a poison, so both
        // are skipped.
        if (auto* poison = dynamic_cast<Poison*>(debuff.get())) {
            attackers.emplace_back(poison->Attacker());
        }
    };
    addPoison(AttackData() ? AttackData()->DeBuff : nullptr);
    for (const auto& debuff : BulletHellManager->Debuffes) {
        addPoison(debuff);
    }
    return attackers;
}

Object* BulletEmitter2::FindGunPoint() const {
    Object* figure = IHero::Instance->Figure();
    Object* point = GunpointPath.empty() ? nullptr : RelativeToPrefab(GunpointPath).GetChild(*figure);
    // Falls back to the whole figure if the path is empty or leads to no part. The hero must
    // exist.
    return point ? point : figure;
}

// --- As a weapon's part ---

void BulletEmitter2::Install(WeaponData2Base& weapon, Object& /*heroAnimator*/) {
    Install(weapon);
    if (!_gunPoint) {
        _gunPoint = FindGunPoint();
    }
}

void BulletEmitter2::AimWithHero() {
    EmitPattern->Target = IHero::Instance->LookingTarget()->Position().XY();
    EmitPattern->SelfPosition = IHero::Instance->WorldPosition();
}

void BulletEmitter2::OnKeyDown(float, WeaponData2Base& weapon) {
    if (!_gunPoint) {
        Install(weapon, *IHero::Instance->Figure());
    }
    WeaponBulletLaunch::TryPay(weapon, static_cast<float>(Consumes), [this] {
        // Aims inside the callback, so that target and place are those at the moment of the shot.
        AimWithHero();
        Launch(BulletHellFaction::Hero, _gunPoint->Position().XY());
    });
}

void BulletEmitter2::Pressing(WeaponData2Base& weapon, float dt) {
    if (!IsInstalled() || !_gunPoint) {
        Install(weapon, *IHero::Instance->Figure());
    }
    AimWithHero();
    // Update shoots from the recorded place, so it must follow the gun point while the key is
    // held. The faction is set here too, because Update would otherwise wait for a first Launch.
    RecordGunpoint = _gunPoint->Position().XY();
    _recordedFaction = &BulletHellFaction::Hero;
    Update(dt);
}

// --- As a dish's part ---

void BulletEmitter2::Equip(CuisineData& dish) {
    // Comes before the early return, so that equipping the dish again refills the waves without a
    // second installation.
    _waveCounter = TotalWave;
    if (_gunPoint || !dish.GetAsset()) {
        return;
    }
    Install(*dish.GetAsset(), true);
    _gunPoint = FindGunPoint();
    // Dishes shoot only through Update, which needs a faction.
    _recordedFaction = &BulletHellFaction::Hero;
    for (const auto& debuff : BulletHellManager->Debuffes) {
        if (auto* poison = dynamic_cast<Poison*>(debuff.get())) {
            poison->Equip(dish);
        }
    }
    for (const Ref<quastel::Offensive>& attacker : Offensives()) {
        if (attacker) {
            dish.Add(*attacker);
        }
    }
}

void BulletEmitter2::Update(float dt, CuisineData& dish) {
    if (TotalWave != 0 && dish.IsConditionOkay()) {
        // Refills the waves instead of adding to them: with a TotalWave of 3 and one wave left,
        // the dish has 3 again, not 4.
        _waveCounter = TotalWave;
        dish.Consumes(1);
    }
    if (_gunPoint) {
        RecordGunpoint = _gunPoint->Position().XY();
        // The dish's first value is the damage of the bullets. But if the bullets carry a poison, it is the
        // strength of this poison, which the poison reads itself.
        if (BulletHellManager->Debuffes.empty()) {
            AttackData()->Damage.BaseValue = dish.GetValueByLevel(0);
        }
        AimWithHero();
        Update(dt);
    }
}

int BulletEmitter2::RecommendingScore(CuisineData&) const {
    for (const auto& debuff : BulletHellManager->Debuffes) {
        if (dynamic_cast<const Poison*>(debuff.get())) {
            // Recommends a poisonous dish more strongly the higher the player's poison count is;
            // dishes without poison score 0.
            return UserStatus::Current().PoisonCount();
        }
    }
    return 0;
}

void BulletEmitter2::Enter(Monster& monster) {
    // Recorded once, so later volleys don't follow the monster when it moves.
    RecordGunpoint = monster.WorldPosition();
    _recordedFaction = &BulletHellFaction::Monster;
    if (!IsInstalled()) {
        Install(*monster.Asset.Prefab, false);
    }
}

void BulletEmitter2::End(pellorin::BulletHellManager& manager, const BulletPara& bullet) {
    // Shoots for the side of the bullet that ended, so the new bullets have the same enemies.
    Launch(*manager.Faction, bullet.Position);
}

// --- Descriptions ---

void BulletEmitter2::AddNeeds(MonsterNeeds& needs) const {
    const pellorin::BulletHellManager& pool = *BulletHellManager;
    needs.Add(BodyUse::Bullet, pool.BulletPrefabPath);
    needs.Add(BodyUse::Effect, pool.BulletEndPrefabPath);
    needs.Add(BodyUse::Effect, pool.FxStart);
    // The pool must have attack data here, although Damage accepts a pool without it.
    needs.Add(*pool.AttackData);
    if (auto* end = dynamic_cast<const Fx*>(pool.FxBulletEnd.get())) {
        needs.Add(*end);
    }
    if (pool.BulletEnding) {
        pool.BulletEnding->AddNeeds(needs);
    }
}

std::string BulletEmitter2::DescriptionTemplate() const {
    std::string text = Translate("發射{1}，每發") + GetColoredDescription(*AttackData());
    std::vector<std::string> debuffs;
    for (const auto& debuff : BulletHellManager->Debuffes) {
        debuffs.push_back(debuff->GetDescriptionsInline());
    }
    return debuffs.empty() ? text : text + Translate("；附加") + Join(debuffs, "；");  // untranslated
}

std::vector<DescribedValue> BulletEmitter2::ColoredValues() const {
    const int volleys = TotalWave >= 1 ? TotalWave : EmissionRateCountPerSeconds.AsInt();
    const Range damage = Damage();
    // The order matters, because the description refers to these values by index: {1} is the
    // bullets' name, counted from 0. The last text stays empty if the damage depends on nothing.
    return {volleys, Translate(BulletName), damage.AsInt(),
            damage.By ? Translate("（隨") + damage.By->Describe() + Translate("變化）") : ""};
}

}  // namespace pellorin
