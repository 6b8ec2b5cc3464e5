/*
 * Passes toggles on to the running game: a trigger goes to the hero's animation graph or, without
 * one, to the animator, and the other items ask the managers for music or a camera shake.
 */
#include "components/game/game_fx_items.h"

#include "combat/battle_manager.h"
#include "components/game/music.h"
#include "hero/animation_graph.h"

namespace redev {

void FxAnimatorTrigger::Toggle(bool onOff) {
    if (!animator) {
        return;
    }
    if (pellorin::HeroAnimationGraph* graph = Hero ? Hero->AnimationGraph() : nullptr) {
        auto [clip, layer] = graph->HeroAnimations.FindKeyByOldAnimatorParameter(TriggerName);
        graph->PlayOnce(static_cast<int>(layer), clip, graph->HeroAnimations.Idle);
    } else {
        onOff ? animator->SetTrigger(TriggerName) : animator->ResetTrigger(TriggerName);
    }
}

void HeroFxAnimatorTrigger::Update(float) {
    if (IHero::Instance) {
        FxAnimatorTrigger->Hero = IHero::Instance;
        SetEnabled(false);
    }
}

void FxMusic::Toggle(bool onOff) {
    quastel::BGMManager* music = quastel::BGMManager::Instance();
    // A repeated toggle stops here. A second "on" would store this item's own source in _before,
    // and the previous music could not come back.
    if (!music || onOff == _on) {
        return;
    }
    _on = onOff;
    if (onOff) {
        _before = music->Current;
    }
    music->Fade(onOff ? Source.Get() : _before.Get(), Curve::EaseInOut(0, 0, 1, 1));
}

void FxCameraShake::Toggle(bool) {
    quastel::BattleManager::Instance().CameraShake(Pattern);
}

}  // namespace redev
