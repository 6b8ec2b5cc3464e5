/*
 * Plays the hero's clips on layers and decides by priority which clip may replace another. A
 * request goes from TryPlayOnce through CanReplace to PlayOnce, which replaces the clip, sets its
 * speed and queues the clip that follows. Replace also remembers the players of attacks, sword
 * arts and clips that end an attack. A layer keeps its priority until a clip with another one
 * replaces it or the layer is cleared. Update has to run regularly to move the queue on and show
 * the bow.
 */
#include "hero/animation_graph.h"

#include <stdexcept>

#include "hero/animation_delegate.h"
#include "host/base/log.h"

namespace pellorin {
namespace {

using redev::quastel::AnimationLayer;
using Clips = redev::quastel::HeroAnimations;
using Member = const Clip* Clips::*;

// `Count` has to stay the last value of the enum, because this is the number of layers that the
// graph starts with.
constexpr int kLayerCount = static_cast<int>(AnimationLayer::Count);
constexpr int kMainLayer = static_cast<int>(AnimationLayer::Main),
              kSubMeleeLayer = static_cast<int>(AnimationLayer::SubMelee),
              kBowLayer = static_cast<int>(AnimationLayer::Bow);

// The names of `AnimationPriority`, for the log.
constexpr std::string_view kPriorities[] = {
    "Base",       "BasicMoving",     "Grounded",    "WeaponAttack",      "AxeThrow",  "Whirlwind",
    "GroundDash", "GroundDashSkill", "Jump",        "GroundJumperSlash", "EnSuiZan",  "FallingSlash",
    "AirDash",    "AirDashSkill",    "JumperSlash", "QuickFall",         "EndMotion", "Die"};

// Groups of the hero's clips. HeroAnimationGraph uses them to notice attacks, sword arts and clips that end
// an attack, and to set the speed of attacks.
constexpr Member kMelees[] = {&Clips::Chop, &Clips::Spear, &Clips::ChopAxe};
// A clip can be in several groups. JumperSlash, for example, is a sword art, an attack and a clip
// that ends an attack, so Replace tests each group separately.
constexpr Member kSwordArts[] = {&Clips::JumperSlash, &Clips::FallingSlash, &Clips::KatanaDash,
                                 &Clips::SwordDash, &Clips::Katana};
constexpr Member kSubMelees[] = {&Clips::SubSword, &Clips::SubAxe, &Clips::LitPunch, &Clips::ShieldPunch,
                                 &Clips::Throw};
constexpr Member kCasts[] = {&Clips::StaffCast, &Clips::StaffShoot};
constexpr Member kAttacks[] = {&Clips::Chop,         &Clips::ChopAxe,     &Clips::ChopDagger,
                               &Clips::FallingSlash, &Clips::JumperSlash, &Clips::SwordDash,
                               &Clips::KatanaDash,   &Clips::EnSuiZan,    &Clips::Spear};
constexpr Member kAborting[] = {
    &Clips::Roll,     &Clips::Dash,        &Clips::Jump,         &Clips::AirJUmp,    &Clips::QuickFall,
    &Clips::Grounded, &Clips::JumperSlash, &Clips::FallingSlash, &Clips::KatanaDash, &Clips::SwordDash,
    &Clips::EnSuiZan, &Clips::Die,         &Clips::Telporting};

// Compares pointers, so a clip that is shared by two members belongs to the groups of both. The
// test for null keeps an empty request from matching a member that isn't set.
template <size_t N>
bool IsAmong(const Clip* clip, const Clips& clips, const Member (&members)[N]) {
    return clip && std::any_of(std::begin(members), std::end(members),
                               [&](Member member) { return clips.*member == clip; });
}

}  // namespace

// --- One clip per layer ---

AnimationGraphBase::AnimationGraphBase(Animator& animator, int layers)
    : _graph(animator), _layers(static_cast<size_t>(layers)) {
    animator.Plan = nullptr;
    // The constructor of HeroAnimationGraph runs after this one and turns this off again.
    _graph.SetOpaque(true);
}

ClipPlayer AnimationGraphBase::Replace(int layer, const Clip* clip) {
    if (layer >= LayersCount()) {
        _layers.resize(static_cast<size_t>(layer) + 1);
    }
    // The sound belongs to the clip that is still on the layer, so it has to be found before the
    // new clip takes its place.
    auto& sounds = _layers[static_cast<size_t>(layer)].Sounds;
    if (auto sound = sounds.find(_graph.Current(layer).Played()); sound != sounds.end()) {
        sound->second.FadeOut();
    }
    if (clip) {
        return _graph.Play(layer, clip);
    }
    _graph.Empty(layer);
    _graph.SetWeight(layer, 0);
    return {};
}

// The version without a priority leaves the layer's priority as it is. Clear of the hero's graph
// relies on this.
ClipPlayer AnimationGraphBase::Replace(int layer, const Clip* clip, AnimationPriority priority) {
    ClipPlayer player = Replace(layer, clip);
    _layers[static_cast<size_t>(layer)].Priority = priority;
    return player;
}

// A clip of equal priority is refused, too. For example, GroundDash (6) replaces Grounded (2), but
// not another GroundDash while that player is valid. A layer without a valid player takes any
// clip, whatever priority it still holds.
bool AnimationGraphBase::CanReplace(int layer, AnimationPriority priority) const {
    if (layer >= LayersCount() || !_graph.Current(layer).Valid()) {
        return true;
    }
    AnimationPriority held = _layers[static_cast<size_t>(layer)].Priority;
    if (Log) {
        LogMessage("currentPrioirty:" + std::string(kPriorities[static_cast<size_t>(held)]),
                   _graph.Current(layer).Played()->Name());
    }
    return held < priority;
}

// When refused, `player` is overwritten with an empty one, so the caller loses the player it held
// there before.
bool AnimationGraphBase::TryReplace(int layer, const Clip* clip, AnimationPriority priority,
                                    ClipPlayer& player) {
    bool can = CanReplace(layer, priority);
    player = can ? Replace(layer, clip, priority) : ClipPlayer();
    return can;
}

// Each layer keeps one sound per clip, and binding again replaces it. Unlike Replace, this doesn't
// add layers: it throws std::out_of_range if the layer doesn't exist.
void AnimationGraphBase::BindSfx(SoundInstance sound, const Clip* clip, int layer) {
    _layers.at(static_cast<size_t>(layer)).Sounds[clip] = sound;
}

// Resets only the priorities. The clips stay on their layers, but any clip with a priority above
// Base can now replace them.
void AnimationGraphBase::Clear() {
    for (SubLayer& layer : _layers) {
        layer.Priority = AnimationPriority::Base;
    }
}

void AnimationGraphBase::ClearLayer(int layer) {
    _graph.Empty(layer);
    _layers.at(static_cast<size_t>(layer)).Priority = AnimationPriority::Base;
}

// --- The hero's ---

HeroAnimationGraph::HeroAnimationGraph(Animator& animator, redev::quastel::HeroAnimations& animations)
    : AnimationGraphBase(animator, kLayerCount),
      HeroAnimations(animations),
      Current(static_cast<size_t>(kLayerCount)) {
    Queue.PausedHasEnded = true;
    // The upper layers don't hide the lower ones. Otherwise the hero's legs would stop moving when his hand
    // strikes or holds something up.
    _graph.SetOpaque(false);
    // Adds the poses in advance and hides the layer until DrawBow finds a force above 0.
    for (const Clip* clip : animations.DrawTheBows) {
        _graph.Mix(kBowLayer, clip);
    }
    _graph.SetWeight(kBowLayer, 0);
}

ClipPlayer HeroAnimationGraph::Replace(int layer, const Clip* clip) {
    // This only reports the mistake; the new clip still replaces the death. A null clip isn't
    // reported, because it just empties the layer.
    if (layer == kMainLayer && clip && HeroAnimations.Die &&
        Current[kMainLayer].Played() == HeroAnimations.Die) {
        LogError("Cannot play animations after die", clip->Name());
    }
    ClipPlayer player = AnimationGraphBase::Replace(layer, clip);
    if (static_cast<size_t>(layer) >= Current.size()) {
        Current.resize(static_cast<size_t>(layer) + 1);
    }
    Current[static_cast<size_t>(layer)] = player;
    if (IsAmong(clip, HeroAnimations, kAborting)) {
        AbortAttack = player;
        // Hides a blow of the other hand that is still playing on its own layer.
        _graph.SetWeight(kSubMeleeLayer, 0);
    }
    if (IsAmong(clip, HeroAnimations, kAttacks)) {
        Attack = player;
        // The new attack hasn't reached its hit yet. Without this, the flag of the previous attack
        // would still be set.
        redev::quastel::HeroAnimationDelegate::Sent = false;
    }
    if (IsAmong(clip, HeroAnimations, kSwordArts)) {
        SwordArt = player;
    }
    if (clip && clip == HeroAnimations.QuickFall) {
        QuickFall = player;
    }
    return player;
}

ClipPlayer HeroAnimationGraph::PlayOnce(int layer, const Clip* clip, const Clip* loop,
                                        AnimationPriority priority) {
    if (!clip) {
        throw std::invalid_argument("clip");
    }
    ClipPlayer player = Replace(layer, clip, priority);
    // The first matching group sets the speed. Clips outside the three groups, such as ChopDagger
    // unless it shares a clip with them, get no speed here.
    if (IsAmong(clip, HeroAnimations, kMelees)) {
        player.SetSpeed(MeleeSpeed);
    } else if (IsAmong(clip, HeroAnimations, kSubMelees)) {
        player.SetSpeed(SubMeleeSpeed);
    } else if (IsAmong(clip, HeroAnimations, kCasts)) {
        player.SetSpeed(CastSpeed);
    }
    player.SetDuration(clip->Length());
    // Removes what was queued after the replaced clip. Otherwise that could still start on this
    // layer and cut off the new clip.
    Queue.Clear(layer);
    Queue.Then(player, loop, layer);
    return player;
}

// A null clip throws only if the layer can be replaced; otherwise the call just returns false.
bool HeroAnimationGraph::TryPlayOnce(const Clip* clip, const Clip* loop, int layer,
                                     AnimationPriority priority, ClipPlayer& player) {
    bool can = CanReplace(layer, priority);
    player = can ? PlayOnce(layer, clip, loop, priority) : ClipPlayer();
    return can;
}

void HeroAnimationGraph::Update() {
    Queue.Update();
    DrawBow();
}

// Mixes the clips of the bow to show how far it is drawn. For example, with three clips and a bow that is
// drawn to three quarters, the pose is in the middle between the last two clips.
void HeroAnimationGraph::DrawBow() {
    if (BowForceRate > 0) {
        // A force above 1 would put `at` beyond the last clip and lower the weight of the full
        // pose.
        BowForceRate = Clamp01(BowForceRate);
        const std::vector<const Clip*>& clips = HeroAnimations.DrawTheBows;
        float at = BowForceRate * static_cast<float>(clips.size() - 1);
        for (size_t i = 0; i < clips.size(); ++i) {
            // The weight falls from 1 to 0 over a distance of one clip, so at most two neighbours
            // are visible and their weights add up to 1. At 1.5, clips 1 and 2 get 0.5 each and
            // clip 0 gets 0.
            _graph.Mix(kBowLayer, clips[i])
                .SetWeight(std::max(0.0f, 1 - std::abs(static_cast<float>(i) - at)));
        }
    }
    _graph.SetWeight(kBowLayer, BowForceRate > 0 ? 1.0f : 0.0f);
}

// The main layer is emptied with the others before Idle starts, so a death clip there doesn't
// cause the error message in Replace. Idle then holds the priority Base.
void HeroAnimationGraph::Clear() {
    AnimationGraphBase::Clear();
    for (int layer = 0; layer < LayersCount(); ++layer) {
        Replace(layer, nullptr);
    }
    Replace(kMainLayer, HeroAnimations.Idle);
}

}  // namespace pellorin
