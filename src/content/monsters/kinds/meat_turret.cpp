#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> MeatTurret() {
    return {
        {
            .Look = {"MeatTurret", "meat_turret", Shoots, "BackTin/Body/Barrel"},
            .Styles = {{"Cast_loop_Spellcard", Casts}, {"Cast", Casts}},
            .Poses =
                {
                    // First pose: during the warning, the barrel is up. Second pose: while the turret is
                    // weak, the barrel lies on the ground.
                    {"BackTin/Body/Barrel", {{-31, 35}, -42}, {{-40, 31}, 2}},
                    {"BackTin/Body/Parsley", {{9, 120}, -14}, {{-1, 109}, 60}},
                    {"BackTin/Body", {{3, 31}, -5}, {{0, 24}, 5}, "", "boss/meat_turret/body_shut"},
                },
            .Timings =
                {
                    // After its heavy gun the turret stays open for a long time, so that the hero can strike
                    // it. After other attacks it hardly rests. Otherwise a hero who stands below the turret's
                    // barrel could always strike without danger.
                    {"HeavyGun", 0.5f, 3.7f, 3},
                    {"MachineGun", 0.5f, 1, 0.6f},
                    {"Tantacle", 0.5f, 1.6f, 1},
                    {"Shoot", 0.5f, 0.2f, 0.4f},
                    {"Shoot_balloon", 0.5f, 0.2f, 0.5f},
                    {"HandRight", 0.5f, 0.1f, 0.5f},
                    {"Hand", 0.5f, 0.1f, 0.5f},
                    {"Cast", 0.6f, 0.2f, 0.5f},
                    {"HeavyGun_SpellCard", 0.8f, 0.4f, 1.2f},
                    {"Cast_loop_Spellcard", 0.5f, 1, 0.3f},
                },
            .Moments =
                {
                    {"HeavyGun_SpellCard", "[spellCardEmit]", 0.8f, 1.2f},
                    {"HeavyGun", "[spellCardEmit]", 0.8f, 1.2f, 2.4f, 3},
                    {"Tantacle", "TantacleWanring", 0.5f, 2.6f},
                },
            .Parts =
                {
                    // The turret's big bullets and its wheel of bones start near the ground, so that they
                    // also hit a hero who stands right beside the turret.
                    {"[spellCardEmit]", {0.8f, 0.5f}},
                    {"Cast_callback", {0, 0.5f}, {}, {0.7f, 0.7f}},
                },
            .Effects = {{"BulletBalloon", "bullet/soft_big"},
                        {"BulletEnd", "fx/bolt_hit", 0, Bursts},
                        {"Bullet2", "bullet/soft_small"},
                        {"Bullet3", "bullet/hard_small"},
                        {"BoneBulletEnd", "fx/bolt_hit", 0.26f},
                        {"Tetacle", "fx/root", 1, Rises}},
        },
    };
}

}  // namespace content::kinds
