/*
 * Gives hooks and staffs the attacks and the shield of dishes that the hero has eaten. StrikeWith
 * turns objects of a dish into attacks, and their damage is read from the dish again when they are
 * used. ElectricChainEffect moves a spark along a rope. When the spark arrives at the head, it
 * adds a point to the single ChainLighteningEffect, as ToAddNode does for explosions. That
 * instance creates its bolts in Update, so points that are added before this are dropped.
 */
#include "weapons/chain_dishes.h"

#include <algorithm>
#include <utility>

#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/drawing/drawn_aside.h"
#include "host/scene/scene.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

using Dishes = CuisineData2List_c2;

constexpr float kSparkInterval = 0.1f;  // seconds that the spark needs from one link to the next
constexpr float kBoltDelay = 0.2f;      // seconds from AddNode until the lightning reaches the new node

// Makes an object that belongs to a dish hurt the monsters that it touches. This counts as an attack by the
// hero.
quastel::Offensive& StrikeWith(Object& part, CuisineData& dish, std::shared_ptr<AttackData2> attack) {
    // The part must have a collider at or below it, because the result is used without a test.
    quastel::Offensive& offensive =
        quastel::Offensive::Create(*part.GetBelow<Collider>(true), true, kChainDamage);
    offensive.Apply(std::move(attack));
    offensive.Cuisine = &dish;
    dish.Add(offensive);
    UserStatus::Current().AppendEffect(offensive);
    return offensive;
}

}  // namespace

// --- ElectricChainEffect ---

ElectricChainEffect::ElectricChainEffect() : _dish(Dishes::ElectricChainVruna) {}

ElectricChainEffect::Spark ElectricChainEffect::Make(std::string_view part) const {
    Object& figure = Copy(*_dish.GetAsset()->Find(part));
    auto attack = std::make_shared<AttackData2>();
    // Equal to the time per link, so the spark can hit the same target again after each step.
    attack->HitCooldown = kSparkInterval;
    quastel::Offensive& offensive = StrikeWith(figure, _dish, attack);
    offensive.IsElectricity = true;
    figure.SetActive(false);
    return {figure, offensive};
}

void ElectricChainEffect::Spark::Place(bool shown, Vec2 place) {
    if (Figure) {
        // Moved before it is activated, so that it doesn't appear at its last place.
        Figure->SetPosition(place);
        Figure->SetActive(shown);
    }
}

void ElectricChainEffect::Hide() {
    _node.Place(false, {});
    _end.Place(false, {});
    _endActive = false;
    _nodeIndex = 0;
    _counter = kSparkInterval;
}

bool ElectricChainEffect::Prepare() {
    const bool isEaten = _dish.IsEquipt() && _dish.Initialized();
    if (isEaten && (!_node.Figure || !_end.Figure)) {
        _node = Make("ElectrcticNode");
        _end = Make("ElectrcticEnd");
    }
    return isEaten;
}

void ElectricChainEffect::Update(float dt, const RopeSimple& rope) {
    if (!Prepare()) {
        Hide();
        return;
    }
    _counter -= dt;
    // At most one step per call, however long the frame was. The rest of the time isn't carried
    // over.
    if (_counter < 0) {
        _counter = kSparkInterval;
        Step(rope);
    }
}

void ElectricChainEffect::Step(const RopeSimple& rope) {
    _node.Offensive->AttackData2->Damage = _dish.GetValueByLevel(0);
    _end.Offensive->AttackData2->Damage = _dish.GetValueByLevel(_endDamage);
    const int count = rope.Nodes();
    // The two additional steps let the burst last after the spark has arrived. With 4 nodes, the
    // index goes from 0 to 5: the spark is visible from 0 to 3, and the burst from 3 to 5.
    _nodeIndex = (_nodeIndex + 1) % (count + 2);

    const bool atHead = _nodeIndex >= count - 1;
    _end.Place(atHead, rope.Head);
    // Only on arrival, so each run along the rope restarts the animation and adds a point once.
    if (atHead && !_endActive) {
        if (auto* animator = _end.Figure->GetBelow<Animator>()) {
            animator->Play("", 0, 0);
        }
        if (Dishes::ChainLightening.IsEquipt()) {
            ChainLighteningEffect::Instance().AddNode(rope.Head);
        }
    }
    _endActive = atHead;
    Vec2 place;
    // The rope counts its nodes from the head, the spark from the hand. With 4 nodes, index 0 is
    // node 3 and index 3 is node 0.
    const bool runs = _nodeIndex < count && rope.TryGetNodePosition(count - 1 - _nodeIndex, place);
    _node.Place(runs, place);
}

// --- ChainShield ---

void ChainShield::Execute() {
    CuisineData& dish = Dishes::ChainShield;
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    if (!dish.IsEquipt() || !hero) {
        return;
    }
    // Update lowers this by 1 per second, so a value of 5 is used up after 5 seconds of pulling,
    // even without hits.
    _shield->Value = dish.GetValueByLevel(0);
    hero->Defensive->AddModuleDistinctly(_shield);
    Object* figure = dish.FindEquippingAsset("Shield");
    // A figure is set up only once. Another object means that the dish was loaded again, so it
    // needs its own attack.
    if (figure && figure != _figure.Get()) {
        _attack = std::make_shared<AttackData2>();
        _attack->IsMelee = true;
        StrikeWith(*figure, dish, _attack);
        _figure = figure;
    }
    if (_figure) {
        _attack->Damage = dish.GetValueByLevel(1);
        _figure->SetActive(true);
    }
}

void ChainShield::Update(float dt) {
    if (Dishes::ChainShield.IsEquipt()) {
        _shield->Value = std::max(0.0f, _shield->Value - dt);
    }
}

void ChainShield::RemoveShield() {
    _shield->Value = 0;
    if (quastel::HeroManager* hero = quastel::HeroManager::Instance.Get()) {
        hero->Defensive->Remove(*_shield);
    }
    if (_figure) {
        _figure->SetActive(false);
    }
}

// --- ElectBurst ---

void ElectBurst::Burst() {
    CuisineData& dish = Dishes::ElectricChainVruna;
    Object* figure = dish.IsEquipt() ? dish.FindEquippingAsset("ElectrcticBurst") : nullptr;
    auto* animator = figure ? figure->GetBelow<Animator>(true) : nullptr;
    if (!animator) {
        return;
    }
    // The class has no state, so an attack found on the figure shows that it is already set up.
    auto* offensive = figure->GetBelow<quastel::Offensive>(true);
    if (!offensive) {
        offensive = &StrikeWith(*figure, dish, std::make_shared<AttackData2>());
    }
    offensive->AttackData2->Damage = dish.GetValueByLevel(1);
    figure->SetActive(true);
    animator->Play("", 0, 0);
}

// --- ChainLighteningEffect ---

ChainLighteningEffect& ChainLighteningEffect::Instance() {
    static ChainLighteningEffect instance;
    return instance;
}

const AtScenesEnd forgetBolts([] { ChainLighteningEffect::Instance().Clear(); });

float ChainLighteningEffect::Damage() {
    return Dishes::ChainLightening.GetValueByLevel(0);
}

void ChainLighteningEffect::Initialize() {
    CuisineData& dish = Dishes::ChainLightening;
    const Object* picture = dish.GetAsset() ? dish.GetAsset()->Find("ThunderLaser") : nullptr;
    if (!picture) {
        return;
    }
    auto attack = std::make_shared<AttackData2>();
    attack->CanIgniteGasoline = attack->IsMagic = true;
    for (Node& node : _nodes) {
        node.Bolt = std::make_unique<Laser>(*picture);
        node.Trigger = StrikeWith(*node.Bolt->Root(), dish, attack).TriggerAttack();
        node.Show(false);
    }
}

void ChainLighteningEffect::AddNode(Vec2 position) {
    _index = (_index + 1) % kNodes;
    Node& node = _nodes[static_cast<size_t>(_index)];
    // No bolt exists yet, so the point is ignored.
    if (!node.Trigger) {
        return;
    }
    node.Position = position;
    node.DurationCounter = Duration;
    node.Delay = kBoltDelay;
    node.Trigger->offensive()->AttackData2->Damage = Damage();
    _positions.push_back(&node);
    // Later points don't extend the lightning. If one is added at 0 seconds and another at 2, both
    // vanish at 3, although the second has time left in its own counter.
    if (_counter <= 0) {
        _counter = Duration;
    }
}

void ChainLighteningEffect::Update(float dt) {
    // Initialize fills either all nodes or none, so the first one stands for all. If the picture
    // isn't found, this is tried again at the next call.
    if (!_nodes.front().Trigger && Dishes::ChainLightening.IsEquipt()) {
        Initialize();
    }
    if (_counter <= 0) {
        return;
    }
    // If the dish is no longer equipped, the lightning ends at once.
    _counter = Dishes::ChainLightening.IsEquipt() ? _counter - dt : 0;
    if (_counter <= 0) {
        for (Node* node : _positions) {
            node->Show(false);
        }
        _positions.clear();
        return;
    }
    Vec2 from = host::DrawnPlace(*IHero::Instance->Hand()).XY();
    for (Node* node : _positions) {
        node->Update(dt, from);
        // The next bolt starts here even if this node is still waiting for its delay.
        from = node->Position;
    }
}

void ChainLighteningEffect::Clear() {
    // These point into _nodes, so both are reset together. Update then creates new bolts in the
    // next stage.
    _positions.clear();
    _nodes = {};
    _counter = 0;
}

void ChainLighteningEffect::Node::Show(bool shown) {
    if (Trigger) {
        Trigger->SetEnabled(shown);
    }
    if (!shown) {
        Bolt->Hide();
    }
}

void ChainLighteningEffect::Node::Update(float dt, Vec2 from) {
    Delay -= dt;
    // The node's duration starts to count only after the delay.
    if (Delay > 0) {
        return;
    }
    Bolt->Update(from, Position);
    DurationCounter -= dt;
    Show(DurationCounter > 0);
}

void ToAddNode::Callback(quastel::TriggerAttack_2&, Vec2 position) {
    if (Dishes::ChainLightening.IsEquipt()) {
        ChainLighteningEffect::Instance().AddNode(position);
    }
}

}  // namespace pellorin
