#include "older_bosses/grill_mind.h"

#include <algorithm>
#include <cmath>

#include "combat/damage_numbers.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "monsters/targets.h"
#include "older_bosses/fight_room.h"
#include "ui/chapter/boss_display.h"

namespace redev::quastel {
namespace {

constexpr float kSpellCardHealth = 100;  // health at which the king casts his spell card

bool IsHeroDead() {
    return HeroManager::Instance && HeroManager::Instance->Health().value <= 0;
}

}  // namespace

void BossGrillAnger::UpdateWith(float dt) {
    for (float* counter : {&_catherCooldown, &_telportCounter, &_meleeCounter, &_shootCounter}) {
        *counter -= dt;
    }
    if (Reviving) {
        Revive(dt);
        return;
    }
    recoveringHealth = 0;
    if (_shell->Health <= 0) {
        if (Progress() != LastPattern()) {
            Reviving = true;
            _shell->_untouchableFx->Toggle(true);
        } else {
            _shell->Retreat();
        }
        return;
    }
    if (!_shell->InSpellCard && !_shell->Dead && _shell->Health < kSpellCardHealth) {
        _shell->CastSpellCard();
        return;
    }
    if (_shell->IsStucked || !TryAct()) {
        Approach(dt);
    }
}

void BossGrillAnger::Update(float) {
    const int last = static_cast<int>(LastPattern()), now = static_cast<int>(Progress());
    host::Collider& body = *_shell->_damageReciever;
    pellorin::BossFight fight =
        pellorin::FightInRounds("BossGrillEx", {last + 1, last - now}, *_shell->HealthGauge(),
                                kSpellCardHealth / BossGrill::HealthMax, _shell->InSpellCard);
    fight.Left = Reviving ? 0 : fight.Left;
    fight.HitBox = body;
    fight.Body = body.Bounds();
    // units by which wings, antlers and fire extend beyond the body
    fight.BodyMargin = {{-0.3f, -0.3f}, {0.3f, 0.3f}};
    fight.IsAway = !body.Enabled();
    fight.Trick = Progress() < BulletSpellCard::Shotgun ? "把國王的子彈還給他，砸裂罩子！"
                                                        : pellorin::BossFight::kLureTraps;
    if (_shell->InSpellCard) {
        fight.Crack = pellorin::CrackLidOf(_shell->Health, kSpellCardHealth, body);
    }
    pellorin::BossDisplay::ReportFight(std::move(fight));
}

bool BossGrillAnger::Recover(float dt) {
    recoveringHealth += kHealthPerSecond * dt;
    _shell->Health = recoveringHealth;
    return recoveringHealth >= BossGrill::HealthMax;
}

bool BossGrillAnger5::Recover(float dt) {
    _shell->Health += kHealthPerSecond / 2 * dt;
    return _shell->Health >= BossGrill::HealthMax;
}

void BossGrillAnger::Revive(float dt) {
    if (!Recover(dt)) {
        return;
    }
    _shell->Health = BossGrill::HealthMax;
    Reviving = false;
    _shell->_untouchableFx->Toggle(false);
    _shell->SwitchBullet(static_cast<BulletSpellCard>(static_cast<int>(Progress()) + 1));
    _shell->Revive();
    if (Progress() == BulletSpellCard::LastSpell) {
        _shell->CastSpellCard();
    }
}

// --- The king's choices ---

bool BossGrillAnger::TryAct() {
    return TryMelee() || TryShoot() || TryTeleport() || TryCatch();
}

bool BossGrillAnger::TryMelee() {
    constexpr float kCooldown = 5;
    const OverlapResult near = _observer.Overlap(_shell->MeleeCaster());
    if (!near.Nearest || _meleeCounter > 0) {
        return false;
    }
    _meleeCounter = kCooldown;
    _shell->Look(near.Nearest->Bounds().Center());
    if (Progress() == BulletSpellCard::SingleBullet || RandomValue() < 0.5f) {
        _shell->Melee1();
    } else {
        _shell->Melee2();
    }
    return true;
}

// Lets the king shoot at an enemy in sight until he can strike again. Then he dashes at the enemy. During his
// first two spell cards he doesn't dash: this returns false, so that he can choose another action.
bool BossGrillAnger::TryShoot() {
    constexpr float kCooldown = 2, kAimHoldTime = 1;
    const OverlapResult seen = _observer.Overlap(_sightGun, _shell->Faction());
    if (!seen.Nearest) {
        return false;
    }
    const Vec2 target = seen.Nearest->Bounds().Center();
    if (_meleeCounter > 0) {
        if (_shootCounter <= 0) {
            _shootCounter = kCooldown;
            _shell->Shoot(_shootAt);
        } else if (_shootCounter > kAimHoldTime) {
            _shootAt = target;
            _shell->Look(target);
        }
        return true;
    }
    if (Progress() >= BulletSpellCard::Shotgun) {
        _shell->Look(target);
        _shell->PrepareToDash();
        return true;
    }
    return false;
}

bool BossGrillAnger::TryTeleport() {
    constexpr float kCooldown = 7, kLookInterval = 0.2f, kFarDistanceSquared = 4;  // seconds; square units
    const bool flees = FleesToOrigin() && IsHeroDead();
    const Vec2 place = flees ? Vec2() : pellorin::HeroPlace();
    const bool isFar = (_shell->Position().XY() - place).LengthSquared() > kFarDistanceSquared;
    if (!flees && (_telportCounter > 0 || !isFar)) {
        return false;
    }
    _shell->PrepareToTelport(place);
    _telportCounter = kCooldown;
    _lookCounter = kLookInterval;
    return true;
}

bool BossGrillAnger::TryCatch() {
    constexpr float kCooldown = 5;
    constexpr Vec2 kFeetOffset{0, -0.2f};
    if (Progress() == BulletSpellCard::SingleBullet || _catherCooldown > 0) {
        return false;
    }
    _shell->PrepareToCatch(pellorin::HeroPlace() + kFeetOffset);
    _catherCooldown = kCooldown;
    return true;
}

// Lets the king fly to a position beside and above the hero, on the king's present side. If this position is
// outside of the room, he flies directly to the hero. Otherwise he would wait in the corner of the room, too
// close to the hero to teleport and too far away to strike.
void BossGrillAnger::Approach(float dt) {
    const Vec2 hero = pellorin::HeroPlace(), own = _shell->Position().XY();
    const Vec2 beside = hero + Vec2{own.x < hero.x ? -2.0f : 2.0f, 1};
    const Vec2 way = (FightRoom::CanBossGoTo(beside.x) ? beside : hero) - own;
    _shell->SetStick(way.Length() > 1 ? way.Normalized() : way);
    if (RepeatCounterUpdate(_lookCounter, 1, dt)) {
        _shell->Look(hero);
    }
}

}  // namespace redev::quastel
