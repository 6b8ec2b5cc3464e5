#pragma once

#include <map>
#include <string>
#include <vector>

#include "bullets/bullet_emitter.h"
#include "components/ropes.h"
#include "host/drawing/particles.h"
#include "monsters/event_delegate.h"
#include "scene/battle_runtime.h"

// Things that some kinds of monsters carry with them. Each monster has its own copy, which owns the objects
// that it creates.
namespace pellorin {

// --- A body that is a chain of links, each pulled along by the one before it ---

// Plays the death of a body that is a chain of links: beginning at the head, the links burst one after the
// other, drift down and fade.
class ChainDyingEffect : public IUpdate {
public:
    float GravityScale = 0.01f;
    std::shared_ptr<pellorin::Fx> Fx;

    explicit ChainDyingEffect(const std::vector<Ref<Object>>& links);
    void Explode();  // starts the effect
    void Mend();     // restores the links when the monster is revived
    void Update(float dt) override;

private:
    struct Node {
        Ref<Object> Link;
        Vec2 Velocity;
        float Left = 1;  // opacity
    };
    static void Tint(const Node& node, host::Color colour);

    std::vector<Node> _nodes;
    size_t _index = 0;   // index of the link that bursts next
    float _counter = 0;  // seconds until that link bursts
};

struct OneWayChainNode {
    float Distance;          // distance to the previous link, in units
    std::string PrefabPath;  // the template of the link
    float MaxAngle;          // degrees by which the link can lean
};

class OneWayChainUpdater : public MonsterEventDelegate {
public:
    std::vector<OneWayChainNode> Structure;  // the links, beginning at the head
    std::string FxExplodePath = "Explode";
    std::shared_ptr<pellorin::AttackData2> AttackData;  // hits those who touch the chain; null: harmless
    float GravityScale = 0.01f;                         // of the links after the monster's death

    ~OneWayChainUpdater() override;
    std::shared_ptr<MonsterEventDelegate> Copy() const override;
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    void Die(Monster& monster) override;
    void Revive(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    void SetStrikes(bool strikes);

    Ref<Object> _chain;  // holds the links
    std::vector<Ref<quastel::Offensive>> _attackers;
    std::shared_ptr<ChainDyingEffect> _dying;
};

// --- Others ---

// Arms of loose links, from each shoulder to its hand.
class Getter3Arms : public MonsterEventDelegate {
public:
    std::map<std::string, std::string> Hands;  // path of each hand, by the path of its shoulder
    std::string PrefabNode;                    // name of an arm's link in the template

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

// Drops of silver that glide to a place, and shoot at the hero from there.
class SilverFx : public MonsterEventDelegate {
public:
    static inline SilverFx* Current = nullptr;  // the one that belongs to the boss who fights now

    float SmoothTime = 0.2f, Duration = 2;  // seconds
    Vec2 FromOffset;                        // from a drop's target to its starting place
    std::string PrefabPath;
    std::shared_ptr<BulletEmitter2> BulletEmitter;

    ~SilverFx() override;
    std::shared_ptr<MonsterEventDelegate> Copy() const override;
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    void Die(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;

    void Start(Vec2 position);  // reuses the next drop, even one that still glides

private:
    struct Bullet {
        Ref<Object> Root;
        Vec2 Position, Target, Velocity;
        float Time = std::numeric_limits<float>::infinity();  // seconds since its start
    };

    void EmitBullet(Vec2 position);
    void Hide(Bullet& bullet) const;

    std::vector<Bullet> _instances;
    int _index = 0;
};

// Lets the camera show at least five units above the arena's ground.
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
