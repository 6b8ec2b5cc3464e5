#pragma once

#include <array>
#include <memory>
#include <vector>

#include "combat/trigger_attack.h"
#include "components/laser.h"
#include "components/ropes.h"
#include "cuisine/shields.h"

// Effects that dishes add to hooks and staffs. They do nothing if the hero hasn't eaten the dish. The objects
// of a dish are loaded again in each stage, so these classes look for the objects before each use.
namespace pellorin {

inline constexpr int kChainDamage = 10;  // default, for a hook's head and for dishes

// A spark that moves along the rope of a hook from the hero's hand to the hook's head, and bursts there. The
// hook owns the spark, and updates it while the hook is away from the hand. This is an effect of the dish
// ElectricChainVruna, unless the constructor gets another dish.
class ElectricChainEffect {
public:
    ElectricChainEffect();
    // The values of `dish` contain the damage of the spark at index 0, and the damage of the burst at index
    // `endDamage`.
    ElectricChainEffect(CuisineData& dish, int endDamage) : _dish(dish), _endDamage(endDamage) {}
    bool Prepare();  // creates the spark before it is needed; returns false if the hero hasn't eaten the dish
    void Update(float dt, const RopeSimple& rope);
    void Hide();

private:
    struct Spark {
        Ref<Object> Figure;
        Ref<quastel::Offensive> Offensive;
        void Place(bool shown, Vec2 place);
    };
    Spark Make(std::string_view part) const;
    void Step(const RopeSimple& rope);

    CuisineData& _dish;
    int _endDamage = 0;
    Spark _node, _end;
    float _counter = 0;  // seconds until the spark reaches the next link
    int _nodeIndex = 0;  // index of the link that the spark has reached; 0 is at the hand
    bool _endActive = false;
};

// An effect of the dish ChainShield: while a hook pulls the hero, a shield protects him and hurts monsters
// that touch it.
class ChainShield {
public:
    void Execute();
    void Update(float dt);  // called while a hook pulls the hero
    void RemoveShield();

private:
    std::shared_ptr<Shield> _shield = std::make_shared<Shield>();
    std::shared_ptr<AttackData2> _attack;
    Ref<Object> _figure;
};

// An effect of the dish ElectricChainVruna: an explosion at the place to which a hook has pulled the hero.
class ElectBurst {
public:
    static void Burst();
};

// An effect of the dish ChainLightening. Hooks and the explosions of staffs add points. Lightning goes from
// the hero's hand to the first point, from there to the second one, and so on. Each part of it causes damage.
// The lightning ends three seconds after its first point was added. There is only one instance, which the
// battle updates.
class ChainLighteningEffect {
public:
    static constexpr float Duration = 3;  // in seconds
    static constexpr int kNodes = 10;

    static ChainLighteningEffect& Instance();
    static float Damage();
    void AddNode(Vec2 position);
    void Update(float dt);
    void Clear();  // called when the stage ends

private:
    struct Node {
        Vec2 Position;
        std::unique_ptr<Laser> Bolt;
        Ref<quastel::TriggerAttack_2> Trigger;
        float DurationCounter = 0, Delay = 0;

        void Update(float dt, Vec2 from);
        void Show(bool shown);
    };
    void Initialize();

    std::array<Node, kNodes> _nodes;
    std::vector<Node*> _positions;  // the points that the current lightning connects, in their order
    int _index = 0;
    float _counter = 0;  // seconds until the lightning ends
};

// When the explosion of a staff begins to hit, adds its place to the points that `ChainLighteningEffect`
// connects by lightning.
class ToAddNode : public quastel::CallbackAfterAttackTriggerEnable {
public:
    void Callback(quastel::TriggerAttack_2& trigger, Vec2 position) override;
};

}  // namespace pellorin
