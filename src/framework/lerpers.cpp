/*
 * Spreads one progress number over several components and turns it into positions, colours or
 * effect strength. MasterLerperTimeUpdater writes the elapsed share of its time to the
 * MasterLerper, which gives each lerper in its list a delayed share, and the lerpers show their
 * state from that. They are linked just by Progress, so a lerper also works when something else
 * sets it.
 */
#include "framework/lerpers.h"

#include "framework/collections.h"

namespace redev {
namespace {

// Returns a value between `from` and `to`. `t` may also be below 0 or above 1.
template <class T>
T Between(const T& from, const T& to, float t) {
    return from + (to - from) * t;
}

// A quaternion and its negative are the same rotation, so a negative dot product flips `to`, and
// the turn takes the shorter way. The blend is scaled back to length 1, as a rotation needs; if
// both cancel out, `from` is returned.
Quat Between(Quat from, Quat to, float t) {
    bool isLongWay = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w < 0;
    float back = 1 - t, forth = isLongWay ? -t : t;
    Quat turn{from.x * back + to.x * forth, from.y * back + to.y * forth, from.z * back + to.z * forth,
              from.w * back + to.w * forth};
    float length = std::sqrt(turn.x * turn.x + turn.y * turn.y + turn.z * turn.z + turn.w * turn.w);
    return length > 0 ? Quat{turn.x / length, turn.y / length, turn.z / length, turn.w / length} : from;
}

}  // namespace

void MasterLerper::Fields(FieldList& fields) {
    fields.Add("Progress", Progress).Add("Lerpers", Lerpers).Add("Delay", Delay);
}

void MasterLerper::Update(float) {
    for (size_t i = 0; i < Lerpers.size(); ++i) {
        // With Progress 0.25 and Delay 0.1, the lerpers get 0.25, 0.15, 0.05 and then 0.
        Lerpers[i]->Progress = Clamp01(Progress - Delay * static_cast<float>(i));
    }
}

void MasterLerperTimeUpdater::Fields(FieldList& fields) {
    fields.Add("Duration", Duration);
}

void MasterLerperTimeUpdater::Update(float dt) {
    if (!_master) {
        _master = Owner().Get<MasterLerper>();
    }
    _counter += dt;
    // Not clamped, because later lerpers need more than 1: with Delay 0.1 the fifth ends at 1.4.
    _master->Progress = _counter / Duration;
}

void TransformLerper::Fields(FieldList& fields) {
    LerperBase::Fields(fields);
    fields.Add("From", From)
        .Add("To", To)
        .Add("Tweener", Tweener)
        .Add("AnimationCurvePack", AnimationCurvePack);
}

void TransformLerper::Refresh() {
    if (!From || !To) {
        return;
    }
    Object& moved = Tweener ? *Tweener : Owner();
    float way = AnimationCurvePack.Output.At(Progress);
    // Position and rotation are blended in world space, but scale relative to the parents.
    moved.SetPosition(Between(From->Position(), To->Position(), way));
    moved.SetRotation(Between(From->Rotation(), To->Rotation(), way));
    moved.SetLocalScale(Between(From->LocalScale(), To->LocalScale(), way));
}

void ImageColorLerper::Fields(FieldList& fields) {
    LerperBase::Fields(fields);
    fields.Add("From", From)
        .Add("To", To)
        .Add("Tweener", Tweener)
        .Add("AnimationCurvePack", AnimationCurvePack);
}

void ImageColorLerper::Update(float) {
    if (From && To && Tweener) {
        Tweener->Tint = Lerp(From->Tint, To->Tint, AnimationCurvePack.Output.At(Progress));
    }
}

void FxRateLerper::Update(float) {
    if (!_rate) {
        _rate = Owner().Get<IFxRate>();
    }
    _rate->SetRate(Progress);
}

void TransformLerperFromToGenerator::Fields(FieldList& fields) {
    fields.Add("TransformLerpers", TransformLerpers);
}

void TransformLerperFromToGenerator::ArraySetup() {
    std::vector<TransformLerper*> below;
    Owner().CollectBelow(below, true);
    std::vector<Ref<TransformLerper>> all(below.begin(), below.end());
    for (const Ref<TransformLerper>& given : TransformLerpers) {
        // Keeps listed lerpers from elsewhere, without duplicates when this runs again.
        if (!Contains(all, given)) {
            all.push_back(given);
        }
    }
    TransformLerpers = std::move(all);
}

}  // namespace redev
