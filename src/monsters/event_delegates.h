#pragma once

#include <map>
#include <string>
#include <vector>

#include "bullets/bullet_emitter.h"
#include "components/ropes.h"
#include "host/drawing/particles.h"
#include "monsters/event_delegate.h"
#include "scene/battle_runtime.h"

// Delegates (`MonsterEventDelegate`) for monsters that have more than a body, such as a long chain or arms.
// Each monster has its own copies, which own the objects that they create.
namespace pellorin {

// --- A body that is a chain of links, each pulled along by the one before it ---

// Shows the death of a monster whose body is a chain of links. The links burst one after the other, beginning
// at the head. Then they sink and fade.
class ChainDyingEffect : public IUpdate {
public:
    float GravityScale = 0.01f;
    std::shared_ptr<pellorin::Fx> Fx;

    explicit ChainDyingEffect(const std::vector<Ref<Object>>& links);
    void Explode();       // starts the effect
    void RestoreLinks();  // restores all links when the monster comes back to life
    void Update(float dt) override;

private:
    struct Node {
        Ref<Object> Link;
        Vec2 Velocity;
        float Left = 1;  // opacity, from 1 to 0
    };
    static void Tint(const Node& node, host::Color colour);

    std::vector<Node> _nodes;
    size_t _index = 0;   // index of the link that bursts next
    float _counter = 0;  // seconds until that link bursts
};

struct OneWayChainNode {
    float Distance;          // distance to the previous link, in units
    std::string PrefabPath;  // path of the link's template
    float MaxAngle;          // how far the link can tilt, in degrees
};

class OneWayChainUpdater : public MonsterEventDelegate {
public:
    std::vector<OneWayChainNode> Structure;  // the links, beginning at the head
    std::string FxExplodePath = "Explode";
    // Hits everybody who touches the chain; if null, the chain is harmless.
    std::shared_ptr<pellorin::AttackData2> AttackData;
    float GravityScale = 0.01f;  // gravity for the links after the monster's death

    ~OneWayChainUpdater() override;
    std::shared_ptr<MonsterEventDelegate> Copy() const override;
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    void Die(Monster& monster) override;
    void Revive(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    void SetStrikes(bool strikes);

    Ref<Object> _chain;  // parent object of all links
    std::vector<Ref<quastel::Offensive>> _attackers;
    std::shared_ptr<ChainDyingEffect> _dying;
};

// --- Others ---

// Arms that consist of loose links. Each arm leads from a shoulder to a hand.
class Getter3Arms : public MonsterEventDelegate {
public:
    std::map<std::string, std::string> Hands;  // key: path of the shoulder; value: path of its hand
    std::string PrefabNode;                    // name of the template for the links of an arm

    ~Getter3Arms() override;
    std::shared_ptr<MonsterEventDelegate> Copy() const override;
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    void Die(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    struct Arm {
        Ref<Object> Shoulder, Hand;
        std::shared_ptr<RopeSimple> Rope;
    };

    std::vector<Arm> _arms;
    Ref<Particles> _particle;
};

// Drops of silver that glide to a place, and then shoot at the hero.
class SilverFx : public MonsterEventDelegate {
public:
    static inline SilverFx* Current = nullptr;  // belongs to the boss whom the hero is fighting

    float SmoothTime = 0.2f, Duration = 2;  // seconds
    Vec2 FromOffset;                        // offset from a drop's target to the place where the drop appears
    std::string PrefabPath;
    std::shared_ptr<BulletEmitter2> BulletEmitter;

    ~SilverFx() override;
    std::shared_ptr<MonsterEventDelegate> Copy() const override;
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    void Die(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;

    void Start(Vec2 position);  // sends the next drop to this position, even if it is still moving

private:
    struct Bullet {
        Ref<Object> Root;
        Vec2 Position, Target, Velocity;
        float Time = std::numeric_limits<float>::infinity();  // seconds since the start; infinity: not in use
    };

    void EmitBullet(Vec2 position);
    void Hide(Bullet& bullet) const;

    std::vector<Bullet> _instances;
    int _index = 0;
};

// Makes sure that the camera can show at least five units above the ground of the arena.
class Phase3CameraClampper : public MonsterEventDelegate {
public:
    std::shared_ptr<MonsterEventDelegate> Copy() const override;
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    static void ClampHero(Vec2 groundPosition);

private:
    Ref<Object> _ground;
};

}  // namespace pellorin
