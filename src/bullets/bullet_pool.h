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

// Bullets by the hundred: plain numbers in arrays, a row for each, which one loop moves in each fixed step
// and one swarm draws. Each shooter owns a pool of them; the two sides of the fight move the pools.
namespace pellorin {

class BulletHellFaction;
class MonsterNeeds;

// How a bullet's picture turns.
enum class Rotating {
    None,
    Fletching,  // it points where it flies
    Constant,   // it spins, so much each step
};

// A bullet that has ended.
struct BulletPara {
    Vec2 Position, Velocity;
};

// Does something where a bullet ends.
class IBulletEnd {
public:
    virtual ~IBulletEnd() = default;
    virtual void Install(Object& root, bool isHero) = 0;
    virtual void End(BulletHellManager& manager, const BulletPara& bullet) = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}  // of a monster that shoots
};

// An acceleration that goes round with a bullet's age.
struct SinOvertime {
    Vec2 Scaler{1, 1};
    float RoundPerSeconds = 2 * host::kPi;  // an arc

    Vec2 Calculate(float time) const {
        return Scaler * Vec2{std::cos(RoundPerSeconds * time), std::sin(RoundPerSeconds * time)};
    }
};

// The numbers that the rules of motion keep for a bullet besides its place and speed.
struct BulletData {
    float Time = 0;                           // its age in seconds
    std::optional<SinOvertime> Acceleration;  // in place of a steady one
    Vec2 StartVelocity;
    float AwayVelocity = 0, StartDegree = 0;  // how fast it began, and in which direction
    Vec2 PositionLiner;                       // on the line around which it weaves
    float DirectionVelocity = 0;              // along that line
    Ref<host::Collider> LastOlder;            // the creature of the wild that it has hit last
};

// A pool of bullets of one kind. The tables say how they look, fly and hurt; a class for each rule of motion
// says where one is next. All are drawn as one swarm, unless their template moves or smokes: then each is a
// copy. A bullet that is shot takes the next row, even that of one that still flies. The side that the pool
// has joined drives it; hits and sweeps may end bullets at any time.
class BulletHellManager : public std::enable_shared_from_this<BulletHellManager> {
public:
    static constexpr float HealthPerTake = 50;
    static constexpr float kUsualRadius = 0.2f;

    // --- What the tables say ---
    pellorin::Rotating Rotating = pellorin::Rotating::None;
    float Radius = kUsualRadius;  // of a bullet; the usual one shrinks to fit a small picture
    float AngleOffset = 0;        // degrees that the picture is turned besides
    int MaxCount = 300;           // how many there are
    int Take = 1;                 // hits that a bullet survives
    float MaxDistance = std::numeric_limits<float>::infinity();  // from where it was shot
    Vec2 Damping{1, 1};                                          // of its speed, in each step
    bool CanBeAttack = true;                                     // its target wears it down
    bool WillCollide = true;                                     // it ends in the ground
    bool WillReflect = false;                                    // an attack that wears it down sends it back
    std::string BulletPrefabPath, BulletEndPrefabPath;           // of its looks, below the shooter's template
    std::string FxStart;                                         // likewise, at the gun
    std::string Sfx;                                             // sound events: while it flies,
    std::string BulletEndSfx, BulletHitMeatSfx;                  // where it ends, and where it ends in flesh
    std::shared_ptr<pellorin::AttackData2> AttackData = std::make_shared<pellorin::AttackData2>();
    std::vector<std::shared_ptr<DeBuff>> Debuffes;  // left on its targets
    std::shared_ptr<IFx> FxBulletEnd;
    std::shared_ptr<IBulletEnd> BulletEnding;

    // --- Its state ---
    Vec2 TargetPosition;  // of bullets that seek
    Ref<Object> TargetTransform;
    Ref<Object> PrefabRoot;  // the shooter's template
    Ref<quastel::Offensive> Offensive;
    BulletHellFaction* Faction = nullptr;
    bool Removed = false;  // the stage has ended

    // --- The bullets, a row for each ---
    std::vector<Vec2> Position, Velocity, Acceleration, StartPosition;
    std::vector<float> Degree, RotationVelocity, Health;
    std::vector<pellorin::BulletData> BulletData;

    BulletHellManager() = default;
    BulletHellManager(const BulletHellManager&) = delete;
    BulletHellManager& operator=(const BulletHellManager&) = delete;
    virtual ~BulletHellManager();

    // Makes the bullets and their attacker, and joins the side.
    virtual void Init(int maxBullets, Object& prefab, BulletHellFaction& faction);
    void Init(int maxBullets, Object& prefab);  // for the monsters
    bool Initialized() const { return static_cast<bool>(_picture); }

    // --- Shooting. Any new bullet brings a pool back that its side has dropped. ---
    pellorin::BulletData& Emit(Vec2 position, Vec2 velocity, Vec2 acceleration = {}, float degree = 0,
                               float rotationVelocity = 0);
    // In a row of the caller's choice, even if a bullet flies there.
    pellorin::BulletData& EmitAs(int index, Vec2 position, Vec2 velocity, Vec2 acceleration = {},
                                 float degree = 0, float rotationVelocity = 0);
    int Next();          // takes the next row; the caller fills it, and sees it with the next step
    int NextUnActive();  // one that is free, as long as there is one
    void LaunchFxStart(Vec2 gunPoint);

    void FixedUpdate(float dt, const host::Area& field, GroundCells& ground);

    // --- What touches what ---
    int Count() const { return static_cast<int>(Position.size()); }
    bool IsActive(int index) const { return index >= 0 && index < Count() && _active[index]; }
    bool IsActive() const;  // its side moves it
    BulletHellResult CollideFirst(float radius, Vec2 position);
    BulletHellResult CollideFirst(const host::Area& box);
    // The first bullet that is still `ahead` units to the right of the box, or to the left if below 0, and
    // flies into it.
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
    // Wears a bullet down.
    void Attack(const BulletHellResult& result, float damage, Vec2 positionFrom);
    // Ends a bullet; its effects follow with the next step.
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

    std::vector<char> _active, _isNew;  // new to the picture
    std::vector<Vec2> _before, _now;    // where it was and is, as of the last step; between them it is drawn
    std::vector<float> _turn;           // of the picture, degrees
    std::vector<SoundInstance> _sounds;
    std::vector<BulletPara> _toRemove, _ending;
    Ref<Object> _prefab;
    Ref<Picture> _picture;  // goes with its scene; the next shot makes another
    std::unique_ptr<Fx> _fxStart;
    float _ownTurn = 0;
    int _indexEmitting = 0;
};

// One side's bullets: ten pools at most. One more takes the place of the oldest, whose bullets vanish until
// it shoots again.
class BulletHellFaction {
public:
    static constexpr int kPools = 10;
    static BulletHellFaction Monster, Hero;

    void AddFifo(BulletHellManager& manager);
    bool IsActive(const BulletHellManager& manager) const;
    const std::array<std::shared_ptr<BulletHellManager>, kPools>& Managers() const { return _managers; }
    static void Remove(const BulletHellManager& manager);

    // The first bullet that touches a place.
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

    static void FixedUpdateAll();  // each fixed step of a battle
    static void ClearAll();        // at the stage's end

private:
    template <class Call>
    BulletHellResult First(const Call& collide) const;
    void FixedUpdate(GroundCells& ground);
    void Clear();

    std::array<std::shared_ptr<BulletHellManager>, kPools> _managers;
    int _index = 0;
};

}  // namespace pellorin
