/*
 * Turns the tracks of clips into changes of objects. Tracks with the same target share one entry
 * in `_values`, which holds the original, the mix of the current layer and the result of the
 * layers so far. Add builds the layer's mix, EndLayer puts it over the result, and Write passes
 * the result to the objects. Lookups store indices into `_values`, so removing entries requires
 * resetting the lookups. Switching can run callbacks in the middle of Write, so `_writing` blocks
 * a nested Return, and a nested Rebind waits until Write ends.
 */
#include "host/animation/driven_values.h"

#include <cstring>

#include "host/base/smooth.h"

namespace host {

using Target = ClipTrack::Target;
using Kind = ClipTrack::Kind;

namespace {

constexpr int kLost = -1;

ClipValue FromVec(Vec3 v) {
    return {{v.x, v.y, v.z}};
}

}  // namespace

// --- One value ---

ClipValue DrivenValues::Value::Read() const {
    ClipValue value;
    switch (What) {
        case Target::Active:
            value.Numbers[0] = Target->ActiveSelf();
            break;
        case Target::Enabled:
            value.Numbers[0] = Part->Enabled();
            break;
        case Target::Position:
            return FromVec(Target->LocalPosition());
        case Target::Scale:
            return FromVec(Target->LocalScale());
        case Target::Angles: {
            Vec3 angles = Target->LocalAngles();
            // The order is z, y, x, so that a track with a single number turns the object around
            // z. Write must use the same order.
            return FromVec({angles.z, angles.y, angles.x});
        }
        case Target::Field:
            if (Is == Kind::Asset) {
                std::memcpy(&value.Asset, Member, sizeof value.Asset);
            } else if (Is == Kind::Switch) {
                value.Numbers[0] = *static_cast<const bool*>(Member);
            } else if (Is == Kind::Whole) {
                value.Numbers[0] = static_cast<float>(*static_cast<const int*>(Member));
            } else {
                std::memcpy(value.Numbers, Member, sizeof(float) * static_cast<size_t>(Count));
            }
    }
    return value;
}

void DrivenValues::Value::Write(const ClipValue& value, int count) const {
    const float* n = value.Numbers;
    switch (What) {
        case Target::Active:
            if (Target->ActiveSelf() != (n[0] != 0)) {
                Target->SetActive(n[0] != 0);
            }
            break;
        case Target::Enabled:
            if (Part->Enabled() != (n[0] != 0)) {
                Part->SetEnabled(n[0] != 0);
            }
            break;
        case Target::Position:
        case Target::Scale: {
            bool isPlace = What == Target::Position;
            Vec3 now = isPlace ? Target->LocalPosition() : Target->LocalScale();
            // A clip that changes just x and y leaves the present z alone, so the game can still
            // change it.
            Vec3 wanted = {n[0], n[1], count > 2 ? n[2] : now.z};
            if (wanted != now) {
                isPlace ? Target->SetLocalPosition(wanted) : Target->SetLocalScale(wanted);
            }
            break;
        }
        case Target::Angles: {
            Quat now = Target->LocalRotation(), wanted;
            // A single number replaces only the z angle. If x and y of the quaternion are 0, the
            // object is turned around z alone, and no Euler angles are needed to keep the rest.
            if (count > 1) {
                wanted = Quat::FromEuler({n[2], n[1], n[0]});
            } else if (now.x == 0 && now.y == 0) {
                wanted = Quat::AroundZ(n[0]);
            } else {
                Vec3 angles = now.Euler();
                wanted = Quat::FromEuler({angles.x, angles.y, n[0]});
            }
            if (wanted != now) {
                Target->SetLocalRotation(wanted);
            }
            break;
        }
        case Target::Field:
            if (Is == Kind::Asset) {
                std::memcpy(Member, &value.Asset, sizeof value.Asset);
            } else if (Is == Kind::Switch) {
                *static_cast<bool*>(Member) = n[0] != 0;
            } else if (Is == Kind::Whole) {
                *static_cast<int*>(Member) = static_cast<int>(n[0]);
            } else {
                std::memcpy(Member, n, sizeof(float) * static_cast<size_t>(count));
            }
    }
}

void DrivenValues::Value::Settle() {
    // Taking MixedCount also clears it for the next frame. If a clip drove x and y and then ends,
    // the counts go from 2 to 0: this call writes the original x and y, and the next one finds 0
    // twice and writes nothing.
    int count = std::exchange(MixedCount, 0);
    int countBefore = std::exchange(DrivenCount, count);
    if (count > 0) {
        Write(Mixed, count);
    } else if (countBefore > 0) {
        Write(Found, countBefore);
    }
}

// --- Finding ---

int DrivenValues::FindValue(const ClipTrack& track) {
    // An empty path means the root itself. A track whose object or component is missing counts as
    // lost, and is searched again after the object tree has changed.
    Object* target = track.Path.empty() ? _root.Get() : _root->Find(track.Path);
    FieldPlace place = target && track.Locate ? track.Locate(*target) : FieldPlace{};
    if (!target || (track.Locate && !place.Part)) {
        return kLost;
    }
    // Clips that change the same member must share one entry. Otherwise their numbers wouldn't be
    // mixed, and a second entry could store a value that a clip has already changed as the
    // original.
    for (size_t i = 0; i < _values.size(); ++i) {
        Value& value = _values[i];
        if (value.What == track.What && value.Target.Get() == target && value.Part.Get() == place.Part &&
            value.Member == place.Member) {
            return static_cast<int>(i);
        }
    }
    // Values in space keep all three numbers, even if this track has fewer, because another clip
    // may change the rest and needs their originals.
    bool inSpace =
        track.What == Target::Position || track.What == Target::Angles || track.What == Target::Scale;
    Value& value = _values.emplace_back(
        Value{track.What, track.Is, inSpace ? 3 : track.Count, *target, place.Part, place.Member});
    value.Found = value.Read();
    return static_cast<int>(_values.size()) - 1;
}

DrivenValues::Lookup& DrivenValues::Find(const Clip& clip, Lookup& lookup) {
    // A complete lookup is used until DropLost resets it. An incomplete one is searched again only
    // when the object tree has changed, so a missing object doesn't cost a search in each frame.
    if (lookup.Complete || (!lookup.Values.empty() && lookup.Arrangement == Object::Arrangements())) {
        return lookup;
    }
    lookup.Values.resize(clip.Tracks().size(), kLost);
    lookup.Arrangement = Object::Arrangements();
    lookup.Complete = true;
    for (size_t i = 0; i < lookup.Values.size(); ++i) {
        if (lookup.Values[i] == kLost) {
            lookup.Values[i] = FindValue(clip.Tracks()[i]);
            lookup.Complete &= lookup.Values[i] != kLost;
        }
    }
    return lookup;
}

void DrivenValues::Find(const Clip& clip) {
    Find(clip, _lookups[&clip]);
}

// Removes the values whose object was destroyed or is no longer part of the figure. Finds the objects of all
// paths again.
void DrivenValues::DropLost() {
    std::erase_if(
        _values, [this](const Value& value) { return !value.HasTarget() || !value.Target->IsBelow(*_root); });
    // Erasing entries shifts the indices of those behind them, so the stored indices would now
    // lead to wrong values.
    for (auto& [clip, lookup] : _lookups) {
        lookup = {};
    }
}

void DrivenValues::Return() {
    if (_writing) {
        return;
    }
    // Without a mixed count, Write treats each value as one that clips have just left, and writes
    // the original if the value was driven before.
    for (Value& value : _values) {
        value.MixedCount = 0;
    }
    Write();
}

void DrivenValues::Rebind() {
    // The flag must be set before Return. If Return does nothing because a Write is running, that
    // Write finds the flag at its end.
    _rebindAsked = true;
    Return();
}

// --- One frame ---

void DrivenValues::Begin(Object& root) {
    bool lost = _root.Get() != &root;
    _root = root;
    // Walking through all values is needed only if the object tree has changed since the last
    // frame.
    if (_arrangement != Object::Arrangements()) {
        _arrangement = Object::Arrangements();
        lost |= std::any_of(_values.begin(), _values.end(), [&root](const Value& value) {
            return !value.HasTarget() || !value.Target->IsBelow(root);
        });
    }
    if (lost) {
        DropLost();
    }
}

void DrivenValues::Add(const Clip* clip, float moment, float weight, bool leaving) {
    if (weight <= 0) {
        return;
    }
    // Also counts the weight of a null clip and of clips that don't change a certain value.
    // EndLayer then leaves that share to what lies below.
    _layerWeight += weight;
    if (!clip) {
        return;
    }
    const Lookup& lookup = Find(*clip, _lookups[clip]);
    for (size_t i = 0; i < lookup.Values.size(); ++i) {
        if (lookup.Values[i] == kLost) {
            continue;
        }
        Value& value = _values[lookup.Values[i]];
        if (!value.HasTarget() || (leaving && value.Is != Kind::Numbers)) {
            continue;
        }
        ClipValue said = clip->Tracks()[i].At(moment);
        // A weight of 0 means that this is the first clip of the layer to change the value, so its
        // index is stored once and old numbers are ignored.
        if (value.LayerWeight == 0) {
            _inLayer.push_back(lookup.Values[i]);
            value.LayerCount = 0;
        }
        value.LayerWeight += weight;
        value.Layer.Asset = said.Asset;
        int count = clip->Tracks()[i].Count;
        // Keeps a running average. Numbers 10, 20 and 40 with weights 1, 1 and 2 get the shares 1,
        // 1/2 and 1/2, and the mix goes from 10 to 15 to 27.5. Other kinds have share 1, so the
        // last clip wins.
        float share = value.Is == Kind::Numbers ? weight / value.LayerWeight : 1;
        for (int n = 0; n < count; ++n) {
            float& mixed = value.Layer.Numbers[n];
            if (n >= value.LayerCount || share == 1) {
                mixed = said.Numbers[n];
            } else if (value.What == Target::Angles) {
                mixed = LerpAngle(mixed, said.Numbers[n], share);
            } else {
                mixed = Lerp(mixed, said.Numbers[n], share);
            }
        }
        value.LayerCount = std::max(value.LayerCount, count);
    }
}

void DrivenValues::EndLayer(float weight, bool opaque) {
    for (Value& value : _values) {
        // Values that lower layers change and this one doesn't move towards their originals. A
        // layer without playing clips hides nothing.
        if (opaque && weight > 0 && _layerWeight > 0 && value.LayerWeight == 0 && value.MixedCount > 0) {
            value.MixOver(value.Found, value.MixedCount, weight);
        }
    }
    for (int index : _inLayer) {
        Value& value = _values[index];
        if (weight > 0) {
            // If a clip of weight 3 plays beside a null clip of weight 1 on a layer of weight 1,
            // the clip's value gets the share 3/4. `_layerWeight` can't be 0 here, because each
            // index in the list comes from an Add with a positive weight.
            value.MixOver(value.Layer, value.LayerCount, weight * value.LayerWeight / _layerWeight);
        }
        value.LayerWeight = 0;
    }
    _inLayer.clear();
    _layerWeight = 0;
}

void DrivenValues::Value::MixOver(const ClipValue& above, int count, float share) {
    Mixed.Asset = above.Asset;
    for (int n = 0; n < count; ++n) {
        // Where no lower layer has set a number, the original lies below: original 2, above 10 and
        // share 0.25 give 4.
        float below = n < MixedCount ? Mixed.Numbers[n] : Found.Numbers[n];
        if (share >= 1 || Is != Kind::Numbers) {
            Mixed.Numbers[n] = above.Numbers[n];
        } else {
            Mixed.Numbers[n] = What == Target::Angles ? LerpAngle(below, above.Numbers[n], share)
                                                      : Lerp(below, above.Numbers[n], share);
        }
    }
    MixedCount = std::max(MixedCount, count);
}

void DrivenValues::Write() {
    _writing = true;
    for (Value& value : _values) {
        if (!value.HasTarget()) {
            continue;
        }
        if (value.IsSwitch()) {
            // A switch needs a write if a clip drives it now, or if one did in the last frame and
            // it must be reset.
            value.Waiting = value.MixedCount + value.DrivenCount > 0;
        } else {
            value.Settle();
        }
    }
    WriteSwitches(false);
    WriteSwitches(true);
    _writing = false;
    // Clears the flag before Return, because Return calls Write again and would otherwise repeat
    // this without end. `_writing` must be false by now, or Return would do nothing.
    if (std::exchange(_rebindAsked, false)) {
        Return();
        _values.clear();
        _lookups.clear();
    }
}

void DrivenValues::WriteSwitches(bool on) {
    for (Value& value : _values) {
        const ClipValue& wanted = value.MixedCount > 0 ? value.Mixed : value.Found;
        if (value.Waiting && value.HasTarget() && (wanted.Numbers[0] != 0) == on) {
            // Must be cleared, because Settle sets MixedCount to 0, and `wanted` then means the
            // original. If a clip switches off an object that was on, the second pass would
            // otherwise switch it on again.
            value.Waiting = false;
            // `Settle` may run callbacks. They can't invalidate this loop, because `Rebind` only clears
            // `_values` when `Write` has ended.
            value.Settle();
        }
    }
}

}  // namespace host
