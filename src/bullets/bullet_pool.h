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

// Pools of hundreds of bullets. A bullet isn't an object, but one row in arrays of numbers. One loop moves
// all bullets in each fixed step, and one renderer (`host::Swarm`) draws them. Each shooter owns a pool. Each
// side of the fight has a BulletHellFaction, which updates the pools.
namespace pellorin {

class BulletHellFaction;
class MonsterNeeds;

// How a bullet's sprite turns.
enum class Rotating {
    None,
    Fletching,  // the sprite points in the direction in which the bullet flies
    Constant,   // the sprite spins by a fixed angle in each step
};

// Place and velocity of a bullet that has just ended.
struct BulletPara {
    Vec2 Position, Velocity;
};

// An action at the place where a bullet ends: for example, an effect or a new monster appears there.
class IBulletEnd {
public:
    virtual ~IBulletEnd() = default;
    virtual void Install(Object& root, bool isHero) = 0;
    virtual void End(BulletHellManager& manager, const BulletPara& bullet) = 0;
    // Adds the parts that this action uses to `needs`, the list of parts that the monster's template must
    // have.
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// An acceleration whose direction turns with the bullet's age.
struct SinOvertime {
    Vec2 Scaler{1, 1};
    float RoundPerSeconds = 2 * host::kPi;  // how fast the direction turns, in radians per second

    Vec2 Calculate(float time) const {
        return Scaler * Vec2{std::cos(RoundPerSeconds * time), std::sin(RoundPerSeconds * time)};
    }
};

// The motion data of a bullet, besides its place and velocity.
struct BulletData {
    float Time = 0;                           // the bullet's age in seconds
    std::optional<SinOvertime> Acceleration;  // if set, replaces the bullet's constant acceleration
    Vec2 StartVelocity;
    float AwayVelocity = 0, StartDegree = 0;  // speed and direction at the start
    Vec2 PositionLiner;                       // place on the straight line around which the bullet swings
    float DirectionVelocity = 0;              // speed along this straight line
    Ref<host::Collider> LastOlder;            // the last animal or plant that the bullet has hit
};

// A pool of bullets of one kind. Tables set how they look, fly and hurt. Each derived class calculates the
// flight in its own way.
//
// All bullets are drawn as one swarm. But if their template has an animator or particles, each bullet is a
// copy of the template.
//
// A new bullet takes the next row of the arrays below. If an older bullet in this row still flies, the new
// one replaces it. Hits and other effects may end bullets at any time.
class BulletHellManager : public std::enable_shared_from_this<BulletHellManager> {
public:
    static constexpr float HealthPerTake = 50;
    static constexpr float kUsualRadius = 0.2f;

    // --- Set by the tables ---
    pellorin::Rotating Rotating = pellorin::Rotating::None;
    float Radius = kUsualRadius;  // radius of a bullet in units; the default radius shrinks for small sprites
    float AngleOffset = 0;        // additional rotation of the sprite in degrees
    int MaxCount = 300;           // number of bullets in the pool
    int Take = 1;                 // number of hits after which a bullet ends
    // how far a bullet flies from the place of the shot, in units
    float MaxDistance = std::numeric_limits<float>::infinity();
    Vec2 Damping{1, 1};                                 // factor for a bullet's velocity in each step
    bool CanBeAttack = true;                            // bullets lose health when they hit or are attacked
    bool WillCollide = true;                            // bullets end when they touch the ground
    bool WillReflect = false;                           // true: an attack on a bullet sends it back
    std::string BulletPrefabPath, BulletEndPrefabPath;  // paths below the shooter's template
    std::string FxStart;  // path of the effect that plays where a bullet is shot
    std::string Sfx;      // sound event that plays while a bullet flies
    // Sound events at a bullet's end. If the bullet has hit flesh, BulletHitMeatSfx replaces BulletEndSfx.
    std::string BulletEndSfx, BulletHitMeatSfx;
    std::shared_ptr<pellorin::AttackData2> AttackData = std::make_shared<pellorin::AttackData2>();
    // effects, such as poison, that a bullet leaves on its target
    std::vector<std::shared_ptr<DeBuff>> Debuffes;
    std::shared_ptr<IFx> FxBulletEnd;
    std::shared_ptr<IBulletEnd> BulletEnding;

    // --- The pool's state ---
    Vec2 TargetPosition;  // bullets that follow a target turn towards this position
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

    // Creates the bullets and their attacker (`Offensive`), and adds the pool to `faction`.
    virtual void Init(int maxBullets, Object& prefab, BulletHellFaction& faction);
    void Init(int maxBullets, Object& prefab);  // adds the pool to the monsters' side
    bool Initialized() const { return static_cast<bool>(_picture); }

    // --- Shooting. If the side has removed the pool, a new bullet adds it again. ---
    pellorin::BulletData& Emit(Vec2 position, Vec2 velocity, Vec2 acceleration = {}, float degree = 0,
                               float rotationVelocity = 0);
    // Like Emit, but the caller chooses the bullet's index in the lists above. If another bullet still has
    // this index, it is replaced.
    pellorin::BulletData& EmitAs(int index, Vec2 position, Vec2 velocity, Vec2 acceleration = {},
                                 float degree = 0, float rotationVelocity = 0);
    int Next();  // uses the next row of the lists above, and returns its index; the caller fills this row
    int NextUnActive();  // like Next, but prefers a row without a bullet
    void LaunchFxStart(Vec2 gunPoint);

    void FixedUpdate(float dt, const host::Area& field, GroundCells& ground);

    // --- Collisions ---
    int Count() const { return static_cast<int>(Position.size()); }
    bool IsActive(int index) const { return index >= 0 && index < Count() && _active[index]; }
    bool IsActive() const;  // returns whether a faction updates the pool
    BulletHellResult CollideFirst(float radius, Vec2 position);
    BulletHellResult CollideFirst(const host::Area& box);
    // Returns the first bullet that will hit the box if it flies straight on, and that is at most `ahead`
    // units to the right of the box. If `ahead` is negative, searches to the left of the box.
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
    // Lowers the health of a bullet, and ends the bullet if it has none left.
    void Attack(const BulletHellResult& result, float damage, Vec2 positionFrom);
    // Ends a bullet. Its end effects follow in the next step.
    void Disable(const BulletHellResult& result);
    void Disable(int index) { Disable({this, index, {}}); }

protected:
    // Moves a bullet by one step, and returns its new place.
    virtual Vec2 GetPosition(int index, float dt) = 0;

private:
    class Picture;

    void MakePicture();
    void MakeOffensive();
    void UseRow(int index);
    void Turn(int index);
    BulletHellResult Found(int index);
    template <class Touches>
    BulletHellResult First(const Touches& touches);

    std::vector<char> _active, _isNew;  // _isNew: the bullet hasn't been drawn yet
    // places before and after the last step; bullets are drawn between the two
    std::vector<Vec2> _before, _now;
    std::vector<float> _turn;  // rotation of the sprite in degrees
    std::vector<SoundInstance> _sounds;
    std::vector<BulletPara> _toRemove, _ending;
    Ref<Object> _prefab;
    Ref<Picture> _picture;  // draws the bullets; destroyed with its scene, and created again by the next shot
    std::unique_ptr<Fx> _fxStart;
    float _ownTurn = 0;
    int _indexEmitting = 0;
};

// The pools of one side of the fight, at most ten. An eleventh pool replaces the oldest one. The bullets of
// the replaced pool are hidden until that pool shoots again.
class BulletHellFaction {
public:
    static constexpr int kPools = 10;
    static BulletHellFaction Monster, Hero;

    void AddFifo(BulletHellManager& manager);
    bool IsActive(const BulletHellManager& manager) const;
    const std::array<std::shared_ptr<BulletHellManager>, kPools>& Managers() const { return _managers; }
    static void Remove(const BulletHellManager& manager);

    // Returns the first bullet that touches the circle or the box.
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
