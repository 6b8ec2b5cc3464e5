#include "scene/scene_data.h"

#include <algorithm>

#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"

namespace pellorin {
namespace {

constexpr int kMarkerLayer = 31;  // of objects that are pictures for the stage's makers alone

Collider& ColliderOf(Object& object) {
    Collider* collider = object.Get<Collider>();
    return collider ? *collider : object.Add<BoxCollider>();
}

}  // namespace

void DistanceBetween::Init(SceneData&) {
    _left = Find(Left);
    _right = Find(Right);
    if (!_left || !_right) {
        LogError("the stage's music needs two objects", Left + ", " + Right);
    }
}

float DistanceBetween::Update(float, SceneData&) {
    if (!_left || !_right || !IHero::Instance) {
        return 0;
    }
    const float left = _left->Position().x, width = _right->Position().x - left;
    return width != 0 ? (IHero::Instance->WorldPosition().x - left) / width : 0;
}

void DistanceBetween::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, Left);
    needs.Add(Use::Object, Right);
}

void SceneData::SetSceneName(std::string_view name) {
    SceneEvent::SetSceneName(name);
    for (auto& [path, trigger] : Triggers) {
        trigger->SetKey(TriggerKey(path));
    }
}

Routine SceneData::Init(BattleManager2Component&) {
    // Both hold objects that the stage's own ask for while they are bound.
    SceneLoad ui = LoadSceneBeside("uiScene");
    SceneLoad fx = LoadSceneBeside("Fx");
    co_await ui;
    co_await fx;
    Bind();
    UnloadScene(ui.Result());
    UnloadScene(fx.Result());
}

void SceneData::Bind() {
    BindTriggers();
    for (auto& [path, area] : TriggerEnter) {
        area->Initialize(*this, path);
    }
    for (const auto& action : Starts) {
        action->Start(*this);
    }
    HideWhatIsOver();
    if (!BGM.empty()) {
        _bgm = CreateSound(BGM);
        _bgm.Start();
    }
    for (auto& [name, updater] : BgmParameter) {
        updater->Init(*this);
    }
}

StageNeeds SceneData::Needs() const {
    StageNeeds needs;
    for (const auto& [path, trigger] : Triggers) {
        trigger->AddNeeds(needs, path);
    }
    for (const auto& [path, area] : TriggerEnter) {
        area->AddNeeds(needs, path);
    }
    for (const auto& action : Starts) {
        action->AddNeeds(needs, {});
    }
    for (const auto& [dialogue, paths] : DisableAfter) {
        for (const std::string& path : paths) {
            needs.Add(Use::Object, path);
        }
    }
    for (const auto& [name, updater] : BgmParameter) {
        updater->AddNeeds(needs);
    }
    return needs;
}

void SceneData::BindTriggers() {
    for (auto& [path, trigger] : Triggers) {
        Object* object = FindBelowActive(path);
        if (!object) {
            LogError("the stage has no object for a trigger", TriggerKey(path));
            continue;
        }
        Collider& collider = ColliderOf(*object);
        if (object->Layer == kMarkerLayer) {
            object->Layer = 0;
            if (Sprite* sprite = object->Get<Sprite>()) {
                sprite->SetEnabled(false);
            }
        }
        collider.IsTrigger = true;
        trigger->SetCollider(collider);
        if (!trigger->IsDisabled() && Interactables::Current) {
            Interactables::Current->Add(collider, *trigger);
        }
    }
}

void SceneData::HideWhatIsOver() {
    for (const auto& [dialogue, paths] : DisableAfter) {
        if (!ISavedGame::Instance || !ISavedGame::Instance->IsTalked(*dialogue)) {
            continue;
        }
        for (const std::string& path : paths) {
            if (Object* object = FindBelowActive(path)) {
                object->SetActive(false);
                // PENDING: a spawner on it stops
            }
        }
    }
}

void SceneData::Update(float dt) {
    SceneEvent::Update(dt);
    const Collider* hero = IHero::Instance ? IHero::Instance->Trigger() : nullptr;
    if (!hero) {
        return;
    }
    for (auto& [path, area] : TriggerEnter) {
        if (area->Collider && IsOverlapping(*area->Collider, *hero)) {
            area->Enter();
        }
    }
    for (auto& [name, updater] : BgmParameter) {
        _bgm.SetParameter(name, updater->Update(dt, *this));
    }
}

bool SceneData::IsOverlapping(const Collider& collider, const Collider& heroTrigger) {
    static std::vector<Collider*> found;  // kept for its room; however crowded, the hero is in it
    found.clear();
    Overlap(collider, found);
    return std::ranges::find(found, &heroTrigger) != found.end();
}

}  // namespace pellorin
