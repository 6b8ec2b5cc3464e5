/*
 * Runs one spell card from entry to its end and drives its clips, callbacks, contents and updaters
 * in a fixed order. Enter must come first, since it stores the boss that the updates use. Exit and
 * Die share Leave, which stops the clips and attacks before the updaters hear of the end. The
 * music lives in file-level state common to all spell cards, so a tune can outlast the card that
 * started it.
 */
#include "bullets/spell_card.h"

#include <algorithm>

#include "components/game/sfx.h"
#include "host/scene/scene.h"
#include "host/sound/handover.h"
#include "monsters/cage.h"
#include "monsters/figure_events.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_method.h"
#include "scene/scene_event.h"

namespace pellorin {

void SpellCardData::Enter(pellorin::Monster& monster) {
    Monster = monster;
    // Part of the time may have run out on the way to the middle. With 17 of 20 seconds left,
    // ShieldRate still starts at 1, while TimeLeftRate starts at 0.85.
    _unbreakable = durationCounter;
    StartSpellCardBgm(monster.MonsterData.SpellCardBgm);
    if (!SfxEnter.empty()) {
        Sfx::PlayOneShot(SfxEnter, monster.WorldPosition());
    }
    BindCallbacks();
    for (const Ref<OnEnableCallback>& relay : _onEnableComponent) {
        relay->SetEnabled(true);
    }
    _playAnimationSequenceLoop.AnimationData = animationsData;
    _playAnimationSequenceLoop.Reset(monster);
    for (const auto& content : contents) {
        content->Enter(monster);
    }
    for (const auto& updater : Updators) {
        updater->Enter(*this);
    }
    FreeHeroFromCage();  // a monster may have caught the hero since the spell card was cast
}

void SpellCardData::BindCallbacks() {
    // The relays stay on the boss's parts after the spell card ends, so a second entry reuses them
    // instead of adding another set that would fire twice.
    if (!_onEnableComponent.empty()) {
        return;
    }
    for (const auto& callback : OnEnableToCallbacks) {
        callback->Bind(*Monster, Monster->Animator->Owner(), nullptr);
        auto& relay = callback->Transform->Add<OnEnableCallback>();
        // Stays off until Enter switches it on, so the part doesn't fire outside the spell card.
        relay.SetEnabled(false);
        relay.Data = callback;
        _onEnableComponent.emplace_back(relay);
    }
}

void SpellCardData::Update(float dt) {
    // This is asked before the contents update, so one that becomes busy below holds back the
    // clips from the next update on.
    if (std::ranges::none_of(contents, [](const auto& content) { return content->IsBusy(); })) {
        _playAnimationSequenceLoop.UpdateWith(*Monster);
    }
    for (const auto& content : contents) {
        content->Update(dt);
    }
    // Cancels movement that the clips or contents have set. The updaters run afterwards and can
    // still move the boss.
    if (DontMove) {
        Monster->SetVelocity({});
    }
    for (const auto& updater : Updators) {
        updater->Update(*this, dt);
    }
    UpdateBgm(dt);
}

void SpellCardData::Leave() {
    _playAnimationSequenceLoop.Stop();
    for (const Ref<OnEnableCallback>& relay : _onEnableComponent) {
        // The part that carries the relay may be gone by now.
        if (relay) {
            relay->SetEnabled(false);
        }
    }
    for (const auto& content : contents) {
        content->Exit();
    }
}

void SpellCardData::Exit() {
    StopBgm();
    Leave();
    for (const auto& updater : Updators) {
        updater->Exit(*this);
    }
}

void SpellCardData::Die() {
    // Stop ends the music in either case; ContinueBGM only spares it from being muted first.
    if (!Monster->MonsterData.ContinueBGM) {
        StopBgm();
    }
    Leave();
    for (const auto& updater : Updators) {
        updater->Die(*this);
    }
    Stop();
}

std::optional<float> SpellCardData::Guard() const {
    // The first updater that reports a guard wins, so the order of Updators matters if several
    // have one.
    for (const auto& updater : Updators) {
        if (const std::optional<float> health = updater->Guard()) {
            return health;
        }
    }
    return {};
}

float SpellCardData::ShieldRate() const {
    // With 5 of 20 seconds left this is 0.25. Testing for a positive counter also avoids dividing
    // by zero when the spell card began with no time left.
    return !Runs() ? 1 : durationCounter > 0 ? durationCounter / _unbreakable : 0;
}

// Adds the clips and the parts of the boss that the spell card needs. The card's last clip switches on the
// parts that are added between BeginClip and EndClip.
void SpellCardData::AddNeeds(MonsterNeeds& needs) const {
    if (ToCenterDelay) {
        needs.AddClip(ToCenterDelay->AnimationClip);
    }
    for (const SpellCardAnimationData& clip : animationsData) {
        needs.AddClip(clip.clipName);
    }
    needs.BeginClip(animationsData.empty() ? "" : animationsData.back().clipName);
    for (const auto& callback : OnEnableToCallbacks) {
        callback->AddNeeds(needs);
    }
    for (const auto& content : contents) {
        content->AddNeeds(needs);
    }
    for (const auto& updater : Updators) {
        updater->AddNeeds(needs);
    }
    needs.EndClip();
    // Added after EndClip, because these needs don't depend on the spell card's last clip.
    if (MovingMethod) {
        MovingMethod->AddNeeds(needs);
    }
}

// --- Music ---

namespace {

SoundInstance music;
std::string played;  // path of the music that plays
const AtScenesEnd endMusic(SpellCardData::Stop);

}  // namespace

void SpellCardData::StartSpellCardBgm(std::string_view path) {
    if (path.empty()) {
        return;
    }
    if (SceneEvent::Current) {
        SceneEvent::Current->SetBGMVolume(0);
    }
    // The same tune keeps running from one spell card to the next; only another path, or music
    // that has ended, starts a new one.
    const bool isNew = !music.IsValid() || played != path;
    if (isNew) {
        Stop();
        music = host::CreateTune(path);
        played = path;
    }
    // Must come before the music resumes, so that it begins silent. UpdateBgm then raises the
    // volume by dt, reaching 1 after one second.
    music.SetVolume(0);
    if (isNew) {
        host::ResumeMusic(music);  // the music of the fight continues at the same bar
    }
}

void SpellCardData::UpdateBgm(float dt) {
    if (music.IsValid()) {
        music.SetVolume(std::min(music.Volume() + dt, 1.0f));
    }
}

void SpellCardData::StopBgm() {
    music.SetVolume(0);
}

void SpellCardData::Stop() {
    music.FadeOut();
    music.Release();
    // Clearing the handle makes the next start create the tune again, even though `played` still
    // holds its path.
    music = {};
}

}  // namespace pellorin
