#include "content/bosses/fish_lorry.h"

#include <algorithm>
#include <cmath>

#include "combat/defensive.h"
#include "content/bosses/boss_rooms.h"
#include "host/drawing/swarm.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "progress/game_manager.h"

namespace content {
namespace {

// The less health the pyro has, the higher the flames are, and the better the fish is done. When the pyro is
// beaten, the flames go out, and the fish stays grilled.
class GrillsFish : public host::Component {
public:
    void Start() override {
        _fish = host::Find("highway_grilled")->Get<host::Backdrop>();
        _flames = host::Find("highway_flames_1")->Get<host::Backdrop>();
        _done = redev::QSManager::Instance->UserData.HasTrigger("_Chpt02_16_HighWay:FightClub01");
    }

    void Update(float dt) override {
        constexpr float kFadingSpeed = 1;      // opacity per second
        constexpr float kFlickerTime = 0.13f;  // seconds for which each picture of the flames is visible
        constexpr float kLow = 0.75f, kHigh = 1.2f;  // height of the flames at the start, and at the end
        const pellorin::Monster* boss = pellorin::Monster::FightingBoss();
        const bool burns = boss && boss->MonsterData.Key() == "SimmerArmy_Pyro" && !boss->IsDead();
        if (burns) {
            _done = std::max(_done, 1 - boss->Defensive->CurrentHealth.rate());
        }
        _fish->Tint.a = _done;
        _flames->Tint.a = std::clamp(_flames->Tint.a + (burns ? dt : -dt) * kFadingSpeed, 0.0f, 1.0f);
        _flames->Owner().SetLocalScale({1, host::Lerp(kLow, kHigh, _done), 1});
        _time = std::fmod(_time + dt, 2 * kFlickerTime);
        _flames->Image =
            host::FindPicture(_time < kFlickerTime ? "bg/highway_flames_1" : "bg/highway_flames_2");
    }

private:
    host::Ref<host::Backdrop> _fish, _flames;
    float _done = 0, _time = 0;
};

}  // namespace

void DressPyrosArena(host::Object& actor) {
    DressArena(actor);
    actor.Add<GrillsFish>();
}

}  // namespace content
