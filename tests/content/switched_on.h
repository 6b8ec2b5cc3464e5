#pragma once

#include <algorithm>
#include <string>
#include <string_view>

#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace content {

// Whether the effect's clip switches that part on, as its bullets or particles need. A part that is on from
// the start doesn't count.
inline bool SwitchesOn(const host::Object& part) {
    const host::Object& effect = part.GetAbove<host::Animator>()->Owner();
    std::string path = part.Name();
    for (const host::Object* above = part.Parent(); above != &effect; above = above->Parent()) {
        path = above->Name() + "/" + path;
    }
    host::Object& shown = host::Copy(effect);
    shown.SetActive(true);
    const host::Object& spawn = *shown.Find(path);
    bool wasOff = false, comesOn = false;
    for (int frame = 0; frame < 60; ++frame) {
        host::StepFrame();
        wasOff = wasOff || !spawn.ActiveSelf();
        comesOn = comesOn || (wasOff && spawn.ActiveSelf());
    }
    return comesOn;
}

// Whether a body's clip switches that part of the body on at some moment.
inline bool SwitchesOn(const host::Clip& clip, std::string_view part) {
    constexpr float kStep = 0.01f;
    const auto track = std::ranges::find_if(clip.Tracks(), [part](const host::ClipTrack& each) {
        return each.Path == part && each.What == host::ClipTrack::Target::Active;
    });
    for (float at = 0; track != clip.Tracks().end() && at <= clip.Length(); at += kStep) {
        if (track->At(at).Numbers[0] > 0.5f) {
            return true;
        }
    }
    return false;
}

}  // namespace content
