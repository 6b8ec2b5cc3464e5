/*
 * Keeps a boss moving through a list of clips during a spell card. UpdateWith starts the next clip
 * once the current one has ended or is hidden by another, and the last clip is followed by the
 * first.
 */
#include "bullets/clip_loop.h"

#include "components/game/sfx.h"
#include "monsters/monster.h"

namespace pellorin {

void PlayAnimationSequenceLoop::Reset(Monster& monster) {
    _index = 0;
    Play(monster);
}

void PlayAnimationSequenceLoop::UpdateWith(Monster& monster) {
    const bool shows = _playable.IsPlaying() && _playable.Weight() > 0;  // weight 0: another clip hides it
    if (!AnimationData.empty() && !shows) {
        _index = (_index + 1) % AnimationData.size();
        Play(monster);
    }
}

void PlayAnimationSequenceLoop::Play(Monster& monster) {
    if (AnimationData.empty()) {
        return;
    }
    const SpellCardAnimationData& next = AnimationData[_index];
    const Clip* clip = monster.FindClip(next.clipName);
    // If nothing is playing, the next UpdateWith goes on to the following entry.
    if (!clip) {
        return;
    }
    _playable.SetSpeed(1);
    _playable = monster.Play(clip);
    // AnimationScalar is read here once per clip, so a later change reaches the loop only with its
    // next clip.
    _playable.SetSpeed(next.speed * monster.AnimationScalar);
    _playable.SetDuration(clip->Length());
    if (next.TurnToTarget) {
        monster.FaceToTarget(0);
    }
    if (!next.Sfx.empty()) {
        Sfx::PlayOneShot(next.Sfx, monster.WorldPosition());
    }
}

// Resets the clip's speed, because an attack may play the same clip later.
void PlayAnimationSequenceLoop::Stop() {
    _playable.Pause();
    _playable.SetSpeed(1);
}

}  // namespace pellorin
