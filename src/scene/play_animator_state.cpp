/*
 * Plays a named animator state, either as a script's step through `Enter` or as a statement
 * through `Execute`. `Enter` also plays the sound and lets `Install` put a component on the
 * children that have a hook. When a clip later switches such a child on, the component passes the
 * call to its hook, for example to shake the camera.
 */
#include "scene/play_animator_state.h"

#include "combat/battle_manager.h"
#include "host/animation/animator.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"

namespace pellorin {

void OnEnableToShakeCamera::OnEnable(PlayAnimatorState&, Object&) {
    BattleManager::Instance().CameraShake(Pattern);
}

class PlayAnimatorState::OnEnableCallback : public Component {
public:
    Hook Callback;  // null while `Add` calls OnEnable for the first time
    PlayAnimatorState* Manager = nullptr;

    void OnEnable() override {
        if (Callback) {
            Callback->OnEnable(*Manager, Owner());
        }
    }
};

void PlayAnimatorState::Enter(const TimelinePlace& place) {
    auto* animator = place.target ? place.target->Get<Animator>() : nullptr;
    if (!animator) {
        const TimelineNode2* node = place.runner.Current();
        LogError("a script needs an animator that the stage lacks", node ? node->Path : "");
        return;
    }
    animator->Play(_stateName);
    if (!Sfx.empty()) {
        PlayOnce(Sfx);
    }
    Install(*place.target);
}

void PlayAnimatorState::Install(Object& parent) {
    for (const auto& [path, hook] : OnEnables) {
        Object* child = parent.Find(path);
        if (!child) {
            LogError("an animated object lacks a part that its script waits for", parent.Path() + "/" + path);
        } else if (Ref<OnEnableCallback>& installed = _installed[hook]; !installed) {
            // Reached only while the `Ref` is empty. A step that is repeated in the same stage
            // therefore finds its component and adds no second one, which would call the hook
            // twice.
            installed = child->Add<OnEnableCallback>();
            installed->Manager = this;
            installed->Callback = hook;
        }
    }
}

// With an empty `Path`, the path "Gate" and a hook for "Glow", this asks for the state on "Gate"
// and for the object "Gate/Glow".
void PlayAnimatorState::AddNeeds(StageNeeds& needs, std::string_view path) const {
    const std::string object(Path.empty() ? path : Path);
    needs.Add(Use::Animator, object, _stateName);
    for (const auto& [child, hook] : OnEnables) {
        needs.Add(Use::Object, object + "/" + child);
    }
}

// Plays the state alone, without `Sfx`.
void PlayAnimatorState::Execute(IF&, MainEngine*) {
    Object* object = FindBelowActive(Path);
    if (auto* animator = object ? object->Get<Animator>() : nullptr) {
        animator->Play(_stateName);
    } else {
        LogError("the stage lacks an animated object", Path);
    }
}

}  // namespace pellorin
