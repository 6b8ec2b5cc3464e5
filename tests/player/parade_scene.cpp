// "Parade": every kind of monster appears once, a few at a time. Each stands or walks for a moment, uses all
// its attacks one after the other, and dies. The state has the number of those that are done, and what went
// wrong.

#include <fmt/format.h>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "framework/collections.h"
#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "monster_field.h"
#include "monsters/action_council.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"
#include "state.h"

namespace {

using pellorin::Action;
using pellorin::Monster;
using pellorin::MonsterData2;

constexpr size_t kMaxMonstersAtOnce = 6;
constexpr float kWalkingTime = 2.2f, kMaxAttackTime = 15, kDyingTime = 1.5f;  // seconds
constexpr float kMaxStandingTime = 10;  // seconds; its first strike may last as long

// Shared by all turns and kept after they are gone, so the state can still report the faults of
// monsters that have left.
std::vector<std::string> faults;

// One monster's turn.
class Turn {
public:
    explicit Turn(MonsterData2& kind, host::Vec2 place)
        : _monster(std::make_shared<Monster>("Parade " + kind.Key(), kind)), _start(place) {
        // A monster that can't be made is over from the start, so its turn is dropped without an
        // update.
        if (!_monster->IsValid()) {
            Fault("can't be made");
            return;
        }
        _monster->SetWorldPosition(place);
    }

    bool IsOver() const { return _over; }
    const std::string& Name() const { return _monster->InstanceName; }

    // Goes through the phases in order, one step a call: walking, taking over the attacks, each
    // attack, death, and the wait after it. The clock is set back to kWalkingTime when an attack
    // or the dying begins, so later limits are counted from there: an attack may last until 2.2 +
    // 15 = 17.2.
    void Update(float dt) {
        if (_over) {
            return;
        }
        _time += dt;
        // Once set it stays set, so a monster that walks back to its start still counts as moved.
        _moved = _moved || (_monster->WorldPosition() - _start).Length() > 0.02f;
        if (_time < kWalkingTime) {
            return;
        }
        if (!_attacks) {
            BeginAttacks();
        } else if (_next < _actions.size()) {
            Attack(dt);
        } else if (!_dies) {
            _dies = true;
            _time = kWalkingTime;
            _monster->Kill();
        } else if (_time > kWalkingTime + kDyingTime) {
            if (!_monster->IsDead()) {
                Fault("doesn't die");
            }
            _over = true;
        }
    }

private:
    // A fault also ends the turn, so each monster reports at most one.
    void Fault(std::string_view what) {
        faults.push_back(fmt::format("{} {}", _monster->MonsterData.Key(), what));
        _over = true;
    }

    // From here on the monster doesn't choose its attacks itself.
    void BeginAttacks() {
        // Movement can be described in two ways, and either may say that the monster stands still.
        // Such a monster is not expected to move.
        const bool stays = dynamic_cast<pellorin::DontMove*>(_monster->MonsterData.MovingMethodData.get()) ||
                           _monster->MonsterData.MoviingMethodDep == pellorin::MovingMethod_Dep::Static;
        if (!_moved && !stays) {
            // Until the monster moves this is called again every frame. The clock has not been set
            // back yet, so the 10 seconds count from its appearance.
            if (_time > kMaxStandingTime) {
                Fault("doesn't move");
            }
            return;
        }
        _attacks = true;
        // The turn keeps its own list of shared pointers, so the actions outlive a change to the
        // monster's list.
        _actions = _monster->AllActions;
        pellorin::ActionCouncil3::Remove(_actions);
    }

    void Attack(float dt) {
        Action& action = *_actions[_next];
        // An action is still beginning until it was executed here and about one more frame has
        // passed. In that time its being done doesn't count as its end: it is executed again
        // instead.
        if (_time < kWalkingTime + dt * 2 || !_begun) {
            if (action.IsDone()) {
                _monster->CurrentAction = &action;
                action.Execute();
                _begun = true;
                _time = kWalkingTime;
            } else {
                action.ActiveUpdateWith(dt);  // the council had begun it
            }
            return;
        }
        action.ActiveUpdateWith(dt);
        if (action.IsDone()) {
            // The cleared flag sends the next action through the beginning branch on the following
            // frame.
            ++_next;
            _begun = false;
        } else if (_time > kWalkingTime + kMaxAttackTime) {
            Fault("never ends " + action.Name);
        }
    }

    std::shared_ptr<Monster> _monster;
    std::vector<std::shared_ptr<Action>> _actions;
    size_t _next = 0;
    host::Vec2 _start;
    float _time = 0;
    bool _moved = false, _attacks = false, _begun = false, _dies = false, _over = false;
};

class Parade : public host::Component {
public:
    void Update(float dt) override {
        _wait -= dt;
        // While the hero can't be controlled the turns stand still too, so their time limits don't
        // run during an interruption.
        if (!redev::IHero::Instance || !redev::IHero::Instance->CanControlledByPlayer() || _wait > 0) {
            return;
        }
        // Healing on each update keeps the hero alive through the attacks of up to six monsters.
        redev::IHero::Instance->Defender()->Heal();
        // Finished turns go first, so their places are filled again in the same frame.
        std::erase_if(_turns, [](const auto& turn) { return turn->IsOver(); });
        const auto all = MonsterData2::Datas();
        while (_turns.size() < kMaxMonstersAtOnce && _next < all.size()) {
            const host::Vec2 hero = redev::quastel::BattleManager::TranportPosition();
            redev::IHero::Instance->SetWorldPosition(
                hero);  // blows drive the hero to a wall, where monsters have no room
            // Even numbers appear to the right of the hero and odd ones to the left, 1.2 away.
            const float side = _next % 2 == 0 ? 1.2f : -1.2f;
            _turns.push_back(std::make_unique<Turn>(*all[_next], hero + host::Vec2{side, 0.4f}));
            ++_next;
        }
        for (const auto& turn : _turns) {
            turn->Update(dt);
        }
    }
    std::string Out() const {
        std::vector<std::string> names;
        for (const auto& turn : _turns) {
            names.push_back(turn->Name());
        }
        return redev::Join(names, " ");
    }
    // Begun minus still out: with 10 begun and 6 out, 4 are done. A turn that has just ended
    // counts from the next update, when it is removed.
    int Done() const { return static_cast<int>(_next - _turns.size()); }

private:
    std::vector<std::unique_ptr<Turn>> _turns;
    size_t _next = 0;
    float _wait = 2;  // until the stage has begun
};

const player::BeforeGame kScenes([] {
    player::RegisterMonsterField(
        "Parade", [](host::Object& field) { field.Add<Parade>(); }, player::AllMonsters);
});

const player::StateSection kState("parade", [] {
    host::Json state;
    if (const auto* parade = host::FindFirst<Parade>()) {
        state.Add("done", parade->Done());
        state.Add("out", parade->Out());
        state.Add("faults", redev::Join(faults, "; "));
    }
    return state;
});

}  // namespace
