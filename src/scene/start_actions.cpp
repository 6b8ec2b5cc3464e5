/*
 * Prepares the objects of a stage when it starts: hides them, attaches sounds or components, or
 * registers them with the hero. Most actions go through `FindForStart`, which logs a missing
 * object and returns null, so that the stage goes on without it. `Ally` also works after the
 * start, as its `Update` turns the hidden points into allies.
 */
#include "scene/start_actions.h"

#include "framework/game_side.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/drawing/renderer.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "monsters/monster_data2.h"
#include "monsters/stage_monsters.h"

namespace pellorin {
namespace {

Object* FindForStart(std::string_view path) {
    Object* object = host::Find(path);
    if (!object) {
        LogError("the stage lacks an object that its start needs", path);
    }
    return object;
}

// Returns the object even though it is now inactive. Callers that want to show it later must keep
// this reference, since a search by name finds only active objects.
Object* Hide(std::string_view path) {
    Object* object = FindForStart(path);
    if (object) {
        object->SetActive(false);
    }
    return object;
}

class StopsMusic : public Component {
public:
    SceneData* Stage = nullptr;  // null during Add, so that adding the component doesn't stop the music yet

    void OnEnable() override {
        if (Stage) {
            Stage->StopBgm();
        }
    }
};

}  // namespace

void HideObjectOnStart::Start(SceneData&) {
    Hide(Path);
}

void DeactiveAndKeep::Start(SceneData&) {
    ToDeactive = Hide(Path);
}

void DisableButTriggerAfterActivatingPutrid::Start(SceneData&) {
    Nickle = Hide(Path);
}

// The reference is static and is replaced at each start; it becomes null if the object is missing.
void VictoryWall::Start(SceneData&) {
    Instance = Hide(Path);
}

void DisableIf::Start(SceneData&) {
    if (ISavedGame::Instance && ISavedGame::Instance->IsTalked(_dia)) {
        Hide(Path);
    }
}

void Ally::Start(SceneData&) {
    // Without this, a repeated start would add the points a second time.
    SpawningPoints.clear();
    for (const std::string& path : _path) {
        if (Object* point = Hide(path)) {
            if (auto* picture = point->Get<Renderer>()) {
                // Keeps the picture invisible even if the object is activated later.
                picture->SetEnabled(false);
            }
            SpawningPoints.emplace_back(*point);
        }
    }
}

void Ally::Update(SceneData& scene, Vec2 hero) {
    constexpr float kMaxDistanceFromHero = 5;  // units, horizontally
    if (!scene.SpawningAlly) {
        return;
    }
    for (Ref<Object>& point : SpawningPoints) {
        // Height doesn't count. With the hero at x = 12, a point at 16 is used, but one at 17
        // isn't, because the distance must be less than 5.
        if (point && std::abs(point->Position().x - hero.x) < kMaxDistanceFromHero) {
            const Vec2 place = point->Position().XY();
            StageMonsters::Instance()
                .Create(MonsterData2::FindByString(Monster), place, point->Name())
                .SetIsHeroFaction(true);
            // Comes after `Create`, which still needs the point's name. The cleared reference
            // stays in the list and is skipped from then on, so each point gives one ally.
            Destroy(point.Get());
            point = nullptr;
        }
    }
}

void Ally::AddNeeds(StageNeeds& needs, std::string_view) const {
    needs.AddMonster(Monster);
    for (const std::string& path : _path) {
        needs.Add(Use::SpawnPoint, path);
    }
}

void AttatchSfx::Start(SceneData&) {
    if (Object* object = FindForStart(Path)) {
        PlayOnce(Sfx, *object);
    }
}

void OnEnableToStopBgm::Start(SceneData& scene) {
    // The object may still be hidden, so `FindForStart` wouldn't do here.
    if (Object* object = FindBelowActive(Path)) {
        object->Add<StopsMusic>().Stage = &scene;
    } else {
        LogError("the stage has no object that ends its music", Path);
    }
}

void MovingPlate::Start(SceneData&) {
    Object* object = FindForStart(Path);
    Collider* collider = object ? object->Get<Collider>() : nullptr;
    // Reached for a missing object too, which is then logged twice: by `FindForStart` and here.
    if (!collider) {
        LogError("a platform that carries the hero has no collider", Path);
    } else if (quastel::HeroManager::Instance) {
        quastel::HeroManager::Instance->StickyGrounds_Add(*collider);
    }
}

void AddCanvasGroup::Start(SceneData&) {
    if (Object* overlay = FindForStart("CanvasOverlay")) {
        auto& group = overlay->GetOrAdd<CanvasGroup>();
        group.Interactable = false;
        group.BlocksPointer = false;
    }
}

}  // namespace pellorin
