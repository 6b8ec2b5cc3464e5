/*
 * Turns the named places of a stage into errands and leads the hero through them, nearest first. A
 * place becomes an errand if its name, or the use that the stage has for it, yields a deed. `Run`
 * measures the ways anew before each trip, takes one errand out of the list, walks there and does
 * it. The list of each scene stays in `_left` between calls, so a later call in the same scene
 * goes on with whatever remains.
 */
#include "errands.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "content/maps/stage_map.h"
#include "content/stages/stage_maker.h"
#include "fighter.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "kitchen.h"
#include "progress/game_manager.h"
#include "scene/interactables.h"
#include "scene/scene_data.h"
#include "tables/scenes/scene_table.h"
#include "walk.h"
#include "world/interactable.h"

namespace player {
namespace {

using host::Vec2;
using pellorin::Use;
using redev::quastel::HeroManager;

// What the hero does at a place, by the use that the stage's description names, or by how the place's name
// begins.
constexpr std::pair<Use, Errand::Deed> kNeeds[] = {{Use::Stove, Errand::Cook},
                                                   {Use::Forge, Errand::Forge},
                                                   {Use::Candy, Errand::Strike},
                                                   {Use::Crop, Errand::Strike},
                                                   {Use::Talker, Errand::Talk}};
constexpr std::pair<std::string_view, Errand::Deed> kNames[] = {
    {"Item ", Errand::Talk},    {"First weapon", Errand::Talk}, {"Second weapon", Errand::Talk},
    {"[Talker]", Errand::Talk}, {"Sign ", Errand::Talk},        {"Page ", Errand::Talk},
    {"Chats ", Errand::Talk},   {"Simmer ", Errand::Talk},      {"Log ", Errand::Talk},
    {"Golem ", Errand::Talk},   {"Mission ", Errand::Talk},     {"Chest ", Errand::Strike},
    {"Puddle", Errand::Strike}, {"Wood tree", Errand::Strike},  {"Stop ", Errand::Visit},
    {"Save", Errand::Visit},    {"Cook", Errand::Cook},         {"Forge", Errand::Forge},
};
constexpr std::string_view kPlants[] = {"Leaf",  "Flower", "live", "GlowSpike", "nest",
                                        "Lotus", "Honey",  "Coco", "Corpse",    "Dead"};

constexpr std::string_view kBellEnding = "/Button";  // a bell's name is its door's, followed by this

// The first match wins, so the order matters: bells, then the uses that the stage states for
// exactly this path, then beginnings of names, then plants. An object that is needed both as a
// stove and as a talker gets Cook, because that row comes first in `kNeeds`. A place without a
// deed is no errand.
std::optional<Errand::Deed> DeedAt(std::string_view name, const std::vector<pellorin::NeededObject>& needs) {
    if (name.starts_with("LabDoor") && name.ends_with(kBellEnding)) {
        return Errand::Ring;
    }
    for (const auto& [use, deed] : kNeeds) {
        if (std::ranges::any_of(needs,
                                [&](const auto& need) { return need.Path == name && need.Use == use; })) {
            return deed;
        }
    }
    const auto* known =
        std::ranges::find_if(kNames, [&](const auto& row) { return name.starts_with(row.first); });
    if (known != std::end(kNames)) {
        return known->second;
    }
    // The plant's word may stand anywhere in the name, but upper and lower case count:
    // "wild/RedFlower2" is struck, "wild/flower" is not.
    const bool isPlant =
        name.starts_with("wild/") &&
        std::ranges::any_of(kPlants, [&](std::string_view plant) { return name.find(plant) != name.npos; });
    return isPlant ? std::optional(Errand::Strike) : std::nullopt;
}

void StrikeAt(Vec2 place) {
    constexpr int kBlows = 6;
    constexpr float kTurnTime = 0.05f, kBlowTime = 0.4f;  // seconds
    for (int i = 0; i < kBlows && IsAlive(); ++i) {
        // The side is worked out again before each blow, because the hero may have been moved past
        // the place since the last one. He turns by holding the direction key for a moment, and
        // only if he faces the wrong way, so that he hardly leaves his spot.
        const bool isRight = place.x > HeroManager::Instance->WorldPosition().x;
        if (HeroManager::Instance->FacesRight() != isRight) {
            Press(isRight ? "Right" : "Left", true);
            Wait(kTurnTime);
            LetGo();
        }
        Tap("MainAttack");
        Wait(kBlowTime);
    }
}

void Do(const Errand& errand) {
    switch (errand.What) {
        case Errand::Talk:
            UseWhatIsThere();
            break;
        case Errand::Strike:
            StrikeAt(errand.Place);
            break;
        case Errand::Cook:
            Cook();
            break;
        case Errand::Forge:
            Forge();
            break;
        // Visit and Ring press no key: arriving is all that is done for them. What follows the
        // switch still applies to them.
        default:
            break;
    }
    Settle();
    FightWhoeverIsNear();
}

// Whether the errand needs no visit any more: the bell's door is open, the hero has rested there last, or he
// has made everything at another stove or forge.
bool IsDoneInPassing(const Errand& errand) {
    // The station was added because something new could be made, but an earlier stop may have used
    // that up, so it is asked again just before the trip. `AddStations` marks only Cook and Forge,
    // hence whatever isn't Cook here is Forge.
    if (errand.Again) {
        return errand.What == Errand::Cook ? !CanCookAnew() : !CanForgeAnew();
    }
    const redev::UserData& game = redev::QSManager::Instance->UserData;
    // Cuts the ending off to get the door: "LabDoor3/Button" has 15 characters, the ending 7,
    // which leaves "LabDoor3". For other deeds both the scene and the save point's name must
    // match, as another scene may have a save point of the same name.
    return errand.What == Errand::Ring
               ? !IsShut(errand.Name.substr(0, errand.Name.size() - kBellEnding.size()))
               : game.SceneName == host::ActiveScene().Name() && game.SavePointName == errand.Name;
}

// Returns the nearest errand that the hero can reach, or `errands.end()`.
auto Next(std::vector<Errand>& errands, std::string_view exit) {
    std::vector<Vec2> places;
    std::ranges::transform(errands, std::back_inserter(places), &Errand::Place);
    const host::Object* end = host::Find(exit);
    // Without an object named like the exit, the hero's own place is the goal, so that he needs a
    // way back to where he stands. `ways` has the order of `places` and thus of `errands`.
    const std::vector<int> ways =
        WaysTo(places, end ? end->Position().XY() : HeroManager::Instance->WorldPosition());
    auto next = errands.end();
    int least = INT_MAX;
    for (size_t i = 0; i < ways.size(); ++i) {
        // A negative way marks a place that is out of the question. Of equally long ways the first
        // wins.
        if (ways[i] >= 0 && ways[i] < least) {
            least = ways[i];
            next = errands.begin() + static_cast<std::ptrdiff_t>(i);
        }
    }
    return next;
}

// Adds the stoves and forges if something new can be made: players see an icon over them then.
void AddStations(std::vector<Errand>& errands, std::string_view scene) {
    // Reads the stage's plan anew, since errands already done are no longer in the list. That
    // brings back stations that the hero has used before.
    for (Errand& errand : ErrandsIn(scene)) {
        if ((errand.What == Errand::Cook && CanCookAnew()) ||
            (errand.What == Errand::Forge && CanForgeAnew())) {
            errand.Again = true;
            errands.push_back(std::move(errand));
        }
    }
}

}  // namespace

std::vector<Errand> ErrandsIn(std::string_view scene) {
    std::vector<Errand> errands;
    const auto plan = std::ranges::find(content::AllStages(), scene, &content::StagePlan::Scene);
    if (plan == content::AllStages().end()) {
        return errands;
    }
    constexpr Vec2 kAboveFoot{0, 0.22f};
    const content::StageMap map(plan->Map);
    const auto needs = pellorin::NeedsOfStage(scene).Objects;
    for (const content::StagePlace& place : plan->Places) {
        if (const auto deed = DeedAt(place.Name, needs)) {
            // A mark may occur several times on the map, and each occurrence becomes an errand of
            // its own under the same name.
            for (Vec2 mark : map.Marks(place.Mark)) {
                errands.push_back({std::string(place.Name), mark + kAboveFoot, *deed});
            }
        }
    }
    return errands;
}

std::string_view VerbHere() {
    const auto* things = pellorin::Interactables::Current;
    // A current thing with an empty verb doesn't count, and the older kind of interactable is
    // asked instead.
    if (things && things->LastInteractable() && !things->LastInteractable()->Verb().empty()) {
        return things->LastInteractable()->Verb();
    }
    const auto* older = redev::quastel::Interactable::InReach();
    return older ? older->Verb() : "";
}

void UseWhatIsThere() {
    // The prompts for talking, reading, using, examining, waking, equipping and eating. Any other
    // verb, and the empty one when nothing is in reach, leaves the key alone, so a new harmless
    // prompt has to be added here.
    constexpr std::string_view kHarmless[] = {"交談", "閱讀", "使用", "調查", "叫醒", "裝備", "吃"};
    if (std::ranges::find(kHarmless, VerbHere()) != std::end(kHarmless)) {
        Tap("Interact");
        Wait(0.3f);
        Settle();
    }
}

std::string Errands::Run(std::string_view exit) {
    // A cellar full of monsters takes long, but the hero gives up a jump that he misses again and again.
    constexpr Patience kPatience{.Seconds = 400, .Lives = 4, .InVain = 180};
    constexpr int kMaxTries = 3;
    const std::string scene = host::ActiveScene().Name();
    // An existing list is left as it is, even if it is empty; only the first call in a scene reads
    // the plan.
    const auto [known, isFirst] = _left.try_emplace(scene);
    std::vector<Errand>& errands = known->second;
    if (isFirst) {
        errands = ErrandsIn(scene);
    }
    // The loop also ends when the scene changes, for instance because the hero died and woke up
    // elsewhere; the rest of the list then waits for his return.
    for (bool isLast = false; host::ActiveScene().Name() == scene;) {
        const auto next = Next(errands, exit);
        if (next == errands.end()) {
            // The first time that nothing can be reached, the stations get another chance; the
            // second time, the loop ends. `isLast` is never reset, so stations are added at most
            // once per call. Errands without a way stay in the list for a later call.
            if (std::exchange(isLast, true)) {
                for (const Errand& missed : errands) {
                    host::LogMessage(fmt::format("he knows no way to {} and back", missed.Name));
                }
                break;
            }
            AddStations(errands, scene);
            continue;
        }
        // Copied first, because erasing invalidates the iterator. The errand leaves the list
        // before the trip, so a failed one isn't tried forever.
        Errand errand = *next;
        errands.erase(next);
        if (IsDoneInPassing(errand)) {
            continue;
        }
        const std::string failure = FightHeroTo(errand.Place, kPatience);
        if (failure.starts_with("locked in")) {
            return failure;
        }
        if (failure.empty()) {
            LiveThrough([&] { Do(errand); });
        } else {
            host::LogMessage(fmt::format("he doesn't get to {}: {}", errand.Name, failure));
            // With three tries, a bell goes back into the list after the first and second failure
            // and is dropped after the third. Other errands are dropped at once.
            if (errand.What == Errand::Ring &&
                ++errand.Tries < kMaxTries) {  // a fight may have kept the hero from ringing
                errands.push_back(errand);
            }
            Settle();
        }
    }
    return {};
}

}  // namespace player
