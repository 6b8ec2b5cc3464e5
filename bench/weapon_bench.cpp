/*
 * Measures what weapons and dishes cost while the hero fights a target in a small walled room. The
 * attack keys are pressed once and stay down, so Fight only has to step frames; its result with
 * bare hands is the yardstick for the armed fights. The dishes and the weapon changes come
 * afterwards in the same world, and the dishes rely on what the fights leave behind: the target
 * and the weapons last taken.
 */
#include <algorithm>
#include <ctime>
#include <limits>
#include <string>
#include <vector>

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "compare.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/input/devices.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "progress/user_status.h"
#include "rooms.h"
#include "weapons/weapon_data2.h"

namespace bench {
namespace {

using pellorin::UserStatus;
using pellorin::WeaponData2Base;

constexpr std::string_view kScene = "Fencing";
constexpr std::string_view kRoom = R"(
#..................#
#..................#
#..................#
#..................#
#......@.t.........#
####################
)";
constexpr int kSettlingFrames = 600, kMeasuredFrames = 300, kRounds = 5;
constexpr int kWeaponChanges = 40, kLoadingFrames = 5;  // frames until a weapon is in the hero's hand
constexpr int kRepeats = 2000;
const std::string kMeal[] = {"MagicField",      "WeaknessSpot", "ThunderArrowRecipe", "ShieldEmp",
                             "PoisonHitRecipe", "CoronaVirus",  "SnailShellRecipe"};

void PlaceTarget(const content::StageMap& map) {
    // CountDishes looks the target up by this name.
    host::Object& target = host::CreateObject("Target");
    target.SetPosition(map.Mark('t') + host::Vec2{0, 0.4f});
    auto& shape = target.Add<host::BoxCollider>();
    auto& defender = redev::quastel::Defensive::CreateDefensiveStructure(target, nullptr, shape, 1, false);
    defender.isSandBag = true;
}

void Take(std::string_view main, std::string_view sub) {
    UserStatus& status = UserStatus::Current();
    status.SetMainWeapon(WeaponData2Base::FindByKey(main));
    status.SetSubWeapon(WeaponData2Base::FindByKey(sub));
    // Comes after both weapons are set, so that one refresh covers the pair.
    status.Refresh();
}

// Processor time of the fastest round, in seconds.
template <class Work>
double Quickest(Work work) {
    double best = std::numeric_limits<double>::max();
    for (int round = 0; round < kRounds; ++round) {
        const std::clock_t begin = std::clock();
        work();
        // Disturbances mostly add time, so the smallest round is the steadiest measure.
        best = std::min(best, static_cast<double>(std::clock() - begin) / CLOCKS_PER_SEC);
    }
    return best;
}

// Returns the time for a frame of the fight.
double Fight() {
    // The fight runs for 600 frames before five rounds of 300 are timed; the best round is then
    // divided by 300.
    Step(kSettlingFrames);
    return Quickest([] { Step(kMeasuredFrames); }) / kMeasuredFrames;
}

double ChangeWeapons() {
    return Quickest([] {
               for (int i = 0; i < kWeaponChanges; ++i) {
                   // Even and odd turns differ in both hands. The number of turns is even, so a
                   // round ends with the odd pair and the next one starts with a real change too.
                   i % 2 ? Take("GorgonSword", "SwineHatchet") : Take("GrassSword", "ClamHatchet");
                   Step(kLoadingFrames);
               }
           }) /
           kWeaponChanges;
}

// Returns the microseconds for one of many runs.
template <class Work>
double Microseconds(Work work) {
    // A single run is too short for std::clock, so 2,000 are timed together: a round of 0.02 s
    // makes 10 µs for one run.
    return Quickest([&] {
               for (int i = 0; i < kRepeats; ++i) {
                   work();
               }
           }) /
           kRepeats * 1e6;
}

// A hit that changes nobody's health.
double Hit(redev::quastel::Defensive& target) {
    // Needs a main weapon with at least one melee attack. In CountDishes that is the scythe from
    // the last fight.
    redev::quastel::Offensive& attack = *UserStatus::Current().MainWeapon()->OffensivesMelees.front();
    std::vector<float> results;
    return Microseconds([&] {
        results.clear();
        Use(attack.Calculate(redev::quastel::DamageTypes::OfMass(10), target, results).Mass);
    });
}

void CountDishes() {
    UserStatus& status = UserStatus::Current();
    auto& target = *host::Find("Target")->Get<redev::quastel::Defensive>();
    const double hungry = Hit(target);
    status.Stomach().Import(kMeal);
    status.Refresh();
    Step(kSettlingFrames);
    Report("seven dishes: a frame", 10, Microseconds([&] { status.Update(1.0f / 60); }), "µs");
    Report("seven dishes: a hit beside one without", 3, Hit(target) / hungry, "");
    Report("seven dishes: a change of dishes", 50, Microseconds([&] { status.Refresh(); }), "µs");
    // The weapon changes are measured next and must not carry the effects of the dishes.
    status.Stomach().Clear();
    status.Refresh();
}

}  // namespace

// The hero attacks a target with both hands, first without weapons. Then he eats.
void CountWeapons() {
    host::StartHost();
    EnterRoom(kScene, kRoom, PlaceTarget);
    for (host::KeyCode attack : {host::KeyCode::J, host::KeyCode::K}) {
        host::Devices().Key(attack, true);
    }
    const double bare = Fight();
    const struct {
        std::string What;
        const char *Main, *Sub;
    } fights[] = {
        {"two weapons in use", "GorgonSword", "SwineHatchet"},
        {"a blade and a gun in use", "GorgonSword", "Smg_example"},
        {"a scythe and its minions in use", "Scythe", "SwineHatchet"},
    };
    for (const auto& fight : fights) {
        Take(fight.Main, fight.Sub);
        Step(kLoadingFrames);
        for (const auto& minion : WeaponData2Base::FindByKey(fight.Main)->Monsters) {
            minion->Revive(redev::IHero::Instance->WorldPosition());
        }
        const double armed = Fight();
        // Counted in frames of their own, after Fight has stepped 2,100, so that buffers growing
        // at the start don't distort it. 600 allocations here would give 2 for a frame.
        const long before = Allocations();
        Step(kMeasuredFrames);
        const double allocated = static_cast<double>(Allocations() - before) / kMeasuredFrames;
        Report(fight.What + ": allocations in a frame", 0, allocated, "");
        Report(fight.What + ": a frame beside one with bare hands", 2, armed / bare, "");
    }

    CountDishes();
    const double all = ChangeWeapons();
    // A copy, not a reference, since resize destroys the entries beyond the first chapter's count.
    // They are put back after the second measurement.
    auto pairs = WeaponData2Base::AllPairs;
    WeaponData2Base::AllPairs.resize(WeaponData2Base::Chapters[0].size());
    WeaponData2Base::InitializeDataOnly();
    const double few = ChangeWeapons();
    WeaponData2Base::AllPairs = pairs;
    // A ratio near 1 means that a change costs about the same however many weapons there are.
    Report("a change of weapons among all, beside one among the first chapter's", 1.2, all / few, "");
    host::EndWorld();
}

}  // namespace bench
