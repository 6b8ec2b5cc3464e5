#pragma once

#include <array>
#include <memory>
#include <vector>

#include "combat/trigger_attack.h"
#include "components/laser.h"
#include "components/ropes.h"
#include "cuisine/shields.h"

// Effects that dishes add to hooks and staffs. They do nothing while the hero hasn't eaten the dish. They
// look up the dish's objects at each use, because these are loaded anew in each stage.
namespace pellorin {

inline constexpr int kChainDamage = 10;  // default damage of a hook's head, or of a dish's effect

// A spark that runs along a hook's rope, from the hand to the head, and bursts there. The hook owns the
// spark, and updates it while the hook is out. This is an effect of the dish ElectricChainVruna, unless the
// constructor gets another dish.
class ElectricChainEffect {
public:
    ElectricChainEffect();
    // `endDamage`: index of the burst's damage in the dish's numbers. The first number is the spark's damage.
    ElectricChainEffect(CuisineData& dish, int endDamage) : _dish(dish), _endDamage(endDamage) {}
    bool Prepare();  // creates the spark in advance; returns false if the dish isn't eaten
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
    int _nodeIndex = 0;  // link that the spark has reached, counted from the hand
    bool _endActive = false;
};

// A shield that protects the hero while a hook pulls him, and hurts monsters that touch it. This is an effect
// of the dish ChainShield.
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

// A blast at the place to which a hook has pulled the hero: an effect of the dish ElectricChainVruna.
class ElectBurst {
public:
    static void Burst();
};

// Lightning from the hero to a point, from there to the next, and so on; every bolt does damage. It ends
// three seconds after its first point was added. The battle updates the only instance. This is an effect of
// the dish ChainLightening.
class ChainLighteningEffect {
public:
    static constexpr float Duration = 3;  // seconds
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
    std::vector<Node*> _positions;  // points of the current lightning, in order
    int _index = 0;
    float _counter = 0;  // seconds until the lightning ends
};

// Adds a point to `ChainLighteningEffect` where a staff's blast begins to strike.
class ToAddNode : public quastel::CallbackAfterAttackTriggerEnable {
public:
    void Callback(quastel::TriggerAttack_2& trigger, Vec2 position) override;
};

}  // namespace pellorin
