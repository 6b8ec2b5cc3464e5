/*
 * Handles three reactions to the hero's moves: dust when he turns, hits by his body while he
 * leaps, and a sword cut in mid-air. The cut runs on polling: Update starts the clip on the hero's
 * graph, keeps its ClipPlayer, and lets this player decide in later frames whether the hit box is
 * on. All three reach the hero through references or HeroManager.
 */
#include "hero/attack_effects.h"

#include "combat/battle_manager.h"
#include "combat/trigger_attack.h"
#include "engine/extension.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

constexpr std::string_view kEnSuiZan = "使用刀劍類武器在空中攻擊，能發動劍技：圓水斬。";

}  // namespace

// --- HeroFace ---

void HeroFace::Fields(FieldList& fields) {
    fields.Add("FaceManager", FaceManager).Add("Fx", Fx);
}

void HeroFace::Update(float) {
    const bool right = keys::Press(InputName::Right);
    // Compares the key with the side he still faces: Left while he faces right gives dust. If both
    // keys count as pressed, Right wins.
    if ((right || keys::Press(InputName::Left)) && FaceManager->FaceRight() != right) {
        Fx->Play();
    }
}

// --- HeroDashAttack ---

void HeroDashAttack::OnTriggerEnter(host::Collider& other) {
    if (IDefensive* receiver = BattleManager::Instance().GetReciever(other)) {
        const AttackResult result = BattleManager::AttackFormula(*this, *receiver);
        receiver->Hurt(result);
        // HitCallback of this class is empty, so the hero gets the result here.
        if (auto* hero = dynamic_cast<IHitCallback*>(Hero.Get())) {
            hero->HitCallback(result);
        }
    }
}

// --- EnSuiZan ---

void EnSuiZan::OnDisable() {
    // Update no longer runs when disabled, so a cut in progress would leave the hit box on.
    if (Slash) {
        Slash->SetActive(false);
    }
}

void EnSuiZan::Update(float) {
    if (!HeroManager::Instance || !HeroManager::Instance->IsInitialized()) {
        return;
    }
    HeroManager& hero = *HeroManager::Instance;
    // Must stay above the early returns, or the hit box would stay on when the hero lands or dies
    // during the cut.
    if (Slash) {
        Slash->SetActive(_play.IsPlaying());
    }
    const bool strikes = keys::Press(InputName::MainAttack) || keys::Up(InputName::MainAttack);
    if (!strikes || hero.Dead || HeroManager::IsGrounded()) {
        return;
    }
    const RuntimeWeapon* held = QSManager::Instance->UserData.MainWeapons().Current();
    const std::shared_ptr<WeaponData> weapon = held ? held->Data() : nullptr;
    pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    // A running cut, sword art or quick fall on the graph blocks a new cut, so repeated input
    // can't restart the clip.
    if (weapon && weapon->IsSword && !_play.IsPlaying() && !graph.SwordArt.IsPlaying() &&
        !graph.QuickFall.IsPlaying()) {
        _play = graph.PlayMainOnce(graph.HeroAnimations.EnSuiZan, graph.HeroAnimations.Fall);
    }
}

void EnSuiZan::Describe(std::string& text) const {
    text += pellorin::Translate(kEnSuiZan);
    if (TriggerAttack_2* trigger = Trigger()) {
        text += trigger->DescribeWithCooldown();
    }
}

TriggerAttack_2* EnSuiZan::Trigger() const {
    return Slash ? Slash->GetBelow<TriggerAttack_2>(true) : nullptr;
}

}  // namespace redev::quastel
