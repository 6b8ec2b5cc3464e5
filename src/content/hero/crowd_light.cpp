/*
 * Puts a pale glow behind the hero as his child, and fades it in while several monsters are close
 * to him and out again when they are fewer.
 */
#include "content/hero/crowd_light.h"

#include <vector>

#include "combat/defensive.h"
#include "combat/nearest_monsters.h"
#include "content/paper/figure.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

class CrowdLight : public host::Component {
public:
    void LateUpdate(float dt) override {
        constexpr float kNear = 1.2f;                 // units
        constexpr size_t kMany = 4;                   // monsters
        constexpr float kBright = 0.9f, kLights = 2;  // and of it a second
        redev::quastel::FindNearestMonster::Find(Owner().Position().XY(), _near, kNear);
        auto& light = *Owner().Get<host::Sprite>();
        // Four or more monsters within 1.2 units raise the alpha by 2 a second, so it goes from 0
        // to 0.9 in 0.45 seconds; with three it sinks to 0 at the same rate.
        light.Tint.a = host::MoveTowards(light.Tint.a, _near.size() >= kMany ? kBright : 0, kLights * dt);
    }

private:
    std::vector<host::Ref<redev::quastel::Defensive>> _near;  // kept for its memory
};

}  // namespace

void AddCrowdLight(host::Object& hero) {
    constexpr float kSize = 1.6f;
    constexpr int kBehindHim = 3;  // and before all monsters
    host::Object& light = PlaceProp("fx/glow_pale", hero.Position().XY(), kBehindHim, 0, &hero);
    light.SetName("CrowdLight");
    light.SetLocalScale({kSize, kSize, 1});
    light.Get<host::Sprite>()->Tint.a = 0;
    light.Add<CrowdLight>();
}

}  // namespace content
