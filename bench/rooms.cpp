/*
 * Puts the hero into a room made from a text map, by way of the game's own title and scene
 * loading. EnterRoom stores the room, registers BuildRoom for its scene and loads that scene;
 * BuildRoom lays the ground and the stage's base before the caller's function adds its own things.
 */
#include "rooms.h"

#include <algorithm>
#include <deque>
#include <string>

#include "content/game.h"
#include "content/paper/paper_ground.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_maker.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/title/main_title_manager.h"
#include "scene/scene_data.h"

namespace bench {
namespace {

constexpr int kArrivalFrames = 600;  // frames until the hero can play

struct Room {
    std::string Scene;
    // A view, not a copy, so the text must live until the room has been built.
    std::string_view Map;
    void (*Dress)(const content::StageMap&);
    pellorin::SceneData Data = {};
    pellorin::SceneEvent::Named Event[1] = {};
};
std::deque<Room> rooms;  // a deque, since the game keeps references to its elements

void BuildRoom(std::string_view) {
    // Takes the newest room whatever scene is asked for, so a room has to be built before another
    // is added.
    const content::StageMap map(rooms.back().Map);
    content::BuildGround(map, content::FindRegion("tunnels"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    rooms.back().Dress(map);
}

}  // namespace

void Step(int frames) {
    for (int i = 0; i < frames; ++i) {
        host::StepFrame();
    }
}

void EnterRoom(std::string_view scene, std::string_view map, void (*dress)(const content::StageMap&)) {
    Room& room = rooms.emplace_back(std::string(scene), map, dress);
    // The event points to Data in the same element, so it is filled in only once the room has its
    // final address.
    room.Event[0] = {room.Scene, &room.Data};
    content::BeginGame();
    host::RegisterScene(room.Scene, BuildRoom);
    while (!redev::MainTitleManager::IsLoaded()) {  // stages are entered from the title
        host::StepFrame();
    }
    host::StepFrame();
    pellorin::SceneEvent::Initialize(room.Event);
    host::LoadScene(room.Scene);
    Step(kArrivalFrames);
}

std::string_view LargestStage() {
    const auto& stages = content::AllStages();
    // Compares width times height, so 30 by 10 beats 20 by 14; of equal stages the first wins. The
    // list must not be empty.
    return std::ranges::max_element(stages, {},
                                    [](const content::StagePlan& plan) {
                                        const content::StageMap map(plan.Map);
                                        return map.Width() * map.Height();
                                    })
        ->Scene;
}

}  // namespace bench
