// "Stuns": every kind of monster begins each of its attacks and is stunned in the middle of it, which ends
// the attack. Afterwards it has to follow the hero as it did before. The state has the number of kinds that
// are left, and lists those that didn't.

#include "blows.h"
#include "combat/defensive.h"
#include "framework/collections.h"
#include "framework/game_side.h"
#include "framework/text.h"
#include "host/scene/scene.h"
#include "monster_field.h"
#include "monsters/action_council.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"
#include "monsters/targets.h"
#include "state.h"

namespace {

using host::Vec2;
using pellorin::Monster;
using pellorin::MonsterData2;

// So narrow that a monster gets into a wall if it drifts on while it is stunned.
constexpr std::string_view kNarrow = R"(
######.............######
######.............######
######.............######
######.............######
######.............######
######.............######
######......@......######
#########################
#########################
)";

// Whether the monster may fly through rock. Bosses' rooms are made for their flight, and the flying camera
// circles the hero.
bool PassesRock(const MonsterData2& kind) {
    return kind.SpellCards || dynamic_cast<const pellorin::CameraFollower*>(kind.MovingMethodData.get());
}

// Whether the monster strikes. Those with spikes don't count: they hurt whatever touches them.
bool Strikes(const Monster& monster) {
    return monster.MonsterData.Spikes.empty() &&
           std::ranges::any_of(player::Edges(true),
                               [&monster](const auto* edge) { return edge->Owner().IsBelow(*monster.Root); });
}

class Stuns : public host::Component {
public:
    std::vector<std::string> Faults;
    int Left = redev::CountOf(MonsterData2::Datas());  // kinds

    void Start() override {
        StartRoutine([this] { return TryAll(); });
    }
    void Update(float dt) override {
        if (_attack) {
            _attack->ActiveUpdateWith(dt);
        }
    }

private:
    host::Routine TryAll() {
        constexpr float kWalkingTime = 1.2f, kAttackingTime = 0.7f, kStunTime = 1,
                        kWakingTime = 0.7f;                     // seconds
        constexpr float kAimingTime = 1.8f, kLongStunTime = 2;  // for those that strike by themselves
        constexpr float kMinWalkDistance = 0.4f, kMaxStandingDistance = 0.05f;  // units
        constexpr Vec2 kBeside{1, 0};
        while (!redev::IHero::Instance || !redev::IHero::Instance->CanControlledByPlayer()) {
            co_await host::NextFrame();
        }
        redev::IHero::Instance->Defender()->isSandBag = true;
        _middle = redev::IHero::Instance->WorldPosition();
        for (MonsterData2* kind : MonsterData2::Datas()) {
            const auto monster = std::make_shared<Monster>("Stunned " + kind->Key(), *kind);
            const auto attacks = monster->AllActions;
            pellorin::ActionCouncil3::Remove(attacks);
            // Some monsters also strike while they walk, without an attack.
            Part(*monster);
            co_await host::Seconds(kWalkingTime);
            redev::IHero::Instance->SetWorldPosition(monster->WorldPosition() + kBeside);
            monster->Defensive->TryStun(kLongStunTime);
            co_await host::Seconds(kAimingTime);
            if (Strikes(*monster)) {
                Faults.push_back(kind->Key() + " strikes on");
            }
            for (const auto& attack : attacks) {
                Vec2 from = Part(*monster);
                co_await host::Seconds(kWalkingTime);
                const float before = (monster->WorldPosition() - from).Length();
                monster->CurrentAction = _attack = attack.get();
                attack->Execute();
                co_await host::Seconds(kAttackingTime);
                monster->Defensive->TryStun(kStunTime);
                co_await host::Seconds(kStunTime);
                const bool goesOn = !attack->IsDone();
                const bool inRock = !PassesRock(*kind) && pellorin::IsInGround(monster->WorldPosition());
                co_await host::Seconds(kWakingTime);
                from = Part(*monster);
                co_await host::Seconds(kWalkingTime);
                const float after = (monster->WorldPosition() - from).Length();
                if (inRock || goesOn || (before > kMinWalkDistance && after < kMaxStandingDistance)) {
                    Faults.push_back(kind->Key() + " " + attack->Name +
                                     (inRock   ? " ends in the rock"
                                      : goesOn ? " goes on"
                                               : " holds it"));
                }
                _attack = nullptr;
            }
            monster->Destroy();
            --Left;
        }
    }

    // Puts the hero and the monster on both sides of the middle, as far apart as the screen allows.
    Vec2 Part(Monster& monster) const {
        constexpr Vec2 kAside{1.5f, 0}, kAbove{0, 0.4f};
        redev::IHero::Instance->SetWorldPosition(_middle + kAside);
        monster.SetWorldPosition(_middle - kAside + kAbove);
        return monster.WorldPosition();
    }

    Vec2 _middle;
    pellorin::Action* _attack = nullptr;
};

const player::BeforeGame kScenes([] {
    player::RegisterMonsterField(
        "Stuns", [](host::Object& field) { field.Add<Stuns>(); }, player::AllMonsters, kNarrow);
});

const player::StateSection kState("stuns", [] {
    host::Json state;
    if (const auto* stuns = host::FindFirst<Stuns>()) {
        state.Add("left", stuns->Left);
        state.Add("faults", redev::Join(stuns->Faults, "; "));
    }
    return state;
});

}  // namespace
