#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

using enum Style;

std::vector<MonsterDetails> MeatTurret() {
    return {
        {
            .Look = {"MeatTurret", "meat_turret", Shoots, "BackTin/Body/Barrel"},
            .Poses =
                {
                    // barrel up; then it lies on the ground
                    {"BackTin/Body/Barrel", {{-31, 35}, -42}, {{-40, 29}, 9}},
                    {"BackTin/Body/Parsley", {{9, 120}, -14}, {{-1, 109}, 60}},
                    {"BackTin/Body", {{3, 31}, -5}, {{0, 24}, 5}, "", "boss/meat_turret/body_shut"},
                },
            .Timings =
                {
                    // He gives all he has, and then lies open: that is when one strikes.
                    {"HeavyGun", 0.5f, 3.7f, 5},
                    {"MachineGun", 0.5f, 1, 3.5f},
                    {"Tantacle", 0.5f, 1.6f, 3},
                    {"Shoot", 0.5f, 0.2f, 3},
                    {"Shoot_balloon", 0.5f, 0.2f, 3.5f},
                    {"HandRight", 0.5f, 0.1f, 2.5f},
                    {"Hand", 0.5f, 0.1f, 2.5f},
                    {"Cast", 0.6f, 0.2f, 3.2f},
                    {"HeavyGun_SpellCard", 0.8f, 0.4f, 1.2f},
                    {"Cast_loop_Spellcard", 0.5f, 0.52f, 0.54f},
                },
            .Moments =
                {
                    {"HeavyGun_SpellCard", "[spellCardEmit]", 0.8f, 1.2f},
                    {"HeavyGun", "[spellCardEmit]", 0.8f, 1.2f, 2.4f, 2},
                    {"Tantacle", "TantacleWanring", 0.5f, 1.8f},
                },
            .Parts =
                {
                    {"[spellCardEmit]", {0, 1.1f}},  // balloons rise from his top, over who strikes him
                    {"Cast_callback", {0, 1.2f}, {}, {0.7f, 0.7f}},  // and so does the wheel
                },
        },
    };
}

}  // namespace content::kinds
