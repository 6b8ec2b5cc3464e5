/*
 * Answers hits on a boss with a counter-attack. `Initialize` makes one defensive module and adds
 * it to the monster's `Defensive`; `OnEnable` and `OnDisable` only switch its `Waits` flag, so
 * `Initialize` must run before them. While the flag is set, a hit loses its damage and sets off
 * the melee or the ranged reaction. Otherwise it passes unchanged.
 */
#include "monsters/counter_stance.h"

#include "combat/attack_data.h"
#include "combat/defensive.h"
#include "combat/offensive.h"
#include "monsters/monster_needs.h"

namespace pellorin {

// Takes every hit while the boss waits for one.
class Counter::CounterModule : public quastel::DefensiveModule {
public:
    bool Waits = false;

    CounterModule(pellorin::Monster& monster, const Counter& stance)
        : _monster(monster), _melee(stance.WhenMelee), _ranged(stance.WhenRanged) {
        // Goes through the module's own copies, which `Act` plays later. Effects are installed
        // here once, so that `Act` only has to launch them.
        for (const CounterReact* react : {&_melee, &_ranged}) {
            for (const auto& callback : react->OnEnableToCallback) {
                const auto own = callback->For(monster, monster.Animator->Owner(), nullptr);
                monster.WatchPart(*own->Transform, own, monster.FindClip(react->AnimationClipName));
            }
            if (react->Fx) {
                react->Fx->Install(*monster.Asset.Prefab, monster.isHeroFaction());
            }
        }
    }

    quastel::DamageTypes Calculate(quastel::DamageTypes input, quastel::Offensive& offensive,
                                   quastel::Defensive&) override {
        if (!Waits) {
            return input;
        }
        // An attack without `AttackData` counts as ranged.
        Act(offensive.AttackData && offensive.AttackData->IsMeleeAttack() ? _melee : _ranged);
        return {};
    }

private:
    void Act(const CounterReact& react) {
        if (react.Fx) {
            react.Fx->Launch(_monster->WorldPosition());
        }
        _monster->PlayOnce(_monster->FindClip(react.AnimationClipName));
    }

    Ref<pellorin::Monster> _monster;
    const CounterReact _melee, _ranged;
};

void Counter::Initialize() {
    _counterModule = std::make_shared<CounterModule>(*Monster, *this);
    Monster->Defensive->AddModuleDistinctly(_counterModule);
}

void Counter::OnEnable() {
    _counterModule->Waits = true;
}

void Counter::OnDisable() {
    _counterModule->Waits = false;
}

void Counter::AddNeeds(MonsterNeeds& needs) const {
    MonsterAnimationOnEnableCallback::AddNeeds(needs);
    // Lists the same clips, callbacks and effects that the constructor of the module looks up. A
    // change to one of the two loops usually needs the same change in the other.
    for (const CounterReact* react : {&WhenMelee, &WhenRanged}) {
        needs.AddClip(react->AnimationClipName);
        needs.BeginClip(react->AnimationClipName);
        for (const auto& callback : react->OnEnableToCallback) {
            callback->AddNeeds(needs);
        }
        needs.EndClip();
        if (react->Fx) {
            needs.Add(*react->Fx);
        }
    }
}

}  // namespace pellorin
