/*
 * Runs an attack as two sequences side by side: clips, each started when the one before stops
 * playing, and timed steps that can shoot. Each runtime attack copies the steps of its data, so
 * that monsters don't share their state. Execute starts both sequences from the beginning, and
 * ActiveUpdateWith moves each forward on its own. The sum of the step durations, not the clips,
 * sets the end.
 */
#include "monsters/timeline_action.h"

#include <numeric>

#include "bullets/bullet_emitter.h"
#include "components/game/sfx.h"
#include "monsters/monster.h"
#include "monsters/targets.h"

namespace pellorin {

// --- The data ---

std::shared_ptr<CustomeAction2> TimelineAction::GetRuntimeActions(Monster& monster) {
    return std::make_shared<CustomeAction2Timeline>(monster, *this);
}

void TimelineAction::AddNeeds(MonsterNeeds& needs) const {
    for (const std::string& name : AnimationClipNames) {
        needs.AddClip(name);
    }
    // The needs of all steps are recorded under the first clip, so the list of names must not be
    // empty.
    needs.BeginClip(AnimationClipNames.front());
    for (const auto& node : Timeline) {
        node->AddNeeds(needs);
    }
    needs.EndClip();
}

// --- The attack ---

CustomeAction2Timeline::CustomeAction2Timeline(Monster& monster, TimelineAction& data)
    : CustomeAction2(monster, data), _enterSfx(data.EnterSfx) {
    for (const std::string& name : data.AnimationClipNames) {
        if (const Clip* found = monster.FindClip(name)) {
            _clips.push_back(found);
        }
    }
    for (const auto& node : data.Timeline) {
        _timeline.push_back(node->Copy());
        _timeline.back()->Monster = monster;
        _timelineEnd += node->Duration;
    }
    // Starts at the end, so that the attack counts as done until Execute sets the time to 0.
    _time = _timelineEnd;
}

void CustomeAction2Timeline::Execute() {
    if (!std::exchange(_inited, true)) {
        for (const auto& node : _timeline) {
            node->Init();
        }
    }
    counter = Cooldown;
    _time = 0;
    _index = 0;
    PlayNextClip();
    _timelineNodeIndex = 0;
    _threshold = 0;
    EnterNode();
    if (!_enterSfx.empty()) {
        Sfx::PlayOneShot(_enterSfx, Owner->WorldPosition());
    }
}

void CustomeAction2Timeline::PlayNextClip() {
    if (_index == _clips.size()) {
        return;
    }
    const Clip* next = _clips[_index++];
    Playable = Owner->Play(next);
    // Each clip but the last gets a duration, so that it ends and ActiveUpdateWith can start the
    // next one.
    if (_index < _clips.size()) {
        Playable.SetDuration(next->Length());
    }
}

void CustomeAction2Timeline::EnterNode() {
    if (_timelineNodeIndex < _timeline.size()) {
        // Thresholds add up: steps of 0.5 and 1 second end at 0.5 and 1.5.
        _threshold += _timeline[_timelineNodeIndex]->Duration;
        _timeline[_timelineNodeIndex]->Enter();
    }
}

void CustomeAction2Timeline::ActiveUpdateWith(float dt) {
    if (!Playable.IsPlaying()) {
        PlayNextClip();
    }
    _time += dt;
    // At most one step is left in each call, so after a long frame the following calls catch up
    // one by one.
    if (_timelineNodeIndex < _timeline.size() && _time > _threshold) {
        _timeline[_timelineNodeIndex++]->Exit();
        EnterNode();
    }
    if (_timelineNodeIndex < _timeline.size()) {
        _timeline[_timelineNodeIndex]->UpdateWith(dt);
    }
}

void CustomeAction2Timeline::Removed() {
    _time = _timelineEnd;
    if (Playable.IsPlaying()) {
        Owner->Play(Owner->Asset.Idle);
    }
}

// Ends the attack and its clips, because a spell card may play other clips next.
void CustomeAction2Timeline::Abort() {
    if (IsDone()) {
        return;
    }
    _time = _timelineEnd;
    Playable = {};
    for (const auto& node : _timeline) {
        node->CutOff();
    }
}

// --- Steps ---

void TimelineNode3::Init() {
    _gunPointTransform = Monster->FindPart(GunPoint);
    // The attack changes the target and time of the pattern, so each monster needs its own
    // emitters.
    for (auto& emitter : BulletEmitters) {
        emitter = emitter->Copy();
        if (!emitter->IsInstalled()) {
            emitter->Install(*Monster->Asset.Prefab, Monster->isHeroFaction());
        }
    }
}

void TimelineNode3::Enter() {
    for (const auto& emitter : BulletEmitters) {
        emitter->EmitPattern->Target = HeroPlace();
        emitter->EmitPattern->Time = 0;
        emitter->Launch(BulletHellFaction::Monster, _gunPointTransform->Position().XY());
    }
}

void TimelineNode3::UpdateWith(float dt) {
    for (const auto& emitter : BulletEmitters) {
        // Set again in each call, so that the aim follows the hero during the step.
        emitter->EmitPattern->Target = HeroPlace();
        emitter->Update(dt);
    }
}

void TimelineNode3::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, GunPoint);
    for (const auto& emitter : BulletEmitters) {
        needs.Add(*emitter);
    }
}

}  // namespace pellorin
