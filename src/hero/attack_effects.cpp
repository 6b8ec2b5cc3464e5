#include "hero/attack_effects.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "combat/battle_manager.h"
#include "combat/trigger_attack.h"
#include "engine/extension.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/random.h"
#include "progress/game_manager.h"
#include "world/hazards.h"

namespace redev::quastel {
namespace {

constexpr std::string_view kEnSuiZan = "使用刀劍類武器在空中攻擊，能發動劍技：圓水斬。";
constexpr float kNarrow = 0.2f, kWider = 0.4f;  // units around where he aims
constexpr float kSpins = 5;                     // radians a second

}  // namespace

// --- HeroFace ---

void HeroFace::Fields(FieldList& fields) {
    fields.Add("FaceManager", FaceManager).Add("Fx", Fx);
}

void HeroFace::Update(float) {
    const bool right = keys::Press(InputName::Right);
    if ((right || keys::Press(InputName::Left)) && FaceManager->FaceRight() != right) {
        Fx->Play();
    }
}

// --- Lasers ---

void HeroLaser::Fields(FieldList& fields) {
    fields.Add("LaserController", LaserController);
}

void HeroLaser::Update(float) {
    LaserController->End->SetPosition(HeroManager::Instance->AimPoint->Position());
}

void HeroLaserTrinity::Fields(FieldList& fields) {
    fields.Add("LaserController", LaserControllers).Add("Animators", Animators).Add("Active", Active);
}

void HeroLaserTrinity::Start() {
    std::vector<redev::Animator*> below;
    Owner().CollectBelow(below);
    for (redev::Animator* animator : below) {
        if (!Contains(Animators, Ref<redev::Animator>(*animator))) {
            Animators.emplace_back(*animator);
        }
    }
    const Vec3 aim = HeroManager::Instance->AimPoint->Position();
    for (size_t i = 0; i < LaserControllers.size(); ++i) {
        _ends.push_back({{}, aim + RandomInBall()});
    }
}

void HeroLaserTrinity::Update(float dt) {
    Active ^= keys::Down(InputName::SubAttack);
    _time += dt;
    const float radius = kNarrow + kWider * Clamp01(0.5f + 0.5f * std::sin(_time));
    const Vec3 aim = HeroManager::Instance->AimPoint->Position();
    for (size_t i = 0; i < _ends.size(); ++i) {
        const float part = static_cast<float>(i) / static_cast<float>(_ends.size());
        const float angle = 2 * std::numbers::pi_v<float> * part + kSpins * _time;
        Vec3& end = _ends[i].Position;
        end = {aim.x + radius * std::cos(angle), aim.y + radius * std::sin(angle), end.z};
        LaserControllers[i]->End->SetPosition(end);
    }
    for (const Ref<redev::Animator>& animator : Animators) {
        animator->SetBool(Parameter_Active, Active);
    }
}

// --- HeroDashAttack ---

void HeroDashAttack::OnTriggerEnter(host::Collider& other) {
    if (IDefensive* receiver = BattleManager::Instance().GetReciever(other)) {
        const AttackResult result = BattleManager::AttackFormula(*this, *receiver);
        receiver->Hurt(result);
        if (auto* hero = dynamic_cast<IHitCallback*>(Hero.Get())) {
            hero->HitCallback(result);
        }
    }
}

// --- EnSuiZan ---

void EnSuiZan::OnDisable() {
    if (Slash) {
        Slash->SetActive(false);
    }
}

void EnSuiZan::Update(float) {
    if (!HeroManager::Instance || !HeroManager::Instance->IsInitialized()) {
        return;
    }
    HeroManager& hero = *HeroManager::Instance;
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
