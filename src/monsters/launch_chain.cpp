/*
 * Flies a chain from the monster towards the hero and ties up whoever its end hits. The action
 * starts the throw when it is enabled, moves it in Update and breaks it when it is disabled. A hit
 * ends the flight and hands over to a cage between monster and victim. The chain object is also
 * registered as an updater of the monster, so the hold keeps counting down after the action has
 * ended. Initialize must run first, because it creates the chain that the other steps use.
 */
#include "monsters/launch_chain.h"

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "combat/offensive.h"
#include "components/ropes.h"
#include "host/physics/collider.h"
#include "monsters/cage.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr float kSpeed = 5, kMaxLength = 2, kMinLength = 1.5f;  // units per second; both lengths in units
constexpr float kHoldTime = 10;      // how long the chain holds its victim, in seconds
constexpr float kLinkWeight = 0.1f;  // factor for gravity; with more, the chain would lie on the floor

}  // namespace

// The chain of one boss. It also counts how long it has held its victim.
class LaunchChain::SimmerChain : public quastel::IHitCallback2, public IMonsterUpdater {
public:
    SimmerChain(const LaunchChain& data, pellorin::Monster& monster)
        : _monster(monster),
          _rope(*monster.FindInPrefab(data.ChaineNode)),
          _cage(std::make_shared<Cage>()),
          _head(CreateObject("_Offensive")) {
        // The copy has no parent and belongs to this chain, so the destructor has to destroy it.
        Object& burst = host::Copy(*monster.FindInPrefab(data.ChainBreakFx), nullptr);
        burst.SetActive(true);
        _break = burst.GetBelow<Particles>();
        // The flying chain is drawn without gravity. Only the chain that holds a victim gets some
        // weight, in Callback.
        _rope.GravityScalar = 0;
        _cage->Radius = kMaxLength;
        _cage->ParticleSystem = _break;
        _cage->Initialize(*monster.FindInPrefab(data.ChainCageNode));
        auto& end = _head->Add<CircleCollider>();
        end.Size = 0.1f;
        auto attack = std::make_shared<AttackData2>(5);
        attack->ControlDuration = 2;
        quastel::Offensive::Create(end, monster.isHeroFaction(), 5).Apply(attack);
        Park();
    }
    ~SimmerChain() override {
        _rope.Destroy();
        for (Object* own : {_head.Get(), _break ? &_break->Owner() : nullptr}) {
            if (own) {
                host::Destroy(own);
            }
        }
    }
    quastel::Offensive& Attacker() const { return *_head->Get<quastel::Offensive>(); }

    // A new throw first frees the victim of the last one, even if its time isn't over. All links
    // then start in the hand, so that none trails from an earlier place.
    void Launch(Vec2 hand) {
        UnHook();
        _position = hand;
        _rope.SetAllPosition(hand);
        _launched = true;
    }

    void Fly(float dt) {
        if (!_launched) {
            return;
        }
        const Vec2 way = HeroPlace() - _position, tail = _monster->WorldPosition();
        // Aims at the hero's current place in each step, and the last step is shortened so that it
        // doesn't overshoot. With a dt of 0.1 a full step is 0.5 units; if only 0.3 are left, the
        // end moves 0.3.
        _position += way.Length() > kSpeed * dt ? way.Normalized() * (kSpeed * dt) : way;
        const float length = (_position - tail).Length();
        // The length is measured from the monster's position, not from the hand, so the chain can
        // also break because the monster moves away.
        if (length > kMaxLength) {
            BreakRopeFx();
            return;
        }
        _head->SetPosition(_position);
        _rope.Head = _position;
        _rope.Tail = tail;
        // The number of links grows with the length. The fraction is cut off, and the rope's own
        // limit caps the result.
        _rope.NodesCount = std::min(static_cast<int>(length / _rope.Radius()), RopeSimple::kMostNodes);
        _rope.Update();
    }

    void BreakRopeFx() {
        // Does nothing unless a chain is in flight. So the end of the action neither shows a
        // second burst after a break nor frees a victim that was hit.
        if (!std::exchange(_launched, false)) {
            return;
        }
        for (int i = 0; i < _rope.Nodes(); ++i) {
            const Vec2 link = _rope.GetNodePosition(i);
            _break->EmitAt({link.x, link.y, 0}, 1);
        }
        Park();
    }

    // Called when the end of the chain has hit somebody. Ties the victim to the boss, even if the chain that
    // the boss has thrown is already broken.
    void Callback(const quastel::AttackFormulaBelt& belt) override {
        // Only one victim is held at a time; hits on others are ignored until it is released.
        if (_defensive || !belt.defensive || _monster->IsDead()) {
            return;
        }
        // Cleared directly instead of through BreakRopeFx, because a chain that has hit somebody
        // shouldn't burst.
        _launched = false;
        _defensive = belt.defensive;
        _cage->EndTransform = belt.defensive->Position;
        _cage->HeadTransform = _monster->Defensive->Position;
        const float distance = (belt.defensive->WolrdPosition() - _monster->WorldPosition()).Length();
        // A victim close to the monster still gets some room: at a distance of 0.6 the radius is
        // 1.5, at 1.9 it stays 1.9.
        _cage->Radius = std::max(distance, kMinLength);
        _cage->Hang(belt.defensive->WolrdPosition(), kLinkWeight);
        _cage->Activate();
        belt.defensive->Cage = _cage;
        _cageCounter = kHoldTime;
        Park();
    }

    void Update(float dt) override {
        // The counter runs only while there is a victim, and Callback sets it anew for each one.
        if (_defensive && (_cageCounter -= dt) <= 0) {
            UnHook();
        }
    }
    void Die() override {
        BreakRopeFx();
        UnHook();
    }

private:
    void UnHook() {
        // The victim may have been put into another cage since then, and that one must stay. The
        // method also works without a victim, as Launch and Die call it in either case.
        if (_defensive && _defensive->Cage == _cage) {
            _defensive->Cage = nullptr;
        }
        _defensive = nullptr;
        if (_cage->IsActive()) {
            _cage->DeActivate();
        }
    }
    // Moves the hit box out of the battle area along with hiding the rope. Otherwise the invisible
    // end could still hit somebody.
    void Park() {
        _rope.Hide();
        _head->SetPosition(BattleArea::OuterSpace());
    }

    Ref<pellorin::Monster> _monster;
    RopeSimple _rope;
    std::shared_ptr<Cage> _cage;
    Ref<Object> _head;  // the end of the chain, which has the hit box
    Ref<Particles> _break;
    Ref<quastel::Defensive> _defensive;  // the victim that the chain holds
    Vec2 _position;                      // position of the chain's end
    float _cageCounter = 0;
    bool _launched = false;
};

void LaunchChain::Initialize() {
    // The action, the attacker's callback list and the monster's updaters share this one object.
    _chain = std::make_shared<SimmerChain>(*this, *Monster);
    _chain->Attacker().Monster = Monster;
    _chain->Attacker().AddHitCallbackDistincly(_chain);
    Monster->ExtraUpdaters.push_back(_chain);
}

void LaunchChain::OnEnable() {
    _chain->Launch(Transform->Position().XY());
}

void LaunchChain::Update(float dt) {
    _chain->Fly(dt);
}

void LaunchChain::OnDisable() {
    _chain->BreakRopeFx();
}

// Names the same three paths that the constructor of SimmerChain looks up. A new lookup there
// needs an entry here too.
void LaunchChain::AddNeeds(MonsterNeeds& needs) const {
    MonsterAnimationOnEnableCallback::AddNeeds(needs);
    needs.Add(BodyUse::Link, ChaineNode);
    needs.Add(BodyUse::Link, ChainCageNode);
    needs.Add(BodyUse::Particles, ChainBreakFx);
}

}  // namespace pellorin
