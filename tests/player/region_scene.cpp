// One scene for each region, named like it, with "_" for blanks. The arrow keys move the camera through a
// stage of four screens and two high ones, with monsters and shots that must stay readable.

#include <algorithm>

#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/sample_hero.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_looks.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/scene_data.h"
#include "state.h"

namespace {

using host::KeyCode;
using host::Vec2;

// `Build` looks up four marks in this map: "@" for the hero, "x" and "b" for two kinds of monster,
// and "*" for a group of shots.
constexpr std::string_view kMap = R"(
####################........................................................####
###############.............................................................####
##############..............................................................####
#############................................................................###
#############........................................=======.................###
#############................................................................###
#############.......=====........................................................
########.........................#######....................................####
########........................./######..................................../####
########......................../#######...................================#####
#######=========###.........../#########....................................####
#######............##########/##########....................................####
########..........######################........................====........####
########..........######################........................................
########.................................................................######
#######..................................b...........====................######
#######............................*................................====#######
######......................................./##\.............................###
######....============....................../####\............................###
######............................====......######\.........................../##
#######..................................../#######........................./###
#.@.....................x........../###\../########\....../#################/####
#####################################################~~~~~#######################
#####################################################~~~~~#######################
)";

// Moves its owner with the arrow keys and keeps the view inside the stage. `Stage` has to be set
// before the first `LateUpdate`, which clamps to it.
class Looker : public host::Component {
public:
    host::Area Stage;

    void LateUpdate(float dt) override {
        constexpr float kSpeed = 8;  // units a second
        // Half the width and height of what the camera sees: its centre must stay this far from
        // each edge of the stage.
        const Vec2 half{host::kScreenSize.x / 2 / host::kPointsPerUnit, host::kUsualCameraSize};
        // Gives -1, 0 or 1. Two opposite keys held together cancel each other out.
        auto way = [](KeyCode less, KeyCode more) {
            return static_cast<float>(host::KeyHeld(more)) - static_cast<float>(host::KeyHeld(less));
        };
        // The speed counts for each axis: half a second with one key held moves the camera 4
        // units, and with two keys 4 units along both axes.
        const Vec2 to = Owner().Position().XY() + Vec2{way(KeyCode::LeftArrow, KeyCode::RightArrow),
                                                       way(KeyCode::DownArrow, KeyCode::UpArrow)} *
                                                      (kSpeed * dt);
        // Only the upper corner of the stage is used, so its lower corner has to be at 0, 0. The
        // stage must be at least as large as the view, because `std::clamp` needs a lower limit
        // that isn't above the upper one.
        Owner().SetPosition({std::clamp(to.x, half.x, Stage.max.x - half.x),
                             std::clamp(to.y, half.y, Stage.max.y - half.y), -10});
    }
};

void Build(std::string_view name) {
    std::string region(name);
    // "rain_city" becomes "rain city", the name under which the region is looked up.
    std::ranges::replace(region, '_', ' ');
    const content::StageMap map(kMap);
    content::BuildGround(map, content::FindRegion(region));
    content::DressStage(content::FindRegion(region), map);

    for (Vec2 place : map.Marks('x')) {
        content::PlaceProp("monster/cooker_body", place + Vec2{0, 0.1f});
    }
    for (Vec2 place : map.Marks('b')) {
        content::PlaceProp("monster/aubat_body", place);
    }
    for (Vec2 place : map.Marks('*')) {
        // Shots of monsters and of the hero take turns, at the offsets (0, 0), (0.5, 0.3), (1,
        // 0.6) and (1.5, 0), so that both kinds can be compared against the same background.
        for (int i = 0; i < 4; ++i) {
            content::PlaceProp(i % 2 ? "fx/bullet_hero" : "fx/bullet_monster",
                               place + Vec2{0.5f * static_cast<float>(i), 0.3f * static_cast<float>(i % 3)},
                               9);
        }
    }
    content::BuildSampleHero(map.Mark('@'));
    host::Object& camera = host::CreateObject("Main Camera");
    camera.Add<host::Camera>();
    // The stage is handed over at once, before a frame can pass. The camera needs no starting
    // place, as the first `LateUpdate` moves it into the stage.
    camera.Add<Looker>().Stage = map.Bounds();
}

// A stage to swim in.
constexpr std::string_view kPond = R"(
....................
....................
....................
....................
....................
..@.................
########~~~~~~~~####
########~~~~~~~~####
########~~~~~~~~####
########~~~~~~######
####################
)";

void BuildPond(std::string_view) {
    // Static, as are the events that point to it, so that both outlive this function and each load
    // of the scene hands over the same objects.
    static pellorin::SceneData pond;
    static const pellorin::SceneEvent::Named events[] = {{"Pond", &pond}};
    pellorin::SceneEvent::Initialize(events);
    const content::StageMap map(kPond);
    const content::Region& region = content::FindRegion("mountain");
    content::DressStage(region, map);
    content::BuildGround(map, region);
    // The hero starts a little above the mark, over the ground to the left of the water.
    content::BuildStageBase(map.Mark('@') + Vec2{0, 0.22f}, map.Bounds());
}

const player::BeforeGame kScenes([] {
    host::RegisterScene("Pond", BuildPond);
    // All regions share `Build`, which learns from the scene's name which one to show. A new name
    // here must therefore be the name of a region once its "_" are blanks.
    for (std::string_view region : {"camp", "forest", "tunnels", "rain_city", "mountain", "frozen", "surface",
                                    "burning_village", "flesh", "new_town", "train", "lake", "laboratory",
                                    "highway", "deep_ruin", "ark", "desert", "capital", "void"}) {
        host::RegisterScene(region, Build);
    }
});

}  // namespace
