#pragma once

#include <array>
#include <span>
#include <vector>

#include "components/camera_prisoner.h"
#include "framework/pipeline.h"
#include "host/drawing/renderer.h"

// The older bullets. Each one is an object with health and a velocity. Modules change the velocity during the
// flight. Targets have receivers (bullet_receivers.h), which lower the health of the bullets that touch them.
// A scene creates all its bullets at the start. The newer half of the game has classes of the same names
// (BulletHellManager, BulletHellFaction), so these are in a namespace of their own.
namespace redev::bullethell2d {

class BulletHellBullet;
class BulletHellManager;
class VelocityModules;

// The health of a bullet. Hits lower it until the bullet ends.
class BulletHitter : public Component {
public:
    float Health = 1, HealhMax = 1;
    Ref<BulletHellBullet> BulletLocomotion;  // null: the bullet on the same object

    void Fields(FieldList& fields) override;
    void HealthCheck();
    void Die();
    void Revive() { Health = HealhMax; }
};

// One bullet. It waits far away until an emitter fires it; its manager moves it.
class BulletHellBullet : public Component {
public:
    static constexpr float kFarAway = 10000;

    float Radius = 0.2f;
    float Life = 0, MaxLife = 10;  // seconds in flight
    bool Fletching = false;        // true: the bullet points in its new direction after a weapon has hit it
    Ref<VelocityModules> VelocityModule;
    Ref<bullethell2d::BulletHellManager> BulletHellManager;  // the manager that owns the bullet
    Vec2 Velocity, VelocityStart;  // current and first velocity, in the manager's space
    Vec3 pos;                      // the position, also in the manager's space

    void Fields(FieldList& fields) override;

    bool InFlight() const { return _active; }
    void Activate();
    void Deactivate();
    void Translate(float deltaSecond);
    void DoFletch();
    void VelocityModulesUpdate();
    void SetParent(Object* parent) { Owner().SetParent(parent, false); }
    Vec2 RapidLocalPosition() const { return pos.XY(); }
    void SetRapidLocalPosition(Vec2 position);
    BulletHitter* Hitter();

private:
    friend class BulletHellManager;

    void SetInFlight(bool flies);

    Ref<BulletHitter> _BulletHitter;
    Ref<Renderer> _look;  // disabled while the bullet isn't in flight, to save visibility checks
    bool _active = false;
};

// The bullet managers of one side of the fight. Receivers search here for bullets that touch them.
class BulletHellFaction {
public:
    static constexpr int Length = 10;

    bool DebugLog = false;

    // adds the manager; if there is no more room, only writes to the log
    void Join(BulletHellManager& member);
    void Clear();
    int Count() const { return _count; }
    std::span<const Ref<BulletHellManager>> BulletHellManagers() const { return _managers; }

private:
    std::array<Ref<BulletHellManager>, Length> _managers;
    int _count = 0;
};

// The two sides of the fight.
struct BulletHellFactions {
    BulletHellFaction Hero, Monsters;

    static BulletHellFactions& Instance();
    BulletHellFaction& Of(bool isHero) { return isHero ? Hero : Monsters; }
};

// Empties the lists of bullet managers in `Hero` and `Monsters` when a stage ends. Each stage with older
// bullets has one such component.
class BulletHellManagers : public Component {
public:
    BulletHellFaction *Hero = nullptr, *Monsters = nullptr;

    void Fields(FieldList& fields) override { fields.Add("Hero", Hero).Add("Monsters", Monsters); }
    void Start() override;
    void OnDisable() override;
};

// Owns a fixed number of bullets, and moves those that fly. They fly inside a rectangle. If all bullets are
// in flight, nothing more can be shot.
class BulletHellManager : public Component, public IPlayfield {
public:
    Ref<BulletHellBullet> BulletPrefab;
    int BulletsCount = 1000;
    bool Fleching = false;  // bullets turn in the direction of their flight
    std::vector<Ref<BulletHellBullet>> Bullets;
    Vec2 Offset, Size{18.44f, 10};  // in the manager's own space; bullets end outside of this rectangle
    bullethell2d::BulletHellFaction* BulletHellFaction = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    void FixedUpdate(float dt) override { RuntimeUpdate(dt); }
    void OnDisable() override { Clear(); }

    // Creates all bullets again. The builder of the scene calls it after setting everything else.
    void Regenerate();
    BulletHellBullet* TrySpawn();  // returns the first bullet that doesn't fly, or null if all do
    void Clear();
    void RuntimeUpdate(float dt);

    Area Playfield() const override;
    int CountInFlight() const { return _flying; }
    // Calls `visit` for the flying bullets, in order. New shots use the first free bullet, so the flying ones
    // are near the start, and the loop ends early.
    template <class Visit>
    void ForEachInFlight(Visit&& visit) {
        int left = _flying;
        for (size_t i = 0; left > 0 && i < Bullets.size(); ++i) {
            if (Bullets[i] && Bullets[i]->InFlight()) {
                --left;
                visit(*Bullets[i]);
            }
        }
    }

private:
    friend class BulletHellBullet;

    int _flying = 0;
};

}  // namespace redev::bullethell2d
