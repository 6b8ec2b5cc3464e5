#include "scene/start_actions.h"

#include "framework/game_side.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"

namespace pellorin {
namespace {

Object* FindForStart(std::string_view path) {
    Object* object = Find(path);
    if (!object) {
        LogError("the stage lacks an object that its start needs", path);
    }
    return object;
}

Object* Hide(std::string_view path) {
    Object* object = FindForStart(path);
    if (object) {
        object->SetActive(false);
    }
    return object;
}

}  // namespace

void HideObjectOnStart::Start(SceneData&) {
    Hide(_name);
}

void DeactiveAndKeep::Start(SceneData&) {
    ToDeactive = Hide(_path);
}

void DisableIf::Start(SceneData&) {
    if (ISavedGame::Instance && ISavedGame::Instance->IsTalked(_dia)) {
        Hide(_path);
    }
}

void AttatchSfx::Start(SceneData&) {
    if (Object* object = FindForStart(ObjectPath)) {
        PlayOnce(Sfx, *object);
    }
}

void MovingPlate::Start(SceneData&) {
    Object* object = FindForStart(Path);
    Collider* collider = object ? object->Get<Collider>() : nullptr;
    if (collider && quastel::HeroManager::Instance) {
        quastel::HeroManager::Instance->StickyGrounds_Add(*collider);
    }
}

}  // namespace pellorin
