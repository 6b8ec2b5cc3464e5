// "Standing": the hero stands still, and one kind of monster after the other comes to him alone. Each has to
// strike him again and again. The state has the number of kinds that are done, and lists those that left him
// in peace for too long.

#include <fmt/format.h>

#include <algorithm>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "framework/collections.h"
#include "framework/game_side.h"
#include "host/scene/scene.h"
#include "monster_field.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "state.h"

namespace {

using pellorin::Monster;
using pellorin::MonsterData2;

// The limit must be below the length of a turn, or a monster that doesn't strike at all would
// pass. Such a one has 25 s of peace and is a fault. One that strikes after 11 s and not again has
// 14 s at most and passes.
constexpr float kTurnTime = 25, kMaxPeaceTime = 15;  // seconds

// Monsters that hover about the hero, that stay beside him, and that walk.
constexpr std::string_view kKinds[] = {
    "Bat",
    "CancerSythe",
    "NewTypePolyp",
    "SimmerArmy_WarlockGhost",
    "SnowFlake",
    "Ruin_Angel",
    "Lab_PulseDrone",
    "Lab_FlyingDrone",
    "RedHotChiliPepper",
    "Ruin_Child",
    "Pineapple",
    "SimmerArmy_SwatMelee",
    "Snow_Wendigo",
    "Desert_Scorpion",
    "Richter",
    "SnowPerson",
    "Lake_Ooze",
    "Leech",
    "Lab_MissileDrone",
    "Desert_Cactus",
};

// Goes from kind to kind: it waits, Begin brings a monster, Update measures the time between
// blows, and End judges and removes it.
class Standing : public host::Component {
public:
    void Update(float dt) override {
        _wait -= dt;
        if (!redev::IHero::Instance || _wait > 0) {
            return;
        }
        if (!_monster) {
            Begin();
            return;
        }
        _time += dt;
        _peace += dt;
        // A blow shows as missing health. Filling it up at once makes the next blow visible too
        // and keeps the hero from wearing down.
        auto& health = redev::IHero::Instance->Defender()->CurrentHealth;
        if (health.value < health.max) {
            _longest = std::max(_longest, _peace);
            _peace = 0;
            health.value = health.max;
        }
        if (_time > kTurnTime) {
            End();
        }
    }

    int Done() const { return static_cast<int>(_next); }
    std::string Faults() const { return redev::Join(_faults, "; "); }

private:
    void Begin() {
        // After the last kind Update still calls this each frame, and nothing more happens.
        if (_next >= std::size(kKinds)) {
            return;
        }
        const host::Vec2 place = redev::quastel::BattleManager::TranportPosition();
        redev::IHero::Instance->SetWorldPosition(place);
        _monster = std::make_shared<Monster>("Standing", MonsterData2::FindByString(kKinds[_next]));
        // The sides alternate: index 0, "Bat", comes from the right, index 1 from the left.
        _monster->SetWorldPosition(place + host::Vec2{_next % 2 == 0 ? 2.0f : -2.0f, 0.4f});
        _time = _peace = _longest = 0;
    }

    void End() {
        // Counts the peace that still lasts at the end of the turn. Without this, a monster that
        // doesn't strike would have a longest peace of 0.
        _longest = std::max(_longest, _peace);
        if (_longest > kMaxPeaceTime) {
            _faults.push_back(
                fmt::format("{} left him in peace for {:.0f} s", _monster->MonsterData.Key(), _longest));
        }
        _monster->Kill();
        _monster->Destroy();
        _monster = nullptr;
        ++_next;
        _wait = 1;
    }

    std::shared_ptr<Monster> _monster;
    size_t _next = 0;
    float _wait = 2, _time = 0, _peace = 0, _longest = 0;
    std::vector<std::string> _faults;
};

const player::BeforeGame kScenes([] {
    player::RegisterMonsterField(
        "Standing", [](host::Object& field) { field.Add<Standing>(); },
        [] { return std::vector<std::string>(std::begin(kKinds), std::end(kKinds)); });
});

// Empty while no such field is loaded.
const player::StateSection kState("standing", [] {
    host::Json state;
    if (const auto* standing = host::FindFirst<Standing>()) {
        state.Add("done", standing->Done());
        state.Add("faults", standing->Faults());
    }
    return state;
});

}  // namespace
