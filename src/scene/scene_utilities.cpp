/*
 * Helpers that find objects of a scene, give them trigger areas, recognize the hero's collider and
 * copy objects out of other scenes. An object that isn't found leads to null, false or a log
 * entry, not to an exception.
 */
#include "scene/scene_utilities.h"

#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "stages/pots.h"

namespace pellorin {

Object* RelativeToScene::GetChild(Object&) const {
    return host::Find(Path);
}

bool RelativeToScene::CanGetChild(Object&) const {
    return host::Find(Path) != nullptr;
}

Object* FindDescribed(std::string_view path) {
    Object* object = FindBelowActive(path);
    if (!object) {
        LogError("找不到" + std::string(path), ActiveScene().Name());  // untranslated
    }
    return object;
}

Collider& AreaOf(Object& object) {
    if (auto* collider = object.Get<Collider>()) {
        return *collider;
    }
    auto& box = object.Add<BoxCollider>();
    box.IsTrigger = true;
    // A picture from (0, 0) to (2, 4) gives the size (2, 4) and the offset (1, 2). Without a
    // picture the box keeps its default size.
    if (const auto* sprite = object.Get<Sprite>(); sprite && sprite->Image) {
        const Area picture = sprite->Image->WorldArea();
        box.Size = picture.Size();
        box.Offset = picture.Center();
    }
    return box;
}

bool IsHero(const Collider& other) {
    const IHero* hero = IHero::Instance.Get();
    return hero && hero->Trigger() == &other;
}

RoutineHandle CoroutineRunner::InstantiateFrom(std::string scene, std::string path,
                                               std::function<void(Object&)> callback) {
    // Captures copies, because the routine continues after this call has returned.
    return StartLastingRoutine([=]() -> Routine {
        // Has to be decided before loading. A scene that was already loaded stays loaded
        // afterwards.
        const bool isVisit = !FindScene(scene);
        if (isVisit) {
            co_await LoadSceneBeside(scene);
            co_await NextFrame();
        }
        if (const Object* original = host::Find(path)) {
            callback(Copy(*original));
        } else {
            LogError("找不到scene:" + scene + " path:" + path);  // untranslated
        }
        // Unloading comes last, because the original must exist while it is copied.
        if (isVisit) {
            UnloadScene(FindScene(scene));
        }
    });
}

void Visible::OnBecameVisible() {
    Pot->IsVisible = true;
}
void Visible::OnBecameInvisible() {
    Pot->IsVisible = false;
}

}  // namespace pellorin
