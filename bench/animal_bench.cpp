#include <algorithm>
#include <iterator>
#include <limits>

#include "combat/defensive.h"
#include "compare.h"
#include "content/wildlife/creatures.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "rooms.h"

namespace bench {
namespace {

constexpr std::string_view kRoom = R"(
#..............................#
#..............................#
#..............................#
#..............................#
#..............................#
#..............................#
#...............@..............#
################################
)";
constexpr std::string_view kKinds[] = {"PipiShrimp", "Toad",   "Snail",        "TreePerson", "Poppy",
                                       "FlyRibbon",  "Ribbon", "SimpleRibbon", "RedRibbon",  "TeaElf",
                                       "Cow",        "Bull",   "BullKid"};
constexpr int kCountOfEach = 3;
constexpr int kSettlingFrames = 1800, kMeasuredFrames = 600, kFramesPerSecond = 60;  // frames
constexpr int kMaxSeconds = 60;

}  // namespace

// As many animals as can be awake at the same time; more would sleep. They eat, flee and fight.
void CountAnimals() {
    host::OpenOffscreen();
    host::StartHost();
    EnterRoom("Wild", kRoom, [](const content::StageMap&) {});
    redev::IHero::Instance->Defender()->isSandBag = true;
    const double alone = BestFrame(kMeasuredFrames);
    for (int i = 0; i < kCountOfEach * static_cast<int>(std::size(kKinds)); ++i) {
        const float side = static_cast<float>(i % 20) * 0.28f - 2.7f;
        content::PlaceCreature(kKinds[static_cast<size_t>(i) % std::size(kKinds)],
                               redev::IHero::Instance->WorldPosition() + host::Vec2{side, 0.1f});
    }
    Step(kFramesPerSecond);
    const double first = BestFrame(kFramesPerSecond);  // while all are alive
    Step(kSettlingFrames);
    // Counts the second with the fewest allocations: in others an animal does something for the first time,
    // and keeps the memory for it.
    long allocations = std::numeric_limits<long>::max();
    for (int second = 0; second < kMaxSeconds && allocations > 0; ++second) {
        const long before = Allocations();
        Step(kFramesPerSecond);
        allocations = std::min(allocations, Allocations() - before);
    }
    // Divided by the time for the hero alone, because both depend on the machine.
    const double each = (first - alone) / (kCountOfEach * static_cast<double>(std::size(kKinds)));
    Report("39 animals about the hero: what each adds to a frame, beside one with him alone", 0.5,
           each / alone, "");
    Report("39 animals about the hero: allocations in a steady second", 0, static_cast<double>(allocations),
           "");
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
