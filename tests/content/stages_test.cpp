#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "content/people/people.h"
#include "content/stages/stage_maker.h"
#include "framework/collections.h"
#include "framework/creature_states.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"
#include "stage_walk.h"
#include "tables/monsters/monster_list.h"
#include "tables/scenes/scene_table.h"

namespace content {
// Places that need the air jump, the air dash or the wall climb may be anywhere. But every entrance leads to
// every exit, and the hero is never trapped.
TEST(Stages, AreWalkedFromEveryEntranceToEveryExit) {
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        for (int column = 0; column < map.Width(); ++column) {
            EXPECT_TRUE(map.IsSolid(column, 0)) << "one falls out of column " << column;
        }
        std::vector<host::Vec2> entrances{map.Mark('@')}, exits, talks;
        for (const pellorin::NeededObject& object : pellorin::NeedsOfStage(plan.Scene).Objects) {
            const host::Vec2 place = StageWalk::PlaceOf(plan, map, object.Path);
            if (object.Use == pellorin::Use::Arrival) {
                entrances.push_back(place);
            } else if (object.Use == pellorin::Use::Exit || object.Use == pellorin::Use::Trigger) {
                (object.Use == pellorin::Use::Exit ? exits : talks).push_back(place);
            }
        }
        if (exits.empty()) {  // the story takes the hero away
            exits = talks;
        }
        if (exits.empty()) {  // or the end of its fight
            continue;
        }
        const StageWalk::Moves moves = StageWalk::Of(plan, map).From(entrances);
        for (host::Vec2 exit : exits) {
            const auto distances = StageWalk::Distances(moves, {exit});
            for (host::Vec2 entrance : entrances) {
                EXPECT_TRUE(distances.contains(StageWalk::CellAt(entrance)))
                    << "from x " << entrance.x << " to " << exit.x;
            }
        }
        for (const StageWalk::Moves& all : {moves, StageWalk::Of(plan, map, true).From(entrances)}) {
            const auto distances = StageWalk::Distances(all, exits);
            const auto shut =
                std::ranges::find_if(all, [&](const auto& move) { return !distances.contains(move.first); });
            if (shut != all.end()) {
                const auto [column, row] = shut->first;
                ADD_FAILURE() << "no way out of column " << column << ", row " << row
                              << " from below, and maybe of others";
            }
        }
    }
}

// The hero gets out over a bank, or over a plank that lies at the surface. A plank higher up has to be
// reached from the ground, too.
TEST(Stages, WhoFallsIntoWaterGetsOutOfIt) {
    const auto cellOf = [](float place) { return static_cast<int>(std::lround(place / StageMap::kCell)); };
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        for (const Pond& pond : map.Ponds()) {
            const int first = cellOf(pond.Surface.x), row = cellOf(pond.Surface.y) - 1;
            const int end = first + static_cast<int>(pond.Bottoms.size());
            const auto isBank = [&](int column) {
                return map.IsSolid(column, row) && !map.IsSolid(column, row + 1);
            };
            bool isOpen = false, hasLanding = isBank(first - 1) || isBank(end);
            for (int column = first; column < end; ++column) {
                isOpen |= !map.IsSolid(column, row + 1);
                hasLanding |= map.At(column, row) == '=';
                if (map.At(column, row + 1) == '=' && map.At(column - 1, row + 1) != '=') {
                    int last = column;
                    while (map.At(last + 1, row + 1) == '=') {
                        ++last;
                    }
                    EXPECT_GE(last, end) << "a plank hangs over the water at column " << column;
                }
            }
            EXPECT_TRUE(hasLanding || !isOpen) << "no way out of the water at column " << first;
        }
    }
}

// Where the hero may be soon after he wakes at a mark while a key is pressed: up to three steps aside, or
// below an edge over which he has run.
std::vector<host::Vec2> PlacesAround(const StageMap& map, host::Vec2 mark) {
    const auto [column, row] = StageWalk::CellAt(mark);
    const auto holds = [&map](int x, int y) {
        return std::string_view("#=~/\\").find(map.At(x, y)) != std::string_view::npos;
    };
    std::vector<host::Vec2> places{mark};
    for (int side : {-1, 1}) {
        int lands = row;
        for (int steps = 1; steps <= 3 && lands == row && !map.IsSolid(column + side * steps, row); ++steps) {
            while (lands > 0 && !holds(column + side * steps, lands - 1)) {
                --lands;
            }
            places.push_back(mark + host::Vec2(side * steps, lands - row) * StageMap::kCell);
        }
    }
    return places;
}

// Whether a monster can come on the level or down, and not from farther aside than it wakes. Monsters also
// come to a hero whom they don't see, but few of them jump.
bool WalksDownTo(const StageMap& map, host::Vec2 from, host::Vec2 to, int aside) {
    const StageWalk::Cell goal = StageWalk::CellAt(to);
    std::vector<StageWalk::Cell> open{StageWalk::CellAt(from)};
    std::set<StageWalk::Cell> reached(open.begin(), open.end());
    while (!open.empty()) {
        const auto [column, row] = open.back();
        open.pop_back();
        for (StageWalk::Cell next :
             {StageWalk::Cell{column - 1, row}, {column + 1, row}, {column, row - 1}}) {
            if (next.second >= goal.second && std::abs(next.first - goal.first) <= aside &&
                !map.IsSolid(next.first, next.second) && reached.insert(next).second) {
                open.push_back(next);
            }
        }
    }
    return reached.contains(goal);
}

// Whether a talk begins as the hero comes by, and holds him until all is said.
bool IsMoment(std::string_view stage, std::string_view name) {
    const pellorin::SceneData* description = pellorin::SceneData2::Find(stage);
    return name.starts_with("Story ") || name.starts_with("Lab ") ||
           (description && std::ranges::any_of(description->Triggers, [name](const auto& trigger) {
                pellorin::StageNeeds script;
                if (trigger.first == name && dynamic_cast<const pellorin::Trigger*>(trigger.second.get())) {
                    trigger.second->AddNeeds(script, name);
                }
                return !script.Said.empty();
            }));
}

// After the hero has woken, come through a door, cooked, forged or been spoken to, he is safe as long as he
// does nothing: he sees no monster, and no monster sees him or comes to him. Within three steps of a save
// point no monster sees him, either. An animal that hunts the hero wakes when he is near it, so none lives so
// near to a save point or a stop that it could come to him while he rests, nor to a talk that begins by
// itself. Beside such a talk there is also nothing to strike: the key that strikes skips lines.
TEST(Stages, NobodyWaitsInSightOfASavePointADoorAStoveOrATalk) {
    pellorin::RegisterMonsters();
    pellorin::MonsterData2::Initialize();
    constexpr std::string_view kMonsterPrefix = "monster/";
    constexpr int kCellsAside = 11, kCellsAbove = 6, kCellsBelow = 5;                  // on the screen
    constexpr float kWakingDistance = 10, kClimbingHeight = 2, kStrikingDistance = 5;  // cells
    constexpr std::array<std::string_view, 3> kStruck{"wild/", "Wood tree", "Chest "};
    constexpr std::array<std::string_view, 9> kWalkers{"wild/Snail",  "wild/PipiShrimp", "wild/Toad",
                                                       "wild/Crab",   "wild/Slime",      "wild/Mushroom",
                                                       "wild/Spider", "wild/Mantis",     "wild/Durian"};
    constexpr std::array<std::string_view, 7> kFliers{
        "wild/SimpleRibbon", "wild/FireFly",   "wild/FlyRibbon",      "wild/Ribbon",
        "wild/RedRibbon",    "wild/SniperFly", "wild/DeadFireFly_Big"};
    const auto sees = [](const StageMap& map, host::Vec2 from, host::Vec2 to) {
        constexpr int kSteps = 40;
        for (int i = 1; i < kSteps; ++i) {
            const auto [column, row] = StageWalk::CellAt(host::Lerp(from, to, i / float{kSteps}));
            if (map.IsSolid(column, row)) {
                return false;
            }
        }
        return true;
    };
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        const std::vector<pellorin::NeededObject> needs = pellorin::NeedsOfStage(plan.Scene).Objects;
        const auto isSafe = [&](std::string_view name) {
            constexpr std::string_view kSafe[] = {"Save", "Stop ", "Exit", "[StartPoint]", "Cook", "Forge"};
            return std::ranges::any_of(kSafe, [&](auto kind) { return name.starts_with(kind); }) ||
                   IsMoment(plan.Scene, name) ||
                   std::ranges::any_of(needs, [&](const pellorin::NeededObject& need) {
                       return need.Path == name &&
                              (need.Use == pellorin::Use::Stove || need.Use == pellorin::Use::Forge);
                   });
        };
        for (const StagePlace& safe : plan.Places) {
            const bool isRest = safe.Name.starts_with("Save") || safe.Name.starts_with("Stop ");
            const bool isMoment = IsMoment(plan.Scene, safe.Name);
            for (const StagePlace& other : plan.Places) {
                const bool flies = redev::Contains(kFliers, other.Name);
                const bool hunts = (isRest || isMoment) && (flies || redev::Contains(kWalkers, other.Name));
                const bool isStruck = isMoment && std::ranges::any_of(kStruck, [&other](auto kind) {
                                          return other.Name.starts_with(kind);
                                      });
                for (host::Vec2 from : map.Marks(safe.Mark)) {
                    for (host::Vec2 to : map.Marks(other.Mark)) {
                        const host::Vec2 away = (to - from) / StageMap::kCell;
                        const bool comes = hunts && away.Length() <= kWakingDistance &&
                                           (flies || std::abs(away.y) <= kClimbingHeight);
                        const bool isNear = isStruck && away.Length() < kStrikingDistance;
                        EXPECT_FALSE((comes || isNear) && sees(map, from, to))
                            << other.Name << " is " << away.x << ", " << away.y << " from " << safe.Name;
                    }
                }
            }
            for (const StagePlace& foe : plan.Places) {
                if (!isSafe(safe.Name) || !foe.Name.starts_with(kMonsterPrefix)) {
                    continue;
                }
                const auto& kind =
                    pellorin::MonsterData2::FindByString(foe.Name.substr(kMonsterPrefix.size()));
                const bool moves = !dynamic_cast<const pellorin::DontMove*>(kind.MovingMethodData.get());
                const std::vector<host::Vec2> stands = safe.Name.starts_with("Save")
                                                           ? PlacesAround(map, map.Mark(safe.Mark))
                                                           : map.Marks(safe.Mark);
                for (host::Vec2 from : stands) {
                    if (const auto [column, row] = StageWalk::CellAt(from); map.At(column, row - 1) == '.') {
                        continue;  // the upper end of an area: the hero is held on its ground
                    }
                    for (host::Vec2 to : map.Marks(foe.Mark)) {
                        const host::Vec2 away = (to - from) / StageMap::kCell;
                        const bool isInPicture = std::abs(away.x) <= kCellsAside && away.y <= kCellsAbove &&
                                                 away.y >= -kCellsBelow;
                        EXPECT_FALSE(isInPicture && (sees(map, from, to) ||
                                                     (moves && WalksDownTo(map, to, from, kCellsAside))))
                            << foe.Name << " is " << away.x << ", " << away.y << " from " << safe.Name;
                    }
                }
            }
        }
    }
}

// Planks carry only those walkers whose record says `CanDownThrough`. All others fall as soon as the hero
// comes near, to where he doesn't fight them.
TEST(Stages, WalkersStandOnWhatCarriesThem) {
    pellorin::RegisterMonsters();
    pellorin::MonsterData2::Initialize();
    constexpr std::string_view kMonsterPrefix = "monster/";
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& place : plan.Places) {
            if (!place.Name.starts_with(kMonsterPrefix)) {
                continue;
            }
            const auto& kind = pellorin::MonsterData2::FindByString(place.Name.substr(kMonsterPrefix.size()));
            const auto* moves = kind.MovingMethodData.get();
            const bool walks = !moves || dynamic_cast<const pellorin::GroundMoverData*>(moves);
            for (host::Vec2 mark : map.Marks(place.Mark)) {
                auto [column, row] = StageWalk::CellAt(mark);
                while (row > 0 &&
                       std::string_view("#/\\=").find(map.At(column, row - 1)) == std::string_view::npos) {
                    --row;
                }
                EXPECT_FALSE(walks && !kind.CanDownThrough && map.At(column, row - 1) == '=')
                    << plan.Scene << ": " << place.Name << " at column " << column;
            }
        }
    }
}

// Each way into a stage shows a door at its mark, though it may be shut: nobody comes out of a bare wall.
// Only the last fight has no door.
TEST(Stages, EachWayInHasItsMark) {
    for (const StagePlan& plan : AllStages()) {
        for (const pellorin::NeededObject& object : pellorin::NeedsOfStage(plan.Scene).Objects) {
            if (object.Use == pellorin::Use::Arrival && plan.Scene != "_Chpt03_FinalBoss") {
                EXPECT_TRUE(std::ranges::count(plan.Places, object.Path, &StagePlace::Name))
                    << plan.Scene << ": " << object.Path;
            }
        }
    }
}

// Signs, pages and missions. Some are shown by themselves, some only if the player presses the key, and one
// says what to cook.
bool IsNotice(std::string_view name) {
    constexpr std::string_view kKinds[] = {"Sign ", "Page ", "Mission "};
    return std::ranges::any_of(kKinds, [=](auto kind) { return name.starts_with(kind); });
}

// If a sign is within reach as well, the key uses the thing that the hero came to first.
TEST(Stages, NoSignStandsBesideADoorOrAStove) {
    constexpr float kMinDistance = 3 * StageMap::kCell;
    constexpr std::string_view kUsed[] = {"Exit", "Cook", "Forge", "Stop"};
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& sign : plan.Places) {
            for (const StagePlace& thing : plan.Places) {
                const auto begins = [&thing](auto kind) { return thing.Name.starts_with(kind); };
                if (!IsNotice(sign.Name) || std::ranges::none_of(kUsed, begins)) {
                    continue;
                }
                for (host::Vec2 there : map.Marks(thing.Mark)) {
                    const host::Vec2 away = map.Mark(sign.Mark) - there;
                    EXPECT_FALSE(away.y == 0 && std::abs(away.x) < kMinDistance)
                        << plan.Scene << ": " << sign.Name << " stands before " << thing.Name;
                }
            }
        }
    }
}

// A cook stands to the left of his stove, up to two cells away.
TEST(Stages, CooksAndSignsStandOnFreeGround) {
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        const std::vector<pellorin::NeededObject> needs = pellorin::NeedsOfStage(plan.Scene).Objects;
        for (const StagePlace& place : plan.Places) {
            const bool isStove =
                place.Name == "Cook" || std::ranges::any_of(needs, [&](const pellorin::NeededObject& need) {
                    return need.Use == pellorin::Use::Stove && need.Path == place.Name;
                });
            if (!isStove && !IsNotice(place.Name)) {
                continue;
            }
            const auto [column, row] = StageWalk::CellAt(map.Mark(place.Mark));
            for (int x = column - (isStove ? 2 : 0); x <= column; ++x) {
                const bool hasGround = map.IsSolid(x, row - 1) || map.At(x, row - 1) == '=';
                EXPECT_TRUE(hasGround && !map.IsSolid(x, row)) << plan.Scene << ": " << place.Name;
            }
        }
    }
}

// When the hero wakes, the player may already hold a key, or may only watch: in neither case does anything
// hurt the hero or lead him away. For monsters and lasers the tests beside this one are stricter. Chests and
// things to take have no forks within two steps, because items that fall out would lie among the forks.
TEST(Stages, NothingHurtsWithinThreeStepsOfASavePoint) {
    constexpr float kReachDistance = 3 * StageMap::kCell + 0.12f;  // units, with half of the hero's width
    constexpr float kBesideThings = 2 * StageMap::kCell + 0.12f;
    struct Danger {
        pellorin::Use Use;
        float Half;  // units to each side of its mark
    };
    constexpr Danger kDangers[] = {{pellorin::Use::Spike, 0.25f},
                                   {pellorin::Use::Step, 0.5f},
                                   {pellorin::Use::Floor, 0.5f},
                                   {pellorin::Use::Portal, 0.45f}};
    constexpr std::array<std::string_view, 2> kHarmlessAnimals{"wild/GlowSpikeMushRoom", "wild/TeaElf"};
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        const std::vector<pellorin::NeededObject> needs = pellorin::NeedsOfStage(plan.Scene).Objects;
        const auto halfOf = [&](std::string_view name) {  // 0 if it is harmless
            float half = name.starts_with("wild/") && !redev::Contains(kHarmlessAnimals, name) ? 0.25f : 0;
            for (const pellorin::NeededObject& need : needs) {
                const auto* danger = std::ranges::find(kDangers, need.Use, &Danger::Use);
                if (danger != std::end(kDangers) && need.Path.starts_with(name.substr(0, name.find('*')))) {
                    half = std::max(half, danger->Half);
                }
            }
            return half;
        };
        std::vector<std::pair<std::string_view, host::Area>> dangers;
        for (const StagePlace& place : plan.Places) {
            const std::vector<host::Vec2>& marks = map.Marks(place.Mark);
            const bool isArea = place.Name.starts_with("---Mechanic---/HotSand") ||
                                place.Name.starts_with("---Mechanic---/Sandstorm_Strong");
            if (isArea) {  // from one corner to the other
                const host::Vec2 half{StageMap::kCell / 2, 0};
                dangers.push_back({place.Name, {marks.front() - half, marks.back() + half}});
            } else if (const host::Vec2 half{halfOf(place.Name), 0}; half.x > 0) {
                for (host::Vec2 mark : marks) {
                    dangers.push_back({place.Name, {mark - half, mark + half}});
                }
            }
        }
        for (const StagePlace& safe : plan.Places) {
            const bool isSave = safe.Name.starts_with("Save");
            if (!isSave && !safe.Name.starts_with("Chest ") && !safe.Name.starts_with("Item ")) {
                continue;
            }
            const float reach = isSave ? kReachDistance : kBesideThings;
            const auto near = host::Area::Around(map.Mark(safe.Mark), {2 * reach, 2 * reach});
            for (const auto& [name, place] : dangers) {
                const bool counts = isSave || name.starts_with("IceSpike");
                EXPECT_FALSE(counts && place.Overlaps(near))
                    << plan.Scene << ": " << name << " beside " << safe.Name;
            }
        }
    }
}

// Otherwise the player would take another door for the way back. Once the waiting car is gone, the hero
// begins elsewhere.
TEST(Stages, WhoArrivesStandsBeforeTheDoorThatLeadsBack) {
    constexpr std::string_view kRoad = "_Chpt02_mountain_C04", kLaterStart = "Savepoint_RecycleBin (1)";
    for (const auto& [from, stage] : pellorin::SceneData2::Table()) {
        for (const pellorin::StageNeeds::Way& way : stage->Needs().Ways) {
            const auto plan = std::ranges::find(AllStages(), way.Scene, &StagePlan::Scene);
            if (plan == AllStages().end()) {
                continue;
            }
            const StageMap map(plan->Map);
            const auto nearestDoor = [&](std::string_view arrival, bool leadsBack) {
                float nearest = 1000;
                for (const pellorin::NeededObject& door : pellorin::NeedsOfStage(way.Scene).Objects) {
                    if (door.Use == pellorin::Use::Exit && (door.State == from) == leadsBack) {
                        const host::Vec2 away = StageWalk::PlaceOf(*plan, map, door.Path) -
                                                StageWalk::PlaceOf(*plan, map, arrival);
                        nearest = std::min(nearest, away.Length());
                    }
                }
                return nearest;
            };
            for (std::string_view arrival :
                 {std::string_view(way.Entrance), way.Scene == kRoad ? kLaterStart : way.Entrance}) {
                const float back = nearestDoor(arrival, true);
                EXPECT_TRUE(back == 1000 || back <= nearestDoor(arrival, false))
                    << "from " << from << " to " << way.Scene << ", " << arrival;
            }
        }
    }
}

// After a death the hero wakes at the last save point that he has touched. If there is none on his way into a
// stage, that is one in the stage before. If a boss's room has none, there is one before its door.
TEST(Stages, WhoArrivesPassesASavePointBeforeAnythingHurts) {
    constexpr int kStrikingDistance = 4, kMaxCellsOver = 5;  // cells
    constexpr std::array<std::string_view, 2> kHarmlessAnimals{"wild/GlowSpikeMushRoom", "wild/TeaElf"};
    for (const StagePlan& plan : AllStages()) {
        SCOPED_TRACE(plan.Scene);
        const StageMap map(plan.Map);
        std::vector<StageWalk::Cell> saves, dangers;
        for (const StagePlace& place : plan.Places) {
            const bool hurts =
                place.Name.starts_with("monster/") ||
                (place.Name.starts_with("wild/") && !redev::Contains(kHarmlessAnimals, place.Name));
            for (host::Vec2 mark : map.Marks(place.Mark)) {
                if (hurts || place.Name.starts_with("Save")) {
                    (hurts ? dangers : saves).push_back(StageWalk::CellAt(mark));
                }
            }
        }
        if (saves.empty()) {
            continue;
        }
        const host::Vec2 begins = map.Mark('@');
        host::Vec2 door{-1000, 0};  // the door by which the story leads the hero in
        for (const pellorin::NeededObject& object : pellorin::NeedsOfStage(plan.Scene).Objects) {
            const host::Vec2 place = StageWalk::PlaceOf(plan, map, object.Path);
            if (object.Use == pellorin::Use::Arrival &&
                (place - begins).Length() < (door - begins).Length()) {
                door = place;
            }
        }
        const auto isSaved = [&saves](StageWalk::Cell from, StageWalk::Cell to) {
            return std::ranges::any_of(saves, [&](StageWalk::Cell save) {
                const auto [left, right] = std::minmax(from.first, to.first);
                const auto [low, high] = std::minmax(from.second, to.second);
                return left <= save.first && save.first <= right && low <= save.second + kMaxCellsOver &&
                       high >= save.second;
            });
        };
        const StageWalk::Moves moves = StageWalk::Of(plan, map).From({door.x < 0 ? begins : door});
        std::vector<StageWalk::Cell> open{StageWalk::CellAt(door.x < 0 ? begins : door)};
        std::set<StageWalk::Cell> unsaved(open.begin(), open.end());
        while (!open.empty()) {
            const StageWalk::Cell here = open.back();
            open.pop_back();
            for (const auto& [to, move] : moves.at(here)) {
                if (!isSaved(here, to) && unsaved.insert(to).second) {
                    open.push_back(to);
                }
            }
        }
        for (const auto& [x, y] : dangers) {
            EXPECT_TRUE(std::ranges::none_of(unsaved,
                                             [&](StageWalk::Cell cell) {
                                                 return std::abs(cell.first - x) <= kStrikingDistance &&
                                                        std::abs(cell.second - y) <= kStrikingDistance;
                                             }))
                << "what waits in column " << x << ", row " << y << " from below";
        }
    }
}

// Without a save point beside the stop, the hero would wake in the place from which he travelled there.
TEST(Stages, EachStopHasASavePointBesideIt) {
    constexpr float kReachDistance = 5 * StageMap::kCell;
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& stop : plan.Places) {
            if (!stop.Name.starts_with("Stop ")) {
                continue;
            }
            const auto isBeside = [&](const StagePlace& place) {
                const host::Vec2 away = map.Mark(place.Mark) - map.Mark(stop.Mark);
                return place.Name.starts_with("Save") && away.y == 0 && std::abs(away.x) <= kReachDistance;
            };
            EXPECT_TRUE(std::ranges::any_of(plan.Places, isBeside)) << plan.Scene << ": " << stop.Name;
        }
    }
}

// A player who has lost to a boss wants to be back at once.
TEST(Stages, ASavePointStandsNearEachBossOrBeforeHisDoor) {
    constexpr float kMaxRunDistance = 7;  // units: the hero runs for three seconds
    constexpr std::array<std::pair<std::string_view, std::string_view>, 5> kBosses{{
        {"_5_Home2", "Exit Head to VineGolemBossRoom"},
        {"_6_1BauZhanYen", "Exit Head to WangCaiBossRoom"},
        {"_14_AreRiShan_GrillBossRoom_pelkoRemaster", "Boss GrillKing"},
        {"_16_FrozenSoilCancerZone", "Exit ToShawamaBossRoom"},
        {"_Chpt03_09_BeforeFinalBoss", "ExitTail"},
    }};
    for (const auto& [scene, boss] : kBosses) {
        const StagePlan& plan = *std::ranges::find(AllStages(), scene, &StagePlan::Scene);
        const StageMap map(plan.Map);
        const host::Vec2 place = StageWalk::PlaceOf(plan, map, boss);
        EXPECT_TRUE(std::ranges::any_of(plan.Places, [&](const StagePlace& save) {
            const host::Vec2 away = map.Mark(save.Mark) - place;
            return save.Name.starts_with("Save") && away.y == 0 && std::abs(away.x) <= kMaxRunDistance;
        })) << scene;
    }
}

// If only a fight leads on, the hero can prepare for it in the stage, or go back to do so.
TEST(Stages, WhoCanOnlyGoOnByAFightHasAStoveAndAnAnvilOrAWayBack) {
    using pellorin::Use;
    constexpr std::string_view kCameraRangePath = "/DetainCameraRange";
    constexpr int kLeapHeight = 4;  // cells
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        const std::vector<pellorin::NeededObject> needs = pellorin::NeedsOfStage(plan.Scene).Objects;
        const auto placesOf = [&](Use use) {
            std::vector<host::Vec2> places;
            for (const pellorin::NeededObject& object : needs) {
                if (object.Use == use) {
                    places.push_back(StageWalk::PlaceOf(plan, map, object.Path));
                }
            }
            return places;
        };
        for (const StagePlace& fight : plan.Places) {
            if (std::ranges::find(needs, std::string(fight.Name).append(kCameraRangePath),
                                  &pellorin::NeededObject::Path) == needs.end()) {
                continue;
            }
            SCOPED_TRACE(std::string(plan.Scene).append(": ").append(fight.Name));
            const StageWalk::Cell one = StageWalk::CellAt(map.Marks(fight.Mark).front()),
                                  other = StageWalk::CellAt(map.Marks(fight.Mark).back());
            const auto isBegun = [=](StageWalk::Cell from, StageWalk::Cell to) {
                return std::min(from.first, to.first) <= std::max(one.first, other.first) &&
                       std::max(from.first, to.first) >= std::min(one.first, other.first) &&
                       std::min(from.second, to.second) <= std::max(one.second, other.second) + kLeapHeight &&
                       std::max(from.second, to.second) >= std::min(one.second, other.second);
            };
            std::vector<host::Vec2> entrances = placesOf(Use::Arrival);
            entrances.push_back(map.Mark('@'));
            StageWalk::Moves moves = StageWalk::Of(plan, map).From(entrances);
            for (auto& [from, next] : moves) {
                std::erase_if(next, [&, here = from](const auto& move) {
                    return !move.second.Rides && isBegun(here, move.first);
                });
            }
            const auto out = StageWalk::Distances(moves, placesOf(Use::Exit)),
                       stoves = StageWalk::Distances(moves, placesOf(Use::Stove)),
                       anvils = StageWalk::Distances(moves, placesOf(Use::Forge));
            std::vector<StageWalk::Cell> open;
            std::ranges::transform(entrances, std::back_inserter(open),
                                   [](host::Vec2 place) { return StageWalk::CellAt(place); });
            std::set<StageWalk::Cell> seen(open.begin(), open.end());
            while (!open.empty()) {
                const StageWalk::Cell here = open.back();
                open.pop_back();
                EXPECT_TRUE(out.contains(here) || (stoves.contains(here) && anvils.contains(here)))
                    << "column " << here.first << ", row " << here.second << " from below";
                for (const auto& [to, move] : moves[here]) {
                    if (seen.insert(to).second) {
                        open.push_back(to);
                    }
                }
            }
        }
    }
}

// The hero can step back from a monster's blow on one side at least.
TEST(Stages, NobodyFightsBetweenForks) {
    constexpr float kSteps = 5 * StageMap::kCell;
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        const auto forks = std::ranges::find_if(
            plan.Places, [](const StagePlace& place) { return place.Name.starts_with("IceSpike"); });
        for (const StagePlace& foe : plan.Places) {
            if (forks == plan.Places.end() || !foe.Name.starts_with("monster/")) {
                continue;
            }
            for (host::Vec2 stands : map.Marks(foe.Mark)) {
                const auto hasForks = [&](float side) {
                    return std::ranges::any_of(map.Marks(forks->Mark), [&](host::Vec2 fork) {
                        const float away = (fork.x - stands.x) * side;
                        return fork.y == stands.y && away > 0 && away <= kSteps;
                    });
                };
                EXPECT_FALSE(hasForks(-1) && hasForks(1))
                    << plan.Scene << ": " << foe.Name << " at x " << stands.x;
            }
        }
    }
}

// A scorpion holds the hero with its sting. No other monster is so near that it wakes and comes meanwhile.
TEST(Stages, ScorpionsLiveAlone) {
    constexpr int kCellsAside = 10;  // farther away from the hero monsters rest
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        std::vector<host::Vec2> scorpions, monsters;
        for (const StagePlace& place : plan.Places) {
            const std::vector<host::Vec2>& marks = map.Marks(place.Mark);
            if (place.Name == "monster/Desert_Scorpion") {
                scorpions = marks;
            }
            if (place.Name.starts_with("monster/")) {
                monsters.insert(monsters.end(), marks.begin(), marks.end());
            }
        }
        for (host::Vec2 scorpion : scorpions) {
            for (host::Vec2 other : monsters) {
                EXPECT_FALSE(other != scorpion && (WalksDownTo(map, other, scorpion, kCellsAside) ||
                                                   WalksDownTo(map, scorpion, other, kCellsAside)))
                    << plan.Scene << ": columns " << scorpion.x / StageMap::kCell << " and "
                    << other.x / StageMap::kCell;
            }
        }
    }
}

// The hero has no time to avoid a beam when a ball comes at him, when he stands still to ring a bell, and
// just after waking, when the player doesn't watch the ceiling yet.
TEST(Stages, NoLaserBurnsWhereBallsComeNorOverABellOrASavePoint) {
    constexpr float kBesideBell = 0.3f, kBeforeBall = redev::StateOutOfHeroSight::X,
                    kStoreyHeight = 2;  // units
    struct Laser {
        std::string_view Name;
        float Left, Right;  // units from its mark, within which it burns
    };
    constexpr Laser kLasers[] = {{"LaserTrap", -1.5f, 1.5f}, {"AllBlock/MovingBlock", -0.6f, 2.1f}};
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        const auto floorBelow = [&map](host::Vec2 place) {
            auto [column, row] = StageWalk::CellAt(place);
            while (row > 0 && !map.IsSolid(column, row - 1)) {
                --row;
            }
            return static_cast<float>(row) * StageMap::kCell;
        };
        for (const StagePlace& burnt : plan.Places) {
            const bool isStoodAt = burnt.Name.ends_with("/Button") || burnt.Name.starts_with("LaserDoor") ||
                                   burnt.Name.starts_with("Save");
            if (!isStoodAt && burnt.Name != "monster/Lab_DeadlyBall") {
                continue;
            }
            const float around = isStoodAt ? kBesideBell : kBeforeBall;
            for (const StagePlace& place : plan.Places) {
                const auto laser = std::ranges::find_if(
                    kLasers, [&place](const Laser& kind) { return place.Name.starts_with(kind.Name); });
                if (laser == std::end(kLasers)) {
                    continue;
                }
                for (host::Vec2 hangs : map.Marks(place.Mark)) {
                    for (host::Vec2 stands : map.Marks(burnt.Mark)) {
                        const float aside = stands.x - hangs.x;
                        const bool burns = aside > laser->Left - around && aside < laser->Right + around &&
                                           std::abs(stands.y - floorBelow(hangs)) < kStoreyHeight;
                        EXPECT_FALSE(burns) << plan.Scene << ": " << place.Name << " at x " << hangs.x
                                            << " burns at " << burnt.Name << ", x " << stands.x;
                    }
                }
            }
        }
    }
}

// People stand side by side, so one of them may be beyond the edge, or in the wall.
TEST(Stages, WhoStandsInCompanyHasGroundBelowHim) {
    constexpr float kHalfFootWidth = 0.2f;  // units to either side
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& place : plan.Places) {
            for (std::string_view kind : {"Chats ", "[Talker]"}) {
                if (!place.Name.starts_with(kind)) {
                    continue;
                }
                const auto figures = FiguresOf(place.Name.substr(kind.size()));
                const float aside =
                    kTalkerDistance * static_cast<float>(figures.size() - 1) / 2 + kHalfFootWidth;
                for (host::Vec2 mark : map.Marks(place.Mark)) {
                    for (float x = mark.x - aside; x <= mark.x + aside; x += StageMap::kCell / 2) {
                        const auto [column, row] = StageWalk::CellAt({x, mark.y});
                        EXPECT_TRUE(!map.IsSolid(column, row) && map.At(column, row - 1) != '.')
                            << plan.Scene << ": " << place.Name << " at column " << column;
                    }
                }
            }
        }
    }
}

// A moment of the story also holds a hero who is in the air. He must not fall out of the speaker's sight.
TEST(Stages, WhoIsHeldForAMomentOfTheStoryLandsBesideIt) {
    constexpr float kCatchingDistance = 1.2f;  // units to either side
    constexpr int kMaxDepth = 3;               // cells
    for (const StagePlan& plan : AllStages()) {
        const StageMap map(plan.Map);
        for (const StagePlace& place : plan.Places) {
            if (!place.Name.starts_with("Story ")) {
                continue;
            }
            for (host::Vec2 mark : map.Marks(place.Mark)) {
                for (float x = mark.x - kCatchingDistance; x <= mark.x + kCatchingDistance;
                     x += StageMap::kCell / 2) {
                    const auto [column, row] = StageWalk::CellAt({x, mark.y});
                    int depth = 0;
                    while (depth <= kMaxDepth && map.At(column, row - 1 - depth) == '.') {
                        ++depth;
                    }
                    EXPECT_LE(depth, kMaxDepth)
                        << plan.Scene << ": " << place.Name << " at column " << column;
                }
            }
        }
    }
}

}  // namespace content
