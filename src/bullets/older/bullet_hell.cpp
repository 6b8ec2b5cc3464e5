/*
 * Keeps a fixed stock of bullets and moves the flying ones. A bullet is never created for a shot:
 * TrySpawn finds an idle one, the caller sets its position and velocity, and Activate starts the
 * flight. Leaving the rectangle, growing too old or losing its health leads to Deactivate, which
 * makes the bullet free again. Managers join a faction, where receivers look for them.
 */
#include "bullets/older/bullet_hell.h"

#include "bullets/older/velocity_modules.h"
#include "framework/geometry.h"
#include "framework/hierarchy.h"
#include "host/animation/animator.h"

namespace redev::bullethell2d {

// --- BulletHitter ---

void BulletHitter::Fields(FieldList& fields) {
    fields.Add("Health", Health).Add("HealhMax", HealhMax).Add("BulletLocomotion", BulletLocomotion);
}

void BulletHitter::HealthCheck() {
    if (Health <= 0) {
        Die();
    }
}

void BulletHitter::Die() {
    // An explicit link wins over the bullet on the same object. The bullet is only put away, so it
    // can be shot again.
    BulletHellBullet* bullet = BulletLocomotion ? BulletLocomotion.Get() : Owner().Get<BulletHellBullet>();
    if (bullet) {
        bullet->Deactivate();
    }
}

// --- BulletHellBullet ---

void BulletHellBullet::Fields(FieldList& fields) {
    fields.Add("Radius", Radius)
        .Add("MaxLife", MaxLife)
        .Add("Fletching", Fletching)
        .Add("VelocityModule", VelocityModule)
        .Add("BulletHellManager", BulletHellManager);
}

// Set Velocity before this call, because it is copied to VelocityStart. Health is restored here,
// since the last flight may have ended with none left.
void BulletHellBullet::Activate() {
    Life = 0;
    if (BulletHitter* hitter = Hitter()) {
        hitter->Revive();
    }
    SetInFlight(true);
    VelocityStart = Velocity;
}

void BulletHellBullet::Deactivate() {
    pos = {kFarAway, kFarAway, pos.z};
    Owner().SetLocalPosition(pos);
    SetInFlight(false);
}

void BulletHellBullet::SetInFlight(bool flies) {
    if (!_look) {
        _look = Owner().GetBelow<Renderer>(true);
    }
    if (_look) {
        _look->SetEnabled(flies);
    }
    // Counts only real changes of state, so a second Deactivate doesn't lower the count again.
    // ForEachInFlight stops after `_flying` bullets and would miss some if the count were too low.
    if (std::exchange(_active, flies) != flies && BulletHellManager) {
        BulletHellManager->_flying += flies ? 1 : -1;
    }
}

void BulletHellBullet::Translate(float deltaSecond) {
    pos += Vec3(Velocity * deltaSecond);
    Owner().SetLocalPosition(pos);
}

void BulletHellBullet::DoFletch() {
    Owner().SetLocalAngles({0, 0, Degree(Velocity)});
}

void BulletHellBullet::VelocityModulesUpdate() {
    if (VelocityModule) {
        // Bullets of one emitter share the same module, so each has to set itself as the input
        // right before the calculation.
        VelocityModule->Input = *this;
        VelocityModule->Calculate();
    }
}

void BulletHellBullet::SetRapidLocalPosition(Vec2 position) {
    pos = position;
    Owner().SetLocalPosition(pos);
}

BulletHitter* BulletHellBullet::Hitter() {
    if (!_BulletHitter) {
        _BulletHitter = Owner().Get<BulletHitter>();
    }
    return _BulletHitter.Get();
}

// --- Sides ---

void BulletHellFaction::Join(BulletHellManager& member) {
    if (DebugLog) {
        LogMessage("member", member.Owner().Path());
    }
    // A manager that finds no room isn't stored, so receivers that search this side don't find its
    // bullets.
    if (_count >= Length) {
        LogError("Count>=Length", this == &BulletHellFactions::Instance().Hero ? "Hero" : "Monsters");
        LogError("Count>=Length", member.Owner().Path());
        return;
    }
    _managers[static_cast<size_t>(_count++)] = member;
}

void BulletHellFaction::Clear() {
    if (DebugLog) {
        LogMessage("clear");
    }
    // The slots must be emptied too, because BulletHellManagers() returns the whole array and not
    // just the first `_count` entries.
    _managers.fill({});
    _count = 0;
}

BulletHellFactions& BulletHellFactions::Instance() {
    // Lives until the program ends, so managers stay listed across stages unless Clear is called.
    static BulletHellFactions instance;
    return instance;
}

void BulletHellManagers::Start() {
    if (!Hero || !Monsters) {
        Destroy(this);
    }
}

void BulletHellManagers::OnDisable() {
    for (BulletHellFaction* side : {Hero, Monsters}) {
        if (side) {
            side->Clear();
        }
    }
}

// --- BulletHellManager ---

void BulletHellManager::Fields(FieldList& fields) {
    fields.Add("BulletPrefab", BulletPrefab)
        .Add("BulletsCount", BulletsCount)
        .Add("Fleching", Fleching)
        .Add("Bullets", Bullets)
        .Add("Offset", Offset)
        .Add("Size", Size)
        .Add("BulletHellFaction", BulletHellFaction);
}

void BulletHellManager::Start() {
    for (const Ref<BulletHellBullet>& bullet : Bullets) {
        bullet->Deactivate();
    }
    if (BulletHellFaction) {
        BulletHellFaction->Join(*this);
    }
}

void BulletHellManager::Regenerate() {
    cleanChildren(&Owner(), true);
    // The removed bullets don't count themselves down, so the count is reset here.
    _flying = 0;
    Bullets.clear();
    for (int i = 0; i < BulletsCount; ++i) {
        BulletHellBullet& bullet = Instantiate(*BulletPrefab, &Owner());
        // Without this link the bullet's flights wouldn't be counted, and the manager wouldn't
        // move it.
        bullet.BulletHellManager = *this;
        bullet.Deactivate();
        Bullets.emplace_back(bullet);
    }
}

Area BulletHellManager::Playfield() const {
    return {Owner().ToWorld(Offset - Size / 2).XY(), Owner().ToWorld(Offset + Size / 2).XY()};
}

BulletHellBullet* BulletHellManager::TrySpawn() {
    for (const Ref<BulletHellBullet>& bullet : Bullets) {
        if (bullet && !bullet->InFlight()) {
            return bullet.Get();
        }
    }
    return nullptr;
}

void BulletHellManager::Clear() {
    // Deactivate lowers `_flying` during the loop, but the loop counts down its own copy.
    ForEachInFlight([](BulletHellBullet& bullet) { bullet.Deactivate(); });
}

void BulletHellManager::RuntimeUpdate(float dt) {
    const Vec2 least = Offset - Size / 2, most = Offset + Size / 2;
    ForEachInFlight([&](BulletHellBullet& bullet) {
        bullet.Life += dt;
        // Modules run before the move, so a changed velocity already counts in this step. The
        // limits are tested last, on the new position; a bullet exactly on the edge flies on.
        bullet.VelocityModulesUpdate();
        bullet.Translate(dt);
        if (Fleching) {
            bullet.DoFletch();
        }
        const Vec3& at = bullet.pos;
        if (at.x > most.x || at.x < least.x || at.y > most.y || at.y < least.y ||
            bullet.Life > bullet.MaxLife) {
            bullet.Deactivate();
        }
    });
}

}  // namespace redev::bullethell2d
