#include <gtest/gtest.h>

#include <algorithm>

#include "content/stages/stage_maker.h"
#include "content/stages/stage_parts.h"
#include "host/animation/director.h"
#include "host/app.h"
#include "host/base/log.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "tables/scenes/scene_table.h"

namespace pellorin {
namespace {

// Colliders that a stage makes where there are none aren't asked for.
bool Serves(const Object& object, const NeededObject& need) {
    switch (need.Use) {
        case Use::Area:
        case Use::Platform:
            return object.Get<Collider>();
        case Use::Tunnel:
            return object.Get<Sprite>();
        case Use::CameraRange:
            return object.Get<Sprite>() || object.Get<Collider>();
        case Use::Director:
            return object.Get<Director>();
        case Use::Particles:
            return object.Get<Particles>();
        case Use::Step:
        case Use::Animator: {
            auto* animator = object.Get<Animator>();
            return animator && animator->HasState(need.State);
        }
        default:
            return true;
    }
}

// Of the later chapters some stages have no map yet.
bool IsBuilt(std::string_view stage) {
    const auto& plans = content::AllStages();
    return !stage.starts_with("_Chpt") ||
           std::ranges::find(plans, stage, &content::StagePlan::Scene) != plans.end();
}

TEST(Stages, ServeTheirDescriptions) {
    redev::QSManager game;  // the older stages' people ask what was told
    game.OnEnable();
    for (const auto& [name, description] : SceneData2::Table()) {
        if (!IsBuilt(name)) {
            continue;
        }
        SCOPED_TRACE(name);
        StartHost();
        RegisterScenes();
        content::RegisterStages();
        LoadScene(name);
        StepFrame();
        EXPECT_EQ(ActiveScene().Name(), name);
        for (const NeededObject& need : NeedsOfStage(name).Objects) {
            const Object* object = FindBelowActive(need.Path);
            EXPECT_TRUE(object && Serves(*object, need)) << "\"" << need.Path << "\" " << need.State
                                                         << (object ? " can't serve as that" : " is missing");
        }
        EndWorld();
    }
}

// What a description looks up stands in its list, so a stage that is made by the list lacks nothing.
TEST(Stages, CanBeMadeByTheirLists) {
    for (const auto& [name, description] : SceneData2::Table()) {
        SCOPED_TRACE(name);
        StartHost();
        RegisterScenes();
        const StageNeeds needs = NeedsOfStage(name);
        for (const NeededObject& need : needs.Objects) {
            const std::string root = need.Path.substr(0, need.Path.find('/'));
            if (!Find(root)) {
                CreateObject(root);
            }
        }
        content::AddNeededParts(ActiveScene(), needs);
        CreateObject("CanvasOverlay");  // of the battle's scene
        Interactables stage;
        Timeline runner;
        const int errorsBefore = LogErrors();
        description->Bind();
        EXPECT_EQ(LogErrors(), errorsBefore) << LastLogError();
        description->Destroy();
        EndWorld();
    }
}

// It would be made up otherwise: a monster in the doorway, a film without pictures.
TEST(Stages, TellWhatAScriptMisspells) {
    StartHost();
    CreateObject("Fight");
    StageNeeds needs;
    needs.Add(Use::SpawnPoint, "Fight/Doorr");
    needs.Add(Use::CameraRange, "Fight/Roomm");
    needs.Add(Use::Director, "Fight/Filmm");
    needs.Add(Use::Animator, "Fight/Actorr", "Comes");
    needs.Add(Use::Animator, "Nobodyy", "Comes");
    std::string told;
    ListenToLog([&told](const LogEntry& entry) { told += entry.About + "\n"; });
    content::AddNeededParts(ActiveScene(), needs);
    ListenToLog({});
    for (const NeededObject& need : needs.Objects) {
        EXPECT_NE(told.find(need.Path), told.npos) << need.Path;
    }
    EndWorld();
}

}  // namespace
}  // namespace pellorin
