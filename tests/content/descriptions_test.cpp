#include <gtest/gtest.h>

#include <algorithm>
#include <iterator>
#include <string_view>
#include <vector>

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
#include "progress/ingredients.h"
#include "progress/teleport_stops.h"
#include "scene/interactables.h"
#include "tables/scenes/scene_table.h"
#include "world/interactable.h"

namespace pellorin {
namespace {

// Whether the object has what the stage needs of it. Missing colliders that the stage adds itself don't
// count.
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

void Enter(std::string_view stage) {
    StartHost();
    RegisterScenes();
    content::RegisterStages();
    LoadScene(stage);
    StepFrame();
}

TEST(Stages, ServeTheirDescriptions) {
    redev::QSManager game;  // people in older stages ask it which talks were heard
    game.OnEnable();
    for (const auto& [name, description] : SceneData2::Table()) {
        SCOPED_TRACE(name);
        Enter(name);
        EXPECT_EQ(ActiveScene().Name(), name);
        for (const NeededObject& need : NeedsOfStage(name).Objects) {
            const Object* object = FindBelowActive(need.Path);
            EXPECT_TRUE(object && Serves(*object, need)) << "\"" << need.Path << "\" " << need.State
                                                         << (object ? " can't serve as that" : " is missing");
        }
        EndWorld();
    }
}

// Doors, stoves and others that show an icon while the hero touches them.
std::vector<const Collider*> ThingsWithSigns(std::string_view stage) {
    constexpr Use kUsed[] = {Use::Exit,    Use::Stove,      Use::Forge, Use::Stall,
                             Use::Refight, Use::Photograph, Use::Talker};
    std::vector<const Object*> things;
    for (const NeededObject& need : NeedsOfStage(stage).Objects) {
        if (std::ranges::find(kUsed, need.Use) != std::end(kUsed)) {
            things.push_back(FindBelowActive(need.Path));
        }
    }
    for (std::string_view tag : {"[TelportingStop]", "[Talker]"}) {
        std::ranges::copy(FindTagged(tag, false), std::back_inserter(things));
    }
    std::vector<const Collider*> areas;
    for (const Object* thing : things) {
        if (const Collider* area = thing ? thing->Get<Collider>() : nullptr) {
            areas.push_back(area);
        }
    }
    return areas;
}

// The key tries older things first. If one of them is also within reach, the key doesn't do what the icon
// says.
TEST(Stages, NothingTakesTheKeyFromAThingThatShowsItsSign) {
    constexpr float kHeroWidth = 0.24f;  // as it counts for these icons
    constexpr float kReach = 0.3f;       // around the hero's middle, for older things
    redev::QSManager game;
    game.OnEnable();
    Ingredient3::Initialize();  // for trees
    TelportingStopData::Init(nullptr, nullptr);
    for (const content::StagePlan& plan : content::AllStages()) {
        Enter(plan.Scene);
        std::vector<redev::quastel::IInteract*> olders;
        for (const Object* root : ActiveScene().Roots()) {
            root->CollectBelow(olders);
        }
        for (const redev::quastel::IInteract* older : olders) {
            const Object& owner = dynamic_cast<const Component&>(*older).Owner();
            const auto* area = owner.Get<Collider>();
            if (!area || older->Verb().empty() || !older->Availible()) {
                continue;
            }
            const Area taken = area->Bounds();
            for (const Collider* thing : ThingsWithSigns(plan.Scene)) {
                const Area lit = thing->Bounds();
                const Vec2 reach{2 * kReach, 0};  // for a hero who stands there, and doesn't leap
                EXPECT_FALSE(Area::Around(taken.Center(), taken.Size() + reach)
                                 .Overlaps(Area::Around(lit.Center(), lit.Size() + Vec2{kHeroWidth, 0})))
                    << plan.Scene << ": " << owner.Name() << " takes the key from " << thing->Owner().Name();
            }
        }
        EndWorld();
    }
}

// A description's list names everything that the description looks up, so a stage that is made from the list
// lacks nothing.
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
        CreateObject("CanvasOverlay");  // the battle's scene has it in the game
        Interactables stage;
        Timeline runner;
        const int errorsBefore = LogErrors();
        description->Bind();
        EXPECT_EQ(LogErrors(), errorsBefore) << LastLogError();
        description->Destroy();
        EndWorld();
    }
}

// Otherwise the stage would replace what it doesn't find: a monster would appear in the doorway, a cutscene
// would show nothing.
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
