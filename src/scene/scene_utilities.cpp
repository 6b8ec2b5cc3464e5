#include "scene/scene_utilities.h"

#include "host/base/log.h"
#include "host/scene/scene.h"

namespace pellorin {

Object* RelativeToScene::GetChild(Object&) const {
    return Find(Path);
}

bool RelativeToScene::CanGetChild(Object&) const {
    return Find(Path) != nullptr;
}

RoutineHandle CoroutineRunner::InstantiateFrom(std::string scene, std::string path,
                                               std::function<void(Object&)> callback) {
    return StartLastingRoutine([=]() -> Routine {
        const bool isVisit = !FindScene(scene);
        if (isVisit) {
            co_await LoadSceneBeside(scene);
            co_await NextFrame();
        }
        if (const Object* original = Find(path)) {
            callback(Copy(*original));
        } else {
            LogError("an object to copy is missing from the scene " + scene, path);
        }
        if (isVisit) {
            UnloadScene(FindScene(scene));
        }
    });
}

}  // namespace pellorin
