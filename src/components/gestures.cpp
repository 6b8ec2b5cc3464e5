/*
 * Lays small movements over the pose that a figure has at the end of a frame. LateUpdate applies
 * the held gesture first and the played one on top, and ApplyGesture records the earlier state of
 * whatever it changes. UndoGestures puts that state back; it has to run before the next
 * LateUpdate, or the offsets could add up.
 */
#include "components/gestures.h"

#include <algorithm>
#include <cstring>

#include "framework/geometry.h"

namespace redev {

using host::ClipTrack;
using host::Object;
using host::Vec3;

void Gestures::Flinch(host::Vec2 from, const host::Area& body) {
    constexpr float kFullSpace = 0.3f;  // free space in units that a figure needs for the whole movement
    float strength = 1;
    if (const float half = body.Size().x / 2; half > 0) {
        const float side = from.x > body.Center().x ? -1.0f : 1.0f;
        // Looks for space on the side away from the blow. If the distance found is 0.65 and half
        // the body is 0.5, 0.15 is left, so the strength is 0.5.
        const float free = FreeDistance(body.Center(), {side, 0}, half + kFullSpace) - half;
        strength = std::clamp(free / kFullSpace, 0.0f, 1.0f);
    }
    // The sign comes from the figure's own space, unlike the side above, because ApplyGesture adds
    // Side to local positions and angles.
    _played = {Hurt, 0, Root().ToLocal(from).x < 0 ? -strength : strength};
}

void Gestures::KeepPlaying(const host::Clip* clip) {
    // Repeated calls with the same clip let it run on instead of starting it again.
    if (_held.Clip != clip) {
        _held = {clip};
    }
}

void Gestures::OnDisable() {
    UndoGestures();
    _held = _played = {};
}

void Gestures::LateUpdate(float dt) {
    ApplyGesture(_held, dt);
    ApplyGesture(_played, dt);
    // Checked after applying, so the moment that reaches the clip's length is still shown. The
    // held gesture has no such end.
    if (_played.Clip && _played.Time >= _played.Clip->Length()) {
        _played = {};
    }
}

void Gestures::ApplyGesture(Gesture& gesture, float dt) {
    if (!gesture.Clip) {
        return;
    }
    gesture.Time += dt;
    const float moment = gesture.Clip->TimeInClip(gesture.Time);
    Object& figure = Root();
    for (const ClipTrack& track : gesture.Clip->Tracks()) {
        Object* part = track.Path.empty() ? &figure : figure.Find(track.Path);
        if (!part) {
            continue;
        }
        const host::ClipValue value = track.At(moment);
        if (track.Is == ClipTrack::Kind::Asset) {
            if (const host::FieldPlace field = track.Locate(*part); field.Member) {
                Shown& shown = _shown.emplace_back(Shown{*part, field.Member, nullptr});
                std::memcpy(&shown.Image, field.Member, sizeof shown.Image);
                std::memcpy(field.Member, &value.Asset, sizeof value.Asset);
            }
            continue;
        }
        // Saved for each track, so a part moved by several tracks or by both gestures has several
        // entries.
        _bent.push_back({*part, part->LocalPosition(), part->LocalAngles(), part->LocalScale()});
        const float x = value.Numbers[0], y = value.Numbers[1];
        if (track.What == ClipTrack::Target::Position) {
            part->SetLocalPosition(part->LocalPosition() + Vec3{x * gesture.Side, y, 0});
        } else if (track.What == ClipTrack::Target::Angles) {
            part->SetLocalAngles(part->LocalAngles() + Vec3{0, 0, x * gesture.Side});
        } else if (track.What == ClipTrack::Target::Scale) {
            const Vec3 scale = part->LocalScale();
            part->SetLocalScale({scale.x * x, scale.y * y, scale.z});
        }
    }
}

void Gestures::UndoGestures() {
    // Backwards, so that the oldest entry wins: if x went from 0 to 0.1 to 0.3, the entries 0 and
    // 0.1 are restored as 0.1, then 0.
    for (auto bent = _bent.rbegin(); bent != _bent.rend(); ++bent) {
        if (bent->Part) {
            bent->Part->SetLocalPosition(bent->Place);
            bent->Part->SetLocalAngles(bent->Angles);
            bent->Part->SetLocalScale(bent->Scale);
        }
    }
    _bent.clear();
    for (auto shown = _shown.rbegin(); shown != _shown.rend(); ++shown) {
        if (shown->Part) {
            std::memcpy(shown->Field, &shown->Image, sizeof shown->Image);
        }
    }
    _shown.clear();
}

}  // namespace redev
