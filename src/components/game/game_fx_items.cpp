#include "components/game/game_fx_items.h"

#include "combat/battle_manager.h"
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

void FxCameraShake::Toggle(bool) {
    quastel::BattleManager::Instance().CameraShake(Pattern);
}

}  // namespace redev
