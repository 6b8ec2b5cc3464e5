#pragma once

#include <array>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "bullets/ground_cells.h"
#include "combat/bullet_result.h"
#include "combat/offensive.h"
#include "components/game/fx_pool.h"
#include "cuisine/debuff.h"
#include "host/sound/sound.h"
#include "weapons/attack_data2.h"

// Pools of hundreds of bullets. Bullets are plain numbers in arrays, with a row for each. One loop moves them
// in each fixed step, and one swarm draws them. Each shooter owns a pool; the two sides of the fight update
// the pools.
namespace pellorin {

class BulletHellFaction;
class MonsterNeeds;

// How a bullet's sprite turns.
enum class Rotating {
    None,
    Fletching,  // the sprite points in the direction of the flight
    Constant,   // the sprite spins by a fixed angle in each step
};

// A bullet that has ended.
struct BulletPara {
    Vec2 Position, Velocity;
};

// An action where a bullet ends.
class IBulletEnd {
public:
    virtual ~IBulletEnd() = default;
    virtual void Install(Object& root, bool isHero) = 0;
    virtual void End(BulletHellManager& manager, const BulletPara& bullet) = 0;
    // Adds the parts of the monster's template that the action uses.
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// An acceleration whose direction turns with the bullet's age.
struct SinOvertime {
    Vec2 Scaler{1, 1};
    float RoundPerSeconds = 2 * host::kPi;  // radians

    Vec2 Calculate(float time) const {
        return Scaler * Vec2{std::cos(RoundPerSeconds * time), std::sin(RoundPerSeconds * time)};
    }
};

// The motion data of a bullet, besides its place and velocity.
struct BulletData {
    float Time = 0;                           // the bullet's age in seconds
    std::optional<SinOvertime> Acceleration;  // replaces a constant acceleration
    Vec2 StartVelocity;
    float AwayVelocity = 0, StartDegree = 0;  // speed and direction at the start
    Vec2 PositionLiner;                       // place on the line around which the bullet weaves
    float DirectionVelocity = 0;              // speed along that line
    Ref<host::Collider> LastOlder;            // the last creature of the wild that the bullet has hit
};

// A pool of bullets of one kind. The tables set their look, flight and damage. Each rule of motion is a
// derived class, which calculates the next place of a bullet. All bullets are drawn as one swarm, unless
// their template has an animator or particles: then each bullet is a copy of the template. A new bullet gets
// the next row, even if another bullet still flies there. The pool's BulletHellFaction updates it. Hits and
// other effects may end bullets at any time.
class BulletHellManager : public std::enable_shared_from_this<BulletHellManager> {
public:
    static constexpr float HealthPerTake = 50;
    static constexpr float kUsualRadius = 0.2f;

    // --- Set by the tables ---
    pellorin::Rotating Rotating = pellorin::Rotating::None;
    float Radius = kUsualRadius;  // radius of a bullet; the default radius shrinks for small sprites
    float AngleOffset = 0;        // additional rotation of the sprite in degrees
    int MaxCount = 300;           // number of bullets in the pool
    int Take = 1;                 // hits that a bullet survives
    float MaxDistance = std::numeric_limits<float>::infinity();  // units from the place of the shot
    Vec2 Damping{1, 1};                                          // factor for the velocity in each step
    bool CanBeAttack = true;                                     // bullets lose health when they hit targets
    bool WillCollide = true;                                     // bullets end when they touch the ground
    bool WillReflect = false;                                    // an attack on the bullet sends it back
    std::string BulletPrefabPath, BulletEndPrefabPath;           // paths below the shooter's template
    std::string FxStart;                                         // path of the effect at the gun
    std::string Sfx;                                             // sound event during the flight
    // Sound events at a bullet's end; the second one if it ends in flesh.
    std::string BulletEndSfx, BulletHitMeatSfx;
    std::shared_ptr<pellorin::AttackData2> AttackData = std::make_shared<pellorin::AttackData2>();
    std::vector<std::shared_ptr<DeBuff>> Debuffes;  // left on the bullets' targets
    std::shared_ptr<IFx> FxBulletEnd;
    std::shared_ptr<IBulletEnd> BulletEnding;

    // --- The pool's state ---
    Vec2 TargetPosition;  // target of bullets that follow one
    Ref<Object> TargetTransform;
    Ref<Object> PrefabRoot;  // the shooter's template
    Ref<quastel::Offensive> Offensive;
    BulletHellFaction* Faction = nullptr;
    bool Removed = false;  // set when the stage has ended

    // --- The bullets, a row for each ---
    std::vector<Vec2> Position, Velocity, Acceleration, StartPosition;
    std::vector<float> Degree, RotationVelocity, Health;
    std::vector<pellorin::BulletData> BulletData;

    BulletHellManager() = default;
    BulletHellManager(const BulletHellManager&) = delete;
    BulletHellManager& operator=(const BulletHellManager&) = delete;
    virtual ~BulletHellManager();

    // Creates the bullets and their attacker, and adds the pool to `faction`.
    virtual void Init(int maxBullets, Object& prefab, BulletHellFaction& faction);
    void Init(int maxBullets, Object& prefab);  // adds the pool to the monsters' side
    bool Initialized() const { return static_cast<bool>(_picture); }

    // --- Shooting. If the side has removed the pool, a new bullet adds it again. ---
    pellorin::BulletData& Emit(Vec2 position, Vec2 velocity, Vec2 acceleration = {}, float degree = 0,
                               float rotationVelocity = 0);
    // Like Emit, in a row of the caller's choice, even if a bullet flies there.
    pellorin::BulletData& EmitAs(int index, Vec2 position, Vec2 velocity, Vec2 acceleration = {},
                                 float degree = 0, float rotationVelocity = 0);
    int Next();          // returns the next row; the caller fills it, and the bullet appears in the next step
    int NextUnActive();  // like Next, but prefers a row without a bullet
    void LaunchFxStart(Vec2 gunPoint);

    void FixedUpdate(float dt, const host::Area& field, GroundCells& ground);

    // --- Collisions ---
    int Count() const { return static_cast<int>(Position.size()); }
    bool IsActive(int index) const { return index >= 0 && index < Count() && _active[index]; }
    bool IsActive() const;  // whether a faction updates the pool
    BulletHellResult CollideFirst(float radius, Vec2 position);
    BulletHellResult CollideFirst(const host::Area& box);
    // Returns the first bullet that is up to `ahead` units to the right of the box (to the left if below 0)
    // and flies towards it.
    BulletHellResult CollideNext(const host::Area& box, float ahead);
    template <class Call>
    void CollideAll(float radius, Vec2 position, const Call& collide) {
        const float reach = (Radius + radius) * (Radius + radius);
        for (int i = 0; i < Count(); ++i) {
            if (_active[i] && (Position[i] - position).LengthSquared() <= reach) {
                Offensive->SetPositionFrom(Position[i]);
                collide(*this, i);
            }
        }
    }
    // Takes health from a bullet.
    void Attack(const BulletHellResult& result, float damage, Vec2 positionFrom);
    // Ends a bullet. Its end effects follow in the next step.
    void Disable(const BulletHellResult& result);
    void Disable(int index) { Disable({this, index, {}}); }

protected:
    // The rule of motion: moves a bullet and returns its new place.
    virtual Vec2 GetPosition(int index, float dt) = 0;

private:
    class Picture;

    void MakePicture();
    void MakeOffensive();
    void Claim(int index);
    void Turn(int index);
    BulletHellResult Found(int index);
    template <class Touches>
    BulletHellResult First(const Touches& touches);

    std::vector<char> _active, _isNew;  // _isNew: not drawn yet
    std::vector<Vec2> _before, _now;    // places before and after the last step; drawn between them
    std::vector<float> _turn;           // rotation of the sprite in degrees
    std::vector<SoundInstance> _sounds;
    std::vector<BulletPara> _toRemove, _ending;
    Ref<Object> _prefab;
    Ref<Picture> _picture;  // destroyed with its scene; the next shot creates a new one
    std::unique_ptr<Fx> _fxStart;
    float _ownTurn = 0;
    int _indexEmitting = 0;
};

// The bullets of one side, in at most ten pools. An eleventh pool replaces the oldest one, whose bullets
// disappear until that pool shoots again.
class BulletHellFaction {
public:
    static constexpr int kPools = 10;
    static BulletHellFaction Monster, Hero;

    void AddFifo(BulletHellManager& manager);
    bool IsActive(const BulletHellManager& manager) const;
    const std::array<std::shared_ptr<BulletHellManager>, kPools>& Managers() const { return _managers; }
    static void Remove(const BulletHellManager& manager);

    // Returns the first bullet that touches a place.
    BulletHellResult CollideFirstWith(float radius, Vec2 position) const;
    BulletHellResult CollideFirstWith(const host::Area& box) const;
    template <class Call>
    static void CollideAll(float radius, Vec2 position, const Call& collide) {
        for (BulletHellFaction* side : {&Monster, &Hero}) {
            for (const auto& pool : side->_managers) {
                if (pool) {
                    pool->CollideAll(radius, position, collide);
                }
            }
        }
    }

    static void FixedUpdateAll();  // called in each fixed step of a battle
    static void ClearAll();        // called at the end of a stage

private:
    template <class Call>
    BulletHellResult First(const Call& collide) const;
    void FixedUpdate(GroundCells& ground);
    void Clear();

    std::array<std::shared_ptr<BulletHellManager>, kPools> _managers;
    int _index = 0;
};

}  // namespace pellorin
