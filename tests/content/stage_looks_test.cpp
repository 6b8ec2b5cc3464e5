/*
 * Dresses one small map in the looks of many regions and checks where the things end up: on the
 * ground, away from the marks and the pond's opening, and at the same places each time.
 */
#include "content/stages/stage_looks.h"

#include <gtest/gtest.h>

#include "host/base/log.h"
#include "host/scene/object.h"
#include "host/scene/scene.h"
#include "host_fixture.h"

namespace content {
namespace {

// A cell is 0.5 wide. The marks in columns 4 and 14 thus have their middles at 2.25 and 7.25, the
// planks reach from 15 to 16, and the three rows below put the ground at 1.5.
constexpr std::string_view kMap = R"(
........................................
........................................
........................................
....@.........d...............==........
##############################..########
##############################~~########
########################################
)";

std::vector<host::Vec2> PlacesOfThings(std::string_view region) {
    const StageMap map(kMap);
    DressStage(FindRegion(region), map);
    std::vector<host::Vec2> places;
    host::Object* things = host::Find("Things");
    for (host::Object* thing : things->Children()) {
        places.push_back(thing->Position().XY());
    }
    // Removes the things before the next call, which looks them up by the same name again.
    host::DestroyNow(things);
    return places;
}

using StageLooks = host::HostTest;

TEST_F(StageLooks, ThingsStandOnFreeGroundAndAlwaysAtTheSamePlaces) {
    const int errorsBefore = host::LogErrors();
    for (std::string_view region : {"camp", "forest", "tunnels", "rain city", "mountain", "frozen", "surface",
                                    "burning village", "flesh", "new town", "train", "lake", "laboratory",
                                    "highway", "deep ruin", "ark", "desert", "capital", "void"}) {
        const std::vector<host::Vec2> places = PlacesOfThings(region);
        EXPECT_GE(places.size(), 2u) << region;
        // Compared exactly, so the places may not depend on how often a stage was dressed before.
        EXPECT_EQ(PlacesOfThings(region), places) << region;
        for (host::Vec2 place : places) {
            EXPECT_EQ(place.y, 1.5f);
            for (float mark : {2.25f, 7.25f}) {
                EXPECT_GT(std::abs(place.x - mark), 1) << region;
            }
            EXPECT_TRUE(place.x < 15 || place.x > 16) << region;
        }
    }
    EXPECT_EQ(host::LogErrors(), errorsBefore);
}

}  // namespace
}  // namespace content
