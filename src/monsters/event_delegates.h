#pragma once

#include <map>
#include <string>
#include <vector>

#include "bullets/bullet_emitter.h"
#include "components/ropes.h"
#include "host/drawing/particles.h"
#include "monsters/event_delegate.h"
#include "scene/battle_runtime.h"

// Things that some kinds carry about with them. Each monster's copy owns the objects that it makes.
namespace pellorin {

// --- A body of links, each of which is drawn along by the one before ---

// How such a body breaks: link by link, beginning at the head, the links burst, drift down and fade.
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
        float Left = 1;  // the share of its colour that is left
    };
    static void Tint(const Node& node, host::Color colour);

    std::vector<Node> _nodes;
    size_t _index = 0;   // the next one to burst
    float _counter = 0;  // seconds until that link bursts
};

struct OneWayChainNode {
    float Distance;          // units to the link before
    std::string PrefabPath;  // the template of the link
    float MaxAngle;          // degrees by which it leans
};

class OneWayChainUpdater : public MonsterEventDelegate {
public:
    std::vector<OneWayChainNode> Structure;  // from the head on
    std::string FxExplodePath = "Explode";
    std::shared_ptr<pellorin::AttackData2> AttackData;  // for a touch; null: the chain is harmless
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
    std::map<std::string, std::string> Hands;  // by shoulder; both are paths below the animated object
    std::string PrefabNode;                    // a link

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
    static inline SilverFx* Current = nullptr;  // that of the boss who fights

    float SmoothTime = 0.2f, Duration = 2;  // seconds
    Vec2 FromOffset;                        // from the drop's target to where it begins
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

// The camera always shows five units above the arena's ground.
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
