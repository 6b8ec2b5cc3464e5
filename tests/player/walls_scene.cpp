// "Walls": the hero stands at the edge of a pit, and one kind of walking monster after the other is in the
// pit. Each leans against the wall below him, and then turns its back to the wall. The state has the number
// of kinds that are left, and lists those that stood in the wall.

#include <fmt/format.h>

#include <algorithm>

#include "combat/defensive.h"
#include "content/monsters/moves.h"
#include "framework/collections.h"
#include "framework/game_side.h"
#include "host/scene/scene.h"
#include "monster_field.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"
#include "picture.h"
#include "state.h"

namespace {

using host::Vec2;
using pellorin::Monster;
using pellorin::MonsterData2;

// Nine columns lie left of the pit's right wall, and five solid rows lie under the ledge. With
// kWall at 4.5 and kWallTop at 2.5, that is half a unit for each character, so those numbers must
// change together with this map.
constexpr std::string_view kPit = R"(
#..............................#
#..............................#
#..............................#
#..............................#
#..............................#
#..............................#
#..............@...............#
#........#######################
#........#######################
#........#######################
################################
################################
)";
constexpr float kWall = 4.5f, kWallTop = 2.5f;
// The first place is 0.25 right of the wall's face and just above its top. The second is 2 units
// left of the face, so a monster has to walk before it leans on the wall.
constexpr Vec2 kEdgePlace{4.75f, 2.67f}, kBottomPlace{2.5f, 1.3f};

std::vector<std::string> Walkers() {
    std::vector<std::string> keys;
    for (const MonsterData2* kind : MonsterData2::Datas()) {
        const pellorin::MovingMethodData* moves = kind->MovingMethodData.get();
        // A kind that has moving data is judged by the type of that data, and the enum value
        // counts only where there is none.
        const bool walks = moves ? dynamic_cast<const pellorin::GroundMoverData*>(moves) != nullptr
                                 : kind->MoviingMethodDep == pellorin::MovingMethod_Dep::GroundMover;
        if (walks && !kind->SpellCards) {
            keys.push_back(kind->Key());
        }
    }
    return keys;
}

class Walls : public host::Component {
public:
    void Update(float dt) override {
        // The clock restarts with each monster: it may walk until 2.5, is measured facing the wall
        // until 5, turns until 5.5 without being measured, and is measured with its back to the
        // wall until 6.5.
        constexpr float kArrivalTime = 2.5f, kTurnStartTime = 5, kTurnEndTime = 5.5f,
                        kEndTime = 6.5f;  // seconds
        _time += dt;
        if (!redev::IHero::Instance || _time < 0) {
            return;
        }
        // Repeated in each frame, so that neither blows nor falls move the hero away from the spot
        // that lures the monsters.
        redev::IHero::Instance->SetWorldPosition(kEdgePlace);
        redev::IHero::Instance->Defender()->isSandBag = true;
        if (!_monster) {
            Begin();
        } else if (_time > kEndTime) {
            // This frame only removes the monster. The next one finds none and begins the next
            // kind, or does nothing once all kinds are done.
            End();
        } else if (_time > kArrivalTime && _monster->WorldPosition().x < kWall &&
                   _monster->WorldPosition().y < kWallTop) {  // some climb up to the hero
            _monster->StopMoving = _time > kTurnStartTime;
            if (_time > kTurnStartTime) {
                _monster->FaceToTarget(kBottomPlace.x, 0);
            }
            if (_time < kTurnStartTime || _time > kTurnEndTime) {
                Look(_time < kTurnStartTime ? _before : _behind);
            }
        }
    }

    // Includes the kind that is in the pit now, because _next moves on only in End. So 0 means
    // that the last one has been judged.
    int Left() const { return static_cast<int>(_kinds.size() - _next); }
    std::string Faults() const { return redev::Join(_faults, "; "); }

private:
    struct Sunk {
        float Sum = 0;  // units
        int Looks = 0;
    };

    // Adds how far the right edge of the pose reaches past the wall's face: an edge at 4.7 adds
    // 0.2, one at 4.3 adds 0. Without the lower limit, frames clear of the wall would cancel out
    // deep ones.
    void Look(Sunk& sunk) const {
        sunk.Sum += std::max(player::BoundsOf(*_monster->FindPart(content::kPose)).max.x - kWall, 0.0f);
        ++sunk.Looks;
    }

    void Begin() {
        if (_next < _kinds.size()) {
            _monster = std::make_shared<Monster>("Walls", MonsterData2::FindByString(_kinds[_next]));
            _monster->SetWorldPosition(kBottomPlace);
            _time = 0;
            _before = _behind = {};
        }
    }

    void End() {
        constexpr float kMaxSunkDepth = 0.12f;  // units; allows for parts that sway or strike
        for (const Sunk* each : {&_before, &_behind}) {
            // Compares the average, not the deepest frame. A sum of 30 over 150 looks gives 0.2
            // and is reported. A monster that was never measured, for example because it climbed
            // out, divides by 1 and gives 0.
            if (const float sunk = each->Sum / static_cast<float>(std::max(each->Looks, 1));
                sunk > kMaxSunkDepth) {
                _faults.push_back(fmt::format("{} stood {:.2f} in the wall {} it", _kinds[_next], sunk,
                                              each == &_before ? "before" : "behind"));
            }
        }
        _monster->Destroy();
        _monster = nullptr;
        // Has to come after the loop above, which still names the monster by _kinds[_next].
        ++_next;
    }

    const std::vector<std::string> _kinds = Walkers();
    std::shared_ptr<Monster> _monster;
    size_t _next = 0;
    // Starts below zero, so that the first monster comes two seconds after the scene begins at the
    // earliest.
    float _time = -2;
    Sunk _before, _behind;
    std::vector<std::string> _faults;
};

const player::BeforeGame kScenes([] {
    player::RegisterMonsterField("Walls", [](host::Object& field) { field.Add<Walls>(); }, Walkers, kPit);
});

const player::StateSection kState("walls", [] {
    host::Json state;
    if (const auto* walls = host::FindFirst<Walls>()) {
        state.Add("left", walls->Left());
        state.Add("faults", walls->Faults());
    }
    return state;
});

}  // namespace
