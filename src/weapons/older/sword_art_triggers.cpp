/*
 * Runs the sword arts frame by frame: the Update of the base class lets the concrete art read the
 * keys and start its clip, then shows the slash while that clip plays and a sword is held. The
 * ClipPlayer behind Playing() joins the two halves, because Play() stores into it and Update()
 * reads it back. The arts also check graph.SwordArt before they start, so a clip stored there
 * holds them back. Describe() builds the menu text from Words() and the numbers of the attack
 * below Slash.
 */
#include "weapons/older/sword_art_triggers.h"

#include "combat/trigger_attack.h"
#include "cuisine/older/hit_modules.h"
#include "cuisine/sword_arts.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "progress/game_manager.h"

namespace redev::quastel::arms {

using pellorin::SwordArt;

// --- SlashFxManager ---

void SlashFxManager::Isolate(const Object* target) {
    for (const Ref<Object>& slash : SwingFx) {
        if (slash) {
            slash->SetActive(slash.Get() == target);
        }
    }
}

// --- Common to all arts ---

void SwordArtTrigger::Fields(FieldList& fields) {
    fields.Add("SlashFxManager", SlashFxManager).Add("Slash", Slash);
}

void SwordArtTrigger::Update(float dt) {
    HeroManager* hero = HeroManager::Instance.Get();
    if (hero && hero->IsInitialized() && keys::Scheme()) {
        UpdateWith(*hero, dt);
    }
    // Runs after UpdateWith, so a clip started in this frame shows its slash at once. It also runs
    // without a hero, so that a slash still gets hidden.
    Show(Playing().IsPlaying() && HoldsSword());
}

void SwordArtTrigger::Show(bool on) {
    // Acts only when the state changes: a second Show(true) in a row returns here. SlashFxManager
    // must be set whenever Slash is.
    if (std::exchange(_shows, on) == on || !Slash) {
        return;
    }
    if (on) {
        SlashFxManager->Isolate(Slash.Get());
    } else {
        Slash->SetActive(false);  // hides only this slash, because another art may already show its own
    }
}

void SwordArtTrigger::Play(HeroManager& hero, const Clip* clip) {
    pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    Playing() = graph.PlayOnce(0, clip, graph.HeroAnimations.Fall);
}

bool HoldsSword() {
    const RuntimeWeapon* weapon =
        QSManager::Instance ? QSManager::Instance->UserData.MainWeapons().Current() : nullptr;
    const auto data = weapon ? weapon->Data() : nullptr;
    // No manager, no current weapon or no weapon data all count as holding no sword.
    return data && data->IsSword;
}

std::string SwordArtTrigger::Numbers(TriggerAttack_2& slash) const {
    return slash.DescribeWithCooldown();
}

void SwordArtTrigger::Describe(std::string& text) const {
    auto* attack = Slash ? Slash->GetBelow<TriggerAttack_2>(true) : nullptr;
    const std::string numbers = attack ? Numbers(*attack) : "";
    const std::string words = dishes::TranslateWith(Words(), {numbers});
    text += words;
    // The numbers go where the text has {0}, as in the rising slash. The falling slash has no {0},
    // so its numbers are added at the end.
    if (Words().find("{0}") == std::string_view::npos) {
        text += numbers;
    }
}

// --- The falling slash ---

void SwordArtSlashAnimatorTrigger::Fields(FieldList& fields) {
    SwordArtTrigger::Fields(fields);
    fields.Add("Input", Input)
        .Add("GroundedOnly", GroundedOnly)
        .Add("AirOnly", AirOnly)
        .Add("DebugLog", DebugLog);
}

void SwordArtSlashAnimatorTrigger::Start() {
    _inputName = ParseOrDefault(Input, InputName::None);
}

void SwordArtSlashAnimatorTrigger::UpdateWith(HeroManager& hero, float) {
    const bool grounded = HeroManager::IsGrounded();
    // With neither flag set, the art works both on the ground and in the air.
    const bool isPlace = (!GroundedOnly || grounded) && (!AirOnly || !grounded);
    const bool wants =
        isPlace && keys::Press(_inputName) && keys::Press(InputName::MainAttack) && HoldsSword();
    const pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    if (!wants || Play.IsPlaying() || hero.IsDead() || graph.SwordArt.IsPlaying() ||
        graph.QuickFall.IsPlaying()) {
        return;
    }
    // The qualified name is necessary, because the static ClipPlayer Play of this class hides the
    // method of the base class.
    SwordArtTrigger::Play(hero, graph.HeroAnimations.FallingSlash);
    hero.StopDash();
    if (DebugLog) {
        LogMessage("SwordFallingSlashActive", Owner().Path());
    }
}

std::string_view SwordArtSlashAnimatorTrigger::Words() const {
    return "使用刀劍類武器在空中時按下「下」+「攻擊」，能發動劍技：鐵瀑斬。";
}

// --- The dash slash ---

ClipPlayer& SwordArtDashSlashAnimatorTrigger::Playing() const {
    return SwordArt::DashSlash;  // the code for dodging reads this clip: while it plays, the hero can be hit
}

void SwordArtDashSlashAnimatorTrigger::UpdateWith(HeroManager& hero, float dt) {
    constexpr float kArtCooldown = 0.5f;  // seconds between two dash slashes
    // The dodge key counts as a dash even if neither dash clip is playing.
    const bool dashes =
        AirDash::Play.IsPlaying() || GroundDash::Play.IsPlaying() || keys::Press(InputName::Dodge);
    _counterCooldown -= dt;
    pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    const bool isFree =
        !graph.SwordArt.IsPlaying() && !graph.QuickFall.IsPlaying() && !SwordArt::DashSlash.IsPlaying();
    if (dashes && HoldsSword() && keys::Press(InputName::MainAttack) && _counter > 0 &&
        _counterCooldown <= 0 && HeroManager::CanControlled() && isFree) {
        Play(hero, graph.HeroAnimations.FindKeyByOldAnimatorParameter("HeroKatanaDash").Clip);
        --_counter;
        _counterCooldown = kArtCooldown;
    }
    // Comes after the cast. On the ground the counter goes 1, 0 and back to 1 within one frame, so
    // only the cooldown of 0.5 s limits the art. In the air it stays 0 until the hero lands.
    if (HeroManager::IsGrounded()) {
        _counter = 1;
    }
}

std::string_view SwordArtDashSlashAnimatorTrigger::Words() const {
    return "使用刀劍類武器在衝刺時攻擊，能發動劍技：瞬閃。";
}

std::string SwordArtDashSlashAnimatorTrigger::Numbers(TriggerAttack_2& slash) const {
    return slash.Describe();
}

// --- The rising slash ---

void SwordArtJumperSlashAnimatorTrigger::UpdateWith(HeroManager& hero, float) {
    const float rise = hero.Velocity().y;
    // Uses `_falling` from the previous frame. For example, with a rise of -5 and then 0 on the
    // ground, the second frame refills RisesLeft to 1. A rise of 0 also sets `_falling`, so
    // standing still refills it too.
    if (HeroManager::IsGrounded() && rise >= 0 && _falling) {
        SwordArt::RisesLeft = MaxCastCount;
    }
    _falling = rise <= 0;
    pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    // The rising slash has no key of its own: the player presses up and attack at the same time.
    const bool wants = keys::Press(InputName::Up) && keys::Press(InputName::MainAttack) && HoldsSword();
    if (wants && !hero.IsDead() && SwordArt::RisesLeft > 0 && !play.IsPlaying() &&
        !graph.SwordArt.IsPlaying()) {
        Play(hero, graph.HeroAnimations.JumperSlash);
        // Makes the rising slash visible to the other arts, which don't start while graph.SwordArt
        // plays.
        graph.SwordArt = play;
        hero.StopDash();
        --SwordArt::RisesLeft;
    }
}

std::string_view SwordArtJumperSlashAnimatorTrigger::Words() const {
    return "使用刀劍類武器按下「上」+「攻擊」，能發動劍技：昇龍斬。{0}";
}

void SwordJumperSlashAnimatorTrigger::Update(float) {
    if (keys::Press(InputName::Up) && keys::Down(InputName::MainAttack) && HoldsSword()) {
        // Despite its name, the constant contains the trigger of the rising slash,
        // "SwordJumperSlash".
        Animator->SetTrigger(SwordFallingSlash);
    }
}

}  // namespace redev::quastel::arms
