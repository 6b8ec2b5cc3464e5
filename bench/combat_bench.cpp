/*
 * Measures a crowd in which every monster is hit again and again. CountFight builds 100 monsters
 * in ten rows and one wide attack along each row, lets the fight run until its lists stop growing,
 * then counts allocations and after that times frames. The attacks keep overlapping their rows, so
 * HitCooldown sets the pace of the hits.
 */
#include <vector>

#include "combat/attack_formula.h"
#include "combat/defensive_fx.h"
#include "combat/trigger_attack.h"
#include "compare.h"
#include "content/hero/fight_looks.h"
#include "host/app.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "weapons/attack_data2.h"

namespace bench {
namespace {

constexpr int kMonsters = 100;
constexpr int kAttacks = 10;          // each reaches ten monsters
// BestFrame times six frames at once, 0.1 seconds at 60 frames a second, so the cooldown must stay
// below that.
constexpr float kCooldown = 0.09f;    // seconds; in each measured round of frames every attack hits
constexpr int kSettlingFrames = 300;  // frames until every list has reached its size
constexpr int kMeasuredFrames = 600;

}  // namespace

// A crowd that is hit all the time, with everything that a hit shows.
void CountFight() {
    host::StartHost();
    content::BuildDamageNumbers();
    for (int i = 0; i < kMonsters; ++i) {
        host::Object& monster = host::CreateObject("Monster");
        // Monster 37 stands in column 7 and row 3, at 1.4, -1.0.
        monster.SetPosition(
            {static_cast<float>(i % 10) * 0.7f - 3.5f, static_cast<float>(i / 10) * 0.5f - 2.5f});
        auto& shape = monster.Add<host::BoxCollider>();
        shape.Size = {0.2f, 0.2f};
        auto& defender =
            redev::quastel::Defensive::CreateDefensiveStructure(monster, nullptr, shape, 1, false);
        defender.isSandBag = true;
        defender.Initialize();
    }
    for (int i = 0; i < kAttacks; ++i) {
        auto& shape = host::CreateObject("Attack").Add<host::BoxCollider>();
        // The same formula as for the rows: attack 3 lies at -1.0 and meets the monsters 30 to 39.
        // Rows are 0.5 apart, so the thin box reaches no neighbouring row.
        shape.Owner().SetPosition({0, static_cast<float>(i % 10) * 0.5f - 2.5f});
        shape.Size = {8, 0.1f};
        auto& attack = redev::quastel::Offensive::Create(shape, true, 3);
        auto record = std::make_shared<pellorin::AttackData2>(3);
        record->HitCooldown = kCooldown;
        attack.Apply(record);
    }
    for (int i = 0; i < kSettlingFrames; ++i) {
        host::StepFrame();
    }
    long before = Allocations();
    for (int i = 0; i < kMeasuredFrames; ++i) {
        host::StepFrame();
    }
    Report("100 monsters, each hit ten times a second: allocations in a frame", 0,
           static_cast<double>(Allocations() - before) / kMeasuredFrames, "");
    Report("100 monsters, each hit ten times a second: a frame", 1000, BestFrame(kMeasuredFrames) * 1e6,
           "µs");
    host::EndWorld();
}

}  // namespace bench
